/*
 * Shows one proposal message and sends what she decides about it. The `type` in `adata` steers the
 * texts, the buttons and what `confirm` does. While a proposal is waiting, the same popup serves
 * both sides, and `is_asked` tells them apart. A newer message given to `fresh_cview` replaces
 * `adata`, so an open proposal can turn into the vow in place.
 */
import { Main } from '#core/Main'
import { OZ_NETS } from '#core/names/nets'
import { Lang } from '#core/tables/Lang'
import { date_text } from '#core/tools/periods'
import { Tools } from '#core/tools/Tools'
import { face_of, own_face } from '#social/state/face'
import { popup } from '#ui/base/view'
import { write_line } from '#ui/text/write_line'
import { type PairUpMessage, proposal } from '../state/pairs/records'
import skin from './Acty153Heart.skin.xml'

/** In `Lang.chat_btn0`. */
const AGREE = 0
const REFUSE = 1
const CONFIRM = 2
const SEND = 5
/**
 * Half of a pulse: 600 to fade to 0.6 and 600 back, so 1200 a round.
 */
const BEAT = 600

/** A proposal that she makes, answers or has been refused; or what two companions have vowed. */
export class Acty153Heart extends popup(skin)<PairUpMessage> {
  override init_view_by_type(): void {
    this.oz_evter(this.yes_b, 'touchTap', this.confirm)
    this.oz_evter(this.no_b, 'touchTap', () => this.answer(0))
    this.oz_tween(this.heart_p, { loop: true }).to({ alpha: 0.6 }, BEAT, 'sineBoth').to({ alpha: 1 }, BEAT, 'sineBoth')
    this.fresh_cview()
  }

  override fresh_cview(message?: PairUpMessage): void {
    if (message) this.adata = message
    // Without a `reply_time` the current time stands in, so the accepted text has a date to print.
    const { type, name, reply_time = Tools.s_time } = this.adata
    const own = own_face()
    // `user_id` has to come after the spread: in `adata` it is the proposer's, which is her own
    // when she is the one asking.
    const other = face_of({ ...this.adata, user_id: this.other_id })
    this.own_tx.show({ ...own, vip_bg: own.noble_id })
    this.other_tx.show({ ...other, vip_bg: other.noble_id })
    this.own_t.text = own.name
    this.other_t.text = name
    this.head_t.text = Lang.pair_heads[type]
    const date = date_text(reply_time, 'nyr')
    const from = this.is_asked ? name : own.name
    const [text, line] = {
      [proposal.waiting]: [`${Lang.acty15382}\n${Lang.acty15383}`, Tools.format(Lang.acty15384, from)],
      [proposal.declined]: [Tools.format(Lang.acty15387, name), ''],
      [proposal.accepted]: [Lang.acty15385, Tools.format(Lang.acty15386, date)],
    }[type]
    this.text_t.text = text
    write_line(this.line_t, line)
    this.draw_buttons()
  }

  /** Whoever has seen the vow is not shown it again. */
  override on_remove(): void {
    if (this.adata.type === proposal.accepted) this.answer()
  }

  private get is_asked(): boolean {
    return this.adata.to_id === Main.USER_ID
  }

  private get other_id(): number {
    // If 5 asks 71, the message has `user_id` 5 and `to_id` 71: on 71's screen this gives 5, on
    // 5's it gives 71.
    return this.is_asked ? this.adata.user_id : this.adata.to_id
  }

  /**
   * The refusing button is there just for a waiting proposal to her. Her own loses its send button
   * once it has a `msg_id`; a draft from a friend's row has 0 and can still be sent.
   */
  private draw_buttons(): void {
    const { type, msg_id } = this.adata
    const asked = type === proposal.waiting && this.is_asked
    this.no_b.present = asked
    this.no_b.label = Lang.chat_btn0[REFUSE]
    const labels = {
      [proposal.waiting]: Lang.chat_btn0[asked ? AGREE : SEND],
      [proposal.declined]: Lang.chat_btn0[CONFIRM],
    }
    this.yes_b.label = type === proposal.accepted ? Lang.pair_share : labels[type]
    // Hers is on its way.
    this.yes_b.present = type !== proposal.waiting || asked || !msg_id
  }

  /**
   * A vow is merely shared and closed here, as its reply goes out from `on_remove`. A refusal is
   * marked as seen, a proposal to her is agreed to, and her own draft is sent.
   */
  private confirm(): void {
    const { type, to_id } = this.adata
    if (type === proposal.accepted) {
      Tools.ts_share_game('shiyue')
      this.close_self()
    } else if (type === proposal.declined) this.answer()
    else if (this.is_asked) this.answer(1)
    else Tools.cs_data({ t: OZ_NETS.CS_153_SEND, to_id })
  }

  /** Without `is_agree` she has only seen it. */
  private answer(is_agree?: 0 | 1): void {
    // The check is against undefined because 0 is a refusal and must be sent, while a mere
    // sighting leaves the key out.
    const { msg_id, user_id: to_id } = this.adata
    Tools.cs_data({ t: OZ_NETS.CS_153_HANDLE, msg_id, to_id, ...(is_agree !== undefined && { is_agree }) })
  }
}
