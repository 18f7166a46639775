import { battle_mode } from '#core/battle/battle_mode'
import { character, role_type } from '#core/battle/enums'
import { get_finfo } from '#core/battle/modes'
import type { Id } from '#core/battle/record'
import type { Battle } from '../state'

const MARKED: readonly battle_mode[] = [battle_mode.ghDungoen, battle_mode.ghsecret, battle_mode.jiuwu]
/** From this stage on every enemy of the tower counts as a boss. */
const TOWER_BOSSES = 600

/**
 * Whether an enemy counts as a boss: 1 where values based on a boss's HP are capped, 2 where bosses resist binding controls,
 * 3 for the count of boss damage.
 */
export function checkBoss(b: Battle, id: Id, kind: 1 | 2 | 3 = 1): boolean {
  if (id > 0) return false
  const bossMode = b.mode >= battle_mode.fwp || b.mode === battle_mode.jiuwu
  if (kind === 1 && (bossMode || (b.mode === battle_mode.tower && b.stage_id > TOWER_BOSSES))) return true
  const role = b.ix.roles.get(id)
  if (!role || !(bossMode || MARKED.includes(b.mode))) return false
  return kind === 3 ? role.roletype === role_type.boss : role.characters.includes(character.boss)
}

/** These two bosses of a guild's secret realm cannot be beaten: only the damage counts. */
const UNBEATEN = [1101, 1201]

/** How damage to bosses counts: 0 they lose HP, 1 they keep it, 2 so does everybody on their side. */
export function dmgboss(b: Battle): 0 | 1 | 2 {
  if (b.mode === battle_mode.ghsecret) return UNBEATEN.includes(b.stage_id) ? 2 : 0
  return get_finfo(b.mode).dmgboss ?? 0
}
