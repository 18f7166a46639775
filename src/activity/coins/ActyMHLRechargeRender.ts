import { retrv } from '#core/facade/proxies'
import { sum } from '#core/growth/cost'
import type { Row } from '#core/tables/ApiTool'
import { Lang } from '#core/tables/Lang'
import { pack_price } from '#core/tools/packs'
import { Tools } from '#core/tools/Tools'
import { type OfferedPack, PackRowRender } from '#ui/trade/PackRowRender'

/** Coins for each unit of money; what is beyond them is a gift. */
const RATE = 10

/** A pack of firefly coins. */
export class ActyMHLRechargeRender extends PackRowRender<Row<'LIBAO'>> {
  static override readonly S_NAME = 'ActyMHLRechargeRender'

  override look({ id, name, price, award }: Row<'LIBAO'>): OfferedPack {
    const { paid } = pack_price(price)
    const bonus = (sum(award)[0]?.num ?? 0) - paid * RATE
    return {
      id,
      name: bonus > 0 ? `${name}　${Tools.format(Lang.mhl_bonus, bonus)}` : name,
      award,
      price: paid,
      locked: retrv('Acty2Proxy').mhl_can_buy ? undefined : Lang.mhl_wordlist[3],
    }
  }
}
