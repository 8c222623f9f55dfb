import { toast } from './feedback'
import { isAndroid } from './system'

/**
 * What follows a position that could not be read: on Android the user is told where to allow it. A page can't
 * open the phone's settings; asking again is the browser's own business.
 */
export function checkOpenGPSServiceByAndroid() {
  if (isAndroid) toast('请到系统设置打开定位服务功能！', { time: 1500 })
}
