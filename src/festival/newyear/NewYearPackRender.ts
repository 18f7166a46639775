import { Acty146LibaoRender } from '#activity/common/Acty146LibaoRender'
import { CHOSEN, type PackRow, packs_of } from '#activity/common/packs'
import { retrv } from '#core/facade/proxies'
import { Lang } from '#core/tables/Lang'
import type { OfferedPack } from '#ui/trade/PackRowRender'

/** Has she bought another pack of the same event? */
const has_other = ({ id, act_id }: PackRow): boolean =>
  packs_of(act_id, CHOSEN).some((row) => row.id !== id && Number(retrv('Acty146Proxy').libao[row.id]?.buy_num) > 0)

/** A pack of New Year. Of all of them each player buys one. */
export class NewYearPackRender extends Acty146LibaoRender {
  static override readonly S_NAME = 'NewYearPackRender'

  override look(row: PackRow): OfferedPack {
    const pack = super.look(row)
    return has_other(row) ? { ...pack, locked: Lang.acty209_004 } : pack
  }
}
