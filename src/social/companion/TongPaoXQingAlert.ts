/*
 * Compares the appetite of both partners: lines builds the same two-line text, fullness over
 * number of foods fed, for each half of the answer and hands the pair to one widget.
 */
import type { Replies } from '#core/names/messages'
import type { Appetite } from '#core/names/messages/social'
import { Lang } from '#core/tables/Lang'
import { popup } from '#ui/base/view'
import skin from './TongPaoXQingAlert.skin.xml'

/**
 * The line break is part of the text, so both columns keep the same two rows.
 */
const lines = ({ full_level, feed_food_num }: Appetite): string =>
  `${Lang.tongpao011[0]}${full_level}\n${Lang.tongpao011[1]}${feed_food_num}${Lang.ge}`

/** What each of the two has brought to the table. */
export class TongPaoXQingAlert extends popup(skin)<Replies['SC_TONGPAO_XQING']['info']> {
  override init_view_by_type(): void {
    this.pair.set_data(lines(this.adata.me), lines(this.adata.other))
  }
}
