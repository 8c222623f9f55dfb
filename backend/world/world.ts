/*
 * Joins the parts into one flat object, with lists such as waybills, tyres and tyreChanges side by
 * side at the top level. The parts refer to each other by id, as a tyre change does with vehicle
 * 601, so an id changed in one file has to be changed in the others too. The result is plain data
 * that its holder may change: bench/run.ts, for one, replaces the whole list of waybills.
 */
import type { Manner } from '../manners'
import { seedApprovalDocuments } from './approvalDocuments'
import { seedBans } from './bans'
import { goods } from './catalogues'
import { seedCompanyRecords } from './companyRecords'
import { seedDailyChecks } from './dailyChecks'
import { seedDepartments } from './departments'
import { seedExams } from './exams'
import { seedFinishChecks } from './finishChecks'
import { seedFleet } from './fleet'
import { seedFuelCards } from './fuelCards'
import { seedGoodsReceipts } from './goodsReceipts'
import { seedGpsAlarms } from './gpsAlarms'
import { seedHazardChecks } from './hazardChecks'
import { seedJoinRequests } from './joinRequests'
import { seedMaintenance } from './maintenance'
import { seedMembers } from './members'
import { seedMessages } from './messages'
import { seedMoney } from './money'
import { seedNotices } from './notices'
import { seedOrders } from './orders'
import { seedPapersToSign } from './papersToSign'
import { seedPartners } from './partners'
import { seedPeople } from './people'
import { seedPlans } from './plans'
import { seedPriceAdjustments } from './priceAdjustments'
import { seedPurchases } from './purchases'
import { seedQueues } from './queues'
import { seedRechargeApplies } from './rechargeApplies'
import { seedRefuels } from './refuels'
import { seedRemittances } from './remittances'
import { seedRewards } from './rewards'
import { seedSafetyNews } from './safetyNews'
import { seedFiles } from './sampleFiles'
import { seedSecurityChecks } from './securityChecks'
import { seedShips } from './ships'
import { seedShops } from './shops'
import { seedSites } from './sites'
import { seedSupplies } from './supplies'
import { seedTracks } from './tracks'
import { seedTyreChanges } from './tyreChanges'
import { seedTyres } from './tyres'
import { seedWaybills } from './waybills'

export type { Company, Person } from './people'

/**
 * The sample data: a small, believable world. Each part has a file of its own. All dates count back from the start.
 * Each call gives a new copy, which keeps its own changes.
 */
export function seed(now = new Date()) {
  // The clone cuts the ties to constants of the modules, such as goods, which a change in one
  // world would otherwise carry into the next. It throws on functions, so parts may hold only
  // data. Parts are spread in order, and a key used twice silently keeps the later value. The same
  // now goes to each part that takes one, so their dates fit together: change 6609 is 61 days old
  // and its tyre was fitted 60 days ago.
  return structuredClone({
    /** The manner in which the back-end writes its replies. */
    manner: 'plain' as Manner,
    ...seedPeople(),
    ...seedApprovalDocuments(now),
    ...seedBans(now),
    ...seedCompanyRecords(),
    ...seedDailyChecks(now),
    ...seedDepartments(),
    ...seedExams(now),
    ...seedFiles(),
    ...seedFinishChecks(now),
    ...seedFleet(now),
    goods,
    ...seedSites(),
    ...seedWaybills(now),
    ...seedFuelCards(),
    ...seedGpsAlarms(now),
    ...seedHazardChecks(now),
    ...seedJoinRequests(),
    ...seedMaintenance(now),
    ...seedGoodsReceipts(now),
    ...seedMembers(),
    ...seedMoney(now),
    ...seedOrders(now),
    ...seedSupplies(now),
    ...seedPapersToSign(now),
    ...seedPartners(now),
    ...seedPriceAdjustments(now),
    ...seedPurchases(now),
    ...seedQueues(now),
    ...seedRechargeApplies(now),
    ...seedRefuels(now),
    ...seedRemittances(now),
    ...seedRewards(now),
    ...seedSafetyNews(now),
    ...seedSecurityChecks(now),
    ...seedShips(),
    ...seedShops(),
    ...seedPlans(now),
    ...seedTracks(),
    ...seedTyreChanges(now),
    ...seedTyres(now),
    ...seedMessages(now),
    ...seedNotices(now),
  })
}

/**
 * Follows from the parts, so a new one needs no entry here. Casts such as the one on manner matter
 * for this: without it, the type would be just string.
 */
export type World = ReturnType<typeof seed>
