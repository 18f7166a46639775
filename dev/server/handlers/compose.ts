/*
 * Makes new gems and treasures out of those a player owns: gems are composed or copied, treasures
 * are mixed or raised one step in quality. A request is first matched to a recipe or an owned
 * piece, then the price is taken, and only then does the casket change. This order lets a refusal
 * return early with nothing lost. The new piece is told in messages added to the visit, while the
 * returned state tells what was used up.
 */
import { itemtype } from '#core/names/items'
import { gem_composing, gem_copying, treasure_composing, treasure_infusing } from '#hero/state/gems/outcomes'
import {
  book_of,
  copied,
  copy_price,
  copyable,
  fills,
  heirs_of,
  inherited,
  mix_counts,
  recipes_for,
  silver_of,
  stacks_for,
  treasures_in,
} from '#hero/state/gems/recipes'
import type { GemRecord } from '#hero/state/gems/record'
import { infusing_price } from '#hero/state/gems/refining'
import { top_quality, treasure_record } from '#hero/state/gems/treasure'
import type { Handlers, Visit } from '../define'
import { casket, drop, gem_of, ids_of, new_gem, new_treasures, remove, single, told_gems } from '../gems'
import { give, pay, spent, stock, take } from '../give'

/** She gets a gem that is not as new. */
function hand_over(visit: Visit, kind: number, fields: Partial<GemRecord>, manner?: 'wait'): void {
  const gem = new_gem(visit.player, kind, fields)
  visit.add('SC_GEM_AWARD', { data: told_gems([gem]) })
  if (manner) visit.say('SC_DATA_AWARD', { awards: [{ type: itemtype.GEM, id: kind, shuliang: 1 }], type: manner })
}

export const handlers: Handlers = {
  CS_GEMCS_HC({ gem_str, extend_id, g_id }, visit) {
    const [row] = recipes_for(itemtype.GEM, Number(g_id))
    const chosen = ids_of(gem_str).flatMap((id) => gem_of(visit, id) ?? [])
    const base = chosen.find(({ id }) => id === Number(extend_id))
    if (!row || !base) return { state: gem_composing.bad }
    if (chosen.some(({ mid }) => mid)) return { state: gem_composing.worn }
    if (!fills(row, chosen) || !heirs_of(row, chosen).includes(base)) return { state: gem_composing.short }
    const book = book_of(row)
    // Payment comes before the gems are dropped, so a missing book or too little silver leaves the
    // chosen gems where they are.
    const refused = pay(visit, [book, silver_of(row)], {
      short: gem_composing.no_book,
      too_poor: gem_composing.too_poor,
    })
    if (refused) return refused
    drop(visit, chosen)
    hand_over(visit, row.equip_gem_inlay_id, inherited(base), 'wait')
    return {
      state: gem_composing.done,
      g_id: row.equip_gem_inlay_id,
      num: book.num,
      del_je: chosen.map(({ id }) => ({ g_inc_id: id })),
    }
  },

  CS_GEM_COPY({ gem_id, from }, visit) {
    const kind = Number(gem_id)
    const gem = gem_of(visit, from)
    // This one comparison also catches a gem that was not found and a kind that is not a number,
    // so below it the gem is known to exist.
    if (gem?.equip_gem !== kind) return { state: gem_copying.unknown }
    const cost = copy_price(kind)
    if (!cost.length || !copyable(kind, [gem]).length) return { state: gem_copying.unfit }
    if (!take(visit, cost)) return { state: gem_copying.short }
    hand_over(visit, kind, copied(gem))
    return { state: gem_copying.done, gem_id: kind, need: spent(cost) }
  },

  CS_ZHENBAO_MIX({ j_id, num, type }, visit) {
    // Fractions are cut off: 2.9 makes two, while 0.5 becomes 0 and is refused below, as is
    // anything that is not a number.
    const times = Math.trunc(Number(num))
    const row = recipes_for(itemtype.ZHENBAO, Number(j_id)).find(({ compose_type }) => compose_type === Number(type))
    if (!row || !(times > 0)) return { state: treasure_composing.bad }
    const counts = mix_counts(row, stock(visit), casket(visit.player).treasures)
    if (counts.book < times) return { state: treasure_composing.no_book }
    // The treasures are counted before take runs, so a lack of them costs neither books nor
    // silver.
    if (counts.treasures < times || !take(visit, [book_of(row), silver_of(row)], times))
      return { state: treasure_composing.short }
    const del_je = treasures_in(row).flatMap((material) => {
      // What is still needed is carried from stack to stack. With a need of 3 made twice, left
      // starts at 6; stacks of 4 and 5 then give 4 and 2, and a further stack gives nothing and is
      // not listed.
      let left = material.need * times
      return stacks_for(material, casket(visit.player).treasures).flatMap((stack) => {
        const taken = Math.min(left, stack.num)
        left -= taken
        if (taken) remove(visit, stack, taken)
        return taken ? { j_inc_id: stack.id, j_id: stack.j_id, num: taken } : []
      })
    })
    give(visit, [{ type: itemtype.ZHENBAO, id: row.equip_gem_inlay_id, num: times }], 'wait')
    return { state: treasure_composing.done, j_id: row.equip_gem_inlay_id, num: book_of(row).num * times, del_je }
  },

  CS_ZHENBAO_FS({ j_inc_id }, visit) {
    const stack = casket(visit.player).treasures.find(({ id, gem_id }) => id === Number(j_inc_id) && !gem_id)
    const kind = treasure_record(stack)
    // The top quality has to be refused here, because the step up below is simply the next j_id,
    // which is only right while a better one exists.
    if (!stack || !kind || kind.quality >= top_quality(kind.type)) return { state: treasure_infusing.unknown }
    const price = infusing_price(kind.j_id)
    if (!take(visit, [price])) return { state: treasure_infusing.short }
    const one = single(visit.player, stack)
    // A refined one keeps what it was refined with; any other joins those of its new kind.
    if (one.refine_exp) one.j_id++
    else remove(visit, one, 1)
    // Either the same piece under its new j_id or a newly made one, so back_inc_id may equal the
    // id she asked with.
    const better = one.refine_exp ? one : new_treasures(visit.player, kind.j_id + 1, 1)
    visit.add('SC_ZHENBAO_ADD', { data: [better] })
    const used = { type: itemtype.ZHENBAO, id: kind.j_id, j_inc_id: kind.id, num: 1 }
    return {
      state: treasure_infusing.done,
      need: [...spent([price]), used],
      back_id: better.j_id,
      back_inc_id: better.id,
    }
  },
}
