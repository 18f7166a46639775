import { lacking } from '#core/growth/cost'
import { Lang } from '#core/tables/Lang'
import type { AwardEntry } from '#core/tools/awards'
import { buy_pack, why_unsold } from '#core/tools/packs'
import { Tools } from '#core/tools/Tools'
import { left } from '#core/tools/wares'
import { resources } from '#engine/pictures/resources'
import { type Action, act } from '#ui/base/act'
import { widget } from '#ui/base/view'
import { write_line } from '#ui/text/write_line'
import type { OfferedPack } from './PackRowRender'
import skin from './PackUI.skin.xml'
import { bargain, limit_text, pack_tag } from './words'

export interface ShownPack extends OfferedPack {
  /** Somebody or something, and the scene behind. */
  picture: string
  scene?: string | undefined
  /** The line above its things. */
  note?: string | undefined
  /** A second way to it, such as a coupon. */
  other?: { price: AwardEntry; ask: Action } | undefined
}

/** From the picture to the first line. */
const GAP = 18
/** A picture is shown between these widths. */
const THING = 320
const PICTURE = 500
/** What is empty above a figure's head. */
const HEADROOM = 20

/** One gift pack, shown large. */
export class PackUI extends widget(skin) {
  private pack: ShownPack | undefined

  override pre_init(): void {
    this.oz_evter(this.buy_b, 'touchTap', () => this.pack && (this.pack.buy ?? buy_pack)(this.pack))
    this.oz_evter(this.other_b, 'touchTap', () => this.pay_other())
  }

  set_data(pack: ShownPack): void {
    this.pack = pack
    this.when_ready(() => {
      const { name, picture, scene = 'scene-palace_jpg', note = Lang.xslb0017 } = pack
      this.scene_p.source = scene
      this.name_t.text = name
      this.note_t.text = note
      this.things.set_data(pack)
      this.draw_terms(pack)
      this.stage_g.bottom = Number(this.offer_g.bottom) + this.offer_g.height + GAP
      this.draw_picture(picture)
    })
  }

  /** Whoever has too few coupons sees where there are more. */
  private pay_other(): void {
    const { price, ask } = this.pack?.other ?? {}
    const short = price && lacking([price])
    if (short) Tools.pop_view('GetWayView', short)
    else act(ask)
  }

  /** A figure stands behind the lower edge, which hides her feet; a thing floats in the middle. */
  private draw_picture(source: string): void {
    const { width = 1, height = 1 } = resources.size(source) ?? {}
    const scale = Math.min(Math.max(width, THING), PICTURE) / width
    const top = Math.max(-HEADROOM, (this.stage_g.height - height * scale) / 2)
    this.picture_p.source = source
    this.picture_p.width = width * scale
    this.picture_p.height = height * scale
    this.picture_p.top = top
    this.stage_g.clip = { x: 0, y: 0, width: this.stage_g.width, height: this.stage_g.height }
  }

  private draw_terms(pack: ShownPack): void {
    const { flag, old_price } = bargain(pack)
    const on_sale = left(pack) > 0 && !pack.locked
    const other = on_sale ? pack.other : undefined
    write_line(this.old_t, old_price)
    write_line(this.limit_t, pack.locked || (pack.tag ? '' : limit_text(pack)))
    this.time_t.set_data(pack.countdown)
    this.time_t.present = !!pack.countdown
    this.currentState = other ? 'two' : old_price || this.limit_t.text || pack.countdown ? '' : 'alone'
    this.flag.set_data(on_sale ? flag : '')
    this.buy_b.set_price(pack_tag(pack))
    this.buy_b.dimmed = !on_sale || !!why_unsold(pack)
    this.other_b.present = !!other
    if (other) this.other_b.set_price(other.price)
  }
}
