/*
 * Runs orderActions and canRevisePrice on variations of one order, as its carrier and as its
 * shipper. Each row overrides a few fields of the base order, and the joined labels must match in
 * wording and in sequence.
 */
import { expect, test } from 'vitest'
import type { User } from '@/records/user'
import { rights } from '../../../backend/world/rights'
import { canRevisePrice, type Order, orderActions } from './order'

const carrier = { type: 2, companyId: '2', permCodes: rights.carrier } as User
const shipper = { type: 1, companyId: '1', permCodes: rights.shipper } as User

/**
 * Company 1 both entered this order and is its principal, so the shipper passes both checks.
 * `more` is spread last, so an explicit undefined removes a default.
 */
const order = (more: Partial<Order>) =>
  ({
    id: '5',
    companyId: '1',
    principalCompanyId: '1',
    carryCompanyId: '2',
    status: '1',
    isSplit: 0,
    isSubcontract: '0',
    orderType: 1,
    orderOrigin: '1',
    carrayBusiAuditStatus: 1,
    principalBusiAuditStatus: 1,
    ...more,
  }) as Order

// With carrier audit 3 in status 4, the carrier gets both audit steps: 3 is not 2, so it may
// audit, and not 1, so it may withdraw. With 2, the shipper also loses 变更订单, since that needs both
// audits open.
test.each<[Partial<Order>, num: number | undefined, carrier: string, shipper: string]>([
  [{}, undefined, '订单调度 订单转包 订单拆分', '变更订单 取消订单'],
  [{}, 0, '订单调度 订单转包 订单拆分', '变更订单 取消订单'],
  [{ status: 2 }, 3, '订单调度 生成提货单', '变更订单 生成提货单 取消订单'],
  [{ status: 3 }, 3, '调度变更 生成提货单', '变更订单 生成提货单 取消订单'],
  [{ status: 4 }, 3, '调度变更 生成提货单 业务审核', '变更订单 生成提货单 业务审核'],
  [{ status: 4, carrayBusiAuditStatus: 2 }, 3, '调度变更 生成提货单 撤销业务审核', '生成提货单 业务审核'],
  [
    { status: 4, carrayBusiAuditStatus: 3 },
    3,
    '调度变更 生成提货单 业务审核 撤销业务审核',
    '变更订单 生成提货单 业务审核',
  ],
  [{ status: 5 }, 0, '', '删除订单'],
  [{ isSplit: 1 }, 0, '', '变更订单 取消订单'],
  [{ orderOrigin: 3 }, 0, '订单调度 订单转包', ''],
  [{ orderOrigin: 4 }, 0, '订单调度 订单转包 订单拆分', '取消订单'],
  [{ orderType: 3 }, 0, '订单调度', '变更订单 取消订单'],
  // missing flags mean that nothing has happened yet
  [{ isSplit: undefined, isSubcontract: undefined }, 0, '订单调度 订单转包 订单拆分', '变更订单 取消订单'],
  [
    { status: 4, carrayBusiAuditStatus: undefined, principalBusiAuditStatus: 0 },
    3,
    '调度变更 生成提货单 业务审核',
    '变更订单 生成提货单 业务审核',
  ],
])('%o with %s waybills offers each side its own steps', (more, num, forCarrier, forShipper) => {
  expect(orderActions(order(more), num, carrier).join(' ')).toBe(forCarrier)
  expect(orderActions(order(more), num, shipper).join(' ')).toBe(forShipper)
  expect(orderActions(order(more), num, { ...shipper, permCodes: undefined })).toEqual([])
})

test.each([
  [{}, true],
  [{ receivePayAuditStatus: 2 }, false],
  [{ principalBusiAuditStatus: '2' }, false],
])('with %o, the creator of an order may change its price: %s', (more, may) => {
  // The carrier's company 2 didn't enter the order, which is enough to refuse it in each row.
  expect(canRevisePrice(order(more), shipper)).toBe(may)
  expect(canRevisePrice(order(more), carrier)).toBe(false)
})
