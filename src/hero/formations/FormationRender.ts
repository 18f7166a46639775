/*
 * Draws a formation in a list and gives the order for such lists. A cell joins the kind from the
 * tables with her own record, and the missing record is what marks it as locked, grey and without
 * a level. by_rank compares one measure after another and stops at the first that differs, larger
 * values first; a missing record counts as 0.
 */
import { Lang } from '#core/tables/Lang'
import type { FormationKind } from '#hero/state/awakening/formation_rules'
import type { FormationRecord } from '#hero/state/awakening/records'
import { row } from '#ui/base/view'
import { oz_grayfy } from '#ui/buttons/grey'
import { within } from '#ui/cells/quality'
import skin from './FormationRender.skin.xml'

export interface FormationCell {
  kind: FormationKind
  /** Without a record it is not hers. */
  own?: FormationRecord | undefined
  chosen: boolean
  /** The word for the lineup that has it. */
  used: string
}

export const formation_picture = (way_id: number): string => `teamzhenfa${way_id}_png`

/** First her own, then by quality, level, refining and number. */
export const by_rank = (one: FormationCell, other: FormationCell): number =>
  Number(!!other.own) - Number(!!one.own) ||
  other.kind.quality - one.kind.quality ||
  (other.own?.level ?? 0) - (one.own?.level ?? 0) ||
  (other.own?.refine_level ?? 0) - (one.own?.refine_level ?? 0) ||
  other.kind.id - one.kind.id

/** A formation of a list. */
export class FormationRender extends row(skin)<FormationCell> {
  override oz_dataChanged(): void {
    if (!this.data) return
    const { kind, own, chosen, used } = this.data
    this.frame_p.source = `cell-${within(kind.quality)}_png`
    this.way_p.source = formation_picture(kind.id)
    // Refining starts at 1, which is not worth a mark: level 1 shows the bare name, level 3 adds
    // +3.
    this.name_t.text = kind.name + (own && own.refine_level > 1 ? `+${own.refine_level}` : '')
    this.level_t.text = own ? `${own.level}${Lang.ji}` : ''
    this.on_p.visible = chosen
    this.used_g.visible = !!used
    this.used_t.text = used
    this.lock_p.visible = !own
    oz_grayfy(this.way_g, !!own)
  }
}
