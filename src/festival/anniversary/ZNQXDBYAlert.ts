/*
 * Offers one furniture theme as a single pack and shows what it holds and is worth. `theme` is the
 * table row from which pieces, worth and pack are derived on each access, so nothing here has to
 * be kept in step. `init_view_by_type` writes what stays the same, then `fresh_cview` sets the two
 * buttons by `owned`. Before buying, the second button previews the villa; afterwards it leads
 * there.
 */
import { offered } from '#activity/common/packs'
import { find_proxy, retrv } from '#core/facade/proxies'
import { itemtype } from '#core/names/items'
import { MODULE_NAME } from '#core/names/modules'
import { ApiTool, type Row } from '#core/tables/ApiTool'
import { Lang } from '#core/tables/Lang'
import { buy_pack, type Pack, pack_price } from '#core/tools/packs'
import { Tools } from '#core/tools/Tools'
import { left } from '#core/tools/wares'
import { furniture_in, theme_worth } from '#games/state/villa/themes'
import { popup } from '#ui/base/view'
import { oz_grayfy } from '#ui/buttons/grey'
import { money_text } from '#ui/trade/words'
import { THEME_PACK, theme_price } from '../state/anniversary/gifts'
import skin from './ZNQXDBYAlert.skin.xml'

/**
 * The id of the theme's row, and also the number in its picture's name.
 */
const THEME = 3

/** The furniture of the anniversary, as one pack. */
export class ZNQXDBYAlert extends popup(skin)<void> {
  static override readonly oz_support = () =>
    ['FURNITURE', 'FURNITURE_SUIT', 'ACTY146_LIBAO', 'LIBAO', 'RECHARGE'].map((table) => `api.${table}`)

  override init_view_by_type(): void {
    const { theme } = this
    const pieces = furniture_in(theme.furniture)
    // Kinds and pieces are told apart: two kinds of which she needs 1 and 4 make `pieces.length` 2
    // and `total` 5.
    const total = pieces.reduce((sum, { need }) => sum + need, 0)
    this.alert_title_t.text = theme.name
    this.theme_p.source = `theme${THEME}_jpg`
    this.desc_t.text = theme.desc
    // `replace` with a string changes the first line break only, which draws the first two lines
    // of the text together.
    this.sum_t.text = Tools.format(Lang.furshop07, pieces.length, total, this.worth).replace('\n', '  ')
    this.things.set_data(this.pack.award)
    this.oz_evter(this.buy_b, 'touchTap', () => buy_pack(this.pack))
    this.oz_evter(this.see_b, 'touchTap', this.see)
    retrv('ZNQ3Proxy').see('theme')
    this.fresh_cview()
  }

  override fresh_cview(): void {
    const { owned, pack } = this
    this.buy_b.label = owned ? Lang.znqby05 : Tools.format(Lang.acty102_07, money_text(pack_price(pack.price).paid))
    // Lit only if she doesn't own it, the pack isn't locked and `why_unsold` gives no reason
    // against selling.
    oz_grayfy(this.buy_b, !owned && !pack.locked && !Tools.why_unsold())
    // Only owning it switches touch off. A grey button for a locked or unsold pack still takes the
    // tap and hands it to `buy_pack`.
    this.buy_b.touchEnabled = !owned
    // Before she owns the theme there is something to see only if its row has a layout in
    // `detail`.
    this.see_b.present = owned || !!this.theme.detail
    this.see_b.label = owned ? Lang.znqby04 : Lang.furshop04
  }

  private get theme(): Row<'FURNITURE_SUIT'> {
    // The cast takes for granted that the theme's row is in the table; the getters here read its
    // fields without a check.
    return ApiTool.getAPINode('FURNITURE_SUIT', { id: THEME }) as Row<'FURNITURE_SUIT'>
  }

  /** A table without that pack sells the theme's furniture all the same. */
  private get pack(): Pack {
    const row = ApiTool.getAPINode('ACTY146_LIBAO', { id: THEME_PACK })
    const { name, furniture } = this.theme
    const award = furniture_in(furniture).map(({ id, need }) => ({ type: itemtype.UNIT, id, num: need }))
    // The price stands last and so overrides whatever `offered` brings. Both kinds of pack thus
    // cost the same, and the one made up here is limited to 1, which lets `left` tell whether it
    // was bought.
    return { ...(row ? offered(row) : { id: THEME_PACK, name, award, limit: 1 }), price: theme_price() }
  }

  private get worth(): number {
    return theme_worth(furniture_in(this.theme.furniture))
  }

  /** Bought, or gathered piece by piece: of what stands in her villa she knows once she has been there. */
  private get owned(): boolean {
    const [first] = furniture_in(this.theme.furniture)
    // `find_proxy` may find nothing, and then the pack's own limit decides alone.
    return !left(this.pack) || !!find_proxy('BieYuanProxy')?.has_furn[first?.id ?? 0]
  }

  /** Her own villa, where it can stand now; or a picture of it. */
  private see(): void {
    const { detail: layout, name: title } = this.theme
    if (this.owned) {
      // If she owns the theme but the villa isn't open to her yet, she stays here, and no preview
      // opens in its place.
      if (Tools.check_fun_open(MODULE_NAME.furniture)) Tools.scene_change('BYScreen')
    } else if (layout) Tools.pop_view('BYPreviewAlert', { layout, worth: this.worth, title })
  }
}
