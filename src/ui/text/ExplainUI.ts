/*
 * Turns a list of entries into a column of labels and lists, from top to bottom. Text runs are
 * collected until an entry of another kind, or the end, flushes them as paragraphs; titles,
 * things, odds and custom rows are added directly. Text, titles and odds take the view's width as
 * it is at that moment, so it has to be set before the entries are built.
 */
import { Group } from '#engine/display/Group'
import { Rect } from '#engine/display/Rect'
import { List } from '#engine/kit/List'
import { HorizontalLayout } from '#engine/kit/layouts/HorizontalLayout'
import { TileLayout } from '#engine/kit/layouts/TileLayout'
import { VerticalLayout } from '#engine/kit/layouts/VerticalLayout'
import { Label } from '#engine/text/Label'
import type { Color, TextRun } from '#engine/text/look'
import { BasicUI } from '#ui/base/BasicUI'
import { GNumRender } from '#ui/cells/GNumRender'
import type { ItemCellData } from '#ui/cells/ItemCellData'
import { type Odds, OddsRender } from '#ui/cells/OddsRender'
import { colors } from '#ui/theme/colors'
import { styled } from '#ui/theme/styled'

/** A run of the text, a section's title, things with a title and a remark, how likely each of some things is, or rows of a feature's own. */
export type Entry =
  | (TextRun & { type2?: '' })
  | { type2: 'title'; text: string; textColor?: Color }
  | {
      type2: 'award'
      title?: string
      tips?: string
      arr?: readonly (ItemCellData & { shuliang?: ItemCellData['num'] })[]
    }
  | { type2: 'odds'; rows: readonly Odds[] }
  | { type2: 'list'; renderer: List['renderer']; columns: number; rows: readonly object[] }

export interface ExplainStyle {
  size?: number
  textColor?: Color
  lineSpacing?: number
}

const CELL = { chicun: 84, width: 96, di_size: 20, no_num: true }
const COLUMNS = 5
const BETWEEN = 20

/** Each line that is not empty is a paragraph. */
function paragraphs(runs: readonly TextRun[]): TextRun[][] {
  // A break may fall inside a run, and a paragraph may span several: "a\nb" followed by "c" gives
  // [a] and [b, c]. Pieces keep the look of their run. Blank lines leave empty paragraphs, which
  // the filter drops.
  const all: TextRun[][] = [[]]
  for (const run of runs)
    String(run.text ?? '')
      .split('\n')
      .forEach((text, place) => {
        if (place) all.push([])
        if (text) all.at(-1)?.push({ ...run, text })
      })
  return all.filter(({ length }) => length)
}

/** A longer explanation on paper: sections with their titles, running text, things. */
export class ExplainUI extends BasicUI {
  static override readonly S_NAME = 'ExplainUI'

  /** Between paragraphs. */
  gap = 18

  override pre_init(): void {
    // `gap` is copied into the layout here, so a subclass has to set it before this runs.
    this.layout = Object.assign(new VerticalLayout(), { gap: this.gap })
  }

  set_data(entries: readonly Entry[], style: ExplainStyle = {}): void {
    this.when_ready(() => {
      // A second call replaces the content instead of adding to it.
      this.removeChildren()
      let runs: TextRun[] = []
      const end = () => {
        for (const paragraph of paragraphs(runs)) this.add_text(paragraph, style)
        runs = []
      }
      for (const entry of entries) {
        if (!('type2' in entry) || !entry.type2) {
          runs.push(entry as TextRun)
          continue
        }
        // Text collected so far must be added first, or it would end up below this entry.
        end()
        if (entry.type2 === 'title') this.add_title(entry.text, entry.textColor)
        else if (entry.type2 === 'award') this.add_things(entry)
        else if (entry.type2 === 'odds') this.add_odds(entry.rows)
        else if (entry.type2 === 'list') this.add_list(entry.renderer, entry.columns, entry.rows)
      }
      // Text after the last section has no entry behind it to flush it.
      end()
    })
  }

  private add_text(textFlow: TextRun[], style: ExplainStyle): void {
    // `Object.assign` copies undefined values too, and these would wipe out what `styled` has set.
    const given = Object.fromEntries(Object.entries(style).filter(([, value]) => value !== undefined))
    this.addChild(Object.assign(styled(new Label(), 'text'), { width: this.width }, given, { textFlow }))
  }

  /** From the second one on a line parts it from what stands above. */
  private add_title(text: string, textColor: Color = colors.red): void {
    if (this.numChildren) {
      const rule = Object.assign(new Rect(), { color: colors.straw, width: this.width, height: 2, y: BETWEEN / 2 })
      this.addChild(Object.assign(new Group(), { height: BETWEEN })).addChild(rule)
    }
    this.addChild(Object.assign(styled(new Label(), 'section'), { width: this.width, textColor, text }))
  }

  private add_odds(rows: readonly Odds[]): void {
    const list = new List<Odds>()
    // Justified rows stretch to the list, which is why the list gets a width below.
    list.layout = Object.assign(new VerticalLayout(), { horizontalAlign: 'justify' })
    list.renderer = OddsRender
    list.data = rows
    this.addChild(Object.assign(list, { width: this.width }))
  }

  private add_things({ title, tips, arr = [] }: Extract<Entry, { type2: 'award' }>): void {
    const head = Object.assign(new Group(), {
      layout: Object.assign(new HorizontalLayout(), { gap: 16, verticalAlign: 'bottom' }),
    })
    if (title) head.addChild(Object.assign(styled(new Label(), 'body'), { bold: true, text: title }))
    if (tips) head.addChild(Object.assign(styled(new Label(), 'note'), { text: tips }))
    // With neither title nor remark the head is left out, since an empty one would still take a
    // gap.
    if (head.numChildren) this.addChild(head)
    // `num` wins over `shuliang`, which only fills in when `num` is undefined: { shuliang: 5 }
    // becomes num 5. A thing's own values override those of `CELL`.
    const things = arr.map(({ shuliang, num = shuliang, ...thing }) => ({ ...CELL, ...thing, num }))
    this.add_list(GNumRender, COLUMNS, things)
  }

  private add_list(renderer: List['renderer'], columns: number, data: readonly object[]): void {
    // Five cells 96 wide with four gaps of 16 take 544.
    const layout = Object.assign(new TileLayout(), { columns, gapX: 16, gapY: 16 })
    this.addChild(Object.assign(new List(), { layout, renderer, data }))
  }
}
