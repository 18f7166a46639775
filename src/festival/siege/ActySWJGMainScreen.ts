/*
 * Shows the siege with its towers, the hero who fights, the friends who help and the ways to
 * everything around it. The view is wired once and then drawn from the events proxy by
 * fresh_cview, which hands the towers their callbacks and fills the panel of the hero. That panel
 * shows either her own hero or a chosen friend's numbers, depending on ally_id. What the button
 * beneath it does follows from the hero's life.
 */
import { retrv } from '#core/facade/proxies'
import { event_dot, first_look } from '#core/names/dots'
import { itemtype } from '#core/names/items'
import type { EventAlly } from '#core/names/messages/festival'
import { OZ_ITEM } from '#core/names/named-items'
import { OZ_NETS } from '#core/names/nets'
import { OZ_NOTICE } from '#core/names/notices'
import { sm_type } from '#core/names/views'
import { Lang } from '#core/tables/Lang'
import { light } from '#core/tools/dots'
import { date_text } from '#core/tools/periods'
import { Tools } from '#core/tools/Tools'
import type { ListEvent } from '#engine/kit/ListEvent'
import { type Tool, ToolRender } from '#hero/common/ToolRender'
import { ask_to_heal } from '#pvp/common/ask_to_heal'
import { first_visit } from '#pvp/common/first_visit'
import { leave_with_season } from '#pvp/common/leave_with_season'
import { renew_with_heroes } from '#pvp/common/renew_with_heroes'
import { bonus_tip } from '#pvp/state/season_rules'
import { view } from '#ui/base/view'
import { popup, scene } from '#ui/base/ways'
import { event_shop } from '#ui/trade/event_shop'
import { keepsake_tip } from '../common/keepsake_tip'
import { ALLIES, COMPANION, DEFENDER, defender_attributes, SIEGE_SUPPORT, siege_aid } from '../state/siege/rules'
import skin from './ActySWJGMainScreen.skin.xml'
import { SiegeAllyRender } from './SiegeAllyRender'

const TABLES = ['ACTYSWJGSTAGE', 'ACTNIANPOINTADD', 'ACTYSWJGBUFF', 'ACTNIANKEEPSAKE', 'KFJJCCSJJ', 'KEEPSAKE', 'SKIN']
/** What stands beside the enemies, and how tall they are at most. */
const AROUND = 850
/**
 * Reached once the screen is 1320 high, 850 + 470; a height of 1200 leaves 350 for the enemies.
 */
const TALLEST = 470

const events = () => retrv('Acty2Proxy')

/** Wounded he can learn, too. */
const show_talents = () => Tools.pop_view('ActySWJGXqAlert', { type: DEFENDER })

/** The siege: a hero holds six towers, and keeps her wounds. */
export class ActySWJGMainScreen extends view(skin) {
  static override readonly S_NAME = 'ActySWJGMainScreen'
  static override readonly oz_support = () => [...TABLES.map((table) => `api.${table}`), `data.${OZ_NETS.CS_JG_MAIN}`]
  /**
   * A getter, so that the id of the siege is read when the request is made and not when the class
   * is loaded.
   */
  static override get oz_params() {
    return { [OZ_NETS.CS_JG_MAIN]: { act_id: events().swjg_act_id } }
  }

  private readonly act_id = events().swjg_act_id
  /** Whose numbers are on show in place of hers: a friend who fights beside her. */
  private ally_id = 0

