import type { Handlers } from '../define'
import { city_records, finds } from '../finds'

export const handlers: Handlers = {
  CS_FINDS: (_, { player }) => ({ ...finds(player), cities: city_records(player) }),
}
