import { keptPhotos, type ListedPhoto } from '@/components/fields/photoList'
import { addressOf } from '@/records/file'
import {
  type CheckItem,
  checkItems,
  customChecks,
  type Evidence,
  evidenceOf,
  type SecurityCheck,
  type SecurityCheckForm,
} from '@/records/sites/securityCheck'
import { same } from '@/utils/codes'

/** The items of a safety check, in the order of the form. */
export const groups: { title: string; items: [CheckItem, label: string][] }[] = [
  {
    title: '车辆安全信息',
    items: [
      ['cisternStatus', '水箱状态'],
      ['carBodyDrip', '车身滴落'],
      ['carSafeLoophole', '车况安全隐患'],
      ['fireSafeFacilities', '消防安全措施'],
    ],
  },
  {
    title: '人员安全信息',
    items: [
      ['protectiveClothing', '安全服'],
      ['helmet', '安全帽'],
      ['safeGloves', '安全手套'],
      ['safeShoe', '安全鞋'],
    ],
  },
]

export const certificates = [
  ['idcardFrontPhotoUrl', '身份证正面'],
  ['idcardBackPhotoUrl', '身份证反面'],
  ['driverLicencePhoneUrl', '驾驶证'],
  ['qualificationCerrificatePhotoUrl', '从业资格证'],
  ['drivingLicensePhotoUrl', '行驶证'],
  ['roadTranCertPhotoUrl', '运输证'],
] as const

/** The result of an item: 1 there, 2 missing, with its photos and videos. */
type Finding = { answer: 1 | 2 } & Evidence

/** An extra point of the staff. */
export interface OwnPoint {
  /** Identifies the point while others are added and removed. */
  key: number
  title: string
  photos: ListedPhoto[]
  videos: ListedPhoto[]
}

let keys = Date.now()
export const ownPoint = (): OwnPoint => ({ key: ++keys, title: '', photos: [], videos: [] })

/** The form of a stored safety check, or of a new one. */
export function draftOf(check?: SecurityCheck) {
  const finding = (item: CheckItem): Finding => {
    if (!check) return { answer: 1, imgList: [], videoList: [] }
    const { photos, videos } = evidenceOf(check, item)
    const [PitureIds, videoIds] = [check[`${item}PitureIds`], check[`${item}VedioIds`]]
    return { answer: same(check[item], 1) ? 1 : 2, imgList: photos, PitureIds, videoList: videos, videoIds }
  }
  const points = (check ? customChecks(check) : []).map(({ title, PitureUrlLists, VedioUrlLists }) => ({
    ...ownPoint(),
    title,
    photos: keptPhotos(PitureUrlLists),
    videos: keptPhotos(VedioUrlLists),
  }))
  return {
    status: check?.status,
    findings: Object.fromEntries(checkItems.map(item => [item, finding(item)])) as Record<CheckItem, Finding>,
    points: points.length ? points : [ownPoint()],
    papers: Object.fromEntries(certificates.map(([field]) => [field, check?.[field] ?? ''])) as Papers,
  }
}
type Papers = Record<(typeof certificates)[number][0], string>

/**
 * The ids to send for an item's photos or videos. None are sent if the back-end hasn't told any, as an empty list would
 * erase the stored files.
 */
function idsOf(urls: string[], ids?: string[]) {
  const known = ids?.filter(Boolean)
  return known?.length || !urls.length ? known : undefined
}

const addresses = (photos: ListedPhoto[]) => photos.map(({ stored }) => addressOf(stored!))

/** The check, as the form sends it. */
export function sentOf({ findings, points, papers }: ReturnType<typeof draftOf>, queueId: string): SecurityCheckForm {
  const fields = checkItems.flatMap(item => {
    const { answer, imgList, PitureIds, videoList, videoIds } = findings[item]
    return [
      [item, answer],
      [`${item}PitureIds`, idsOf(imgList, PitureIds)],
      [`${item}VedioIds`, idsOf(videoList, videoIds)],
    ]
  })
  const custom = points.map(({ title, photos, videos }) => ({
    title,
    PitureUrlLists: addresses(photos),
    VedioUrlLists: addresses(videos),
  }))
  return { ...Object.fromEntries(fields), queueId, custom: JSON.stringify(custom), ...papers }
}
