/** How pets, beasts, unreal heroes and hallows are won and raised. View, red dot and server share it. */
import { AppConfig } from '#core/config/AppConfig'
import { retrv } from '#core/facade/proxies'
import { item, sum } from '#core/growth/cost'
import { by_segments, by_steps, type Ladder, NO_LADDER, unlocked_by } from '#core/growth/ladder'
import { OZ_COMMON } from '#core/names/common'
import { ApiTool, type Row } from '#core/tables/ApiTool'
import { beast_stars, by_current_row, by_next_row } from './ladders'

export interface BeastRecord {
  unreal_beast_id: number
  level: number
  star: number
  talent_star: number
  hl_advance: number
  is_assist: number
}

export interface UnrealHeroRecord {
  hero_id: number
  level: number
  advance: number
  is_assist: number
}

export interface HallowRecord {
  sacred_id: number
  level: number
  is_assist: number
  /** The unlocked skins, joined by "|". */
  skin: string
  /** The skin worn; 0 for none. */
  use_skin: number
}

export const new_beast = (unreal_beast_id: number): BeastRecord => ({
  unreal_beast_id,
  level: 1,
  star: 1,
  talent_star: 0,
  hl_advance: 0,
  is_assist: 0,
})
export const new_hero = (hero_id: number): UnrealHeroRecord => ({ hero_id, level: 1, advance: 0, is_assist: 0 })
export const new_hallow = (sacred_id: number): HallowRecord => ({
  sacred_id,
  level: 1,
  is_assist: 0,
  skin: '',
  use_skin: 0,
})

/** Where no price is told only the server knows it. */
export const pet_craft = ({ craft }: Row<'CATMAIN'>): Ladder => (craft ? by_steps(1, () => craft) : NO_LADDER)
export const pet_levels = (pet_id: number): Ladder => by_segments(ApiTool.getAPINodes('CATLEVEL', { pet_id }) ?? [])
export const pet_favour = ({ grace_cost }: Row<'CATMAIN'>): Ladder => by_steps(1, () => grace_cost)

export const beast_rows = (unreal_beast_id: number) =>
  ApiTool.getAPINodes('UNREALBEASTLEVEL', { unreal_beast_id }) ?? []
export const stage_at = (id: number, level: number): number =>
  beast_rows(id).findLast((row) => row.level <= level)?.stage ?? 1

/** Under this name she is told of the new stages of an unreal beast. */
export const marked_as = (id: number): string => `space${id}`

const WITHDRAWN = { id: 7, key: 'dwzz' }
/** The operators may withdraw this beast; who has it keeps it. */
export const is_withdrawn = (id: number): boolean =>
  id === WITHDRAWN.id &&
  !retrv('ClothesProxy').space_beast[id] &&
  AppConfig.OZTag !== 'dev' &&
  retrv('Acty2Proxy').check_offline(WITHDRAWN.key)

/** From this talent star on, a beast of the highest talent pays with what its row names. */
const BEYOND = 7
const HIGHEST = 6

function talent_stars({ Talent: talent, talent_star_cost: stone }: Row<'UNREALBEAST'>): Ladder {
  const rows = ApiTool.getAPINodes('UNREALBEASTTALENTSTAR', { talent }) ?? []
  const line = by_current_row(rows, ({ star, talent_star_cost, cost }) => {
    const beyond = talent === HIGHEST && star >= BEYOND
    return [star, sum(beyond ? talent_star_cost : [item(stone, Number(talent_star_cost))], cost)]
  })
  return { ...line, top: talent === HIGHEST ? OZ_COMMON.UNREALBEASTTALENT : OZ_COMMON.HP_LEVEL }
}

/** What can be raised of a beast, by the field of its record. */
export const beast_lines = {
  level: (row) => unlocked_by(row.unlock_cost, by_segments(beast_rows(row.id))),
  hl_advance: ({ Talent1 }) =>
    by_next_row(ApiTool.getAPINodes('UNREALBEASTADVANCE', { Talent1 }) ?? [], ({ level, cost }) => [level, cost]),
  star: beast_stars,
  talent_star: talent_stars,
} satisfies Record<string, (row: Row<'UNREALBEAST'>) => Ladder>
export type BeastLine = keyof typeof beast_lines

export const hero_rows = (hero_id: number) => ApiTool.getAPINodes('UNREALHEROLV', { hero_id }) ?? []

export const unreal_hero_lines = {
  level: (row) => unlocked_by(row.unlock_cost, by_segments(hero_rows(row.hero_id))),
  advance: ({ hero_id }) =>
    by_next_row(ApiTool.getAPINodes('UNREALHEROAD', { unreal_hero: hero_id }) ?? [], ({ level, cost }) => [
      level,
      cost,
    ]),
} satisfies Record<string, (row: Row<'UNREALHERO'>) => Ladder>

export const hallow_rows = (id: number) =>
  ApiTool.getAPINodes('SPACEWEAPONHALLOWSLV', { space_weapon_hallows_id: id }) ?? []
export const hallow_levels = ({ id, unlock_cost }: Row<'SPACEWEAPONHALLOWS'>): Ladder =>
  unlocked_by(unlock_cost, by_segments(hallow_rows(id)))

/** A skin is unlocked once. */
export const skin_price = (id: number): Ladder =>
  by_steps(1, () => ApiTool.getAPINode('SPACEWEAPONHALLOWSSHOW', { id })?.show_unlock_cost)
export const skins_in = (joined: unknown): number[] =>
  String(joined ?? '')
    .split(/[|#]/)
    .flatMap((id) => Number(id) || [])
