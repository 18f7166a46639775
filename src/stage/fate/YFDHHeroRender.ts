/*
 * Draws a consort's card in the exchange list on top of what FeiziRender does: charm and price, a
 * veil while she can't be had, a badge when she can. A tap opens her own screen with the offer
 * that the card carries.
 */
import { Lang } from '#core/tables/Lang'
import { Tools } from '#core/tools/Tools'
import { type Badge, type Card, FeiziRender } from '#palace/common/FeiziRender'
import { amount_text } from '#ui/cells/amounts'
import { colors } from '#ui/theme/colors'
import { consort_price } from '../state/fate_offers'
import { is_here, is_short, type Offer, stage_lock } from './offers'

type OfferCard = Card & { offer: Offer }

export class YFDHHeroRender extends FeiziRender<OfferCard> {
  override oz_dataChanged(): void {
    super.oz_dataChanged()
    const card = this.data
    // Cards turned to show_sx keep what the base class has drawn.
    if (!card || card.show_sx) return
    // One who is here already stays ivory, however few points are left.
    const ink = is_short(card.offer) && !is_here(card.offer) ? colors.rose : colors.ivory
    this.title_t.text = `${Lang.mli}${amount_text(card.meili)}`
    this.values_t.textFlow = Tools.setStrColor(`${Lang.xyao}：{0}`, [consort_price(card.offer)], [ink])
  }

  protected override veil({ offer }: OfferCard): string {
    return is_here(offer) ? Lang.fate_here : stage_lock(offer.unlock_chapter)
  }

  protected override check_djs(card: OfferCard): Badge | undefined {
    // The veil's text doubles as the test for being closed.
    return this.veil(card) || is_short(card.offer) ? undefined : { text: Lang.fate_ready }
  }

  protected override render_click({ offer }: OfferCard): void {
    Tools.scene_change('YFDHFZScreen', offer)
  }
}
