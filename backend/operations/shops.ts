/*
 * Answers requests about repair shops, their projects and the parts in stock from the arrays held
 * in the world. Units and parts are narrowed to the company of the calling user, and fields such
 * as companyId are left out of the rows. A new unit goes into the same array that the unit list
 * and the project lookup read, so later calls find it at once.
 */
import { same } from '../../src/utils/codes'
import { omit } from '../../src/utils/fields'
import { type Handlers, newId, page } from '../call'
import { projects } from '../world/shops'

/** The shops and the stock of the user's company. */
export const shops: Handlers = {
  queryUnitInMaintenance: (query, { world, user }) =>
    page(
      world.units
        .filter(({ companyId }) => companyId === user.companyId)
        .map(unit => omit(unit, 'companyId', 'projectIds')),
      query,
    ),

  insertUnitInMaintenance(unit, { world, user }) {
    const texts = Object.fromEntries(Object.entries(unit).map(([field, value]) => [field, String(value)]))
    // a new shop offers all kinds of work
    const projectIds = projects.map(({ id }) => id)
    // The own fields follow the spread, so a form can't set the id, the company or the projects.
    // unshift puts the newest unit first in the list.
    world.units.unshift({ ...texts, id: newId(), companyId: user.companyId, projectIds })
  },

  maintenanceProjectPage({ projectType, unitId }, { world }) {
    // An unknown unit offers nothing, so the result is an empty list and not an error.
    const offered = world.units.find(({ id }) => id === unitId)?.projectIds ?? []
    return projects
      .filter(({ id, projectType: type }) => same(type, projectType) && offered.includes(id))
      .map(({ id, projectName }) => ({ id, projectName }))
  },

  maintenancePartsPage: ({ name }, { world, user }) =>
    world.parts
      .filter(part => part.companyId === user.companyId && `${part.name} ${part.serialNumber ?? ''}`.includes(name))
      .map(part => omit(part, 'companyId', 'quantityUnitId')),

  partStockList: (_, { world, user }) => ({
    content: {
      arrPartStockQryInfo: world.parts
        .filter(({ companyId }) => companyId === user.companyId)
        .map(({ id: partId, name: partName, model, quantityUnitId, number: availableQuantity }) => ({
          partId,
          partName,
          model,
          quantityUnitId,
          availableQuantity,
        })),
    },
  }),
}
