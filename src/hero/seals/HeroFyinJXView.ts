/*
 * Shows what one awakening changed: name, level cap and attributes. It then leads back to the
 * feeding popup for the same seal.
 */
import { seal_add } from '#core/battle/power/sources/seals'
import { Lang } from '#core/tables/Lang'
import { Tools } from '#core/tools/Tools'
import { attr_lines } from '#ui/growth/CompareUI'
import { type Result, ResultAlert } from '#ui/growth/ResultAlert'
import { held_seal, type SealParam, seal_name, seal_picture } from './shown_seal'

const EDGE = 220

/** A seal has awakened. */
export class HeroFyinJXView extends ResultAlert<SealParam> {
  static override readonly S_NAME = 'HeroFyinJXView'

  protected result(): Result {
    const { adata } = this
    const held = held_seal(adata)
    const now = held?.seal.juexing ?? 0
    // The held seal already counts the new awakening, so the state before is one less: 1 now gives
    // 0 before. The floor covers a seal that is not found.
    const before = Math.max(0, now - 1)
    const table = held?.line.table
    // A line without a table has no attributes to compare.
    const adds = (juexing: number) => (table ? seal_add(table, adata.item.id, 0, juexing) : {})
    const cap = (juexing: number): number => held?.rules.cap(juexing) ?? 0
    return {
      title: Lang.scfy029,
      picture: { source: seal_picture(adata), width: EDGE, height: EDGE },
      names: [seal_name(adata, before), seal_name(adata, now)],
      lines: [
        { name: Lang.scfy019[adata.type], now: cap(before), next: cap(now) },
        ...attr_lines(adds(before), adds(now)),
      ],
    }
  }

  protected override closed(): void {
    Tools.pop_view('HeroFyinQHuaView', this.adata)
  }
}
