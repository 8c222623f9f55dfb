import { Buffer } from 'node:buffer'
import { papers } from '../pictures/papers'

/* The documents of the sample companies and drivers, by their file ids. */
export const identity = 'identity'
export const identityBack = 'identityBack'
export const businessLicence = 'businessLicence'
export const transportPermit = 'transportPermit'

export const certificates = () =>
  ([identity, identityBack, businessLicence, transportPermit] as const).map(id => ({
    id,
    name: `${id}.svg`,
    type: 'image/svg+xml',
    data: Buffer.from(papers[id]()),
    lines: [],
  }))
