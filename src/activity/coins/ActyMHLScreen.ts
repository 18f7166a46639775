/*
 * Shows the heroes of the coin market and leads from there to the ranking, the coin packs and the
 * exchange. The taps are bound once in `init_view`, while `fresh_cview` draws everything that
 * hangs on the run and can be called again at any time.
 */
import { retrv } from '#core/facade/proxies'
import { COINS } from '#core/names/activity'
import { frame_dots } from '#core/names/dots'
import { itemtype } from '#core/names/items'
import { OZ_ITEM } from '#core/names/named-items'
import { OZ_NETS } from '#core/names/nets'
import { router } from '#core/system/router'
import { Lang } from '#core/tables/Lang'
import { light } from '#core/tools/dots'
import { period } from '#core/tools/periods'
import { Tools } from '#core/tools/Tools'
import { view } from '#ui/base/view'
import { colors } from '#ui/theme/colors'
import { HeroShowUI } from '../common/HeroShowUI'
import { draw_head } from '../common/head'
import { why_closed } from '../common/times'
import { is_over } from '../state/entry'
import { farewell, shows_of } from '../state/shows'
import skin from './ActyMHLScreen.skin.xml'

/** The fireflies' market: heroes for coins. */
export class ActyMHLScreen extends view(skin) {
  static override readonly oz_support = () => ['api.MHL_SHOW', 'api.hh_cig', 'api.SKIN', ...HeroShowUI.NEEDS]

  override screen_all = true

  override init_view(): void {
    this.oz_evter(this.back_b, 'touchTap', () => router.check_screen('ActyScreen'))
    this.oz_evter(this.sm_b, 'touchTap', () =>
      Tools.pop_view('GeneralExplainAlert', {
        textFlow: Tools.setKeywordColor2(Lang.mhl_sm, [colors.red, colors.red]),
      }),
    )
    // No popup is opened here. The tap sends the request, and the ranking popup takes the reply
    // SC_MHL_RANK as its data.
    this.oz_evter(this.rank_b, 'touchTap', () => Tools.cs_data({ t: OZ_NETS.CS_MHL_RANK }))
    this.oz_evter(this.charge_b, 'touchTap', this.charge)
    this.oz_evter(this.swap_b, 'touchTap', () => Tools.scene_change('ActyMHLDHScreen'))
    // Entering the screen puts out the dot that called her here.
    light(frame_dots.coins, false)
    this.fresh_cview()
  }

  override fresh_cview(): void {
    const run = retrv('Acty2Proxy').get_acty(COINS)
    const shows = shows_of('MHL_SHOW', retrv('Acty2Proxy').mhl_act_id)
    // A run that is over shows its heroes through `farewell`; with no run at all they are shown as
    // they are.
    this.heroes.set_data(run && is_over(run) ? farewell(shows) : shows)
    draw_head(this, run)
    this.days_t.text = run ? Tools.format(Lang.mhl_wordlist[1], period(run)) : ''
    this.coin_ui.set_data(`${itemtype.ITEM}|${OZ_ITEM.fc}`)
    // Dimming just shows that coins are not for sale; `charge` checks again and gives the reason.
    this.charge_b.dimmed = !retrv('Acty2Proxy').mhl_can_buy
  }

  private charge(): void {
    const run = retrv('Acty2Proxy').get_acty(COINS)
    // A run that is not over yet tells why it is closed; one that is over, or missing, gets the
    // general line.
    if (retrv('Acty2Proxy').mhl_can_buy) Tools.pop_view('ActyMHLShopAlert')
    else Tools.float(run && !is_over(run) ? why_closed(run) : Lang.mhl_wordlist[3])
  }
}
