/*
 * Draws one gift of the path with its arrow, price and button, and claims it on a tap. Drawing and
 * tapping go through the same two getters: one gives the standing of this gift, the other a
 * refusal that holds for the whole path. Both read Acty2Proxy at the moment of use, so a tap is
 * judged by what holds then and not by what was last drawn.
 */
import { retrv } from '#core/facade/proxies'
import { OZ_NETS } from '#core/names/nets'
import { Lang } from '#core/tables/Lang'
import { Tools } from '#core/tools/Tools'
import { row } from '#ui/base/view'
import { set_tishi } from '#ui/buttons/red_dot'
import { why_closed } from '../common/times'
import { type Gift, gift_state } from '../state/path/gifts'
import skin from './ActyTGCFRender.skin.xml'

export interface PlacedGift {
  gift: Gift
  /** Its place on the screen. */
  index: number
  /** Nothing comes after it. */
  isLast: boolean
}

/** The path leads right, down, down, left: by its place among four on the screen. */
const RIGHT = 0
const DOWN = [1, 2]
const LEFT = 3

/** A gift on the path. */
export class ActyTGCFRender extends row(skin)<PlacedGift> {
  override init_render(): void {
    this.oz_evter(this.claim_b, 'touchTap', () => this.claim())
  }

  override oz_dataChanged(): void {
    if (!this.data) return
    const { gift, index, isLast } = this.data
    const { standing: state, refusal } = this
    // Arrows repeat every four places: index 5 gives 1 and points down, index 7 gives 3 and points
    // left. The last gift shows none.
    const place = index % 4
    this.right_r.visible = !isLast && place === RIGHT
    this.down_r.visible = !isLast && DOWN.includes(place)
    this.left_r.visible = !isLast && place === LEFT
    this.face_p.source = state === 'ready' ? 'row-on_png' : 'row_png'
    this.name_t.text = gift.name
    this.cells.set_data(gift.normal_award, { has_get: state === 'claimed' })
    // A libao_val of 0 means a free gift. Otherwise the sum paid is capped at the price, so 50
    // paid towards 30 reads as 30 of 30.
    this.need_t.text = gift.libao_val
      ? Tools.format(Lang.path_paid, Math.min(this.paid, gift.libao_val), gift.libao_val)
      : Lang.path_free
    this.claim_b.label =
      state === 'unpaid' ? Lang.tylistbtn1[3] : Lang.tylistbtn1[{ claimed: 2, ready: 0, closed: 4 }[state]]
    // An unpaid gift keeps a bright button, because a tap on it opens the till. A dimmed one still
    // answers a tap with the reason.
    this.claim_b.dimmed = !!refusal || state === 'claimed' || state === 'closed'
    set_tishi(this.claim_b, !refusal && state === 'ready')
  }

  private get paid(): number {
    return retrv('Acty2Proxy').tgcf_pay
  }

  private get standing() {
    const gift = this.data?.gift
    return gift ? gift_state(gift, retrv('Acty2Proxy').tgcf_lq_arr ?? [], this.paid) : 'closed'
  }

  /** Why nothing can be had of the path now. */
  private get refusal(): string | undefined {
    const { tgcf_info } = retrv('Acty2Proxy')
    return tgcf_info && why_closed(tgcf_info)
  }

  private claim(): void {
    const { tgcf_actid = 0 } = retrv('Acty2Proxy')
    const { standing: state, data, refusal } = this
    // The refusal is asked first, so that a path that is over never sends her to the till for an
    // unpaid gift.
    if (refusal) Tools.float(refusal)
    else if (state === 'unpaid') Tools.open_till()
    else if (state === 'closed') Tools.float(Lang.path_closed)
    else if (state === 'claimed') Tools.float(Lang.acty_ty009)
    else if (data) Tools.cs_data({ t: OZ_NETS.CS_TGCF_LQ, act_id: tgcf_actid, gift_id: data.gift.id })
  }
}
