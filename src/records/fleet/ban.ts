import type { Value } from '@/records/record'
import { same } from '@/utils/codes'

/** The facts of a ban, which the form sends and the detail shows. */
interface BanFacts {
  carNum: string
  driverName: string
  driverPhone: string
  idCard?: string
  /** 1 ends at `expireTime`, 2 never ends. */
  type: Value
  expireTime?: string
  /** The time and place of the event, and what happened. */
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

/** A vehicle and its driver that may not enter the sites. */
export interface Ban extends BanFacts {
  id: string
  /** 1 in force, 2 lifted. */
  status: Value
  eventAddressName?: string
  /** The ids of the photos and videos, and their addresses in the same order. */
  pitureIdList?: string[]
  pitureUrlList?: string[]
  vedioIdList?: string[]
  vedioUrlList?: string[]
}

/** The end of a ban. */
export const banEnd = ({ type, expireTime }: Ban, forGood = '永久禁入') => (same(type, 2) ? forGood : expireTime)
