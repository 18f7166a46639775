import type { Cost } from '#core/growth/cost'
import { itemtype } from '#core/names/items'
import type { Num } from '#core/names/messages/fields'
import { new_piece, release, SLOTS, slotted_in, socket, talent_cap, wear } from '#hero/state/gear/wearing'
import { JQ, kind_of, ladder_of, slot_cap, type Track, type WornLine, ZF } from '#hero/state/gear/worn_lines'
import { armouries } from '../armouries'
import type { Handlers, Visit } from '../define'
import { lacking, take } from '../give'
import { hero_of } from './heroes'

/** The state of each outcome: every request numbers them in its own way. */
type States<K extends string> = Readonly<Record<K | 'done', number>>

const paid = ([first]: Cost) => ({ cost_item_id: first?.id ?? 0, cost_item_num: first?.num ?? 0 })

/** What a player can do with one line. */
function desk(line: WornLine, visit: Visit) {
  const own = armouries(visit.player)[line.key]
  const piece_of = (id: Num) => own.infos[Number(id)]
  return {
    craft(id: Num, states: States<'unknown' | 'owned' | 'short'>): number {
      const kind = kind_of(line, id)
      if (!kind) return states.unknown
      if (piece_of(id)) return states.owned
      if (!take(visit, kind.unlock_cost)) return states.short
      own.infos[kind.id] = new_piece(kind)
      return states.done
    },

    put_on(id: Num, hero_id: Num, states: States<'no_hero' | 'unknown'>): number {
      const piece = piece_of(id)
      const hero = hero_of(visit.player, { id: hero_id })
      if (!hero) return states.no_hero
      if (!piece) return states.unknown
      wear(own, piece, hero.mid)
      return states.done
    },

    take_off(id: Num, states: States<'unknown' | 'free'>): number {
      const piece = piece_of(id)
      if (!piece) return states.unknown
      if (!piece.mid) return states.free
      release(own, piece)
      return states.done
    },

    /** One step, or up to the target: all of it or nothing. */
    raise(
      id: Num,
      track: Track,
      states: States<'unknown' | 'top' | 'short'> & { capped?: number; silver?: number },
      asked?: Num,
    ) {
      const piece = piece_of(id)
      if (!piece) return { state: states.unknown }
      const ladder = ladder_of(line, track, piece.id)
      const value = asked === undefined ? piece[track] + 1 : Math.trunc(Number(asked))
      if (value > ladder.top) return { state: states.top }
      if (track === 'talent_star' && value > talent_cap(piece)) return { state: states.capped }
      if (!(value > piece[track])) return { state: states.capped ?? states.top }
      const cost = ladder.cost(piece[track], value)
      if (!take(visit, cost))
        return { state: lacking(visit, cost)?.type === itemtype.YINBI ? states.silver : states.short }
      piece[track] = value
      return { state: states.done, value, cost }
    },

    open_slot(id: Num) {
      const piece = piece_of(id)
      if (!piece) return { state: 0 }
      if (piece.quality < line.slots_from || piece.hole_num >= SLOTS) return { state: 1 }
      const cost = line.slot_price(piece.hole_num + 1)
      if (!take(visit, cost)) return { state: 2 }
      piece.hole_num++
      return { state: 3 }
    },

    fill_slot(
      main_id: Num,
      id: Num,
      states: States<'no_main' | 'no_slot' | 'unknown' | 'same' | 'too_good'>,
      old?: Num,
    ): number {
      const main = piece_of(main_id)
      const piece = piece_of(id)
      if (!main?.mid) return states.no_main
      if (!piece) return states.unknown
      const held = slotted_in(own, main.id)
      if (held.includes(piece)) return states.same
      if (old === undefined ? held.length >= main.hole_num : !held.some((each) => each.id === Number(old)))
        return states.no_slot
      if (piece.quality > slot_cap(line, main.quality)) return states.too_good
      socket(own, main, piece, Number(old))
      return states.done
    },
  }
}

type Raised = ReturnType<ReturnType<typeof desk>['raise']>
const starred = ({ state, value, cost = [] }: Raised) => ({ state, newStar: value, ...paid(cost) })

const FILL = { no_main: 0, no_slot: 1, unknown: 2, same: 4, too_good: 5, done: 6 }

const wear_jq: Handlers['CS_JQ_UP'] = ({ jiqi_id, user_hero_id }, visit) => ({
  state: desk(JQ, visit).put_on(jiqi_id, user_hero_id, { no_hero: 0, unknown: 2, done: 3 }),
  jiqi_id: Number(jiqi_id),
  user_hero_id: Number(user_hero_id),
})

