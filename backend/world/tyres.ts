import type { AxlePosition } from '../../src/records/repairs/tyre'
import { ago } from '../clock'
import { pictureUrl } from './files'
import { fittedTyre } from './tyreChanges'
import { newTyre } from './tyrePhotos'

interface Place extends AxlePosition {
  /** The axle, counted from the front. */
  axle: number
}

const sides = ['左', '右']
const twins = ['左外', '左内', '右内', '右外']
const numbers = ['一', '二', '三']
const places = (type: AxlePosition['type'], ...axles: string[][]) =>
  axles
    .flatMap((sides, i) => sides.map(side => ({ axle: i + 1, position: `${numbers[i]}轴${side}` })))
    .map((place, i): Place => ({ id: String(1700 + type * 20 + i), type, ...place }))

/** The positions for tyres on a tractor and on a trailer. A vehicle has those of its own axles. */
export const axlePlaces = [...places(1, sides, twins, twins), ...places(2, twins, twins, twins)]

/** A tyre at a position. The tyres of a position are in the order of their fitting, and the last one is still there. */
export interface StoredTyre {
  id: string
  vehicleId: string
  axisPosition: string
  brand: string
  model: string
  newAxisCode: string
  price: string
  installTime: string
  kilometers: string
  handleRemark: string
  newFileUrl: string
  /** The id of the change that has fitted it. Missing for the first tyre. */
  changeRecordId?: string
}

export function seedTyres(now: Date) {
  const tyre = (
    id: string,
    days: number,
    [vehicleId, axisPosition]: [string, string],
    newAxisCode: string,
    kilometers: string,
    more: Partial<StoredTyre> = {},
  ): StoredTyre => ({
    id,
    vehicleId,
    axisPosition,
    newAxisCode,
    kilometers,
    brand: '山城',
    model: '12R22.5 18PR',
    price: '1680',
    handleRemark: '',
    installTime: ago(now, { days }).slice(0, 10),
    newFileUrl: pictureUrl(newTyre),
    ...more,
  })
  const [frontLeft, frontRight, rearLeft] = ['1720', '1721', '1722']
  return {
    tyres: [
      tyre('6701', 420, ['601', frontLeft], 'SC2409-1187', '96500'),
      tyre('6702', 420, ['601', frontRight], 'SC2409-1188', '96500'),
      tyre('6706', 60, ['601', frontRight], fittedTyre.newAxisCode, '171230.5', {
        ...fittedTyre,
        handleRemark: '已做动平衡',
      }),
      // its driver knew only the number
      tyre('6703', 420, ['601', rearLeft], 'CJ77120', '0', { brand: '', model: '', price: '' }),
      tyre('6704', 400, ['671', '1740'], 'CJ77354', '88210.5', { brand: '川江', model: '11R22.5', price: '1460' }),
      tyre('6705', 380, ['602', frontLeft], 'SC2410-0031', '120400'),
    ] as StoredTyre[],
  }
}
