import { recordings } from './bans'
import { certificates } from './certificates'
import { safetyPhotos } from './safetyPhotos'
import { tyrePhotos } from './tyrePhotos'
import { weighbills } from './weighbills'

/** The files to which the sample records refer. */
export const seedFiles = () => ({
  files: [...weighbills(), ...certificates(), ...recordings(), ...tyrePhotos(), ...safetyPhotos()],
})
