import type { Handlers } from '../define'
import { embodiments } from '../keepsakes'

export const handlers: Handlers = {
  CS_HUASHEN_INFO: (_, { player }) => ({ hsfzInfo: embodiments(player) }),
}
