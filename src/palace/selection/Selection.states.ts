import { OZ_NETS } from '#core/names/nets'
import { xuanxiu_type } from '#core/names/palace'
import { member } from '#dev/member/member'
import type { States } from '#engine/skin/States'

const screen = (param: xuanxiu_type, ...taps: string[]) =>
  member('XXiuNewScreen', { who: 'top1', param, walk: (game) => game.tap(...taps) })

const things = (count: number) =>
  Array.from({ length: count }, (_, place) => ({ type: 4, id: 901 + (place % 4), shuliang: 1 + place }))

const result = (items: ReturnType<typeof things>) =>
  member('XXiuResAlert', {
    param: { items, again: { t: OZ_NETS.CS_XXIU_TYPE, type: xuanxiu_type.yuanfen, num: items.length } },
    walk: (game) => game.settle(4000),
  })

export const states: States = {
  usual: member('XXiuNewScreen'),
  silver: screen(xuanxiu_type.junzi),
  fate: screen(xuanxiu_type.yuanfen, 'figure_p'),
  odds: screen(xuanxiu_type.guoshi, 'odds_b'),
  boxes: screen(xuanxiu_type.suoyao),
  untold_boxes: member('XXiuNewScreen', { who: 'top1', foreign_tables: true, param: xuanxiu_type.suoyao }),
  claims: screen(xuanxiu_type.yuanfen, 'yfchengjiu_g'),
  fate_pack: screen(xuanxiu_type.yuanfen, 'yflibao_g'),
  silver_pack: screen(xuanxiu_type.junzi, 'jzlibao_g'),
  ten: result([...things(9), { type: 36, id: 213, shuliang: 1 }]),
  hundred: result(things(100)),
  hero: member('XXiuHeroAlert', { param: { id: 137, type: 4, num: 30 } }),
}
