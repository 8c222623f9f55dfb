/** The address of a signing page. */
export interface SigningPage {
  signUrl?: string
}
/** A file that the back-end has stored. */
export interface UploadedFile {
  id: string
  name: string
  /** Its address is this, followed by its name. */
  fileServerUrl: string
}

export const addressOf = ({ fileServerUrl, name }: UploadedFile) => fileServerUrl + name

/** Several addresses, as records keep them: joined by commas. */
export const urlsOf = (joined?: string) => (joined ?? '').split(',').filter(Boolean)
