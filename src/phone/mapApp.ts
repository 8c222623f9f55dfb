/*
 * Asks first, then opens the map app by its own address scheme; if `openApp` gives false, a
 * message follows.
 */
import { confirm, tell } from './feedback'
import { isAndroid, openApp } from './system'

/** Offers the phone's map app, for the way to a place. */
export async function goNavigation(latitude: number, longitude: number, name: string) {
  const yes = await confirm(name, { title: '选择地图应用', yes: '高德地图' })
  if (!yes) return
  const [app, from] = isAndroid ? ['androidamap', 'amap'] : ['iosamap', 'applicationName']
  // Encoded, a name with & or = stays one value.
  const place = `poiname=${encodeURIComponent(name)}&lat=${latitude}&lon=${longitude}`
  if (!(await openApp(`${app}://viewMap?sourceApplication=${from}&${place}&dev=0`)))
    void tell('本机未安装指定的地图应用')
}
