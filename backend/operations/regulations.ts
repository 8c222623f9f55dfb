import type { Handlers } from '../call'
import { regulations as tree } from '../world/regulations'

export const regulations: Handlers = { regulationTree: () => tree }
