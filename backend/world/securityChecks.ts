/*
 * Seeds one safety check for each review state, all filled in from the same template. The form's
 * fields are stored as strings, while those ending in Ids are left out of the type and their photo
 * ids are kept under evidence.
 */
import type { SecurityCheckForm } from '../../src/records/sites/securityCheck'
import { ago } from '../clock'
import { identity, vehicleLicence } from './certificates'
import { pictureUrl } from './files'
import { loadingPhoto } from './weighbills'

/** A safety check, as its form sends it. */
export interface StoredCheck extends Record<keyof Omit<SecurityCheckForm, `${string}Ids`>, string> {
  /** 2 to be reviewed, 3 passed, 4 rejected. */
  status: 2 | 3 | 4
  createName: string
  createTime: string
  /** The ids of photos and videos, by field name. */
  evidence: Record<string, string[]>
}

export function seedSecurityChecks(now: Date) {
  // Only the rejected check answers '2' for safeShoe; the other two answer '1', so the rejection
  // has a visible cause. The custom items are turned into JSON because the type allows only
  // strings for form fields.
  const check = (id: string, queueId: string, status: StoredCheck['status'], hours: number): StoredCheck => ({
    id,
    queueId,
    status,
    createName: '陈志远',
    createTime: ago(now, { hours }),
    cisternStatus: '1',
    carBodyDrip: '2',
    carSafeLoophole: '2',
    fireSafeFacilities: '1',
    protectiveClothing: '1',
    helmet: '1',
    safeGloves: '1',
    safeShoe: status === 4 ? '2' : '1',
    custom: JSON.stringify([{ title: '罐体保温层完好', PitureUrlLists: [], VedioUrlLists: [] }]),
    idcardFrontPhotoUrl: pictureUrl(identity),
    idcardBackPhotoUrl: '',
    driverLicencePhoneUrl: '',
    qualificationCerrificatePhotoUrl: '',
    roadTranCertPhotoUrl: '',
    drivingLicensePhotoUrl: pictureUrl(vehicleLicence),
    evidence: { fireSafeFacilitiesPitureIds: [loadingPhoto] },
  })
  return { securityChecks: [check('2801', '1091', 2, 1), check('2802', '1092', 3, 3), check('2803', '1093', 4, 2)] }
}
