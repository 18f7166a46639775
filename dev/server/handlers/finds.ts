import type { Handlers } from '../define'
import { finds } from '../finds'

export const handlers: Handlers = {
  CS_FINDS: (_, { player }) => finds(player),
}
