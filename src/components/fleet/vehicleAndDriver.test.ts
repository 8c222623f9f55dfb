// @vitest-environment happy-dom
import { reactive } from 'vue'
import { expect, test } from 'vitest'
import { useBrought } from '@/components/calls/brought'
import { type Crew, useCrew } from './vehicleAndDriver'

/**
 * An empty id gives an empty name too, so it stands for nobody or nothing chosen.
 */
const named = (id: string) => ({ id, name: id && `name ${id}` })
/** Vehicle A belongs to driver 1, and B to 2. Vehicle C and driver 3 have nobody. */
const others: Record<string, string> = { A: '1', B: '2', 1: 'A', 2: 'B' }

/**
 * What the user does, one step after the other: "A" chooses a vehicle, "1" a driver, "T:B2" a waybill of both, "-A" or
 * "-1" types over the vehicle or the driver.
 */
function formAfter(steps: string, [vehicle = '', driver = '', waybill = ''] = '') {
  // The letters of a string such as "B3T" fill vehicle, driver and waybill in turn. Without one,
  // all three start empty.
  const form: Crew = reactive({ vehicle: named(vehicle), driver: named(driver), waybill: named(waybill) })
  // All steps share one crew, because it remembers between them what was chosen and what the
  // record held at first.
  const { take, takeWaybill } = useCrew(form, useBrought(form))
  for (const step of steps.split(' ').filter(Boolean)) {
    // "U:1" gives waybill U, no vehicle and driver 1. A step without a colon doesn't match, so its
    // waybill is undefined and a branch below handles it.
    const [, waybill, vehicle, driver] = /^(.):([A-Z]?)(\d?)$/.exec(step) ?? []
    const one = /[A-Z]/.test(step) ? 'vehicle' : 'driver'
    // Typing over leaves a name without an id, which counts as an empty choice.
    if (waybill) takeWaybill(named(waybill), { vehicle: named(vehicle), driver: named(driver) })
    else if (step.startsWith('-')) take(one, { id: '', name: '张' })
    else take(one, named(step), named(others[step] ?? ''))
  }
  return [form.vehicle.id, form.driver.id, form.waybill!.id].map(id => id || '-').join('')
}

// Results read vehicle, driver, waybill, with "-" for an empty one. In "A 2 -A", A brings driver
// 1, then 2 is chosen and A stays. Emptying the vehicle takes away only a brought driver, so 2
// remains: "-2-".
test.each([
  ['a vehicle brings its driver, and the next one replaces them', 'A B', 'B2-'],
  ['a vehicle without a driver takes the former one’s away', 'A C', 'C--'],
  ['a driver brings their vehicle', '2', 'B2-'],
  ['a driver without a vehicle', '2 3', '-3-'],
  ['a chosen vehicle stays when a driver comes', 'A 2', 'A2-'],
  ['a chosen vehicle without a driver gets one', 'C 2', 'C2-'],
  ['a chosen driver stays when vehicles come', '1 B C', 'C1-'],
  ['typing over the vehicle takes its driver away', 'A -A', '---'],
  ['but not a chosen one', 'A 2 -A', '-2-'],
  ['a brought driver that is chosen again is the user’s', 'A -1 1 B', 'B1-'],
  ['a waybill brings both', 'T:B2', 'B2T'],
  ['and the next one others', 'T:B2 U:A1', 'A1U'],
  ['a waybill brings the driver of its trip, not the usual one', 'A T:A2', 'A2T'],
  ['or nobody, where the next one has none', 'T:B2 U:1', '-1U'],
  ['what the user has chosen stays when a waybill comes', 'A 3 T:A1', 'A3T'],
  ['a waybill that tells nobody changes nobody', 'A T:', 'A1T'],
  ['another driver leaves the waybill and its vehicle', 'T:B2 1', 'B1T'],
  ['the same vehicle, chosen again, leaves the waybill and its driver', 'T:B3 -B B', 'B3T'],
  ['another vehicle takes the waybill away, and its driver', 'T:B2 A', 'A1-'],
  ['both come back with their vehicle', 'T:B3 A B', 'B3T'],
  ['but not after another choice', 'T:B3 A 2 B', 'B2-'],
  ['two people can be combined', '1 2 A', 'A2-'],
  ['a vehicle that comes after other drivers brings its own', '1 2 -2 A', 'A1-'],
  ['the driver of a waybill makes way for the next one of another vehicle', 'T:B2 U:A', 'A-U'],
])('%s: %s gives %s', (_, steps, form) => expect(formAfter(steps)).toBe(form))

// These start from vehicle B, driver 3 and waybill T, which count as stored, neither chosen nor
// brought. "-B" therefore keeps driver 3 but drops the waybill with its vehicle. "A" replaces 3 by
// driver 1, as only a chosen driver holds out against a new vehicle.
test.each([
  ['makes way for the driver of another vehicle', 'A', 'A1-'],
  ['or for none', 'C', 'C--'],
  ['comes back after a slip', 'A B', 'B3T'],
  ['stays when the vehicle is typed over', '-B', '-3-'],
  ['and leaves the vehicle when typed over', '-3', 'B-T'],
  ['stays if the user has chosen him again', '-3 3 A', 'A3-'],
])('a stored driver %s: %s gives %s', (_, steps, form) => expect(formAfter(steps, 'B3T')).toBe(form))
