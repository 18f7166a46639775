/*
 * Lists the offers of CXGongProxy as cards and leads from a card to CXGongFzScreen. The cards are
 * made once, when the view starts; the gift and the chosen record are looked up by id through
 * offer_of.
 */
import { retrv } from '#core/facade/proxies'
import { OZ_NOTICE } from '#core/names/notices'
import { Lang } from '#core/tables/Lang'
import { Tools } from '#core/tools/Tools'
import { view } from '#ui/base/view'
import { type Badge, FeiziRender } from '../common/FeiziRender'
import { half_figure_of } from '../common/heads'
import { as_consort, as_row, type ConsortRow } from '../state/records'
import skin from './CXGongScreen.skin.xml'
import { gift_name, offer_of } from './offers'

class SuitorRender extends FeiziRender<ConsortRow> {
  protected override check_djs({ id }: ConsortRow): Badge {
    return { text: gift_name(offer_of(id)?.pinli) }
  }

  protected override render_click({ id }: ConsortRow): void {
    // The next screen gets no parameter and reads its person from shared state, so the choice is
    // announced before the scene changes.
    Tools.notice(OZ_NOTICE.SET_CXG_FZ, { data: offer_of(id)?.feizi ?? {} })
    Tools.scene_change('CXGongFzScreen')
  }
}

/** The grown-ups whom other palaces propose, each with the gift that is asked. The most charming one waits in the hall. */
export class CXGongScreen extends view(skin) {
  static override readonly music = 'music4'
  static override readonly oz_support = () => [...FeiziRender.TABLES, 'api.PINLI']

  override init_view(): void {
    const cards = retrv('CXGongProxy').offers.map(({ feizi }) => as_row(as_consort(feizi)))
    // toSorted leaves cards in the order of the offers: with meili 40, 90 and 60 the second is the
    // guest, yet stays second in the list. Without offers the picture is left alone.
    const [first] = cards.toSorted((a, b) => b.meili - a.meili)
    if (first) this.guest_p.source = half_figure_of(first)
    this.cards.paged.list.renderer = SuitorRender
    this.cards.set_data({ count: 1, rows: () => cards }, Lang.suitor_none)
    this.oz_evter(this.back_b, 'touchTap', () => Tools.scene_change('PalaceScreen'))
  }
}
