import { OZ_NETS } from '#core/names/nets'
import { member } from '#dev/member/member'
import type { Visit } from '#dev/server/define'
import { give, item } from '#dev/server/give'
import type { States } from '#engine/skin/States'

const shop = (who: string, act_open_id: number, ...taps: string[]) =>
  member('ActyTeamShopAlert', {
    who,
    prepare: (visit: Visit) => void give(visit, item(1163, 300)),
    param: { act_open_id, net: [{ t: OZ_NETS.CS_ACTYXL_SHOP, act_open_id }] },
    walk: (game) => game.tap(...taps),
  })

export const states: States = {
  event: shop('act240', 9500),
  locked: shop('act240', 9500, '珍稀兑换'),
  pack: shop('act247', 24_700),
  over: shop('act240_over', 9500),
}
