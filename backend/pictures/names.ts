/*
 * Maps the file names that the app requests to functions that draw the pictures as SVG. The table
 * `kinds` pairs a drawing function with its icons or words, and each of these with one or more
 * file names. At load, `drawings` turns the table around, so that `pictureOf` finds a picture by
 * its file name alone. To add a file name, put it beside the content it should show, or add an
 * entry with another tone. Names must match exactly, including case and spaces, as in "delivery_
 * plan".
 */
import {
  banner,
  bar,
  deep,
  disc,
  face,
  glow,
  icon,
  logo,
  pale,
  panel,
  pill,
  runout,
  scene,
  sheen,
  stamp,
  tile,
} from './kinds'
import { carIconOrBar, ring, swipe, tall, tyres } from './singles'

/*
 * The pictures by file name. Each kind has its icons or words, with the names of the files that show them, separated
 * by "|". A kind without icons or words has only the names.
 */
const kinds: [draw: (content: string) => string, names: Record<string, string> | string][] = [
  // functions, with a colour for each area of business
  // people, partners, fleets
  [
    tile('blue'),
    {
      'account-group': 'employee_management',
      bullhorn: 'notice_Manager',
      handshake: 'customer',
      truck: 'vehicle_manage',
      ferry: 'ship',
      'account-plus': 'driverJoinManager',
      'truck-remove': 'vehicle_blacklist',
    },
  ],
  // pick-up and queuing
  [
    tile('green'),
    {
      'calendar-check': 'delivery_ plan',
      warehouse: 'address_management',
      'tune-variant': 'announcement',
      'truck-check': 'in_line',
      'calendar-clock': 'appointmentQueuing',
      scale: 'zhiban',
    },
  ],
  // supplies, orders, waybills
  [
    tile('cyan'),
    {
      'package-variant-closed-plus': 'release_goods',
      'package-variant-closed': 'supply_goods',
      'cart-arrow-down': 'place_order',
      'clipboard-text': 'orderlist',
      'tanker-truck': 'transportlist|waybill_execution',
      'receipt-text-check': 'receipt_management',
      'chart-box': 'business_statistics',
    },
  ],
  // money
  [tile('amber'), { 'cash-plus': 'pressToReport', 'notebook-check': 'baozhangjilu', wallet: 'capitalAccount' }],
  // fuel, repairs, tyres
  [
    tile('orange'),
    {
      'credit-card-multiple': 'oilCardManagement',
      'credit-card-plus': 'rechargeApplication',
      'gas-station': 'jiayoujilu|gasoline',
      'hammer-wrench': 'weixiujilu',
      'car-tire-alert': 'tyre_replace',
      tire: 'tire_management',
      'credit-card-chip': 'oilcard',
      'water-check': 'oil',
      barrel: 'productAccount',
      steering: 'driverAccount',
    },
  ],
  // safety
  [
    tile('violet'),
    {
      'book-open-variant': 'managementSystem',
      'alert-decagram': 'safetyNotification',
      'crosshairs-gps': 'gpsMonitoring',
      'newspaper-variant': 'securityDynamics',
      'phone-alert': 'emergencyDutyForm',
      'clipboard-check': 'dailyInspection',
      'text-box-search': 'hazardInvestigation',
      medal: 'rewardsPunishment',
      'hard-hat': 'labourProtection',
      'file-sign': 'fileConfirmation',
      school: 'examination',
    },
  ],
  // the platform's fuel trade
  [
    tile('cyan'),
    {
      cart: 'purchaseOrder',
      'database-import': 'purchaseReceipt',
      'gas-station': 'skidMounted',
      'store-marker': 'siteOilPrice',
      'account-cash': 'userOilPrice',
      'chart-line': 'priceApplication',
    },
  ],

  // icons within a line of text
  [
    icon('blue'),
    {
      pencil: 'card_edit',
      'help-circle': 'icon_msg_query',
      'calendar-check': 'yuyue',
      'credit-card': 'card',
      domain: 'companyInfo',
      'credit-card-plus': 'card_recharge',
      'credit-card-fast': 'card_distribution',
      'credit-card-refund': 'loop_back',
      'plus-circle-multiple': 'addE2',
      'check-decagram': 'examine2',
      'account-clock': 'myExamine2',
    },
  ],
  [
    icon('slate'),
    {
      'dots-horizontal': 'card_more',
      'plus-circle-multiple-outline': 'addE1',
      'check-decagram-outline': 'examine1',
      'account-clock-outline': 'myExamine1',
    },
  ],
  [icon('faint'), { 'credit-card': 'card1' }],
  [icon('green'), { 'map-marker': 'common_address', headset: 'service' }],
  [icon('violet'), { 'check-decagram': 'examine', 'card-account-details': 'my_driverIcon', cog: 'setting' }],

  // icons on any background
  [
    disc('blue'),
    {
      'tanker-truck': 'track_1',
      'clipboard-check': 'track_2',
      'account-check': 'track_3',
      'human-queue': 'track_6',
      'truck-fast': 'track_4',
      'package-variant-closed-check': 'track_5',
    },
  ],
  [
    disc('faint'),
    {
      'clipboard-check': 'track_2_1',
      'account-check': 'track_3_1',
      'human-queue': 'track_6_1',
      'truck-fast': 'track_4_1',
      'package-variant-closed-check': 'track_5_1',
    },
  ],

  // stations without a photo
  [face('orange'), { 'gas-station': 'default_gasImg' }],

  // pictures above a few words
  [
    scene('blue'),
    {
      'lock-reset': 'resetPass_login',
      'face-agent': 'call_image',
      factory: 'shipper',
      'file-sign': 'sign',
      'clipboard-text-clock': 'examRemark',
    },
  ],
  [scene('cyan'), { 'tanker-truck': 'provider' }],
  [scene('green'), { steering: 'driver', 'check-bold': 'succeeded|submit', 'gas-station': 'registration_success' }],

  // words
  [pill('blue'), { 货主: 'consignorLogo', 已认证: 'certified' }],
  [pill('cyan'), { 物流商: 'logisticiansLogo' }],
  [pill('green'), { 司机: 'driverLogo' }],
  [pill('slate'), { 未认证: 'authentication' }],
  [stamp('green'), { 合格: 'hege' }],
  [stamp('orange'), { 不合格: 'buhege' }],

  // backgrounds
  [bar, 'homeBack|defaultCompanyBack|orderDetail_backTop|line_back'],
  [runout, 'homeBack1|orderDetail_back|line_back1'],
  [pale, 'my_back|tyreBack_top'],
  [glow, 'login_back'],
  [sheen, 'call_back'],
  [deep, { 'package-variant-closed': 'goodsdetailBack' }],
  [panel('blue'), 'driverHome_back|driverHome_dataBack|statistic_back|pick_indexBack'],
  [panel('blue'), { 'clipboard-text-clock': 'executedOrder' }],
  [panel('amber'), { 'tag-text': 'quotation' }],
  [panel('green'), { 'truck-fast': 'transitWaybill' }],
  [banner('blue'), { '协同运输|不曾如此便捷': 'banner', '在线询价|车货匹配': 'banner1' }],
  [banner('green'), { '计划提报|预约排队': 'banner2' }],
  [banner('cyan'), { '全程可视|车队管理': 'banner3' }],

  [logo, 'logo|ostrevanLogo'],
  [carIconOrBar, 'my_vehicleIcon'],
  [tyres, 'tyreAPP'],
  [swipe, '1.gif'],
  [tall, 'codeBack'],
  [ring, 'driverHome_back_1'],
]

/**
 * Each file name becomes an entry of its own: under `tile('cyan')`,
 * "transportlist|waybill_execution" gives two entries that both draw the icon "tanker-truck". A
 * kind with only a string is first wrapped in a record with a single key, so both forms take the
 * same path. If a name occurs twice, the later one wins, as in any Map built from pairs. The
 * values are functions, so nothing is drawn at load; `pictureOf` draws anew at each call. An icon
 * name that the icon set lacks therefore throws only when its picture is requested.
 */
const drawings = new Map(
  kinds.flatMap(([draw, names]) =>
    Object.entries(typeof names === 'string' ? { '': names } : names).flatMap(([content, files]) =>
      files.split('|').map(file => [file, () => draw(content)] as const),
    ),
  ),
)

/** The picture for a file name without ".png". Undefined if no kind has the name. */
export const pictureOf = (name: string) => drawings.get(name)?.()
