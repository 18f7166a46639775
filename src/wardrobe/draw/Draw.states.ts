/*
 * Lists named states of the draw's views, each made from a view name with parameters, a walk of
 * taps, or both. Most that start on the draw screen go through the screen helper, which passes its
 * taps on in order.
 */
import { member } from '#dev/member/member'
import { give } from '#dev/server/give'
import type { States } from '#engine/skin/States'

const screen = (...taps: string[]) => member('PickScreen', { walk: (game) => game.tap(...taps) })

export const states: States = {
  exchange: screen(),
  wish: screen('right_b'),
  custom: screen('定制'),
  odds: screen('sm_b'),
  wish_base: member('PickPool', { param: { type: 1 } }),
  wish_custom: member('PickPool', { param: { type: 2 } }),
  wished: member('PickPool', { param: { type: 2 }, walk: (game) => game.tap('翠翎冠', 'wish_b') }),
  chest: screen('main_b', '确定'),
  ten: screen('main_b', '确定', 'PickRes.bg_rect'),
  hundred: member('PickScreen', {
    // The screen helper takes taps alone, so a state that also needs a prepare step is written
    // out; void drops what give returns.
    prepare: (visit) => void give(visit, '4#1048#200'),
    walk: (game) => game.tap('last_b', '确定', 'PickRes.bg_rect'),
  }),
  shop: member('PickDH'),
  shop_clothes: member('PickDH', { walk: (game) => game.tap('服装') }),
  shop_things: member('PickDH', { walk: (game) => game.tap('道具') }),
  award: member('ClothesAward', { param: { cid: 4010 } }),
  complete: member('TZShowAlert2', {
    param: { id: 202, dress: [1010, 2010, 3010, 4010, 5010], name: '雀屏金翠', level: 6, type: 2 },
  }),
  coming: member('PreClothShowAlert', { param: { clothArr: [1005, 1007] } }),
}
