import { hero_name } from '#core/battle/lookup'
import { retrv } from '#core/facade/proxies'
import type { Request } from '#core/names/messages'
import { OZ_NETS } from '#core/names/nets'
import { rules } from '#core/tools/rules'
import { brawl_supplies } from '#pvp/state/brawl_rules'
import { SupplyCheckAlert } from '#stage/common/SupplyCheckAlert'

/** Supplies for one of her heroes in the brawl, by his seat. */
export class Acty500BJ2Alert extends SupplyCheckAlert {
  static override readonly S_NAME = 'Acty500BJ2Alert'
  static override readonly oz_support = () => ['api.KFLDEQUIP']

  protected readonly supplies = brawl_supplies

  protected hero_name(seat: number): string {
    return hero_name(retrv('JingJiProxy').brawler_mid(seat))
  }

  protected before(seat: number): Record<string, number> {
    const { brawl, brawlers } = retrv('JingJiProxy')
    const { hp = 0, max = 1 } = brawlers[seat] ?? {}
    return {
      ...rules.kfldsupply2attr(brawl.fed, true),
      hp_prc: (100 * hp) / max,
      mp: brawl.anger[seat - 1] ?? 0,
    }
  }

  protected request(seat: number, supply_id: string): Request {
    return { t: OZ_NETS.CS_KFLD_BJI, act_id: retrv('JingJiProxy').kfld_act_id, seat, supply_id }
  }
}
