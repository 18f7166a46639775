import { channel } from '#core/config/channel'
import { retrv } from '#core/facade/proxies'
import { keyed } from '#core/keyed'
import { itemtype } from '#core/names/items'
import { OZ_ITEM } from '#core/names/named-items'
import { OZ_NETS } from '#core/names/nets'
import { ApiTool } from '#core/tables/ApiTool'
import { fronts } from '#core/tools/fronts'
import { recharge } from '#core/tools/recharge'
import type { Award } from '../data/Awards'

const gold = (shuliang: number): Award[] => [{ type: itemtype.YBAO, shuliang }]
const item = (id: number, shuliang: number): Award => ({ type: itemtype.ITEM, id, shuliang })

/** What the cards bring at once, by the recharge that buys them. */
function card_awards(charge: number): Award[] | undefined {
  if (charge === 1) return gold(250)
  if (charge === 9 || charge === 24) return [item(OZ_ITEM.ltp, 28), item(OZ_ITEM.syd, 3), item(OZ_ITEM.xtcsu, 1)]
  if (charge === 19) return gold(channel.is_TW_channel() ? 3680 : 3480)
  return charge === 25 ? gold(3480) : undefined
}

/** Recharges that bring a pack, and what becomes of a pack once it was shown. */
const PACKS: readonly (readonly [recharge: number, shown: number])[] = [
  [10, 1],
  [11, 0],
  [20, 0],
]
const BOUGHT = 2

/** What a paid order brings beside its gold. Each is given once for each order that was credited. */
export class Purchases {
  /** The recharge that was bought last. */
  charge_id = 0
  /** Price > state of its pack: 2 is bought and not shown yet. */
  zhigou_libao: Record<string, number> = keyed()

  /** Gives what a card brings. False for any other purchase. */
  check_nhkq(): boolean {
    const awards = recharge.pay_zjb ? undefined : card_awards(Number(this.charge_id))
    if (awards) retrv('DataProxy').ud_reward_cb({ awards })
    return awards !== undefined
  }

  /** Gives the first pack that was bought and not shown. False when there is none. */
  check_zglb(): boolean {
    for (const [id, shown] of PACKS) {
      const money = ApiTool.getAPINode(recharge.recharge_json, { id })?.money ?? ''
      if (this.zhigou_libao[money] !== BOUGHT) continue
      this.zhigou_libao[money] = shown
      fronts.cs_data({ t: OZ_NETS.CS_ZGLB_SHOW, money })
      const things = recharge
        .get_c_zllb(id)
        .map((row) => ({ type: row.award_type, id: row.item_id, shuliang: row.num }))
      retrv('DataProxy').ud_reward_cb({ awards: things.reverse() })
      return true
    }
    return false
  }
}
