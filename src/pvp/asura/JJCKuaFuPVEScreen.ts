/*
 * Runs the main screen of the asura arena, where she fights waves of monsters, repeats her best
 * battle, claims awards for kills and finds the way to the duels. fresh_cview takes the standing
 * from JingJiProxy and hands it to the boss panel, with the fight and sweep callbacks bound in.
 * Both of these first need a letter of challenge and stop at an offer to buy one. The duels have a
 * gate of their own, which the sign on the panel and the tap on the tool read from the same count.
 */
import { open_challenge } from '#battle/state/open_challenge'
import { battle_mode } from '#core/battle/battle_mode'
import { retrv } from '#core/facade/proxies'
import { lingyao_team } from '#core/names/hero'
import { OZ_ITEM } from '#core/names/named-items'
import { OZ_NETS } from '#core/names/nets'
import { Lang } from '#core/tables/Lang'
import { light } from '#core/tools/dots'
import { support_count } from '#core/tools/support'
import { Tools } from '#core/tools/Tools'
import { type Tool, ToolRender } from '#hero/common/ToolRender'
import { leave_with_season } from '#pvp/common/leave_with_season'
import { STREAK_DOTS } from '#pvp/state/arena/dots'
import { arena_act } from '#pvp/state/arena_acts'
import {
  ASURA_SUPPORT,
  asura_duels,
  asura_figure,
  asura_sayings,
  kill_marks,
  mark_award,
  players_needed,
} from '#pvp/state/asura_rules'
import { season } from '#pvp/state/seasons'
import { asura_bonuses } from '#pvp/state/star_tips'
import { view } from '#ui/base/view'
import { is_built, popup, scene } from '#ui/base/ways'
import { amount_text } from '#ui/cells/amounts'
import { arena_shop, shop_tool } from '../common/arena_shop'
import skin from './JJCKuaFuPVEScreen.skin.xml'

const ACT = arena_act.asura
/** So many marks of kills are on the bar at a time. */
const MARKS = 5

/** The asura arena: waves of monsters for all, and the way to its duels. */
export class JJCKuaFuPVEScreen extends view(skin) {
  static override readonly oz_support = () => [
    ...['ASURACONFIG', 'ASURASTAGE', 'ASURAAWARD', 'KFJJCCSJJ', 'KFJJCDAILY', 'SKIN'].map((table) => `api.${table}`),
    `data.${OZ_NETS.CS_ASURA_MAIN}`,
  ]

  override init_view(): void {
    this.title_ui.set_title(Lang.kfjjc213)
    // The rules carry the two numbers in their text, and the duel screen fills them in the same
    // way.
    this.title_ui.add_sm_btn('', Tools.format(Lang.asura_rules, players_needed(), asura_duels()))
    this.btn_list.renderer = ToolRender
    this.oz_evter(this.title_ui.back_b, 'touchTap', () => Tools.scene_change('JingChengScreen'))
    this.oz_evter(this.bonus_b, 'touchTap', () =>
      Tools.show_tip(this.bonus_b, { type: 'textscro', flow: asura_bonuses() }),
    )
    if (season(ACT).first) Tools.pop_view('JJCKuaFu2XZAlert')
    // Opening the screen puts out this dot, and the change is kept.
    light('risk_kfjjc2_first', false, { kept: true })
    leave_with_season(this, ACT)
    this.fresh_cview()
  }

  override fresh_cview(): void {
    const { pve, point } = retrv('JingJiProxy').asurajjc
    const { asura_fights: left } = retrv('JingJiProxy')
    // Letters only dim the sweep and do not refuse it, because a tap without one leads to the
    // offer to buy.
    const letters = Tools.get_item_num(OZ_ITEM.xlzz)
    this.boss.set_boss({
      figure: { mid: asura_figure() },
      name: Lang.xlsl01,
      special: this.way_to_duels,
      sayings: asura_sayings(),
    })
    this.boss.set_data({
      total: Tools.format(Lang.dn_points, amount_text(point[0]), amount_text(point[1])),
      best: Tools.format(Lang.asura_record, pve.record),
      bar: this.marks,
      item: `4|${OZ_ITEM.xlzz}`,
      // Wrapped in a function, so that the offer comes at the tap and not while the panel is being
      // filled.
      more_items: () => retrv('JingJiProxy').buy_letter(),
      fights: [
        {
          label: Lang.jjc91,
          cost: `${Lang.kfjjc329}${left}`,
          refusal: left ? undefined : Lang.xlsl07,
          // The refusal depends on the battles left and says nothing of letters. Those are checked
          // in fight itself.
          action: () => this.fight(),
        },
        {
          label: Lang.jjc75,
          cost: Tools.format(Lang.asura_kills, pve.enemy),
          refusal: pve.record ? (left ? undefined : Lang.xlsl07) : Lang.kfjjc024,
          dimmed: !letters,
          // The sweep needs a record to repeat. Without one the refusal says so, even if battles
          // are left, and only then does the number of battles count.
          action: () => this.sweep(),
        },
      ],
    })
    // Tools whose target does not pass is_built are left out of the row.
    this.btn_list.data = this.tools.filter(is_built)
  }

