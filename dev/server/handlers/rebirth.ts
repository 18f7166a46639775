/*
 * Lets a hero begin anew in chosen groups of its growth and gives back what was spent on them.
 * `PAID` says for each field how its cost is worked out, names another field that already covers
 * it, or calls it free. The handler takes the price first, then pays the refund from the hero's
 * record, and only then resets the hero.
 */
import { get_hero } from '#core/battle/lookup'
import { Skill } from '#core/battle/Skill'
import { type Cost, item, silver, sum } from '#core/growth/cost'
import { as_items } from '#core/growth/curve'
import { by_steps } from '#core/growth/ladder'
import { levelling } from '#core/growth/levelling'
import { fyin_type } from '#core/names/gear'
import { xmt_arr } from '#core/names/hero'
import { itemtype } from '#core/names/items'
import { rules } from '#core/tools/rules'
import { words_paid } from '#hero/state/awakening/word_rules'
import { FL_FIELDS, FL_PRICE, type FlType, fl_feeds, SHADOW, WATCH } from '#hero/state/gear/fed_lines'
import { SEAL_LINES, seal_paid, seal_rules } from '#hero/state/gear/seal_lines'
import { hero_rebirth } from '#hero/state/outcomes'
import { advanced, unworn } from '#hero/state/outfit'
import { refining_ladder } from '#hero/state/practising'
import { hero_group, RESET_WITH, type Reset, rebirth_groups, rebirth_of, reborn } from '#hero/state/rebirths'
import { type HeroRecord, ids_in, new_record } from '#hero/state/record'
import { advance_ladder, jx_cost, next_lesson } from '#hero/state/skill_rules'
import { glowing, star_ladder, talent_ladder } from '#hero/state/star_lines'
import { attend } from '../attendants'
import type { Handlers } from '../define'
import { give, lacking, take } from '../give'
import { refund } from '../refund'
import { hero_of } from './heroes'

/** Every piece that it has put on: a quality adds those that it doesn't share with the one below. */
const pieces = (hero: HeroRecord): Cost => {
  const added = Array.from({ length: hero.quality }, (_, below) => unworn(advanced(hero, below + 1))).flat()
  // What isn't worn was never put on, so one of each such piece is taken out again. The search
  // runs from the end, where the pieces of the highest quality are.
  for (const id of unworn(hero)) added.splice(added.lastIndexOf(id), 1)
  return added.map((id) => item(id, 1))
}

const fed =
  (type: FlType) =>
  (hero: HeroRecord): Cost => {
    // Feeding cost both items and silver: 100 experience gives back feeds worth 100 and 100 times
    // `FL_PRICE` in silver.
    const exp = hero[FL_FIELDS[type].exp]
    return [...as_items(exp, fl_feeds(type)), silver(exp * FL_PRICE)]
  }

const seals =
  (kind: fyin_type) =>
  (hero: HeroRecord): Cost => {
    const line = SEAL_LINES[kind]
    return sum(
      ...Object.entries(hero[line.field]).map(([id, seal]) => seal_paid(seal_rules(line, Number(id), hero.mid), seal)),
    )
  }

function lessons(skill: Skill): Cost {
  // Level and star are unlimited here, so that no lesson already learnt is held back by what the
  // hero has now. A step that names no cost counts as nothing.
  const levels = by_steps(skill.skill_level, (skill_level) => {
    const lesson = next_lesson({ level: Infinity, star: Infinity }, new Skill({ ...skill, skill_level }))
    return 'cost' in lesson ? lesson.cost : []
  })
  const awakenings = by_steps(skill.skill_awake, () => jx_cost(skill))
  // Skill levels are paid for from 1 on, since a skill begins there; advances and awakenings begin
  // at 0.
  return sum(
    levels.cost(1, levels.top),
    advance_ladder(skill).cost(0, skill.skill_advance),
    awakenings.cost(0, awakenings.top),
  )
}

/** What was paid for each thing that begins anew: see `refund`. */
const PAID: Readonly<Record<Reset, ((hero: HeroRecord) => Cost) | Reset | 'free'>> = {
  level: 'exp',
  // Covers both kinds of experience in one sum, which is why `exceed_exp` only points here.
  exp: ({ exp, exceed_exp }) => as_items(exp + exceed_exp, levelling(exp).feeds),
  exceed_level: 'exp',
  exceed_exp: 'exp',
  skill_info: ({ skills }) => sum(...Object.values(skills).map(lessons)),
  hz_equip: 'free',
  // The stars it came with weren't paid for: one that began with 2 and has 5 gets back the steps
  // from 2 to 5. For an unknown hero the range is empty.
  star: ({ mid, star }) => star_ladder(mid).cost(get_hero(mid)?.InitialStars ?? star, star),
  talent_star: ({ mid, talent_star }) => talent_ladder(mid).cost(0, talent_star),
  quality: 'equip',
  equip: pieces,
  sw_level: 'sw_exp',
  sw_exp: fed(WATCH),
  ay_level: 'ay_exp',
  ay_exp: fed(SHADOW),
  battle_soul: seals(fyin_type.rjue),
  soul_beast: seals(fyin_type.hshi),
  soul_ice_frost: seals(fyin_type.bs),
  soul_holy: seals(fyin_type.holy),
  nine_word: words_paid,
  jiuzi_advance: 'nine_word',
  practice: ({ practice }) => Object.entries(practice).map(([id, num]) => item(id, num)),
  practice_refining: ({ practice_refining }) => refining_ladder().cost(0, practice_refining),
  shine_star: 'shine_star_exp',
  shine_star_exp: ({ shine_star_exp: exp }) => as_items(exp, glowing(exp).feeds),
}

export const handlers: Handlers = {
  CS_USE_TURN_DATA: ({ mid, type }, visit) => {
    const hero = hero_of(visit.player, { mid })
    const record = new_record(hero)
    if (!hero || !record) return { state: hero_rebirth.no_hero }
    const groups = rebirth_groups(rebirth_of.hero, record.Talent, (kind) =>
      rules.check_hero_noinit({ ...record }, kind),
    )
    // Groups with nothing to reset are left out even if they are asked for, so they cost nothing.
    const asked = groups.filter((group) => group.typearr.length && ids_in(type).includes(group.type))
    if (!asked.length) return { state: hero_rebirth.nothing_chosen }
    const price = sum(...asked.map(({ cost }) => cost))
    if (!take(visit, price))
      return { state: lacking(visit, price)?.type === itemtype.YBAO ? hero_rebirth.no_gold : hero_rebirth.short }
    const codes = asked.map((group) => group.type)
    // Must come before the hero is overwritten below, because the refund depends on the levels and
    // stars reached so far.
    give(visit, refund(record, PAID, RESET_WITH, codes))
    // Beginning anew at the first level also empties the hero's attendants, for each of the flags.
    if (codes.includes(hero_group.level)) for (const flag of xmt_arr) attend(visit.player, hero, flag, [])
    Object.assign(hero, reborn(hero.mid, codes))
    return { state: hero_rebirth.done, mid: hero.mid, id: hero.id, type: codes.join('|'), costNum: price[0]?.num ?? 0 }
  },
}
