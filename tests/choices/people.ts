/*
 * Describes forms of companies, teams, staff and vehicles in which picking one entry fills in or
 * clears other fields. prepare alters the stored records where a case needs it, fill types the
 * basics, choose picks entry 0 or 1, and send yields the values to compare. The first record holds
 * what belongs to entry 0, and other what belongs to entry 1 together with the input of complete.
 * The slip record has the values of entry 0 again, along with the outcome of change, so it shows
 * what survives a detour.
 */
import { answer, type App, button, expect, field, option, pick, rows, suggest, tap } from '../app'
import { type ChoiceForm, sends, take } from './form'

/** What this row shows, for a form that isn't complete yet. */
const reads = (label: string) => async (app: App) => ({ row: await pick(app, label).getAttribute('aria-label') })

/**
 * Fills one field after another, in the order of the record. A label can stand in the record once,
 * so a form with two fields of the same label has to reach the second one itself.
 */
async function fill(app: App, fields: Record<string, string>) {
  for (const [label, text] of Object.entries(fields)) await field(app, label).fill(text)
}

/** The register finds these firms, and knows no code of them. */
const withoutCodes = (app: App, ...names: string[]) =>
  app.page.route('**/tyc/search', route =>
    route.fulfill({
      json: { code: 200, content: { result: { items: names.map(name => ({ name, creditCode: null })) } } },
    }),
  )

/**
 * The page gets relationType and type as numbers, while the record that is sent back has them as
 * the strings '2' and '1'.
 */
const team = {
  id: '652',
  name: '泸州联运车队',
  relationType: 2,
  type: 1,
  principal: '谭建军',
  phone: '13800000011',
  unifiedSocialCreditIdentifier: '91510500MA6220L28C',
  streetName: '蓝田街道沱江路二段16号',
  bank: '泸州市商业银行江阳支行',
  bankAccount: '6217005100012345678',
  bankAccName: '泸州联运车队',
  idcardFrontPhotoId: 'identity',
}
/**
 * Gives the entry of the world itself and no copy, so writing to the result changes the address
 * book.
 */
const mailed = (app: App, name: string) => app.world.commonAddresses.find(entry => entry.name === name)!

