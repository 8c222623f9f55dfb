import type { Named, Value } from '@/records/record'
import type { ReceivingInfo, ShippingInfo } from './freightSections'

/** A project under a contract between two companies. Below it, a route of the contract with its terms. */
export interface ContractProject extends Named {
  contractId: string
}

export interface ContractLine
  extends Partial<Omit<ShippingInfo, 'fullAddress'>>, Partial<Omit<ReceivingInfo, 'fullAddress'>> {
  id: string
  ticket?: Value
  settlementMeasuringType?: Value
  priceType?: Value
  unitPrice?: Value
  distance?: Value
  paymentMode?: Value
  paymentModeName?: string
  goodsValue?: Value
  allowLossRate?: Value
}
