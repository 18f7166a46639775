/*
 * Shows the brawl's main scene: the points, two hero panels, a row of tools and the list of
 * opponents. init_view wires everything once and then calls fresh_cview, which redraws from the
 * brawl state in JingJiProxy; the scene itself keeps just the last drawn lives and the stage size.
 * The rows of the list talk back through fresh_cview: "hold" locks the list, and a refresh without
 * it unlocks and redraws.
 */
import { show_hit } from '#battle/common/Acty264PZObj'
import { hit_type } from '#core/battle/enums'
import { retrv } from '#core/facade/proxies'
import { first_look } from '#core/names/dots'
import { OZ_NETS } from '#core/names/nets'
import { OZ_NOTICE } from '#core/names/notices'
import { Lang } from '#core/tables/Lang'
import { light } from '#core/tools/dots'
import { date_text } from '#core/tools/periods'
import { Tools } from '#core/tools/Tools'
import { type Tool, ToolRender } from '#hero/common/ToolRender'
import { leave_with_season } from '#pvp/common/leave_with_season'
import { renew_with_heroes } from '#pvp/common/renew_with_heroes'
import { BRAWL_RIVALS, SEATS } from '#pvp/state/brawl_rules'
import { in_order } from '#pvp/state/rivals'
import type { Fighter } from '#pvp/state/wounded'
import { view } from '#ui/base/view'
import { popup, scene } from '#ui/base/ways'
import { amount_text } from '#ui/cells/amounts'
import { Avatar } from '#ui/clothes/Avatar'
import { event_shop } from '#ui/trade/event_shop'
import skin from './ActyKFLDScreen.skin.xml'
import { attribute_texts } from './brawlers'
import { KFLDPVPRender } from './KFLDPVPRender'

const arena = () => retrv('JingJiProxy')
/** On a lower stage her heroes are smaller, so that she sees whom she can challenge. */
const LOW = 1180

/** The brawl between servers: two heroes fight for her, and keep their wounds. */
export class ActyKFLDScreen extends view(skin) {
  static override readonly S_NAME = 'ActyKFLDScreen'
  static override readonly oz_support = () => [
    ...Avatar.NEEDS,
    ...['ACTNIANPOINTADD', 'ACTNIANBUFF', 'ACTNIANBUFFHERO', 'ACTNIANKEEPSAKE', 'KEEPSAKE', 'ACTY146_TASK'].map(
      (table) => `api.${table}`,
    ),
    ...['KFLDEQUIP', 'KFLDPUPPET', 'KFLDSTAGE'].map((table) => `api.${table}`),
    `data.${OZ_NETS.CS_DX_MAIN}`,
  ]
  /**
   * A getter, so that the act_id is read when the parameters are asked for and not when the class
   * is defined.
   */
  static override get oz_params() {
    return { [OZ_NETS.CS_DX_MAIN]: { act_id: arena().kfld_act_id } }
  }

  /**
   * Read once at creation: the view stays with this edition even if the proxy moves on to another.
   */
  private readonly act_id = arena().kfld_act_id
  private low = false
  /**
   * The lives as last drawn, by seat; draw_hero measures healing against them.
   */
  private before: Readonly<Record<number, Fighter>> = {}

  override init_view(): void {
    const { title_ui, rival_list, btn_list, act_id } = this
    const run = retrv('Acty2Proxy').get_acty(act_id)
    title_ui.set_title(Lang.kfld01)
    title_ui.add_sm_btn('', Lang.brawl_rules)
    rival_list.renderer = KFLDPVPRender
    btn_list.renderer = ToolRender
    // A height of exactly 1180 still counts as high. The panels change their state here, while the
    // line break in their text follows low at the next draw_hero.
    this.oz_fit((height) => {
      this.low = height < LOW
      for (const ui of [this.first_ui, this.second_ui]) ui.currentState = this.low ? 'low' : ''
    })
    this.oz_evter(title_ui.back_b, 'touchTap', () => Tools.notice(OZ_NOTICE.SCENE_BACK))
    // Without a known run the time stays unset, and the rest of the scene still works.
    if (run) this.time_t.text = Tools.format(Lang.xscb01, date_text(run.startTime), date_text(run.endTime))
    light(first_look(act_id), false)
    leave_with_season(this, act_id)
    renew_with_heroes(this, () => arena().renew_brawl())
    retrv('UnionProxy').ask_for_gifts(act_id)
    this.fresh_cview()
    // The start time is part of the key, so a later run under the same act_id has a mark of its
    // own.
    if (Tools.check_user_locals(`acty_${act_id}_${run?.startTime}_isfirst`)) Tools.pop_view('Acty500Server')
  }

