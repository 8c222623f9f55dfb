import { testChoices } from './choices/form'
import { fuel } from './choices/fuel'
import { orders } from './choices/orders'
import { parties } from './choices/parties'
import { people } from './choices/people'
import { plans } from './choices/plans'
import { queues } from './choices/queues'
import { refuels } from './choices/refuels'
import { upkeep } from './choices/upkeep'

/*
 * What a choice does to the other fields of a form, read from what the form sends. After a slip, the first choice is back
 * with all that stood beside it.
 */
testChoices([...parties, ...orders, ...plans, ...queues, ...refuels, ...fuel, ...upkeep, ...people])
