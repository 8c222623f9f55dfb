import { waiting } from '@/phone/feedback'
import { readBase64 } from '@/phone/photos'
import { timeLimit } from '@/phone/timeLimit'
import { config } from './config'
import { readContent } from './content'

/*
 * Reads documents from their photos, with an outside service for each kind. The fields that it finds fill a form, and
 * the user can change them: `fillFrom` takes an answer over, however late it comes.
 */

/** How long a service may take. The form can be used again after a quarter of that. */
const timeOut = 60_000
const patience = 15_000

/** What the forms take from the answer of each service. */
export interface Recognised {
  idcard: { name?: string; num?: string; sex?: string; start_date?: string; end_date?: string }
  driving_license: {
    data?: { initialdate?: string; startdate?: string; enddate?: string; number?: string; type?: string }
  }
  vehicle_license: {
    plate_num?: string
    vin?: string
    owner?: string
    use_character?: string
    engine_num?: string
    register_date?: string
    issue_date?: string
    model?: string
    traction_mass?: string
    overall_dimension?: string
    gross_mass?: string
    unladen_mass?: string
    appproved_passenger_capacity?: string
    approved_load?: string
    file_no?: string
  }
  business_license: {
    ENTERPRISE_ID?: string
    ENTERPRISE_NAME_CH?: string
    ENTERPRISE_SCOPE?: string
    ENTERPRISE_OWNER?: string
    ENTERPRISE_TIME?: string
    ENTERPRISE_REGISTER_ADDRESS?: string
    ENTERPRISE_PROVINCE?: string
  }
  transport_certificate: {
    道路运输经营许可证实体信息?: { 道路运输经营许可证编号?: string; 有效期限自?: string }
  }
}

export type DocumentKind = keyof Recognised

interface Service {
  path: string
  fields: (image: string, front: boolean) => Record<string, string>
  json?: true
}

const side = (image: string, front: boolean) => ({
  image,
  configure: front ? "{ 'side':'face'}" : "{ 'side':'back'}",
})

const services: Record<DocumentKind, Service> = {
  idcard: { path: '/rest/160601/ocr/ocr_idcard.json', fields: side, json: true },
  driving_license: { path: '/ocr/driving-license', fields: pic => ({ pic, type: '1' }) },
  vehicle_license: { path: '/rest/160601/ocr/ocr_vehicle.json', fields: side, json: true },
  business_license: {
    path: '/ai_business_license',
    fields: image => ({ AI_BUSINESS_LICENSE_IMAGE: image, AI_BUSINESS_LICENSE_IMAGE_TYPE: '0' }),
  },
  transport_certificate: {
    path: '/ai_market/ai_ocr_universal/dao_lu_yun_shu/v1',
    fields: image => ({ IMAGE: image, IMAGE_TYPE: '0' }),
  },
}

/** Shows for a while that a photo is being read. Without an answer, there is none. */
async function inView<Answer>(answer: Promise<Answer>, text: string) {
  const read = answer.catch(() => undefined)
  void waiting(Promise.race([read, new Promise(resolve => setTimeout(resolve, patience))]), text)
  return read
}

/** Asks a service. What it doesn't find is missing from its answer, and every number is text: forms take only texts. */
async function ask<Answer>(url: string, fields: Record<string, string>, json = false, headers = {}) {
  const type = json ? 'application/json; charset=UTF-8' : 'application/x-www-form-urlencoded; charset=UTF-8'
  const response = await fetch(url, {
    method: 'POST',
    headers: { ...headers, 'content-type': type },
    body: json ? JSON.stringify(fields) : new URLSearchParams(fields),
    signal: timeLimit(timeOut),
  })
  const answer = JSON.parse(await response.text(), (_, value) => (typeof value === 'number' ? String(value) : value))
  return readContent(answer) as Answer | undefined
}

/**
 * What the service reads on the photo of a document. Without an answer nothing is read, and the user types the fields.
 */
export async function baiduDiscern<Kind extends DocumentKind>(
  photo: Blob,
  kind: Kind,
  front = true,
): Promise<Recognised[Kind]> {
  const { path, fields, json } = services[kind]
  const read = async () =>
    ask<Recognised[Kind]>(config.recognition[kind] + path, fields(await readBase64(photo), front), json, {
      authorization: `APPCODE ${config.recognition.appCode}`,
    })
  return (await inView(read(), '识别中')) ?? {}
}

/** The number on the front of an identity card, if the profile's own service finds it. */
export async function readIdNumber(photo: Blob): Promise<string | undefined> {
  const { url, token } = config.idcardReader
  const read = async () =>
    ask<{ words_result?: { 公民身份号码?: { words?: string } } }>(`${url}/rest/2.0/ocr/v1/idcard`, {
      access_token: token,
      image: await readBase64(photo),
      id_card_side: 'front',
      detect_direction: 'true',
      detect_risk: 'true',
    })
  const answer = await inView(read(), '正在识别')
  return answer?.words_result?.公民身份号码?.words || undefined
}
