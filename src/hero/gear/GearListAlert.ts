/*
 * Lists the pieces of one gear line in two tabs, owned and lacking, and turns a tap into a request
 * to the server. A refresh rebuilds the tabs and then shows one of them, which computes its
 * entries afresh from the line's own records. Tapping an owned piece asks the subclass for a
 * request and sends it, after a question if need be; tapping a lacking one opens its preview.
 * Subclasses supply the line, the title, the preview view and the request, and may narrow the
 * kinds on offer.
 */
import { get_hero } from '#core/battle/lookup'
import { in_stock } from '#core/growth/cost'
import { OZ_MARK } from '#core/names/common'
import { jqpy } from '#core/names/gear'
import type { Request } from '#core/names/messages'
import { OZ_NOTICE } from '#core/names/notices'
import { Tools } from '#core/tools/Tools'
import type { GearFront } from '#hero/common/gear_fronts'
import { new_piece, user_of, type WornPiece, worn_by } from '#hero/state/gear/wearing'
import type { GearKind } from '#hero/state/gear/worn_lines'
import type { HeroRecord } from '#hero/state/record'
import { ItemNumMediator } from '#ui/base/ItemNumMediator'
import { popup } from '#ui/base/view'
import skin from './GearListAlert.skin.xml'
import { type GearEntry, GearRender } from './GearRender'

/**
 * The values serve both as tab types and, less one, as indexes into the line's `tabs` and `hints`
 * texts, so they must stay 1 and 2 in that order.
 */
const [OWNED, LACKING] = [1, 2]
const MODULE_GUIDE = 20

const can_craft = ({ piece, now, need }: GearEntry): number => Number(!piece && now >= need)
/**
 * Ranks a piece by its use: 2 when a hero wears it herself, 1 when it is merely used by way of
 * another piece, 0 when it is free.
 */
const in_use = ({ piece, user }: GearEntry): number => (piece?.mid ? 2 : Number(!!user))
/**
 * Craftable kinds come first, then free pieces before used ones, then higher talent. The id
 * settles ties, so the order never depends on the table's.
 */
const in_order = (a: GearEntry, b: GearEntry): number =>
  can_craft(b) - can_craft(a) || in_use(a) - in_use(b) || b.talent - a.talent || a.id - b.id

/** The pieces of a line to choose from for the current hero: those that she owns, and those to craft. */
export abstract class GearListAlert<P> extends popup(skin)<P> {
  protected abstract readonly line: GearFront
  protected abstract get title(): string
  protected abstract get preview(): GearFront['views']['preview' | 'slot_preview']
  /** Nothing where the choice would change nothing. */
  protected abstract request(piece: WornPiece, hero: HeroRecord): Request | undefined

  /**
   * Offers every kind unless a subclass narrows it; both tabs pass through this filter.
   */
  protected offers(_kind: GearKind): boolean {
    return true
  }

  override init_view_by_type(): void {
    this.paged.list.renderer = GearRender
    this.paged.empty = this.line.texts().empty
    this.oz_mediator(new ItemNumMediator(this))
    this.fresh_cview()
    // The owned type being selected implies that both tabs exist, so index 1 is surely the lacking
    // tab.
    if (OZ_MARK.IN_GUIDE === MODULE_GUIDE && this.tab_ui.type === OWNED) this.show_tab(1)
  }

  override fresh_cview({ type }: { type?: string } = {}): void {
    const { line, tab_ui } = this
    // Without any owned piece the lacking tab stands alone at index 0. A tab must therefore be
    // told by its type, not by its index.
    const kinds = Object.keys(line.own().infos).length ? [OWNED, LACKING] : [LACKING]
    const craftable = this.entries(LACKING).some(can_craft)
    const data = kinds.map((kind) => ({
      type: kind,
      txt: line.texts().tabs[kind - 1] ?? '',
      ts: kind === LACKING && craftable,
    }))
    // With exactly one piece owned, the owned tab has only now come to exist and has pushed the
    // lacking tab from index 0 to 1. Going to index 0 then shows the new piece.
    const to_owned = type === 'jf' && (OZ_MARK.IN_GUIDE === MODULE_GUIDE || Object.keys(line.own().infos).length === 1)
    this.alert_title_t.text = this.title
    tab_ui.set_list({ data }, (index) => this.show_tab(index))
    this.show_tab(to_owned ? 0 : tab_ui.selectedIndex)
  }

  private show_tab(index: number): void {
    // The index has to be set before the type is read, since the type is that of the selected tab.
    this.tab_ui.selectedIndex = index
    const kind = Number(this.tab_ui.type)
    const entries = this.entries(kind)
    this.paged.set_data(entries)
    this.hint_t.text = entries.length ? (this.line.texts().hints[kind - 1] ?? '') : ' '
  }

  private entries(tab: number): GearEntry[] {
    const { line } = this
    const own = line.own()
    // Quality 0 stands for a hero who wears nothing, so any free piece of a higher quality counts
    // as better for her.
    const worn = worn_by(own, Tools.hproxy.get_chero_info()?.mid ?? -1)?.quality ?? 0
    // `in` binds tighter than `===`: a kind stays when its being owned agrees with the tab being
    // the owned one.
    const kinds = line.kinds().filter((kind) => this.offers(kind) && kind.id in own.infos === (tab === OWNED))
    const entries = kinds.map((kind): GearEntry => {
      const [piece, price] = [own.infos[kind.id], Tools.get_cost(kind.unlock_cost)]
      const look = (): void =>
        Tools.pop_view(this.preview, {
          type: piece ? jqpy.xq : jqpy.yl,
          info: new_piece(kind),
          arr: entries.map(new_piece),
        })
      return {
        ...{ ...kind, line, piece, user: piece ? user_of(own, piece) : 0, now: in_stock(price), need: price.num },
        better: !!piece && !piece.mid && kind.quality > worn,
        tapped: () => (piece ? this.choose(piece, kind.name) : look()),
        held: look,
      }
    })
    // Sorting happens in place on the array that `look` closes over, so a preview opened later
    // gets its neighbours in the order shown here.
    return entries.sort(in_order)
  }

  /** What another hero of a lineup uses is taken only after a question. */
  private choose(piece: WornPiece, name: string): void {
    const { hproxy } = Tools
    const hero = hproxy.get_chero_info()
    // Without a current hero, or when the subclass finds nothing to change, there is no request
    // and the tap does nothing.
    const request = hero && this.request(piece, hero)
    if (!request) return
    const holder = hproxy.get_hero_by_mid(user_of(this.line.own(), piece))
    if (!holder || !hproxy.check_in_team2(holder.id)) Tools.cs_data(request)
    else
      Tools.pop_view('AlertView', {
        param: Tools.setStrColor(this.line.texts().in_use, [name, get_hero(holder.mid)?.hero_name ?? '']),
        ...{ notice_ok: OZ_NOTICE.CS_GET_DATA, sdata_ok: request },
      })
  }
}
