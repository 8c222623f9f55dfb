import type { Buffer } from 'node:buffer'
import { recordings } from './bans'
import { certificates } from './certificates'
import { safetyPhotos } from './safetyPhotos'
import { tyrePhotos } from './tyrePhotos'
import { weighbills } from './weighbills'

/** A file that somebody has sent, with the lines that are drawn over a photo. */
export interface StoredFile {
  id: string
  name: string
  type: string
  data: Buffer
  lines: string[]
}

/** Stored files lie below this address, by their names. */
export const fileServer = '/file/stored/'

export function seedFiles() {
  return {
    files: [...weighbills(), ...certificates(), ...recordings(), ...tyrePhotos(), ...safetyPhotos()] as StoredFile[],
  }
}

interface Holder {
  files: StoredFile[]
}

/** The address of a file that a record names by its id. */
export const fileUrl = ({ files }: Holder, id?: string) => {
  const file = files.find(other => other.id === id)
  return file && fileServer + file.name
}
