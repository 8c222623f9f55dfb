import { confirm, tell, toast } from './feedback'
import { currentPosition, type Position } from './position'
import { isAndroid } from './system'

const help = '请到系统设置打开定位服务功能！'
/** A page can't open the phone's settings, so this text tells the way to them. */
const way = '这里不能直接打开系统设置。请在手机设置中打开定位，并在浏览器的网站权限中允许使用位置信息。'

/** The state of the permission to read the position; undefined on phones that don't tell. */
const permission = async () => (await navigator.permissions?.query({ name: 'geolocation' }))?.state

/** How often the position was refused since the app started, on all screens together. */
let refusals = 0

/**
 * Tells an Android user to turn on the position service, after the position could not be read. From the third refusal
 * on, a dialog also tells where to allow it.
 */
export async function checkOpenGPSServiceByAndroid() {
  if (!isAndroid) return
  const granted = (await permission()) === 'granted'
  if (!granted) refusals++
  if (granted || refusals < 3) return toast(help, { time: 1500 })
  void tell(way, { title: help, yes: '知道了' })
}

/** Asks the user to allow the position. Tells whether it can be asked for again. */
async function askPermission() {
  const text = '需要获取您的地理位置，请确认授权，否则功能将无法使用'
  const agreed = await confirm(text, { title: '是否授权当前位置' })
  // the browser asks for the permission by itself, unless it was refused for good
  if (agreed && (await permission()) !== 'denied') return true
  if (agreed) await tell(way, { title: help, yes: '已允许' })
  if (!agreed || (await permission()) === 'denied') {
    toast('授权失败', { time: 1000 })
    return false
  }
  toast('授权成功', { time: 1000 })
  await new Promise(done => setTimeout(done, 500))
  return true
}

/**
 * The phone's position, for actions that need one: a user who hasn't allowed it is asked to. Gives undefined when there
 * is none, after telling the user why.
 */
export async function askPosition(): Promise<Position | undefined> {
  try {
    return await currentPosition()
  } catch {
    if ((await permission()) !== 'granted' && !(await askPermission())) return undefined
  }
  try {
    return await currentPosition()
  } catch {
    toast('获取位置信息失败！请检查网络定位设置')
  }
}
