import type { DriverPapers } from '@/records/fleet/driver'
import type { Named, TreeEntry, Value } from '@/records/record'
import type { Home } from '@/records/sites/place'
import { shows } from '@/utils/alike'
import { same } from '@/utils/codes'

/** A department of a company, with its own departments or its people. */
export interface OrgUnit extends Named {
  children?: OrgUnit[]
  users?: Named[]
}

/** A post in a department. The flags are 1 for the post of the company's administrator, and for a driver's post. */
export interface Post extends Named {
  isAdmin?: Value
  isDriver?: Value
}

/** An employee of the user's company, in a list. */
export interface MemberRow extends Named {
  mobile?: string
  /** 1 for the company's administrator. */
  isAdmin?: Value
  /** 1 enabled, 2 disabled. */
  enbaleStatus?: Value
  certificationState?: Value
  deptName?: string
  postName?: string
}

/** An employee with the whole record. */
export interface Member extends MemberRow, DriverPapers, Home {
  /** 1 for a colleague. */
  relationType?: Value
  deptId?: string
  postId?: string
  /** 1 if the post is a driver's. */
  isDriver?: Value
  roles?: Named[]
  /** The direct superior. */
  higherup?: Value
  higherupName?: string
  /** The loading sites where the employee works. */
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

/** An employee, as the form sends them. The yearly check of a driver's certificate is kept elsewhere. */
export interface MemberForm extends Omit<DriverPapers, 'qualificationCertificateNextDate'>, Home {
  /** Empty for a new employee. */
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

const idsOf = (records?: Named[]) => records?.map(({ id }) => id)

/** Whether an employee of the company is the one that this form has sent. */
export function isMemberOf({ roles, addresses, teams, ...member }: Member, sent: MemberForm) {
  const ids = { roleIds: idsOf(roles), addressIds: idsOf(addresses), transportTeamIds: idsOf(teams) }
  return (
    shows(ids, sent, 'roleIds', 'addressIds', 'transportTeamIds') &&
    shows(member, sent, 'name', 'deptId', 'postId', 'higherup', 'idcardNo', 'driverLicenseNo', 'description')
  )
}

/** The place of a person in the company. */
export interface Place {
  deptId: string
  deptName: string
  postId: string
  postName: string
  /** The post is a driver's. */
  isDriver: boolean
  /** The driver who joins already has this place in the company, so it can't be changed. */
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
 * The possible superiors: each department with the departments in it, or else with its people. Empty departments are
 * left out, as they would look like a person.
 */
export const superiors = (units: OrgUnit[] = []): TreeEntry[] =>
  units
    .map(({ id, name, children, users }) => ({ id, name, children: children?.length ? superiors(children) : users }))
    .filter(({ children }) => children?.length)
