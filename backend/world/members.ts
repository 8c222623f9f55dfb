import { placeNamed } from './departments'
import { companies, type Company } from './people'
import { roleId } from './roles'

/** The membership of a person in a company. People can be members of several, and work for one at a time. */
export interface Member {
  /** The id in the company's list of drivers. */
  id: string
  companyId: string
  userId: string
  /** 1 a colleague, 2 an outsourced driver, who isn't an employee. */
  relationType: 1 | 2
  /** The person drives for the company. */
  drives: boolean
  isAdmin?: boolean
  isDisabled?: boolean
  deptId?: string
  postId?: string
  teamIds: string[]
  /** Empty until the company has given a role. */
  roleIds: string[]
  /** The user id of the direct superior. */
  higherup?: string
  /** The ids of the loading sites where the person works. */
  addressIds: string[]
  /** The ids of the person in the company's chat. */
  dingdingDeptId?: string
  dingdingId?: string
}

const member = (
  id: string,
  userId: string,
  { id: companyId }: Company,
  post: string,
  more: Partial<Member> = {},
): Member => ({
  id,
  companyId,
  userId,
  relationType: 1,
  drives: post === '驾驶员',
  teamIds: [],
  roleIds: [roleId(post)],
  addressIds: [],
  ...placeNamed(companyId, post),
  ...more,
})
const outsourcedMember = (id: string, userId: string, at: Company, teamId: string) =>
  member(id, userId, at, '驾驶员', { relationType: 2, teamIds: [teamId], deptId: undefined, postId: undefined })

const { trader, refinery, carrier, otherCarrier, newcomer, platform } = companies

export const seedMembers = () => ({
  members: [
    member('4121', '3', carrier, '业务主管', { isAdmin: true }),
    member('4122', '14', carrier, '调度员', { higherup: '3' }),
    member('4101', '4', carrier, '驾驶员', { teamIds: ['651'], higherup: '14' }),
    member('4102', '6', carrier, '驾驶员', { teamIds: ['651'], higherup: '14' }),
    outsourcedMember('4105', '11', carrier, '652'),
    member('4106', '12', carrier, '驾驶员', { teamIds: ['651'] }),
    outsourcedMember('4107', '13', carrier, '652'),
    member('4109', '15', carrier, '驾驶员', { teamIds: ['651'] }),
    outsourcedMember('4110', '16', carrier, '654'),
    member('4123', '21', carrier, '财务主管', {
      roleIds: ['财务主管', '结算员'].map(roleId),
      higherup: '3',
    }),
    member('4124', '22', carrier, '安全员', { higherup: '3' }),
    member('4125', '23', carrier, '押运员', { isDisabled: true }),
    member('4126', '24', carrier, '结算员', { higherup: '21' }),
    // has no role yet
    member('4127', '25', carrier, '调度员', { roleIds: [] }),
    member('4133', '1', trader, '业务主管', { isAdmin: true }),
    member('4134', '3', trader, '调度员', { roleIds: ['物流专员', '结算员'].map(roleId) }),
    member('4135', '2', refinery, '业务主管', { isAdmin: true }),
    member('4136', '17', refinery, '磅房值班员', { higherup: '2', addressIds: ['502'] }),
    member('4137', '26', refinery, '仓库管理员', { higherup: '2', addressIds: ['501', '502'] }),
    member('4138', '10', newcomer, '业务主管', { isAdmin: true }),
    member('4103', '8', otherCarrier, '驾驶员', { teamIds: ['653'] }),
    member('4104', '9', otherCarrier, '驾驶员', { teamIds: ['653'] }),
    member('4108', '4', otherCarrier, '驾驶员', { teamIds: ['653'] }),
    member('4131', '7', otherCarrier, '业务主管', { isAdmin: true }),
    member('4132', '3', otherCarrier, '调度员', { roleIds: [] }),
    member('4139', '5', platform, '业务主管', { isAdmin: true }),
    member('4140', '18', platform, '财务主管'),
  ],
})
