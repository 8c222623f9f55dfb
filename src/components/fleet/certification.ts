import { confirm } from '@/phone/feedback'

/** A change ends the certification of a driver or a vehicle: whoever makes it is asked first. */
export const endsCertification = () =>
  confirm({ title: '提示', text: '修改信息保存后认证状态将置为未认证，是否确认？', yes: '是', no: '否' })
