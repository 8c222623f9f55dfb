import { fuel } from './choices/fuel'
import { testChoices } from './choices/form'

/*
 * What a choice does to the other fields of a form, read from what the form sends. After a slip, the first choice is back
 * with all that stood beside it.
 */
testChoices([...fuel])
