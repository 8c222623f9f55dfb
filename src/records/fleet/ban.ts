import type { Value } from '@/records/record'
import { same } from '@/utils/codes'

/** What is kept of a ban, as its form sends it and its detail brings it back. */
interface BanFacts {
  carNum: string
  driverName: string
  driverPhone: string
  idCard?: string
  /** 1 until `expireTime`, 2 for good. */
  type: Value
  expireTime?: string
  /** When and where it happened, and what. */
  eventTime: string
  eventAddressId: string
  eventReason?: string
}

export interface BanForm extends BanFacts {
  /** Empty for a new ban. */
  id: string
  /** Photos and videos, at most two of each. */
  pitureIds: string[]
  vedioIds: string[]
}

/** A vehicle and its driver who may not enter. */
export interface Ban extends BanFacts {
  id: string
  /** 1 in force, 2 lifted. */
  status: Value
  eventAddressName?: string
  /** The ids of the evidence, and its addresses in the same order. */
  pitureIdList?: string[]
  pitureUrlList?: string[]
  vedioIdList?: string[]
  vedioUrlList?: string[]
}

/** Until when a ban holds. */
export const banEnd = ({ type, expireTime }: Ban, forGood = '永久禁入') => (same(type, 2) ? forGood : expireTime)
