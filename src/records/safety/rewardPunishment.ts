import { storage } from '@/phone/storage'
import { same } from '@/utils/codes'

/** Every filter may be empty. */
export interface RewardQuery {
  /** 1 rewards, 2 punishments. */
  type: string
  code: string
  timeType: string
  beginTime: string
  endTime: string
}

type Value = number | string

/** What a company has given or taken from one of its people for a deed. */
export interface RewardPunishment {
  id: string
  code?: string
  /** 1 waits for the signature of whom it concerns, 2 signed. */
  status: Value
  /** 1 a reward; anything else a punishment. */
  type?: Value
  userId?: string
  name?: string
  deptName?: string
  /** In yuan. */
  price?: Value
  reason?: string
  /** What it goes back to: 1 a violation, 2 an accident. */
  reasonType?: Value
  /** The number of that record. */
  orderNo?: string
  /** 1 of the company; anything else of the department. */
  grade?: Value
  rpDate?: string
  /** How it is carried out, in words. */
  method?: string
  surePerson?: string
  /** Addresses, joined by commas. */
  fileUrl?: string
  signUrl?: string
  comfirmTime?: string
  createTime?: string
}

/** The word and the colour of each state. */
export const rewardStates: Record<string, { word: string; color: string }> = {
  1: { word: '待确认', color: '#ed8a47' },
  2: { word: '已确认', color: '#00b386' },
}

export const rewardKind = ({ type }: RewardPunishment) => (same(type, 1) ? '奖励' : '惩罚')
export const rewardGrade = ({ grade }: RewardPunishment) => (same(grade, 1) ? '公司级' : '部门级')
export const rewardReasons: Record<string, string> = { 1: '违章', 2: '事故' }

/** Only whom it concerns signs it, and only once. */
export const awaitsMySignature = ({ status, userId }: RewardPunishment) =>
  same(status, 1) && same(userId, storage.get('userId'))
