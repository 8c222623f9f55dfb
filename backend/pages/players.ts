/*
 * Builds two pages that play camera films from a fixed folder. The live page stacks one looping
 * film for each requested camera, while the recorded page has a single player and buttons that
 * change its source. Both take the vehicle's name from the query and escape it for the caption.
 */
import { moment } from '../clock'
import type { Request } from '../service'
import { escape, page } from './page'

/* The players of the video service, for the live pictures and the recordings of a vehicle's cameras. */

const style = `
body { display: grid; align-content: start; gap: 2px; min-height: 100vh; background: #14161d; color: #fff }
figure { position: relative; margin: 0 }
video { display: block; width: 100%; aspect-ratio: 15 / 7; object-fit: cover; object-position: bottom; background: #000 }
figcaption { position: absolute; top: 8px; left: 12px; text-shadow: 0 0 3px #000 }
nav { display: grid; gap: 8px; padding: 16px }
`
/**
 * The keys are channel numbers and also name the films: channel 2 plays `/upload/video/2.mp4`.
 */
const cameras: Record<string, string> = { 2: '前方道路', 3: '驾驶室', 4: '罐体左侧', 5: '罐体右侧' }
const film = (n: number | string) => `/upload/video/${n}.mp4`

/**
 * Channels come as a list with commas, and numbers without a camera are dropped: "1,2,5" shows
 * films 2 and 5. The films are muted because browsers commonly block autoplay with sound.
 */
export function livePage({ query }: Request) {
  const channels = (query.get('channel') ?? '').split(',').filter(channel => channel in cameras)
  const films = channels.map(
    channel => `<figure><video src="${film(channel)}" autoplay loop muted playsinline></video>
<figcaption>${escape(query.get('vehicle') ?? '')} ${cameras[channel]}</figcaption></figure>`,
  )
  return page('实时视频', style, films.join(''))
}

export function recordedPage({ query }: Request) {
  // Characters 11 and 12 of the moment are its hour, and `Number` drops a leading zero. If the
  // moment now reads 10:20, the buttons start at 9:00, 8:00, 7:00 and 6:00, and play films 1 to 4
  // in that order.
  const hours = [1, 2, 3, 4].map(ago => Number(moment(new Date(Date.now() - ago * 3_600_000)).slice(11, 13)))
  const choices = hours.map((hour, i) => `<button value="${film(i + 1)}">${hour}:00 – ${hour}:59</button>`)
  return page(
    '视频回放',
    style,
    `<figure><video src="${film(1)}" controls playsinline></video>
<figcaption>${escape(query.get('vehicle') ?? '')}</figcaption></figure><nav>${choices.join('')}</nav>
<script>
document.querySelector('nav').onclick = ({ target }) => {
  if (target.value) Object.assign(document.querySelector('video'), { src: target.value, autoplay: true })
}
</script>`,
  )
}
