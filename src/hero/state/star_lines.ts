import { round } from '#core/battle/attr/numbers'
import { get_elf, get_hero, get_talent } from '#core/battle/lookup'
import { item, silver } from '#core/growth/cost'
import { by_exp, type Feeding } from '#core/growth/curve'
import { by_steps, type Ladder } from '#core/growth/ladder'
import { OZ_COMMON } from '#core/names/common'
import { ApiTool } from '#core/tables/ApiTool'

/** From this talent on a unit has talent stars and a glow. */
export const GIFTED = 3

/** The stars of a kind of hero or spirit: paid with its own fragments, by the row of the next star. */
export const star_ladder = (mid: number, elf = false): Ladder =>
  by_steps(elf ? OZ_COMMON.LY_STAR : OZ_COMMON.HP_LEVEL, (star) => {
    const row = elf
      ? ApiTool.getAPINode('ELFSTAR', { star: star + 1 })
      : ApiTool.getAPINode('HEROSTARS', { ID: star + 1 })
    const soul = (elf ? get_elf(mid) : get_hero(mid))?.equip_id ?? 0
    return row && [item(soul, row.Up_Fragments), silver(row.coin_price)]
  })

/** Its talent stars: paid by the row of the present one. */
export function talent_ladder(mid: number, elf = false): Ladder {
  const Talent = get_talent(mid)
  const steps = ApiTool.getAPINodes(elf ? 'ELFADVANCE' : 'STARADVANCE', { type: 1, Talent }) ?? []
  return by_steps(
    steps.at(-1)?.star ?? 0,
    (star) => ApiTool.getAPINode(elf ? 'ELFADVANCECOST' : 'STARADVANCECOST', { Talent, star })?.cost,
  )
}

/** Talent stars do not pass the stars, until those are complete. */
export const talent_cap = (star: number): number => (star < OZ_COMMON.LY_STAR ? star : Infinity)

export const glow_rows = (elf = false) => ApiTool.getAPI(elf ? 'ELF_STARADDRATIO' : 'STARADDRATIO')

/** By how many percent a glow raises what the stars add. */
export const glow_percent = (level: number, elf = false): number =>
  Math.floor(round(100 * (glow_rows(elf).find((row) => row.level === level)?.star_add_ratio ?? 0), 4))

/** The glow of its stars. A row tells with how much experience its level is left; the last is never left. */
export const glowing = (exp: number, elf = false): Feeding => ({
  curve: by_exp(glow_rows(elf).slice(0, -1), (row) => [row.level + 1, row.exp]),
  feeds: ApiTool.getAPI(elf ? 'ELF_STARADDRATIOEXP' : 'STARADDRATIOEXP').map(({ equip, exp }) => ({ id: equip, exp })),
  exp,
  exact: 'if_even',
})

/** The `type` of a request for glow. */
export enum GlowBy {
  one_level = 1,
  one_key = 2,
}
