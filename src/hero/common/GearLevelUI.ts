import type { AttrObject } from '#core/battle/attr/keys'
import type { Ladder } from '#core/growth/ladder'
import { jqpy } from '#core/names/gear'
import { Lang } from '#core/tables/Lang'
import type { TextRun } from '#engine/text/look'
import { widget } from '#ui/base/view'
import { attr_lines } from '#ui/growth/CompareUI'
import type { Step } from '#ui/growth/StepUI'
import type { ShortTexts } from '#ui/growth/short'
import type { Cultivated, Shown } from './CultivateAlert'
import skin from './GearLevelUI.skin.xml'

interface Levelled extends Cultivated {
  level: number
}

/** The levels of one piece. */
export interface GearLevels extends Pick<Step, 'request' | 'one_key' | 'top' | 'gate'>, ShortTexts {
  ladder: Ladder
  adds(level: number): AttrObject
  /** Says that the shown level is a preview. */
  preview: string
  /** Below what it adds. */
  note?: TextRun[]
}

/** The level of a piece, what it gives, and the next one. A preview shows the last level. */
export abstract class GearLevelUI<T extends Levelled> extends widget(skin) {
  protected abstract lines(info: T): GearLevels

  fresh_pop(shown?: Shown<T>): void {
    if (!shown) return
    const { id, level } = shown.info
    const { ladder, adds, preview: word, note = [], ...step } = this.lines(shown.info)
    const preview = shown.type === jqpy.yl
    const now = preview ? ladder.top : level
    const rises = now < ladder.top
    this.compare.set_data({
      lines: attr_lines(adds(now), rises ? adds(now + 1) : undefined),
      names: [`${preview ? `${word} ` : ''}${now}${Lang.ji}`, rises ? `${now + 1}${Lang.ji}` : undefined],
      of: id,
    })
    this.bond_t.textFlow = note
    this.step.set_data({ ...step, ladder, level, preview, label: Lang.xinwu008 })
  }
}
