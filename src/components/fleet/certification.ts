import { confirm } from '@/phone/feedback'
import type { Driver } from '@/records/fleet/driver'
import { isOutsourced } from '@/records/fleet/relation'
import { may } from '@/utils/session'

/** Asks the user before a change to a driver or vehicle, as it ends the certification. */
export const endsCertification = () => confirm('修改信息保存后认证状态将置为未认证，是否确认？')

/** Whether the user may change the papers of a driver: their own, or those of a colleague, not of an outsourced driver. */
export const mayChangePapers = (driver?: Driver, isOwn = false) =>
  isOwn || (!!driver && !isOutsourced(driver) && may('F02040103'))
