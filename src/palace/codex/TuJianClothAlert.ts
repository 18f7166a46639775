/*
 * Fills the book with the kinds of clothes or with the pieces of one kind. The field kind decides
 * which: 0 is the list of kinds, and real kinds count from 1.
 */
import { retrv } from '#core/facade/proxies'
import { Lang } from '#core/tables/Lang'
import { clothes, slots_of_clothes } from '../collections/tiles'
import { BookAlert, type BookPage } from './BookAlert'

/** The codex of clothes: six kinds, and behind each its pieces. */
export class TuJianClothAlert extends BookAlert<undefined> {
  static override readonly S_NAME = 'TuJianClothAlert'

  private kind = 0

  protected override page(): BookPage {
    const { kind } = this
    if (!kind) return { title: Lang.cjg0004, tiles: slots_of_clothes((type) => this.open_kind(type)) }
    const { have = 0, total = 0 } = retrv('CangJingGeProxy').cloth_tujian_info[kind] ?? {}
    return { title: Lang.fzlx[kind - 1] + Lang.hz001, tiles: clothes(kind), line: `${Lang.cjg0006[2]}${have}/${total}` }
  }

  protected override turn_back(): boolean {
    const inside = this.kind > 0
    // Whether a kind was open is noted before this clears it; otherwise the back button would
    // close the book every time.
    this.kind = 0
    return inside
  }

  private open_kind(type: number): void {
    this.kind = type
    this.show_page()
  }
}
