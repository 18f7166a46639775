/*
 * Each case opens GemXQScreen on one worn gem and then plays its taps in the order given, so a
 * later tap can rely on the page that an earlier one opened.
 */
import { member } from '#dev/member/member'
import { casket } from '#dev/server/gems'
import type { States } from '#engine/skin/States'
import type { GemRecord } from '#hero/state/gems/record'

/** The gem that the member's first hero wears in that slot. */
const worn = (who: string, type: number, ...taps: string[]) =>
  member('GemXQScreen', {
    who,
    // The first match counts: a gem with a mid, the asked type and more than 2 stars, so each type
    // used below needs such a gem in the casket.
    param: ({ visit }) => ({
      gem_info: casket(visit.player).gems.find((gem) => gem.mid && gem.type === type && gem.star > 2) as GemRecord,
      info: { type },
    }),
    ...(taps.length && { walk: (game) => game.tap(...taps) }),
  })

export const states: States = {
  level: worn('old1', 1),
  stamp: worn('old1', 1, '神印'),
  levels: worn('old1', 5, '神羽', '一键升级'),
  star: worn('old1', 1, 'tab_ui > 升星'),
  fodder: worn('old1', 1, 'tab_ui > 升星', 'cost_list > 0/1'),
  talent: worn('old1', 1, 'tab_ui > 升星', '天赋属性'),
  effects: worn('old1', 1, 'tab_ui > 效果'),
  stages: worn('old1', 5, 'tab_ui > 效果', '神羽'),
  wash: worn('old1', 1, '洗练', '洗练稀有'),
  rare: worn('old1', 1, '洗练', '洗练稀有', 'rare_list > 选择', 'AlertView.ok_b', '洗练稀有'),
  washed: worn('old1', 1, '洗练', 'wash_b'),
  top: worn('top1', 1, 'tab_ui > 效果'),
}
