import { Lang } from '#core/tables/Lang'
import { claim_of } from '#core/tools/claims'
import { Tools } from '#core/tools/Tools'
import { type Action, act } from '#ui/base/act'
import { row } from '#ui/base/view'
import { type Awards, cells_of } from '#ui/cells/AwardsUI'
import { amount_text } from '#ui/cells/amounts'
import { open_thing } from '#ui/cells/open_thing'
import { colors } from '#ui/theme/colors'
import skin from './BoxRender.skin.xml'

/** An award for so many points. */
export interface AwardBox {
  need: number
  award: Awards
  done: unknown
  claim: Action
  /** Below it, in place of the points: "3天". */
  label?: string
}

/** A box on its bar: the points that she has, and the edge of its cell. */
type PlacedBox = AwardBox & { now: number; size: number }

/** A box shows the first of its things. A tap claims it when it is ready, and otherwise tells what it holds. */
export class BoxRender extends row(skin)<PlacedBox> {
  override init_render(): void {
    this.oz_evter(this.cell, 'touchTap', this.box_click)
  }

  override oz_dataChanged(): void {
    if (!this.data) return
    const { now, need, award, done, label, size } = this.data
    const [first, ...more] = cells_of(award)
    const tishi = claim_of(this.data) === 'ready'
    this.cell.data = { ...first, chicun: size, no_num: more.length > 0, has_get: done, tishi }
    this.mark_t.text = label ?? amount_text(need, 1e4)
    this.mark_t.textColor = now >= need ? colors.ink : colors.softInk
  }

  private box_click(): void {
    if (!this.data) return
    const items = cells_of(this.data.award)
    const [first, second] = items
    if (claim_of(this.data) === 'ready') act(this.data.claim)
    else if (second) Tools.show_tip(this.cell, { type: 'items', name: Lang.claim_box, items })
    else if (first) open_thing(this.cell, first)
  }
}
