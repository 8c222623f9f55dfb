import { checkItems, type SecurityCheck, type SecurityCheckForm } from '../../src/records/sites/securityCheck'
import { assign, omit } from '../../src/utils/fields'
import { type Call, found, type Handlers, idsOf, newId, Refused } from '../call'
import { fileUrl } from '../world/files'
import type { StoredCheck } from '../world/securityChecks'
import type { World } from '../world/world'

const checkOf = (id: string, { world }: Call) => found(world.securityChecks.find(check => check.id === id))

/** A check as a reply. The addresses of its photos and videos have the same order as their ids. */
export function securityCheck({ evidence, ...check }: StoredCheck, world: World): SecurityCheck {
  const lists = Object.entries(evidence).flatMap(([field, ids]) => {
    const end = field.startsWith('carSafeLoophole') ? 'Urls' : 'UrlLists'
    return [
      [field, ids],
      [field.replace(/Ids$/, end), ids.map(id => fileUrl(world, id))],
    ]
  })
  return { ...omit(check, 'id'), ...Object.fromEntries(lists) }
}

type Sent = { [K in keyof SecurityCheckForm]: string }

/** The values from a form, with photos and videos apart. Items that the form doesn't send have none there. */
function read(form: Sent) {
  const sent = omit(form, 'id')
  const evidence: StoredCheck['evidence'] = {}
  for (const item of checkItems)
    for (const field of [`${item}PitureIds`, `${item}VedioIds`] as const) {
      if (sent[field] !== undefined) evidence[field] = idsOf(sent[field])
      delete sent[field]
    }
  return { ...(sent as Omit<StoredCheck, 'id' | 'status' | 'evidence' | 'createName' | 'createTime'>), evidence }
}

/** Safety checks of vehicles at loading sites. */
export const securityChecks: Handlers = {
  securityCheckDetail: ({ id }, call) => securityCheck(checkOf(id, call), call.world),

  addSecurityCheck(sent, call) {
    call.need('F03060402')
    const { world, user } = call
    const place = found(world.queuePlaces.find(({ id }) => id === sent.queueId))
    if (place.securityCheckId) throw new Refused('该车辆已有安全检查记录')
    const id = newId()
    world.securityChecks.push({ ...read(sent), id, status: 2, createName: user.name, createTime: call.now() })
    place.securityCheckId = id
  },

  updateSecurityCheck(sent, call) {
    call.need('F03060403')
    const check = checkOf(sent.id ?? '', call)
    if (check.status === 3) throw new Refused('安全检查已通过，不能修改')
    const { evidence, ...fields } = read(sent)
    // the check has to be reviewed again, and items that weren't sent keep their photos and videos
    assign(check, fields, { status: 2, evidence: { ...check.evidence, ...evidence } })
  },

  auditSecurityCheck({ id, status }, call) {
    call.need('F03060404')
    const check = checkOf(id, call)
    if (check.status !== 2) throw new Refused('安全检查已审核')
    check.status = Number(status) === 3 ? 3 : 4
  },
}
