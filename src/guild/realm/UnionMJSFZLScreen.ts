/*
 * Joins the giving of gifts, which comes from GiftScreen, with a shop for what the gifts buy. Each
 * text in Lang.mjsf30 makes a shelf, the special stages first and then the wares that belong to no
 * boss. RealmWareRender draws the rows and decides what is locked.
 */
import { retrv } from '#core/facade/proxies'
import { ApiTool, type Row } from '#core/tables/ApiTool'
import { Lang } from '#core/tables/Lang'
import { Tools } from '#core/tools/Tools'
import { count_text } from '#ui/cells/amounts'
import type { Shelf } from '#ui/trade/ShopUI'
import { GiftScreen } from '../common/GiftScreen'
import { REALM_GIFTS } from '../state/gifts/channels'
import { SPECIAL_STAGES } from '../state/realm/rules'
import { RealmWareRender } from './RealmWareRender'

type Ware = Row<'GHSECRETSHOP'>

/** The `type` of what no boss is needed for. */
const OF_NEITHER = 1

/** What members give each other of the special bosses' spoils, and what is exchanged for them. */
export class UnionMJSFZLScreen extends GiftScreen<Ware, { id: number }> {
  static override readonly S_NAME = 'UnionMJSFZLScreen'
  static override readonly oz_support = () => [...GiftScreen.oz_support(), 'api.GHSECRETSHOP', 'api.KFJJCCSJJ']

  protected readonly title = Lang.realm_gifts
  protected readonly channel = REALM_GIFTS
  protected override readonly rules = 'secret_zengli'
  protected override readonly renderer = RealmWareRender

  /** She begins with the boss from which she comes. */
  override init_view(): void {
    super.init_view()
    // An id that is not a special stage gives -1, which is raised to 0, the first shelf.
    this.shop.show_tab(Math.max(0, SPECIAL_STAGES.indexOf(this.adata.id)))
  }

  protected shelves(): Shelf<Ware>[] {
    return Lang.mjsf30.map((txt: string, place: number) => {
      const stage = SPECIAL_STAGES[place]
      // Texts beyond the end of SPECIAL_STAGES have no stage; their rows are found by type instead
      // of by boss.
      const kind = stage ? { gonghui_secret_id: stage } : { type: OF_NEITHER }
      const helps = count_text(stage ? retrv('UnionProxy').realm_helps(stage) : 0)
      return {
        txt,
        rows: ApiTool.getAPINodes('GHSECRETSHOP', kind) ?? [],
        ...(stage && {
          button: { label: `${Lang.realm_tools[5]} ${helps}`, action: () => Tools.pop_view('UnionMJJJAlert', stage) },
        }),
      }
    })
  }
}
