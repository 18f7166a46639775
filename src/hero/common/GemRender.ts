import type { GemRecord } from '#hero/state/gems/record'
import { row } from '#ui/base/view'
import { oz_grayfy } from '#ui/buttons/grey'
import { set_tishi } from '#ui/buttons/red_dot'
import skin from './GemRender.skin.xml'

export interface GemCell {
  /** Nothing in an empty slot. */
  gem?: GemRecord | undefined
  word?: string
  /** By default the gem's wearer is shown. */
  no_wearer?: boolean
  chosen?: boolean
  grey?: boolean
  dot?: unknown
}

/** A gem, or a slot for one, and a word below it. */
export class GemRender extends row(skin)<GemCell> {
  override oz_dataChanged(): void {
    const { gem, word = '', no_wearer, chosen = false, grey = false, dot } = this.data ?? {}
    this.face.visible = !!gem
    this.free_g.visible = !gem
    if (gem) this.face.set_data(no_wearer ? { ...gem, mid: 0 } : gem)
    this.word_t.text = word
    this.ring_p.visible = this.tick_p.visible = chosen
    oz_grayfy(this.face_g, !grey)
    set_tishi(this.face_g, dot)
  }
}
