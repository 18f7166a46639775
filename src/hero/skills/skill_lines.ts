/*
 * Turns a skill into what the skill views show: its icon, its level line, its advance text and its
 * comparisons. The comparisons take an optional later skill; without one the second side stays
 * undefined, as at the top of a ladder.
 */
import type { Skill } from '#core/battle/Skill'
import { Lang } from '#core/tables/Lang'
import { Tools } from '#core/tools/Tools'
import type { HeroRecord } from '#hero/state/record'
import { level_cap, opened_by } from '#hero/state/skill_rules'
import { attr_lines, type Comparison } from '#ui/growth/CompareUI'

export const icon_of = ({ skill_id }: Skill): string => Tools.get_mn_res(skill_id, 'skill_icon')

/**
 * A hero with too few stars sees the stars that open the skill in place of its level and cap.
 */
export const level_line = (hero: HeroRecord, skill: Skill): string =>
  hero.star < opened_by(skill)
    ? Tools.format(Lang.skills_locked, opened_by(skill))
    : Tools.format(Lang.j0029, `${skill.skill_level}/${level_cap(hero, skill)}`)

/**
 * The first slot has its wording by hero type, counted from 1: type 2 takes first[1]. Without
 * advance_api the type counts as 1. Other slots share one text.
 */
const by_slot = <T>({ Slot, advance_api }: Skill, first: readonly T[], second: T): T | undefined =>
  Slot === 1 ? first[(advance_api?.hero_type ?? 1) - 1] : second

/** What the advances of a skill do in battle; nothing where they add attributes. */
export function get_advance_desc(skill: Skill): string {
  // The percents fill the places of the template in order.
  const percents = skill.advance_effects.map(({ percent }) => percent)
  return percents.length ? Tools.format(by_slot(skill, Lang.skilljj13, Lang.skilljj12) ?? '', ...percents) : ''
}

const advance_name = ({ skill_advance }: Skill): string =>
  skill_advance ? Tools.format(Lang.skills_advance, skill_advance) : Lang.skilljj21

/** What its advances give, beside the same after more of them. */
export function get_show(skill: Skill, after?: Skill): Comparison {
  // One effect at most gets a line, and a skill without effects gets none, so its lines are the
  // level cap and the attributes.
  const effects = skill.advance_effects.slice(0, 1).map(({ percent }) => ({
    name: by_slot(skill, Lang.skilljj15, Lang.skilljj16) ?? '',
    now: percent,
    next: after?.advance_effects[0]?.percent,
    unit: '%',
  }))
  return {
    names: [advance_name(skill), after && advance_name(after)],
    lines: [
      { name: Lang.skilljj14, now: skill.maxLvAdd, next: after?.maxLvAdd },
      ...effects,
      ...attr_lines(skill.advance_adds, after?.advance_adds),
    ],
  }
}

/**
 * The count is written even when it is 0, unlike the name of an advance.
 */
const awake_name = ({ skill_awake }: Skill): string => `${Lang.skilljj03}${skill_awake}`

export const awakening = (skill: Skill, after?: Skill): Comparison => ({
  names: [awake_name(skill), after && awake_name(after)],
  lines: attr_lines(skill.awake_adds, after?.awake_adds),
})
