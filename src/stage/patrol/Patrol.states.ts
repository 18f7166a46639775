/*
 * Lists ready-made states of the patrol's views, so that each can be opened alone with a suitable
 * player. Most states of the screen come from two small builders, one walking by given taps and
 * one going to the season's tab. A state with a prepare step changes the player's data on the dev
 * server, and its walk then taps through the screen.
 */
import { item } from '#core/growth/cost'
import { member } from '#dev/member/member'
import type { Visit } from '#dev/server/define'
import { give } from '#dev/server/give'
import { handlers } from '#dev/server/handlers/duel_season'
import type { Climber } from '#dev/server/standings'
import type { States } from '#engine/skin/States'
import { arena_act } from '#pvp/state/arena_acts'

const ready = (visit: Visit): void => void give(visit, item(1087, 120))

const patrol = (who: string, ...taps: string[]) =>
  member('XBSScreen', { who, prepare: ready, walk: (game) => game.tap(...taps) })

/** She has stood high enough on the season's ladder to fight for points, too. */
function risen(visit: Visit): void {
  // Answered first and its reply dropped, because the lines below change the climber's record that
  // the handler works with.
  handlers.CS_KFJJC5_MAIN?.({ act_id: arena_act.patrols }, visit)
  const { own } = visit.player.corners.duel_climber_273 as { own: Climber }
  // The client reads this as patrols.best when it decides whether the tab of points may open.
  own.best = 40
}

/** The list of servers can be left after a while. */
const ZONE = 3500

const season = (who: string) => member('XBSScreen', { who, walk: (game) => game.tap('考核') })

export const states: States = {
  wave: patrol('m1'),
  hunt: patrol('old1', '征讨'),
  assessment: season('act273'),
  rivals: member('XBSScreen', {
    who: 'act273',
    prepare: risen,
    async walk(game) {
      await game.tap('考核')
      await game.settle(ZONE)
      await game.tap('进入战区', '十面开花')
    },
  }),
  before: season('act273_soon'),
  over: season('act273_over'),
  bonus: member('XBSKuaFuJJAlert', { who: 'act273' }),
  places: member('XBSKHPHShowScreen', { who: 'act273' }),
  ranking: member('XBSRankAlert', { who: 'old1' }),
  sum: member('XBSKSRESAlert', {
    who: 'old1',
    param: {
      name: '第27轮第2波',
      lines: ['挑战次数：3', '消耗次数：1'],
      awards: [{ type: 4, id: 1088, shuliang: 42 }],
    },
  }),
}
