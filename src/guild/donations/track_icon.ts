import { itemtype } from '#core/names/items'
import { Tools } from '#core/tools/Tools'
import { TRACK_ITEMS } from '../state/tracks'

/** By track; those behind them show what is donated. */
const SIGNS = ['banner', 'people', 'seal', 'sword', 'key', 'shield']

export function track_icon(track: number): string {
  const sign = SIGNS[track - 1]
  return sign ? `thing-${sign}_png` : Tools.get_item_res(itemtype.ITEM, TRACK_ITEMS[track])
}
