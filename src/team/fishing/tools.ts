/*
 * Wires the five buttons that both fishing scenes share: four open a popup, the ranking sends a
 * request. The scene passes itself as host, so the listeners are registered through its own
 * oz_evter. Each tap passes through `when`, by which a scene can hold an action back.
 */
import { retrv } from '#core/facade/proxies'
import { OZ_NETS } from '#core/names/nets'
import { Tools } from '#core/tools/Tools'
import type { Button } from '#engine/kit/Button'
import type { BasicView } from '#ui/base/BasicView'
import { FISHING } from '../state/fishing/rules'
import { WISHES } from '../state/fishing/Wishes'

/** The buttons that both scenes of the event have. */
type Host = BasicView & Record<'rank_b' | 'shop_b' | 'bag_b' | 'boss_b' | 'wish_b', Button>

/** `when` says whether she may now. */
export function listen_tools(host: Host, when: (act: () => void) => void = (act) => act()): void {
  // `when` receives the action without its having run and must call it for anything to happen. The
  // default calls it at once.
  const on_tap = (button: Button, act: () => void): void => host.oz_evter(button, 'touchTap', () => when(act))
  on_tap(host.rank_b, () => Tools.cs_data({ t: OZ_NETS.CS_ZDDY_RANK, act_id: FISHING }))
  on_tap(host.shop_b, () => {
    // Read at the tap, not while wiring, so the shop opens with the id that holds then.
    const { act_open_id } = retrv('TeamFishProxy')
    Tools.pop_view('ActyTeamFishShopScreen', { act_open_id, net: [{ t: OZ_NETS.CS_ACTYXL_SHOP, act_open_id }] })
  })
  on_tap(host.bag_b, () =>
    Tools.pop_view('ZXSYPackageScreen', { act_id: FISHING, pop: 1, get_arr: retrv('TeamFishProxy').has_item_arr }),
  )
  on_tap(host.boss_b, () =>
    Tools.pop_view('FishTZAlert', {
      net: [
        { t: OZ_NETS.CS_ZDDY_INIT, tz: 1 },
        { t: OZ_NETS.CS_ZDDY_YZ_LOG, type: 1 },
      ],
    }),
  )
  on_tap(host.wish_b, () => Tools.pop_view('FishXYAlert', { net: WISHES }))
}
