/*
 * Adds to the list of pieces what is needed to put one on a hero: the title, the preview and the
 * message. Title and message both go by mode, so what the list announces is also what it asks for.
 */
import { jqeq } from '#core/names/gear'
import type { Request } from '#core/names/messages'
import type { WornPiece } from '#hero/state/gear/wearing'
import type { HeroRecord } from '#hero/state/record'
import { WornListAlert } from './WornListAlert'

/** Chooses the piece that a hero wears. */
export abstract class GearEquipAlert extends WornListAlert<{ type?: jqeq }> {
  /** A preview becomes a choice with her first piece. */
  private get mode(): jqeq {
    const { type = jqeq.zb } = this.adata
    return type === jqeq.yl && Object.keys(this.line.own().infos).length ? jqeq.zb : type
  }

  protected get title(): string {
    return this.line.texts().list_titles[this.mode] ?? ''
  }

  protected get preview() {
    return this.line.views.preview
  }

  protected request(piece: WornPiece, hero: HeroRecord): Request | undefined {
    // The piece that this hero already wears gives no request. One worn by another hero still
    // does.
    if (piece.mid === hero.mid) return undefined
    return this.line.wear(piece.id, hero.id, this.mode)
  }
}
