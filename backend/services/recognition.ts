/*
 * Imitates several document readers that differ in address, field names and body format. The path
 * picks a reader, which says where the picture and the option are; the hash of the picture and the
 * option then lead to a prepared answer. Nothing is kept between requests.
 */
import { Buffer } from 'node:buffer'
import { createHash } from 'node:crypto'
import type { Service } from '../service'
import { sampleDocuments } from '../world/sampleDocuments'

interface Reader {
  /** The field with the picture, and below it the field that says what to read. */
  picture: string
  option: string
  reads: Record<string, string>
}

/**
 * These keys are compared as text, down to the quotes and the space, so they must stay exactly as
 * the app sends them.
 */
const sides = (front: string) => ({ "{ 'side':'face'}": front, "{ 'side':'back'}": `${front}_back` })

const readers: Record<string, Reader> = {
  '/rest/160601/ocr/ocr_idcard.json': { picture: 'image', option: 'configure', reads: sides('idcard') },
  '/rest/160601/ocr/ocr_vehicle.json': { picture: 'image', option: 'configure', reads: sides('vehicle_license') },
  '/ocr/driving-license': { picture: 'pic', option: 'type', reads: { 1: 'driving_license' } },
  '/ai_business_license': {
    picture: 'AI_BUSINESS_LICENSE_IMAGE',
    option: 'AI_BUSINESS_LICENSE_IMAGE_TYPE',
    reads: { 0: 'business_license' },
  },
  '/ai_market/ai_ocr_universal/dao_lu_yun_shu/v1': {
    picture: 'IMAGE',
    option: 'IMAGE_TYPE',
    reads: { 0: 'transport_certificate' },
  },
  '/rest/2.0/ocr/v1/idcard': { picture: 'image', option: 'id_card_side', reads: { front: 'idcard_number' } },
}

/** The outside services that read documents. They recognise only the sample documents, by their bytes. */
export const recognition: Service = ({ method, path, headers, body }) => {
  const reader = readers[path]
  if (!reader || method !== 'POST') return undefined
  const text = body.toString()
  const fields: Partial<Record<string, string>> = headers['content-type']?.startsWith('application/json')
    ? JSON.parse(text)
    : Object.fromEntries(new URLSearchParams(text))
  // Hashes the decoded bytes, not the base64 text. A sample that was resized or compressed again
  // has other bytes and is no longer recognised.
  const hash = createHash('sha1')
    .update(Buffer.from(fields[reader.picture] ?? '', 'base64'))
    .digest('hex')
  // For the vehicle reader, the option for the side "back" leads to `vehicle_license_back`. An
  // unknown picture, an unknown option or a missing field all end in the same error message.
  const answer = sampleDocuments[hash]?.[reader.reads[fields[reader.option] ?? '']] ?? { error_msg: '未识别到证件' }
  return { type: 'application/json', body: JSON.stringify(answer) }
}