  override init_view(): void {
    const { title_ui, ally_list, btn_list, energy_ui, act_id } = this
    const run = events().get_acty(act_id)
    title_ui.set_title(Lang.swjg001)
    title_ui.add_sm_btn(`${sm_type.act_swjg}${act_id}`)
    ally_list.renderer = SiegeAllyRender
    btn_list.renderer = ToolRender
    energy_ui.set_data({ type: itemtype.ITEM, id: OZ_ITEM.gcl, add: true })
    energy_ui.on_add = () => events().buy_siege_energy()
    this.oz_evter(title_ui.back_b, 'touchTap', () => Tools.notice(OZ_NOTICE.SCENE_BACK))
    this.oz_evter(ally_list, 'itemTap', this.tap_ally)
    // Without a running event there are no dates, and the text is left as it is.
    if (run) this.time_t.text = Tools.format(Lang.xscb01, date_text(run.startTime), date_text(run.endTime))
    // Coming here is the first look, so the dot that asks for it goes out.
    light(first_look(act_id), false)
    leave_with_season(this, act_id)
    renew_with_heroes(this, () => events().renew_siege())
    this.fresh_cview()
    // Comes after the first drawing, so that the screen behind the popup is already filled.
    if (first_visit(act_id)) Tools.pop_view('ActySWJGServer')
  }

  override fresh_cview(): void {
    const { act_id } = this
    const { siege_towers: stages, swjg_friend_sel } = events()
    this.stages.set_data({
      act_id,
      stages,
      height: Math.min(TALLEST, this.height - AROUND),
      // Handed over as a function, so the reason is worked out from the proxy's state at the time
      // it is asked for.
      refusal: (row) => events().siege_refusal(row),
      fight: (stage) => events().fight_siege(stage),
    })
    // The friend is searched for anew with each drawing. When she is no longer among those chosen,
    // nothing is found and the panel returns to her own hero by itself. The id is compared as a
    // number, as tap_ally stores it.
    const ally = swjg_friend_sel.find(({ user_id }) => Number(user_id) === this.ally_id)
    if (ally) this.draw_ally(ally)
    else this.draw_hero()
    // There are as many cells as there can be friends. A place without one gets ally undefined,
    // which tap_ally takes as the wish to find somebody.
    this.ally_list.data = Array.from({ length: ALLIES }, (_, place) => ({ ally: swjg_friend_sel[place] }))
    this.btn_list.data = this.tools
  }

  private get stars(): number {
    return retrv('HeroProxy').get_hero_csstar(events().siege_hero)
  }

  private draw_hero(): void {
    const { act_id } = this
    const { swjg_power: power, defender, siege_hero: mid, siege_life: life } = events()
    // Attributes that are missing count as 0, so the text shows a 0 instead of NaN.
    const { AD = 0, AttactSpeed = 0 } = defender_attributes(act_id, power, this.stars)
    // Without a life the hero is not hers: the flag says so and the details stay away. With a
    // life, hp 0 brings the flag of the fallen, and any other value shows none.
    this.hero_ui.set_data({
      mid,
      power,
      text: `${Tools.format(Lang.siege_blow, Math.round(AD), Math.round(AttactSpeed))}\n${Tools.format(Lang.siege_talents, defender.points)}`,
      life,
      flag: life ? (life.hp ? undefined : Lang.siege_fallen) : Lang.brawl_not_hers,
      button: this.aid,
      details: life && show_talents,
    })
  }

  private draw_ally(ally: EventAlly): void {
    const { zhanli: power, awake_star, keepsake_star } = ally
    // The same calculation as for her own hero, but with the friend's power and stars.
    const { AD = 0, AttactSpeed = 0, HP = 0 } = defender_attributes(this.act_id, power, awake_star)
    // Her wounds are not the friend's: the bar is drawn full, with the rounded HP as both value
    // and maximum.
    const max = Math.round(HP)
    this.hero_ui.set_data({
      mid: events().siege_hero,
      power,
      text: `${Tools.format(Lang.siege_blow, Math.round(AD), Math.round(AttactSpeed))}\n${Tools.format(Lang.siege_ally_stars, awake_star, keepsake_star)}`,
      life: { hp: max, max },
      flag: Tools.cut_name(ally.name, 8),
      button: { label: Lang.siege_dismiss, action: () => events().choose_ally(ally) },
    })
  }

