import { attrAll } from '#core/battle/attr/keys'
import { get_hero_type, get_keepsake, get_talent } from '#core/battle/lookup'
import { type Cost, item, silver, sum } from '#core/growth/cost'
import { by_exp, type Curve, type Feeding } from '#core/growth/curve'
import { by_steps, type Ladder, last_level } from '#core/growth/ladder'
import { OZ_COMMON } from '#core/names/common'
import { ApiTool, type Row } from '#core/tables/ApiTool'
import { levels } from '#core/tools/levels'
import type { KeepsakeRecord } from './records'

/** Keepsakes of heroes with this talent have talent stars. */
export const GIFTED = 5

/** Its stars, paid with its pieces; the first one crafts it. */
export function star_ladder(keepsake: Pick<Row<'KEEPSAKE'>, 'equip'> | undefined): Ladder {
  return by_steps(ApiTool.getAPI('KEEPSAKE_STAR').at(-1)?.id ?? 0, (star) => {
    const { debris = 0, coin = 0 } = ApiTool.getAPINode('KEEPSAKE_STAR', { id: star + 1 }) ?? {}
    return [item(keepsake?.equip ?? 0, debris), silver(coin)]
  })
}

export const talent_rows = (mid: number) =>
  (ApiTool.getAPINodes('KEEPSAKE_ADVANCE', { hero_type: get_hero_type(mid) }) ?? []).toSorted(
    (one, other) => one.star - other.star,
  )
export const talent_row = (mid: number, star: number) =>
  ApiTool.getAPINode('KEEPSAKE_ADVANCE', { hero_type: get_hero_type(mid), star })

/** Its talent stars; the second half waits for the hero's awakening. */
export function talent_ladder(mid: number, awakened: boolean): Ladder {
  const top = awakened ? OZ_COMMON.XW_TALENT_STAR : OZ_COMMON.XW_STAR_MAX
  return by_steps(Math.min(top, talent_rows(mid).at(-1)?.star ?? 0), (star) => talent_row(mid, star + 1)?.cost)
}

export const level_cap = (star: number): number => ApiTool.getAPINode('KEEPSAKE_LVLIMIT', { star })?.levellimit ?? 1
const level_curve = (): Curve => by_exp(ApiTool.getAPI('KEEPSAKE_LEVEL'), ({ id, total_exp }) => [id + 1, total_exp])
/** Its levels, and the letters that it is fed. */
export function level_line({ exp }: Pick<KeepsakeRecord, 'exp'>): Feeding {
  const feeds = OZ_COMMON.XW_EXP_ITEM.map((equip) => ({
    id: equip,
    exp: ApiTool.getAPINode('KEEPSAKE_EXP', { equip })?.exp ?? 0,
  }))
  return { curve: level_curve(), feeds, exp }
}
/** Experience fills the last level that its star allows, and no more. */
export function fed({ exp, star }: Pick<KeepsakeRecord, 'exp' | 'star'>, more: number) {
  const curve = level_curve()
  const cap = level_cap(star)
  const most = cap < curve.top ? curve.total(cap + 1) - 1 : curve.total(cap)
  const after = Math.min(exp + more, most)
  return { exp: after, level: curve.level_of(after) }
}

export const SEATS = OZ_COMMON.XINWU_CL_LEVEL.map((_, place) => place + 1)
export const open_seats = ({ level }: Pick<KeepsakeRecord, 'level'>): number[] =>
  SEATS.filter((seat) => (OZ_COMMON.XINWU_CL_LEVEL[seat - 1] ?? Infinity) <= level)
/** The seats that the next roll may change. */
export const free_seats = (keepsake: Pick<KeepsakeRecord, 'level' | 'lock_opt'>): number[] =>
  open_seats(keepsake).filter((seat) => !keepsake.lock_opt[seat - 1])

interface Range {
  key: string
  least: number
  most: number
}
/** What a roll of a seat may bring: one of these. */
export function seat_ranges(mid: number, seat: number): Range[] {
  const level = OZ_COMMON.XINWU_CL_LEVEL[seat - 1] ?? 0
  const row = ApiTool.getAPINode('KEEPSAKE_REFINEMENT', { Talent: get_talent(mid), level })
  return attrAll.flatMap((key) => {
    const [least = 0, most = 0] = String(row?.[key] ?? '')
      .split('|')
      .map(Number)
    return most ? { key, least, most } : []
  })
}
export const roll_cost = (keepsake_id: number): Cost => sum(get_keepsake(keepsake_id)?.refinement).slice(0, 1)

/** A row tells the price of each further level, from its own up to that of the next row. */
export function refining_ladder(Talent: number): Ladder {
  const rows = ApiTool.getAPINodes('KEEPSAKE_REFINING', { Talent }) ?? []
  return by_steps(rows.length ? last_level(rows) + 1 : 0, (level) => levels.get_api(rows, level)?.cost)
}
