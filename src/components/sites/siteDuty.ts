import { nextTick, ref } from 'vue'
import { useOnce } from '@/components/calls/save'
import { confirm, toast } from '@/phone/feedback'
import { askPosition } from '@/phone/locationPermission'
import { onShow, useIsOnTop } from '@/phone/screen'
import { back } from '@/phone/stack'
import { storage } from '@/phone/storage'
import { hasFence, isInFence, type PickAddress } from '@/records/sites/site'
import { api } from '@/utils/api'
import { same } from '@/utils/codes'
import { releaseDuty } from '@/utils/login'
import { needed } from '@/utils/request'

/**
 * Takes the duty of a loading site: from inside its fence, and from a colleague only after a question. Tells what came
 * of it; nothing when the user has given up, or has left the screen that asks.
 */
export async function takeDuty(site: PickAddress, isOnTop: () => boolean): Promise<'taken' | 'outside' | undefined> {
  const { id } = site
  if (hasFence(site)) {
    const here = await askPosition()
    if (!here || !isOnTop()) return undefined
    if (!isInFence(here, site)) {
      toast('您不在电子围栏范围内', { time: 3000 })
      return 'outside'
    }
  }
  const holder = await api.watchInfo({ id })
  if (holder?.id && !same(holder.id, storage.get('userId'))) {
    const text = `${holder.name ?? ''}正在操作业务功能中，是否确认进入`
    if (!isOnTop() || !(await confirm({ title: '温馨提示', text, yes: '确定', no: '取消' }))) return undefined
  }
  // the end of a former duty that is still on its way would end this one too
  await releaseDuty()
  if (!isOnTop()) return undefined
  storage.set('addressId', id)
  try {
    await api.watchEnter({ id })
  } catch (failure) {
    void releaseDuty(id)
    throw failure
  }
  if (isOnTop() && same(storage.get('addressId'), id)) return 'taken'
  // the user has left meanwhile: the end of this duty may have overtaken its beginning
  void releaseDuty(id)
  return undefined
}

/**
 * Whether the user of this screen is on duty at its site. That ends when they leave the app, for a call or a photo:
 * coming back takes the duty anew, or leads back to the chooser of the sites.
 */
export function useDuty(addressId: string) {
  const onDuty = ref(false)
  const isOnTop = useIsOnTop()
  const { run: keep } = useOnce(async () => {
    // the app ends it now at the latest
    await nextTick()
    onDuty.value = !addressId || same(storage.get('addressId'), addressId)
    if (onDuty.value) return
    try {
      const site = await needed(api.addressDetail({ id: addressId }))
      onDuty.value = (await takeDuty(site, isOnTop)) === 'taken'
    } finally {
      if (!onDuty.value && isOnTop()) back()
    }
  })
  onShow(keep)
  return onDuty
}
