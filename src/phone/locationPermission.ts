import { confirm, toast } from './feedback'
import { isAndroid } from './system'

const help = '请到系统设置打开定位服务功能！'

/** How often the position was refused since the app started, on whatever screen. */
let refusals = 0

/**
 * What follows a position that could not be read: on Android the user is told where to allow it. The browser has
 * asked by itself, but a page can't open the phone's settings: from the third refusal on a dialog tells the way.
 */
export async function checkOpenGPSServiceByAndroid() {
  if (!isAndroid) return
  const permission = await navigator.permissions?.query({ name: 'geolocation' })
  const granted = permission?.state === 'granted'
  if (!granted) refusals++
  if (granted || refusals < 3) return toast(help, { time: 1500 })
  const text = '这里不能直接打开系统设置。请在手机设置中打开定位，并在浏览器的网站权限中允许使用位置信息。'
  void confirm({ title: help, text, yes: '知道了' })
}
