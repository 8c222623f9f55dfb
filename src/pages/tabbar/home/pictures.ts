import { reactive, ref } from 'vue'

/** Whether to load the pictures of the server. They wait until the screen has text, so that they don't delay it. */
export const withPictures = ref(false)

/** Whether the rows have come, if there are any: the code of their detail is loaded while they are drawn. */
export const withRows = ref(false)

/** Starts to load the pictures when this work is done and drawn, or after a second. */
export async function picturesAfter(work?: Promise<unknown>) {
  if (withPictures.value) return
  await Promise.race([work?.catch(() => {}), new Promise(late => setTimeout(late, 1000))])
  withRows.value = true
  await new Promise(painted => requestAnimationFrame(() => setTimeout(painted)))
  withPictures.value = true
}

/** The pictures that were asked for, and whether they have loaded. */
const come = reactive(new Map<string, boolean>())

/** The style for a panel with a picture behind it. Until the picture has loaded, the panel shows its own colours. */
export function behind(picture: string) {
  if (come.get(picture)) return { backgroundImage: `url('${picture}')` }
  if (!withPictures.value || come.has(picture)) return
  come.set(picture, false)
  const image = new Image()
  image.onload = () => come.set(picture, true)
  image.src = picture
}
