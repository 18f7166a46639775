/*
 * Shows up to three lists of things under their headings, with a description below. Each record is
 * first brought to one cell shape by `cell`, then `fill` hands the cells to a list and hides that
 * list when it has none.
 */
import type { List } from '#engine/kit/List'
import type { TextRun } from '#engine/text/look'
import { dressed } from '#ui/base/view'
import { GNumRender } from '#ui/cells/GNumRender'
import type { ItemCellData } from '#ui/cells/ItemCellData'
import { colors } from '#ui/theme/colors'
import { write_line } from '../text/write_line'
import { ImageTip, type TipData } from './ImageTip'
import skin from './ItemsTip.skin.xml'

/** A thing as award lists and tables write it. */
type Thing = ItemCellData & { item_id?: ItemCellData['id']; award_type?: ItemCellData['type']; fb_sbei?: unknown }

export interface ItemsTipData extends TipData {
  name?: string
  items?: readonly Thing[]
  /** How many times as much there is, in words. */
  bs1?: string | number
  name2?: string
  name2flow?: TextRun[]
  items2?: readonly Thing[]
  name3?: string
  name3flow?: TextRun[]
  items3?: readonly Thing[]
  desc?: string | TextRun[]
}

const CELL = { chicun: 69, width: 69, no_num: true, no_tips: true, top: 72, di_size: 20, di_cor: colors.ivory }

/**
 * The other spelling counts only where the usual one is undefined: { item_id: 5, award_type: 2 }
 * becomes id 5, type 2, while a given `id` wins over `item_id`.
 */
const cell = ({ item_id, id = item_id, award_type, type = award_type, num, fb_sbei }: Thing): ItemCellData => ({
  ...CELL,
  id,
  type,
  num,
  sbei: fb_sbei,
})

/**
 * Null is taken like a missing list, which a default parameter alone would not do.
 */
function fill(list: List<ItemCellData>, things?: readonly Thing[] | null): void {
  list.renderer = GNumRender
  list.data = (things ?? []).map(cell)
  list.present = list.data.length > 0
}

/** What something holds or gives. */
export class ItemsTip extends dressed(ImageTip<ItemsTipData>, skin) {
  override init_view_by_type(): void {
    const { name, items, bs1 = '', name2, name2flow, items2, name3, name3flow, items3, desc } = this.adata
    write_line(this.name_t, name)
    write_line(this.bs_t, String(bs1))
    this.head_g.present = !!name || !!bs1
    fill(this.items_list as List<ItemCellData>, items)
    // A heading is written only when its list has things, and its runs win over the plain name.
    write_line(this.name2_t, items2?.length ? (name2flow ?? name2) : '')
    fill(this.items2_list as List<ItemCellData>, items2)
    write_line(this.name3_t, items3?.length ? (name3flow ?? name3) : '')
    fill(this.items3_list as List<ItemCellData>, items3)
    write_line(this.desc_t, desc)
    // Comes last, because the way left to scroll depends on everything written above.
    this.scrolls = this.sco.endV > 0
  }
}
