/*
 * Ties the back-end's operations for companies, members, partners, notices, loading sites, sign-in
 * and home-page figures to their paths, with types for what is sent and what comes back where they
 * are given. The helpers form and json build the entries, and their list and page variants take
 * the type of a single row. table.ts spreads this object first into the shared operations table,
 * and screens reach an entry there by its name. An entry of the same name in an object that is
 * spread later, such as transport, therefore replaces the one here without an error.
 */
import type { Company, CompanyForm, Contact, Firm, FoundCompany, OwnCompany } from '@/records/company/company'
import type { Member, MemberForm, MemberRow, OrgUnit, Post } from '@/records/company/member'
import type { Backlog, Message, NotDealNum } from '@/records/company/message'
import type { Notice, NoticeForm } from '@/records/company/notice'
import type { CommonAddress, CommonAddressForm, Customer, CustomerForm } from '@/records/company/partner'
import type { ApproveDocument, ExamineQuery } from '@/records/examine'
import type { MonthTrips, MonthWork } from '@/records/freight/statistics'
import type { DictItem, Named, PageQuery, TreeEntry } from '@/records/record'
import type { BackupVehicle } from '@/records/sites/plan'
import type { PickAddress, SiteForm, SiteRules } from '@/records/sites/site'
import type { ProfileForm, Registration, User } from '@/records/user'
import { form, json, type Nothing } from './operation'

/**
 * The types bind callers only while compiling, so a literal such as status: 1 isn't checked at run
 * time. Some names share a path: companyPickUp, myPickup and pickupByDriver all use
 * /system/company/pickup, and addressNoticeListQry and byAddressId both use
 * /system/notice/findByAddressId. When such a path changes, change it in each of them. The helper
 * belongs to the operation as much as the path does: closeUser is built with json, but disableUser
 * and enableUser with form.
 */
