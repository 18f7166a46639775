/*
 * Acts out the queued turn entries of artifacts, joint gear and battle arts. The turn hook picks a
 * handler from SHOWS by the entry's attack type; an entry of another type, or one without a skill,
 * is left with undefined. Each handler shows a cut-in if the battle is being shown. For artifacts
 * and joint gear the effects follow whether or not anything is shown, and joint gear then arms its
 * successor.
 */
import { buff_name } from '#core/battle/buff_name'
import { att_type, event_type, skill_type } from '#core/battle/enums'
import type { Entry } from '../attack/records'
import { creatFactorys } from '../buffs/factory'
import { addEvent, checkClean, cleanTrigger } from '../events'
import { effect_record, get_effect_num } from '../hit/record'
import { source } from '../hooks'
import type { CutIn } from '../orders'
import { findRoles, get_zd_info } from '../roles/table'
import type { Battle, Skill } from '../state'
import { add_space_nl } from './costume'
import { add_hj_skill, comrades_of, type JointSkill, joint_gear } from './relics'
import { together } from './together'

/** An artifact also silences a weaker one of its kind on the other side. */
function show_sqi(b: Battle, { hero_id }: Entry, skill: Skill & { stage?: number }): void {
  const { skill_id, stage = 0 } = skill
  // The stage must be strictly lower: stage 3 silences stage 2, while two equal artifacts both
  // stay armed. A trigger without a stage gives NaN, which is below nothing.
  const weaker = b.triggers.find(
    ({ EventPlayer, EventSkill }) =>
      EventPlayer === -hero_id &&
      EventSkill.skill_type === skill_type.sqi &&
      EventSkill.skill_id === skill_id &&
      Number(EventSkill.stage) < stage,
  )
  if (weaker) checkClean(b, weaker)
  const shown = { hero_id, units: [], skill_id, skill_type: skill_type.sqi, star: stage }
  b.show?.push({ kind: 'cutin', cutin: { view: 'FightSQEF', ...shown } })
  add_space_nl(b, hero_id, 1, 6)
  creatFactorys(b, together(b, skill), -hero_id, skill.EffectParam)
}

/** So many pieces of joint gear let one more fire in the same round. */
const PIECES = 4

/** Who strikes as one: the heroes of the gear's story, or where it has none, those who stand first. */
function strikers(b: Battle, hero_id: number, gear: number): CutIn['units'] {
  const comrades = comrades_of(gear)
  if (comrades.length) return comrades.map((mid) => ({ mid, use_skin: 0 }))
  return findRoles(b, hero_id)
    .slice(0, 2)
    .map(({ mid, hero_info }) => ({ mid, use_skin: Number(hero_info.use_skin ?? 0) }))
}

/** Comrades strike as one; then the next piece of joint gear is armed. */
function show_hj(b: Battle, { hero_id }: Entry, skill: Skill & { einfo?: JointSkill }): void {
  const target = findRoles(b, -hero_id, { type: 1 })[0]
  // With nobody to strike, no event is raised and the chain of gear does not move on.
  if (!target) return
  addEvent(b, { Event: event_type.hj, EventPlayer: hero_id })
  add_space_nl(b, hero_id, 1, 3)
  const { skill_id, einfo } = skill
  if (b.show) {
    const units = strikers(b, hero_id, skill_id)
    const { star = 0, talent_star = 0 } = einfo ?? {}
    b.show.push({
      kind: 'cutin',
      cutin: { view: 'FightHJ', hero_id, units, skill_id, skill_type: skill_type.hj, star, talent_star },
    })
  }
  creatFactorys(b, together(b, skill), target.hero_id, skill.EffectParam)
  arm_next(b, hero_id, skill_id)
}

/**
 * Registration arms only the first piece of a side, so the later ones come through here. Clearing
 * the old joint trigger first keeps a side to one at a time. After the last piece there is no
 * next, and the chain ends.
 */
function arm_next(b: Battle, hero_id: number, skill_id: number): void {
  cleanTrigger(b, ({ EventPlayer, EventSkill }) => EventPlayer === hero_id && EventSkill.skill_type === skill_type.hj)
  const gear = joint_gear(get_zd_info(b, hero_id))
  const next = gear[gear.findIndex(({ id }) => id === skill_id) + 1]
  if (!next) return
  const use = { hero_id, type: buff_name.hjcount, round: b.round_num }
  effect_record(b, use)
  // Rounding down makes the limit 0 for 3 pieces and 2 for 8. In round 3 the next piece becomes
  // active from round 3 while the count is under the limit, otherwise from round 4.
  const more = get_effect_num(b, use) < Math.floor(gear.length / PIECES)
  add_hj_skill(b, hero_id, next, b.round_num + (more ? 0 : 1))
}

/** A battle art has worked already; now it is seen. */
function show_zf(b: Battle, { hero_id }: Entry, { skill_id, skill_type: source }: Skill): void {
  const owner = b.ix.roles.get(hero_id)
  if (!owner || !b.show) return
  const units = [{ mid: owner.mid, use_skin: Number(owner.hero_info.use_skin ?? 0) }]
  b.show.push({ kind: 'cutin', cutin: { view: 'FightZFBig', hero_id, units, skill_id, skill_type: source } })
}

const SHOWS: Partial<Record<att_type, (b: Battle, entry: Entry, skill: Skill) => void>> = {
  [att_type.sqi]: show_sqi,
  [att_type.hj]: show_hj,
  [att_type.zf]: show_zf,
}

source({
  'turn.entry': [
    10,
    (b, entry) => {
      const act = entry.skill_info && SHOWS[entry.atttype]
      if (!act || !entry.skill_info) return undefined
      act(b, entry, entry.skill_info)
      // Also true when the handler stopped early, as show_hj does without a target.
      return true
    },
  ],
})
