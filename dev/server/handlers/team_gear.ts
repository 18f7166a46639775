/*
 * Lets a player make joint pieces, place them in her team, raise them and reset them. Her
 * collections hold the pieces by id and the number of places she has opened; which pieces are in
 * use is read from their slots. The four ways of raising share one function and differ in track,
 * states and field names of the answer. Where something is paid for, the record changes only after
 * the payment has gone through.
 */
import type { Num } from '#core/names/messages/fields'
import { ApiTool } from '#core/tables/ApiTool'
import {
  joint_growth,
  joint_lineup,
  joint_placing,
  joint_removal,
  joint_reset,
  joint_star,
  link_growth,
  link_reset,
  piece_making,
  place_opening,
  talent_step,
} from '#hero/state/gear/outcomes'
import {
  by_rank,
  type JointPiece,
  type JointTrack,
  joint_ladder,
  link_cap,
  new_joint_piece,
  set_in_use,
  slot_price,
} from '#hero/state/gear/team_gear'
import { talent_cap } from '#hero/state/gear/wearing'
import { collections, joint_team } from '../collections'
import type { Handlers, Visit } from '../define'
import { give, spent_one, take } from '../give'
import { type Raised, type Raising, raise } from '../raise'
import type { Player } from '../World'
import { heroes } from './heroes'

/**
 * Undefined for a piece that she has not made; handlers check this before they touch it.
 */
const piece_of = ({ player }: Visit, id: Num): JointPiece | undefined => collections(player).hj_infos[id]

const result = (player: Player) => joint_team(player).map((heji_id) => ({ heji_id }))

/**
 * Tracks not named here, `level` and `star`, are raised without a cap from this side.
 */
const CAPS: Partial<Record<JointTrack, (piece: JointPiece) => number>> = { talent_star: talent_cap, yunling: link_cap }

/**
 * Finds the piece, then leaves the climbing and paying to `raise`. For an unknown piece the cost
 * is an empty list, so callers can read state and cost the same way in both cases. `asked` is the
 * level she wants; the two star tracks leave it out.
 */
function raise_piece<State extends number>(
  visit: Visit,
  id: Num,
  track: JointTrack,
  said: Raising<State> & { readonly unknown: State },
  asked?: Num,
): Raised<State> {
  const piece = piece_of(visit, id)
  if (!piece) return { state: said.unknown, cost: [] }
  return raise(visit, { piece, track, ladder: joint_ladder(track, piece), cap: CAPS[track]?.(piece) }, said, asked)
}

export const handlers: Handlers = {
  CS_HJ_JF: ({ heji_id }, visit) => {
    const own = collections(visit.player).hj_infos
    const row = ApiTool.getAPINode('HJMAIN', { id: Number(heji_id) })
    // Tested before the payment, so a piece she already has costs nothing. An id that is not in
    // the table is answered as `short`.
    if (row && own[row.id]) return { state: piece_making.twice }
    if (!row || !take(visit, row.equip_cost)) return { state: piece_making.short }
    own[row.id] = new_joint_piece(row)
    return { state: piece_making.done, heji_id: row.id }
  },

  CS_HJ_UP({ heji_id }, visit) {
    const piece = piece_of(visit, heji_id)
    const { hj_max } = collections(visit.player)
    if (!piece) return { state: joint_placing.unknown }
    // A piece already placed keeps its slot, and the answer is still `done`.
    if (!piece.slot) {
      const taken = joint_team(visit.player).length
      if (taken >= hj_max) return { state: joint_placing.full }
      // With two pieces placed the new one gets slot 3. This is free only while the slots in use
      // run from 1 without gaps.
      piece.slot = taken + 1
    }
    return { state: joint_placing.done }
  },

  CS_HJ_DOWN({ heji_id }, visit) {
    if (!piece_of(visit, heji_id)) return { state: joint_removal.unknown }
    // Passes on those who stay, in their order. The id is made a number first, because the
    // comparison is strict and a string would match nothing.
    const rest = joint_team(visit.player).filter((id) => id !== Number(heji_id))
    set_in_use(collections(visit.player).hj_infos, rest)
    return { state: joint_removal.done }
  },

  CS_HJ_YJUP(_, { player }) {
    const { hj_infos, hj_max } = collections(player)
    // `Object.values` gives a new array, so sorting leaves her record alone. With fewer pieces
    // than places all of them are taken.
    const best = Object.values(hj_infos)
      .sort(by_rank(heroes(player)))
      .slice(0, hj_max)
    if (!best.length) return { state: joint_lineup.none }
    set_in_use(
      hj_infos,
      best.map(({ id }) => id),
    )
    return { state: joint_lineup.done, result: result(player) }
  },

  CS_HJ_KONG: (_, visit) => {
    const own = collections(visit.player)
    // Asks for the price of the next place: with 3 open, that of the 4th. No price means that
    // there is no such place.
    const price = slot_price(own.hj_max + 1)
    if (!price) return { state: place_opening.bad }
    // The count goes up only once the price is taken, and the answer carries the new number.
    return take(visit, price) ? { state: place_opening.done, holeNum: ++own.hj_max } : { state: place_opening.short }
  },

  CS_HJ_SJ: ({ heji_id, level }, visit) => {
    const { state, level: newLevel, cost } = raise_piece(visit, heji_id, 'level', joint_growth, level)
    return { state, heji_id: Number(heji_id), newLevel, ...spent_one(cost) }
  },

  CS_HJ_YLSJ: ({ heji_id, level }, visit) => {
    const { state, level: newYunlingLevel, cost } = raise_piece(visit, heji_id, 'yunling', link_growth, level)
    return { state, heji_id: Number(heji_id), newYunlingLevel, ...spent_one(cost) }
  },

  CS_HJ_SX: ({ heji_id }, visit) => {
    const { state, level: newStar, cost } = raise_piece(visit, heji_id, 'star', joint_star)
    // The client expects other names for the cost here than in the other three answers.
    const { cost_item_id: cost_equip_id, cost_item_num: cost_equip_num } = spent_one(cost)
    return { state, heji_id: Number(heji_id), newStar, cost_equip_id, cost_equip_num }
  },

  CS_HJ_TFSX: ({ heji_id }, visit) => {
    const { state, level: newStar, cost } = raise_piece(visit, heji_id, 'talent_star', talent_step)
    return { state, heji_id: Number(heji_id), newStar, ...spent_one(cost) }
  },

  CS_HJ_CZ: ({ heji_id }, visit) => {
    const piece = piece_of(visit, heji_id)
    if (!piece) return { state: joint_reset.unknown }
    if (piece.level <= 1) return { state: joint_reset.needless }
    // Must come before the level is set back, since the refund is read from it: from level 4 it
    // covers the steps from 1 to 4. Level 1 is the lowest, hence the start at 1 and the refusal
    // above.
    give(visit, joint_ladder('level', piece).cost(1, piece.level))
    piece.level = 1
    return { state: joint_reset.done, heji_id: piece.id, newLevel: 1 }
  },

  CS_HJ_YLCZ: ({ heji_id }, visit) => {
    const piece = piece_of(visit, heji_id)
    if (!piece) return { state: link_reset.unknown }
    if (!piece.yunling) return { state: link_reset.needless }
    // Links start at 0, not 1, so a piece with link level 1 already has a step to give back.
    give(visit, joint_ladder('yunling', piece).cost(0, piece.yunling))
    piece.yunling = 0
    return { state: link_reset.done, heji_id: piece.id, newYunlingLevel: 0 }
  },
}
