/*
 * Answers the operations of the app. The handlers of all modules are merged into one object and
 * joined by name with the table of operations, which gives a map by path. For a request, the path
 * selects the entry, the token selects the user, the body is read in the kind that the table
 * prescribes, and the handler runs on a new Call. Results and failures alike come back as JSON
 * with a code, a description and the content.
 */
import { operations } from '../../src/utils/api/table'
import { Call, type Handlers, Refused } from '../call'
import { writeContent } from '../manners'
import { readForm } from '../multipart'
import type { Request, Service } from '../service'
import type { World } from '../world/world'
import { accounts } from './accounts'
import { approvalDocuments } from './approvalDocuments'
import { backupVehicles } from './backupVehicles'
import { bans } from './bans'
import { choosers } from './choosers'
import { companyAccounts } from './companyAccounts'
import { companyFleet } from './companyFleet'
import { dailyChecks } from './dailyChecks'
import { documents } from './documents'
import { examine } from './examine'
import { exams } from './exams'
import { finishChecks } from './finishChecks'
import { fleetDrivers } from './fleetDrivers'
import { fleetTeams } from './fleetTeams'
import { fleetVehicles } from './fleetVehicles'
import { fuelCards } from './fuelCards'
import { goodsReceipts } from './goodsReceipts'
import { gpsAlarms } from './gpsAlarms'
import { hazardChecks } from './hazardChecks'
import { home } from './home'
import { joinRequests } from './joinRequests'
import { loadsToFetch } from './loadsToFetch'
import { maintenance } from './maintenance'
import { members } from './members'
import { messages } from './messages'
import { notices } from './notices'
import { oilPrices } from './oilPrices'
import { orderParts } from './orderParts'
import { orders } from './orders'
import { papersToSign } from './papersToSign'
import { partners } from './partners'
import { planNotices } from './planNotices'
import { plans } from './plans'
import { profile } from './profile'
import { purchaseOrders } from './purchaseOrders'
import { purchaseReceipts } from './purchaseReceipts'
import { queueDesk } from './queueDesk'
import { queues } from './queues'
import { qzRefuels } from './qzRefuels'
import { receipts } from './receipts'
import { rechargeApplies } from './rechargeApplies'
import { refuels } from './refuels'
import { regulations } from './regulations'
import { rewards } from './rewards'
import { safetyNews } from './safetyNews'
import { scheduling } from './scheduling'
import { securityChecks } from './securityChecks'
import { ships } from './ships'
import { shops } from './shops'
import { sites } from './sites'
import { staff } from './staff'
import { statistics } from './statistics'
import { supplies } from './supplies'
import { tracks } from './tracks'
import { tripsToClaim } from './tripsToClaim'
import { tyreChanges } from './tyreChanges'
import { tyres } from './tyres'
import { waybillForms } from './waybillForms'
import { waybillLogs } from './waybillLogs'
import { waybillReviews } from './waybillReviews'
import { waybills } from './waybills'

/**
 * Names share one space across the modules: if two define the same one, the later spread wins
 * without an error.
 */
const handlers: Handlers = {
  ...accounts,
  ...approvalDocuments,
  ...backupVehicles,
  ...bans,
  ...choosers,
  ...companyAccounts,
  ...companyFleet,
  ...dailyChecks,
  ...documents,
  ...examine,
  ...exams,
  ...finishChecks,
  ...fleetDrivers,
  ...fleetTeams,
  ...fleetVehicles,
  ...fuelCards,
  ...goodsReceipts,
  ...gpsAlarms,
  ...hazardChecks,
  ...home,
  ...joinRequests,
  ...loadsToFetch,
  ...maintenance,
  ...members,
  ...messages,
  ...notices,
  ...oilPrices,
  ...orderParts,
  ...orders,
  ...papersToSign,
  ...partners,
  ...planNotices,
  ...plans,
  ...profile,
  ...purchaseOrders,
  ...purchaseReceipts,
  ...queueDesk,
  ...queues,
  ...qzRefuels,
  ...receipts,
  ...rechargeApplies,
  ...refuels,
  ...regulations,
  ...rewards,
  ...safetyNews,
  ...scheduling,
  ...securityChecks,
  ...ships,
  ...shops,
  ...sites,
  ...staff,
  ...statistics,
  ...supplies,
  ...tracks,
  ...tripsToClaim,
  ...tyreChanges,
  ...tyres,
  ...waybillForms,
  ...waybillLogs,
  ...waybillReviews,
  ...waybills,
}

