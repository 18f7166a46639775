import { Lang } from '#core/tables/Lang'
import type { TextRun } from '#engine/text/look'
import { widget } from '#ui/base/view'
import { EffectRender } from '#ui/cells/EffectRender'
import { colors } from '#ui/theme/colors'
import skin from './StagesUI.skin.xml'

export interface Stage {
  /** The value from which it counts. */
  at: number
  text: string | TextRun[]
  /** What it takes, in words. */
  hint: string
}

export interface Stages {
  /** Ascending. */
  stages: readonly Stage[]
  value: number
  /** The words for one that is reached, and for one that is not. */
  marks?: readonly [reached: string, locked: string]
  /** Whose they are. While it stays the same, a newly reached stage flashes and the list is otherwise left where it is. */
  of?: string | number
  /** The last value that she has seen, by default that of the last drawing. */
  before?: number | undefined
}

/** Effects that begin along a line of growth. It opens at the last one reached. */
export class StagesUI extends widget(skin) {
  private shown: Stages | undefined

  override pre_init(): void {
    this.stage_list.renderer = EffectRender
  }

  set_data(stages: Stages): void {
    this.when_ready(() => this.draw(stages))
  }

  private draw(shown: Stages): void {
    const { stages, value, of, marks: [reached, locked] = [Lang.h0220, Lang.h0221] } = shown
    const before = shown.before ?? (of !== undefined && of === this.shown?.of ? this.shown.value : undefined)
    const list = this.stage_list
    this.shown = shown
    list.data = stages.map(({ at, text, hint }) => ({
      flow: text,
      t1: hint,
      t2: at <= value ? reached : locked,
      cor: at <= value ? colors.green : colors.softInk,
    }))
    const last = stages.findLastIndex(({ at }) => at <= value)
    const gained = stages.flatMap(({ at }, place) => (before !== undefined && at > before && at <= value ? place : []))
    if (before !== undefined && !gained.length) return
    list.onceShown(() => {
      list.scrollTo(Math.max(0, last))
      for (const place of gained) {
        const element = list.element(place)
        if (element instanceof EffectRender) element.show_newef()
      }
    })
  }
}
