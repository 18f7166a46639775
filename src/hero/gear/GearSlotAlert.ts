/*
 * Narrows the list to what fits a slot of the main piece `main`, and makes the request that fills
 * the slot. The subclass names the main piece and the line.
 */
import type { Request } from '#core/names/messages'
import { user_of, type WornPiece } from '#hero/state/gear/wearing'
import { type GearKind, slot_cap } from '#hero/state/gear/worn_lines'
import type { HeroRecord } from '#hero/state/record'
import { WornListAlert } from './WornListAlert'

/** Chooses the piece for a resonance slot, which holds `old_id`. */
export abstract class GearSlotAlert<P> extends WornListAlert<P & { old_id?: number }> {
  protected abstract get main(): number

  protected get title(): string {
    return this.line.texts().chooser
  }

  protected get preview() {
    return this.line.views.slot_preview
  }

  /**
   * The cap follows from the quality of the main piece, read as 0 if she doesn't own that piece.
   */
  protected override offers({ quality }: GearKind): boolean {
    return quality <= slot_cap(this.line, this.line.own().infos[this.main]?.quality ?? 0)
  }

  protected request(piece: WornPiece, hero: HeroRecord): Request | undefined {
    // A piece that this hero already uses yields no request. Use is recorded by `mid`, while the
    // request below carries the hero's `id`; the two are not interchangeable.
    if (user_of(this.line.own(), piece) === hero.mid) return undefined
    // An `old_id` of 0 says that the slot is empty, so nothing is replaced.
    return this.line.fill_slot(piece.id, this.main, this.adata.old_id ?? 0, hero.id)
  }
}
