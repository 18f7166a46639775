/*
 * Names the states in which the villa's views can be looked at during development. Each one opens
 * a view for a member or with given data, and some change the server's villa beforehand or tap
 * their way further in.
 */
import { OZ_NETS } from '#core/names/nets'
import { member } from '#dev/member/member'
import { find } from '#dev/member/screen'
import { HOUR } from '#dev/server/daily'
import { villa_of } from '#dev/server/villas'
import type { States } from '#engine/skin/States'

/**
 * The taps are made in their order: shop_b, 主题, theme_list.1, see_b leads from the shop over its
 * themes to the second theme and its preview. Without taps the screen stays as it opens.
 */
const villa = (...taps: string[]) =>
  member('BYScreen', { who: 'old1', walk: (game) => (taps.length ? game.tap(...taps) : undefined) })

export const states: States = {
  villa: villa(),
  magpies: member('BYScreen', {
    who: 'old1',
    prepare: (visit) => {
      // Sets the time 100 hours back, so that there are gifts to be seen.
      villa_of(visit).since -= 100 * HOUR
    },
  }),
  at_home: member('MyInfoView', { who: 'old1', walk: (game) => game.tap('by_ui.switch_ui', 'back_b') }),
  seated: member('BYScreen', {
    who: 'old1',
    walk: async (game) => {
      // Zooms in first, for the chair's place on the stage is worked out after that.
      await game.tap('近')
      const [chair] = find('unit210')
      if (chair) game.touch_at(chair.toStage(0, 20))
      // Leaves her time to reach the chair.
      await game.pass(4500)
    },
  }),
  first: member('BYScreen', { who: 'm1' }),
  furnishing: villa('furnish_b'),
  papers: villa('furnish_b', '墙纸'),
  in_hand: villa('furnish_b', 'panel.list.0'),
  plans: villa('furnish_b', 'plans_b'),
  shop: villa('shop_b'),
  themes: villa('shop_b', '主题'),
  theme: villa('shop_b', '主题', 'theme_list.1'),
  preview: villa('shop_b', '主题', 'theme_list.1', 'see_b'),
  hosts: villa('visit_b'),
  log: villa('log_b'),
  rename: villa('name_b'),
  rules: villa('sm_b'),
  gifts: villa('worth_b'),
  bought: member('FurnitureBuyAlert', { param: { id: 405, num: 1 } }),
  received: member('ZNQXDBYBuyAlert', {
    param: { awards: [102, 205, 303, 406].map((id) => ({ type: 43, id, num: 1 })) },
  }),
  saved: member('BYZXCGAlert', { param: { pre_hld: 160, new_hld: 3460 } }),
  detail: member('BYJJXqAlert', { param: 102 }),
  log_request: member('BYLogAlert', { param: { net: [{ t: OZ_NETS.CS_BY_LOG }] } }),
}
