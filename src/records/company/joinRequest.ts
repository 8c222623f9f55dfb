import type { ById, Named, Value } from '@/records/record'
import type { Home } from '@/records/sites/place'
import { same } from '@/utils/codes'
import { at, type Check } from '@/utils/validate'
import { type Place, placeOf } from './member'

export interface JoinAnswer extends ById {
  /** 0 accepts the driver, 1 refuses. */
  status: 0 | 1
  teamIds?: string[]
  /** Department and post of an own driver. Outsourced drivers have none. */
  deptId?: string
  postId?: string
}

/** The relation of a driver to a company: 1 its own, 2 outsourced. */
export interface Relation {
  relationType?: Value
}

/** A driver's request to join a company. Each side sees the other, and has its own list of requests. */
export interface JoinRequest extends Relation, Home {
  id: string
  /** 1 waits for the company, 2 agreed, 3 refused. */
  status?: Value

  driverName?: string
  phone?: string
  idcardNo?: string
  headPhotoUrl?: string

  /** The name of the company. */
  name?: string
}

export const isOwnDriver = ({ relationType }: Relation) => same(relationType, 1)
export const isWaiting = ({ status }: JoinRequest) => same(status, 1)

export const driverKind = (relation: Relation) => (isOwnDriver(relation) ? '公司司机' : '外协司机')

/** The relations that drivers can ask for. */
export const relations = [
  { id: '1', name: '内部司机' },
  { id: '2', name: '外协司机' },
]

/** The states of a request, in the words for its driver. */
export const requestStates: Record<string, { word: string; color: string }> = {
  1: { word: '审批中', color: '#f58a0c' },
  2: { word: '已同意', color: '#00b386' },
  3: { word: '已拒绝', color: '#e5484d' },
}

/** The place that a company gives to a new driver. Outsourced drivers only have teams. */
export interface Placement {
  place: Place
  teams: Named[]
}
export const newPlacement = (): Placement => ({ place: placeOf(), teams: [] })

export const placementChecks = (request: Relation): Check<Placement>[] => [
  at('公司 / 部门', ({ place }) => isOwnDriver(request) && !place.deptId && '请选择部门'),
  at('岗位', ({ place }) => isOwnDriver(request) && !place.postId && '请选择岗位'),
  at('运输队', ({ teams }) => !teams.length && '请选择运输队'),
]
