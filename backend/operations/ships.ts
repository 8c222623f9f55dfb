/*
 * Lists, adds, changes and removes the ships of a company, with a right of its own for each kind
 * of write and lookups limited to that company.
 */
import { assign } from '../../src/utils/fields'
import { type Call, found, type Handlers, newId, page, Refused } from '../call'

const shipOf = (id: string, { world, user }: Call) =>
  found(world.ships.find(ship => ship.id === id && ship.companyId === user.companyId))

/** The ships of the user's company. */
export const ships: Handlers = {
  // Without a code the search text is empty and matches every ship. The reply repeats the id as
  // `vehicleID`.
  companyShipPage: ({ code = '', ...query }, { world, user }) =>
    page(
      world.ships
        .filter(({ companyId, vehicleCode }) => companyId === user.companyId && vehicleCode.includes(code))
        .map(ship => ({ ...ship, vehicleID: ship.id })),
      query,
    ),

  companyShipDetail: ({ id }, call) => shipOf(id, call),

  addCompanyShip(ship, call) {
    call.need('F020509')
    const { world, user } = call
    // A code has to be unique within the company, but another company may use the same one.
    const isKnown = world.ships.some(
      ({ companyId, vehicleCode }) => companyId === user.companyId && vehicleCode === ship.vehicleCode,
    )
    if (isKnown) throw new Refused('该船舶已存在')
    // The id and the company come after the spread, so they win over values in the form.
    world.ships.unshift({ ...ship, id: newId(), companyId: user.companyId })
  },

  modifyCompanyShip(ship, call) {
    call.need('F020510')
    assign(shipOf(ship.id, call), ship)
  },

  deleteCompanyShip({ id }, call) {
    call.need('F020511')
    const gone = shipOf(id, call)
    call.world.ships = call.world.ships.filter(ship => ship !== gone)
  },
}
