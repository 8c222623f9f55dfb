/*
 * Builds the sample to-do items and messages, each tied by id to the user who gets it. Both kinds
 * start as the same record, and a message then adds a title and its own read state. Times are
 * counted back from the moment passed in. Some record ids point at other sample data, such as
 * order 801 and the partners 2291 and 2293, so both sides have to change together.
 */
import type { Backlog, Message } from '../../src/records/company/message'
import { ago } from '../clock'

type Owned<T> = T & { userId: string }

export function seedMessages(now: Date) {
  // One counter serves both lists in the order in which the calls run: the five to-do items get
  // 1501 to 1505 and the first message gets 1506. Inserting an entry shifts the ids of those that
  // follow.
  let n = 0
  const about = (userId: string, busType: number, busId: string, content: string, hours: number) => ({
    id: String(1500 + ++n),
    userId,
    busType,
    busId,
    content,
    read: 1,
    createTime: ago(now, { hours }),
  })
  // The item is spread first, so the read state given here replaces the 1 that `about` has set.
  // Without a third argument it is 1 again.
  const message = (title: string, item: Owned<Backlog>, read = 1): Owned<Message> => ({ ...item, title, read })
  return {
    /** To-do items. An item leaves the list when its record has been handled. */
    backlogs: [
      about('4', 13, '901', '您有新的运单待接单，请及时处理。', 1),
      about('3', 13, '901', '运单待司机接单，可代为确认。', 1),
      about('3', 24, '1', '平台有一条新的留言待回复。', 30),
      about('1', 12, '701', '货源报价即将截止，请查看报价。', 3),
      about('2', 9, '1201', '有新的提货计划待受理。', 2),
    ] as Owned<Backlog>[],
    messages: [
      message('新的运单', about('4', 13, '901', '您有新的运单，装货地点：泸州炼厂装车区。', 1)),
      message('奖惩确认', about('4', 32, '6801', '您有一条新的奖惩记录，请查看并签字确认。', 2), 2),
      message('考试成绩', about('4', 34, '7102', '您的试卷已评分，可查看详情。', 50), 2),
      message('预约成功', about('4', 8, '1101', '江北沥青码头预约成功，请按时到场取号。', 5)),
      message('运单已签收', about('4', 13, '908', '成都西沥青拌合站已签收。', 70), 2),
      message('安全通报', about('4', 33, '8604', '蓉通危化品物流有限公司发布了新的安全通报，请查阅。', 26), 2),
      message('安全动态', about('4', 35, '8708', '高速公路危化品车辆限行时段调整', 51), 2),
      message('应急值班', about('4', 36, '8801', '应急值班表已更新，请查看。', 60), 2),
      message('报账单已驳回', about('4', 17, '1308', '报账单BZ1308已驳回，请修改后重新提交。', 72), 2),
      ...Array.from({ length: 9 }, (_, i) =>
        message('安全提醒', about('4', 24, '', `连续驾驶不超过四小时，请注意休息。（第${9 - i}期）`, 100 + 24 * i), 2),
      ),
      message('充值申请已驳回', about('14', 18, '3405', '油卡充值申请CZ3405已驳回，请修改后重新提交。', 110)),
      message('新的货源', about('4', 12, '709', '江北沥青仓储有限公司发布了司机货源，可在线报价。', 27), 2),
      message('伙伴申请', about('3', 5, '2293', '重庆Fendral沥青有限公司申请与您建立业务伙伴关系。', 5)),
      message('加油登记', about('3', 30, '3702', '张建国登记了加油，请及时审核。', 18), 2),
      message('司机已接单', about('3', 13, '904', '张建国已接单，车牌渝A5J861。', 20)),
      message('司机申请', about('3', 6, '4206', '孙立军申请加入贵公司，请及时处理。', 22), 2),
      message('新的货源', about('3', 12, '707', '江北沥青仓储有限公司邀请贵公司报价。', 28), 2),
      message('车辆认证', about('3', 22, '610', '渝B1L663未通过认证，请修改后重新提交。', 29), 2),
      message('司机认证', about('3', 45, '4109', '秦志强未通过认证，请核对证件。', 30), 2),
      message('订单已受理', about('1', 10, '801', '蓉通危化品物流有限公司已受理您的订单。', 26)),
      message('回单待接收', about('1', 14, '1920', '蓉通危化品物流有限公司已寄出回单，请注意查收。', 6)),
      message('提货计划', about('2', 9, '1201', '川渝沥青贸易有限公司提交了提货计划。', 2)),
      message('伙伴申请', about('1', 5, '2291', '重庆Fendral沥青有限公司申请与您建立业务伙伴关系。', 5)),
      message('系统维护', about('5', 24, '', '今晚22:00至23:00系统维护。', 8)),
    ],
  }
}
