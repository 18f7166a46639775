/*
 * Lists the garden's views in the situations worth looking at, each as a member who opens a view
 * with a parameter, prepared data or a few taps.
 */
import { member } from '#dev/member/member'
import { working } from '#dev/palace/gardens'
import type { States } from '#engine/skin/States'

/**
 * `one_open` answers with building 1 alone, so the screen fills the other three with its closed
 * records. `nobody` and `workers` open the same screen, but only the second has `working` prepare
 * the building. Type 5 in `hive_risen` takes the hive's branch of the alert.
 */
export const states: States = {
  garden: member('YHYuanScreen'),
  one_open: member('YHYuanScreen', {
    answers: { CS_YHYUAN_DATA: { data: [{ building: 1, level: 1, exp: 0, award_num: 3, award_time: 0 }], full: 0 } },
  }),
  building: member('YHYuanAlert', { param: 1 }),
  dispatch: member('YHYuanZpAlert', { param: 1, walk: (game) => game.tap('cards.paged.list.0') }),
  question: member('YHYuanZpAlert', { param: 1, walk: (game) => game.tap('cards.paged.list.0', 'queding_b') }),
  nobody: member('YHYuanYzpScreen', { param: 2 }),
  workers: member('YHYuanYzpScreen', { param: 1, prepare: working }),
  worker: member('YHYuanYzpScreen', { param: 1, prepare: working, walk: (game) => game.tap('cards.paged.list.0') }),
  recall: member('YHYuanYzpScreen', {
    param: 1,
    prepare: working,
    walk: (game) => game.tap('cards.paged.list.0', '召回'),
  }),
  shop: member('YHYuanShopAlert', { who: 'top1' }),
  buy: member('YHYuanShopAlert', { who: 'top1', walk: (game) => game.tap('shop.list.0.buy_b') }),
  risen: member('YHYuanSJAlert', { param: { type: 1, lv1: 1, lv2: 2 } }),
  hive_risen: member('YHYuanSJAlert', { param: { type: 5, lv1: 3, lv2: 4 } }),
}
