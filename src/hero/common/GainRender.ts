import { AttrTools } from '#core/battle/AttrTools'
import type { AttrObject } from '#core/battle/attr/keys'
import { GROWING } from '#core/battle/power/sources/exceed'
import { row } from '#ui/base/view'
import { flash } from '#ui/cells/flash'
import skin from './GainRender.skin.xml'

export interface Gain {
  key: string
  now: number
  gain: number
  /** Behind each value, such as "%". */
  unit?: string
}

/** The main attributes, and what they gain by a step. */
export const gains = (now: AttrObject, next = now): Gain[] =>
  GROWING.map((key) => ({ key, now: now[key] ?? 0, gain: (next[key] ?? 0) - (now[key] ?? 0) }))

/** An attribute. It flashes when it has risen. */
export class GainRender extends row(skin)<Gain> {
  private shown: Gain | undefined

  override oz_dataChanged(): void {
    const { key = '', now = 0, gain = 0, unit = '' } = this.data ?? {}
    if (this.shown?.key === key && this.shown.now < now) void flash(this)
    this.shown = this.data
    this.currentState = gain ? '' : 'alone'
    this.name_t.text = AttrTools.getAttrName(key)
    this.now_t.text = AttrTools.attrshow(key, now) + unit
    this.gain_t.text = gain ? `+${AttrTools.attrshow(key, gain)}${unit}` : ''
  }
}
