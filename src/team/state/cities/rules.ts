/** Rules of the cities that client and server share. */
import type { Building, Cities } from '#core/battle/power/sources/cities'
import { UNTOLD } from '#core/growth/cost'
import { OZ_ITEM } from '#core/names/named-items'
import { ApiTool, type Row } from '#core/tables/ApiTool'
import { type AwardEntry, awards } from '#core/tools/awards'
import type { GiftChannel } from '#guild/state/gifts/channels'
import { EXPLORER_COIN } from '../explorations/rules'

export type { Building, Cities }

export const CITIES = 540
/** The one where flowers are planted. */
export const FLOWER_CITY = 4

/** The first rows of CITYCOST: what is built in a city, and its daily draw. The next four are those of the flower city. */
const OPTIONS = 3
export const options_of = (map: number): readonly Row<'CITYCOST'>[] =>
  ApiTool.getAPI('CITYCOST').slice(
    map === FLOWER_CITY ? OPTIONS + 1 : 0,
    map === FLOWER_CITY ? 2 * OPTIONS + 1 : OPTIONS,
  )
export const daily_of = (map: number): Row<'CITYCOST'> | undefined =>
  ApiTool.getAPI('CITYCOST')[map === FLOWER_CITY ? 2 * OPTIONS + 1 : OPTIONS]

export const buildings_of = (map: Row<'CITYMAP'>): number[] => String(map.building).split('#').map(Number)

const levels_of = (building: number) => ApiTool.getAPINodes('CITYBUILDLEVEL', { building_id: building }) ?? []
/** Where no table tells of its levels, the server says which one is the last. */
export const top_level = (building: number, level: number): number => levels_of(building).length || level + 1

/** What the next level costs; nothing at the top. */
export function raise_cost(building: number, level: number): AwardEntry | undefined {
  const levels = levels_of(building)
  return levels.length ? awards.get_award(levels.find((row) => row.level === level)?.cost)[0] : UNTOLD
}

/** A map is open that she has built on, or for which she has paid so much in the event. */
export const is_open = (map: Row<'CITYMAP'>, cities: Cities, paid: number): boolean =>
  !!cities[map.id] || paid >= map.unlock

/** Buildings of at least that level, of all kinds or of one. */
export const count_buildings = (cities: Cities, level: number, type?: number): number =>
  Object.values(cities)
    .flatMap((city) => Object.entries(city))
    .filter(
      ([id, building]) =>
        building.level >= level && (!type || ApiTool.getAPINode('CITYBUILD', { id: Number(id) })?.type === type),
    ).length

/** Achievements that count buildings: which kind they ask for. */
export const COUNTED: Readonly<Record<number, number | undefined>> = { 67: undefined, 75: 7, 76: 6 }
export const FLOWER_PROSPERITY = 77

/** Materials that can be fought for. */
export const CITY_LOOT: readonly number[] = [
  OZ_ITEM.ylsn,
  OZ_ITEM.zclp,
  OZ_ITEM.twqt,
  OZ_ITEM.shtz,
  OZ_ITEM.sqzz,
  OZ_ITEM.cmhl,
]

export const CITY_GIFTS: GiftChannel = {
  secret: 5,
  act: CITIES,
  items: [EXPLORER_COIN, OZ_ITEM.ylsn, OZ_ITEM.zclp],
  dot: 'acty540_zl',
}

/** What the server may say to who builds, raises or plants. */
export enum building {
  done = 0,
  closed = 1,
  over = 2,
  twice = 4,
  locked = 5,
  tired = 6,
  no_map = 7,
}
export enum raising {
  done = 0,
  closed = 1,
  over = 2,
  unbuilt = 4,
  top = 5,
  short = 6,
}
export enum flowering {
  closed = 1,
  over = 2,
  unbuilt = 4,
  no_flower = 5,
  twice = 6,
  done = 7,
}
