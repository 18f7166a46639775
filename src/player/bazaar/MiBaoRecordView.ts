/*
 * Turns the sales records held by `HeiShiProxy` into lines of time and text, newest first. The
 * mode in `adata` picks the sentence and the way a name is found: 3 for weapons, 2 for spirits,
 * anything else for goods.
 */
import { retrv } from '#core/facade/proxies'
import { itemtype } from '#core/names/items'
import type { SaleRecord } from '#core/names/messages/player'
import { ApiTool } from '#core/tables/ApiTool'
import { Lang } from '#core/tables/Lang'
import { Tools } from '#core/tools/Tools'
import type { Line } from '#ui/text/LineRender'
import { LinesAlert } from '#ui/text/LinesAlert'
import { HIGHEST_GRADE } from '../state/trading'

const SPIRITS = 2
const WEAPONS = 3

/**
 * A spirit without a row in the table gets an empty name instead of an error.
 */
function spirit_name(mid: number): string {
  const { elf_name = '', shine } = ApiTool.getAPINode('ELF', { id: mid }) ?? {}
  return `${shine ? Lang.elfcy027 : ''}${elf_name}`
}

/** What she has sold: goods, spirits or weapons. */
export class MiBaoRecordView extends LinesAlert<number> {
  static override readonly S_NAME = 'MiBaoRecordView'
  static override readonly oz_support = () => ['api.elf_cig', 'api.gem_cig']

  protected readonly title = Lang.market_records

  protected lines(): Line[] {
    // Sorting works in place, so a copy is sorted and the proxy's list keeps its order.
    const sales = [...retrv('HeiShiProxy').mibao_record_info].sort((a, b) => b.time - a.time)
    return sales.map((sale) => ({
      time: Tools.format_time(sale.time),
      text: Tools.format(Lang[this.adata === WEAPONS ? 'wqjy05' : 'mb0010'], sale.num, this.name_of(sale), sale.price),
    }))
  }

  /**
   * For goods `high_map` decides: 0 is an ordinary item, a value up to `HIGHEST_GRADE` is a map
   * and names its grade, and anything above marks a treasure. The upper bound must be tested
   * first, or treasures would be named as maps.
   */
  private name_of(sale: SaleRecord): string {
    if (this.adata === WEAPONS) return sale.name
    if (this.adata === SPIRITS) return spirit_name(sale.mid)
    if (sale.high_map > HIGHEST_GRADE) return Tools.get_item_name(itemtype.ZHENBAO, sale.sell_id)
    return sale.high_map
      ? Tools.get_item_name(itemtype.BAOTU, sale.high_map)
      : Tools.get_item_name(itemtype.ITEM, sale.sell_id)
  }
}
