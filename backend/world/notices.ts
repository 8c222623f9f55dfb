/*
 * Builds the sample notices of several companies, with their text as HTML. A local helper fills in
 * the shared fields, and the first notice adds a list with the loading site it names. That site's
 * id, 501, is also used as the sender address of sample orders.
 */
import type { Notice } from '../../src/records/company/notice'
import { ago } from '../clock'
import { companies } from './people'

interface Kept extends Notice {
  title: string
  createTime: string
  companyId: string
  content: string
  type: 1 | 2 | 3
  status: 1 | 2
}

export function seedNotices(now: Date) {
  // The id comes from the given number, not from the position in the list, so notice 3 stays 1403
  // wherever it stands. A negative age lies ahead: -30 days makes a notice end thirty days after
  // `now`, however old it is.
  const notice = (
    n: number,
    type: Kept['type'],
    companyId: string,
    title: string,
    content: string,
    days: number,
  ): Kept => ({
    id: String(1400 + n),
    type,
    companyId,
    title,
    content,
    status: 1,
    endTime: ago(now, { days: -30 }),
    createTime: ago(now, { days, hours: 2 }),
  })
  const { refinery, carrier, platform, trader } = companies
  return {
    notices: [
      {
        ...notice(
          1,
          2,
          refinery.id,
          '江北沥青码头春节期间装车安排',
          `<p>各承运单位：</p><p>春节期间装车时间调整如下，请提前预约。</p>
          <table><thead><tr><th>日期</th><th>装车时间</th></tr></thead><tbody>
          <tr><td>腊月二十九</td><td>08:00 - 16:00</td></tr><tr><td>正月初一至初三</td><td>停止装车</td></tr>
          <tr><td>正月初四起</td><td>08:00 - 20:00</td></tr></tbody></table><p>请司机携带证件，按引导停车。</p>`,
          0,
        ),
        addresses: [{ id: '501', name: '江北沥青码头' }],
      },
      notice(
        2,
        3,
        platform.id,
        '平台运单回单电子化通知',
        '<p>自下月起，签收时上传的回单照片将作为结算依据，请拍摄清晰。</p>',
        1,
      ),
      notice(
        3,
        1,
        carrier.id,
        '本周六全员安全培训',
        '<p>时间：周六上午九点</p><p>地点：公司三楼会议室</p><p>请全体驾驶员准时参加。</p>',
        2,
      ),
      notice(4, 1, trader.id, '改性沥青供货价格调整', '<p>具体价格以最新报价单为准。</p>', 4),
      notice(5, 3, platform.id, '冬季行车安全提示', '<h2>雨雪天气</h2><p>保持车距，减速慢行，罐体接地良好。</p>', 6),
    ] as Kept[],
  }
}
