import { reactive, ref } from 'vue'
import { allImgUrl } from '@/utils/images'

/** The server's pictures wait until there is something to read, so that they don't hold it up. */
export const withPictures = ref(false)

/** Lets the pictures come when this work is done and painted, or takes too long. */
export async function picturesAfter(work?: Promise<unknown>) {
  if (withPictures.value) return
  await Promise.race([work?.catch(() => {}), new Promise(late => setTimeout(late, 1000))])
  await new Promise(painted => requestAnimationFrame(() => setTimeout(painted)))
  withPictures.value = true
}

/** Whether a picture that was asked for has come. */
const come = reactive(new Map<number, boolean>())

/** The picture behind a panel, as soon as it is whole: until then the panel has colours of its own. */
export function behind(picture: number) {
  if (come.get(picture)) return { backgroundImage: `url('${allImgUrl[picture]}')` }
  if (!withPictures.value || come.has(picture)) return
  come.set(picture, false)
  const image = new Image()
  image.onload = () => come.set(picture, true)
  image.src = allImgUrl[picture]
}
