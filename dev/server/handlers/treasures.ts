/*
 * Opens seats in gems and moves treasures through setting in, removal, merging, refining and
 * melting. The player's casket is the shared state: a treasure there is a free stack, or it sits
 * in a gem and carries that gem's `gem_id`. The gem names it in turn in `j_inlay`, so both sides
 * have to change together. Handlers settle their refusals first, then pay or remove, and only then
 * create or alter treasures.
 */
import { seats } from '#core/battle/power/sources/seats'
import { type Cost, item } from '#core/growth/cost'
import type { Num } from '#core/names/messages/fields'
import { OZ_ITEM } from '#core/names/named-items'
import { ApiTool } from '#core/tables/ApiTool'
import { gems } from '#core/tools/gems'
import { is_wing } from '#hero/state/gems/gem_lines'
import { merge_plan, qualities_in } from '#hero/state/gems/merging'
import {
  merging_of_all,
  seat_opening,
  treasure_inlaying,
  treasure_melting,
  treasure_merging,
  treasure_refining,
  treasure_removal,
} from '#hero/state/gems/outcomes'
import type { GemRecord } from '#hero/state/gems/record'
import { DUST, dust_cost, dust_in, refine_at_once, treasure_curve } from '#hero/state/gems/refining'
import {
  has_skill_seat,
  is_tq_stone,
  kind_id,
  type SentTreasure,
  SKILL_SEAT,
  top_quality,
  treasure_record,
} from '#hero/state/gems/treasure'
import type { Handlers, Visit } from '../define'
import { casket, free_inlaid, gem_of, new_treasures, remove, single } from '../gems'
import { give, lacking, stock, take } from '../give'
import { json_entries } from '../json_entries'

/**
 * An inlay entry joins the treasure's own id and its kind, so `12_3004` gives 12. The 0 of an
 * emptied seat gives 0.
 */
const id_of = (entry: unknown): number => Number(String(entry).split('_')[0])

const treasure_of = ({ player }: Visit, id: Num): SentTreasure | undefined =>
  casket(player).treasures.find((each) => each.id === Number(id))

/**
 * A treasure that sits in a gem is answered as if it were not there, which keeps setting in,
 * merging and melting away from it.
 */
const free_stack = (visit: Visit, id: Num): SentTreasure | undefined => {
  const stack = treasure_of(visit, id)
  return stack?.gem_id ? undefined : stack
}

/** Why it cannot go into that seat. */
function refused(gem: GemRecord, stack: SentTreasure, place: number): 'unfit' | 'no_seat' | 'twice' | undefined {
  const type = treasure_record(stack)?.type ?? 0
  // `place` counts from 0, while SKILL_SEAT counts from 1 as the messages do.
  const special = place === SKILL_SEAT - 1
  // The skill seat and the tq stones belong to each other: a stone elsewhere is unfit, and so is
  // another treasure in that seat.
  if (is_tq_stone(type) !== special || (special && !has_skill_seat(gem))) return 'unfit'
  // A seat that the gem does not list counts as locked. The skill seat skips the lock, since
  // `has_skill_seat` has already answered for it.
  if (gem.j_inlay[place] || (!special && (seats(gem)[place]?.lock ?? true))) return 'no_seat'
  // One gem takes a type only once, whatever the quality of the two treasures.
  const held = seats(gem).map(({ j_id }) => treasure_record({ j_id })?.type)
  return held.includes(type) ? 'twice' : undefined
}

/** Refines one treasure; what comes from a stack of several is on its own from then on. */
function refine(visit: Visit, treasure: SentTreasure, num: number, cost: Cost) {
  // Read before anything changes: `one` may be this very record, and the flag at the end compares
  // the new level with the old one. The reply also has to name the stack that was asked for. If
  // refining stack 5 splits off treasure 9, `j_inc_id` is 5 and `j_inc_id_new` is 9; without a
  // split the latter is 0.
  const { id: j_inc_id, j_id, gem_id, refine_level } = treasure
  const one = gem_id ? treasure : single(visit.player, treasure)
  one.refine_exp += num
  one.refine_level = treasure_curve().level_of(one.refine_exp)
  return {
    state: treasure_refining.done,
    j_inc_id,
    j_id,
    gem_id,
    cost_item_id: DUST.id,
    cost_item_num: cost[0]?.num ?? 0,
    newLevel: one.refine_level,
    totalExp: one.refine_exp,
    j_inc_id_new: one === treasure ? 0 : one.id,
    flag: Number(one.refine_level > refine_level),
  }
}

