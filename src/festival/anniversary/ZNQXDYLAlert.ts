/*
 * Lists the anniversary's looks and paper cuts in a fixed order and marks those she has. The list
 * is made of constants, so no table is asked for; `fresh_cview` checks ownership anew each time,
 * and the count and the ticks come from the same rows.
 */
import { retrv } from '#core/facade/proxies'
import { itemtype } from '#core/names/items'
import { Lang } from '#core/tables/Lang'
import { Tools } from '#core/tools/Tools'
import { popup } from '#ui/base/view'
import { CollectableRender } from './CollectableRender'
import skin from './ZNQXDYLAlert.skin.xml'

const LOOKS = [
  { type: itemtype.HICON, id: 2085 },
  { type: itemtype.TXK, id: 5066 },
  { type: itemtype.QPK, id: 6063 },
  { type: itemtype.TITLE, id: 8010 },
]
const PAPER_CUTS = [11_770, 11_771, 11_772, 11_773, 11_774].map((id) => ({ type: itemtype.ITEM, id }))

/**
 * Ownership is kept in three places: items are counted, titles are searched for in the player's
 * list, and the other looks are asked of `check_tx_has`.
 */
function is_hers({ type, id }: { type: itemtype; id: number }): boolean {
  const player = retrv('GameProxy')
  if (type === itemtype.ITEM) return Tools.get_item_num(id) > 0
  return type === itemtype.TITLE
    ? player.ex_title.some(({ title_id }) => title_id === id)
    : player.check_tx_has(type, id)
}

/** Collectables of the anniversary. */
export class ZNQXDYLAlert extends popup(skin)<void> {
  static override readonly S_NAME = 'ZNQXDYLAlert'

  override init_view_by_type(): void {
    this.alert_title_t.text = Lang.znq_entries.showcase
    this.list.renderer = CollectableRender
    retrv('ZNQ3Proxy').see('showcase')
    this.fresh_cview()
  }

  override fresh_cview(): void {
    const rows = [...LOOKS, ...PAPER_CUTS].map((thing) => ({ thing, has: is_hers(thing) }))
    // Four looks and five paper cuts make nine rows; if she has three of them, the text gets 3 and
    // 9.
    const { length } = rows.filter(({ has }) => has)
    this.count_t.text = Tools.format(Lang.znq_collected, length, rows.length)
    this.list.data = rows
  }
}
