/*
 * Runs the cycle of a role that turns into an egg instead of dying and later hatches. A caught
 * death changes it to its egg form and creates `fengfuhuo`; when that state runs out, its `end`
 * counts a hatching and changes the role back. The count lives in `usecount` of the `fenghuang`
 * buff, which must therefore outlast the egg.
 */
import { buff_name } from '#core/battle/buff_name'
import { cleanType, skill_type, sskill_id } from '#core/battle/enums'
import { set_monster_diff } from '#core/battle/monster'
import { creatFactorys } from '../buffs/factory'
import { checkState, getState } from '../buffs/live'
import { atk_jj } from '../hit/barrier'
import { effect } from '../hooks'
import { newBase } from '../roles/attributes'
import { get_team_info, isDead } from '../roles/table'
import { set_look, show_bars } from '../show'
import type { Battle, Buff, Role } from '../state'
import { stops } from './control'

/** The share of its HP that it has after so many hatchings; from the fourth on it is strong again. */
const SHARES = [1, 0.5, 0.25]
const EGG = 'fengfuhuo#state#0|0|0|0|0|2|0$nohurt#state#0#ef:1|0|0|0|0|0|0'
const HATCH = 'reducebarrier#effect#2|0|0|100|0|0|0$sdamage#effect#2#byattr2&self|0|0|100|0|0|0'

/** Takes on the strength that the stage gives to one of its two forms. */
function change(b: Battle, role: Role, phoenix: Buff, difficulty: string | undefined, effects: string): void {
  // Starting figures for `set_monster_diff`; the strength is read from this object afterwards.
  const form = { mid: role.mid, HP: 1000, AD: 0 }
  set_monster_diff(form, String(difficulty ?? ''))
  role.maxHp = Math.max(Math.round(form.HP), 1)
  role.hero_info.HP = role.maxHp
  role.hero_info.AD = form.AD
  // Needs the new `maxHp` from above. With 8000 and one hatching behind it the role gets 4000;
  // both results are kept at 1 or more.
  role.hp = Math.max(Math.round(role.maxHp * (SHARES[phoenix.usecount] ?? 1)), 1)
  newBase(b, role.hero_id)
  show_bars(b, role)
  const hero_id = role.hero_id
  // Created last, so the effects meet the role with its new strength.
  creatFactorys(
    b,
    { hero_id, skill_id: sskill_id.self, skill_level: 1, skill_type: skill_type.notype },
    hero_id,
    effects,
  )
}

/** It dies into an egg; only the egg's death is its own. */
effect('fenghuang', {
  on: {
    'self.die.catch': [
      10,
      (b, role, buff) => {
        // An egg is not caught again, so its death goes through.
        if (checkState(b, role, buff_name.fengfuhuo)) return undefined
        change(b, role, buff, b.stage_info.difficulty_monster, EGG)
        set_look(b, role, 'change', 'egg')
        return true
      },
    ],
  },
})
effect('fengfuhuo', {
  ...stops,
  end: (b, role, _buff, reason) => {
    const phoenix = getState(b, role, buff_name.fenghuang)
    // An egg removed in another way than by time does not hatch.
    if (reason !== cleanType.timeEnd || !phoenix || isDead(role)) return
    // Raised before `change`, which picks the HP share by it: the first hatching already gets 0.5.
    phoenix.usecount++
    change(b, role, phoenix, b.stage_info.difficulty, HATCH)
    set_look(b, role, 'change', '')
  },
})
effect('nohurt', { on: { 'self.hit.cancel': [30, () => true] } })
effect('reducebarrier', {
  start: (b, role, { valuePre }) => {
    const { shield } = get_team_info(b, role.hero_id)
    // `valuePre` is a share of the barrier still standing: 0.1 of 300 takes 30.
    if (shield > 0) atk_jj(b, role.hero_id, shield * valuePre)
  },
})
