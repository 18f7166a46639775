/*
 * Offers her treasures of one type and hands the picked one to the infusing view. One function,
 * refusal, decides what is greyed, whether the button is dimmed and whether a pick goes through,
 * so the three agree.
 */
import { retrv } from '#core/facade/proxies'
import { Lang } from '#core/tables/Lang'
import { Tools } from '#core/tools/Tools'
import { type TreasureCell, ZhenBaoRender } from '#hero/common/ZhenBaoRender'
import { type TreasureRecord, top_quality, type_name } from '#hero/state/gems/treasure'
import { popup } from '#ui/base/view'
import skin from './GemFSSelectAlert.skin.xml'

/** Picks a treasure of a type to infuse. */
export class GemFSSelectAlert extends popup(skin)<{ type: number }> {
  /**
   * Read once on opening; later draws use the same records, which is why the choice can be
   * compared by identity.
   */
  private readonly offered = retrv('HeroProxy').get_zhenbao_by_type(this.adata.type, true)
  private chosen = this.offered[0]

  override init_view_by_type(): void {
    this.alert_title_t.text = Tools.format(Lang.gemfs06, type_name(this.adata.type))
    this.paged.list.renderer = ZhenBaoRender
    // The choice is looked up at the tap, not when the listener is set, so it follows later
    // selections.
    this.oz_evter(this.pick_b, 'touchTap', () => this.chosen && this.pick(this.chosen))
    this.draw()
  }

  private draw(): void {
    this.pick_b.dimmed = !this.chosen || !!refusal(this.chosen)
    this.paged.set_data(
      this.offered.map(
        (treasure): TreasureCell => ({
          treasure,
          chosen: treasure === this.chosen,
          grey: !!refusal(treasure),
          tapped: () => {
            this.chosen = treasure
            this.draw()
          },
        }),
      ),
    )
  }

  /**
   * A dimmed button can still be tapped; the tap then tells the reason, and the pop-up stays open
   * for another choice.
   */
  private pick(data: TreasureRecord): void {
    const refused = refusal(data)
    if (refused) {
      Tools.float(Tools.format(refused, data.name))
      return
    }
    this.close_self()
    Tools.fresh_view({ type: 'sel', data }, 'GemFSUI')
  }
}

/** Why it cannot be infused. */
function refusal({ gem_id, quality, type }: TreasureRecord): string | undefined {
  // A treasure set in a gem is refused for that reason first, even if its quality is also at the
  // top.
  if (gem_id) return Lang.gemfs07
  return quality >= top_quality(type) ? Lang.gemfs11 : undefined
}
