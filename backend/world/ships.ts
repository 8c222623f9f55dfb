import type { ShipForm } from '../../src/records/fleet/ship'
import { companies } from './people'

/** The ships of companies with docks. */
export const seedShips = () => ({
  ships: [
    ['2701', '川江沥运2号', '1', '1500', '1181000'],
    ['2702', '川江沥运5号', '1', '1200', '1181000'],
    ['2703', '渝港油18', '2', '', '1181010'],
  ].map(([id, vehicleCode, relationType, approvedLoad, vehicleType]): ShipForm & { companyId: string } => ({
    id,
    vehicleCode,
    relationType,
    approvedLoad,
    vehicleType,
    identificationNumber: `CN2021${id}`,
    companyId: companies.refinery.id,
  })),
})
