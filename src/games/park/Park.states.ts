/*
 * Names the states in which the park can be shown: its entrance, both kinds of game, the ranks and
 * the result. The helper starts at the entrance; the result is opened directly with numbers of its
 * own.
 */
import { item } from '#core/growth/cost'
import { OZ_NETS } from '#core/names/nets'
import { member } from '#dev/member/member'
import { give } from '#dev/server/give'
import type { States } from '#engine/skin/States'

const TICKET = 1162
/** Three, two, one. */
const BEGINS = 3000

const park = (...taps: string[]) =>
  member('SweetMainScreen', {
    who: 'act174',
    param: { net: [{ t: OZ_NETS.CS_SWEET_MAIN, act_id: 174 }] },
    // Without a ticket the challenge would not open.
    prepare: (visit) => give(visit, item(TICKET, 5)),
    walk: async (game) => {
      const [first, ...cards] = taps
      if (first) await game.tap(first)
      // Cards ignore taps until the count is over, so the walk waits before it turns the first.
      if (cards.length) await game.pass(BEGINS)
      if (cards.length) await game.tap(...cards)
    },
  })

export const states: States = {
  park: park(),
  trial: park('trial_b', 'card0'),
  challenge: park('play_b', 'card3'),
  rank: park('rank_b'),
  end: member('SweetResAlert', {
    param: { score: 530, longest: 4, time: 97, hero_score: [100, 0], award: '', back() {} },
  }),
}