  /** The next ones that she can claim or reach. */
  private get marks() {
    const { pve, has_lq } = retrv('JingJiProxy').asurajjc
    const all = kill_marks()
    // The bar starts at the first unclaimed mark, but never so late that fewer than five remain.
    // With 20 marks and 3 claimed it starts at place 3. With 18 claimed it starts at 15, and the
    // first three boxes show as done. It relies on there being at least five marks.
    const from = Math.min(has_lq, all.length - MARKS)
    // A mark's place in the whole list is from plus its place on the bar, and those below has_lq
    // are done. The claim message names no mark, so it is the same for every box.
    const boxes = all.slice(from, from + MARKS).map((need, place) => ({
      need,
      award: mark_award(),
      done: from + place < has_lq,
      claim: { t: OZ_NETS.CS_ASURA_LQ },
    }))
    // The bar fills by the kills added up over battles, not by the record of the best one.
    return { points: pve.enemy, boxes }
  }

  private get tools(): Tool[] {
    // The names are taken by place, and the gaps skip places 4 and 6, which the duel screen uses.
    // The order on screen is that of the list below.
    const [streak, awakening, ranking, exchange, , shop, , duels] = Lang.asura_tools
    return [
      { to: 'JJCKuaFuPVPScreen', enter: () => this.enter_duels(), art: 'thing-sword_png', name: duels },
      {
        ...popup('JJCKuaFu2LxdlAlert', { act_id: ACT }),
        art: 'thing-gift_png',
        name: streak,
        dot: STREAK_DOTS[ACT],
      },
      { ...scene('XLPHScreen'), art: 'thing-crown_png', name: ranking },
      {
        ...popup('JJCKuaFu2JJAlert'),
        art: 'thing-soul_png',
        name: awakening,
        count: support_count(season(ACT).awakenings, ASURA_SUPPORT),
      },
      shop_tool(arena_shop.asura, shop),
      { ...popup('JJCKuaFu2DHAlert', { act_id: ACT }), art: 'thing-jadering_png', name: exchange },
      { ...popup('ZXSYPackageScreen', { act_id: ACT, pop: 1 }), art: 'thing-pouch_png', name: Lang.beibao },
    ]
  }

  /** How many players are missing until the duels open, then how many she has left today. */
  private get way_to_duels(): string {
    const { asura_missing, asura_duels_left } = retrv('JingJiProxy')
    // A count of 0 missing players means that the duels are open, and the text goes on to the
    // duels left.
    if (asura_missing) return Tools.format(Lang.asura_gate, asura_missing)
    return Tools.format(Lang.asura_duels_left, asura_duels_left)
  }

  private enter_duels(): void {
    // The tool stays in the row while the gate is shut, so the tap has to check it and say how
    // many players are missing.
    const { asura_missing } = retrv('JingJiProxy')
    if (asura_missing) Tools.float(Tools.format(Lang.kfjjc023, asura_missing))
    else Tools.scene_change('JJCKuaFuPVPScreen')
  }

  /** She has no letter of challenge: she may buy one. */
  private lacks_letter(): boolean {
    if (Tools.get_item_num(OZ_ITEM.xlzz)) return false
    // The purchase does not lead on to the battle. True makes the caller stop, and she taps again
    // once she has a letter.
    retrv('JingJiProxy').buy_letter()
    return true
  }

  private fight(): void {
    if (this.lacks_letter()) return
    const team_id = lingyao_team.asurapve
    // Opens the challenge with the lineup and the battle mode of the waves, so the duels can have
    // another lineup.
    open_challenge({ id: 1, team_id, mode: battle_mode.asurapve, tip_tf: Lang.kfjjc217 })
  }

  private sweep(): void {
    if (this.lacks_letter()) return
    const { record, score, coin } = retrv('JingJiProxy').asurajjc.pve
    // Each battle needs a letter, so the smaller number decides: 5 battles and 3 letters give 3.
    // This count is for the question only, as the message itself carries none.
    const count = Math.min(retrv('JingJiProxy').asura_fights, Tools.get_item_num(OZ_ITEM.xlzz))
    Tools.ask_first(Tools.format(Lang.asura_sweep, record, score, coin, count), { t: OZ_NETS.CS_ASURA_PVEYJ })
  }
}