export const system = {
  getAgreement: form<{ type: number | string; isValid?: number }, { content?: string }>('/system/agreement/get'),
  backlogPage: json.page<{ status: 1 }, Backlog>('/system/api/backlog/page'),
  countNotRead: form('/system/api/message/countNotRead'),
  deleteMessage: form<{ id: string }>('/system/api/message/delete'),
  messagePage: form.page<Nothing, Message>('/system/api/message/page'),
  readMessage: form<{ id: string }>('/system/api/message/read'),
  readAll: form<Nothing>('/system/api/message/readAll'),
  approveCenterPage: json.page<ExamineQuery, ApproveDocument>('/system/approve/center/page'),
  /** Documents of which the user was sent a copy. */
  pageCopyPage: json.page<ExamineQuery, ApproveDocument>('/system/approve/center/pageCopy'),
  /** Vehicles that were filed for pick-up plans, except those with the given plates. */
  backupVehiclePage: form.page<
    {
      /**
       * No field of this filter is required. The spelling of the names counts: vehcileCode takes a
       * single text and vehicleCodes a list, and they are two separate fields, so that filling one
       * leaves the other unset.
       */
      vehcileCode?: string
      key?: string
      vehicleCodes?: string[]
      backupWay?: string
      /**
       * Text, not a Date. The back-end compares times as Beijing time, so build this from now() or
       * timeOf() in clock.ts rather than from the phone's local time. At 17:30 UTC on 28 March it
       * is already 01:30 on the 29th in Beijing, while a phone in Berlin still shows the 28th.
       */
      createStartTime?: string
      /**
       * Optional apart from createStartTime, so the type also allows a range that is open at one
       * end.
       */
      createEndTime?: string
    },
    BackupVehicle
  >('/system/backup/vehicle/page'),
  addCommonAddress: form<CommonAddressForm>('/system/common/address/add'),
  deleteCommonAddress: form<{ id: string }>('/system/common/address/delete'),
  commonAddressPage: form.page<{ name?: string; address?: string }, CommonAddress>('/system/common/address/page'),
  updateCommonAddress: form<CommonAddress>('/system/common/address/update'),
  companyAllName: form.list<Nothing, Named>('/system/company/allName'),
  customerCompanyDetail: form<{ id: string; unifiedSocialCreditIdentifier: string }, Company>(
    '/system/company/customerCompanyDetail',
  ),
  cutCompany: json<{ id: string; loginFrom: 3 }, { token: string }>('/system/company/cut'),
  companyDetail: form<Nothing, Company>('/system/company/detail/self'),
  /** The road carriers of the platform. */
  highwayCompany: form.page<{ name?: string }, FoundCompany>('/system/company/highway'),
  companyLikeByName: form('/system/company/likeByName'),
  allCompany: form.list<{ pageNum?: number; pageSize: number; name?: string }, Contact>('/system/company/list'),
  updateCompany: form<CompanyForm>('/system/company/modify'),
  myCompanys: form.list<Nothing, OwnCompany>('/system/company/myCompanys'),
  notDrivers: form('/system/company/notDrivers'),
  companyPickUp: form('/system/company/pickup'),
  myPickup: form.page<{ name?: string; isFilterPlan?: boolean | string }, FoundCompany>('/system/company/pickup'),
  pickupByDriver: form('/system/company/pickup'),
  /** Ends the user's membership of a company. */
  quitCompany: form<{ id: string }>('/system/company/quit'),
  addCustomer: form<CustomerForm, Customer>('/system/customer/add'),
  /** Invites a unit to join the platform, or a company on the platform to become a partner. */
  applyCustomer: form<{ id: string }>('/system/customer/apply'),
  passCarrier: form.list<Nothing, Customer>('/system/customer/carrier/pass'),
  passConsignor: form.list<Nothing, Customer>('/system/customer/consignor/pass'),
  /** Answers an application: status 4 accepts it, 5 refuses it. */
  dealCustomer: form<{ id: string; status: 4 | 5 }>('/system/customer/deal'),
  deleteCustomer: form<{ id: string }>('/system/customer/delete'),
  customerDetail: form<{ id: string }, Customer>('/system/customer/detail'),
  /** All partners of a status and type. Empty text stands for any. */
  customerList: form.list<{ status: '' | 4; type: '' | 1 | 2 | 3 }, Customer>('/system/customer/list'),
  customerModify: form<CustomerForm>('/system/customer/modify'),
  customerPage: form.page<{ key?: string; type?: number | string; customerCompanyId?: string }, Customer>(
    '/system/customer/page',
  ),
  /** The partners that can send goods. */
  senderCustomer: form.list<Nothing, Customer>('/system/customer/sender'),
  getByType: form.list<{ type: string }, DictItem>('/system/dict/getByType'),
  getCaptcha: form<{ mobile: string; bizCode: 1 | 2 | 4 }>('/system/getCaptcha'),
  /** The address of the page that plays what a vehicle's cameras have recorded, or what they see now. */
  playback: form<{ colorcode: 2; vehicleCode: string }, string>('/system/jk/playback'),
  realplay: form<{ colorcode: 2; vehicleCode: string; channel: string }, string>('/system/jk/realplay'),
  addNotice: form<NoticeForm>('/system/notice/add'),
  closeNotice: form<{ id: string }>('/system/notice/close'),
  deleteNotice: form<{ id: string }>('/system/notice/delete'),
  noticeDetail: form<{ id: string }, Notice>('/system/notice/detail'),
  addressNoticeListQry: form.list<{ id: string }, Pick<Notice, 'id' | 'content'>>('/system/notice/findByAddressId'),
  byAddressId: form('/system/notice/findByAddressId'),
  homeNoticeList: form.list<Nothing, Pick<Notice, 'id' | 'type' | 'title'>>('/system/notice/home/list'),
  modifyNotice: form<NoticeForm & { id: string }>('/system/notice/modify'),
  noticePage: form.page<{ status: 1 }, Notice>('/system/notice/page'),
  platformAddressNoticeList: form('/system/notice/platform/address/page'),
  platformNoticeList: form('/system/notice/platform/page'),
  deptList: form.list<Nothing, Named>('/system/org/dept'),
  /** The company with all its departments and people. */
  getOrgUserList: form<Nothing, OrgUnit>('/system/org/getOrgUserList'),
  /** The posts of a department. */
  posList: form.list<{ id: string }, Post>('/system/org/post'),
  addressAdd: form<SiteForm>('/system/pick/address/add'),
  addressDelete: form<{ id: string }>('/system/pick/address/delete'),
  addressDetail: form<{ id: string }, SiteRules>('/system/pick/address/detail'),
  watchEnter: form<{ id: string }>('/system/pick/address/enter/watch'),
  /** The loading sites of a company; without an id, those of the user's company. */
  getAddressList: form.list<{ key?: string; companyId?: string }, SiteRules>('/system/pick/address/list'),
  updateAress: form<SiteForm>('/system/pick/address/modify'),
  addressPage: form.page<{ key?: string; companyId?: string }, PickAddress>('/system/pick/address/page'),
  watchQuit: form<{ id: string }>('/system/pick/address/quit/watch'),
  watchInfo: form<{ id: string }, { id: string; name: string }>('/system/pick/address/watch/info'),
  addPlatformNotice: form('/system/platform/notice/add'),
  platformCloseNotice: form('/system/platform/notice/close'),
  platformDeleteNotice: form('/system/platform/notice/delete'),
  platformModifyNotice: form('/system/platform/notice/modify'),
  treeAllRole: form.list<Nothing, TreeEntry>('/system/role/treeAll'),
  searchTyc: form<PageQuery & { word: string }, { result?: { items?: Firm[] } }>('/system/tyc/search'),
  addMember: form<MemberForm>('/system/user/addMember'),
  cancellation: form<{ id: string }>('/system/user/cancellation'),
  /** Whether there is an account with this number, and its type of user. */
  checkUserIdentity: form<{ mobile: string }, { exist?: boolean; type?: number | string }>(
    '/system/user/checkUserIdentity',
  ),
  closeUser: json<{ id: string }>('/system/user/close'),
  companyMemberDetail: form<{ id: string }, Member>('/system/user/companyMemberDetail'),
  colleaguesListQry: form.page<{ key?: string; deptId?: string; postId?: string }, MemberRow>(
    '/system/user/companyMemberList',
  ),
  disableUser: form<{ id: string }>('/system/user/disable'),
  enableUser: form<{ id: string }>('/system/user/enable'),
  getWxOpenId: form('/system/user/getWxOpenId'),
  loginUser: form<
    {
      /**
       * The type accepts any text, also with blanks or the country code in it. plainMobile in
       * codes.ts strips both from what a user typed: it keeps the digits and then drops a leading
       * 86 or 0086, if a mobile number follows.
       */
      mobile: string
      /**
       * Required whichever way the user signs in: a call with type 2 still has to pass a text
       * here, just as a call with type 1 has to pass one as code.
       */
      password: string
      /** 1 with a password, 2 with an SMS code. */
      type: 1 | 2
      /**
       * Only null fits this field and the next one, and neither is optional. A caller has to write
       * both out, since leaving one away doesn't compile.
       */
      graphicCode: null
      sessionGraphicCode: null
      /**
       * Fixed at 2 for signing in, whereas cutCompany above sends 3 under the same name. Both
       * answer with a token, but their arguments can't be shared.
       */
      loginFrom: 2
      /**
       * Belongs to the choice made in type, but the type doesn't link the two: the compiler
       * accepts type 2 with an empty code, so the form has to check this before it calls.
       */
      code: string
    },
    { token: string }
  >('/system/user/login'),
  logout: form<Nothing>('/system/user/logout'),
  memberList: form.list<{ includeDriver: boolean; includeAdmin: boolean }, Named & { mobile?: string }>(
    '/system/user/memberList',
  ),
  modifyMember: form<MemberForm & { memberId: string }>('/system/user/modifyMember'),
  passwordUpd: form<{ mobile: string; captcha: string; newPassword: string }>('/system/user/passwordUpd'),
  registryByApp: form<Registration, { token: string }>('/system/user/registryByApp'),
  getInfo: form<Nothing, User>('/system/user/self'),
  userInfoUpd: form<ProfileForm>('/system/user/self/modify'),
  wxLogin: form('/system/user/wxLogin'),
  carrierHomeMonthData: form<Nothing, MonthTrips & MonthWork>('/statistics/carrier/homeMonthData'),
  consignorHomeMonthData: form<Nothing, MonthWork>('/statistics/consignor/homeMonthData'),
  driverHomeMonthData: form<Nothing, MonthTrips>('/statistics/driver/homeMonthData'),
  notDealNum: form<Nothing, NotDealNum>('/statistics/notDealNum'),
  queryAllBanner: form.list<PageQuery & { bannerType: 2; status: 2 }, { id: string; bannerImg: string }>(
    '/officialweb/banner/queryAllBanner',
  ),
}
