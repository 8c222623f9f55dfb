import { papers } from '../pictures/papers'
import { pictureFile } from './files'

/* The file ids of the sample documents, for companies, drivers and vehicles. */
export const identity = 'identity'
export const identityBack = 'identityBack'
export const businessLicence = 'businessLicence'
export const transportPermit = 'transportPermit'
export const driverLicence = 'driverLicence'
export const qualification = 'qualification'
export const vehicleLicence = 'vehicleLicence'
export const vehicleLicenceBack = 'vehicleLicenceBack'

export const certificates = () =>
  (Object.keys(papers) as (keyof typeof papers)[]).map(id => pictureFile(id, papers[id]()))
