import type { Color, TextRun } from '#engine/text/look'
import { row } from '#ui/base/view'
import { Changes } from '#ui/buttons/Changes'
import skin from './EffectRender.skin.xml'
import { flash } from './flash'

export interface EffectData {
  text?: string
  flow?: TextRun[] | string
  t1?: string
  t2?: string
  cor?: Color
  /** Least height, space between its parts and between its lines, and width. */
  h?: number
  gap?: number
  line?: number
  w?: number
}

const HEAD = 30

/** What a step, a level or a bond does. */
export class EffectRender extends row(skin)<EffectData> {
  private readonly changes = new Changes()

  override oz_dataChanged(): void {
    const { text = '', flow = text, t1 = '', t2 = '', cor, h, gap = 6, line, w } = this.data ?? {}
    this.changes.undo()
    this.changes.set(this, { minHeight: h, width: w })
    this.changes.set(this.flow_t, { textColor: cor, lineSpacing: line })
    this.t1_t.text = t1
    this.t2_t.text = t2
    this.flow_t.textFlow = flow
    this.head_g.present = !!(t1 || t2)
    this.flow_t.top = t1 || t2 ? HEAD + gap : 0
  }

  /** It has just begun to count. */
  show_newef(): void {
    void flash(this)
  }
}
