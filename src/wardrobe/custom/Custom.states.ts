/*
 * Maps state names to openings of the custom clothes views; the last four share one setup through
 * growth and differ only in what is tapped, level tapping nothing.
 */
import { member } from '#dev/member/member'
import type { States } from '#engine/skin/States'

const growth = (...taps: string[]) =>
  member('ClothesCustStrengthAlert', { who: 'old1', param: 7, walk: (game) => game.tap(...taps) })

export const states: States = {
  first: member('ClothesCustomizeScreen'),
  in_battle: member('ClothesCustomizeScreen', { who: 'old1' }),
  lacking: member('ClothesCustomizeScreen', { walk: (game) => game.tap('仙侠') }),
  pieces: member('ClothesCustcollectAlert', { param: { suit_id: 10 } }),
  level: growth(),
  refine: growth('精炼'),
  renewal: growth('焕新'),
  mask: growth('面具'),
}
