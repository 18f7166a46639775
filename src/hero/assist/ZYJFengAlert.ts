/*
 * Shows a hero who may join an assist team, with the price, and sends the request to join. The
 * window waits for the refresh that follows, plays the effect on the head and closes.
 */
import { retrv } from '#core/facade/proxies'
import { in_stock, shortage } from '#core/growth/cost'
import { OZ_NETS } from '#core/names/nets'
import { Lang } from '#core/tables/Lang'
import { Tools } from '#core/tools/Tools'
import { price_of_member, team_kind } from '#hero/state/awakening/assist_rules'
import { play_then } from '#ui/base/play_then'
import { popup } from '#ui/base/view'
import skin from './ZYJFengAlert.skin.xml'

const JOINED = 'shengxing'
const HEAD = 132

/** A hero joins an assist team. */
export class ZYJFengAlert extends popup(skin)<{ id: number; hero_id: number; hero_name: string }> {
  static override readonly oz_support = () => ['api.HEROSUPPORTMAIN']
  static override readonly oz_dragon = () => [JOINED]

  override init_view_by_type(): void {
    const { hero_id: mid, hero_name } = this.adata
    const own = retrv('HeroProxy').get_hero_by_mid(mid)
    // For a hero she does not have, the head is drawn from the mid alone with quality 0.
    this.head.data = { ...(own ?? { mid, quality: 0 }), chicun: HEAD, hideLv: true }
    this.name_t.text = hero_name
    this.own_t.text = Tools.format(Lang.zy07, hero_name)
    this.gain_t.text = Tools.format(Lang.zy08, hero_name)
    this.cost.set_data(this.price)
    this.oz_evter(this.jf_b, 'touchTap', this.unlock)
    this.oz_evter(this.getway_b, 'touchTap', () => this.cost.show_sources())
  }

  /** It shows that a team has joined, and closes. */
  readonly by_name = true

  /** She has joined. */
  override fresh_cview(): void {
    // A refresh counts as success here. So the setup must not call fresh_cview, as the other
    // assist views do, or the window would close at once.
    play_then(this, { name: JOINED, on: this.head }, () => this.close_self())
  }

  /**
   * Worked out anew on each read; a team that is not in the table has an empty price.
   */
  private get price() {
    const kind = team_kind(this.adata.id)
    return kind ? price_of_member(kind, Number(this.adata.hero_id)) : []
  }

  private unlock(): void {
    const { id: assist_team_id, hero_id: mid, hero_name } = this.adata
    // Owning the hero is checked before the price, so without her the message is about the hero,
    // even if the goods are short too.
    if (!retrv('HeroProxy').get_hero_by_mid(mid)) Tools.float(Tools.format(Lang.zy11, hero_name))
    else if (shortage(this.price, in_stock)) Tools.float(Lang.mayfly19)
    else Tools.cs_data({ t: OZ_NETS.CS_SUPPORT_UNLOCK, mid, assist_team_id })
  }
}
