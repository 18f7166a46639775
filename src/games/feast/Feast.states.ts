/*
 * Lists the states in which the feast's views can be shown, each with a member, a way to prepare
 * the visit and the taps that lead there. Most come from feast, which opens ZXSYScreen for act256
 * with a full bag and then taps its way on. The rest call member directly, because they differ in
 * the member, the preparation or the view.
 */
import { item } from '#core/growth/cost'
import { OZ_ITEM } from '#core/names/named-items'
import { OZ_NETS } from '#core/names/nets'
import { member } from '#dev/member/member'
import { act_run } from '#dev/server/calendar'
import type { Visit } from '#dev/server/define'
import { own_feast } from '#dev/server/feasts'
import { give } from '#dev/server/give'
import type { States } from '#engine/skin/States'

const DISHES = [91_111, 91_112, 91_113, 91_114, 91_115]
const FOOD = [91_101, 91_102, 91_103, 91_104, 91_105]

/**
 * Two of each dish and nine of each food go into the bag, so that states behind the kitchen and
 * the table have something to show.
 */
const well_off = (visit: Visit): void => {
  give(visit, [...DISHES.map((id) => item(id, 2)), ...FOOD.map((id) => item(id, 9)), item(91_120, 200)])
  give(visit, [item(10_913, 3), item(10_914, 3)])
}

/** Her own feast runs, and she has eaten something at another. */
function ill(visit: Visit): void {
  const run = act_run(visit, 256)
  // Both times count from the visit's own now, and ill (1500 on) lies before until (5000 on).
  // Without a run of 256 nothing is changed.
  if (run) Object.assign(own_feast(visit, run), { until: visit.now + 5000, ill: visit.now + 1500 })
}

const feast = (...taps: string[]) =>
  member('ZXSYScreen', {
    who: 'act256',
    param: { net: [{ t: OZ_NETS.CS_ZXSY_INIT, act_id: 256 }] },
    prepare: well_off,
    // With no taps the walk does nothing, and the screen stays as it opened.
    walk: (game) => (taps.length ? game.tap(...taps) : undefined),
  })

export const states: States = {
  ready: feast(),
  feasting: feast('开始宴席', 'ZXSYSetAlert.ok_b'),
  ill: member('ZXSYScreen', {
    who: 'act256',
    param: { net: [{ t: OZ_NETS.CS_ZXSY_INIT, act_id: 256 }] },
    prepare: ill,
  }),
  soon: member('ZXSYScreen', { who: 'act234_soon', param: { net: [{ t: OZ_NETS.CS_ZXSY_INIT, act_id: 234 }] } }),
  over: member('ZXSYScreen', { who: 'act245_over', param: { net: [{ t: OZ_NETS.CS_ZXSY_INIT, act_id: 245 }] } }),
  settings: feast('开始宴席'),
  tasks: feast('rwu_b'),
  feats: feast('cjiu_b'),
  kitchen: feast('schu_b'),
  cook: feast('schu_b', 'cook_b'),
  menu: feast('schu_b', 'menu_b'),
  food: feast('schu_b', 'food_b'),
  prizes: feast('jli_b'),
  titles: feast('jli_b', '限定称号'),
  host: feast('host_b'),
  next_host: feast('arrow_r', 'ckan_b'),
  notes: feast('jlu_b'),
  rank: feast('phang_b'),
  shop: feast('shop_b'),
  bag: feast('bbao_b'),
  guests: feast('jlou_b'),
  friends: feast('jlou_b', '好友'),
  visit: feast('jlou_b', 'paged.list.0.first_b'),
  visit_kitchen: feast('jlou_b', 'paged.list.0.first_b', '后厨'),
  challenge: feast('shty_b'),
  gifts: feast('shty_b', 'gift_b'),
  mask: member('Acty527STJMAlert', {
    who: 'act256',
    param: { item_id: OZ_ITEM.stjm, chose: 0 },
    prepare: (visit) => give(visit, item(OZ_ITEM.stjm, 3)),
  }),
  poster: member('Acty245DLAlert', { who: 'act245' }),
  poster_pages: member('Acty283DLAlert', { who: 'act256' }),
}
