import { pdf } from '../pictures/pdf'
import { svg, tanker, text } from '../pictures/shapes'
import { pictureFile } from './files'

/* The pictures of the safety records: the road, hazards on the yard, and signatures. */

/** The road through the windscreen, as the camera sees it. */
const road = (id: string, note: string) =>
  pictureFile(
    id,
    svg(
      960,
      720,
      `<rect width="960" height="720" fill="#b9cbe0"/><path d="M0 330h960v390H0z" fill="#6f7f5c"/>
<path d="M440 330h80l380 390H60z" fill="#55585f"/><path d="M478 350h4l10 90h-24zM464 480h32l16 240h-64z" fill="#e8e6df"/>
<path d="M0 660q480-90 960 0v60H0z" fill="#1a1c22"/><rect width="960" height="64" fill="#000" opacity=".5"/>
${text(note, 24, 44, 32, '#fff')}`,
    ),
  )

/** A tanker on the yard, with the hazard marked in red. */
const yard = (id: string, note: string) =>
  pictureFile(
    id,
    svg(
      800,
      800,
      `<rect width="800" height="800" fill="#c9d6e4"/><path d="M0 470h800v330H0z" fill="#97938a"/>
${tanker('slate', 60, 200, 2.9)}<ellipse cx="330" cy="540" rx="150" ry="26" fill="#23211f" opacity=".75"/>
<circle cx="330" cy="500" r="92" fill="none" stroke="#d8483c" stroke-width="8"/>${text(note, 40, 740, 44, '#1f222e')}`,
    ),
  )

/** A name, written by hand. */
export const signature = (id: string, name: string) =>
  pictureFile(
    id,
    svg(
      600,
      260,
      `<g transform="translate(90 170) rotate(-6) skewX(-14)" font-style="italic">${text(name, 0, 0, 130, '#1a1a1a', 'font-weight="300" letter-spacing="-8"')}</g>
<path d="M90 205q190-28 420-14" fill="none" stroke="#1a1a1a" stroke-width="5" stroke-linecap="round"/>`,
    ),
  )

export const speedingPhoto = 'alarm1'
export const leak = 'hazard1'
export const drip = 'hazard2'
export const signatures = { carrier: 'signature3', driver: 'signature4', dispatcher: 'signature14' }

/** The files of a notification, by name. */
export const attachments = { photo: 'spill.jpg', paper: 'spill.pdf' }

const schedule = pdf('整改任务清单', [
  ['整改事项', '更换卸料阀密封件'],
  ['责任部门', '车队、维修班'],
  ['完成时限', '通报下发后三日内'],
])

export const safetyPhotos = () => [
  { ...yard('spill', '卸料阀渗漏'), name: attachments.photo },
  { id: 'spillPaper', name: attachments.paper, type: 'application/pdf', data: schedule, lines: [] },
  road(speedingPhoto, '渝A5J861  86km/h'),
  yard(leak, '卸料阀渗漏'),
  yard(drip, '管口残液滴落'),
  signature(signatures.carrier, '王海波'),
  signature(signatures.driver, '张建国'),
  signature(signatures.dispatcher, '吕佳'),
]
