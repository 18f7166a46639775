/*
 * Raises grown people of the palace, children and consorts alike: their strengthening, skills and
 * charm, and the refining of their attributes. The handlers find the person through grown(), and
 * those that climb take their prices from a ladder whose cost(from, to) covers the way between two
 * levels. Payment is the last check before a record changes. Refining takes two requests: the
 * first stores a drawn result in refinings under her id, the second moves it into her record.
 */
import { get_attr_val } from '#core/battle/power/sources/attendants'
import { chance } from '#core/chance'
import { item } from '#core/growth/cost'
import { OZ_COMMON } from '#core/names/common'
import { itemtype } from '#core/names/items'
import type { Num } from '#core/names/messages/fields'
import { plain_outcome } from '#core/names/outcomes'
import { person_growth, person_refining } from '#hero/state/outcomes'
import { type Addressing, addressed } from '#palace/state/address'
import {
  CHARMING,
  charm_ladder,
  FORGET_PRICE,
  is_grown,
  REFINING_COST,
  SECRET_FROM,
  skill_ladder,
  strengthened,
  strengthening,
} from '#palace/state/cultivation'
import {
  charm_growth,
  further_charm_growth,
  person_skill_growth,
  person_skill_reset,
} from '#palace/state/growing/outcomes'
import { SKILLED_CONSORT } from '#palace/state/growing/Talents'
import { is_child, type Person } from '#palace/state/records'
import { deed } from '../deeds'
import type { Handlers } from '../define'
import { give, spent, take } from '../give'
import { people } from '../household'
import { corner, type Player } from '../World'
import { change } from './purse'

/**
 * These are the fields that a refining replaces, named as in Person so that a kept result can be
 * assigned straight onto her.
 */
type Refined = Pick<Person, 'succinct_type' | 'mainAttribute' | 'side_attribute'>

/** Her last refining, until it is kept or another takes its place. */
const refinings = corner('refinings', (): Record<string, Refined> => ({}))

/** A small child is nobody here. */
export function grown(player: Player, type: Num, id: Num, addressing: Addressing = 'growth'): Person | undefined {
  // Nobody found and somebody too young both give undefined, so callers answer them alike. The
  // addressing settles how type and id are read.
  const who = addressed({ type, id }, addressing, people(player))
  return who && is_grown(who) ? who : undefined
}

/** Her strengthening must have come so far before she is refined. */
const REFINED_FROM = 10
/**
 * The main attribute is drawn from 1 to MAIN, the side attribute from 1 to SIDES.
 */
const MAIN = 3
const SIDES = 12
const GRADES = 5
/** What a grade adds, of what a side attribute begins with. */
const SHARE = 0.2

/** The finer the refining, the higher the grade of the side attribute. */
function refine({ meili }: Person, kind: number): Refined {
  const side = 1 + chance.below(SIDES)
  // Kind 2 gives grade 2 or 3, and a kind at the top can't go past GRADES.
  const grade = Math.min(GRADES, kind + chance.below(2))
  const { init = 0 } = get_attr_val('SIDE_ATTR_ADD', side, meili) ?? {}
  // An init of 500 at grade 3 gives 500 / 100 * 0.2 * 3 = 3. The floor of 1 also covers a side
  // without an entry in the table, where init is 0.
  const value = Math.max(1, Math.round((init / 100) * SHARE * grade))
  // Side 4 with value 3 at grade 3 is written 4_3_3.
  return { succinct_type: kind, mainAttribute: 1 + chance.below(MAIN), side_attribute: `${side}_${value}_${grade}` }
}

/**
 * A missing person gives -1 just as an unknown skill does, so callers have to test who before they
 * can call it a bad skill.
 */
const skill_of = (who: Person | undefined, skill_id: Num): number => who?.skill.indexOf(Number(skill_id)) ?? -1

/** Answers about skills name her record, whatever she was called in the request. */
const skilled = (who: Person) => ({ type: is_child(who) ? 1 : SKILLED_CONSORT, fzid: Number(who.id) })

