/*
 * Asks how many of one item to spend on shortening a wait, then sends that count inside the
 * request the opener supplied. The limit depends on the clock and on the items owned, so it is
 * worked out anew at each reading: once to bound the question, and again when the answer is sent.
 */
import { itemtype } from '#core/names/items'
import type { Request } from '#core/names/messages'
import { OZ_ITEM } from '#core/names/named-items'
import { Lang } from '#core/tables/Lang'
import { Tools } from '#core/tools/Tools'
import { CountAlert, type CountOutcome, type CountQuestion } from '#player/common/CountAlert'
import { CountdownUI } from '#ui/text/CountdownUI'
import { items_needed, MINUTES } from '../state/childhood'

interface SpeedUp {
  /** The item. */
  id: number
  /** The end of what it shortens. */
  time: number
  /** It is sent with the count as its `num`. */
  request: Request
}

/** How many items shall shorten a rest or a childhood. */
export class HuaiyunAlert extends CountAlert<SpeedUp> {
  static override readonly S_NAME = 'HuaiyunAlert'

  /**
   * The smaller of what the time left can use and what is owned: 7 needed and 4 owned gives 4. It
   * can fall while the popup is open.
   */
  private get max_num(): number {
    const { id, time } = this.adata
    return Math.min(items_needed(id, time - Tools.s_time), Tools.get_item_num(id))
  }

  private get item_name(): string {
    return Tools.get_item_name(itemtype.ITEM, this.adata.id)
  }

  override init_view_by_type(): void {
    super.init_view_by_type()
    const { id, time } = this.adata
    const left_t = new CountdownUI()
    const caption = id === OZ_ITEM.smgl ? Lang.js11 : Lang.hg136
    this.has_t.parent?.addChild(left_t)
    left_t.set_data({ until: time, text: (left) => `${caption}：${Tools.format_second(left, { full: 1 })}` })
  }

  protected question(): CountQuestion {
    const { max_num: most, item_name: title, adata } = this
    // The count starts at its maximum.
    return { title, button: Lang.tylistbtn1[5], thing: { type: itemtype.ITEM, id: adata.id }, most, start: most }
  }

  protected outcome(num: number): CountOutcome {
    const { id } = this.adata
    // An item without an entry in MINUTES counts as 0 minutes; 3 items of 60 minutes give 180.
    const note = Tools.format(Lang.hg138, num * (MINUTES[id] ?? 0))
    return { caption: Lang.hg137, sums: [{ type: itemtype.ITEM, id, num }], note }
  }

  /** Time has passed since it opened: fewer may be needed now. */
  protected send(num: number): void {
    // Read once, so that the capped count and the checks below agree even if the clock moves on.
    const { max_num, item_name, adata } = this
    const request = { ...adata.request, num: Math.min(num, max_num) }
    this.close_self()
    if (!max_num) Tools.pop_view('AlertView', { param: Lang.hg140, btn_n: 1 })
    else if (num <= max_num) Tools.cs_data(request)
    else {
      // Reached when fewer are useful than were chosen: with 5 chosen and 3 still useful, the
      // player is asked first, and the request already carries 3.
      const param = Tools.format(Lang.hg139, max_num + Lang.ge + item_name, num)
      Tools.ask_first(param, request)
    }
  }
}
