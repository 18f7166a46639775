/*
 * Builds the result pop-up shown after a unit gained a quality, a star or a talent star. `result`
 * finds the unit, picks the source of the before and after values, and adds the title, names and
 * note that fit the kind of step. The values come from the growth sent along, or else are worked
 * out from the unit's current attributes. Closing the pop-up reports to `HeroProxy`.
 */
import { AttrTools } from '#core/battle/AttrTools'
import { HEROES, SPIRITS } from '#core/battle/power/sources/rules'
import { TalentStarAdd, talent_battle_add } from '#core/battle/power/sources/stars'
import { retrv } from '#core/facade/proxies'
import type { Id } from '#core/Main'
import { Lang } from '#core/tables/Lang'
import { Tools } from '#core/tools/Tools'
import type { Growth } from '#hero/state/grow'
import { opened_by } from '#hero/state/skill_rules'
import { type Trainee, trainee, trainee_of } from '#hero/state/trainee'
import type { CompareLine } from '#ui/growth/CompareRender'
import { type Result, ResultAlert } from '#ui/growth/ResultAlert'
import { figure_picture } from './figure_picture'
import { type Gain, gains, in_wholes } from './GainRender'
import { quality_name } from './quality_name'
import { star_row } from './star_row'

/** `id` is a hero's record; without `info`, a spirit's. */
export type Step =
  { type: 'jinjie'; id: Id; info: Growth; old_quality: number } | { type: 'sx' | 'talentsx'; id: Id; info?: Growth }

/**
 * Turns a gain into an end value: 100 now with a gain of 20 becomes a line from 100 to 120.
 */
const risen = ({ key, now, gain }: Gain): CompareLine => ({
  name: AttrTools.getAttrName(key),
  now,
  next: now + gain,
})

/**
 * Power is taken as given. Health and speed are first put as differences, because `in_wholes`
 * works on a gain; `risen` then adds the gain back to the old value.
 */
const grown = ({ oldzl, newzl, oldhp, newhp, old_speed, new_speed }: Growth): CompareLine[] => [
  { name: Lang.training_power, now: oldzl, next: newzl },
  risen(in_wholes({ key: 'HP', now: oldhp, gain: newhp - oldhp })),
  risen(in_wholes({ key: 'AttactSpeed', now: old_speed, gain: new_speed - old_speed })),
]

/**
 * The unit already holds the new star, so the before side is computed with that field lowered by
 * one: at star 5 it compares 4 with 5. A missing field counts as 1, which compares 0 with 1. This
 * fits only a rise of a single star.
 */
const compared = ({ unit, attributes }: Trainee, field: 'star' | 'talent_star'): CompareLine[] =>
  gains(attributes({ [field]: (unit[field] ?? 1) - 1 }), attributes()).map(risen)

const star_names = (star = 0) => [`${star - 1}${Lang.xing}`, `${star}${Lang.xing}`] as const

/**
 * Joins up to two blocks, each a title line above its attributes. For a hero the first block's
 * values end in a percent sign; a spirit gets no sign and no second block.
 */
function talent_note({ unit, hero }: Trainee): string {
  const told = (title: string, adds: Readonly<Record<string, number>>, sign = ''): string[] => {
    const lines = Object.entries(adds).map(
      ([key, value]) => `${AttrTools.getAttrName(key)}+${AttrTools.attrshow(key, value, true)}${sign}`,
    )
    // Without attributes the title is dropped too, so no heading stands alone.
    return lines.length ? [Tools.format(title, unit.talent_star), lines.join('  ')] : []
  }
  return [
    ...told(Lang.h0225, TalentStarAdd(unit, { type: hero ? HEROES : SPIRITS }), hero ? '%' : ''),
    ...told(Lang.h0226, hero ? talent_battle_add(hero) : {}),
  ].join('\n')
}

function skill_note({ hero }: Trainee): string {
  // Looks for a skill opened at exactly the present star, so those opened at lower stars are not
  // announced again. A spirit has no skills here and gets an empty note.
  const opened = Object.values(hero?.skills ?? {}).find((skill) => opened_by(skill) === hero?.star)
  return opened ? Tools.format(Lang.stars_new_skill, opened.skillName) : ''
}

/** Celebrates a new quality, star or talent star. */
export class HPLevelUpSucceedPop extends ResultAlert<Step> {
  static override readonly S_NAME: string = 'HPLevelUpSucceedPop'

  protected result(): Result {
    const step = this.adata
    // Whether `info` is there decides how the id is looked up, following the rule stated at
    // `Step`.
    const who = step.info ? trainee_of(step.id) : trainee(step.id)
    // If the unit can't be found, the pop-up still opens, with a title and no lines.
    if (!who) return { title: Lang.training_advanced, lines: [] }
    const { unit, hero } = who
    const picture = figure_picture(unit, !!hero)
    const lines = step.info ? grown(step.info) : compared(who, step.type === 'sx' ? 'star' : 'talent_star')
    if (step.type === 'jinjie') {
      const names = [quality_name(step.old_quality), quality_name(hero?.quality ?? step.old_quality)] as const
      return { title: Lang.training_advanced, picture, names, lines }
    }
    const shown = { picture, lines, stars: star_row(who) }
    return step.type === 'sx'
      ? { ...shown, title: Lang.stars_risen, names: star_names(unit.star), note: skill_note(who) }
      : { ...shown, title: Lang.lyao_zz06[6], note: talent_note(who) }
  }

  protected override closed(): void {
    // Without `info` there is no hero to name, and `who` is passed as undefined.
    const { info, id } = this.adata
    retrv('HeroProxy').addzl({ who: info && trainee_of(id)?.hero })
  }
}
