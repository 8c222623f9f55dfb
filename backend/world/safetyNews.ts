/*
 * Seeds three kinds of safety records, each tied to a company: formal notifications, short news
 * with the users who have read them, and duty rosters. Small local builders turn a number and an
 * age in days into full records, counted back from the given moment. Overrides are applied last,
 * so a sample can replace a default or blank it with undefined. The numbers have to be unique
 * within a kind, because the ids are made from them.
 */
import type { DutyRoster, SafetyDynamic, SafetyNotification } from '../../src/records/safety/safetyNews'
import { ago } from '../clock'
import { fileServer, pictureUrl } from './files'
import { companies } from './people'
import { attachments, drip } from './safetyPhotos'

/**
 * Intersected with the record types in the casts below, so that the lists are typed with the
 * company that owns a record.
 */
interface OfCompany {
  companyId: string
}

export function seedSafetyNews(now: Date) {
  const { carrier, otherCarrier, refinery } = companies
  // Keeps the first ten characters, the date without the time. Negative days lie ahead: the
  // holiday roster starts at -30 and ends at -38, which is nine days counting both ends.
  const date = (days: number) => ago(now, { days }).slice(0, 10)

  // The number gives both the id and the document code: 4 becomes id 8604 and 蓉通安〔2026〕4号.
  const notification = (
    n: number,
    kindName: string,
    title: string,
    days: number,
    more: Partial<SafetyNotification>,
  ) => ({
    id: String(8600 + n),
    companyId: carrier.id,
    title,
    kindName,
    issueTime: ago(now, { days, hours: 2 }),
    issuingUnit: carrier.name,
    code: `蓉通安〔2026〕${n}号`,
    mainDeliveryUnit: '公司各部门、各车队',
    writtenDate: date(days),
    ...more,
  })

  // Here readBy holds user ids and is empty by default, so an item without it is unread for
  // everyone. Item 7 has been read by user 4 only.
  const news = (n: number, title: string, content: string, days: number, readBy: string[] = []) => ({
    id: String(8700 + n),
    companyId: carrier.id,
    title,
    content,
    issueTime: ago(now, { days, hours: 3 }),
    readBy,
  })

  // The position in the list decides the weekday, starting at 1, so the order matters and no day
  // can be skipped. Two people fill days 1 and 2 and leave the rest without an entry.
  const week = (people: [name: string, mobile: string, remark?: string][]) =>
    people.map(([userName, mobile, remark], i) => ({ id: String(i + 1), weekDay: i + 1, userName, mobile, remark }))

  return {
    notifications: [
      notification(4, '事故通报', '关于卸料阀渗漏事件的通报', 1, {
        content: `<p>近日，一台沥青罐车在拌合站卸料后，卸料阀持续渗漏，残液滴落路面约三米。经查，密封件超期使用，收车后未做检查。</p>
<p><img src="${pictureUrl(drip)}" alt="管口残液滴落"></p><p>各车队的整改任务如下：</p>
<table><thead><tr><th>车队</th><th>车辆</th><th>完成时限</th></tr></thead><tbody>
<tr><td>一车队</td><td>6台</td><td>三日内</td></tr><tr><td>二车队</td><td>4台</td><td>五日内</td></tr></tbody></table>
<p>请各部门引以为戒，立即自查。</p>`,
        subjectTerm: ',安全生产,卸料阀,通报',
        copyDeliveryUnit: '蓉通危化品物流有限公司工会',
        printUnit: '安全管理部',
        fileUrls: [attachments.photo, attachments.paper].map(name => fileServer + name).join(','),
      }),
      notification(3, '检查通报', '三季度车辆安全检查情况通报', 24, {
        content: '<p>本季度共检查车辆38台，合格率94.7%。不合格车辆均已停运整改。</p>',
        subjectTerm: '安全检查',
        printUnit: '安全管理部',
      }),
      notification(2, '上级文件', '转发关于加强高温季节道路危险货物运输安全管理工作的通知', 60, {
        issuingUnit: '新疆维吾尔自治区伊犁哈萨克自治州道路运输事业发展中心',
        content: '<p>请各单位合理安排运输时间，避开午间高温时段。</p>',
      }),
      // filled in with only the required fields
      notification(1, '', '安全通报', 90, { issuingUnit: undefined, code: undefined, mainDeliveryUnit: undefined }),
    ] as (SafetyNotification & OfCompany)[],

    dynamics: [
      news(
        9,
        '雨季行车安全提醒',
        '未来三天川东、渝西有大到暴雨，山区道路请注意落石。\n能见度低于一百米时，就近驶离高速公路。',
        0,
      ),
      news(8, '高速公路危化品车辆限行时段调整', '节假日期间，每日零时至六时禁止危化品车辆通行。', 2),
      news(7, '沥青烫伤的现场处置', '立即用大量清水冲洗降温，不要强行剥离沥青，尽快就医。', 5, ['4']),
      news(6, '公司安全生产月启动', '活动期间开展应急演练、知识竞赛和隐患随手拍。', 9, ['3', '4']),
      news(5, '灭火器年检通知', '请各车队于月底前完成随车灭火器年检。', 15, ['3', '4']),
      news(4, '疲劳驾驶典型案例', '连续驾驶超过四小时，反应时间延长近一倍。', 21, ['3', '4']),
      news(3, '新版随车应急卡发放', '请到车队领取并随车携带。', 33, ['3', '4']),
      news(2, '冬季轮胎使用提示', '气温低于7℃时，请关注胎压变化。', 70, ['3', '4']),
      news(1, '安全动态栏目上线', '', 120, ['3', '4']),
    ] as (SafetyDynamic & OfCompany & { issueTime: string; readBy: string[] })[],

    rosters: [
      {
        id: '8801',
        companyId: carrier.id,
        name: '公司应急值班表',
        startDate: date(20),
        endDate: date(-70),
        items: week([
          ['王海波', '13800000003', '带班领导'],
          ['吕佳', '13800000014'],
          ['谭建军', '13800000011'],
          ['罗小军', '13800000012'],
          ['田永福', '13800000013'],
          ['阿卜杜热合曼·买买提艾力', '13900000071', '夜间在车队宿舍'],
          ['吕佳', '13800000014'],
        ]),
      },
      {
        id: '8802',
        companyId: carrier.id,
        name: '春节假期应急值班表',
        startDate: date(-30),
        endDate: date(-38),
        items: week([
          ['王海波', '13800000003'],
          ['吕佳', '13800000014'],
        ]),
      },
      { id: '8803', companyId: otherCarrier.id, name: '值班表', items: [] },
      { id: '8804', companyId: refinery.id, name: '库区应急值班表', items: week([['陈志远', '13800000002']]) },
    ] as (DutyRoster & OfCompany & { id: string; name: string })[],
  }
}
