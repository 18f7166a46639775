import { retrv } from '#core/facade/proxies'
import { OZ_NETS } from '#core/names/nets'
import { ApiTool } from '#core/tables/ApiTool'
import { Tools } from '#core/tools/Tools'
import type { ListEvent } from '#engine/kit/ListEvent'
import { popup } from '#ui/base/view'
import { deal } from '../state/silver/rules'
import skin from './ActyCYGGAwardAlert.skin.xml'
import { ActyCYGGRender } from './ActyCYGGRender'

/** ms after her own card: the others turn, the prize is shown. */
const OTHERS = 1500
const PRIZE = 4000
/** ms in which the hint fades, and comes back. */
const BEAT = 1000

/** One of the cards is hers: which prize it has, the server says once she has tapped it. */
export class ActyCYGGAwardAlert extends popup(skin)<undefined> {
  static override readonly oz_support = () => ['api.cygg_cig']

  private tapped = false

  override init_view_by_type(): void {
    const { card_list } = this
    card_list.renderer = ActyCYGGRender
    card_list.data = ApiTool.getAPI('CYGGAWARD').map(() => ({}))
    this.oz_evter(card_list, 'itemTap', ({ itemIndex }: ListEvent) => this.pick(itemIndex))
  }

  /** It turns the other cards over. */
  readonly by_name = true

  /** Her card has been drawn: it turns, then the others do. */
  override fresh_cview(): void {
    const { tar_cygg_index, cygg_award } = retrv('ActyProxy')
    const cards = this.card_list.children.filter((each) => each instanceof ActyCYGGRender)
    for (const [place, id] of deal(cards.length, tar_cygg_index, cygg_award).entries())
      cards[place]?.show_award(id, place === tar_cygg_index ? 0 : OTHERS)
    this.hint_g.visible = false
    this.go_on_t.visible = true
    this.oz_tween(this.go_on_t, { loop: true }).to({ alpha: 0.4 }, BEAT).to({ alpha: 1 }, BEAT)
    this.oz_time(this.btn_click, this, PRIZE)
  }

  /** A tap beside the cards, or its time is over. */
  override btn_click(): void {
    this.close_self()
    retrv('ActyProxy').show_cygg_award()
  }

  private pick(place: number): void {
    if (retrv('ActyProxy').cygg_award_arr.length) this.btn_click()
    if (this.tapped) return
    this.tapped = true
    retrv('ActyProxy').tar_cygg_index = place
    Tools.cs_data({ t: OZ_NETS.CS_ACT_CYGG_CHOU })
  }
}
