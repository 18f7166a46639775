import { AttrTools } from '#core/battle/AttrTools'
import type { AttrObject } from '#core/battle/attr/keys'
import { widget } from '#ui/base/view'
import { flash } from '#ui/cells/flash'
import { type CompareLine, CompareRender } from './CompareRender'
import skin from './CompareUI.skin.xml'

/** A line for each attribute of either side. Without `next`, as at the top, they stand alone. */
export const attr_lines = (now: AttrObject, next?: AttrObject, unit = ''): CompareLine[] =>
  Object.keys({ ...now, ...next }).map((key) => {
    const { value, unit: own } = AttrTools.as_shown(key, now[key])
    const after = next && AttrTools.as_shown(key, next[key]).value
    return { name: AttrTools.getAttrName(key), now: value, next: after, unit: unit || own }
  })

/** Those that give something on either side. A table may not tell it. */
export const gains_among = (lines: readonly CompareLine[]): CompareLine[] =>
  lines.filter(({ now, next }) => now || next)

export interface Comparison {
  lines: readonly CompareLine[]
  /** What stands above them, such as two levels; one at the top. */
  names?: readonly [now: string, next?: string | undefined]
  /** They are names that people have given. */
  personal?: boolean
  /** Whose values they are. While it stays the same, a value that has risen flashes. */
  of?: string | number
}

/** Values now and after a step. */
export class CompareUI extends widget(skin) {
  private shown: Comparison | undefined

  override pre_init(): void {
    this.line_list.renderer = CompareRender
  }

  set_data(comparison: Comparison): void {
    this.when_ready(() => this.draw(comparison))
  }

  private draw(comparison: Comparison): void {
    const { lines, names, personal, of } = comparison
    const before = of !== undefined && of === this.shown?.of ? this.shown.lines : []
    const [now = '', next] = names ?? []
    this.shown = comparison
    this.names_g.present = !!names
    this.old_t.present = this.arrow_p.present = next !== undefined
    this.old_t.fontFamily = this.new_t.fontFamily = personal ? 'body' : 'title'
    this.old_t.text = now
    this.new_t.text = next ?? now
    this.line_list.data = lines
    this.line_list.onceShown(() => {
      for (const [place, line] of lines.entries()) {
        const risen = before.some(({ name, now }) => name === line.name && now < line.now)
        const element = this.line_list.element(place)
        if (risen && element instanceof CompareRender) void flash(element)
      }
    })
  }
}
