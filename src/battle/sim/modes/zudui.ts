import { battle_mode } from '#core/battle/battle_mode'
import { role_type, target_type } from '#core/battle/enums'
import { go_die } from '../hit/die'
import { source } from '../hooks'
import { dchang } from '../roles/field'
import { findRoles, isDead } from '../roles/table'
import type { Battle } from '../state'
import { do_rule } from './rules'

const BOSS = -1
/** In this order hidden enemies take the field. */
const RESERVES = [-2, -3, -4, BOSS]

/** When no enemy is left to strike at, the next one comes; the boss comes last, and its monsters leave. */
function check_zudui12(b: Battle): void {
  if (findRoles(b, -1).length) return
  const next = RESERVES.map((id) => b.ix.roles.get(id)).find((role) => role && !isDead(role))
  if (!next || next.inchang) return
  dchang(b, next)
  do_rule(b, next.hero_id === BOSS ? 'boss_dc' : 'jtuan_dc')
  if (next.hero_id !== BOSS) return
  for (const monster of findRoles(b, BOSS, { camp: target_type.team, type: 1 })) {
    if (monster.roletype === role_type.monster) go_die(b, monster)
  }
}
source({ 'round.end': [10, check_zudui12] }, [battle_mode.zudui])
