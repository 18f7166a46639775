import { att_type, skill_type } from '#core/battle/enums'
import type { Id } from '#core/battle/record'
import { addTrigger, get_triger_info, type Spec } from '../events'
import { source } from '../hooks'
import { as_skill } from '../roles/build'
import type { Battle, BattleEvent, Trigger } from '../state'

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

type Firing = (b: Battle, skill: Armed, event: BattleEvent) => void
const firings = new Map<skill_type, Firing>()

/** What armed skills of these kinds do when they fire; any other only shows its banner. */
export function fires(kinds: readonly skill_type[], firing: Firing): void {
  for (const kind of kinds) firings.set(kind, firing)
}

const announce: Firing = (b, { hero_id, skill_id, skill_type }) => {
  b.show?.push({ kind: 'banner', banner: { hero_id, skill_id, skill_type } })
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

source({ 'skill.fire': [10, (b, skill, event) => (firings.get(skill.skill_type) ?? announce)(b, skill, event)] })
