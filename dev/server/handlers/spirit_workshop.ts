/*
 * Rolls growth anew, refines and fuses spirits, teaches them skills from books and makes those
 * books. Where spirits are used up, why_kept first refuses any that is on sale, armed, in a lineup
 * or tied by help. Handlers check everything that can be refused, then take the price or consume
 * the spirits, then hand out the result. Chance comes in only after the last refusal, so a refused
 * request rolls nothing.
 */
import { chance } from '#core/chance'
import { item, multiplied } from '#core/growth/cost'
import { itemtype } from '#core/names/items'
import { ApiTool } from '#core/tables/ApiTool'
import { awards } from '#core/tools/awards'
import { bindings, recipe_cost, times_for } from '#spirit/state/crafting'
import { can_fuse, transformations } from '#spirit/state/fusing'
import { growth_rolling, skill_book_making, spirit_fusion, spirit_refining, spirit_study } from '#spirit/state/outcomes'
import { get_groth, ids_of, type SentSpirit } from '#spirit/state/record'
import { lockable, rolling_price } from '#spirit/state/rerolling'
import { fusing_returns, MOST_REFINED, refining_returns } from '#spirit/state/returns'
import { can_read, lesson_of, MOST_PASSIVES, skill_kind, study_price } from '#spirit/state/studying'
import type { Handlers, Visit } from '../define'
import { give, lacking, owned, spent, stock, take } from '../give'
import { consume, menagerie, new_spirit_of, roll_growth, spirit_of, spirit_ties } from '../spirits'
import type { Player } from '../World'
import { bag } from './bag'

/** How often two that could turn into something else do, and how often a skill of theirs is passed on. */
const TRANSFORMS = 0.25
const INHERITS = 0.5

/** Why one of them may not be consumed. */
function why_kept({ player, now }: Visit, spirits: readonly SentSpirit[]) {
  // The first reason found is the one told: spirits go in the order given, and for each of them
  // the sale comes before its ties.
  for (const spirit of spirits) {
    // A sale is held as the time when it ends, so one that has run out no longer counts.
    if (spirit.sell > now) return 'on_sale'
    const ties = spirit_ties(player, spirit)
    if (ties.armed) return 'armed'
    if (ties.lineups.length) return 'fights'
    if (ties.assists) return 'assists'
    if (ties.assisted) return 'helped'
  }
  return undefined
}

/** What the answer to who would fuse them calls that. */
const UNFUSED = {
  on_sale: spirit_fusion.on_sale,
  armed: spirit_fusion.unfit,
  fights: spirit_fusion.fights,
  assists: spirit_fusion.assists,
  helped: spirit_fusion.assists,
}

/** One of the two kinds, with some skills of both and the stars of the better one. */
function fuse(player: Player, one: SentSpirit, other: SentSpirit): SentSpirit {
  // Two draws: whether they transform at all, then into what. When the first fails or the second
  // yields nothing, rare is falsy and the next line draws one of the two kinds.
  const rare = chance.next() < TRANSFORMS && chance.pick(transformations(one.mid, other.mid))
  const spirit = new_spirit_of(player, rare || (chance.pick([one.mid, other.mid]) ?? one.mid))
  // A skill that both know is listed once, so it gets one chance to pass on and not two.
  const skills = [...new Set([one, other].flatMap(({ passive_skill }) => ids_of(passive_skill)))]
  // Each skill is drawn for on its own and the surplus cut afterwards, so when too many pass,
  // those of the first spirit stay ahead.
  const kept = skills.filter(() => chance.next() < INHERITS).slice(0, MOST_PASSIVES)
  return Object.assign(spirit, { passive_skill: kept.join('#'), star: Math.max(spirit.star, one.star, other.star) })
}

