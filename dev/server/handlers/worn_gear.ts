/*
 * Makes, wears, raises and slots the gear of two lines, JQ and ZF, with the same code. desk ties a
 * line to the player's store for it, and its methods take the outcome words of the request, so
 * both lines pass the same checks in the same order. The handlers choose the line, the words and
 * the names of the answer's fields. Pieces are found by the id of their kind, so a player has at
 * most one of each. What makes a piece or opens a slot is paid for before anything changes.
 */
import type { Num } from '#core/names/messages/fields'
import {
  art_exchange,
  art_growth,
  art_learning,
  art_removal,
  art_star,
  art_talent,
  art_wearing,
  contraption_exchange,
  contraption_growth,
  contraption_removal,
  contraption_wearing,
  piece_making,
  slot_filling,
  slot_opening,
  talent_step,
} from '#hero/state/gear/outcomes'
import { new_piece, release, SLOTS, slotted_in, socket, talent_cap, wear } from '#hero/state/gear/wearing'
import { JQ, kind_of, ladder_of, slot_cap, type Track, type WornLine, ZF } from '#hero/state/gear/worn_lines'
import { armouries } from '../armouries'
import type { Handlers, Visit } from '../define'
import { spent, spent_one, take } from '../give'
import { type Raised, type Raising, raise } from '../raise'
import { hero_of } from './heroes'

/** What the answer to a request says: each numbers its words in its own way. */
type Words<Word extends string, State> = Readonly<Record<Word | 'done', State>>

/** What a player can do with one line. */
function desk(line: WornLine, visit: Visit) {
  // piece_of gives undefined for what she does not have, and each method turns that into its own
  // word.
  const own = armouries(visit.player)[line.key]
  const piece_of = (id: Num) => own.infos[Number(id)]
  return {
    craft<State extends number>(id: Num, said: Words<'twice' | 'short', State> & { readonly bad?: State }): State {
      const kind = kind_of(line, id)
      // Requests without a word for an unknown kind hear that they are short.
      if (!kind) return said.bad ?? said.short
      if (piece_of(id)) return said.twice
      if (!take(visit, kind.unlock_cost)) return said.short
      own.infos[kind.id] = new_piece(kind)
      return said.done
    },

    // The hero is found by id, but the piece is tied to the hero's mid. If both hero and piece are
    // missing, the hero is named first.
    put_on<State extends number>(id: Num, hero_id: Num, said: Words<'no_hero' | 'unknown', State>): State {
      const piece = piece_of(id)
      const hero = hero_of(visit.player, { id: hero_id })
      if (!hero) return said.no_hero
      if (!piece) return said.unknown
      wear(own, piece, hero.mid)
      return said.done
    },

    take_off<State extends number>(id: Num, said: Words<'unknown' | 'unworn', State>): State {
      const piece = piece_of(id)
      if (!piece) return said.unknown
      // A set mid is what marks a piece as worn.
      if (!piece.mid) return said.unworn
      release(own, piece)
      return said.done
    },

    // Without the piece there is no level in the answer, only the state and an empty cost. Only
    // the level requests pass asked.
    raise<State extends number>(id: Num, track: Track, said: Raising<State> & Words<'unknown', State>, asked?: Num) {
      const piece = piece_of(id)
      if (!piece) return { state: said.unknown, cost: [] }
      // Talent stars alone have a limit that depends on the piece. The other tracks hand over no
      // cap.
      const cap = track === 'talent_star' ? talent_cap(piece) : undefined
      return raise(visit, { piece, track, ladder: ladder_of(line, track, piece.id), cap }, said, asked)
    },

    open_slot(id: Num) {
      const piece = piece_of(id)
      if (!piece) return { state: slot_opening.unknown }
      // Slots open only from a certain quality on, and no more than SLOTS of them.
      if (piece.quality < line.slots_from || piece.hole_num >= SLOTS) return { state: slot_opening.bad }
      // The price is that of the slot to be opened: with 1 open, slot 2 is paid for.
      const cost = line.slot_price(piece.hole_num + 1)
      if (!take(visit, cost)) return { state: slot_opening.short }
      piece.hole_num++
      return { state: slot_opening.done }
    },

    // Serves both filling and exchanging: a given old piece means an exchange. The order of the
    // checks decides which word she hears when several things are wrong.
    fill_slot<State extends number>(
      main_id: Num,
      id: Num,
      said: Words<'no_main' | 'no_slot' | 'unknown' | 'twice' | 'too_good', State>,
      old?: Num,
    ): State {
      const main = piece_of(main_id)
      const piece = piece_of(id)
      // Slots can be filled only in a piece that a hero is wearing, so a main piece without mid is
      // refused like a missing one.
      if (!main?.mid) return said.no_main
      if (!piece) return said.unknown
      const held = slotted_in(own, main.id)
      if (held.includes(piece)) return said.twice
      // Filling needs a free slot: with 2 open and 2 filled it is refused. An exchange needs none,
      // but the old piece must be in one of this main piece's slots.
      if (old === undefined ? held.length >= main.hole_num : !held.some((each) => each.id === Number(old)))
        return said.no_slot
      // The quality a slot takes depends on the line and on the main piece's own quality.
      if (piece.quality > slot_cap(line, main.quality)) return said.too_good
      // When filling, old is undefined and becomes NaN, which equals no id, so no piece is taken
      // for the one to replace.
      socket(own, main, piece, Number(old))
      return said.done
    },
  }
}

