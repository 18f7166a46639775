import { itemtype } from '#core/names/items'
import { OZ_NETS } from '#core/names/nets'
import { cs_data } from '#core/net/NetLoader'
import { Lang } from '#core/tables/Lang'
import type { Cell } from '#core/tables/rows/cells'
import type { AwardEntry } from '#core/tools/awards'
import { CountAlert, type CountOutcome, type CountQuestion } from '../common/CountAlert'

type Key = 'item_id' | 'id' | 'zinv_id' | 'to_id' | 'ex_id' | 'act_id' | 'step_id'

/** The request, the word on the button (an entry of `count_deeds`), and the keys that are sent with `num`. */
type Style = readonly [t: string, deed: 'use' | 'bestow' | 'gift' | 'donate' | 'exchange', ...keys: Key[]]

const STYLES = {
  use: [OZ_NETS.CS_PACK_USE_TILI_ITEM, 'use', 'item_id'],
  uselb: [OZ_NETS.CS_PACK_LIBAO_USE, 'use', 'item_id'],
  usecc: [OZ_NETS.CS_PACK_CHUANCHENG_USE, 'use', 'item_id'],
  wgmj: [OZ_NETS.CS_WGMJ_USE, 'use', 'item_id'],
  jjc: [OZ_NETS.CS_JJC_USE, 'use', 'item_id'],
  kfjjc: [OZ_NETS.CS_KFJJC_USE, 'use', 'item_id'],
  shangci: [OZ_NETS.CS_FZ_SCDJ, 'bestow', 'item_id', 'id', 'zinv_id'],
  gift: [OZ_NETS.CS_FRIEND_GIFT, 'gift', 'item_id', 'to_id'],
  juanx: [OZ_NETS.CS_TPXZ_JX, 'donate', 'item_id', 'id'],
  nsfdh: [OZ_NETS.CS_NSF_DUIHUAN, 'exchange', 'ex_id', 'act_id'],
  shengyudh: [OZ_NETS.CS_SPACEYU_DH, 'exchange', 'ex_id'],
  beastdh: [OZ_NETS.CS_GUARD_EQUIP_DH, 'exchange', 'ex_id'],
  shdh: [OZ_NETS.CS_WXACTY_DATA2_LQ, 'exchange', 'id', 'step_id'],
} satisfies Record<string, Style>

type UseStyle = keyof typeof STYLES

export interface UseParam extends Partial<Record<Key, Cell>> {
  item_id: Cell
  type?: number
  has: number
  style?: UseStyle
  /** No more than this. */
  c_max?: number
  /** Makes it an exchange: what one of the item costs. What she has of the item is no limit then. */
  xiaohao?: readonly AwardEntry[]
}

/** Uses, gives away or exchanges a number of an item. */
export class PackUseItemView extends CountAlert<UseParam> {
  static override readonly S_NAME = 'PackUseItemView'

  /** The server takes fewer than she thought. */
  override fresh_cview(body?: { c_max?: number }): void {
    if (body?.c_max !== undefined) this.limit(Math.min(this.question().most, body.c_max))
  }

  private get way(): Style {
    return STYLES[this.adata.style ?? 'use']
  }

  protected question(): CountQuestion {
    const { item_id: id, type = itemtype.ITEM, has, c_max, xiaohao } = this.adata
    const [, deed] = this.way
    const most = xiaohao ? Number(c_max) : Math.min(has, c_max ?? has)
    return { title: Lang.count_deeds[deed], button: Lang.count_deeds[deed], thing: { type, id }, most }
  }

  protected outcome(count: number): CountOutcome {
    const { item_id, type = itemtype.ITEM, xiaohao = [{ type, id: Number(item_id), num: 1 }] } = this.adata
    return { caption: Lang.xiaohao, sums: xiaohao.map(({ type, id, num }) => ({ type, id, num: num * count })) }
  }

  protected send(num: number): void {
    const [t, , ...keys] = this.way
    const fields = Object.fromEntries(keys.map((key) => [key, this.adata[key] ?? 0]))
    cs_data({ t, ...fields, num })
  }
}
