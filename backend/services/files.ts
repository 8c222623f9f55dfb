/*
 * Keeps uploaded files in the memory of the sample world and serves them by name. A POST goes
 * through the login check and the multipart reader into `world.files`; its answer holds the name
 * under which a later request finds the file. The picture itself stays as it was uploaded, as its
 * caption is only added while a reply is made.
 */
import type { Buffer } from 'node:buffer'
import { newId } from '../call'
import { readUpload } from '../multipart'
import { escape } from '../pages/page'
import type { Request, Service } from '../service'
import { fileServer, type StoredFile } from '../world/files'
import type { World } from '../world/world'
import { imageSize } from './imageSize'

/** A photo with its lines over it, which can be read on any background. */
function watermarkedPhoto({ data, type, lines }: StoredFile) {
  const { width, height } = imageSize(data)
  // The letters grow with the photo: one that is 1200 wide gets a font of 40px, so the caption
  // takes the same share of any picture.
  const size = width / 30
  const text = lines.map(line => `<div>${escape(line)}</div>`).join('')
  // The photo is embedded as base64, because an SVG that is shown as an image can't load other
  // files.
  return `<svg xmlns="http://www.w3.org/2000/svg" viewBox="0 0 ${width} ${height}">
    <image width="${width}" height="${height}" href="data:${type};base64,${data.toString('base64')}"/>
    <foreignObject width="${width}" height="${height}">
      <div xmlns="http://www.w3.org/1999/xhtml" style="display:grid;align-content:end;height:100%">
        <div style="padding:.5em 1em;background:#0007;color:#fff;font:${size}px/1.5 sans-serif">${text}</div>
      </div>
    </foreignObject></svg>`
}

function store({ headers, body }: Request, world: World) {
  if (!world.logins.has(headers.authorization ?? '')) return { code: '401', desc: '登录已失效，请重新登录' }
  const boundary = /boundary=(\S+)/.exec(headers['content-type'] ?? '')?.[1] ?? ''
  const { file, fields } = readUpload(body as Buffer, boundary)
  if (!file) return { code: '500', desc: '没有收到文件' }
  const id = newId()
  // Other characters become underscores, so that the name fits into a path without encoding: "a
  // b.jpg" ends as "a_b.jpg". The id in front keeps uploads with equal names apart.
  const name = `${id}-${file.name.replace(/[^\w.]/g, '_')}`
  const lines = fields.text ? fields.text.split(',') : []
  world.files.push({ id, name, type: file.type, data: file.data, lines })
  return { code: '200', desc: '操作成功', content: { id, name, fileServerUrl: fileServer } }
}

/** Stores photos and other files, and sends them back. Photos have their watermark drawn over them. */
export const files: Service = (request, world) => {
  const { method, path } = request
  if (method === 'POST' && ['/file/imageWatermarkUpload', '/file/add'].includes(path))
    return { type: 'application/json', body: JSON.stringify(store(request, world)) }
  if (!path.startsWith(fileServer)) return undefined
  const file = world.files.find(({ name }) => fileServer + name === path)
  if (!file) return { status: 404, type: 'text/plain', body: '' }
  // Without caption lines, or if it is no image, the file goes out with its own type and bytes.
  return file.lines.length && file.type.startsWith('image/')
    ? { type: 'image/svg+xml', body: watermarkedPhoto(file) }
    : { type: file.type, body: file.data }
}
