import { chance } from '#core/chance'
import { itemtype } from '#core/names/items'
import { ApiTool } from '#core/tables/ApiTool'
import { awards } from '#core/tools/awards'
import { bindings, recipe_cost, repeated, times_for } from '#spirit/state/crafting'
import { can_fuse, transformations } from '#spirit/state/fusing'
import { get_groth, ids_of, type SentSpirit } from '#spirit/state/record'
import { lockable, rolling_price } from '#spirit/state/rerolling'
import { fusing_returns, MOST_REFINED, refining_returns } from '#spirit/state/returns'
import { can_read, lesson_of, MOST_PASSIVES, skill_kind, study_price } from '#spirit/state/studying'
import type { Handlers, Visit } from '../define'
import { give, item, lacking, owned, spent, stock, take } from '../give'
import { consume, menagerie, new_spirit_of, roll_growth, spirit_of, spirit_ties } from '../spirits'
import type { Player } from '../World'
import { bag } from './bag'

/** How often two that could turn into something else do, and how often a skill of theirs is passed on. */
const TRANSFORMS = 0.25
const INHERITS = 0.5

const ON_SALE = 3

/** The state that refuses to consume one of them, if any does. */
function why_kept(
  { player, now }: Visit,
  spirits: readonly SentSpirit[],
  states: Record<'lineups' | 'assists' | 'assisted' | 'armed', number>,
): number | undefined {
  for (const spirit of spirits) {
    if (spirit.sell > now) return ON_SALE
    const ties = spirit_ties(player, spirit)
    if (ties.armed) return states.armed
    if (ties.lineups.length) return states.lineups
    if (ties.assists) return states.assists
    if (ties.assisted) return states.assisted
  }
  return undefined
}

/** One of the two kinds, with some skills of both and the stars of the better one. */
function fuse(player: Player, one: SentSpirit, other: SentSpirit): SentSpirit {
  const rare = chance.next() < TRANSFORMS && chance.pick(transformations(one.mid, other.mid))
  const spirit = new_spirit_of(player, rare || (chance.pick([one.mid, other.mid]) ?? one.mid))
  const skills = [...new Set([one, other].flatMap(({ passive_skill }) => ids_of(passive_skill)))]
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
    if (!spirit) return { state: 1 }
    const keys = lockable(spirit.mid)
    const locks = [...new Set(lock.split('|').filter(Boolean))]
    if (!locks.every((key) => keys.includes(key))) return { state: 0 }
    if (locks.length >= keys.length) return { state: 4 }
    const [price] = rolling_price(spirit.mid, locks.length)
    if (!price || !take(visit, [price])) return { state: 2 }
    const before = get_groth(spirit)
    const kept = Object.fromEntries(locks.map((key) => [key, before[key]]))
    spirit.growth = JSON.stringify({ ...roll_growth(spirit.mid), ...kept })
    return { state: 3, id: spirit.id, growth: spirit.growth, item_id: price.id, remainItem: owned(visit, price) }
  },

  CS_LINGYAO_LIANHUA: ({ ids }, visit) => {
    const asked = [...new Set(ids_of(ids))]
    const chosen = asked.flatMap((id) => spirit_of(visit.player, id) ?? [])
    if (!asked.length || asked.length > MOST_REFINED) return { state: 0 }
    if (chosen.length < asked.length) return { state: 1 }
    const refused = why_kept(visit, chosen, { lineups: 2, assists: 5, assisted: 6, armed: 0 })
    if (refused !== undefined) return { state: refused }
    const returned = refining_returns(chosen)
    consume(visit.player, chosen)
    give(visit, returned)
    return { state: 4, ids: asked.join('|') }
  },

  CS_LINGYAO_MIX: ({ id1, id2 }, visit) => {
    const { player } = visit
    const one = spirit_of(player, id1)
    const other = spirit_of(player, id2)
    if (!one || !other || one === other) return { state: 1 }
    const refused = why_kept(visit, [one, other], { lineups: 2, assists: 5, assisted: 5, armed: 4 })
    if (refused !== undefined) return { state: refused }
    if (!can_fuse(one.mid, other.mid)) return { state: 4 }
    const newElfData = fuse(player, one, other)
    consume(player, [one, other])
    return {
      state: 6,
      id1: one.id,
      id2: other.id,
      newElfData,
      awards: give(visit, fusing_returns([one, other]), 'add'),
    }
  },

  CS_LINGYAO_XIUXI: ({ id, book_id, lock = '' }, visit) => {
    const spirit = spirit_of(visit.player, id)
    const lesson = lesson_of(book_id)
    if (!spirit) return { state: 1 }
    if (!lesson || !can_read(spirit, lesson)) return { state: 3 }
    const known = ids_of(spirit.passive_skill)
    const locks = [...new Set(ids_of(lock))]
    const { kind, skill } = lesson
    if (skill === spirit.special_skill || known.includes(skill)) return { state: 4 }
    if (kind === skill_kind.special ? locks.length : locks.some((each) => !known.includes(each))) return { state: 0 }
    const open = known.filter((each) => !locks.includes(each))
    const full = kind === skill_kind.passive && known.length >= MOST_PASSIVES
    if (full && !open.length) return { state: 5 }
    const price = [...item(book_id), ...study_price(known.length, locks.length)]
    if (!take(visit, price)) return { state: lacking(visit, price)?.type === itemtype.YBAO ? 7 : 2 }
    const told = { id: spirit.id, book_id: Number(book_id), remainBook: bag(visit.player)[Number(book_id)] ?? 0 }
    if (kind === skill_kind.special) {
      spirit.special_skill = skill
      return { state: 8, type: 1, newSkillStr: String(skill), ...told }
    }
    const replaced = full ? chance.pick(open) : undefined
    spirit.passive_skill = [...known.filter((each) => each !== replaced), skill].join('#')
    return { state: 9, type: 2, newSkillStr: spirit.passive_skill, ...told }
  },

  /** Type 1 makes as many as she can pay for. */
  CS_LYAO_YJ_MIX: ({ inc_id, type }, visit) => {
    const recipe = ApiTool.getAPINode('ELF_SKILL_CRAFT', { id: Number(inc_id) })
    if (!recipe) return { state: 0 }
    const times = Number(type) === 1 ? times_for(recipe_cost(recipe), stock(visit)) : 1
    const cost = repeated(recipe_cost(recipe), times)
    if (!times || !take(visit, cost)) return { state: 1 }
    give(visit, repeated(awards.get_award(recipe.award), times))
    return { state: 2, cost: spent(cost) }
  },

  CS_LY_MIX_SP_HC: (_, visit) => {
    const bound = bindings(stock(visit))
    const cost = bound.flatMap(({ pages, times }) => repeated(pages, times))
    if (!cost.length || !take(visit, cost)) return { state: 1 }
    give(
      visit,
      bound.flatMap(({ recipe, times }) => item(recipe, times)),
    )
    return { state: 2, cost: spent(cost) }
  },
}
