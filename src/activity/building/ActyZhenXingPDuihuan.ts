/*
 * Splits the exchange rows of the current edition over two shelves by their type. Each row is
 * drawn by a renderer that takes the number already bought from the state of the tower.
 */
import { retrv } from '#core/facade/proxies'
import { ApiTool, type Row } from '#core/tables/ApiTool'
import { Lang } from '#core/tables/Lang'
import { Tools } from '#core/tools/Tools'
import type { Ware } from '#ui/trade/exchange'
import type { Shelf } from '#ui/trade/ShopUI'
import { WaresAlert } from '#ui/trade/WaresAlert'
import { Acty230DHRender } from '../lanterns/Acty230DHRender'
import { BUILDING } from '../state/building/rules'

/** Gives the coins of the draws, or takes them. */
const FOR_COINS = 1

class BuildExchangeRender extends Acty230DHRender {
  static override readonly S_NAME = 'BuildExchangeRender'

  protected override readonly event = BUILDING

  /**
   * The base builds the whole ware and only `bought` is replaced. The spread has to come first, or
   * the count of the base would win.
   */
  override look(row: Row<'ACTBUILDEX'>): Ware {
    return { ...super.look(row), bought: retrv('Acty2Proxy').zxp_duihuan[row.id] }
  }
}

/** Where the coins of the draws come from, and what else they buy. */
export class ActyZhenXingPDuihuan extends WaresAlert<Row<'ACTBUILDEX'>> {
  static override readonly S_NAME = 'ActyZhenXingPDuihuan'
  static override readonly oz_support = () => ['api.ACTBUILDEX']

  protected readonly title = Lang.build_swap
  protected override readonly renderer = BuildExchangeRender

  override init_view_by_type(): void {
    super.init_view_by_type()
    retrv('Acty2Proxy').seen_exchanges()
  }

  protected tabs(): Shelf<Row<'ACTBUILDEX'>>[] {
    // An edition without rows gives an empty array, so both shelves still stand, just without
    // wares.
    const rows = ApiTool.getAPINodes('ACTBUILDEX', { act_id: retrv('Acty2Proxy').edition }) ?? []
    const [coins, things] = Lang.build_swap_tabs
    const packs = { label: Lang.hd126[2], action: () => Tools.pop_view('ActyZXTDAlert') }
    // The two filters are opposites: a row of a type other than FOR_COINS lands on the second
    // shelf, so no row is lost or shown twice.
    return [
      { txt: coins, rows: rows.filter(({ type }) => type === FOR_COINS), button: packs },
      { txt: things, rows: rows.filter(({ type }) => type !== FOR_COINS) },
    ]
  }
}