export const handlers: Handlers = {
  CS_GEM_KONG({ gem_id }, visit) {
    const gem = gem_of(visit, gem_id)
    if (!gem) return { state: seat_opening.bad }
    if (is_wing(gem)) return { state: seat_opening.unfit }
    if (gem.kong_num >= gems.check_xqian_num(gem)) return { state: seat_opening.full }
    const cost = ApiTool.getAPINode('GEMHOLE', { quality: gem.quality })?.cost ?? 1
    if (!take(visit, [item(OZ_ITEM.liulichu, cost)])) return { state: seat_opening.short }
    gem.kong_num++
    return { state: seat_opening.done, gem_id: gem.id, item_n: stock(visit)(item(OZ_ITEM.liulichu, 0)) }
  },

  CS_ZHBAO_XQIAN({ gem_id, j_inc_id, seat }, visit) {
    const gem = gem_of(visit, gem_id)
    const stack = free_stack(visit, j_inc_id)
    if (!gem) return { state: treasure_inlaying.bad }
    if (!stack) return { state: treasure_inlaying.unknown }
    // Messages count seats from 1 and `j_inlay` from 0. A seat that is not a number finds no place
    // and is refused.
    const place = Number(seat) - 1
    const refusal = refused(gem, stack, place)
    if (refusal) return { state: treasure_inlaying[refusal] }
    // Splitting the stack already changes the casket, so it waits until the seat is accepted. From
    // here `one` is what the gem holds, while the reply's `j_inc_id` still names the stack.
    const one = single(visit.player, stack)
    one.gem_id = gem.id
    gem.j_inlay[place] = `${one.id}_${one.j_id}`
    const { j_id, refine_exp, refine_level } = one
    const inlaid = { gem_id: gem.id, j_id, j_inc_id: stack.id, seat: place + 1 }
    return { state: treasure_inlaying.done, ...inlaid, refine_exp, refine_level, j_inlay: [...gem.j_inlay] }
  },

  CS_ZHBAO_DOWN({ gem_id, seat, other }, visit) {
    const gem = gem_of(visit, gem_id)
    if (!gem) return { state: treasure_removal.bad }
    const place = Number(seat) - 1
    const inlaid = treasure_of(visit, id_of(gem.j_inlay[place]))
    // Catches an empty seat, where no treasure is found, as well as an entry whose treasure does
    // not belong to this gem.
    if (inlaid?.gem_id !== gem.id) return { state: treasure_removal.empty }
    const { id: xq_inc_id, j_id } = inlaid
    gem.j_inlay[place] = 0
    visit.add('SC_ZHENBAO_ADD', { data: free_inlaid(visit.player, [inlaid]) })
    const names = json_entries(String(other))
      .map(([, name]) => name)
      .join()
    return { state: treasure_removal.done, gem_id: gem.id, j_id, xq_inc_id, j_inlay: [...gem.j_inlay], other: names }
  },

  CS_ZHENBAO_SJIE({ j_inc_id, num }, visit) {
    const stack = free_stack(visit, j_inc_id)
    const merges = Math.trunc(Number(num))
    const kind = treasure_record(stack)
    if (!stack || !kind || !(merges > 0)) return { state: treasure_merging.bad }
    if (kind.quality >= top_quality(kind.type)) return { state: treasure_merging.top }
    // Two treasures make one of the next quality: 3 merges take 6 from the stack and add 3 of
    // `j_id + 1`. This relies on the kinds of a type having consecutive ids by quality, which is
    // why the top quality is refused first.
    if (stack.num < 2 * merges) return { state: treasure_merging.short }
    remove(visit, stack, 2 * merges)
    visit.add('SC_ZHENBAO_ADD', { data: [new_treasures(visit.player, stack.j_id + 1, merges)] })
    return { state: treasure_merging.done, num: merges, before_inc_id: stack.id, j_id: stack.j_id }
  },

  CS_ZHENBAO_HC({ type: asked }, visit) {
    const own = casket(visit.player)
    // Refined treasures stay out of the bulk merge, so their exp is not lost in it.
    const plain = own.treasures.filter(({ gem_id, refine_exp }) => !gem_id && !refine_exp)
    // The set drops a type that is named twice; otherwise the same stacks would be planned and
    // paid for twice.
    const plans = [...new Set(asked.split('|').map(Number))].map((type) => {
      const stack_of = (quality: number) => plain.find(({ j_id }) => j_id === kind_id(type, quality))
      return { type, stack_of, ...merge_plan(type, (quality) => stack_of(quality)?.num ?? 0) }
    })
    // A single type that yields nothing refuses the whole request, before any price is taken.
    if (!plans.length || plans.some(({ made }) => !qualities_in(made).length)) return { state: merging_of_all.short }
    const price = plans.map((plan) => plan.price)
    if (!take(visit, price)) return { state: merging_of_all.too_poor }
    for (const { type, stack_of, left } of plans)
      for (let quality = 1; quality <= top_quality(type); quality++) {
        const stack = stack_of(quality)
        // The plan says how many of each quality remain, so a stack changes by the difference:
        // with 7 held and 1 left, 6 go. A quality she had no plain stack of gets a new one.
        const num = left[quality] ?? 0
        if (stack) remove(visit, stack, stack.num - num)
        else if (num) new_treasures(visit.player, kind_id(type, quality), num)
      }
    return { state: merging_of_all.done, type: plans.map(({ type }) => type).join('|') }
  },

  CS_ZHENBAO_JL({ j_inc_id, bc_num }, visit) {
    const treasure = treasure_of(visit, j_inc_id)
    if (!treasure) return { state: treasure_refining.unknown }
    const curve = treasure_curve()
    // What the treasure can still absorb limits both the exp and the dust paid for it: with a top
    // total of 1000 and 940 reached, asking for 100 refines 60.
    const room = curve.total(curve.top) - treasure.refine_exp
    if (room <= 0) return { state: treasure_refining.top }
    // Input that is not a number becomes 0 and is answered as nothing chosen.
    const num = Math.min(room, Math.trunc(Number(bc_num)) || 0)
    if (num <= 0) return { state: treasure_refining.nothing_chosen }
    const cost = dust_cost(num)
    // Asked ahead of `take` to learn which item is missing, since too little dust and too little
    // of the rest of the price have different answers.
    const short = lacking(visit, cost)
    if (short) return { state: short.id === DUST.id ? treasure_refining.short : treasure_refining.too_poor }
    take(visit, cost)
    return refine(visit, treasure, num, cost)
  },

  CS_ZHENBAO_YJJL({ j_inc_id }, visit) {
    const treasure = treasure_of(visit, j_inc_id)
    if (!treasure) return { state: treasure_refining.unknown }
    const { num, level } = refine_at_once(treasure, stock(visit))
    // Refining at once has to gain a level; exp that would stay within the present one is not
    // spent.
    if (num <= 0 || level <= treasure.refine_level) return { state: treasure_refining.short }
    const cost = dust_cost(num)
    return take(visit, cost) ? refine(visit, treasure, num, cost) : { state: treasure_refining.too_poor }
  },

  CS_BAOCHEN_FJ({ equip_data }, visit) {
    const asked = json_entries(equip_data).map(([id, num]) => ({
      stack: free_stack(visit, id),
      num: Math.trunc(Number(num)),
    }))
    if (!asked.length) return { state: treasure_melting.nothing_chosen }
    const chosen = asked.flatMap(({ stack, num }) => {
      const kind = treasure_record(stack)
      return stack && kind && !is_tq_stone(kind.type) ? { stack, num, dust: num * dust_in(kind) } : []
    })
    // Unknown, inlaid and tq entries were dropped above, so a shorter list means that at least one
    // was not allowed. The request then fails as a whole, before any stack is touched.
    if (chosen.length < asked.length) return { state: treasure_melting.unfit }
    if (chosen.some(({ stack, num }) => !(num > 0 && num <= stack.num))) return { state: treasure_melting.short }
    for (const { stack, num } of chosen) remove(visit, stack, num)
    give(visit, [
      item(
        DUST.id,
        chosen.reduce((all, { dust }) => all + dust, 0),
      ),
    ])
    return {
      state: treasure_melting.done,
      equip_data: Object.fromEntries(chosen.map(({ stack, num }) => [stack.id, num])),
    }
  },
}
