function text(value: unknown): string {
  return Array.isArray(value) ? value.map(text).join(',') : String(value)
}

/**
 * The form body that the back-end reads: every field between two delimiter lines of its own. A field
 * without a value is left out. The boundary is XXX unless a value holds it.
 */
export function formBody(fields: object): { boundary: string; body: string } {
  const parts = Object.entries(fields)
    .filter(([, value]) => value !== null && value !== undefined && value !== 'null')
    .map(([name, value]) => [name, text(value)])
  let boundary = 'XXX'
  for (let n = 1; parts.some(([, value]) => value.includes(`--${boundary}`)); n++) boundary = `XXX${n}X`
  const line = `\r\n--${boundary}`
  const body = parts.map(
    ([name, value]) => `${line}\r\nContent-Disposition:form-data;name="${name}"\r\n\r\n${value}${line}`,
  )
  return { boundary, body: `${body.join('')}--` }
}
