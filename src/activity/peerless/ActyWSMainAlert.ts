/*
 * Shows one hero large and the others in a list, and sends draws to the server. The setup runs
 * once: it fills the heroes, ties the buttons to their windows and ends with fresh_cview. That
 * method redraws what can change, namely the head, the count of tokens and the bar of draws.
 */
import { hero_name } from '#core/battle/lookup'
import { retrv } from '#core/facade/proxies'
import { event_dots } from '#core/names/dots'
import { OZ_NETS } from '#core/names/nets'
import { ApiTool } from '#core/tables/ApiTool'
import { Lang } from '#core/tables/Lang'
import { light } from '#core/tools/dots'
import { Tools } from '#core/tools/Tools'
import { popup } from '#ui/base/view'
import { write_upright } from '#ui/text/upright'
import { draw_head } from '../common/head'
import { why_closed } from '../common/times'
import { DRAWS, draw_cost, PEERLESS } from '../state/peerless/rules'
import { lines_of } from '../state/shows'
import { ActyWSHeroRender } from './ActyWSHeroRender'
import skin from './ActyWSMainAlert.skin.xml'

/** Who stands in the middle: the third of WUSSHOW. */
const CENTRE = 2

/** Five heroes without equals, draws for gold, and tokens that come with them. */
export class ActyWSMainAlert extends popup(skin)<undefined> {
  static override readonly oz_support = () => ['WUSSHOW', 'WUSAWARD', 'HHTEXT'].map((name) => `api.${name}`)

  override init_view_by_type(): void {
    const heroes = ApiTool.getAPI('WUSSHOW')
    // With fewer than three rows in the table there is no centre, and 0 stands in for the hero's
    // id.
    const centre = heroes[CENTRE]?.hero_id ?? 0
    const name = hero_name(centre)
    this.centre_p.source = Tools.get_mn_res(centre, 'lh')
    write_upright(this.name_t, name)
    this.kind_t.text = Lang.series_hero_kind
    this.saying.set_data(lines_of(centre))
    this.others.renderer = ActyWSHeroRender
    // Filters by place and not by hero: places 0, 1, 3 and 4 stay, in the order of the table.
    this.others.data = heroes.filter((_, place) => place !== CENTRE)
    this.oz_evter(this.back_b, 'touchTap', this.close_self)
    this.oz_evter(this.centre_p, 'touchTap', () => this.saying.say())
    this.oz_evter(this.sm_b, 'touchTap', () => Tools.pop_view('TYwordShuoMingAlert', { type: 'wus' }))
    this.oz_evter(this.odds_b, 'touchTap', () => Tools.pop_view('PeerlessPoolAlert'))
    this.oz_evter(this.swap_b, 'touchTap', () => Tools.pop_view('ActyWSYLAlert'))
    // Opening the window is enough to put out the dot of this event.
    light(event_dots('wushuang'), false)
    this.fresh_cview()
  }

  override fresh_cview(): void {
    const run = retrv('Acty2Proxy').get_acty(PEERLESS)
    // The bar and its draw handlers share the reason found here, so what is shown and what a tap
    // does agree until the next redraw.
    const closed = why_closed(run)
    draw_head(this, run)
    this.tokens_t.text = Tools.format(Lang.wushuang01, retrv('ActyProxy').wsb_num)
    this.bar.set_data({
      cost: draw_cost,
      judge: 'server',
      counts: DRAWS,
      closed: !!closed,
      // Returns the handler for one count. What is sent is the place of the count in DRAWS and not
      // the count itself, so reordering DRAWS would change the meaning of the request.
      draw: (count) => () => {
        if (closed) Tools.float(closed)
        else Tools.cs_data({ t: OZ_NETS.CS_ACT_WS_BUY, type: DRAWS.indexOf(count as 1), xh: true })
      },
    })
  }
}