export const handlers: Handlers = {
  CS_CL_TIPS(_, { player }) {
    menagerie(player).tips = 1
    return {}
  },

  CS_LINGYAO_CL: ({ id, lock = '' }, visit) => {
    const spirit = spirit_of(visit.player, id)
    if (!spirit) return { state: growth_rolling.no_spirit }
    const keys = lockable(spirit.mid)
    // Repeated keys are merged, as the number of locks sets the price and is compared with the
    // number of keys.
    const locks = [...new Set(lock.split('|').filter(Boolean))]
    if (!locks.every((key) => keys.includes(key))) return { state: growth_rolling.bad }
    // At least one key must stay open: of four, three may be locked. With all of them locked she
    // would pay for no change.
    if (locks.length >= keys.length) return { state: growth_rolling.all_locked }
    const [price] = rolling_price(spirit.mid, locks.length)
    if (!price || !take(visit, [price])) return { state: growth_rolling.short }
    const before = get_groth(spirit)
    // The locked values are read from the growth before the roll and spread over the new one, so
    // they win: with one key locked at 90, a fresh 40 for it is thrown away.
    const kept = Object.fromEntries(locks.map((key) => [key, before[key]]))
    spirit.growth = JSON.stringify({ ...roll_growth(spirit.mid), ...kept })
    return {
      state: growth_rolling.done,
      id: spirit.id,
      growth: spirit.growth,
      item_id: price.id,
      remainItem: owned(visit, price),
    }
  },

  CS_LINGYAO_LIANHUA: ({ ids }, visit) => {
    // Ids are made unique first, since a spirit named twice would otherwise count twice toward the
    // limit and in the returns.
    const asked = [...new Set(ids_of(ids))]
    const chosen = asked.flatMap((id) => spirit_of(visit.player, id) ?? [])
    if (!asked.length || asked.length > MOST_REFINED) return { state: spirit_refining.bad }
    // An id that finds no spirit shortens this list, and one missing spirit refuses the whole
    // request.
    if (chosen.length < asked.length) return { state: spirit_refining.no_spirit }
    const refusal = why_kept(visit, chosen)
    // The reasons double as names of the answers, except armed, which is told as bad.
    if (refusal) return { state: spirit_refining[refusal === 'armed' ? 'bad' : refusal] }
    // Worked out before the spirits are consumed, because it depends on their records.
    const returned = refining_returns(chosen)
    consume(visit.player, chosen)
    give(visit, returned)
    return { state: spirit_refining.done, ids: asked.join('|') }
  },

  CS_LINGYAO_MIX: ({ id1, id2 }, visit) => {
    const { player } = visit
    const one = spirit_of(player, id1)
    const other = spirit_of(player, id2)
    // Compared as records and not as ids, so the same spirit given once as text and once as a
    // number is still caught.
    if (!one || !other || one === other) return { state: spirit_fusion.no_spirit }
    const refusal = why_kept(visit, [one, other])
    if (refusal) return { state: UNFUSED[refusal] }
    if (!can_fuse(one.mid, other.mid)) return { state: spirit_fusion.unfit }
    const newElfData = fuse(player, one, other)
    consume(player, [one, other])
    return {
      state: spirit_fusion.done,
      id1: one.id,
      id2: other.id,
      newElfData,
      awards: give(visit, fusing_returns([one, other]), 'add'),
    }
  },

  CS_LINGYAO_XIUXI: ({ id, book_id, lock = '' }, visit) => {
    const spirit = spirit_of(visit.player, id)
    const lesson = lesson_of(book_id)
    if (!spirit) return { state: spirit_study.no_spirit }
    if (!lesson || !can_read(spirit, lesson)) return { state: spirit_study.no_book }
    const known = ids_of(spirit.passive_skill)
    const locks = [...new Set(ids_of(lock))]
    const { kind, skill } = lesson
    if (skill === spirit.special_skill || known.includes(skill)) return { state: spirit_study.twice }
    // A special skill replaces the old one outright, so locks make no sense there and are refused.
    // For a passive one each lock must name a skill the spirit knows.
    if (kind === skill_kind.special ? locks.length : locks.some((each) => !known.includes(each)))
      return { state: spirit_study.bad }
    const open = known.filter((each) => !locks.includes(each))
    const full = kind === skill_kind.passive && known.length >= MOST_PASSIVES
    // A full spirit has to lose a skill, so with every one locked there is no room for the new.
    if (full && !open.length) return { state: spirit_study.full }
    // The book itself is part of the price; the rest depends on how many skills are known and how
    // many of them locked.
    const price = [item(book_id), ...study_price(known.length, locks.length)]
    if (!take(visit, price))
      return { state: lacking(visit, price)?.type === itemtype.YBAO ? spirit_study.too_poor : spirit_study.short }
    // Read after the payment, so it tells how many of the book remain.
    const told = { id: spirit.id, book_id: Number(book_id), remainBook: bag(visit.player)[Number(book_id)] ?? 0 }
    if (kind === skill_kind.special) {
      spirit.special_skill = skill
      return { state: spirit_study.special_done, type: 1, newSkillStr: String(skill), ...told }
    }
    // With 11, 12 and 13 known, 11 locked and no room left, either 12 or 13 goes and the new skill
    // is added at the end. With room left nothing is replaced.
    const replaced = full ? chance.pick(open) : undefined
    spirit.passive_skill = [...known.filter((each) => each !== replaced), skill].join('#')
    return { state: spirit_study.done, type: 2, newSkillStr: spirit.passive_skill, ...told }
  },

  /** Type 1 makes as many as she can pay for. */
  CS_LYAO_YJ_MIX: ({ inc_id, type }, visit) => {
    const recipe = ApiTool.getAPINode('ELF_SKILL_CRAFT', { id: Number(inc_id) })
    if (!recipe) return { state: skill_book_making.bad }
    // Can come to 0 when her stock does not cover one; that is answered as short below, before
    // anything is taken.
    const times = Number(type) === 1 ? times_for(recipe_cost(recipe), stock(visit)) : 1
    const cost = multiplied(recipe_cost(recipe), times)
    if (!times || !take(visit, cost)) return { state: skill_book_making.short }
    give(visit, multiplied(awards.get_award(recipe.award), times))
    return { state: skill_book_making.done, cost: spent(cost) }
  },

  CS_LY_MIX_SP_HC: (_, visit) => {
    const bound = bindings(stock(visit))
    // The pages of all recipes are taken in one payment, so either every binding is made or none.
    const cost = bound.flatMap(({ pages, times }) => multiplied(pages, times))
    if (!cost.length || !take(visit, cost)) return { state: skill_book_making.short }
    give(
      visit,
      bound.map(({ recipe, times }) => item(recipe, times)),
    )
    return { state: skill_book_making.done, cost: spent(cost) }
  },
}
