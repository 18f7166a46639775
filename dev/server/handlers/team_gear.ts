import { itemtype } from '#core/names/items'
import type { Num } from '#core/names/messages/fields'
import { ApiTool } from '#core/tables/ApiTool'
import {
  by_rank,
  in_use,
  type JointPiece,
  type JointTrack,
  joint_ladder,
  link_cap,
  new_joint_piece,
  set_in_use,
  slot_price,
} from '#hero/state/gear/team_gear'
import { talent_cap } from '#hero/state/gear/wearing'
import { collections } from '../collections'
import type { Handlers, Visit } from '../define'
import { give, lacking, take } from '../give'
import type { Player } from '../World'
import { heroes } from './heroes'
import { climb } from './pets'

const piece_of = ({ player }: Visit, id: Num): JointPiece | undefined => collections(player).hj_infos[id]

const places = (player: Player) => in_use<JointPiece>(collections(player).hj_infos)
const result = (player: Player) => places(player).map(({ id }) => ({ heji_id: id }))

const CAPS: Partial<Record<JointTrack, (piece: JointPiece) => number>> = { talent_star: talent_cap, yunling: link_cap }

type Refusals = Readonly<Record<'missing' | 'top' | 'capped' | 'short', number>> & { silver?: number }

/** Raises one line of a piece; `to` is by default the next step. */
function raise(visit: Visit, id: Num, track: JointTrack, states: Refusals, to?: Num) {
  const piece = piece_of(visit, id)
  if (!piece) return { state: states.missing }
  const ladder = joint_ladder(track, piece)
  const target = Number(to ?? piece[track] + 1)
  if (target <= ladder.top && target > (CAPS[track]?.(piece) ?? Infinity)) return { state: states.capped }
  const done = climb(visit, ladder, piece[track], target)
  if (done === 'none') return { state: states.top }
  if (done === 'short') {
    const silver = lacking(visit, ladder.cost(piece[track], target))?.type === itemtype.YINBI
    return { state: (silver && states.silver) || states.short }
  }
  piece[track] = done.level
  const [paid] = done.cost
  return { value: done.level, cost_item_id: paid?.id ?? 0, cost_item_num: paid?.num ?? 0 }
}

export const handlers: Handlers = {
  CS_HJ_JF: ({ heji_id }, visit) => {
    const own = collections(visit.player).hj_infos
    const row = ApiTool.getAPINode('HJMAIN', { id: Number(heji_id) })
    if (row && own[row.id]) return { state: 0 }
    if (!row || !take(visit, row.equip_cost)) return { state: 1 }
    own[row.id] = new_joint_piece(row)
    return { state: 2, heji_id: row.id }
  },

  CS_HJ_UP({ heji_id }, visit) {
    const piece = piece_of(visit, heji_id)
    const { hj_max } = collections(visit.player)
    if (!piece) return { state: 0 }
    if (!piece.slot) {
      const taken = places(visit.player).length
      if (taken >= hj_max) return { state: 1 }
      piece.slot = taken + 1
    }
    return { state: 2 }
  },

  CS_HJ_DOWN({ heji_id }, visit) {
    if (!piece_of(visit, heji_id)) return { state: 0 }
    const rest = places(visit.player).flatMap(({ id }) => (id === Number(heji_id) ? [] : id))
    set_in_use(collections(visit.player).hj_infos, rest)
    return { state: 2 }
  },

  CS_HJ_YJUP(_, { player }) {
    const { hj_infos, hj_max } = collections(player)
    const best = Object.values(hj_infos)
      .sort(by_rank(heroes(player)))
      .slice(0, hj_max)
    if (!best.length) return { state: 0 }
    set_in_use(
      hj_infos,
      best.map(({ id }) => id),
    )
    return { state: 1, result: result(player) }
  },

  CS_HJ_KONG: (_, visit) => {
    const own = collections(visit.player)
    const price = slot_price(own.hj_max + 1)
    if (!price) return { state: 0 }
    return take(visit, price) ? { state: 2, holeNum: ++own.hj_max } : { state: 1 }
  },

  CS_HJ_SJ: ({ heji_id, level }, visit) => {
    const states = { missing: 1, top: 2, capped: 2, short: 3 }
    const { value: newLevel, ...reply } = raise(visit, heji_id, 'level', states, level)
    return { state: 4, heji_id: Number(heji_id), newLevel, ...reply }
  },

  CS_HJ_YLSJ: ({ heji_id, level }, visit) => {
    const states = { missing: 1, top: 3, capped: 4, short: 5 }
    const { value: newYunlingLevel, ...reply } = raise(visit, heji_id, 'yunling', states, level)
    return { state: 0, heji_id: Number(heji_id), newYunlingLevel, ...reply }
  },

  CS_HJ_SX: ({ heji_id }, visit) => {
    const states = { missing: 0, top: 1, capped: 1, short: 2 }
    const { value: newStar, cost_item_id, cost_item_num, ...reply } = raise(visit, heji_id, 'star', states)
    const paid = { cost_equip_id: cost_item_id, cost_equip_num: cost_item_num }
    return { state: 3, heji_id: Number(heji_id), newStar, ...paid, ...reply }
  },

  CS_HJ_TFSX: ({ heji_id }, visit) => {
    const states = { missing: 0, top: 1, capped: 2, short: 3, silver: 4 }
    const { value: newStar, ...reply } = raise(visit, heji_id, 'talent_star', states)
    return { state: 5, heji_id: Number(heji_id), newStar, ...reply }
  },

  CS_HJ_CZ: ({ heji_id }, visit) => {
    const piece = piece_of(visit, heji_id)
    if (!piece) return { state: 0 }
    if (piece.level <= 1) return { state: 1 }
    give(visit, joint_ladder('level', piece).cost(1, piece.level))
    piece.level = 1
    return { state: 2, heji_id: piece.id, newLevel: 1 }
  },

  CS_HJ_YLCZ: ({ heji_id }, visit) => {
    const piece = piece_of(visit, heji_id)
    if (!piece) return { state: 1 }
    if (!piece.yunling) return { state: 2 }
    give(visit, joint_ladder('yunling', piece).cost(0, piece.yunling))
    piece.yunling = 0
    return { state: 0, heji_id: piece.id, newYunlingLevel: 0 }
  },
}
