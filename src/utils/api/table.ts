import { account } from './account'
import { dispatch } from './dispatch'
import { goods } from './goods'
import { maintenance } from './maintenance'
import { order } from './order'
import { queue } from './queue'
import { security } from './security'
import { system } from './system'
import { transport } from './transport'

/** Every operation of the back-end by its name. The app and the local back-end both use this table. */
export const operations = {
  ...system,
  ...account,
  ...transport,
  ...goods,
  ...order,
  ...dispatch,
  ...queue,
  ...maintenance,
  ...security,
}

export type Operations = typeof operations
