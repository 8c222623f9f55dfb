import type { Value } from './vehicle'

/** Where fuel is picked up, as orders, pick-ups and receipts keep it. */
export interface PickPlace {
  senderProvince?: string
  senderCity?: string
  senderDistrict?: string
  senderProvinceName?: string
  senderCityName?: string
  senderDistrictName?: string
  /** Town and street number. */
  senderStreetName?: string
  senderLatitude?: Value
  senderLongitude?: Value
}

/** One kind of fuel in an order. */
export interface PurchaseOrderGoods {
  id: string
  goodsId: string
  goodsName?: string
  /** Tonnes. */
  quantity: Value
  unit?: string
  /** Yuan a tonne, and for all of it. */
  unitPrice: Value
  price: Value
}

/** The platform buys fuel from a supplier. */
export interface PurchaseOrder extends PickPlace {
  id: string
  code?: string
  /** 1 待审核, 2 已通过, 3 未通过. */
  status?: Value
  /** 1 未入库, 2 部分入库, 3 全部入库. */
  incomeStatus?: Value
  supplier?: string
  supplierId?: string
  /** The company that buys. */
  purchaseUnit?: string
  purchaseDate?: string
  /** 1 自提, 2 配送. */
  pickWay?: Value
  /** The place of pick-up as one text. */
  address?: string
  senderContact?: string
  senderContactPhone?: string
  /** 1 银行转账, 2 现金支付, 3 移动支付. */
  payType?: Value
  /** 1 专票, 2 普票. */
  invoiceType?: Value
  bank?: string
  bankNo?: string
  remark?: string
  pictureUrlList?: string[]
  goods?: PurchaseOrderGoods[]
  /** The codes of the logistics orders under which the fuel travels, with "，" between them. */
  logisticsOrderCodes?: string
  pickRecords?: PickRecord[]
  /** Tonnes bought, and those that have been received. */
  purchaseNumber?: Value
  signNumber?: Value
}

/** A vehicle that has loaded fuel of an order. */
export interface PickRecord extends PickPlace {
  /** Its waybill. */
  dispatchBatchId: string
  pickOrderCode?: string
  pickDate?: string
  /** Tonnes loaded, and those that have been received. */
  pickNumber?: Value
  signNum?: Value
  vehicleCode?: string
  driverName?: string
  driverMobile?: string
  consigneeProvinceName?: string
  consigneeCityName?: string
  consigneeDistrictName?: string
  consigneeStreetName?: string
}

/** Fuel of one kind that has gone into a tank. */
export interface IncomeGoods {
  id: string
  goodsId: string
  goodsName?: string
  potId: string
  /** The tank's number. */
  potName?: string
  /** g/cm3. */
  density: Value
  /** Tonnes loaded and received, and as litres. */
  pickQuantity: Value
  pickLitre: Value
  incomeQuantity: Value
  incomeLitre: Value
}

/** Fuel of an order has arrived at a skid-mounted station. */
export interface IncomeOrder extends PickPlace {
  id: string
  code?: string
  /** 1 待审核, 2 已通过, 3 未通过. */
  status?: Value
  stationId?: string
  stationName?: string
  incomeDate?: string
  supplier?: string
  supplierId?: string
  purchaseOrderId?: string
  purchaseOrderCode?: string
  /** 1 自提, 2 配送. */
  pickWay?: Value
  /** The waybill of a pick-up. */
  pickOrderId?: string
  pickOrderCode?: string
  pickDate?: string
  /** Tonnes loaded. */
  pickNumber?: Value
  vehicleCode?: string
  driverName?: string
  driverMobile?: string
  address?: string
  remark?: string
  pictureUrlList?: string[]
  goods?: IncomeGoods[]
}

/** Who sells fuel to the platform. */
export interface PlatformUnit {
  id: string
  name: string
  contacts?: string
  contactsMobile?: string
  addressDetail?: string
  latitude?: Value
  longitude?: Value
  province?: string
  city?: string
  district?: string
  provinceName?: string
  cityName?: string
  districtName?: string
  streetName?: string
  payType?: Value
  invoiceType?: Value
  bank?: string
  bankNo?: string
}
