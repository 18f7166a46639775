/** What she has found in events. It stays hers when they are over. */
import type { Antiques, CityRecord } from '#core/names/messages/team'
import type { Building } from '#team/state/cities/rules'
import { corner, type Player } from './World'

/** Her fish of one kind. */
interface Caught {
  total_num: number
  max_length: number
  max_level: number
}

export const finds = corner('finds', () => ({
  fishing: {} as Record<string, Caught>,
  antiques: {} as Record<string, Antiques>,
  /** Jigsaws that are whole. */
  pictures: [] as number[],
  /** City > building > its level and flower. */
  cities: {} as Record<string, Record<string, Building>>,
}))

export const city_records = (player: Player): CityRecord[] =>
  Object.entries(finds(player).cities).map(([map_id, city]) => ({
    map_id: Number(map_id),
    detail: JSON.stringify(city),
  }))
