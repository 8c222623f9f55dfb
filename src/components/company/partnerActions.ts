import { useOnce } from '@/components/calls/save'
import { confirm, toast, waiting } from '@/phone/feedback'
import { type Customer, isRegistered } from '@/records/company/partner'
import { showsDecision } from '@/utils/alike'
import { api } from '@/utils/api'
import { same } from '@/utils/codes'
import { type AppEvent, raise } from '@/utils/events'
import { sendOnce } from '@/utils/sendOnce'

/** The events of all lists and details that show a partner. */
export const partnerLists: AppEvent[] = ['companyRefreshData', 'companyDetailRefreshData']

const stateOf = async (id: string) => (await api.customerDetail({ id }))?.status

/* These steps are taken once, even if a reply is lost. */

export const invitePartner = (id: string) =>
  sendOnce(
    `partner ${id} invited`,
    async () => {
      const state = await stateOf(id)
      return same(state, 3) || same(state, 4)
    },
    () => api.applyCustomer({ id }),
  )

/** 4 accepts the application, 5 refuses it. */
export const answerPartner = (id: string, status: 4 | 5) =>
  sendOnce(
    `partner ${id} answered`,
    async sent => showsDecision(await stateOf(id), 2, sent.status),
    () => api.dealCustomer({ id, status }),
    { status },
  )

export const deletePartner = (id: string) =>
  sendOnce(
    `partner ${id} deleted`,
    async () => !(await api.customerDetail({ id })),
    () => api.deleteCustomer({ id }),
  )

export const inviteToPlatform =
  '该单位还未在平台注册，您可以邀请他加入平台，对方注册后可与您建立伙伴关系开展业务协同，是否确定邀请？'
const inviteToWork = '该单位已在平台注册，您可以直接添加为业务伙伴，对方通过后即可进行在线业务协同，是否现在发送邀请？'

/** Invites a unit after a question, from its row or its detail. */
export function useInvitation() {
  return useOnce(async (partner: Customer) => {
    const text = isRegistered(partner) ? inviteToWork : inviteToPlatform
    if (!(await confirm(text, { title: '温馨提示' }))) return
    await waiting(invitePartner(partner.id))
    toast('已邀请')
    await raise(...partnerLists)
  }, partnerLists)
}
