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
  pin,
  runout,
  scene,
  sheen,
  slot,
  stamp,
  stars,
  tile,
} from './kinds'
import { papers } from './papers'
import { carIconOrBar, notice, ring, swipe, tall, tyres } from './singles'

/*
 * The pictures by file name. Each kind has its icons or words, with the patterns of the names that show them. A kind
 * without icons or words has only the patterns. The first pattern that fits counts.
 */
const kinds: [draw: (content: string) => string, names: Record<string, string> | string][] = [
  // functions, with a colour for each area of business
  // people, partners, fleets
  [
    tile('blue'),
    {
      'account-group': 'employee_management|owner_management',
      bullhorn: 'notice_Manager|notice_management|notice_workspace|adiversing',
      handshake: 'customer',
      truck: 'vehicle_manage|vehicle_car',
      ferry: 'ship',
      'account-plus': 'driverJoinManager',
      'truck-remove': 'vehicle_blacklist',
    },
  ],
  // pick-up and queuing
  [
    tile('green'),
    {
      'calendar-check': 'delivery_ ?plan|booking_Management',
      warehouse: 'address_management',
      'tune-variant': 'announcement',
      'truck-check': 'in_line|line_up|admission_management',
      'calendar-clock': 'appointmentQueuing',
      'calendar-plus': 'new_appointment',
      scale: 'zhiban',
      'map-marker-radius': 'fence|enclosure',
    },
  ],
  // supplies, orders, waybills
  [
    tile('cyan'),
    {
      'package-variant-closed-plus': 'release_goods',
      'package-variant-closed': 'supply_goods',
      'cart-arrow-down': 'place_order|quickorder|entrust',
      'clipboard-text': 'orderlist|order|check_order',
      'tanker-truck': 'transportlist|waybill_execution|carriage|shipped',
      'receipt-text-check': 'receipt_management',
      'chart-box': 'business_statistics',
      'map-marker-path': 'create_path',
    },
  ],
  // money
  [
    tile('amber'),
    {
      'cash-plus': 'pressToReport|expense',
      'notebook-check': 'baozhangjilu',
      'cash-register': 'pettyCashApplication|consume',
      wallet: 'capitalAccount|assent_account',
    },
  ],
  // fuel, repairs, tyres
  [
    tile('orange'),
    {
      'credit-card-multiple': 'oilCardManagement|fueljam',
      'credit-card-plus': 'rechargeApplication',
      'gas-station': 'jiayoujilu|oil_add|refuelingRegistration|gasoline(_gas)?',
      'hammer-wrench': 'weixiujilu|maintenace|repair(Registration)?',
      'car-tire-alert': 'tyre_replace|tireApply',
      tire: 'tire_management|tireRecord',
      'credit-card-chip': 'oilcard',
      'water-check': 'oil',
      barrel: 'productAccount|consumption_account',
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
      'shield-car': 'securityFiling',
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
      phone: 'call(_phone)?|phone|queue_call|consigor_call',
      'map-marker': 'location|orderposition|map_location|chooseMap_location',
      pencil: 'edit|updete_icon|card_edit|editSettlement',
      'plus-circle': 'add1?|add_icons',
      'help-circle': 'icon_msg_query|consoltation',
      'check-circle': 'line_check|choice_true|selectIcon|checked',
      'checkbox-marked': 'check|m-check',
      'radiobox-marked': 'duiCheck',
      'navigation-variant': 'navigationMap|gas_location',
      'calendar-check': 'yuyue',
      bell: 'bell|tongzhi|line_msg',
      'map-marker-path': 'track_location|map_line|line',
      'draw-pen': 'sign1',
      'credit-card': 'card',
      'truck-check': 'driver-vehicleIcon',
      domain: 'companyInfo',
      'credit-card-plus': 'card_recharge',
      'credit-card-fast': 'card_distribution',
      'credit-card-refund': 'loop_back',
      cctv: 'realvideo',
      'play-circle': 'playback|bofang(-video)?|video-bofang|servicestart',
      'plus-circle-multiple': 'addE2',
      'check-decagram': 'examine2',
      'account-clock': 'myExamine2',
      home: 'home',
    },
  ],
  [
    icon('slate'),
    {
      'clock-outline': 'time(_icon|-icon)?',
      'account-outline': 'address_icon|people_icon',
      'map-marker-outline': 'concat',
      'truck-outline': 'car_icon|car|car_right|car_num|vehicle_icon',
      'package-variant-closed': 'goods(_icon)?',
      domain: 'danwei|org',
      'badge-account-horizontal-outline': 'people',
      shape: 'type_icon|icon\\d',
      'text-box-outline': 'form\\d|list',
      ferry: 'ship_num',
      'filter-variant': 'screen',
      'menu-down': 'btn_down',
      magnify: 'search',
      'line-scan': 'scan',
      'eye-off-outline': 'bankIcon@2x',
      'eye-outline': 'lightIcon@2x',
      'traffic-light': 'traffic',
      'swap-horizontal': 'change',
      'dots-horizontal': 'box_more|card_more',
      close: 'del',
      'camera-plus': 'cameraadd',
      'video-plus': 'videoadd',
      'chevron-left': 'back',
      pause: 'pause',
      'plus-circle-multiple-outline': 'addE1',
      'check-decagram-outline': 'examine1',
      'account-clock-outline': 'myExamine1',
    },
  ],
  [
    icon('faint'),
    {
      'chevron-right': 'rightArrow|arrow-right|my_right|more|forward',
      'checkbox-blank-outline': 'no_check',
      'circle-outline': 'nochoice',
      domain: 'ash_org',
      'badge-account-horizontal-outline': 'ash_people',
      'credit-card': 'card1',
      'drag-vertical-variant': 'divider',
    },
  ],
  [
    icon('orange'),
    {
      asterisk: 'asterisk',
      delete: 'del_icon1?|del2|deleteIcons|video-del',
      'close-circle': 'cuo',
      'map-marker-down': 'receivingifm',
      'alarm-light': 'urgency_icon',
    },
  ],
  [
    icon('green'),
    {
      'check-circle': 'dui',
      'shield-check': 'security_checked',
      'map-marker-up': 'shippingifm',
      'map-marker': 'common_address|address-list|common-address',
      headset: 'service',
    },
  ],
  [
    icon('amber'),
    {
      star: 'star_high|evaluate|me_appraise',
      'clock-alert': 'deadline',
      'map-marker-star': 'location_golden',
      'currency-cny': 'priceifm',
    },
  ],
  [icon('cyan'), { 'package-variant-closed': 'goodsifm' }],
  [
    icon('violet'),
    { 'check-decagram': 'examine', 'card-account-details': 'my_driverIcon|engine_driver', cog: 'setting' },
  ],

  // icons on any background
  [
    disc('blue'),
    {
      plus: 'add_icon',
      'camera-plus': 'default_upload|btn_camera',
      'tanker-truck': 'track_1|engine_car',
      'clipboard-check': 'track_2',
      'account-check': 'track_3',
      'human-queue': 'track_6',
      'truck-fast': 'track_4',
      'package-variant-closed-check': 'track_5',
      'numeric-1': 'step1',
      'numeric-2': 'step2_active',
      'numeric-3': 'step3_active',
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
      'numeric-2': 'step2',
      'numeric-3': 'step3',
    },
  ],
  [disc('green'), { chat: 'wx_login', play: 'start-icon', 'shield-check': 'security1|sfIcon1' }],
  [disc('amber'), { ticket: 'noNumber', 'shield-half-full': 'security2|sfIcon2' }],
  [disc('orange'), { 'clock-alert': 'timed_out', stop: 'end-icon', 'shield-alert': 'security3|sfIcon3' }],
  [disc('slate'), { 'calendar-remove': 'break_appointment' }],

  // people, companies and stations without a photo
  [face('blue'), { account: 'me_photo|tracking_photo', 'office-building': 'consignor(Icon)?|shipper_icon' }],
  [face('green'), { steering: 'driver_icon', 'office-building': 'consignee' }],
  [face('cyan'), { 'tanker-truck': 'carrier_icon' }],
  [face('orange'), { 'gas-station': 'default_gasImg' }],

  // pictures above a few words
  [
    scene('blue'),
    {
      'lock-reset': 'resetPass_login|restPass',
      'face-agent': 'call_image',
      factory: 'shipper',
      'file-sign': 'sign',
      'tanker-truck': 'transport_image',
      'clipboard-text-clock': 'examRemark',
    },
  ],
  [scene('cyan'), { 'tanker-truck': 'provider' }],
  [
    scene('green'),
    {
      steering: 'driver',
      'check-bold': 'success|succeeded|submit',
      'gas-station': 'registration_success',
      qrcode: 'upload_health',
    },
  ],
  [scene('amber'), { 'timer-sand': 'peeding' }],
  [scene('orange'), { 'close-thick': 'fail', 'account-remove': 'cancelAccount' }],
  [
    scene('slate'),
    { 'inbox-outline': 'empty', 'text-box-search-outline': 'search-none', 'image-outline': 'placeholder-img' },
  ],

  // words
  [pill('blue'), { 货主: 'consignorLogo', 已认证: 'certified' }],
  [pill('cyan'), { 物流商: 'logisticiansLogo' }],
  [pill('green'), { 司机: 'driverLogo' }],
  [pill('slate'), { 未认证: 'authentication' }],
  [stamp('green'), { 合格: 'hege', 已通过: 'pass' }],
  [stamp('orange'), { 不合格: 'buhege', 未通过: 'noPass' }],
  [stamp('slate'), { 已作废: 'voided' }],

  // backgrounds
  [bar, 'homeBack|defaultCompanyBack|orderDetail_backTop|line_back'],
  [runout, 'homeBack1|orderDetail_back|line_back1'],
  [pale, 'my_back|employeedetail_back|tyreBack(_top)?'],
  [glow, 'login_back'],
  [sheen, 'call_back'],
  [
    deep,
    {
      'package-variant-closed': 'goodsdetailBack',
      'clipboard-check': 'schedule-back',
      truck: 'vehicle(Detail)?_(back|board)',
      'card-account-details': 'driver_back|me_card(_nostatus)?',
      'water-check': 'oilBack',
      'map-marker-path': 'pathBack',
    },
  ],
  [panel('blue'), 'driverHome_(b|lineB|dataB)ack|statistic_back|pick_indexBack|schedule-back1|icon_bg2|bg3'],
  [
    panel('blue'),
    { 'clipboard-text-clock': 'executedOrder', 'human-queue': 'on_lineBack', 'calendar-check': 'form_back' },
  ],
  [panel('amber'), { 'tag-text': 'quotation', 'lightbulb-on': 'tip_back' }],
  [panel('green'), { 'truck-fast': 'transitWaybill', truck: 'car_back' }],
  [panel('cyan'), { ferry: 'ship_back' }],
  [panel('slate'), { 'human-queue': 'none_lineBack' }],
  [banner('blue'), { '协同运输|不曾如此便捷': 'banner', '在线询价|车货匹配': 'banner1' }],
  [banner('green'), { '计划提报|预约排队': 'banner2' }],
  [banner('cyan'), { '全程可视|车队管理': 'banner3' }],
  [banner('amber'), { '在线结算|协同运输': 'banner4' }],

  // markers on a map
  [pin('green'), { 'flag-variant': 'rise|track-start.jpg' }],
  [pin('orange'), { 'flag-checkered': 'end|track-end.jpg' }],
  [pin('cyan'), { 'package-up': 'pretend' }],
  [pin('violet'), { 'package-down': 'discharge' }],
  [pin('blue'), { 'tanker-truck': 'map_carIcon|tracking.jpg', 'circle-medium': 'marker' }],

  // places for photos
  [slot, { 'camera-plus': 'uploadDefault|upload3?|noneUpload', 'video-plus': 'upload-video' }],
  [papers.identity, 'id_frot|idcardfrot|default_idfrot'],
  [papers.identityBack, 'id_back|idcardback|default_idback'],
  [papers.driverLicence, 'driver_license'],
  [papers.qualification, 'qualification_certificate'],
  [papers.vehicleLicence, 'driving_licensefrot'],
  [papers.vehicleLicenceBack, 'driving_licenseBack'],
  [papers.transportPermit, 'transport_back'],

  [stars, { 1: 'start_one', 2: 'start_two', 3: 'start_three', 4: 'start_four', 5: 'start_five' }],
  [logo, 'logo(.jpg)?|ostrevanLogo'],
  [carIconOrBar, 'my_vehicleIcon'],
  [notice, 'notice(_index)?'],
  [tyres, 'tyreAPP'],
  [swipe, '1.gif'],
  [tall, 'codeBack'],
  [ring, 'driverHome_back_1'],
]

const rules = kinds.flatMap(([draw, names]) =>
  Object.entries(typeof names === 'string' ? { '': names } : names).map(([content, pattern]) => ({
    fits: new RegExp(`^(${pattern})$`),
    draw: () => draw(content),
  })),
)

/** The picture for a file name without ".png". Undefined if no pattern fits. */
export const pictureOf = (name: string) => rules.find(rule => rule.fits.test(name))?.draw()
