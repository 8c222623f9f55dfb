import { confirm } from '@/phone/feedback'

/** Asks the user before a change to a driver or vehicle, as it ends the certification. */
export const endsCertification = () => confirm('修改信息保存后认证状态将置为未认证，是否确认？')