export const handlers: Handlers = {
  CS_JQ_JF: ({ jiqi_id }, visit) => ({
    state: desk(JQ, visit).craft(jiqi_id, { owned: 0, unknown: 1, short: 1, done: 2 }),
    jiqi_id: Number(jiqi_id),
  }),
  CS_JQ_UP: wear_jq,
  CS_JQ_GH: wear_jq,
  CS_JQ_DOWN: ({ jiqi_id }, visit) => ({
    state: desk(JQ, visit).take_off(jiqi_id, { unknown: 0, free: 1, done: 2 }),
    jiqi_id: Number(jiqi_id),
  }),
  CS_JQ_SJ({ jiqi_id, up_level }, visit) {
    const {
      state,
      value,
      cost = [],
    } = desk(JQ, visit).raise(jiqi_id, 'level', { unknown: 0, top: 1, short: 2, done: 3 }, up_level)
    return { state, jiqi_id: Number(jiqi_id), newLevel: value, ...paid(cost) }
  },
  CS_JQ_SX: ({ jiqi_id }, visit) => ({
    ...starred(desk(JQ, visit).raise(jiqi_id, 'star', { unknown: 0, top: 1, short: 2, done: 3 })),
    jiqi_id: Number(jiqi_id),
  }),
  CS_JQ_TFSX: ({ jiqi_id }, visit) => ({
    ...starred(
      desk(JQ, visit).raise(jiqi_id, 'talent_star', { unknown: 0, top: 1, capped: 2, short: 3, silver: 4, done: 5 }),
    ),
    jiqi_id: Number(jiqi_id),
  }),
  CS_JQGZ_UNLOCK: ({ jiqi_id }, visit) => desk(JQ, visit).open_slot(jiqi_id),
  CS_JQGZ_EQUIP: ({ jiqi_id, main_jiqi_id, user_hero_id }, visit) => ({
    state: desk(JQ, visit).fill_slot(main_jiqi_id, jiqi_id, FILL),
    jiqi_id: Number(jiqi_id),
    main_jiqi_id: Number(main_jiqi_id),
    user_hero_id: Number(user_hero_id),
  }),
  CS_JQGZ_CHANGE({ jiqi_id, main_jiqi_id, old_jiqi_id = 0, user_hero_id }, visit) {
    const states = { no_main: 0, unknown: 0, no_slot: 1, same: 1, too_good: 2, done: 3 }
    return {
      state: desk(JQ, visit).fill_slot(main_jiqi_id, jiqi_id, states, old_jiqi_id),
      jiqi_id: Number(jiqi_id),
      main_jiqi_id: Number(main_jiqi_id),
      old_jiqi_id: Number(old_jiqi_id),
      user_hero_id: Number(user_hero_id),
    }
  },

  CS_ZF_INFO: (_, { player }) => armouries(player).zf,
  CS_ZF_JF: ({ zhanfa_id }, visit) => ({
    state: desk(ZF, visit).craft(zhanfa_id, { done: 0, owned: 1, unknown: 2, short: 3 }),
    zhanfa_id: Number(zhanfa_id),
  }),
  CS_ZF_UP: ({ zhanfa_id, user_hero_id }, visit) => ({
    state: desk(ZF, visit).put_on(zhanfa_id, user_hero_id, { done: 0, no_hero: 1, unknown: 2 }),
    zhanfa_id: Number(zhanfa_id),
    user_hero_id: Number(user_hero_id),
  }),
  CS_ZF_DOWN: ({ zhanfa_id }, visit) => ({
    state: desk(ZF, visit).take_off(zhanfa_id, { done: 0, unknown: 1, free: 2 }),
    zhanfa_id: Number(zhanfa_id),
  }),
  CS_ZF_SJ({ zhanfa_id, up_level }, visit) {
    const states = { done: 0, unknown: 1, capped: 2, top: 3, short: 4 }
    const { state, value, cost = [] } = desk(ZF, visit).raise(zhanfa_id, 'level', states, up_level)
    const need = cost.map(({ type, id, num }) => ({ type, id, shuliang: num }))
    return { state, zhanfa_id: Number(zhanfa_id), up_level: value, need }
  },
  CS_ZF_SX: ({ zhanfa_id }, visit) => ({
    state: desk(ZF, visit).raise(zhanfa_id, 'star', { done: 0, unknown: 1, top: 2, short: 3 }).state,
  }),
  CS_ZF_TFSX: ({ zhanfa_id }, visit) => ({
    state: desk(ZF, visit).raise(zhanfa_id, 'talent_star', {
      done: 0,
      unknown: 1,
      top: 2,
      capped: 3,
      short: 4,
      silver: 5,
    }).state,
  }),
  CS_ZFGZ_UNLOCK: ({ zhanfa_id }, visit) => desk(ZF, visit).open_slot(zhanfa_id),
  CS_ZFGZ_EQUIP: ({ zhanfa_id, main_zhanfa_id }, visit) => ({
    state: desk(ZF, visit).fill_slot(main_zhanfa_id, zhanfa_id, FILL),
    zhanfa_id: Number(zhanfa_id),
    main_zhanfa_id: Number(main_zhanfa_id),
  }),
  CS_ZFGZ_CHANGE({ zhanfa_id, main_zhanfa_id, old_zhanfa_id = 0 }, visit) {
    const states = { no_main: 0, unknown: 1, no_slot: 2, same: 2, too_good: 3, done: 4 }
    return {
      state: desk(ZF, visit).fill_slot(main_zhanfa_id, zhanfa_id, states, old_zhanfa_id),
      zhanfa_id: Number(zhanfa_id),
      main_zhanfa_id: Number(main_zhanfa_id),
      old_zhanfa_id: Number(old_zhanfa_id),
    }
  },
}
