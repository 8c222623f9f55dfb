/*
 * Text that a server or a person wrote as HTML. All of it goes through here before it is shown.
 */

/** Removes whatever could act, reach out of its place or lead out of the app, and leaves the look. */
export async function cleanHtml(html: string): Promise<string> {
  const { default: purify } = await import('dompurify')
  return purify.sanitize(html, {
    FORBID_TAGS: ['style', 'form', 'input', 'button'],
    FORBID_ATTR: ['href', 'xlink:href'],
  })
}
