/** The address of a signing page. */
export interface SigningPage {
  signUrl?: string
}
/** A file that the back-end has stored. */
export interface UploadedFile {
  id: string
  name: string
  /** The folder of the file: its address is this, followed by the name. */
  fileServerUrl: string
}

export const addressOf = ({ fileServerUrl, name }: UploadedFile) => fileServerUrl + name

/** The addresses in a field that holds several of them, joined by commas. */
export const urlsOf = (joined?: string) => (joined ?? '').split(',').filter(Boolean)
