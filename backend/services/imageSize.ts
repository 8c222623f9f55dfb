import type { Buffer } from 'node:buffer'

/** The mark of a photo that was taken upright. It is stored lying on its side, and turned when it is shown. */
const upright = /\x01\x12\0\x03\0\0\0\x01\0[\x05-\x08]|\x12\x01\x03\0\x01\0\0\0[\x05-\x08]/

/** The visible width and height of a PNG or JPEG picture; four to three if they can't be read. */
export function imageSize(data: Buffer): { width: number; height: number } {
  if (data.subarray(1, 4).toString() === 'PNG') return { width: data.readUInt32BE(16), height: data.readUInt32BE(20) }
  for (let at = 2; at + 9 < data.length && data[at] === 0xff; at += 2 + data.readUInt16BE(at + 2)) {
    const frame = data[at + 1] >= 0xc0 && data[at + 1] <= 0xcf && ![0xc4, 0xc8, 0xcc].includes(data[at + 1])
    if (!frame) continue
    const [width, height] = [data.readUInt16BE(at + 7), data.readUInt16BE(at + 5)]
    return upright.test(data.toString('latin1', 0, at)) ? { width: height, height: width } : { width, height }
  }
  return { width: 800, height: 600 }
}
