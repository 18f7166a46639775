import { battle_mode } from '#core/battle/battle_mode'
import { role_type } from '#core/battle/enums'
import { get_hero_type, get_wenhua } from '#core/battle/lookup'
import type { Hit } from '../attack/records'
import { fold } from '../hooks'
import { findRoles } from '../roles/table'
import type { Battle, Role } from '../state'

const BLOOD_STAGES: readonly battle_mode[] = [battle_mode.jiuwu, battle_mode.fwp]
const GALAXY: readonly battle_mode[] = [battle_mode.dnpve, battle_mode.dnpvp]
/** The unit without which a side deals half the damage in the galaxy modes. */
const GUIDE = 321

/** What the stage or a special pair of units makes of a hit. */
export function stageFactor(b: Battle, role: Role, hit: Hit): number {
  const attacker = b.ix.roles.get(hit.from_id)
  let factor = role.mid === 87 && attacker?.mid === 153 ? 0.5 : 1
  if (BLOOD_STAGES.includes(b.mode) && role.hero_id * hit.from_id < 0) {
    const ours = hit.from_id < 0 ? role : attacker
    const own = ours ? check_jiuwu_xishu(b, ours, hit.from_id < 0) : 1
    factor *= (own === 1 && hit.from_id > 0 ? fold(b, 'self.hit.stage', role.hero_id, 1, hit) : own) || 1
  }
  if (
    GALAXY.includes(b.mode) &&
    hit.from_id &&
    !findRoles(b, hit.from_id, { type: 1 }).some(({ mid }) => mid === GUIDE)
  )
    factor /= 2
  return factor
}

/** The stage row's factor for a unit of the player's side: `att` when the enemy strikes, `beatt` when it is struck. */
function check_jiuwu_xishu({ stage_info }: Battle, { mid, roletype }: Role, enemyAttacks: boolean): number {
  const column = enemyAttacks ? 'att' : 'beatt'
  const list = (name: string): string[] => String(stage_info[name] ?? '').split('|')
  if (list('special_hero_id').includes(String(mid))) return Number(stage_info[`special_hero_${column}`]) / 100
  const percents = list(`special_type_${column}`)
  const spirit = roletype === role_type.yao
  for (const [place, text] of list('special_hero_type').entries()) {
    const kind = Number(text)
    const matches =
      (kind === 4 && !spirit) ||
      (kind === 5 && spirit) ||
      (kind > 100 && kind < 200 ? kind === get_wenhua(mid) : kind === get_hero_type(mid))
    if (text && matches) return Number(percents[place] || percents[0] || 100) / 100
  }
  return 1
}