const starred = <State>({ state, level, cost }: Raised<State>) => ({ state, newStar: level, ...spent_one(cost) })

/** Who exchanges a piece in a slot hears less than who fills one. */
const JQ_EXCHANGE = {
  ...contraption_exchange,
  no_main: contraption_exchange.unknown,
  no_slot: contraption_exchange.unfit,
  twice: contraption_exchange.unfit,
}
/**
 * Unlike JQ, this line keeps its own word for a missing main piece.
 */
const ZF_EXCHANGE = { ...art_exchange, no_slot: art_exchange.unfit, twice: art_exchange.unfit }

/**
 * Putting on and changing over are the same act here, so both requests share this handler.
 */
const wear_jq: Handlers['CS_JQ_UP'] = ({ jiqi_id, user_hero_id }, visit) => ({
  state: desk(JQ, visit).put_on(jiqi_id, user_hero_id, contraption_wearing),
  jiqi_id: Number(jiqi_id),
  user_hero_id: Number(user_hero_id),
})

export const handlers: Handlers = {
  CS_JQ_JF: ({ jiqi_id }, visit) => ({
    state: desk(JQ, visit).craft(jiqi_id, piece_making),
    jiqi_id: Number(jiqi_id),
  }),
  CS_JQ_UP: wear_jq,
  CS_JQ_GH: wear_jq,
  CS_JQ_DOWN: ({ jiqi_id }, visit) => ({
    state: desk(JQ, visit).take_off(jiqi_id, contraption_removal),
    jiqi_id: Number(jiqi_id),
  }),
  // newLevel is the level that raise reports, not the one asked for. It is missing when the piece
  // is unknown.
  CS_JQ_SJ({ jiqi_id, up_level }, visit) {
    const { state, level, cost } = desk(JQ, visit).raise(jiqi_id, 'level', contraption_growth, up_level)
    return { state, jiqi_id: Number(jiqi_id), newLevel: level, ...spent_one(cost) }
  },
  CS_JQ_SX: ({ jiqi_id }, visit) => ({
    ...starred(desk(JQ, visit).raise(jiqi_id, 'star', contraption_growth)),
    jiqi_id: Number(jiqi_id),
  }),
  CS_JQ_TFSX: ({ jiqi_id }, visit) => ({
    ...starred(desk(JQ, visit).raise(jiqi_id, 'talent_star', talent_step)),
    jiqi_id: Number(jiqi_id),
  }),
  CS_JQGZ_UNLOCK: ({ jiqi_id }, visit) => desk(JQ, visit).open_slot(jiqi_id),
  CS_JQGZ_EQUIP: ({ jiqi_id, main_jiqi_id, user_hero_id }, visit) => ({
    state: desk(JQ, visit).fill_slot(main_jiqi_id, jiqi_id, slot_filling),
    jiqi_id: Number(jiqi_id),
    main_jiqi_id: Number(main_jiqi_id),
    user_hero_id: Number(user_hero_id),
  }),
  // The default of 0 keeps old from being undefined, so a request that names no old piece is still
  // checked as an exchange. It finds no piece 0 in a slot and is answered unfit.
  CS_JQGZ_CHANGE({ jiqi_id, main_jiqi_id, old_jiqi_id = 0, user_hero_id }, visit) {
    return {
      state: desk(JQ, visit).fill_slot(main_jiqi_id, jiqi_id, JQ_EXCHANGE, old_jiqi_id),
      jiqi_id: Number(jiqi_id),
      main_jiqi_id: Number(main_jiqi_id),
      old_jiqi_id: Number(old_jiqi_id),
      user_hero_id: Number(user_hero_id),
    }
  },

  // The line's whole store is the answer, as it is kept.
  CS_ZF_INFO: (_, { player }) => armouries(player).zf,
  CS_ZF_JF: ({ zhanfa_id }, visit) => ({
    state: desk(ZF, visit).craft(zhanfa_id, art_learning),
    zhanfa_id: Number(zhanfa_id),
  }),
  CS_ZF_UP: ({ zhanfa_id, user_hero_id }, visit) => ({
    state: desk(ZF, visit).put_on(zhanfa_id, user_hero_id, art_wearing),
    zhanfa_id: Number(zhanfa_id),
    user_hero_id: Number(user_hero_id),
  }),
  CS_ZF_DOWN: ({ zhanfa_id }, visit) => ({
    state: desk(ZF, visit).take_off(zhanfa_id, art_removal),
    zhanfa_id: Number(zhanfa_id),
  }),
  // This line tells its cost as a whole list, where JQ spreads the fields of spent_one.
  CS_ZF_SJ({ zhanfa_id, up_level }, visit) {
    const { state, level, cost } = desk(ZF, visit).raise(zhanfa_id, 'level', art_growth, up_level)
    return { state, zhanfa_id: Number(zhanfa_id), up_level: level, need: spent(cost) }
  },
  // Only the state is told here; the star reached and the cost are left out.
  CS_ZF_SX: ({ zhanfa_id }, visit) => ({
    state: desk(ZF, visit).raise(zhanfa_id, 'star', art_star).state,
  }),
  CS_ZF_TFSX: ({ zhanfa_id }, visit) => ({
    state: desk(ZF, visit).raise(zhanfa_id, 'talent_star', art_talent).state,
  }),
  CS_ZFGZ_UNLOCK: ({ zhanfa_id }, visit) => desk(ZF, visit).open_slot(zhanfa_id),
  CS_ZFGZ_EQUIP: ({ zhanfa_id, main_zhanfa_id }, visit) => ({
    state: desk(ZF, visit).fill_slot(main_zhanfa_id, zhanfa_id, slot_filling),
    zhanfa_id: Number(zhanfa_id),
    main_zhanfa_id: Number(main_zhanfa_id),
  }),
  // As with JQ, the default of 0 makes this an exchange even if no old piece is named.
  CS_ZFGZ_CHANGE({ zhanfa_id, main_zhanfa_id, old_zhanfa_id = 0 }, visit) {
    return {
      state: desk(ZF, visit).fill_slot(main_zhanfa_id, zhanfa_id, ZF_EXCHANGE, old_zhanfa_id),
      zhanfa_id: Number(zhanfa_id),
      main_zhanfa_id: Number(main_zhanfa_id),
      old_zhanfa_id: Number(old_zhanfa_id),
    }
  },
}
