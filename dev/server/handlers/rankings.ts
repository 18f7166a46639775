/*
 * Answers requests for a ranking by looking up its kind in `BOARDS` and building it for the
 * visitor. It also registers a hall of fame, which takes its leaders from the same comparison of
 * power and adds their likes.
 */
import { rank_type } from '#core/names/player'
import { BEST_OF_SERVER } from '#guild/state/contest/rules'
import type { Handlers, Visit } from '../define'
import { power } from '../faces'
import { halls } from '../halls'
import { household } from '../household'
import { likes_of } from '../likes'
import { profile } from '../profile'
import { ranked, ranking } from '../ranks'
import { menagerie } from '../spirits'

const places = 50
/** So many are in the hall of fame, whose likes have this name. */
const FAMOUS = 10
/**
 * Serves as the hall's key and for looking up likes; if the two differed, likes given there
 * wouldn't be found.
 */
const BEST = 'best of the server'

/** What each ranking compares. */
const BOARDS: Record<number, (visit: Visit) => ReturnType<typeof ranked>> = {
  [rank_type.level]: (visit) => ranked(visit, (player) => profile(player).user_lv, { places }),
  [rank_type.power]: (visit) => ranked(visit, power, { places }),
  // Here only her own number is handed over, with `best` for the scale of the others; `ranked`
  // instead gets a function that measures any player.
  [rank_type.children]: (visit) =>
    ranking(visit, 'children', household(visit.player).children.length, { places, best: 120 }),
  [rank_type.spirits]: (visit) => ranking(visit, 'spirits', menagerie(visit.player).all.length, { places, best: 90 }),
  [rank_type.across]: (visit) => ranked(visit, power, { places, across: true }),
}

halls.set(BEST_OF_SERVER, (visit) => ({
  key: BEST,
  // A function, so the leaders are worked out when somebody asks for them.
  leaders: () =>
    ranked(visit, power, { places: FAMOUS }).rows.map((row) => ({
      ...row,
      gh_name: '',
      like_num: likes_of(visit.world, BEST, row.user_id),
    })),
}))

export const handlers: Handlers = {
  CS_RANK_INFO({ key_id }, visit) {
    const board = BOARDS[Number(key_id)]
    // An unknown kind gets an empty reply, without a state.
    if (!board) return {}
    const { rows, own } = board(visit)
    return { key_id: Number(key_id), mynum: own.point, rows, own }
  },
}
