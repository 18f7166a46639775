import { Lang } from '#core/tables/Lang'
import { Tools } from '#core/tools/Tools'
import type { Claimable } from '#ui/awards/ClaimRender'
import { popup } from '#ui/base/view'
import skin from './GiftsAlert.skin.xml'

export interface Gifts {
  title: string
  banner: string
  note: string
  rows: readonly Claimable[]
  foot?: string | undefined
  /** What she must do before any of them is hers. */
  button?: { label: string; go(): void } | undefined
}

/** What is left of the stage's height beside the window's content. */
const AROUND = 280

export const to_recharge = () => ({ label: Lang.pay_to_shop, go: () => Tools.open_till() })

/** Gifts below a banner, which a payment or her registration opens. Each FRESH_VIEW asks for them again. */
export abstract class GiftsAlert extends popup(skin)<undefined> {
  protected abstract gifts(): Gifts

  override init_view_by_type(): void {
    this.oz_evter(this.go_b, 'touchTap', () => this.gifts().button?.go())
    this.fresh_cview()
  }

  override fresh_cview(): void {
    const { title, banner, note, rows, foot = '', button } = this.gifts()
    this.alert_title_t.text = title
    this.banner_p.source = banner
    this.note_t.text = note
    this.foot_t.text = foot
    this.foot_g.present = !!(foot || button)
    this.go_b.present = !!button
    this.go_b.label = button?.label ?? ''
    this.claims.set_data(rows)
    this.claims.maxHeight = this.height - AROUND - (this.body_g.height - this.claims.height)
  }
}
