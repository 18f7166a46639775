import { Lang } from '#core/tables/Lang'
import { type Explanation, GeneralExplainAlert } from '#ui/alerts/GeneralExplainAlert'

/** Where what the books show is to be had, a page for each book from 1 on. */
export class TuJianSMAlert extends GeneralExplainAlert<number> {
  static override readonly S_NAME = 'TuJianSMAlert'

  override init_view_by_type(): void {
    super.init_view_by_type()
    this.tab_list.selectedIndex = Math.max(0, Number(this.adata) - 1)
    this.turn(this.tab_list.selectedIndex)
  }

  protected override get explained(): Explanation {
    const pages = Lang.codex_ways.map((text: string, place: number) => [
      { type2: 'title' as const, text: Lang.codex_pages[place] ?? '' },
      { text },
    ])
    return { title: Lang.cjg0012, textFlow_obj: Object.fromEntries(Object.entries(pages)) }
  }
}
