import { member } from '#dev/member/member'
import type { Visit } from '#dev/server/define'
import { give, item } from '#dev/server/give'
import type { States } from '#engine/skin/States'

const ready = (visit: Visit): void => void give(visit, item(1087, 120))

const patrol = (who: string, ...taps: string[]) =>
  member('XBSScreen', { who, prepare: ready, walk: (game) => game.tap(...taps) })

export const states: States = {
  wave: patrol('m1'),
  hunt: patrol('old1', '征讨'),
  ranking: member('XBSRankAlert', { who: 'old1' }),
  sum: member('XBSKSRESAlert', {
    who: 'old1',
    param: {
      name: '第27轮第2波',
      lines: ['挑战次数 3', '消耗次数：1'],
      awards: [{ type: 4, id: 1088, shuliang: 42 }],
    },
  }),
}
