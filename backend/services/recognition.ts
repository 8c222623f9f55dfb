import { createHash } from 'node:crypto'
import { Buffer } from 'node:buffer'
import type { Request, Service } from '../backend'
import { sampleDocuments } from '../world/documents'

/** The picture that a request carries, by what its service calls it. */
function picture({ headers, body }: Request): string {
  const text = body.toString()
  const fields: Record<string, string> = headers['content-type']?.startsWith('application/json')
    ? JSON.parse(text)
    : Object.fromEntries(new URLSearchParams(text))
  return fields.image ?? fields.pic ?? fields.AI_BUSINESS_LICENSE_IMAGE ?? fields.IMAGE ?? ''
}

const paths: Record<string, string> = {
  '/rest/160601/ocr/ocr_idcard.json': 'idcard',
  '/ocr/driving-license': 'driving_license',
  '/rest/160601/ocr/ocr_vehicle.json': 'vehicle_license',
  '/ai_business_license': 'business_license',
  '/ai_market/ai_ocr_universal/dao_lu_yun_shu/v1': 'transport_certificate',
  '/rest/2.0/ocr/v1/idcard': 'idcard_number',
}

/** The outside services that read documents. They know the sample documents by their bytes, and no others. */
export const recognition: Service = request => {
  const kind = paths[request.path]
  if (!kind || request.method !== 'POST') return undefined
  const hash = createHash('sha1')
    .update(Buffer.from(picture(request), 'base64'))
    .digest('hex')
  const answer = sampleDocuments[hash]?.[kind] ?? { error_msg: '未识别到证件' }
  return { type: 'application/json', body: JSON.stringify(answer) }
}
