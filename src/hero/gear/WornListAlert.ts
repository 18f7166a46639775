/*
 * Supplies the shared list dialog with the pieces of one gear line, split by whether she owns
 * them, and handles the choice of one. Each call of `entries` reads the line's own records again
 * and pairs every kind with its piece, user, price and actions. An owned piece goes through
 * `choose` to the subclass's request; a lacking one opens the preview.
 */
import { hero_name } from '#core/battle/lookup'
import { retrv } from '#core/facade/proxies'
import { in_stock } from '#core/growth/cost'
import { jqpy } from '#core/names/gear'
import type { Request } from '#core/names/messages'
import { Tools } from '#core/tools/Tools'
import { GearListAlert, type GearListTexts } from '#hero/common/GearListAlert'
import type { GearEntry } from '#hero/common/GearRender'
import type { GearFront } from '#hero/common/gear_fronts'
import { new_piece, user_of, type WornPiece, worn_by } from '#hero/state/gear/wearing'
import type { GearKind } from '#hero/state/gear/worn_lines'
import type { HeroRecord } from '#hero/state/record'

/** The pieces of a line to choose from for the current hero. */
export abstract class WornListAlert<P> extends GearListAlert<P> {
  protected abstract readonly line: GearFront
  protected abstract get preview(): GearFront['views']['preview' | 'slot_preview']
  /** Nothing where the choice would change nothing. */
  protected abstract request(piece: WornPiece, hero: HeroRecord): Request | undefined

  /**
   * Lets every kind through; a subclass overrides it to limit the choice, for owned and lacking
   * pieces alike.
   */
  protected offers(_kind: GearKind): boolean {
    return true
  }

  protected texts(): GearListTexts {
    return this.line.texts()
  }

  protected get count(): number {
    return Object.keys(this.line.own().infos).length
  }

  protected entries(owned: boolean): GearEntry[] {
    const { line } = this
    const own = line.own()
    // The fallback `mid` of -1 stands for having no current hero. Wearing nothing counts as
    // quality 0, the lowest mark for `better` to beat.
    const worn = worn_by(own, retrv('HeroProxy').get_chero_info()?.mid ?? -1)?.quality ?? 0
    // Keeps a kind when its presence in the records equals `owned`, so the two calls share out the
    // offered kinds without overlap.
    const kinds = line.kinds().filter((kind) => this.offers(kind) && kind.id in own.infos === owned)
    const entries = kinds.map((kind): GearEntry => {
      const piece = own.infos[kind.id]
      const price = Tools.get_cost(kind.unlock_cost)
      // Runs on a tap, by when `entries` is complete; the preview receives fresh pieces made from
      // all entries, not her own records.
      const look = (): void =>
        Tools.pop_view(this.preview, {
          type: piece ? jqpy.xq : jqpy.yl,
          info: new_piece(kind),
          arr: entries.map(new_piece),
        })
      return {
        ...kind,
        item: line.item,
        piece,
        user: piece ? user_of(own, piece) : 0,
        now: in_stock(price),
        need: price.num,
        craft: line.craft(kind.id),
        better: !!piece && !piece.mid && kind.quality > worn,
        // Holding always looks, even at an owned piece, so she can read about it without choosing
        // it.
        tapped: () => (piece ? this.choose(piece, kind.name) : look()),
        held: look,
      }
    })
    return entries
  }

  /** What another hero of a lineup uses is taken only after a question. */
  private choose(piece: WornPiece, name: string): void {
    const hproxy = retrv('HeroProxy')
    const hero = hproxy.get_chero_info()
    // An undefined request, for want of a hero or of any change, ends the choice before any
    // question is asked.
    const request = hero && this.request(piece, hero)
    if (!request) return
    const holder = hproxy.get_hero_by_mid(user_of(this.line.own(), piece))
    // A free piece, or one whose holder is outside the lineups checked, is taken at once.
    // Otherwise the same request waits on a question naming the piece and its holder.
    if (!holder || !hproxy.check_in_team2(holder.id)) Tools.cs_data(request)
    else Tools.ask_first(Tools.setStrColor(this.line.texts().in_use, [name, hero_name(holder.mid)]), request)
  }
}
