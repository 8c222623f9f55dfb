import type { Named } from '@/records/record'
import type { ReceivingInfo, ShippingInfo } from './freightSections'

/** A project under a contract between two companies. Below it, a route of the contract with its terms. */
export interface ContractProject extends Named {
  contractId: string
}

export interface ContractLine
  extends Partial<Omit<ShippingInfo, 'fullAddress'>>, Partial<Omit<ReceivingInfo, 'fullAddress'>> {
  id: string
  ticket?: number | string
  settlementMeasuringType?: number | string
  priceType?: number | string
  unitPrice?: number | string
  distance?: number | string
  paymentMode?: number | string
  paymentModeName?: string
  goodsValue?: number | string
  allowLossRate?: number | string
}
