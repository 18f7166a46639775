/*
 * Shows what a worship gives at her rank and sends it when nothing speaks against it. btn_click
 * handles the worship button itself and passes the other buttons on to the popup.
 */
import { retrv } from '#core/facade/proxies'
import { OZ_NETS } from '#core/names/nets'
import { Lang } from '#core/tables/Lang'
import { Tools } from '#core/tools/Tools'
import type { TouchEvent } from '#engine/display/TouchEvent'
import { popup } from '#ui/base/view'
import { rank_name } from '../state/temple/rank_rules'
import { rank_awards } from '../state/temple/worship_rules'
import skin from './TempleJBaiPop.skin.xml'

/** The daily worship, as long as no beast opens pools for it. */
export class TempleJBaiPop extends popup(skin)<undefined> {
  static override readonly S_NAME = 'TempleJBaiPop'
  static override readonly oz_support = () => ['api.TMJL', 'api.TAIMIAO', `data.${OZ_NETS.CS_TEMPLE_MAIN}`]

  override init_view_by_type(): void {
    this.fresh_cview()
  }

  override fresh_cview(): void {
    const rank = retrv('GameProxy').user_xlv
    const { can_jibai } = retrv('TempleProxy')
    this.rank_t.text = Tools.format(Lang.tm001, rank_name(rank))
    // Without a rank she sees the awards of rank 1.
    this.awards.set_data(rank_awards(Math.max(1, rank)))
    // At rank 0 the button is dimmed but the note stays away, since a missing rank is the reason
    // there and not a worship already done.
    this.done_t.present = rank > 0 && !can_jibai
    this.ok_b.dimmed = rank === 0 || !can_jibai
  }

  override btn_click(event: TouchEvent): void {
    if (event.currentTarget !== this.ok_b) {
      super.btn_click(event)
      return
    }
    // The dimmed button still takes taps, and this is where she is told why.
    const refusal = this.refusal
    if (refusal) Tools.float(refusal)
    else {
      this.close_self()
      Tools.cs_data({ t: OZ_NETS.CS_JIBAI_AWARD })
    }
  }

  private get refusal(): string {
    if (!retrv('GameProxy').user_xlv) return Tools.format(Lang.tm004, rank_name(1))
    return retrv('TempleProxy').can_jibai ? '' : Lang.tm033
  }
}
