import { watch } from 'vue'
import { useIsUnclear } from '@/components/calls/newRecord'
import { useDraft } from '@/phone/drafts'
import { onShow, useIsOnTop } from '@/phone/screen'

/**
 * Looks up what is typed into a field, such as a plate that another company may have: when the user leaves the field, and
 * at the latest before the form is saved.
 *
 * `typed` gives the text, or an empty one if there is nothing to look up. `ask` tells whether the form has stayed as it
 * was, and does nothing once `isLate` is true: the user has typed on or opened another screen. Without an answer it tells
 * nothing: the text is looked up again, but stops nobody. So is a text that is typed anew, as the user may have said no by
 * mistake.
 */
export function useLookUp(
  typed: () => string,
  ask: (text: string, isLate: () => boolean) => Promise<boolean | undefined>,
) {
  const isOnTop = useIsOnTop()
  const isUnclear = useIsUnclear()
  /** The text that has an answer. It comes back with the form when the phone has ended the app. */
  const answered = useDraft({ text: '' })
  let underWay: { text: string; stays: Promise<boolean | undefined> } | undefined
  /** An answer has come while another screen was open: the text is looked up again. */
  let isDue = false

  /** Waits until the text has been looked up. Tells whether the form has stayed as it was. */
  async function settle() {
    const text = typed()
    if (!text || text === answered.text) return true
    if (underWay?.text !== text) {
      isDue = false
      underWay = { text, stays: ask(text, () => text !== typed() || (isDue = !isOnTop())) }
    }
    const own = underWay
    try {
      const stays = await own.stays
      if (stays !== undefined && text === typed() && !isDue) answered.text = text
      return stays ?? true
    } finally {
      if (underWay === own) underWay = undefined
    }
  }
  watch(typed, () => (answered.text = ''), { flush: 'sync' })
  onShow(() => isDue && settle())
  return { settle, leave: () => isUnclear() || settle() }
}
