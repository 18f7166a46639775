import { Tools } from '#core/tools/Tools'
import type { TouchEvent } from '#engine/display/TouchEvent'
import { row } from '#ui/base/view'
import type { ItemCellData } from '#ui/cells/ItemCellData'
import skin from './GearSlotUI.skin.xml'

/** Without a thing the slot is free, unless it is locked. */
export interface GearSlot extends ItemCellData {
  /** On a slot that holds nothing. */
  word?: string
  /** What the word asks for and she has too few of: a tap on the word tells more of it. */
  lacks?: { type: number; id: number } | undefined
  act(): void
}

const EDGE = 96

/** A place for a piece of gear: on a hero, or in another piece. */
export class GearSlotUI extends row(skin)<GearSlot> {
  override init_render(): void {
    this.oz_evter(this, 'touchTap', () => this.data?.act())
    this.oz_evter(this.word_t, 'touchTap', (event: TouchEvent) => {
      const { lacks } = this.data ?? {}
      if (!lacks) return
      event.stop()
      Tools.show_tip(this.word_t, { type: lacks.type, id: lacks.id })
    })
  }

  override oz_dataChanged(): void {
    if (!this.data) return
    const { id, locked, word = '', grayfy } = this.data
    this.cell.data = { ...this.data, chicun: EDGE }
    this.add_t.visible = !id && !locked
    this.add_t.alpha = grayfy ? 0.4 : 1
    this.word_t.text = id ? '' : word
  }
}
