import { AttrTools } from '#core/battle/AttrTools'
import type { AttrObject } from '#core/battle/attr/keys'
import { round } from '#core/battle/attr/numbers'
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

function gain_of(key: string, { [key]: now = 0 }: AttrObject, { [key]: next = 0 }: AttrObject): Gain {
  const { value, unit } = AttrTools.as_shown(key, now)
  return { key, now: round(value, 2), gain: round(AttrTools.as_shown(key, next).value - value, 2), unit }
}

/** In whole numbers, and their difference is what is gained; in decimals only what would be lost in these. */
export function in_wholes(exact: Gain): Gain {
  const now = Math.round(exact.now)
  const gain = Math.round(exact.now + exact.gain) - now
  const lost = (!now && exact.now) || (!gain && exact.gain)
  return lost ? exact : { ...exact, now, gain }
}

/** The main attributes, and what they gain by a step. */
export const gains = (now: AttrObject, next = now): Gain[] => GROWING.map((key) => in_wholes(gain_of(key, now, next)))

/** All attributes of either side. */
export const all_gains = (now: AttrObject, next = now, unit = ''): Gain[] =>
  Object.keys({ ...now, ...next }).map((key) => {
    const gain = gain_of(key, now, next)
    return { ...gain, unit: unit || gain.unit }
  })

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
