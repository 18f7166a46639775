import { retrv } from '#core/facade/proxies'
import { ApiTool } from '#core/tables/ApiTool'
import { Lang } from '#core/tables/Lang'
import { pack_price } from '#core/tools/packs'
import type { OfferedPack } from '#ui/trade/PackRowRender'
import type { Shelf } from '#ui/trade/ShopUI'
import { Acty146LibaoRender } from '../common/Acty146LibaoRender'
import type { PackRow } from '../common/packs'
import { BUILDING } from '../state/building/rules'
import { countdown_of } from '../state/entry'
import { FIXED } from '../state/wishes/packs'

/** In `Lang.master38`: what a pack for an awakening has in its name. */
const AWAKENING = 7
/** Packs without a choice come later, those that are put first earlier. */
const LATER = 2000
const EARLIER = 1000

function get_order({ price, hero_id, name, type, paixu }: PackRow): number {
  const first = hero_id || name.includes(Lang.master38[AWAKENING])
  return (first ? 0 : pack_price(price).paid) + (type === FIXED ? LATER : 0) - (paixu === 1 ? EARLIER : 0)
}

/** A gift pack of the tower. */
export class BuildPackRender extends Acty146LibaoRender {
  static override readonly S_NAME = 'BuildPackRender'

  override look(row: PackRow): OfferedPack {
    return { ...super.look(row), order: get_order(row) }
  }
}

export function pack_shelf(): Shelf<PackRow> {
  const run = retrv('Acty2Proxy').get_acty(BUILDING)
  const countdown = run && countdown_of(run)
  return { rows: ApiTool.getAPINodes('ACTY146_LIBAO', { act_id: BUILDING }) ?? [], ...(countdown && { countdown }) }
}
