import { readFileSync } from 'node:fs'
import { face } from '../pictures/kinds'
import { pictureOf } from '../pictures/names'
import type { Service } from '../service'

/**
 * The pictures of the server, drawn by their file names and sent as SVG, whatever their ending. Also the example
 * videos, whose names begin with a number.
 */
export const pictures: Service = ({ method, path }) => {
  if (method !== 'GET') return
  const name = /^\/upload\/app\/(.+?)(\.png)?$/.exec(path)?.[1]
  if (name) return { type: 'image/svg+xml', body: pictureOf(name) ?? face('slate')('image') }

  const video = /^\/upload\/video\/([1-5])[^/]*\.mp4$/.exec(path)?.[1]
  if (video) {
    return { type: 'video/mp4', body: readFileSync(new URL(`../pictures/videos/${video}.mp4`, import.meta.url)) }
  }
}
