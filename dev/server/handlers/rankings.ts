import { rank_type } from '#core/names/player'
import type { Handlers, Visit } from '../define'
import { power } from '../faces'
import { household } from '../household'
import { profile } from '../profile'
import { ranked, ranking } from '../ranks'
import { menagerie } from '../spirits'

const places = 50

/** What each ranking compares. */
const BOARDS: Record<number, (visit: Visit) => ReturnType<typeof ranked>> = {
  [rank_type.level]: (visit) => ranked(visit, (player) => profile(player).user_lv, { places }),
  [rank_type.power]: (visit) => ranked(visit, power, { places }),
  [rank_type.children]: (visit) =>
    ranking(visit, 'children', household(visit.player).children.length, { places, best: 120 }),
  [rank_type.spirits]: (visit) => ranking(visit, 'spirits', menagerie(visit.player).all.length, { places, best: 90 }),
  [rank_type.across]: (visit) => ranked(visit, power, { places, across: true }),
}

export const handlers: Handlers = {
  CS_RANK_INFO({ key_id }, visit) {
    const board = BOARDS[Number(key_id)]
    if (!board) return { state: 0 }
    const { rows, own } = board(visit)
    return { state: 1, key_id: Number(key_id), mynum: own.point, rows, own }
  },
}
