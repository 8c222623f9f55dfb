import type { Service } from '../backend'
import { face } from '../pictures/kinds'
import { pictureOf } from '../pictures/names'

const folder = '/upload/app/'

/** The server's pictures: drawn by what their file names say, and sent as SVG whatever their ending. */
export const pictures: Service = ({ method, path }) => {
  if (method !== 'GET' || !path.startsWith(folder)) return
  const name = path.slice(folder.length).replace(/\.png$/, '')
  return { type: 'image/svg+xml', body: pictureOf(name) ?? face('slate')('image') }
}
