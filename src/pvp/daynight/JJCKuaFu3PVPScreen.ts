/*
 * Shows the opponents of the night with a box for each, and offers other opponents for a price.
 * Without a body fresh_cview redraws from the JingJiProxy record; with one it only locks or
 * unlocks the list. A rival's state drives the rest: below 1 is unbeaten, 1 is beaten with the box
 * still waiting, 2 is a box already claimed.
 */
import { retrv } from '#core/facade/proxies'
import { lingyao_team } from '#core/names/hero'
import { itemtype } from '#core/names/items'
import { OZ_ITEM } from '#core/names/named-items'
import { OZ_NETS } from '#core/names/nets'
import { Lang } from '#core/tables/Lang'
import { Tools } from '#core/tools/Tools'
import { leave_with_season } from '#pvp/common/leave_with_season'
import { arena_act } from '#pvp/state/arena_acts'
import { box_of, NIGHT_TICKET, OTHERS_PRICE, TICKETS } from '#pvp/state/day_rules'
import { DAY_HERO } from '#pvp/state/gods'
import { BoxRender } from '#ui/awards/BoxRender'
import { view } from '#ui/base/view'
import { Avatar } from '#ui/clothes/Avatar'
import { duel_record } from '../common/duel_record'
import { JJCKuaFu3PVPRender } from './JJCKuaFu3PVPRender'
import skin from './JJCKuaFu3PVPScreen.skin.xml'

const BOX = 100

/** Three opponents of other servers. Whoever is beaten leaves her box; behind the last one better ones wait. */
export class JJCKuaFu3PVPScreen extends view(skin) {
  static override readonly oz_support = () => [
    ...Avatar.NEEDS,
    ...['KFJJC3AWARD', 'KFJJCCSJJ'].map((table) => `api.${table}`),
    `data.${OZ_NETS.CS_KFJJC3_MAIN}`,
  ]

  override init_view(): void {
    this.title_ui.set_title(Lang.dn_doors[1].name)
    this.title_ui.add_sm_btn('', Lang.dn_rules)
    this.rival_list.renderer = JJCKuaFu3PVPRender
    this.box_list.renderer = BoxRender
    this.ticket_ui.set_data({ type: itemtype.ITEM, id: NIGHT_TICKET })
    this.cost_t.text = Tools.format(Lang.dn_price, TICKETS)
    this.fresh_b.set_price({ type: itemtype.ITEM, id: OZ_ITEM.zyb, num: OTHERS_PRICE })
    this.oz_evter(this.title_ui.back_b, 'touchTap', () => Tools.scene_change('JJCKuaFu3MainScreen'))
    this.oz_evter(this.team_b, 'touchTap', () => Tools.pop_view('JJCQueAlert', lingyao_team.dnpvp))
    this.oz_evter(this.fresh_b, 'touchTap', this.renew)
    leave_with_season(this, arena_act.day_and_night)
    this.fresh_cview()
    // Comes last, so the screen is wired and drawn from the known record before anything that
    // follows from this call can refresh it.
    retrv('JingJiProxy').meet_others()
  }

  /** "hold": she has chosen somebody, and nobody else can be chosen until the battle begins or is refused. */
  override fresh_cview(body?: 'hold' | 'free'): void {
    if (body) {
      // The lock leaves the cards as they are. A plain redraw does not lift it, so a "hold" needs
      // a later "free", or the list stays locked.
      this.rival_list.touchChildren = body === 'free'
      return
    }
    const { kfjjc3, kfjjc3_bs: multiple } = retrv('JingJiProxy')
    const { rivals, succ, fail, step } = kfjjc3
    const stars = retrv('HeroProxy').get_hero_csstar(DAY_HERO)
    this.record_t.textFlow = duel_record(succ, fail)
    this.rival_list.data = rivals
    // Each box stands at the same place as its rival. It needs 1 and has 0 or 1: an unbeaten rival
    // shows 0 of 1, state 1 reaches the goal and can be claimed, state 2 is done. The award
    // depends on the step, the box's level, the multiplier and the stars of DAY_HERO.
    this.box_list.data = rivals.map(({ id, bx_level, state }) => ({
      need: 1,
      now: Number(state > 0),
      done: state === 2,
      award: box_of(step, bx_level, multiple, stars),
      claim: { t: OZ_NETS.CS_KFJJC3_LQ, pvp_id: id },
      label: Lang.kfjjc326[bx_level],
      size: BOX,
    }))
    // One unclaimed box is enough to dim the button; renew tests the same condition and answers a
    // tap with the reason.
    this.fresh_b.dimmed = rivals.some(({ state }) => state === 1)
  }

  /** Only the server knows how often she may. */
  private renew(): void {
    // Waiting boxes end this with a floating text. Otherwise ask_first gets the question, with the
    // price and refresh_num filled in, together with the message for when she agrees.
    const { rivals, refresh_num } = retrv('JingJiProxy').kfjjc3
    if (rivals.some(({ state }) => state === 1)) Tools.float(Lang.dn_boxes_first)
    else
      Tools.ask_first(
        Tools.format(Lang.dn_others, OTHERS_PRICE, refresh_num),
        { t: OZ_NETS.CS_KFJJC3_PVP_SX, type: 1 },
        { framed: true },
      )
  }
}
