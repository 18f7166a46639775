import { member } from '#dev/member/member'
import type { States } from '#engine/skin/States'

const bag = (who: string, ...taps: string[]) => member('GemScreen', { who, walk: (game) => game.tap(...taps) })

export const states: States = {
  free: member('HeroGemScreen', { who: 'm1' }),
  bag: member('GemScreen', { who: 'top1' }),
  attributes: bag('top1', 'attr_b'),
  apart: bag('top1', '分解', '全选白色'),
  reborn: bag('top1', '重生'),
  one_key: bag('top1', '一键强化'),
  strengthened: bag('top1', '一键强化', 'ok_b'),
  master: member('HeroGemScreen', { who: 'old1', walk: (game) => game.tap('大师') }),
  choose: member('HeroGemScreen', { who: 'old1', walk: (game) => game.tap('手镯') }),
}
