import { buff_name } from '#core/battle/buff_name'
import { eff2skill } from '#core/battle/effect'
import { att_type, target_type } from '#core/battle/enums'
import { effects_upto } from '#core/battle/lookup'
import { treasure_bonus } from '#core/battle/power/sources/treasures'
import { ApiTool } from '#core/tables/ApiTool'
import type { Entry } from '../attack/records'
import { creatFactorys } from '../buffs/factory'
import { PLAIN_STRENGTH } from '../buffs/resist'
import { effect_record, get_effect_cd, get_effect_num } from '../hit/record'
import { source } from '../hooks'
import { stand_in } from '../phases/deputies'
import { check_galiv } from '../random'
import { attributeOf, get_teamall_sx } from '../roles/attributes'
import { newSkill } from '../roles/build'
import type { Battle, Role, Skill } from '../state'
import { reads } from '../tables'
import { bonus_of } from './nobles'

export interface Mayfly {
  mayfly_mid: number
  level: number
  /** Of all mayflies together, with those that count them. */
  tllv: number
  /** Of the hero who has become one. */
  big_skill_level: number
}

/** What a hero's mayfly does. */
interface MaySkill {
  mid: number
  galiv: number
  tnum: number
  atksx: number
  skill: Skill
  tlef: string
}

/** The big skill of a unit, as another has it. */
export const big_skill = (hero_id: number, mid: number, skill_level = 1): Skill | undefined =>
  newSkill(hero_id, { skill_id: 100 * mid + 1, skill_level: Math.max(skill_level, 1) })

function init_may_skill(_b: Battle, role: Role): void {
  const { mayfly_mid: mid, level, tllv = 0, big_skill_level } = role.hero_info.mayfly ?? {}
  if (!mid || !level) return
  const rows = ApiTool.getAPINodes('MAYFLYLEVEL', { hero_id: mid }) ?? []
  // An effect of 30#2#50 means galiv 30, tnum 2 and atksx 50. Without a fitting row all three are
  // 0, and a tnum of 0 keeps the mayfly from acting.
  const [galiv = 0, tnum = 0, atksx = 0] = (rows.findLast((row) => row.level <= level && row.effect)?.effect ?? '')
    .split('#')
    .map(Number)
  const skill = big_skill(role.hero_id, mid, big_skill_level)
  if (skill)
    role.own.may_skill = {
      mid,
      galiv,
      tnum,
      atksx,
      skill,
      tlef: eff2skill(effects_upto('MAYFLYTL', {}, tllv, { column: 'buff' })),
    } satisfies MaySkill
}

/** Before its hero's own action a mayfly may take her place, at most once a round. */
function may_attack(b: Battle, role: Role, entry: Entry): true | undefined {
  const may = role.own.may_skill as MaySkill | undefined
  const { hero_id } = role
  const use = { hero_id, type: buff_name.maycount }
  if (!may || entry.atttype !== att_type.atk || get_effect_num(b, use) >= may.tnum) return undefined
  // The chance stands last, so it is rolled only when the count and the round allow a use. A
  // failed roll is not recorded.
  if (get_effect_cd(b, use) === b.round_num || !check_galiv(b, may.galiv)) return undefined
  // Must be written before the hero's action comes round again: the same entry then meets this
  // round in the record and goes through as her own attack.
  effect_record(b, { ...use, round: b.round_num })
  b.temp_atk.unshift(entry)
  const { mid, skill } = may
  // Without a bonus no roll is made at all.
  const isDoubled = (kind: treasure_bonus) => bonus_of(role, kind) > 0 && check_galiv(b, bonus_of(role, kind))
  const own = { AD: (get_teamall_sx(b, hero_id, 'AD') * may.atksx) / 100 }
  const doubled = isDoubled(treasure_bonus.mayfly_control)
    ? { CTRL: 2 * (attributeOf(b, role, 'CTRL') || PLAIN_STRENGTH) }
    : {}
  creatFactorys(b, skill, hero_id, may.tlef)
  stand_in(
    b,
    role,
    { hero_id, atttype: att_type.mayfly, skill_info: skill },
    {
      id: target_type.mayflytemp,
      mid,
      own: { ...own, ...doubled },
      before: (deputy) => {
        if (isDoubled(treasure_bonus.mayfly_blow))
          creatFactorys(b, skill, deputy.hero_id, 'damageadd2#buff#0|0|0|100|0|1|0')
      },
    },
  )
  return true
}

reads('mayfly', ['MAYFLYLEVEL', 'MAYFLYTL'])
source({ 'role.enter': [80, init_may_skill], 'turn.role': [20, may_attack] })
