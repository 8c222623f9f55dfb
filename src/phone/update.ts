import { confirm, toast } from './feedback'

/** Whether the server has a newer version than the one that runs here, whose files may be gone. */
async function isOutdated() {
  const entry = document.querySelector('script[type=module][src]')?.getAttribute('src') ?? ''
  try {
    const reply = await fetch(location.pathname, { cache: 'no-store', signal: AbortSignal.timeout(3000) })
    return reply.ok && !(await reply.text()).includes(entry)
  } catch {
    return false
  }
}

/** After code that didn't come: offers the newer version, if that is why. Tells whether it was. */
export async function offerUpdate() {
  if (!(await isOutdated())) return false
  const text = '应用已更新，刷新后继续使用'
  void confirm({ title: '提示', text, yes: '刷新', no: '取消' }).then(yes => yes && location.reload())
  return true
}

/** Tells the user why code that was asked for didn't come. */
export async function codeFailed() {
  if (!(await offerUpdate())) toast('网络连接失败', { icon: 'fail', time: 3500 })
}
