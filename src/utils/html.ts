/* Cleans text that a server or a person has written as HTML. Every such text goes through here before it is shown. */

/** Removes everything that could run, cover other parts of the screen or lead out of the app. The look stays. */
export async function cleanHtml(html: string): Promise<string> {
  const { default: purify } = await import('dompurify')
  return purify.sanitize(html, {
    FORBID_TAGS: ['style', 'form', 'input', 'button'],
    FORBID_ATTR: ['href', 'xlink:href'],
  })
}
