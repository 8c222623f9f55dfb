import type { Notice } from '@/records/company/notice'
import { api } from '@/utils/api'
import { same } from '@/utils/codes'
import { sendOnce } from '@/utils/sendOnce'
import { session } from '@/utils/session'

/** Only the company that published a notice may change it. A list may leave out which one that is. */
export const isOwn = ({ companyId }: Notice) => !companyId || same(companyId, session.userDe?.companyId)

/** All open notices that reach the user. */
export const openNotices = async () => (await api.noticePage({ status: 1, pageNum: 1, pageSize: 9999 })).list

/** Deletes a notice. One that is gone since a try whose reply was lost is deleted. */
export function deleteNotice({ id, status }: Notice) {
  const isGone = async () => same(status, 1) && !(await openNotices()).some(other => same(other.id, id))
  return sendOnce(`no notice ${id}`, isGone, () => api.deleteNotice({ id }))
}
