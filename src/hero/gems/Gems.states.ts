/*
 * Names the states in which the gem screens can be shown, each given by a screen, a member and the
 * taps that lead to it. Where a state needs more than the member owns, its data is prepared on the
 * server side first.
 */
import { member } from '#dev/member/member'
import type { Visit } from '#dev/server/define'
import { bag as things } from '#dev/server/handlers/bag'
import type { States } from '#engine/skin/States'

const bag = (who: string, ...taps: string[]) => member('GemScreen', { who, walk: (game) => game.tap(...taps) })

/** Enough of everything. */
function fill(visit: Visit): void {
  const own = things(visit.player)
  // Raises only the items that already have an entry in the bag; no new ids are added.
  for (const id of Object.keys(own)) own[Number(id)] = 99_999
}

export const states: States = {
  free: member('HeroGemScreen', { who: 'm1' }),
  bag: member('GemScreen', { who: 'top1' }),
  attributes: bag('top1', 'attr_b'),
  apart: bag('top1', '分解', '全选白色'),
  reborn: bag('top1', '重生'),
  one_key: bag('top1', '一键强化'),
  all_lines: member('GemScreen', { who: 'top1', prepare: fill, walk: (game) => game.tap('一键强化') }),
  strengthened: bag('top1', '一键强化', 'ok_b'),
  master: member('HeroGemScreen', { who: 'old1', walk: (game) => game.tap('大师') }),
  choose: member('HeroGemScreen', { who: 'old1', walk: (game) => game.tap('手镯') }),
}
