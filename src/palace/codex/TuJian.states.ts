import type { Game } from '#dev/member/Game'
import { member } from '#dev/member/member'
import type { States } from '#engine/skin/States'

const book = (param: number, ...taps: string[]) =>
  member('TuJianMainAlert', { param, who: 'old1', walk: (game: Game) => game.tap(...taps) })

export const states: States = {
  heroes: book(1),
  awakened: book(1, '霁形'),
  voice: book(1, '萧折枝'),
  lines: book(2),
  line: book(2, '朝晖'),
  portrait: book(2, '朝晖', '卖花郎'),
  consorts: book(4),
  spirits: book(5),
  spirit: book(5, '灯花猫'),
  treasures: book(6),
  clothes: member('TuJianClothAlert', { who: 'old1' }),
  hair: member('TuJianClothAlert', { who: 'old1', walk: (game) => game.tap('发型') }),
  ways: member('TuJianSMAlert', { param: 2 }),
}
