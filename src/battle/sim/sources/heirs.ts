/*
 * Lets a role use the skills that earlier heroes left to it, and turns those uses into strength
 * for its side. On entrance the unused skills become a queue in role.own.heirs. Each round order
 * takes one from the front, records it and puts an attack into b.temp_atk. The same step adds to
 * heir_count in the side's own store, which the turn gap later spends on effects and sets back to
 * zero.
 */
import { getatt2 } from '#core/battle/attr/strings'
import { eff2skill } from '#core/battle/effect'
import { att_type, skill_type, target_type } from '#core/battle/enums'
import { effects_upto } from '#core/battle/lookup'
import { ApiTool } from '#core/tables/ApiTool'
import { Lang } from '#core/tables/Lang'
import { creatFactorys } from '../buffs/factory'
import { effect_record, get_effect_num } from '../hit/record'
import { source } from '../hooks'
import { get_team_info, hero_arr, isDead } from '../roles/table'
import { show_skill } from '../show'
import type { Battle, Role, Skill } from '../state'
import { reads } from '../tables'
import { forge } from './arm'

export interface HeirSkill {
  type: number
  shine: number
  advance: number
}

const PLAIN: HeirSkill = { type: 0, shine: 0, advance: 0 }

/** What former heroes have passed on: each skill once in a battle, and strength for the whole side. */
function init_cc(b: Battle, role: Role): void {
  const { hero_id, hero_info } = role
  // PLAIN is spread first, so a field that a record lacks becomes 0, and a type of 0 is dropped by
  // the filter below.
  const list = Object.values(hero_info.heirloom_skill ?? {}).map((skill) => ({ ...PLAIN, ...skill }))
  const left = list.filter(
    ({ type }) => type && !get_effect_num(b, { hero_id, skill_id: type, skill_type: skill_type.ccheng }),
  )
  if (left.length) role.own.heirs = left
}

function skill_of(hero_id: number, { type, shine }: HeirSkill): Skill {
  const rows = ApiTool.getAPINodes('CCSKILL', { type }) ?? []
  // The last row in table order within shine that names a target wins: with stages 1, 3 and 5 and
  // shine 4 it is that of 3, or that of 1 if 3 has no target.
  const aim = rows.findLast((row) => row.stage <= shine && row.target)?.target || '-1|1|random'
  const EffectParam = eff2skill(effects_upto('CCSKILL', { type }, shine, { column: 'skill', lvkey: 'stage' }))
  const info = { hero_id, skill_id: type, skill_level: Math.max(shine, 1), skill_type: skill_type.ccheng }
  return forge({ ...info, action_s: 'atk2', EffectParam }, aim)
}

/** One a round. */
function check_cc(b: Battle, role: Role): void {
  const heirs = role.own.heirs as HeirSkill[] | undefined
  // A dead role keeps its queue, because shift is not reached.
  const next = isDead(role) ? undefined : heirs?.shift()
  if (!next) return
  const { hero_id } = role
  const skill_info = skill_of(hero_id, next)
  const count = ApiTool.getAPINode('CCJJ', { id: next.advance })?.num ?? 0
  const side = get_team_info(b, hero_id)
  side.own.heir_count = Number(side.own.heir_count ?? 0) + count
  // init_cc looks for this record, so a role that enters again does not queue the same skill
  // twice.
  effect_record(b, { hero_id, skill_id: next.type, skill_type: skill_type.ccheng, round: b.round_num })
  b.temp_atk.push({ hero_id, atttype: att_type.ccheng, skill_info })
  show_skill(b, skill_info)
}

const GROUPS = { herotype2_skill: 'herotype2', herotype1_3_skill: 'herotype:1_3' } as const

/** What a use strengthens, by the type of the heroes. */
function heir_gy(): string {
  const row = ApiTool.getAPINode('CCJJ', { id: 1 })
  return Object.entries(GROUPS)
    .flatMap(([column, group]) =>
      getatt2(row?.[column as keyof typeof GROUPS] ?? '').map(({ attr, value, per }) => {
        // The two kinds of value go to different places in the effect: 5 with per gives |0|0|5|,
        // and 5 without it gives |5|0|0|.
        const [flat, percent] = per ? [0, value] : [value, 0]
        return `${attr}#state#3#ceng1000&${group}|${flat}|0|${percent}|0|999|0`
      }),
    )
    .join('$')
}

/** When nobody is left to act, a side grows by all that its heirs have gathered. */
function cc_skill_check(b: Battle): boolean {
  for (const sign of [1, -1]) {
    const hero_id = sign * target_type.teamhero
    const { own } = get_team_info(b, hero_id)
    const snum = Number(own.heir_count ?? 0)
    if (!snum) continue
    // Cleared before the effects are made, so that a count is spent once. A call serves one side
    // at most: if both have a count, side 1 goes first and side -1 keeps its own for a later call.
    own.heir_count = 0
    const skill = { hero_id, skill_id: 1, skill_level: 1, skill_type: skill_type.qgsy, snum }
    show_skill(b, skill, { skill_name: Lang.ccskill42, snum })
    creatFactorys(b, skill, hero_id, heir_gy())
    return true
  }
  return false
}

reads('heirloom_skill', ['CCSKILL', 'CCJJ'])
source({
  'role.enter': [68, init_cc],
  'round.order': [
    30,
    (b) => {
      for (const role of hero_arr(b)) check_cc(b, role)
    },
  ],
  'turn.gap': [90, cc_skill_check],
})
