/*
 * Runs each state of a hazard check against four users and compares the actions offered, including
 * their order. Users without an entry in a row must get no action.
 */
import { expect, test } from 'vitest'
import { dangerActions, type DangerCheck } from './dangerCheck'

const users = {
  inspected: { userId: '4' },
  editor: { userId: '3', permCodes: ['F11050303', 'F11050304'] },
  acceptor: { userId: '14', permCodes: ['F11050308'] },
  /** This person was inspected, and has the right to accept removed hazards. */
  both: { userId: '4', permCodes: ['F11050308'] },
}
const failed = [{ id: '1', isEligible: '0' }]

// With an empty or passed list of items, the hazard steps disappear. Without items they stay,
// since the hazards are then unknown.
test.each<[Partial<DangerCheck>, { [U in keyof typeof users]?: string[] }]>([
  [
    { status: 1, items: failed },
    { inspected: ['签字确认'], editor: ['删除', '编辑'], both: ['签字确认'] },
  ],
  [{ status: '2', items: [] }, {}],
  [
    { status: '3', items: failed },
    { inspected: ['整改登记'], both: ['整改登记'] },
  ],
  [
    { status: 4, items: failed },
    { acceptor: ['验收登记'], both: ['验收登记'] },
  ],
  [{ status: 5, items: failed }, {}],
  [
    { status: 6, items: failed },
    { inspected: ['整改登记'], both: ['整改登记'] },
  ],
  // nothing is wrong: lists don't tell that
  [{ status: 3, items: [{ id: '1', isEligible: 1 }] }, {}],
  [{ status: '4' }, { acceptor: ['验收登记'], both: ['验收登记'] }],
  // the inspected person is missing
  [{ status: 1, checkedUserId: undefined }, { editor: ['删除', '编辑'] }],
])('a check %o offers each user their own step', (check, steps) => {
  for (const [name, user] of Object.entries(users)) {
    // The check is spread last, so an explicit undefined in a row replaces the inspected person
    // '4'.
    const offered = dangerActions({ id: '1', checkedUserId: '4', ...check }, user)
    expect([name, ...offered]).toEqual([name, ...(steps[name as keyof typeof users] ?? [])])
  }
  // No inspected person is filled in here, so both ids can be missing. Two missing ids must not
  // match, or a check in state 1 would offer the signature to nobody.
  expect(dangerActions({ id: '1', ...check }, undefined)).toEqual([])
})
