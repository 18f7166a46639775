/*
 * Shows the record of gifts of one channel, page by page. UnionProxy keeps the log; its count and
 * its way of asking are passed on untouched, while the records of a page become lines with a text
 * and a time.
 */
import { retrv } from '#core/facade/proxies'
import { itemtype } from '#core/names/items'
import type { GiftRecord } from '#core/names/messages/guild'
import { Lang } from '#core/tables/Lang'
import { Tools } from '#core/tools/Tools'
import type { Line } from '#ui/text/LineRender'
import { type LinePages, LinesAlert } from '#ui/text/LinesAlert'
import { type GiftChannel, thing_of } from '../state/gifts/channels'

/** What she has given or got in a channel. */
export class UnionPVPWheelLogAlert extends LinesAlert<{ channel: GiftChannel; type: number }> {
  static override readonly S_NAME = 'UnionPVPWheelLogAlert'

  protected get title(): string {
    return Lang.acty228_18[this.adata.type]
  }

  protected lines(): LinePages {
    const { channel, type } = this.adata
    // The one type picks the log, the title and the sentence, so the Lang lists must follow the
    // same order.
    const log = retrv('UnionProxy').gift_log(channel, type)
    const line = (gift: GiftRecord): Line => {
      const { name, num, time, time2 } = gift
      const thing = Tools.get_item_name(itemtype.ITEM, thing_of(channel, gift))
      // time2 steps in when time is 0 or missing.
      return {
        text: Tools.format(Lang.acty228_19[type], name, thing, num),
        time: Tools.format_time(time || time2, 'yrsf'),
      }
    }
    return { count: log.count, ask: log.ask, rows: (page) => log.rows(page)?.map(line) }
  }
}
