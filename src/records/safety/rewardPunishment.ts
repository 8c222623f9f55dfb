import { storage } from '@/phone/storage'
import type { Value } from '@/records/record'
import { same } from '@/utils/codes'

/** The filters of a list. All of them can be empty. */
export interface RewardQuery {
  /** 1 rewards, 2 punishments. */
  type: string
  code: string
  timeType: string
  beginTime: string
  endTime: string
}

/** A reward or punishment that a company gives to a person for something they did. */
export interface RewardPunishment {
  id: string
  code?: string
  /** 1 waits for the person's signature, 2 signed. */
  status: Value
  /** 1 a reward, anything else a punishment. */
  type?: Value
  userId?: string
  name?: string
  deptName?: string
  /** The amount in yuan. */
  price?: Value
  reason?: string
  /** The kind of its cause: 1 a violation, 2 an accident. */
  reasonType?: Value
  /** The number of the record about the cause. */
  orderNo?: string
  /** 1 given by the company, anything else by the department. */
  grade?: Value
  rpDate?: string
  /** The way in which it is carried out, in words. */
  method?: string
  surePerson?: string
  /** The addresses of the photos, joined by commas. */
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

/** Whether the user still has to sign it. Only the person concerned can do that. */
export const awaitsMySignature = ({ status, userId }: RewardPunishment) =>
  same(status, 1) && same(userId, storage.get('userId'))
