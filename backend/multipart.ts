import type { Buffer } from 'node:buffer'
import { groups } from '../src/utils/formBody'

/** The fields of a form, which can hold others. */
export interface Fields {
  [name: string]: string | Fields[]
}

/**
 * Puts a field into its record: `vehicles[0].driverId` goes into the first vehicle. What every object has already, like
 * `__proto__`, is no field.
 */
function put(fields: Fields, name: string, value: string) {
  if (name.split(/[[.]/)[0] in Object.prototype) return
  const group = /^(\w+)\[(\d+)\]\.(.+)$/.exec(name)
  if (!group && !value && groups.test(name)) throw new Error(`empty text in place of the records in ${name}`)
  if (!group) return void (fields[name] = value)
  const [, list, i, rest] = group
  const records = (fields[list] ??= []) as Fields[]
  put((records[Number(i)] ??= {}), rest, value)
}

/**
 * Reads the app's form body. Each field stands between two delimiter lines of its own, and the body ends in "--"
 * without a line end. Any other body is refused.
 */
export function readForm(body: string, boundary: string): Fields {
  const line = `\r\n--${boundary}`
  const head = `${line}\r\nContent-Disposition:form-data;name="`
  const fields: Fields = {}
  let at = 0
  while (body.startsWith(head, at)) {
    const name = body.indexOf('"\r\n\r\n', at + head.length)
    const end = body.indexOf(line, name + 5)
    if (name < 0 || end < 0) throw new Error('unfinished form field')
    put(fields, body.slice(at + head.length, name), body.slice(name + 5, end))
    at = end + line.length
  }
  if (body.slice(at) !== '--') throw new Error(`not a form body: ${JSON.stringify(body.slice(at, at + 80))}`)
  return fields
}

interface Upload {
  fields: Record<string, string>
  file?: { name: string; type: string; data: Buffer }
}

/** Reads an upload as browsers send it: plain fields and one file. */
export function readUpload(body: Buffer, boundary: string): Upload {
  const upload: Upload = { fields: {} }
  const line = `--${boundary}`
  let at = body.indexOf(line)
  while (at >= 0) {
    const headEnd = body.indexOf('\r\n\r\n', at)
    const next = body.indexOf(`\r\n${line}`, headEnd)
    if (headEnd < 0 || next < 0) break
    const head = body.subarray(at, headEnd).toString()
    const data = body.subarray(headEnd + 4, next)
    const fileName = /filename="([^"]*)"/.exec(head)?.[1]
    if (fileName === undefined) upload.fields[/ name="([^"]*)"/.exec(head)?.[1] ?? ''] = data.toString()
    else upload.file = { name: fileName, type: /content-type: *(\S+)/i.exec(head)?.[1] ?? '', data }
    at = next + 2
  }
  return upload
}
