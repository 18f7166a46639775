/*
 * Draws one lamp in the list of the lighting order and lets it be moved a place up or down. It
 * changes nothing itself: a move goes as a pair of places to `JZSpeedView`, which rearranges its
 * list and hands it back.
 */
import { Tools } from '#core/tools/Tools'
import { row } from '#ui/base/view'
import skin from './JZSpeedRender.skin.xml'
import { type LampRowData, lamp_picture } from './lamp'

/** A lamp among those of its hero, in their order. */
export class JZSpeedRender extends row(skin)<LampRowData & { tot: number }> {
  override init_render(): void {
    this.oz_evter(this.btn1, 'touchTap', () =>
      Tools.show_tip(this.btn1, { type: 'deng', order: this.order, tot: this.data?.tot ?? 0 }),
    )
    this.oz_evter(this.btn2, 'touchTap', () => this.move(-1))
    this.oz_evter(this.btn3, 'touchTap', () => this.move(1))
  }

  override oz_dataChanged(): void {
    if (!this.data) return
    const { id, name, skil_description } = this.data
    this.order_t.text = String(this.order)
    this.skill_p.source = lamp_picture(id)
    this.name_t.text = name
    this.desc_t.text = skil_description
  }

  /** Its place, from 1. */
  private get order(): number {
    // `itemIndex` counts from 0.
    return this.itemIndex + 1
  }

  /**
   * No bounds are tested here: the first lamp asks for place 0, and the view ignores that.
   */
  private move(by: number): void {
    Tools.fresh_view({ order: this.order, new_order: this.order + by }, 'JZSpeedView')
  }
}
