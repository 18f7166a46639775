/*
 * Asks for a player by name or by number, on two tabs of one text question. AskTextAlert does the
 * asking; this class supplies the tabs and, through `question`, the wording, the check and what
 * happens with the text. The answer goes to a callback or completes a request, depending on the
 * parameter.
 */
import type { Request } from '#core/names/messages'
import { Lang } from '#core/tables/Lang'
import { AskTextAlert, type TextQuestion } from '../common/AskTextAlert'
import { is_herself, LONGEST_SEARCH, not_a_number } from './search'

/** Who takes the text and its tab; or the request, which gets it as `name` or `id`. */
type SearchParam = { success(query: { name: string; type: number }): void } | { request: Request }

/** Asks for a player's name or number. */
export class SearchView extends AskTextAlert<SearchParam> {
  static override readonly S_NAME = 'SearchView'

  /**
   * The tabs are filled before the base class builds the question, which depends on the selected
   * one. Changing tabs runs the base method again, so title, prompt and check follow.
   */
  override init_view_by_type(): void {
    this.tab_ui.present = true
    this.tab_ui.set_list({ data: [0, 1].map((type) => ({ type, txt: Lang.hy101[type] })) }, () =>
      super.init_view_by_type(),
    )
    super.init_view_by_type()
  }

  protected question(): TextQuestion {
    const wish = this.adata
    const type = this.tab_ui.selectedIndex
    return {
      title: Lang.actyzl08,
      button: Lang.hyarr[11],
      longest: LONGEST_SEARCH,
      closes: 'success' in wish,
      ...(type ? { prompt: Lang.actyzl10, empty: Lang.hzs13 } : { prompt: Lang.actyzl09, empty: Lang.hy106 }),
      // Her own name or number is refused on both tabs, before the check for digits on the second.
      objection: (text) => (is_herself(text) ? Lang.hy107 : type ? not_a_number(text) : undefined),
      send: (name) =>
        'success' in wish ? () => wish.success({ name, type }) : { ...wish.request, [type ? 'id' : 'name']: name },
    }
  }
}
