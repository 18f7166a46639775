/*
 * Answers requests about formations: which lineup uses which one, making them, raising level,
 * refinement, eyes and art, resets, fragments and barriers. Raising a formation follows one path:
 * of_hers finds the record, `above` checks the target against a ladder, the cost of the ladder is
 * charged, and only then is the new level written, so a refusal changes nothing. Records are
 * changed in place. Lineups and CS_ZHENFA_UP name a formation by its own id, the other requests
 * for one formation by its kind, way_id.
 */
import { EyeNum } from '#core/battle/power/sources/formations'
import { type Cost, item, sum } from '#core/growth/cost'
import { type Ladder, reach } from '#core/growth/ladder'
import { itemtype } from '#core/names/items'
import type { Num } from '#core/names/messages/fields'
import { OZ_ITEM } from '#core/names/named-items'
import { lists } from '#core/tools/lists'
import {
  art_ladder,
  barrier_ladder,
  eye_ladder,
  eyes_cost,
  type FormationKind,
  fragment_of,
  is_convertible,
  kind_of,
  level_ladder,
  refine_cap,
  refine_ladder,
  reset,
} from '#hero/state/awakening/formation_rules'
import {
  barrier_growth,
  formation_art,
  formation_choice,
  formation_eye,
  formation_growth,
  formation_making,
  formation_refining,
  formation_reset,
  soul_exchange,
} from '#hero/state/awakening/outcomes'
import { type FormationRecord, new_barrier, new_formation } from '#hero/state/awakening/records'
import { lineup_kind } from '#spirit/state/lineup_kinds'
import type { Handlers, Visit } from '../define'
import { formations } from '../formations'
import { give, pay, spent, stock, take } from '../give'
import { rows } from '../rows'
import { above } from './six_paths'

/** How far an eye is to rise: as far as her things go, or to a level; else one step. */
const ALL = 1
const UP_TO = 2

/** Answers for a formation that she has, or that there is none. */
function of_hers<T extends object, State extends number>(
  { player }: Visit,
  find: (one: FormationRecord) => boolean,
  missing: State,
  answer: (own: FormationRecord, kind: FormationKind) => T,
): T | { state: State } {
  // A record whose kind is not known counts as missing, too. `answer` gets the record itself, not
  // a copy, so what it writes there stays.
  const own = formations(player).arr_info_id.find(find)
  const kind = own && kind_of(own.way_id)
  return own && kind ? answer(own, kind) : { state: missing }
}

const of_kind = (way_id: Num) => (one: FormationRecord) => one.way_id === Number(way_id)

/** The item of a cost as answers name it. */
export const things = (cost: Cost): Cost => cost.filter(({ type }) => type === itemtype.ITEM)

/**
 * Everything spent on one branch since its beginning. Refinement is counted from level 1 and the
 * art from 0. Any type other than refining and eyes falls through to the art, so the caller must
 * have checked it.
 */
function give_back({ eye, refine_level, zhenjue_level }: FormationRecord, kind: FormationKind, type: number): Cost {
  if (type === reset.refining) return refine_ladder(kind).cost(1, refine_level)
  return type === reset.eyes ? eyes_cost(kind, { eye }) : art_ladder(kind).cost(0, zhenjue_level)
}

function eye_target(visit: Visit, ladder: Ladder, level: number, type: number, asked: number): number {
  // The asked level is passed on unchecked; the caller tests it against the ladder.
  if (type === UP_TO) return asked
  // At least one step, even if her things reach no further than now: at level 3 with nothing to
  // spend the target is 4, and the request then fails on the payment instead of as a bad target.
  return type === ALL ? Math.max(level + 1, reach(ladder, level, {}, stock(visit)).level) : level + 1
}

/** Does a formation serve two lineups that fight together? */
function is_shared(used: readonly { team_id: number; id: number }[]): boolean {
  // Each lineup that belongs to a set becomes a key of set and formation. Two lineups of set 7
  // that both use formation 3 give '7|3' twice, so the Set holds one key for two entries and the
  // answer is true. Lineups outside a set are left out and may share freely.
  const in_sets = used.flatMap(({ team_id, id }) => {
    const set = lineup_kind({ team_type: team_id }).first_of_three
    return set ? `${set}|${id}` : []
  })
  return new Set(in_sets).size < in_sets.length
}