  /** What can be done for her. */
  private get aid() {
    const { act_id } = this
    // The cases are tested in order: no hero, unhurt, fallen, and what remains is wounded. The
    // last one relies on the others having returned before.
    const { defender, siege_hero, siege_life: life, swjg_personData } = events()
    if (!life) {
      return { label: Lang.brawl_find, action: () => Tools.pop_view('HeroInfoView', { hero: siege_hero }) }
    }
    // An unhurt hero needs no care, so the button leads to his talents and is lit while there are
    // points to spend.
    if (life.hp >= life.max)
      return {
        label: Lang.siege_learn,
        action: show_talents,
        lit: defender.points > 0,
      }
    if (life.hp <= 0)
      return {
        label: Lang.brawl_revive,
        // As long as the personal data is not there, the popup counts from 0 revivals.
        action: () => Tools.pop_view('Acty264FuHuoAlert', { act_id, revive_num: swjg_personData?.revive_num ?? 0 }),
        lit: true,
      }
    return {
      label: Lang.siege_heal,
      // Nothing is sent here yet; the request is handed to ask_to_heal along with the life that it
      // is about.
      action: () => ask_to_heal(life, act_id, { t: OZ_NETS.CS_JG_RECOVER, act_id, type: siege_aid.heal }),
    }
  }

  /** A second tap on a friend shows her own hero again. An empty place is for another friend. */
  private tap_ally({ item }: ListEvent<{ ally?: EventAlly }>): void {
    if (!item?.ally) {
      // The list of helpers is requested along with the popup.
      Tools.pop_view('ActySWJGYZSelAlert', { net: [{ t: OZ_NETS.CS_DNS_HELP_LIST, act_id: this.act_id }] })
      return
    }
    const tapped = Number(item.ally.user_id)
    // With 7 on show, a tap on 7 returns to 0 and thus to her own hero, while a tap on 9 switches
    // straight to 9.
    this.ally_id = tapped === this.ally_id ? 0 : tapped
    this.fresh_cview()
  }

  private get tools(): Tool[] {
    const { act_id } = this
    // The names are matched by position, so this order has to stay that of the text table.
    const [ranking, shop, help, tasks, companion, awakening] = Lang.siege_tools
    return [
      { ...scene('ActySWJGPHScreen'), art: 'thing-crown_png', name: ranking },
      { ...event_shop(act_id), art: 'thing-coin_png', name: shop },
      {
        ...popup('ActySWJGYZAlert', { net: [{ t: OZ_NETS.CS_DNS_HELP_LIST, act_id }] }),
        art: 'thing-banner_png',
        name: help,
      },
      {
        ...scene('ActySWJGAwardAlert', { net: [{ t: OZ_NETS.CS_JG_MAIN, act_id }] }),
        art: 'thing-gift_png',
        name: tasks,
        dot: event_dot(act_id, 'task'),
      },
      { ...popup('ActySWJGXqAlert', { type: COMPANION }), art: 'thing-bell_png', name: companion },
      {
        to: '',
        // This tool opens no view but a tip at the button, hence the empty target. Its text is put
        // together at the tap, with the stars as they are then.
        enter: (button) => Tools.show_tip(button, { type: 'textscro', flow: this.bonus }),
        art: 'thing-soul_png',
        name: awakening,
      },
    ]
  }

  /**
   * Describes her own hero even while a friend's numbers are on show, as the stars come from hers
   * and not from ally_id.
   */
  private get bonus() {
    return [
      // It is short: what the stars bring begins within the same window.
      ...keepsake_tip(Lang.siege_keepsake, this.act_id, events().siege_hero),
      { text: '\n\n' },
      ...bonus_tip(this.stars, [
        { title: Lang.siege_bonus, from: 1, kind: SIEGE_SUPPORT, column: 'num', line: Lang.swjg050 },
        { title: Lang.siege_attributes, from: 1, kind: SIEGE_SUPPORT, column: 'add', line: Lang.mjsf35 },
      ]),
    ]
  }
}
