/*
 * Walks from PalaceScreen to the list of suitors, to one of them, and to a captive made out of
 * that one's record.
 */
import { retrv } from '#core/facade/proxies'
import { fronts } from '#core/tools/fronts'
import { member } from '#dev/member/member'
import type { States } from '#engine/skin/States'

const after = (...taps: string[]) => member('PalaceScreen', { walk: (game) => game.tap('cxgsj_btn', ...taps) })

export const states: States = {
  today: after(),
  one: after('figure_p'),
  captive: member('PalaceScreen', {
    async walk(game) {
      await game.tap('cxgsj_btn', 'figure_p')
      const palace = retrv('PalaceProxy')
      // Id 0 is meant to match no offer, and qufu being there brings up the fates.
      palace.cur_cxgfz = { data: { ...palace.cur_cxgfz?.data, id: 0, qufu: 0 } }
      fronts.fresh_view(undefined, 'CXGongFzScreen')
    },
  }),
}