export const handlers: Handlers = {
  CS_ZHENFA_GET_DUILIE({ team_arr }, { player }) {
    // The lineups come as one text, '1|2|3' for three of them. Those without a formation are
    // simply absent from the answer.
    const teams = String(team_arr).split('|').map(Number)
    const used = formations(player).user_zf_m.filter(({ team_id }) => teams.includes(team_id))
    return { data: used.map(({ team_id, id }) => ({ team_id, wf_id: id })) }
  },

  CS_ZHENFA_SET_DUILIE({ team_arr }, { player }) {
    const own = formations(player)
    const asked = lists.get_json<Record<string, unknown>>(team_arr)
    const changes = Object.entries(asked).map(([team, id]) => ({ team_id: Number(team), id: Number(id) }))
    // Written as a negation so that a key that is no number, which becomes NaN, is refused
    // together with 0 and negative ones.
    if (!changes.length || changes.some(({ team_id }) => !(team_id > 0))) return { state: formation_choice.bad_lineup }
    // An id of 0 passes, since it takes the formation off that lineup.
    if (changes.some(({ id }) => id && !own.arr_info_id.some((formation) => formation.id === id)))
      return { state: formation_choice.locked }
    const others = own.user_zf_m.filter(({ team_id }) => !changes.some((change) => change.team_id === team_id))
    // The whole list as it would be afterwards, untouched lineups included, because a change can
    // clash with one that was not sent.
    const used = [...others, ...changes.filter(({ id }) => id)]
    if (is_shared(used)) return { state: formation_choice.bad_lineup }
    // Swaps the contents and keeps the array itself, so whoever holds it sees the new choice.
    own.user_zf_m.splice(0, Number.POSITIVE_INFINITY, ...used)
    return { state: formation_choice.done, team_arr: asked }
  },

  CS_ZHENFA_DH: ({ way_id }, visit) => {
    const { arr_info_id: all } = formations(visit.player)
    const kind = kind_of(Number(way_id))
    if (!kind) return { state: formation_making.bad }
    // One formation for each kind, which is why way_id is enough to find it later.
    if (all.some(of_kind(way_id))) return { state: formation_making.twice }
    // Making a formation is paid as the step from level 0 to 1.
    const cost = level_ladder(kind).cost(0, 1)
    const refused = pay(visit, cost, formation_making)
    if (refused) return refused
    // One above the highest id in use: 1 and 4 lead to 5, and the first formation of all gets 1.
    const formation = { ...new_formation(), id: Math.max(0, ...all.map(({ id }) => id)) + 1, way_id: kind.id }
    all.push(formation)
    const [paid] = things(cost)
    const { id, level } = formation
    return {
      state: formation_making.done,
      way_id: kind.id,
      way_inf: { id, level },
      use_item_id: paid?.id,
      use_item_num: paid?.num,
    }
  },

  CS_ZHENFA_UP: ({ wf_id, level }, visit) =>
    of_hers(
      visit,
      ({ id }) => id === Number(wf_id),
      formation_growth.unknown,
      (own, kind) => {
        const ladder = level_ladder(kind)
        const target = Number(level)
        if (!above(own.level, target, ladder)) return { state: formation_growth.bad }
        const cost = ladder.cost(own.level, target)
        const refused = pay(visit, cost, formation_growth)
        if (refused) return refused
        own.level = target
        const [paid] = things(cost)
        return {
          state: formation_growth.done,
          wf_id: own.id,
          level: target,
          use_item_id: paid?.id,
          use_item_num: paid?.num,
        }
      },
    ),

  CS_ZHENFA_JINGLIAN_SHENGJI: ({ way_id, level }, visit) =>
    of_hers(visit, of_kind(way_id), formation_refining.unknown, (own, kind) => {
      const ladder = refine_ladder(kind)
      const target = Number(level)
      if (!above(own.refine_level, target, ladder)) return { state: formation_refining.failed }
      // This limit depends on the formation itself and not on the ladder, so it has an answer of
      // its own.
      if (target > refine_cap(own)) return { state: formation_refining.capped }
      const cost = ladder.cost(own.refine_level, target)
      const refused = pay(visit, cost, formation_refining)
      if (refused) return refused
      own.refine_level = target
      return { state: formation_refining.done, way_id: own.way_id, level: target, itemNum: things(cost)[0]?.num }
    }),

  CS_ZF_EYESJ: ({ way_id, num_id, type, level_to }, visit) =>
    of_hers(visit, of_kind(way_id), formation_eye.unknown, (own, kind) => {
      const eye = Number(num_id)
      // Eyes are numbered from 1 and stored from 0. A number outside the list, or something that
      // is no number, finds undefined and is refused below.
      const level = own.eye[eye - 1]
      if (level === undefined || !(eye <= EyeNum)) return { state: formation_eye.bad }
      const ladder = eye_ladder(kind, eye)
      // Asked before the target is worked out, so a full eye is answered as full and not as a bad
      // request.
      if (level >= ladder.top) return { state: formation_eye.top }
      const target = eye_target(visit, ladder, level, Number(type), Number(level_to))
      if (!above(level, target, ladder)) return { state: formation_eye.bad }
      const cost = ladder.cost(level, target)
      if (!take(visit, cost)) return { state: formation_eye.short }
      own.eye[eye - 1] = target
      const [paid] = cost
      return {
        state: formation_eye.done,
        way_id: own.way_id,
        num_id: eye,
        newLevel: target,
        costId: paid?.id,
        costNum: paid?.num,
      }
    }),

  CS_ZJUE_SJ: ({ way_id, level }, visit) =>
    of_hers(visit, of_kind(way_id), formation_art.unknown, (own, kind) => {
      const ladder = art_ladder(kind)
      const target = Number(level)
      if (!above(own.zhenjue_level, target, ladder)) return { state: formation_art.early }
      const cost = ladder.cost(own.zhenjue_level, target)
      const refused = pay(visit, cost, formation_art)
      if (refused) return refused
      own.zhenjue_level = target
      // Keyed by item id, unlike refining, which sends the number of the first item alone.
      const itemNum = Object.fromEntries(things(cost).map(({ id, num }) => [id, num]))
      return { state: formation_art.done, way_id: own.way_id, zhenjue_level: target, itemNum }
    }),

  CS_ZHENFA_CHONGZHI: ({ way_id, type: asked }, visit) =>
    of_hers(visit, of_kind(way_id), formation_reset.bad, (own, kind) => {
      const type = Number(asked)
      // An unknown type has to stop here, since give_back and the branches below would take it for
      // the art.
      if (!reset[type]) return { state: formation_reset.bad }
      // Worked out from the present levels, so it must come before they are set back.
      const back = give_back(own, kind, type)
      if (!back.length) return { state: formation_reset.needless }
      // A new formation supplies the starting values, so a reset one matches one just made in that
      // branch.
      const { eye, refine_level, zhenjue_level } = new_formation()
      if (type === reset.refining) own.refine_level = refine_level
      else if (type === reset.eyes) own.eye = eye
      else own.zhenjue_level = zhenjue_level
      give(visit, back)
      return { state: formation_reset.done, way_id: own.way_id, type }
    }),

  CS_ZHENFA_SUIPIAN_DH: ({ patch_id, patch_num }, visit) => {
    const fragment = Number(patch_id)
    const num = Number(patch_num)
    // The fragment must belong to a kind that allows the exchange; the id sent is not taken as it
    // is.
    if (!rows('WAR_LAYOUT').some((kind) => is_convertible(kind) && fragment_of(kind.id) === fragment))
      return { state: soul_exchange.bad }
    if (!take(visit, [item(OZ_ITEM.qzhpo, 1)], num)) return { state: soul_exchange.short }
    give(visit, [item(fragment, num)])
    return { state: soul_exchange.done, patch_num: num }
  },

  CS_ZHENFAJJ_JJ: ({ type: asked }, visit) => {
    const type = Number(asked)
    const { zhenfa_jjie: lines } = formations(visit.player)
    // A line she has not begun is built here but joins her list only after the payment, so a
    // refused request leaves no empty line behind.
    const line = lines.find(({ en_id }) => en_id === type) ?? { ...new_barrier(), en_id: type }
    const ladder = barrier_ladder(type)
    if (line.en_level >= ladder.top) return { state: barrier_growth.top }
    const cost = sum(ladder.cost(line.en_level, line.en_level + 1))
    if (!take(visit, cost)) return { state: barrier_growth.short }
    line.en_level++
    if (!lines.includes(line)) lines.push(line)
    return { state: barrier_growth.done, type, update: { en_level: line.en_level }, cost_num: spent(things(cost)) }
  },
}
