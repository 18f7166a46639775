/*
 * Gives each hero a queue of lamps, in role.own.rapt, and burns one at each of its ordinary
 * attacks. Effects with a trigger are handed over on entrance, while the others wait in the queue
 * as text. The effect records are shared by both steps: they keep a used lamp out of a later
 * queue, and tell whether a lamp is being lit for the first time in the battle.
 */
import { eff2skill } from '#core/battle/effect'
import { att_type, skill_type, target_type } from '#core/battle/enums'
import { effects_upto } from '#core/battle/lookup'
import { ApiTool } from '#core/tables/ApiTool'
import type { Entry } from '../attack/records'
import { creatFactorys } from '../buffs/factory'
import { effect_record, get_effect_num } from '../hit/record'
import { source } from '../hooks'
import { findRoles } from '../roles/table'
import { show_skill } from '../show'
import type { Battle, Role, SkillInfo } from '../state'
import { reads } from '../tables'

export interface Lamp {
  rapt_id: number | string
  level: number | string
}
interface Lit extends SkillInfo {
  EffectParam: string
}

const isTriggered = (condition: object): boolean => 'trigger' in condition

/** A hero's lamps burn one after the other, each once in a battle. */
function init_rapt(b: Battle, role: Role): void {
  const { hero_id, hero_info } = role
  const waiting: Lit[] = []
  for (const { rapt_id = 0, level = 0 } of Object.values(hero_info.rapt ?? {})) {
    const skill_id = Number(rapt_id)
    const used = { hero_id, skill_id, skill_type: skill_type.rapt }
    const rows = ApiTool.getAPINodes('HERORAPTSKILL', { rapt_id: skill_id }) ?? []
    // Counts the rows reached, whatever their order; with two reached, skill_level becomes 3.
    const reached = rows.filter((row) => row.level <= Number(level)).length
    if (!reached || get_effect_num(b, used)) continue
    const skill = { ...used, skill_level: 1 + reached }
    const list = effects_upto('HERORAPTSKILL', { rapt_id: skill_id }, Number(level))
    creatFactorys(
      b,
      skill,
      hero_id,
      list.filter(({ con_info }) => isTriggered(con_info)),
    )
    waiting.push({ ...skill, EffectParam: eff2skill(list.filter(({ con_info }) => !isTriggered(con_info))) })
  }
  if (waiting.length) role.own.rapt = waiting
}

/** Whoever lights a lamp first puts it out for the other side. */
function jin_rapt(b: Battle, role: Role, rapt_id: number): void {
  const waiting = role.own.rapt as Lit[] | undefined
  if (!waiting?.some(({ skill_id }) => skill_id === rapt_id)) return
  // Takes away just the waiting part; triggered effects were handed over in init_rapt and are not
  // touched here.
  role.own.rapt = waiting.filter(({ skill_id }) => skill_id !== rapt_id)
  // Recorded as used although it never burned, so that this hero does not queue it again on
  // another entrance.
  effect_record(b, { hero_id: role.hero_id, skill_id: rapt_id, skill_type: skill_type.rapt })
  b.show?.push({ kind: 'figure', id: role.hero_id, op: 'badge', badge: { kind: 'rapt', id: rapt_id, jin: true } })
}

function check_rapt(b: Battle, role: Role, { atttype }: Entry): void {
  // The type is tested before shift, so other kinds of action leave the queue as it is.
  const next = atttype === att_type.atk ? (role.own.rapt as Lit[] | undefined)?.shift() : undefined
  if (!next) return
  const { hero_id, skill_id } = next
  // Asked without a hero_id, so a use by anyone counts. It has to come before the record below,
  // which would make the count at least 1 and leave the enemy's lamp burning.
  if (!get_effect_num(b, { skill_id, skill_type: skill_type.rapt }))
    for (const enemy of findRoles(b, hero_id, { camp: target_type.enemy, type: 1 })) jin_rapt(b, enemy, skill_id)
  effect_record(b, { hero_id, skill_id, skill_type: skill_type.rapt })
  b.show?.push({ kind: 'figure', id: hero_id, op: 'badge', badge: { kind: 'rapt', id: skill_id } })
  show_skill(b, next)
  creatFactorys(b, next, hero_id, next.EffectParam)
}

reads('rapt', ['HERORAPT', 'HERORAPTSKILL'])
source({ 'role.enter': [70, init_rapt], 'role.action': [30, check_rapt] })
