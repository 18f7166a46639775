import type { AwardEntry } from '#core/tools/awards'
import { buy_pack, type Pack, pack_price, why_unsold } from '#core/tools/packs'
import { left } from '#core/tools/wares'
import { row } from '#ui/base/view'
import { set_tishi } from '#ui/buttons/red_dot'
import type { Countdown } from '#ui/text/CountdownUI'
import { write_line } from '#ui/text/write_line'
import { colors } from '#ui/theme/colors'
import skin from './PackRowRender.skin.xml'
import { bargain, limit_text, pack_tag } from './words'

export interface OfferedPack extends Pack {
  countdown?: Countdown | undefined
  /** In place of the usual purchase. */
  buy?: (() => void) | undefined
  /** What its button says in place of the price, or another coin's price. */
  tag?: string | AwardEntry | undefined
}

/** A gift pack in a list. A subclass says in `look` what its records mean. */
export class PackRowRender<T = OfferedPack> extends row(skin)<T> {
  readonly columns = 1

  /** Reads the record alone, not the row. */
  look(record: T): OfferedPack {
    return record as OfferedPack
  }

  override init_render(): void {
    this.oz_evter(this.buy_b, 'touchTap', () => {
      const pack = this.data && this.look(this.data)
      if (pack) (pack.buy ?? buy_pack)(pack)
    })
  }

  override oz_dataChanged(): void {
    if (!this.data) return
    const pack = this.look(this.data)
    const { flag, old_price } = bargain(pack)
    const on_sale = left(pack) > 0 && !pack.locked
    const gift = on_sale && !pack_price(pack.price).paid
    this.face_p.source = gift ? 'row-on_png' : 'row_png'
    this.body_g.alpha = left(pack) ? 1 : 0.6
    this.name_t.text = pack.name
    this.flag.set_data(flag)
    this.things.set_data(pack)
    write_line(this.old_t, on_sale ? old_price : '')
    write_line(this.limit_t, pack.locked || limit_text(pack))
    this.limit_t.textColor = pack.locked ? colors.red : colors.softInk
    this.time_t.set_data(pack.countdown)
    this.time_t.present = !!pack.countdown
    this.buy_b.set_price(pack_tag(pack))
    this.buy_b.dimmed = !on_sale || !!why_unsold(pack)
    set_tishi(this.buy_b, gift)
  }
}
