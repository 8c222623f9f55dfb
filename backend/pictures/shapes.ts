import type { IconifyJSON } from '@iconify/types'
import { createRequire } from 'node:module'

/**
 * The colours of the pictures. The main shape runs from `light` to `full`; the background is `tint`, with `soft` on it.
 */
export const tones = {
  blue: { light: '#6d9aff', full: '#2f6bff', soft: '#a9c3ff', tint: '#eaf1ff' },
  green: { light: '#3fcfa8', full: '#00b386', soft: '#99e0ce', tint: '#e2f7f1' },
  amber: { light: '#ffc34d', full: '#f5a300', soft: '#fbd999', tint: '#fff5df' },
  orange: { light: '#ff957b', full: '#f5694a', soft: '#fbbfb1', tint: '#feeeea' },
  cyan: { light: '#45d2e6', full: '#06b6d1', soft: '#9be1ec', tint: '#e1f7fa' },
  violet: { light: '#a297ff', full: '#7a6bf5', soft: '#c9c3fb', tint: '#f0eefe' },
  slate: { light: '#97a2b8', full: '#6f7a90', soft: '#c3cad8', tint: '#f0f2f6' },
  faint: { light: '#d3d8e1', full: '#c0c6d2', soft: '#dfe3ea', tint: '#f5f6f9' },
} as const

export type Tone = keyof typeof tones

const require = createRequire(import.meta.url)

/** One of the Material Design Icons (Apache-2.0), with its upper left corner at x and y. */
export function glyph(name: string, x: number, y: number, size: number, colour: string, opacity = 1) {
  const { icons }: IconifyJSON = require('@iconify-json/mdi/icons.json')
  if (!icons[name]) throw new Error(`There is no icon "${name}".`)
  const body = icons[name].body.replaceAll('currentColor', colour)
  return `<g transform="translate(${x} ${y}) scale(${size / 24})" opacity="${opacity}">${body}</g>`
}

/** An SVG picture. `fit` says which part stays visible when a screen gives it another shape. */
export const svg = (width: number, height: number, body: string, fit = 'xMidYMid') =>
  `<svg xmlns="http://www.w3.org/2000/svg" width="${width}" height="${height}" viewBox="0 0 ${width} ${height}" preserveAspectRatio="${fit}">${body}</svg>`

/** A gradient that is used as "url(#a)", from top to bottom or from corner to corner. */
export const gradient = (from: string, to: string, slanting = false) =>
  `<defs><linearGradient id="a" x2="${slanting ? 1 : 0}" y2="1"><stop stop-color="${from}"/><stop offset="1" stop-color="${to}"/></linearGradient></defs>`

export const shade = (tone: Tone) => gradient(tones[tone].light, tones[tone].full)

export const text = (words: string, x: number, y: number, size: number, colour: string, more = '') =>
  `<text x="${x}" y="${y}" font-size="${size}" fill="${colour}" font-family="PingFang SC, Noto Sans CJK SC, Microsoft YaHei, sans-serif" ${more}>${words}</text>`

/** A tanker that drives to the right, 240 by 100. Its wheels stand on the lower edge. */
export function tanker(tone: Tone, x: number, y: number, scale: number) {
  const { full, light, soft, tint } = tones[tone]
  const wheel = (at: number) =>
    `<circle cx="${at}" cy="86" r="13" fill="#33415f"/><circle cx="${at}" cy="86" r="5" fill="#fff"/>`
  return `<g transform="translate(${x} ${y}) scale(${scale})">
<rect x="4" y="70" width="230" height="8" rx="3" fill="#52617f"/><rect x="68" y="11" width="34" height="12" rx="4" fill="${soft}"/>
<rect x="5" y="19" width="160" height="50" rx="23" fill="#fff" stroke="${soft}" stroke-width="2"/>
<path d="M5 46h160a23 23 0 0 1-23 23H28A23 23 0 0 1 5 46z" fill="${soft}"/><path d="M5 40h160v8H5z" fill="${full}"/>
<path d="M47 20v49M123 20v49" stroke="${tint}" stroke-width="3"/>
<path d="M174 20h30a10 10 0 0 1 8 5l18 28a10 10 0 0 1 2 6v11h-58z" fill="${light}"/><path d="M174 52h55.5a10 10 0 0 1 2.5 7v11h-58z" fill="${full}"/>
<path d="M186 29h17a4 4 0 0 1 3.5 2l10 17h-30.5z" fill="${tint}"/>${[30, 62, 138, 206].map(wheel).join('')}</g>`
}

const drop = 'M33.6 9.2Q36 6.4 38.4 9.2C44 15.8 58 31 58 42.5a22 22 0 0 1-44 0C14 31 28 15.8 33.6 9.2z'
const road =
  'M17 68C19 54 42 51.5 40 42.5C38.5 36.5 32 36 33.4 27.5Q34.5 26.5 35.6 27.5C37.5 34 51 35 52.5 43.5C54.5 54 47 57 48 68z'

/** The app's logo, 72 by 72: a road that winds through a drop of bitumen. */
export const mark = `<defs><linearGradient id="m" gradientUnits="userSpaceOnUse" x2="0" y2="72"><stop stop-color="#5b8cff"/><stop offset="1" stop-color="#2f6bff"/></linearGradient></defs>
<rect width="72" height="72" rx="17" fill="url(#m)"/><path d="${drop}" fill="#fff"/><path d="${road}" fill="url(#m)"/>
<g fill="none" stroke="#fff" stroke-linecap="round"><path d="M33.5 62C35 58.5 38 56 41 53.5" stroke-width="3"/><path d="M45.3 48.5C46.8 46 46.6 43.5 45 41.5" stroke-width="2.3"/><path d="M41 38.3C39.8 37.4 38.7 36.5 37.8 35.3" stroke-width="1.5"/></g>`
