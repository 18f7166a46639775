import { retrv } from '#core/facade/proxies'
import { member } from '#dev/member/member'
import type { Visit } from '#dev/server/define'
import { give, item } from '#dev/server/give'
import type { States } from '#engine/skin/States'

const ready = (visit: Visit): void => void give(visit, item(1087, 120))

const patrol = (who: string, ...taps: string[]) =>
  member('XBSScreen', { who, prepare: ready, walk: (game) => game.tap(...taps) })

/** The list of servers can be left after a while. */
const ZONE = 3500

const season = (who: string) => member('XBSScreen', { who, walk: (game) => game.tap('考核') })

export const states: States = {
  wave: patrol('m1'),
  hunt: patrol('old1', '征讨'),
  assessment: season('act273'),
  rivals: member('XBSScreen', {
    who: 'act273',
    async walk(game) {
      await game.tap('考核')
      await game.settle(ZONE)
      await game.tap('进入战区')
      retrv('JingJiProxy').patrols.take({ best: 40 })
      await game.tap('十面开花')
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