export const handlers: Handlers = {
  CS_ZNFZ_UP: ({ type, zinv_id, level }, visit) => {
    const who = grown(visit.player, type, zinv_id)
    const ladder = strengthening()
    const to = Number(level)
    if (!who) return { state: person_growth.gone }
    if (who.strengthen_level >= ladder.top) return { state: person_growth.top }
    // The wish must be a whole level above her present one and no higher than the top.
    // Number.isInteger also turns NaN away, which would slip through both comparisons.
    if (!Number.isInteger(to) || to <= who.strengthen_level || to > ladder.top) return { state: person_growth.unfit }
    // The whole way is paid at once: going from 20 to 23 is one price, and either all three levels
    // are bought or none.
    const cost = ladder.cost(who.strengthen_level, to)
    if (!take(visit, cost)) return { state: person_growth.short }
    // Counted before the loop, while the record still holds the old level.
    deed(visit, 'lingxi', to - who.strengthen_level)
    while (who.strengthen_level < to) {
      // strengthened() works from the record as it stands, so it runs once for each level and
      // before that level is added. A single jump to the goal would pass over the levels between.
      who.sideAttribute = strengthened(who)
      who.strengthen_level += 1
    }
    const { strengthen_level, sideAttribute: side_attribute } = who
    const costNum = cost[0]?.num ?? 0
    return {
      state: person_growth.done,
      type: Number(type),
      zinv_id: Number(zinv_id),
      strengthen_level,
      side_attribute,
      costNum,
    }
  },

  CS_JNXX_LVUP: ({ type, id, skill_id }, visit) => {
    const who = grown(visit.player, type, id)
    const ladder = skill_ladder()
    const slot = skill_of(who, skill_id)
    if (!who) return { state: person_skill_growth.gone }
    if (slot < 0) return { state: person_skill_growth.bad }
    // A slot with no level or with 0 counts as level 1, so its first rise leads to 2.
    const level = who.skill_level[slot] || 1
    if (level >= ladder.top) return { state: person_skill_growth.top }
    if (!take(visit, ladder.cost(level, level + 1))) return { state: person_skill_growth.short }
    who.skill_level[slot] = level + 1
    return { state: person_skill_growth.done, ...skilled(who), skill_id: Number(skill_id), new_level: level + 1 }
  },

  CS_JNXX_RESET: ({ type, id, skill_id }, visit) => {
    const who = grown(visit.player, type, id)
    const slot = skill_of(who, skill_id)
    if (!who) return { state: person_skill_reset.gone }
    const level = who.skill_level[slot] || 1
    // An unknown skill has a slot of -1 and so a level of 1. It lands here too, and only the slot
    // tells it from a skill that has nothing to forget.
    if (slot < 0 || level < 2) return { state: slot < 0 ? person_skill_reset.bad : person_skill_reset.needless }
    if (!change(visit, { [itemtype.YBAO]: -FORGET_PRICE })) return { state: person_skill_reset.too_poor }
    // Returns what the way from 1 to the present level costs on the ladder: at level 4, the price
    // of 1 to 4. The YBAO for forgetting stays spent.
    give(visit, skill_ladder().cost(1, level))
    who.skill_level[slot] = 1
    return { state: person_skill_reset.done, ...skilled(who), skill_id: Number(skill_id), new_level: 1 }
  },

  CS_MEILI_MIBAO: ({ type, id }, visit) => {
    const who = grown(visit.player, type, id)
    if (!who || who.meili < SECRET_FROM) return { state: charm_growth.bad }
    // This request leads up to MAX_MB_CHARM; from there on CS_MEILI_MIBAO_UP takes over, until the
    // ladder ends.
    if (who.mb_inc_charm >= OZ_COMMON.MAX_MB_CHARM) return { state: charm_growth.top }
    const cost = charm_ladder().cost(who.mb_inc_charm, who.mb_inc_charm + 1)
    if (!take(visit, cost)) return { state: charm_growth.short }
    // Two counts rise together: mb_inc_charm, which sets the next price and the limit, and meili,
    // her charm as a whole.
    who.mb_inc_charm += 1
    who.meili += 1
    const [{ id: itemId = 0, num: itemNum = 0 } = {}] = cost
    const about = { type: Number(type), id: Number(id), addNum: who.mb_inc_charm, total: who.meili }
    return { state: charm_growth.done, ...about, itemId, itemNum }
  },

  CS_MEILI_MIBAO_UP: ({ type, id }, visit) => {
    const who = grown(visit.player, type, id)
    const ladder = charm_ladder()
    if (!who) return { state: further_charm_growth.bad }
    if (who.mb_inc_charm < OZ_COMMON.MAX_MB_CHARM) return { state: further_charm_growth.early }
    if (who.mb_inc_charm >= ladder.top) return { state: further_charm_growth.top }
    const cost = ladder.cost(who.mb_inc_charm, who.mb_inc_charm + 1)
    if (!take(visit, cost)) return { state: further_charm_growth.short }
    who.mb_inc_charm += 1
    who.meili += 1
    return { state: further_charm_growth.done, type: Number(type), id: Number(id), total: who.meili, need: spent(cost) }
  },

  CS_XM_XILIAN: ({ type, zinv_id, succinct_type }, visit) => {
    const who = grown(visit.player, type, zinv_id, 'shine')
    const price = REFINING_COST[Number(succinct_type)]
    if (!who) return { state: person_refining.gone }
    // A kind without a price is refused here, so refine() only ever gets a kind that the price
    // list knows.
    if (!price) return { state: person_refining.bad }
    if (who.strengthen_level < REFINED_FROM || who.meili < CHARMING) return { state: person_refining.low_level }
    const cost = price.map(({ id, num }) => item(id, num))
    if (!take(visit, cost)) return { state: person_refining.short }
    const refined = refine(who, Number(succinct_type))
    refinings(visit.player)[who.id] = refined
    // The answer holds the new result beside her old kind, because her record hasn't changed yet.
    return {
      state: person_refining.done,
      ...refined,
      old_succinct_type: who.succinct_type,
      type: Number(type),
      zinv_id: Number(zinv_id),
    }
  },

  CS_XM_XILIAN_XUANZE({ type, zinv_id }, { player }) {
    const who = grown(player, type, zinv_id, 'shine')
    const refined = who && refinings(player)[who.id]
    // Covers both a person who isn't found and one with no refining waiting.
    if (!refined) return { state: plain_outcome.refused }
    Object.assign(who, refined)
    // A result can be kept once. Another choice is refused until she has been refined again.
    delete refinings(player)[who.id]
    return { state: plain_outcome.done, ...refined, child_type: Number(type), zinv_id: Number(zinv_id) }
  },
}
