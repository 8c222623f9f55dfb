import { Buffer } from 'node:buffer'

/** An uploaded file. A photo has the lines of its watermark. */
export interface StoredFile {
  id: string
  name: string
  type: string
  data: Buffer
  lines: string[]
}

/** A drawn picture as an uploaded file. */
export const pictureFile = (id: string, svg: string): StoredFile => ({
  id,
  name: `${id}.svg`,
  type: 'image/svg+xml',
  data: Buffer.from(svg),
  lines: [],
})

/** The folder of the uploaded files. */
export const fileServer = '/file/stored/'

/** The address of a drawn picture. */
export const pictureUrl = (id: string) => `${fileServer}${id}.svg`

/** The address of an uploaded file. */
export function fileUrl({ files }: { files: StoredFile[] }, id?: string) {
  const file = files.find(other => other.id === id)
  return file && fileServer + file.name
}
