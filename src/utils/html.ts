/*
 * Text that a server or a person wrote as HTML. All of it goes through here before it is shown.
 */

/** Removes whatever could act or reach out of its place, and leaves the look. */
export async function cleanHtml(html: string): Promise<string> {
  const { default: purify } = await import('dompurify')
  return purify.sanitize(html, { FORBID_TAGS: ['style', 'form', 'input', 'button'] })
}
