import { Buffer } from 'node:buffer'

/** A file that somebody has sent, with the lines that are drawn over a photo. */
export interface StoredFile {
  id: string
  name: string
  type: string
  data: Buffer
  lines: string[]
}

/** A drawn picture as a stored file. */
export const pictureFile = (id: string, svg: string): StoredFile => ({
  id,
  name: `${id}.svg`,
  type: 'image/svg+xml',
  data: Buffer.from(svg),
  lines: [],
})

/** Stored files lie below this address, by their names. */
export const fileServer = '/file/stored/'

/** The address of a file that a record names by its id. */
export function fileUrl({ files }: { files: StoredFile[] }, id?: string) {
  const file = files.find(other => other.id === id)
  return file && fileServer + file.name
}
