import { Lang } from '#core/tables/Lang'
import { type Explanation, GeneralExplainAlert } from './GeneralExplainAlert'

/** A lineup by its number, or by what it is called. */
type Lineup = number | string | { name: string }

interface Lineups {
  /** Of the pop-up, and above the list. */
  dtitle?: string
  title?: string
  arr?: readonly Lineup[]
}

const name_of = (lineup: Lineup): string =>
  typeof lineup === 'object' ? lineup.name : (Lang.elfcy032?.[Number(lineup)] ?? String(lineup))

/** The lineups that somebody or something stands in. */
export class LYaoteamTipAlert extends GeneralExplainAlert {
  static override readonly S_NAME = 'LYaoteamTipAlert'

  constructor(param?: Lineups) {
    super(param as never)
  }

  protected override get explained(): Explanation {
    const { dtitle, title, arr } = (this.adata ?? {}) as Lineups
    const names = Object.values(arr ?? []).map(name_of)
    return {
      ...(dtitle && { title: dtitle }),
      textFlow: [...(title ? [{ type2: 'title' as const, text: title }] : []), { text: names.join('\n') }],
    }
  }
}
