import { confirm, waiting } from '@/phone/feedback'
import type { QzRefuel } from '@/records/qzRefuel'
import { api } from '@/utils/api'
import type { QzRefuelQuery } from '@/utils/api/maintenance'
import { same } from '@/utils/codes'
import { needed } from '@/utils/request'
import { sendOnce } from '@/utils/sendOnce'

export const anyQzRefuel: QzRefuelQuery = {
  stationId: '',
  auditStatus: '',
  refueEndDate: '',
  refuelStartDate: '',
  refuelDateType: '',
  key: '',
}

export function reviewQzRefuel(id: string, status: 2 | 3, content: string) {
  const isReviewed = async () => !same((await needed(api.qzRefuelDetail({ id }))).auditStatus, 1)
  const review = () => api.auditQzRefuel({ ids: [id], status, content })
  return sendOnce(`served refuel ${id} reviewed`, isReviewed, review, { status, content })
}

/** Deletes a refuelling, if the user is sure: the driver gets the money back. Tells whether it is gone. */
export async function deleteQzRefuel({ id, code = '' }: QzRefuel) {
  if (!(await confirm({ title: '提示', text: '您确定删除吗？', yes: '是', no: '否' }))) return false
  async function isGone() {
    const { list } = await api.qzRefuelPage({ ...anyQzRefuel, key: String(code), pageNum: 1, pageSize: 999 })
    return !list.some(other => same(other.id, id))
  }
  await waiting(sendOnce(`served refuel ${id} deleted`, isGone, () => api.deleteBatchQzRefuel({ ids: [id] })))
  return true
}
