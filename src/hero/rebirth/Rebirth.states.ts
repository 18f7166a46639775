/*
 * Lists states of the rebirth screen and of the exchange result for the dev tooling; the shared
 * walk picks a hero and ticks two groups.
 */
import type { Game } from '#dev/member/Game'
import { member } from '#dev/member/member'
import type { States } from '#engine/skin/States'

const ticked = (game: Game) => game.tap('unit_ui', 'hero_list.list.0', 'option_list.0', 'option_list.2')

export const states: States = {
  empty: member('HeroBornScreen'),
  ticked: member('HeroBornScreen', { walk: ticked }),
  question: member('HeroBornScreen', { who: 'top1', walk: (game) => ticked(game).then(() => game.tap('ok_b')) }),
  transfer: member('HeroBornScreen', {
    who: 'top1',
    // The first entry is tapped in both lists: the second list bars the giver, so it yields
    // another hero.
    walk: (game) => game.tap('信物转移', 'from_ui', 'hero_list.list.0', 'to_ui', 'hero_list.list.0'),
  }),
  transferred: member('HeroZSAlert', { who: 'top1', param: { id: 1, to_id: 2 } }),
  spirits: member('HeroBornScreen', { param: { type: 2 } }),
}
