/*
 * Named states of the event shops, in three kinds. The alert states enter as a given member, who
 * gets coins beforehand, and open the team shop alert; the screen and supply states build their
 * view straight from specimen wares, packs and tasks. The builders for those return async
 * functions, so a view is made when its state is asked for, after open_content has finished.
 */
import { item } from '#core/growth/cost'
import { OZ_NETS } from '#core/names/nets'
import { member } from '#dev/member/member'
import type { Visit } from '#dev/server/define'
import { give } from '#dev/server/give'
import type { States } from '#engine/skin/States'
import { tasks } from '#ui/awards/specimens'
import { open_content } from '#ui/testing'
import type { Ware } from '#ui/trade/exchange'
import type { Shelf } from '#ui/trade/ShopUI'
import { pack, wares } from '#ui/trade/specimens'
import { EventShopScreen } from './EventShopScreen'
import { SupplyUI } from './SupplyUI'

class SpecimenScreen extends EventShopScreen<Ware, Shelf[]> {
  protected readonly title = '灯市'
  protected tabs = () => this.adata
}

const alert = (who: string, act_open_id: number, ...taps: string[]) =>
  member('ActyTeamShopAlert', {
    who,
    // 300 of the thing go to the player before the alert opens. `void` drops what give returns.
    prepare: (visit: Visit) => void give(visit, item(1163, 300)),
    param: { act_open_id, net: [{ t: OZ_NETS.CS_ACTYXL_SHOP, act_open_id }] },
    walk: (game) => game.tap(...taps),
  })

const screen = (tabs: Shelf[]) => async () => {
  await open_content()
  return new SpecimenScreen(tabs)
}

/**
 * `bought` decides how the tasks look: with 0 SupplyUI withholds those that are ready to claim,
 * with 1 it shows them as they are.
 */
const supply = (bought: number) => async () => {
  await open_content()
  const ui = new SupplyUI()
  ui.left = 0
  ui.right = 0
  ui.top = 130
  ui.bottom = 0
  ui.set_data({ ...pack, bought, picture: 'thing-chest_png', scene: 'scene-camp_jpg' }, tasks)
  return ui
}

export const states: States = {
  event: alert('act240', 9500),
  locked: alert('act240', 9500, '珍稀兑换'),
  pack: alert('act247', 24_700),
  over: alert('act240_over', 9500),
  screen: screen([{ rows: wares }]),
  screen_tabs: screen([
    { txt: '道具', rows: wares, note: '灯灭之前都能换' },
    { txt: '珍稀', rows: [] },
  ]),
  supply: supply(0),
  supply_bought: supply(1),
}
