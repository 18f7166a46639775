import { sum } from '#core/growth/cost'
import type { Cell } from '#core/tables/rows/cells'
import { choices, DAILY, declared_slots, fixed_awards, type PackRow, type PackState, UNCHOSEN } from '#core/tools/packs'
import { left } from '#core/tools/wares'
import { begins_anew } from './calendar'
import { day_of } from './daily'
import type { Visit } from './define'
import { give } from './give'
import { rows } from './rows'
import { corner, type Player } from './World'
import type { Sale } from './wares'

const packs = corner('packs', (): Record<number, { day: number; state: PackState }> => ({}))

/** Her choices and purchases of a pack, as replies tell them. `slots` as in `pack_states`. */
export function pack_state(visit: Visit, row: PackRow, slots = declared_slots): PackState {
  const { id: gift_id, act_id, buy_type } = row
  const own = packs(visit.player)
  const day = day_of(visit)
  own[gift_id] ??= { day, state: { gift_id, buy_type, buy_num: 0, gift_select: Array(slots(row)).fill(UNCHOSEN) } }
  const kept = own[gift_id]
  const is_new_run = begins_anew(visit, act_id, `pack ${gift_id}`)
  if (is_new_run || (kept.day !== day && buy_type === DAILY)) kept.state.buy_num = 0
  kept.day = day
  return kept.state
}

/** Those of an event. */
export const packs_of_act = (visit: Visit, act_id: number): PackState[] =>
  rows('ACTY146_LIBAO').flatMap((row) => (row.act_id === act_id ? pack_state(visit, row) : []))

/** By act: events whose packs open only when something has been reached. */
export const pack_locks = new Map<number, (visit: Visit, row: PackRow) => boolean>()

/** Has she bought it, as far as she has been told? Also while somebody else visits. */
export const has_bought = (player: Player, { id }: Pick<PackRow, 'id'>): boolean =>
  Number(packs(player)[id]?.state.buy_num) > 0

/** Fills a slot, counted from 1. Both numbers may come straight from a request; false where there is no such prize. */
export function choose_prize(visit: Visit, row: PackRow, slot: Cell, choice: Cell, slots = declared_slots): boolean {
  const { gift_select } = pack_state(visit, row, slots)
  const pool = Number(slot)
  const idx = Number(choice)
  if (!(pool - 1 in gift_select) || !choices({ api: row, pool })[idx]) return false
  gift_select[pool - 1] = idx
  return true
}

/** Hands over a pack that is free or has been paid for. `bad`: a slot is empty. */
export function deliver_pack(visit: Visit, row: PackRow, slots = declared_slots): Sale {
  const state = pack_state(visit, row, slots)
  const chosen = state.gift_select.map((idx, slot) => choices({ api: row, pool: slot + 1 })[idx])
  if (!left({ limit: row.buy_num, bought: state.buy_num })) return { outcome: 'sold_out', awards: [] }
  if (chosen.includes(undefined)) return { outcome: 'bad', awards: [] }
  state.buy_num++
  return { outcome: 'done', awards: give(visit, sum(fixed_awards(row), ...chosen)) }
}
