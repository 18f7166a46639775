/*
 * Turns a fallen role into a ghost in its own slot: old effects go, attributes shrink, the ghost's
 * effects come, and HP is filled to the new maximum.
 */
import { amount_in, attrAll, set_amount } from '#core/battle/attr/keys'
import { battle_mode } from '#core/battle/battle_mode'
import { skill_type, sskill_id } from '#core/battle/enums'
import { fconfig } from '#core/battle/fconfig'
import { creatFactorys } from '../buffs/factory'
import { attributeOf, newBase } from '../roles/attributes'
import { cchang } from '../roles/field'
import { reset_mp } from '../roles/mana'
import { check_win } from '../roles/win'
import { set_look, show_bars } from '../show'
import type { Battle, Role } from '../state'
import { die_clean } from './leave'

const GHOST = 'silence#state#1|0|0|0|0|999|0$seal#state#1|0|0|0|0|999|0$ssww#state#1|0|0|0|0|999|0'

/** The role rises once more, weaker, silent and from the next round on. */
export function change_ssww(b: Battle, role: Role): void {
  const id = role.hero_id
  // Cleaning goes over all that the role holds, so it must come before GHOST is given.
  die_clean(b, role)
  role.hp = role.maxHp
  role.ssww = 1
  // The table holds percentages by the mode's name; without an entry 60 applies, so an amount of
  // 200 becomes 120.
  const kept = (fconfig.ssww_attjc[battle_mode[b.mode]] ?? 60) / 100
  for (const key of attrAll) {
    const value = amount_in(role.hero_info, key)
    if (value) set_amount(role.hero_info, key, value * kept)
  }
  newBase(b, id)
  reset_mp(b, role)
  const skill = {
    hero_id: id,
    skill_id: sskill_id.ssww,
    skill_level: 1,
    skill_type: skill_type.notype,
    forceSkill: true,
  }
  creatFactorys(b, skill, id, GHOST)
  set_look(b, role, 'ssww', 'ghost')
  cchang(b, role, 'youlin')
  role.dc_wait = 1
  // Read only now, after the attributes were cut: 1000 HP become 600, and never less than 1.
  role.maxHp = Math.max(Math.round(attributeOf(b, role, 'HP')), 1)
  role.hp = role.maxHp
  show_bars(b, role)
  b.fight_result = check_win(b)
}
