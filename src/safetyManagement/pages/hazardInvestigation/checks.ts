import { useReply } from '@/components/calls/reply'
import { useDraft } from '@/phone/drafts'
import { confirm, waiting } from '@/phone/feedback'
import { open } from '@/phone/stack'
import {
  type DangerAction,
  type DangerCheck,
  type DangerCheckItem,
  type DangerCheckQuery,
  hazardsOf,
} from '@/records/safety/dangerCheck'
import { api } from '@/utils/api'
import { same } from '@/utils/codes'
import type { AppEvent } from '@/utils/events'
import { assign } from '@/utils/fields'
import { needed } from '@/utils/request'
import { sendOnce } from '@/utils/sendOnce'

/** The events of all screens that show a hazard check. */
export const checkLists: AppEvent[] = ['hazardInvestigationRefreshData', 'dangerCheckDetailRefreshData']

export const anyCheck: DangerCheckQuery = {
  key: '',
  category: '',
  status: '',
  checkTimeType: '',
  checkStartDate: '',
  checkEndDate: '',
  useObject: '',
  reason: '',
  auditStatus: '',
}

/** All people of the company. Any of them can be inspected, remove a hazard, or accept that. */
export function useMembers() {
  const members = useReply(() => api.memberList({ includeDriver: true, includeAdmin: true }))
  void members.read()
  return members
}

/** The hazards of a check in a form. They are sent back with all their fields, and with the values from the form. */
export function useHazards<Item extends DangerCheckItem>(id: string, begin: (item: DangerCheckItem) => Item) {
  const form = useDraft({ loaded: false, items: [] as Item[] })
  const check = useReply(async () => {
    const items = hazardsOf(await needed(api.dangerCheckDetail({ id })))
    assign(form as { loaded: boolean; items: Item[] }, { loaded: true, items: items.map(begin) })
  })
  if (!form.loaded) void check.read()
  return { form, check }
}

/** Opens the screen for a step. */
export function openStep({ id }: Pick<DangerCheck, 'id'>, action: DangerAction) {
  if (action === '编辑') return open('safetyManagement/pages/hazardInvestigation/add', { id, type: 'update' })
  if (action === '整改登记') return open('safetyManagement/pages/hazardInvestigation/rectification', { id })
  if (action === '验收登记') return open('safetyManagement/pages/hazardInvestigation/acceptanceRegistration', { id })
  return open('safetyManagement/pages/hazardInvestigation/detail', { id })
}

/** Deletes a check after a question. Tells whether it is gone. */
export async function deleteCheck({ id, code = '' }: DangerCheck) {
  if (!(await confirm('您确定删除吗？'))) return false
  async function isGone() {
    const { list } = await api.dangerCheckPage({ ...anyCheck, key: String(code), pageNum: 1, pageSize: 999 })
    return !list.some(other => same(other.id, id))
  }
  await waiting(sendOnce(`hazard check ${id} deleted`, isGone, () => api.deleteDangerCheck({ ids: [id] })))
  return true
}