type Name = keyof typeof operations

/** The operations by path. Two names can share a path: the handler of either answers both. */
const byPath = new Map<string, { name: Name; handler?: (fields: never, call: Call) => unknown }>()
for (const name of Object.keys(operations) as Name[]) {
  const { path } = operations[name]
  // An entry is replaced only while it has no handler. If the first of two names has none and the
  // second has one, the second takes the path; if the first has one, it stays.
  if (!byPath.get(path)?.handler) byPath.set(path, { name, handler: handlers[name] })
}

/**
 * Names whose path nobody answers. A name that shares its path with a handled one doesn't appear
 * here.
 */
export const unansweredNames = [...byPath.values()].filter(({ handler }) => !handler).map(({ name }) => name)

/**
 * These work without a user, for example before anybody has logged in. The comparison is with the
 * name that the map keeps for a path, which matters where two names share it.
 */
const withoutLogin: Name[] = [
  'getCaptcha',
  'loginUser',
  'getAgreement',
  'registryByApp',
  'searchTyc',
  'passwordUpd',
  'queryAllBanner',
]

export const answerOperation: Service = (request, world, tell) => {
  const asked = byPath.get(request.path)
  // Undefined means that this service has no answer at all, unlike an operation without a handler,
  // which gets a reply with code 500.
  if (!asked || request.method !== 'POST') return undefined
  return { type: 'application/json', body: JSON.stringify(answer(asked, request, world, tell)) }
}

function answer(
  { name, handler }: { name: Name; handler?: (fields: never, call: Call) => unknown },
  request: Request,
  world: World,
  tell: Parameters<Service>[2],
) {
  const token = request.headers.authorization ?? ''
  // A token that isn't among the logins gives no user id, and so no person. The person is looked
  // up for each request, so changes to their record take effect with the next call.
  const user = world.people.find(person => person.userId === world.logins.get(token))
  // The login is tested before the handler and the body, so a call with an old token gets 401 even
  // if the rest of it is faulty.
  if (!user && !withoutLogin.includes(name)) return { code: '401', desc: '登录已失效，请重新登录', content: null }
  if (!handler) return { code: '500', desc: `本地服务还没有 ${name}`, content: null }
  try {
    const fields = readFields(request, operations[name].kind)
    // The user can be undefined here in spite of the exclamation mark, namely for the operations
    // that need no login; their handlers must not rely on one. A handler that returns nothing
    // yields null, which keeps the content field in the JSON, where undefined would drop it.
    const content = handler(fields as never, new Call(world, token, user!, tell)) ?? null
    return { code: '200', desc: '操作成功', content: writeContent(content, world.manner) }
  } catch (error) {
    // A Refused is an expected outcome, and its message and code go to the caller. Any other error
    // is logged, and the caller sees only a general message with code 500. Changes that a handler
    // made before it threw are not undone, so handlers have to check first and store afterwards.
    if (!(error instanceof Refused)) console.error(`${name}:`, error)
    const { message, code } = error instanceof Refused ? error : { message: '服务器内部错误', code: '500' }
    return { code, desc: message, content: null }
  }
}

/** Reads the fields of a body, which must be of the kind that the app sends for this operation. */
function readFields({ headers, body }: Request, kind: 'form' | 'json'): object {
  const type = headers['content-type'] ?? ''
  // The type must match exactly, so one with a charset added isn't accepted. Returning undefined
  // from the reviver removes the field: JSON.parse makes __proto__ an ordinary property, but
  // assigning it to another object later would change that object's prototype.
  if (kind === 'json' && type === 'application/json')
    return JSON.parse(body.toString(), (name, value) => (name === '__proto__' ? undefined : value))
  const boundary = /^multipart\/form-data; boundary=(\w+)$/.exec(type)?.[1]
  // JSON sent to a form operation has no boundary and ends here, as does a form sent to a JSON
  // operation. This is a plain Error, so it is logged and answered with code 500.
  if (kind === 'json' || !boundary) throw new Error(`sent as ${type}`)
  return readForm(body.toString(), boundary)
}
