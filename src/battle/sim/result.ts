import { kxnum2str } from '#core/battle/attr/numbers'
import { battle_mode } from '#core/battle/battle_mode'
import { role_type } from '#core/battle/enums'
import type { Camp, Id } from '#core/battle/record'
import { isBeaten } from './roles/build'
import { foeOf, get_team_info } from './roles/table'
import type { Battle, Result, Side } from './state'

export interface SkipResult {
  /** Heroes of hers and of the other side that fell and stayed down; of hers also those who came beaten. */
  die_num: number
  enemy_die_num: number
  round: number
  result: Result
  mj_cjiu?: Battle['mj_cjiu']
  /** In the tower: how both sides are left, as JSON. */
  team_info?: string
  monster_info?: string
}

const fallen = ({ die_info }: Side): number =>
  Object.values(die_info).filter(({ record }) => record.roletype !== role_type.yao).length

/** What features judge a battle by: its stars, its points. `own` is the side that is hers. */
export function skip_result(b: Battle, own: Camp = 1): SkipResult {
  const die_num = fallen(b.side[own]) + Object.values(b.sets[own]).filter(isBeaten).length
  const result = { die_num, enemy_die_num: fallen(b.side[foeOf(own)]), round: b.round_num, result: b.fight_result }
  if (b.mode === battle_mode.tower) {
    const left = (sign: 1 | -1): string => JSON.stringify(check_fight_info(b, sign))
    return { ...result, team_info: left(1), monster_info: left(-1) }
  }
  if (b.mode !== battle_mode.ghsecret) return result
  return { ...result, mj_cjiu: { ...b.mj_cjiu, die_num: die_num + b.mj_cjiu.yao_die_num } }
}

/**
 * The state in which the roles of a side are left, "percent of HP|mana": the player's by the id of their hero record, enemies by
 * their place. Of the enemies' the key 0 holds the stage and the wave.
 */
export function check_fight_info(b: Battle, sign: 1 | -1): Record<string, string> {
  const states: Record<string, string> = sign < 0 ? { 0: `${b.stage_id}|${b.wave_num}` } : {}
  for (const id of b.order.filter((other) => other * sign > 0)) {
    const role = b.roles[id]
    const record = role?.hero_info ?? get_team_info(b, id).die_info[id]?.record
    const name = sign < 0 ? -id : record?.id
    if (name === undefined || record?.roletype === role_type.yao) continue
    states[String(name)] = role ? `${Math.ceil((100 * role.hp) / role.maxHp)}|${Math.round(role.mp)}` : '0|0'
  }
  return states
}

/** Damage by role as it is stored with a battle. */
export function damage_info(b: Battle): Record<string, string> {
  return Object.fromEntries(Object.entries(b._dmg_info).map(([id, damage]) => [id, String(kxnum2str(damage))]))
}

/** Rounding on the way aside, a replay deals the damage that was stored. */
const TOLERANCE = 100

/** The first role whose damage in a replay is not what was stored, if any. */
export function wrong_damage(b: Battle, stored: Readonly<Record<string, string | number>>): Id | undefined {
  const wrong = Object.keys(stored).find(
    (id) => Math.abs(Number(stored[id]) - (b._dmg_info[Number(id)] ?? 0)) > TOLERANCE,
  )
  return wrong === undefined ? undefined : Number(wrong)
}
