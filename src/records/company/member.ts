import type { DriverPapers } from '@/records/fleet/driver'
import type { Named, TreeEntry, Value } from '@/records/record'
import type { Home } from '@/records/sites/place'
import { same } from '@/utils/codes'

/** A department of a company: with the departments in it, or with its people. */
export interface OrgUnit extends Named {
  children?: OrgUnit[]
  users?: Named[]
}

/** A post in a department: 1 for that of the company's administrator, and for those who drive. */
export interface Post extends Named {
  isAdmin?: number | string
  isDriver?: number | string
}

/** An employee of the user's company, as lists show them. */
export interface MemberRow extends Named {
  mobile?: string
  /** 1 the company's administrator. */
  isAdmin?: Value
  /** 1 enabled, 2 disabled. */
  enbaleStatus?: Value
  certificationState?: Value
  deptName?: string
  postName?: string
}

/** An employee with all that is known of them. */
export interface Member extends MemberRow, DriverPapers, Home {
  /** 1 a colleague. */
  relationType?: Value
  deptId?: string
  postId?: string
  /** 1: the post is that of a driver. */
  isDriver?: Value
  roles?: Named[]
  /** The direct superior. */
  higherup?: Value
  higherupName?: string
  /** The loading sites at which they work. */
  addresses?: Named[]
  teams?: Named[]
  dingdingDeptId?: string
  dingdingId?: string
  headPhotoUrl?: string
  idcardFrontPhotoUrl?: string
  idcardBackPhotoUrl?: string
  driverLicencePhoneUrl?: string
  qualificationCerrificatePhotoUrl?: string
}

/** An employee as the form sends them. The yearly check of a driver's certificate is kept with the company's drivers. */
export interface MemberForm extends Omit<DriverPapers, 'qualificationCertificateNextDate'>, Home {
  /** Empty for a new one. */
  id: string
  memberId?: string
  name: string
  mobile: string
  relationType: Value
  deptId: string
  postId: string
  roleIds: string[]
  higherup: string
  addressIds: string[]
  transportTeamIds: string[]
  isRealname: false
  isPhone: true
  dingdingDeptId: string
  dingdingId: string
}

/** Where somebody works in the company. */
export interface Place {
  deptId: string
  deptName: string
  postId: string
  postName: string
  /** The post is that of a driver. */
  isDriver: boolean
  /** A driver who joins has this place in the company already. */
  isFixed: boolean
}

export const placeOf = (
  record: Pick<Member, 'deptId' | 'deptName' | 'postId' | 'postName' | 'isDriver'> = {},
): Place => {
  const { deptId = '', deptName = '', postId = '', postName = '', isDriver } = record
  return { deptId, deptName, postId, postName, isDriver: same(isDriver, 1), isFixed: false }
}

export const homeOf = ({ province = '', city = '', district = '', streetName = '' }: Home = {}) => ({
  province,
  city,
  district,
  streetName,
})

/** Whether people of this department work at loading sites. */
export const isStore = (deptName = '') => deptName.includes('仓储部')

/**
 * Who can be somebody's superior: a department shows the departments in it, or else its people. One without anybody
 * is left out: it would pass for a person.
 */
export const superiors = (units: OrgUnit[] = []): TreeEntry[] =>
  units
    .map(({ id, name, children, users }) => ({ id, name, children: children?.length ? superiors(children) : users }))
    .filter(({ children }) => children?.length)
