/*
 * Records what has changed in a plan or order and gives it back by `busId`. noteChanges and
 * noteVehicles put entries at the front of `world.changes` under two kinds, and changesOf sorts
 * them into two lists, latest first.
 */
import type { Call } from '../call'
import type { PlanVehicle } from '../world/plans'

/* The recorded changes of plans and orders. */

/** Records the old and new values of a change. */
export function noteChanges<T extends object>(
  busId: string,
  [before, after]: [T, T],
  fields: [keyof T, string, string?][],
  { world, user, now }: Call,
) {
  // Values are compared as texts, with missing ones as empty, so 5 and `'5'` count as equal, and
  // so do undefined and an empty text.
  const content = fields
    .filter(([field]) => String(before[field] ?? '') !== String(after[field] ?? ''))
    .map(([field, label, unit = '']) => ({
      createName: user.name,
      before: `${label}：${before[field] || '--'}${unit}`,
      after: `${label}：${after[field] || '--'}${unit}`,
    }))
  if (content.length) world.changes.unshift({ busId, kind: 'bases', createTime: now(), content })
}

/** Records a change of the vehicles or their drivers. */
export function noteVehicles(busId: string, [before, after]: PlanVehicle[][], { world, user, now }: Call) {
  const text = (vehicles: PlanVehicle[]) =>
    vehicles.map(({ vehicleCode, driverName }) => `${vehicleCode} ${driverName}`).join('、') || '--'
  // Only the codes and driver names, in their order, are compared, so a new phone number alone
  // leaves no entry.
  if (text(before) === text(after)) return
  const content = [{ createName: user.name, before: text(before), after: text(after) }]
  world.changes.unshift({ busId, kind: 'vehciles', createTime: now(), content })
}

export const changesOf = (id: string, { world }: Call) => {
  const of = (kind: string) => world.changes.filter(change => change.busId === id && change.kind === kind)
  return { bases: of('bases'), vehciles: of('vehciles') }
}
