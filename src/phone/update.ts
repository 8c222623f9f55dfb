import { confirm, toast } from './feedback'
import { timeLimit } from './timeLimit'

/** Whether the server has a newer version of the app. The files of this one may be gone then. */
async function isOutdated() {
  const entry = document.querySelector('script[type=module][src]')?.getAttribute('src') ?? ''
  try {
    const reply = await fetch(location.pathname, { cache: 'no-store', signal: timeLimit(3000) })
    return reply.ok && !(await reply.text()).includes(entry)
  } catch {
    return false
  }
}

/** Offers the newer version, if there is one, after code has failed to load. Tells whether there is one. */
export async function offerUpdate() {
  if (!(await isOutdated())) return false
  void confirm('应用已更新，刷新后继续使用', { yes: '刷新' }).then(yes => yes && location.reload())
  return true
}

/** Tells the user why code has failed to load. */
export async function codeFailed() {
  if (!(await offerUpdate())) toast('网络连接失败', { icon: 'fail', time: 3500 })
}
