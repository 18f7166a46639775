/*
 * Answers with the player's finds, joined by her city records and career mounts.
 */
import type { Handlers } from '../define'
import { city_records, finds } from '../finds'
import { careers_of } from './careers'

export const handlers: Handlers = {
  CS_FINDS: (_, { player }) => ({ ...finds(player), cities: city_records(player), mounts: careers_of(player).mounts }),
}