/** Companies with their teams, employees, partners and vehicles. */
export const people: ChoiceForm[] = [
  {
    title: 'the firm of a new team',
    role: 'carrier',
    screen: ['pageA/pages/vehicleTeam/vehicleTeamAdd/index'],
    // Without a stored account, the 6217 typed in fill has to give way to an empty bankAccount and
    // may not pass for the account of the chosen firm.
    prepare: ({ companyRecords }) => (companyRecords.find(({ id }) => id === '2002')!.bankAccount = ''),
    async fill(app) {
      await take(app, '归属关系', '外协运输队')
      await fill(app, { 详细地址: '金山大道9号', 银行户名: '李文静', 开户银行: '建设银行', 银行账号: '6217' })
    },
    choose: (app, entry) => suggest(app, '车队名称', ['蓉通危化品物流有限公司', '渝远公路运输有限公司'][entry]),
    // Typed after the firm was chosen, this name stays in slip, whereas 李文静, typed before the
    // choice, is gone in first and other.
    change: app => field(app, '银行户名').fill('蓉通物流'),
    send: sends('保存', '**/transport/team/add'),
    first: { streetName: '龙溪街道金龙路88号', bankAccount: '5003010120010006688', bankAccName: '' },
    other: { bank: '重庆银行渝北支行', bankAccount: '', bankAccName: '' },
    slip: { bankAccount: '5003010120010006688', bankAccName: '蓉通物流' },
  },
  {
    title: 'another firm of a stored team',
    role: 'carrier',
    screen: ['pageA/pages/vehicleTeam/vehicleTeamAdd/index', { vehicleTeamInfo: team }],
    // Entry 0 changes the name, principal and credit code; the phone, address and bank data stay
    // those of the team, as the spread in first shows. Entry 1 brings a bank and a phone of its
    // own.
    choose: (app, entry) => suggest(app, '车队名称', ['重庆綦黔货运有限公司', '渝远公路运输有限公司'][entry]),
    change: app => field(app, '开户银行').fill('建设银行'),
    send: sends('保存', '**/transport/team/modify'),
    first: {
      ...team,
      relationType: '2',
      type: '1',
      name: '重庆綦黔货运有限公司',
      principal: expect.not.stringMatching(team.principal),
      unifiedSocialCreditIdentifier: expect.stringMatching(/^91500112/),
    },
    other: { bank: '重庆银行渝北支行', bankAccName: '', phone: '13900000021' },
    slip: { bank: '建设银行', bankAccName: team.bankAccName, phone: team.phone },
  },
  {
    title: 'the kind of a vehicle that joins',
    role: 'carrier',
    screen: ['pageA/pages/vehicle/vehicleAdd'],
    async fill(app) {
      await pick(app, '车牌号码').tap()
      // The plate is entered on keys of the screen, so its signs are tapped one by one.
      for (const sign of '渝B3N582') await tap(app, sign)
      await tap(app, '确定')
      await answer(app, '是')
      // Waits until the owner has arrived. Otherwise the kind could be chosen before there is an
      // owner to clear, and the empty owner in first would prove nothing.
      await expect(field(app, '所有人')).toHaveValue('渝远公路运输有限公司')
    },
    choose: (app, entry) => take(app, '载具类型', ['挂车', '车辆'][entry]),
    // Posts nothing: the result of this choice can be read from the field itself, in the shape of
    // the records below.
    send: async app => ({ owner: await field(app, '所有人').inputValue() }),
    first: { owner: '' },
    other: { owner: '渝远公路运输有限公司' },
    slip: { owner: '' },
  },
  {
    title: 'the relation of a driver',
    role: 'carrier',
    screen: ['pageA/pages/driver/driverAdd', { teamId: '651', teamName: '蓉通一队' }],
    // Entry 0 empties the team that came with the screen, entry 1 leaves 蓉通一队 in place.
    async choose(app, entry) {
      await pick(app, '归属关系').tap()
      await tap(app, ['外协司机', '公司同事'][entry])
    },
    async change(app) {
      await pick(app, '运输队').tap()
      await rows(app).filter({ hasText: '泸州联运车队' }).tap()
      await tap(app, '确定')
    },
    send: reads('运输队'),
    first: { row: '运输队：请选择' },
    other: { row: '运输队：蓉通一队' },
    slip: { row: '运输队：泸州联运车队' },
  },
  {
    title: 'the department of an employee who has only a post',
    role: 'carrier',
    screen: [
      'reservationQueue/pages/employee_management/addEmployee',
      { menberInfo: { id: '4', name: '张建国', mobile: '13800000004', postId: '200121', postName: '驾驶员' } },
    ],
    // Both departments clear the post 驾驶员, since it was stored without a department. A post taken
    // after the choice stays, as slip shows.
    choose: (app, entry) => take(app, '公司 / 部门', ['业务部', '财务部'][entry]),
    change: app => take(app, '岗位', '调度员'),
    send: reads('岗位'),
    first: { row: '岗位：请选择' },
    other: { row: '岗位：请选择' },
    slip: { row: '岗位：调度员' },
  },
  {
    title: 'the firm of a partner',
    role: 'shipper',
    screen: ['reservationQueue/pages/add_company/index', { type: 1 }],
    async fill(app) {
      // The search has to be replaced before a name is typed. As the firms come without a code,
      // the typed one can't be overwritten by the register, and it is the form that decides
      // whether to keep it.
      await withoutCodes(app, '新城路面公司', '新城养护公司')
      await fill(app, { 社会统一信用代码: '91500112MA5U8888XJ', 业务联系人: '高敏', 业务联系人电话: '13900000081' })
    },
    choose: (app, entry) => suggest(app, '单位名称', ['新城路面公司', '新城养护公司'][entry]),
    async complete(app) {
      // The code ending in 8888XJ went with the first firm and has to be gone under the second.
      // This is checked before typing, because fill would cover up a leftover.
      await expect(field(app, '社会统一信用代码')).toHaveValue('')
      await fill(app, { 社会统一信用代码: '91500112MA5U9999XJ' })
    },
    send: sends('添加', '**/system/customer/add'),
    first: { name: '新城路面公司', certificateNumber: '91500112MA5U8888XJ' },
    other: { name: '新城养护公司', certificateNumber: '91500112MA5U9999XJ' },
    slip: { name: '新城路面公司', certificateNumber: '91500112MA5U8888XJ' },
  },
  {
    title: 'the company of a registration, whose code was damaged',
    role: 'shipper',
    screen: ['pages/companySettled/index', { companyType: '1' }],
    async fill(app) {
      await fill(app, { 管理员姓名: '高敏', 手机号码: '13700000001', 验证码: '123456', 设置密码: 'abc12345' })
      await app.screen.getByRole('checkbox').tap()
    },
    choose: (app, entry) => suggest(app, '公司名称', ['蓉通危化品物流有限公司', '渝远公路运输有限公司'][entry]),
    // Cuts the code down to seven digits. Unlike a change that is kept, this one is undone: slip
    // expects the full code of the first company again.
    change: app => field(app, '信用代码').fill('9150000'),
    send: sends('立即注册', '**/registryByApp'),
    first: { unifiedSocialCreditIdentifier: '91500000MA5U2001XJ' },
    other: { unifiedSocialCreditIdentifier: '91500000MA5U2002XJ' },
    slip: { unifiedSocialCreditIdentifier: '91500000MA5U2001XJ' },
  },
  {
    title: 'the sender of a parcel, who is corrected in the address book',
    role: 'carrier',
    screen: ['reservationQueue/pages/mailing_registration/index', { ids: '1917' }],
    prepare({ commonAddresses }) {
      const entry = commonAddresses.find(({ name }) => name === '蓉通回单收件处')!
      // The copy gets an id and a name of its own but no contact, so choosing it leaves the sender
      // to be typed in complete. The original keeps its contact.
      commonAddresses.push({ ...entry, id: '2604', name: '蓉通停车场', contact: '', contactPhone: '' })
    },
    async fill(app) {
      await pick(app, '邮寄时间').tap()
      await option(app, '确定').tap()
      await take(app, '快递公司', '山城快递')
      await fill(app, { 快递单号: 'SC7788', 收件人: '李文静' })
      // Sender and recipient share the label 联系电话 and the button 常用地址: the last of them belongs to
      // the recipient, the first to the sender.
      await field(app, '联系电话').last().fill('13800000001')
      await button(app, '常用地址').last().tap()
      await rows(app).first().tap()
    },
    async choose(app, entry) {
      await button(app, '常用地址').first().tap()
      await rows(app)
        .filter({ hasText: ['蓉通回单收件处', '蓉通停车场'][entry] })
        .tap()
    },
    // Changes the address book instead of the form. The new number in slip shows that choosing the
    // entry again reads its present state. void drops the value of the assignment, so nothing is
    // returned.
    change: async app => void (mailed(app, '蓉通回单收件处').contactPhone = '13900000099'),
    async complete(app) {
      await field(app, '邮寄人').fill('马志刚')
      await field(app, '联系电话').first().fill('13900000098')
    },
    send: sends('确定', '**/receipt/send'),
    first: { expressSender: '吕佳' },
    other: { expressSender: '马志刚', expressSenderPhone: '13900000098' },
    slip: { expressSender: '吕佳', expressSenderPhone: '13900000099' },
  },
]
