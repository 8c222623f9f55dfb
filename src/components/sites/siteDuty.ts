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
 * Starts the user's duty at a loading site. They must be inside its fence, and are asked before they take over from a
 * colleague. Gives 'taken' or 'outside'; undefined if the user has said no or left the screen.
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
    if (!isOnTop() || !(await confirm(text, { title: '温馨提示' }))) return undefined
  }
  // the call that ends an earlier duty must not arrive later, as it would end this one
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
  // the user has left meanwhile: the duty ends again, as that call may have arrived before its start
  void releaseDuty(id)
  return undefined
}

/**
 * Whether the user of this screen is on duty at its site. Duty ends when they leave the app, even for a call or a
 * photo. When they come back, it starts again, or the screen closes and leads back to the choice of a site.
 */
export function useDuty(addressId: string) {
  const onDuty = ref(false)
  const isOnTop = useIsOnTop()
  const { run: keep } = useOnce(async () => {
    // the app ends the duty in this moment, at the latest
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
