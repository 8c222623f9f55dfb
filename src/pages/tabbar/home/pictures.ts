import { ref } from 'vue'
import { allImgUrl } from '@/utils/images'

/** The server's pictures wait until there is something to read, so that they don't hold it up. */
export const withPictures = ref(false)

/** A picture behind a panel. */
export const behind = (picture: number) =>
  withPictures.value ? { backgroundImage: `url('${allImgUrl[picture]}')` } : undefined

/** Lets the pictures come when this work is done and painted, or takes too long. */
export async function picturesAfter(work?: Promise<unknown>) {
  if (withPictures.value) return
  await Promise.race([work?.catch(() => {}), new Promise(late => setTimeout(late, 1000))])
  await new Promise(painted => requestAnimationFrame(() => setTimeout(painted)))
  withPictures.value = true
}
