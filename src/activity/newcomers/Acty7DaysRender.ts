/*
 * Draws one day of the road at the place given in its data, with the first of its awards as the
 * picture. A tap calls the enter that came with the data.
 */
import { Lang } from '#core/tables/Lang'
import { row } from '#ui/base/view'
import type { WelfareStep } from '../state/welfare/steps'
import skin from './Acty7DaysRender.skin.xml'

type Stop = WelfareStep & { x: number; y: number; enter(): void }

/** A stop on the road of the seven days. */
export class Acty7DaysRender extends row(skin)<Stop> {
  override init_render(): void {
    // Reads the data at the tap, so a renderer that is given another day opens that one.
    this.oz_evter(this, 'touchTap', () => this.data?.enter())
  }

  override oz_dataChanged(): void {
    if (!this.data) return
    const { x, y, award, step_id, hasget, canget } = this.data
    this.x = x
    this.y = y
    this.cell.data = { ...award[0], chicun: 104, has_get: hasget, tishi: canget && !hasget }
    // Marked only while the gift waits: a day with both canget and hasget is no longer selected.
    this.cell.selected = canget && !hasget
    this.day_t.text = `${Lang.pickstar041}${step_id}${Lang.ld040}`
  }
}
