import { itemtype } from '#core/names/items'
import { type MergePlan, qualities_in } from '#hero/state/gems/merging'
import { kind_id } from '#hero/state/gems/treasure'
import { row } from '#ui/base/view'
import skin from './MergeRender.skin.xml'

/** So many fit beside the name. */
const BEST = 4

export interface MergeRow {
  type: number
  name: string
  plan: MergePlan
  ticked: boolean
}

/** A type of treasures, and what remains of those that are made. */
export class MergeRender extends row(skin)<MergeRow> {
  override oz_dataChanged(): void {
    if (!this.data) return
    const { type, name, plan, ticked } = this.data
    const { made, left } = plan
    this.tick_b.selected = ticked
    this.name_t.text = name
    this.made.set_data(
      qualities_in(made)
        .filter((quality) => left[quality])
        .slice(-BEST)
        .reverse()
        .map((quality) => ({ type: itemtype.ZHENBAO, id: kind_id(type, quality), num: left[quality] ?? 0 })),
    )
  }
}
