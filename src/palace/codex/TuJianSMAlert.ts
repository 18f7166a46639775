import { itemtype } from '#core/names/items'
import { ApiTool } from '#core/tables/ApiTool'
import { Lang } from '#core/tables/Lang'
import { Tools } from '#core/tools/Tools'
import { type Explanation, GeneralExplainAlert } from '#ui/alerts/GeneralExplainAlert'
import { colors } from '#ui/theme/colors'

/** What the books show, page by page. Each treasure is unsealed with an item of its own. */
const KINDS = [itemtype.HERO, itemtype.CHILD, itemtype.CLOTH, itemtype.YUANFEN, itemtype.LINGYAO]

/** Where what the books show is to be had, a page for each book from 1 on. A tap on a page leads there. */
export class TuJianSMAlert extends GeneralExplainAlert<number> {
  static override readonly S_NAME = 'TuJianSMAlert'
  static override readonly oz_support = () => ['api.BAOJU']

  override init_view_by_type(): void {
    super.init_view_by_type()
    this.tab_list.selectedIndex = Math.max(0, Number(this.adata) - 1)
    this.turn(this.tab_list.selectedIndex)
    this.oz_evter(this.explain, 'touchTap', () => this.show_sources())
  }

  protected override get explained(): Explanation {
    const pages = Lang.codex_ways.map((text: string, place: number) => [
      { type2: 'title' as const, text: Lang.codex_pages[place] ?? '' },
      { text: `${text}\n` },
      { text: Lang.codex_sources, style: { textColor: colors.red } },
    ])
    return { title: Lang.cjg0012, textFlow_obj: pages }
  }

  private show_sources(): void {
    const type = KINDS[this.tab_list.selectedIndex]
    const treasures = () => ApiTool.getAPI('BAOJU').map(({ id }) => ({ type: itemtype.ITEM, id }))
    Tools.pop_view('GetWayView', type === undefined ? { arr: treasures() } : { type })
  }
}
