import type { DriverOil } from '@/records/money/account'
import { api } from '@/utils/api'
import { same } from '@/utils/codes'

export const anyDriverOil = { driverName: '', vehicleCode: '', unitId: '', cardNum: '', type: 1, status: 1 } as const

/** The oil accounts of the company's drivers whose number, plate or name contains this text. */
export const driverOils = async (key: string, from = api) =>
  (await from.driverOilPage({ ...anyDriverOil, key, pageNum: 1, pageSize: 999 })).list

/** An oil account as the back-end has it now. */
export const driverOilNow = async ({ id, code }: DriverOil) =>
  (await driverOils(String(code ?? ''))).find(account => same(account.id, id))
