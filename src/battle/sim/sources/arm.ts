import { att_type, skill_type } from '#core/battle/enums'
import type { Id } from '#core/battle/record'
import { addTrigger, get_triger_info, type Spec } from '../events'
import { source } from '../hooks'
import { as_skill } from '../roles/build'
import { show_skill } from '../show'
import type { Battle, BattleEvent, Skill, SkillInfo, Trigger } from '../state'

type Armed = Trigger['EventSkill']

interface Arming extends Partial<Pick<Trigger, 'active_round' | 'round_cd' | 'cleantype'>> {
  /** How often it fires; without it, for ever. */
  times?: number
  /** Effects created at once on whoever set it off. */
  buff?: string
}

/** The skill fires whenever the event of the spec, mostly written "kind|camp|count", has come `count` times. */
export function arm(
  b: Battle,
  owner: Id,
  skill: Armed,
  spec: string | Spec,
  { times = -1, buff, ...more }: Arming = {},
): Trigger {
  const { count, ...waits } = typeof spec === 'string' ? get_triger_info(owner, spec) : spec
  const action = [{ ...(buff && { buff }), show_skill_eff: true, target: 'EventPlayer' as const }]
  return addTrigger(b, {
    ...waits,
    ...more,
    Counter: times,
    Counter2: count,
    action,
    EventPlayer: owner,
    EventSkill: skill,
  })
}

/** A skill that no table of skills has; its aim is written "camp|count|rule". */
export function forge(info: SkillInfo & { action_s: string; EffectParam: string }, aim: string): Skill {
  const [affectcamp, aoenum, target = 'random'] = aim.split('|')
  return {
    ...info,
    base_skill: info.skill_id,
    affectcamp: Number(affectcamp),
    aoenum: Number(aoenum),
    target,
    CD: 0,
    nowcd: 0,
  }
}

type Firing = (b: Battle, skill: Armed, event: BattleEvent) => void
const firings = new Map<skill_type, Firing>()

/** What armed skills of these kinds do when they fire; any other only shows its banner. */
export function fires(kinds: readonly skill_type[], firing: Firing): void {
  for (const kind of kinds) firings.set(kind, firing)
}

for (const kind of ['tp', 'sqi', 'hj'] as const) {
  fires([skill_type[kind]], (b, skill) => {
    b.temp_atk.push({
      hero_id: skill.hero_id,
      skill_id: skill.skill_id,
      atttype: att_type[kind],
      skill_info: as_skill(skill),
    })
  })
}
fires([skill_type.wing, skill_type.stamp, skill_type.zhenbao], (b, skill) => {
  b.round_show.push(as_skill(skill))
})

function fire(b: Battle, skill: Armed, event: BattleEvent): void {
  const firing = firings.get(skill.skill_type)
  if (firing) firing(b, skill, event)
  else show_skill(b, skill)
}
source({ 'skill.fire': [10, fire] })