  /** "hold": she has chosen an opponent, and the battle is about to begin. */
  override fresh_cview(body?: 'hold'): void {
    const { rival_list } = this
    // Any refresh other than "hold" makes the list answer again. On "hold" nothing is redrawn, so
    // the rows stay as they are while the battle is being prepared.
    rival_list.touchChildren = body !== 'hold'
    if (body === 'hold') return
    this.points_t.text = `${Lang.dxwj12}${amount_text(arena().brawl.num)}`
    this.btn_list.data = this.tools
    for (const seat of SEATS) this.draw_hero(seat)
    // Must come after the panels are drawn: set earlier, it would equal the new lives and no
    // healing would be seen.
    this.before = arena().brawlers
    rival_list.data = in_order(arena().brawl.rivals, BRAWL_RIVALS)
  }

  /**
   * Seats count from 1, but the panels and brawl.anger from 0: seat 2 takes second_ui and
   * anger[1]. The lives in brawlers are keyed by the seat itself.
   */
  private draw_hero(seat: number): void {
    const { brawl, brawlers } = arena()
    const ui = [this.first_ui, this.second_ui][seat - 1]
    const mid = arena().brawler_mid(seat)
    const life = brawlers[seat]
    const keepsake = retrv('XinWuProxy').get_hero_xinwu_info(mid)
    const { blow, speed, energy } = attribute_texts(this.act_id, brawl.zhanli, brawl.anger[seat - 1] ?? 0)
    const stars = keepsake ? Tools.format(Lang.brawl_keepsake, keepsake.star) : Lang.brawl_no_keepsake
    ui?.set_data({
      mid,
      power: brawl.zhanli,
      text: [`${blow}　${speed}`, `${energy}　${stars}`].join(this.low ? '　' : '\n'),
      life,
      flag: life ? undefined : Lang.brawl_not_hers,
      button: this.help_for(seat, life),
    })
    // A seat with no earlier life counts as Infinity, so the first drawing shows no healing. From
    // 100 to 2500 hp, 2400 is shown; a loss gives a negative number and shows nothing.
    const gained = (life?.hp ?? 0) - (this.before[seat]?.hp ?? Infinity)
    if (ui && gained > 0) show_hit(ui, { type: hit_type.heal, value: gained }, { x: ui.width / 2, y: ui.height / 2 })
  }

  /**
   * Picks the panel's button from the life: none at all means that she lacks the hero, hp above 0
   * can be fed, and 0 needs a revival. The missing life has to be ruled out first, since the later
   * cases read its hp.
   */
  private help_for(seat: number, life: Fighter | undefined) {
    const { act_id } = this
    const hero = arena().brawler_mid(seat)
    if (!life) return { label: Lang.brawl_find, action: () => Tools.pop_view('HeroInfoView', { hero }) }
    if (life.hp > 0) return { label: Lang.brawl_feed, action: () => Tools.pop_view('Acty500BJAlert', { seat }) }
    // Taken when the panel is drawn, so the popup gets the number of revivals known at the last
    // refresh.
    const revive_num = arena().brawl.revived
    return {
      label: Lang.brawl_revive,
      action: () => Tools.pop_view('Acty264FuHuoAlert', { act_id, revive_num, god_id: seat }),
      lit: true,
    }
  }

  /**
   * Built anew at each refresh, so that the puppet's label follows brawl.puppet. The names are
   * taken from Lang.brawl_tools by position, so their order there matters.
   */
  private get tools(): Tool[] {
    const { act_id } = this
    const [ranking, shop, tasks, puppet, items] = Lang.brawl_tools
    return [
      { ...scene('Acty500RankEnterAlert'), art: 'thing-crown_png', name: ranking },
      {
        ...event_shop(act_id),
        art: 'thing-gift_png',
        name: shop,
        dot: `acty${act_id}_shop`,
      },
      { ...scene('Acty500AwardAlert'), art: 'thing-scroll_png', name: tasks, dot: `acty${act_id}_award` },
      { ...popup('KLZSAlert'), art: 'thing-banner_png', name: arena().brawl.puppet ? Lang.kfld30 : puppet },
      { ...popup('Acty500ItemAlert'), art: 'thing-pouch_png', name: items },
    ]
  }
}
