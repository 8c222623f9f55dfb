import type { Value } from '@/records/record'

/** The items of a safety check, for the vehicle and its driver. */
export const checkItems = [
  'cisternStatus',
  'carBodyDrip',
  'carSafeLoophole',
  'fireSafeFacilities',
  'protectiveClothing',
  'helmet',
  'safeGloves',
  'safeShoe',
] as const
export type CheckItem = (typeof checkItems)[number]

/** The addresses of the photos of the certificates. */
interface Certificates {
  idcardFrontPhotoUrl?: string
  idcardBackPhotoUrl?: string
  driverLicencePhoneUrl?: string
  qualificationCerrificatePhotoUrl?: string
  roadTranCertPhotoUrl?: string
  drivingLicensePhotoUrl?: string
}

/**
 * The photos and videos of an item: their addresses, and their ids in the same order. An id that the back-end hasn't told
 * is missing there.
 */
export interface Evidence {
  imgList: string[]
  PitureIds?: string[]
  videoList: string[]
  videoIds?: string[]
}

/** The ids of photos and videos by item. Items that are left out keep theirs. */
type EvidenceIds = { [K in `${CheckItem}${'Piture' | 'Vedio'}Ids`]?: string[] }

/** A safety check, as its form sends it. An item is 1 if it is there, and 2 if it is missing. */
export type SecurityCheckForm = Record<CheckItem, 1 | 2> &
  EvidenceIds &
  Required<Certificates> & {
    queueId: string
    /** The extra points of the staff, as the JSON text of a list of `CustomCheck`. */
    custom: string
    /** Missing for a new check. */
    id?: string
  }

export interface CustomCheck {
  title: string
  PitureUrlLists: string[]
  VedioUrlLists: string[]
}

/** The addresses of photos and videos by item. One item has other field names. */
type EvidenceUrls = {
  [K in `${Exclude<CheckItem, 'carSafeLoophole'>}${'Piture' | 'Vedio'}UrlLists`]?: string[]
} & { carSafeLoopholePitureUrls?: string[]; carSafeLoopholeVedioUrls?: string[] }

/** A stored safety check, without its id. The ids of photos and videos have the same order as their addresses. */
export type SecurityCheck = { [K in CheckItem]?: Value } & EvidenceIds &
  EvidenceUrls &
  Certificates & {
    queueId?: string
    custom?: string
    /** 2 to be reviewed, 3 passed, 4 rejected. */
    status?: Value
    createName?: string
    createTime?: string
  }

/** The word and the colour for each status of a check. */
export const checkStates: Record<string, { word: string; color: string }> = {
  2: { word: '待审核', color: '#f5b00c' },
  3: { word: '已通过', color: '#00b386' },
  4: { word: '已驳回', color: '#ee3f3f' },
}

/** The addresses of an item's photos and videos. */
export function evidenceOf(check: SecurityCheck, item: CheckItem) {
  const end = item === 'carSafeLoophole' ? 'Urls' : 'UrlLists'
  const lists = check as unknown as Record<string, string[] | undefined>
  return { photos: lists[`${item}Piture${end}`] ?? [], videos: lists[`${item}Vedio${end}`] ?? [] }
}

/** The extra points of the staff. There are none if the text isn't a list of them. */
export function customChecks({ custom }: Pick<SecurityCheck, 'custom'>): CustomCheck[] {
  let points: unknown
  try {
    points = JSON.parse(custom || '[]')
  } catch {
    return []
  }
  if (!Array.isArray(points)) return []
  return (points as (Partial<CustomCheck> | null)[]).map(point => ({
    title: String(point?.title ?? ''),
    PitureUrlLists: point?.PitureUrlLists ?? [],
    VedioUrlLists: point?.VedioUrlLists ?? [],
  }))
}
