import type { Value } from '@/records/record'

/** What a safety check asks of the vehicle and its driver. */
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

/** The addresses of the certificates' photos. */
interface Certificates {
  idcardFrontPhotoUrl?: string
  idcardBackPhotoUrl?: string
  driverLicencePhoneUrl?: string
  qualificationCerrificatePhotoUrl?: string
  roadTranCertPhotoUrl?: string
  drivingLicensePhotoUrl?: string
}

/** The photos and videos of one item: their addresses, and their ids in the same order. */
export interface Evidence {
  imgList: string[]
  PitureIds: string[]
  videoList: string[]
  videoIds: string[]
}

/** The same by their ids; those of an item that isn't named stay as they are. */
type EvidenceIds = { [K in `${CheckItem}${'Piture' | 'Vedio'}Ids`]?: string[] }

/** A safety check as its form sends it: each item is there (1) or missing (2). */
export type SecurityCheckForm = Record<CheckItem, 1 | 2> &
  EvidenceIds &
  Required<Certificates> & {
    queueId: string
    /** The staff's own points, as JSON text of `CustomCheck`s. */
    custom: string
    /** Only of a check that is changed. */
    id?: string
  }

export interface CustomCheck {
  title: string
  PitureUrlLists: string[]
  VedioUrlLists: string[]
}

/** The addresses of the evidence; one item writes them in its own way. */
type EvidenceUrls = {
  [K in `${Exclude<CheckItem, 'carSafeLoophole'>}${'Piture' | 'Vedio'}UrlLists`]?: string[]
} & { carSafeLoopholePitureUrls?: string[]; carSafeLoopholeVedioUrls?: string[] }

/** A recorded safety check. The ids of its evidence come in the order of the addresses. */
export type SecurityCheck = { [K in CheckItem]?: Value } & EvidenceIds &
  EvidenceUrls &
  Certificates & {
    id: string
    queueId?: string
    custom?: string
    /** 2 to be judged, 3 passed, 4 rejected. */
    status?: Value
    createName?: string
    createTime?: string
  }

/** The addresses of an item's photos and videos. */
export function evidenceOf(check: SecurityCheck, item: CheckItem) {
  const end = item === 'carSafeLoophole' ? 'Urls' : 'UrlLists'
  const lists = check as unknown as Record<string, string[] | undefined>
  return { photos: lists[`${item}Piture${end}`] ?? [], videos: lists[`${item}Vedio${end}`] ?? [] }
}

/** The staff's own points of a check. A text that holds no list of them tells of none. */
export function customChecks({ custom }: SecurityCheck): CustomCheck[] {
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
