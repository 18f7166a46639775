import { Lang } from '#core/tables/Lang'
import { odds_text, type Weighted } from '#core/tools/odds'
import type { TextRun } from '#engine/text/look'
import { type Explanation, GeneralExplainAlert } from '#ui/alerts/GeneralExplainAlert'
import type { ItemCellData } from '#ui/cells/ItemCellData'
import type { Entry } from '#ui/text/ExplainUI'

/** A thing that can be drawn, with its weight. */
export interface PoolPrize extends Weighted {
  thing: ItemCellData
  /** It comes only once, and she has it. */
  won?: boolean
}

export interface PoolSection {
  title: string
  text?: string | readonly TextRun[]
  prizes: readonly PoolPrize[]
}

/** What a pool holds, section by section, and how likely each thing is. */
export abstract class PoolAlert<P = undefined> extends GeneralExplainAlert<P> {
  protected abstract readonly title: string

  /** Those without prizes are left out. */
  protected abstract sections(): readonly PoolSection[]

  /** All rows that the server draws from. */
  protected abstract pool(): readonly Weighted[]

  /** What stands before the sections. */
  protected rules(): readonly Entry[] {
    return []
  }

  protected override get explained(): Explanation {
    const { title } = this
    const sections = this.sections().filter(({ prizes }) => prizes.length)
    return { title, textFlow: [...this.rules(), ...sections.flatMap((section) => this.entries_of(section))] }
  }

  private entries_of({ title, text, prizes }: PoolSection): Entry[] {
    const pool = this.pool()
    const words = typeof text === 'string' ? [{ text }] : (text ?? [])
    const rows = prizes.map(({ thing, rate, won }) => ({
      thing,
      text: won ? Lang.acty7509 : odds_text([{ rate }], pool),
    }))
    return [{ type2: 'title', text: title }, ...words, { type2: 'odds', rows }]
  }
}
