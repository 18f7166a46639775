/*
 * Applies the server's answers about shining portraits, their stars and special portraits.
 * Refusals are mapped to texts; a success finds the person, writes the new values to the record,
 * takes what was used from the bag and then refreshes the views. If the person is not found, the
 * answers about choosing, resetting and stars stop there, with nothing taken. Special portraits
 * are kept as a list on `PalaceProxy` instead, and their dots are worked out again after each
 * unlocking.
 */
import { find_proxy, retrv } from '#core/facade/proxies'
import type { Replies } from '#core/names/messages'
import { answer, entry_by_state } from '#core/net/answer'
import { ApiTool } from '#core/tables/ApiTool'
import { awards } from '#core/tools/awards'
import { light } from '#core/tools/dots'
import { fronts } from '#core/tools/fronts'
import { get_item_num } from '#core/tools/owned'
import { change } from '../address'
import type { Person } from '../records'
import { portrait_state } from '../special_portraits'
import { show_linked_power } from './linked'
import { shine_choice, shine_exchange, shine_growth, shine_reset, special_portrait } from './outcomes'

/** What answers call a child. */
const CHILD = 1

/** A child by its id, a consort by her record's. */
function shown({ type, id, inc_id }: { type: number; id: number; inc_id: number }): Person | undefined {
  const palace = retrv('PalaceProxy')
  return type === CHILD ? palace.get_hz1_by_id(id) : palace.get_curr_mn(inc_id)
}

/** Entries of a JSON list; none where it is broken. */
function cards_in(text: string): { avatar: number; num: number }[] {
  try {
    const sent = JSON.parse(text)
    return Array.isArray(sent) ? sent.filter((card) => Number(card?.num) > 0) : []
  } catch {
    // A broken text counts as an empty list, so the exchange goes through without taking any
    // cards.
    return []
  }
}

/** The record is written before any view is told, so that what it draws is true. */
function starred(reply: Replies['SC_ZNSY_STAR' | 'SC_ZNSY_TSTAR'], field: 'shine_star' | 'shine_talent_star'): boolean {
  // Returns false when nobody is found, and callers must then stop before they take items or
  // refresh a view.
  const who = shown(reply)
  if (!who) return false
  change(who, { [field]: reply.up_star, hy_rate: reply.hy_rate ?? 0 })
  show_linked_power(who, true)
  return true
}

/**
 * Both kinds of star share these refusals; each answer adds only its own `done`.
 */
const REFUSED = {
  [shine_growth.bad]: 'znzban022',
  [shine_growth.bad_2]: 'err01',
  [shine_growth.top]: 'znzban023',
  [shine_growth.short]: 'znzban010',
  [shine_growth.gone]: 'peiyang011',
} as const

/** Shining portraits and their stars. */
export class Shine {
  set_znsy_state = answer<'SC_ZNSY_STATE'>({
    [shine_choice.bad]: 'znzban04',
    [shine_choice.nobody]: 'znzban05',
    [shine_choice.unowned]: 'znzban06',
    [shine_choice.short]: 'znzban07',
    [shine_choice.wrong_sex]: 'znzban08',
    [shine_choice.wrong_line]: 'znzban09',
    [shine_choice.too_young]: 'znzban034',
    [shine_choice.done]: (reply) => {
      const { avatar, equip_id: id, itemRemain, hy_rate = 0 } = reply
      const who = shown(reply)
      if (!who) return
      // A newly chosen portrait starts with one star and no talent stars, whatever the one before
      // it had.
      change(who, { shine_avatar: String(avatar), shine_star: 1, shine_talent_star: 0, hy_rate })
      // The answer tells how many are left, not how many were used, so the difference is taken
      // from the bag: 5 held and 3 left make 2 used. The count has to be read before the bag
      // changes.
      awards.check_xh([{ id, num: get_item_num(id) - itemRemain }])
      find_proxy('CangJingGeProxy')?.check_new_lihui(avatar)
      show_linked_power(who, true)
      fronts.fresh_view('sysx', 'HZhiTrainShineUI')
    },
    [shine_choice.twice]: 'znzban037',
    [shine_choice.gone]: 'peiyang011',
  })

  reset_znsy_state = answer<'SC_ZNSY_RESET'>({
    [shine_reset.needless]: 'znzban011',
    [shine_reset.gone]: 'peiyang011',
    [shine_reset.done]: [
      'znzban012',
      (reply) => {
        const who = shown(reply)
        if (!who) return
        // An empty `shine_avatar` means that no portrait is chosen, so both kinds of stars go back
        // to 0 with it.
        change(who, { shine_avatar: '', shine_star: 0, shine_talent_star: 0, hy_rate: reply.hy_rate ?? 0 })
        show_linked_power(who, false)
      },
    ],
  })

  znsy_upstar = answer<'SC_ZNSY_STAR'>({
    ...REFUSED,
    [shine_growth.done]: (reply) => {
      if (!starred(reply, 'shine_star')) return
      // Here `use_item_arr` maps item ids to counts, so several items can be used at once. An
      // empty array also works and takes nothing.
      awards.check_xh(Object.entries(reply.use_item_arr ?? {}).map(([id, num]) => ({ id, num })))
      fronts.fresh_view('sysx', 'HZhiTrainShineUI')
    },
  })

  znsy_uptstar = answer<'SC_ZNSY_TSTAR'>({
    ...REFUSED,
    [shine_growth.done]: (reply) => {
      if (!starred(reply, 'shine_talent_star')) return
      // For talent stars the same field names a single item by `equip_id` and `equip_num`, unlike
      // the map that ordinary stars bring. Without an id nothing is taken.
      const { equip_id: id, equip_num: num } = reply.use_item_arr ?? {}
      if (id) awards.check_xh([{ id, num }])
      fronts.fresh_view('sytfsx', 'HZhiTrainShineUI')
    },
  })

  znxy_cqstar = answer<'SC_ZNXY_CQSTAR'>({
    [shine_exchange.bad]: 'err01',
    [shine_exchange.short]: 'znzban031',
    [shine_exchange.done]: ({ avatar }) => {
      // `avatar` is a JSON text here, a list of portraits with counts. Each portrait is looked up
      // in LIHUIRES for the item that stands for it in the bag, and one without such an item is
      // passed over.
      for (const { avatar: sharp_id, num } of cards_in(avatar)) {
        const card = ApiTool.getAPINode('LIHUIRES', { sharp_id })?.equip_id
        if (card) awards.check_xh([{ id: card, num }])
      }
    },
  })

  /** Lights the special portraits of the game's own consorts that she can unlock. */
  check_tstj_red(): void {
    if (!ApiTool.getAPI2('SYSFZINFO')) return
    for (const row of ApiTool.getAPI('SYSFZINFO'))
      if (row.unlock_lihui_cost) light(`specialtj_${row.id}`, portrait_state(row) === 'ready')
  }

  specialtj_jfeng(reply: Replies['SC_SPECIALTJ_JF']): void {
    if (reply.state === special_portrait.done && reply.data) {
      // The new list is stored and the cost is taken before the dots are checked, so that they are
      // not judged by the state before the unlocking.
      retrv('PalaceProxy').specialtj_info = reply.data
      const [type, id = 0, num = 0] = reply.unlock_cost ?? []
      if (type) awards.check_xh([{ type, id, num }])
      this.check_tstj_red()
    }
    // Runs for every state, success included, since the text is chosen by the state itself.
    entry_by_state('tstj04')(reply)
  }
}
