/*
 * Lists the states in which the reading room and its popups can be visited, each as a player plus
 * the taps that lead there. The room's states share one preparation, while the popups are opened
 * directly.
 */
import { item } from '#core/growth/cost'
import { member } from '#dev/member/member'
import type { Visit } from '#dev/server/define'
import { give } from '#dev/server/give'
import type { States } from '#engine/skin/States'

/** Tickets, and a quiz that is out of the way. */
const ready = (visit: Visit): void => void give(visit, item(1090, 20))

/**
 * The quiz may cover the screen on entry, so it is closed before the other taps are made, in the
 * order given.
 */
const room = (who: string, ...taps: string[]) =>
  member('WSFScreen', { who, prepare: ready, walk: (game) => game.tap('WSFDati.close_b', ...taps) })

export const states: States = {
  bosses: room('old1'),
  skills: room('old1', '首领'),
  first: room('m1'),
  contest: room('act525', '奇书试炼'),
  before: room('act525_soon', '奇书试炼'),
  over: room('act525_over', '奇书试炼'),
  quiz: member('WSFDati', { who: 'old1' }),
  question: member('WSFDati', { who: 'old1', walk: (game) => game.tap('应答') }),
  bonus: member('WSFJJAlert', { who: 'old1' }),
  talents: member('WSFTFXZAlert', { who: 'act525' }),
  ranking: member('WSFShowAlert', { who: 'act525' }),
  places: member('WSFQSRankAlert', { who: 'act525' }),
  zone: room('act525', '奇书试炼', '战区'),
  victories: room('old1', '排行'),
}
