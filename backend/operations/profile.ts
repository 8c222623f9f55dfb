/*
 * Answers with the data of the signed-in user and of companies, and stores their changes. Photos
 * are kept as ids and turned into addresses when a record is read. Certification follows the kind
 * of user: a personal user has a state of their own, while the state of a company is shown to its
 * staff. An update of a company puts its state back to 2, and a personal user gets '2' on request.
 */
import { assign, omit } from '../../src/utils/fields'
import { type Call, found, type Handlers } from '../call'
import { companyOfStaff } from '../world/companyRecords'
import { fileUrl } from '../world/files'
import type { World } from '../world/world'
import { memberOf, placeOf } from './staff'

const ownCompany = ({ world, user }: Call) => found(world.companyRecords.find(({ id }) => id === user.companyId))

function withPhotos(company: World['companyRecords'][number], { world }: Call) {
  const url = (id?: string) => fileUrl(world, id)
  return {
    ...company,
    businessLicenseUrl: url(company.businessLicenseId),
    roadTranBusiLicPhotoUrl: url(company.roadTranBusiLicPhotoId),
    idCardFrontPhotoUrl: url(company.idCardFrontPhotoId),
    idCardBackPhotoUrl: url(company.idCardBackPhotoId),
  }
}

/** The code for a user without a company. */
const personal = '2091000'

/** The profiles of users, drivers and companies, and their certification by the platform. */
export const profile: Handlers = {
  getInfo(_, { world, user }) {
    // The password is removed before the user's record goes into the answer.
    const self = omit(user, 'password')
    const company = companyOfStaff(world, user)
    const member = memberOf(user, world)
    const { deptName, postName } = placeOf(member, world)
    const certified = user.orgType === personal && user.certificationState === '1'
    return {
      ...self,
      deptName,
      postName,
      companyDriverId: member?.drives ? member.id : undefined,
      certificationStatus: certified ? '1' : '0',
      ...(company && { companyName: company.name, certificationState: company.certificationState }),
      headPhotoUrl: fileUrl(world, user.headPhotoId),
      idcardFrontPhotoUrl: fileUrl(world, user.idcardFrontPhotoId),
      idcardBackPhotoUrl: fileUrl(world, user.idcardBackPhotoId),
    }
  },

  userInfoUpd({ isNeedCertification, ...form }, { user }) {
    assign(user, omit(form, 'administrativeId'))
    // The flag arrives as text, so it is compared with 'true'. It has no effect for users of
    // another orgType.
    if (user.orgType === personal && isNeedCertification === 'true') user.certificationState = '2'
  },

  companyDetail: (_, call) => withPhotos(ownCompany(call), call),

  /** A company on the platform, by its id or its credit code. */
  customerCompanyDetail({ id, unifiedSocialCreditIdentifier: code }, call) {
    // An id takes precedence over the code. With neither, no record matches and the answer is
    // null, even if some record lacks a code.
    const company = call.world.companyRecords.find(record =>
      id ? record.id === id : code && record.unifiedSocialCreditIdentifier === code,
    )
    return company ? withPhotos(company, call) : null
  },

  updateCompany({ companyAdminMobile, ...form }, call) {
    call.need('F02010102')
    const company = ownCompany(call)
    // The addresses are derived from the photo ids in withPhotos, so they are not stored.
    const facts = omit(
      form,
      'businessLicenseUrl',
      'roadTranBusiLicPhotoUrl',
      'idCardFrontPhotoUrl',
      'idCardBackPhotoUrl',
    )
    // The id comes last so that a sent id can't replace the company's own.
    assign(company, facts, { id: company.id, companyAdminPhone: companyAdminMobile, certificationState: 2 })
  },
}
