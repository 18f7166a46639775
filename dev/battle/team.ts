/*
 * Makes the heroes that a plain player of a level would lead. plainTeam chooses who comes and how
 * many, and plainHero sums the attributes of each from growth, gear, quality and star.
 */
import { type AttrObject, amount_in, attrAll } from '#core/battle/attr/keys'
import { get_hero, get_hero_type } from '#core/battle/lookup'
import { GetUnlockSkill, new_final_cal_fight_info } from '#core/battle/monster'
import type { Row } from '#core/names/messages/fields'
import { ApiTool } from '#core/tables/ApiTool'
import type { BattleHero } from '#stage/state/battle_setup/teams'

/** Whom players lead at which level. */
const TEAMS: [level: number, heroes: number[]][] = [
  [10, [195, 104, 109, 106, 107]],
  [30, [195, 111, 113, 112, 120]],
  [60, [128, 120, 131, 123, 103]],
]
/** Of its gear a hero wears about this much at any time. */
const WORN = 0.7

/**
 * Changes sums in place. Without a row each key still gets a number, at least 0.
 */
function add(sums: AttrObject, row: Row | undefined, factor = 1): void {
  for (const key of attrAll) sums[key] = (sums[key] ?? 0) + (row ? amount_in(row, key) : 0) * factor
}

/** A hero grown and geared as its level allows. */
export function plainHero(mid: number, level: number): BattleHero {
  const hero_type = get_hero_type(mid)
  const quality = 1 + ApiTool.getAPI('HEROUPGRADE').filter(({ upgrade }) => upgrade <= level).length
  // Level 40 gives 1 + 2 = 3 stars; from level 70 on it stays at 6.
  const star = Math.min(6, 1 + Math.floor(level / 14))
  const sums: AttrObject = {}
  add(sums, new_final_cal_fight_info(mid, { mid, level, quality, star }))
  // The last fitting row wins, so this relies on the table's order.
  const gear = ApiTool.getAPINodes('HEROEQUIP', { hero_type })?.findLast((row) => row.quality <= quality)
  for (const slot of [1, 2, 3, 4, 5, 6]) {
    add(sums, ApiTool.getItem(Number(gear?.[`Equip${slot}ID` as 'Equip1ID'] ?? 0)), WORN)
  }
  // Bonuses of all qualities up to hers add up, whereas only the row of her exact star counts
  // below.
  for (const row of ApiTool.getAPINodes('QUALITYADD', { hero_type }) ?? []) if (row.quality <= quality) add(sums, row)
  add(sums, ApiTool.getAPINode('STARADD', { hero_type, star, hero_talent: get_hero(mid)?.Talent ?? 1 }))
  return { id: mid, mid, level, quality, star, zdsxing: sums, skills: GetUnlockSkill(mid, quality, level) }
}

/** The team that a player of this level would have. */
export function plainTeam(level: number): BattleHero[] {
  const [, heroes] = TEAMS.find(([most]) => level <= most) ?? TEAMS[2] ?? [60, []]
  // Level 5 brings four heroes, level 10 and above all five.
  return heroes.slice(0, Math.min(5, 3 + Math.floor(level / 5))).map((mid) => plainHero(mid, level))
}
