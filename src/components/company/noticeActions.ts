import type { Notice } from '@/records/company/notice'
import { api, quietApi } from '@/utils/api'
import { same } from '@/utils/codes'
import { wasLost } from '@/utils/request'
import { sendOnce } from '@/utils/sendOnce'
import { session } from '@/utils/session'

/** Whether the user's company has published a notice: only it may change it. Some lists leave the company out. */
export const isOwn = ({ companyId }: Notice) => !companyId || same(companyId, session.userDe?.companyId)

/** All open notices that the user can see. */
export const openNotices = async (from = api) => (await from.noticePage({ status: 1, pageNum: 1, pageSize: 9999 })).list

/** Deletes a notice. After a lost reply, a notice that is no longer there counts as deleted. */
export function deleteNotice({ id }: Notice) {
  async function isGone() {
    if ((await openNotices()).some(other => same(other.id, id))) return false
    // a closed notice stands in no list: it is gone once its detail is refused, while the list is answered
    const left = await quietApi.noticeDetail({ id }).catch(failure => {
      if (wasLost(failure)) throw failure
    })
    return !left
  }
  return sendOnce(`no notice ${id}`, isGone, () => api.deleteNotice({ id }))
}
