/*
 * Runs the keepsake scene: the list of owned keepsakes, the details of the chosen one and a panel
 * for each tab. The shared cmid of XinWuProxy says which keepsake is chosen; a tap on the list
 * changes it, and draw then reads everything from there. Notices from the server ask for a draw a
 * moment later, and draw ends by handing the record to the panel of the current tab. A roll that
 * still waits is offered on opening and after a change of keepsake or tab.
 */
import { get_hero, get_keepsake } from '#core/battle/lookup'
import { cal_fight_power } from '#core/battle/power/fight_power'
import { AppConfig } from '#core/config/AppConfig'
import { retrv } from '#core/facade/proxies'
import { OZ_COMMON } from '#core/names/common'
import type { xw_ui_name } from '#core/names/hero'
import { itemtype } from '#core/names/items'
import { OZ_NOTICE } from '#core/names/notices'
import { Lang } from '#core/tables/Lang'
import { Tools } from '#core/tools/Tools'
import { LayerManager } from '#core/views/LayerManager'
import type { ListEvent } from '#engine/kit/ListEvent'
import { on_notices } from '#hero/common/on_notices'
import { GIFTED } from '#hero/state/awakening/keepsake_rules'
import type { KeepsakeRecord } from '#hero/state/awakening/records'
import { view } from '#ui/base/view'
import { amount_text } from '#ui/cells/amounts'
import { Follower } from '#ui/controls/Follower'
import { Panels } from '#ui/growth/Panels'
import { XinWuCLUI } from './XinWuCLUI'
import { XinWuJLUI } from './XinWuJLUI'
import skin from './XinWuMainScreen.skin.xml'
import { XinWuSJUI } from './XinWuSJUI'
import { XinWuSXUI } from './XinWuSXUI'
import { type KeepsakeCell, XWNumRender } from './XWNumRender'

type Tab = keyof typeof xw_ui_name

/**
 * Holds makers and not panels, so that nothing is built when the module loads. The order of the
 * keys is the order of the tabs, since TABS is read from them.
 */
const PANELS = {
  xinwu_sj: () => new XinWuSJUI(),
  xinwu_sx: () => new XinWuSXUI(),
  xinwu_cl: () => new XinWuCLUI(),
  xinwu_jl: () => new XinWuJLUI(),
}
const TABS = Object.keys(PANELS) as Tab[]
/** The dots of a keepsake, by the tab that they lead to. */
const DOTS: Partial<Record<Tab, readonly string[]>> = { xinwu_sx: ['xwstar', 'hqu'], xinwu_cl: ['xwcuilian'] }

/** The scene of the hero whose keepsake it is. */
const HERO = 'HeroTrainScreen'

const proxy = () => retrv('XinWuProxy')

/** The best first. */
const by_rank = (one: KeepsakeRecord, other: KeepsakeRecord): number =>
  (get_hero(other.hero_id)?.Talent ?? 0) - (get_hero(one.hero_id)?.Talent ?? 0) ||
  other.star - one.star ||
  other.level - one.level ||
  one.hero_id - other.hero_id

/** Where the keepsakes of her heroes are raised. The parameter is the tab to begin with. */
export class XinWuMainScreen extends view(skin)<Tab | undefined> {
  static override readonly music = 'fight'
  static override readonly oz_support = () =>
    [
      ...['KEEPSAKE', 'KEEPSAKE_STAR', 'KEEPSAKE_LEVEL', 'KEEPSAKE_LVLIMIT', 'KEEPSAKE_EXP', 'KEEPSAKE_ADVANCE'],
      ...['KEEPSAKE_REFINEMENT', 'KEEPSAKE_REFINING'],
    ].map((table) => `api.${table}`)
  /** The scene that has opened it and waits for her: else she goes back to the hero. */
  static P_NAME = ''

  private panels: Panels<Tab, KeepsakeRecord> | undefined
  /**
   * The timer of the draw last asked for, kept so that the next notice can drop it; 0 before the
   * first.
   */
  private redraw = 0
  private readonly follower = new Follower()

  /**
   * Undefined while cmid names a hero without a keepsake; draw and offer then stop early.
   */
  private get own(): KeepsakeRecord | undefined {
    return proxy().get_hero_xinwu_info(proxy().cmid)
  }

  override init_view(): void {
    // Whoever comes straight from the hero has no other scene waiting. A name left over from an
    // earlier visit would send her back to the wrong place.
    if (AppConfig.PREV_SCENE_ID === HERO) XinWuMainScreen.P_NAME = ''
    this.panels = new Panels<Tab, KeepsakeRecord>(this.ui_g, PANELS)
    this.hero_list.renderer = XWNumRender
    this.draw_tabs()
    // The tabs have to be in the list before one can be chosen. No parameter means xinwu_sj, and a
    // name that is not among TABS gives -1, which becomes the first tab.
    this.tab_ui.selectedIndex = Math.max(0, TABS.indexOf(this.adata ?? 'xinwu_sj'))
    this.listen()
    this.draw()
    this.offer()
    // When no cell is chosen, findIndex gives -1 and the list starts at its top. The scrolling
    // waits until the list is shown.
    const chosen = this.cells.findIndex((cell) => cell.chosen)
    this.hero_list.onceShown(() => this.hero_list.scrollTo(Math.max(0, chosen)))
  }

  private listen(): void {
    this.oz_evter(this.back_ui.back_b, 'touchTap', this.leave)
    this.oz_evter(this.hero_list, 'itemTap', ({ item }: ListEvent<KeepsakeCell>) => {
      if (!item) return
      // Must come before draw and offer, because both find the record through cmid.
      proxy().cmid = item.hero_id
      this.draw()
      this.offer()
    })
    this.oz_evter(this.effect_b, 'touchTap', () => {
      const kind = get_keepsake(this.own?.keepsake_id ?? 0)
      Tools.show_tip(this.effect_b, { type: itemtype.ITEM, id: kind?.equip, showType: 'xw' })
    })
    this.oz_evter(this.talent_b, 'touchTap', () => this.own && Tools.pop_view('XinWuTFView', this.own))
    // Each notice drops the waiting timer and sets a new one, so that a burst of notices leads to
    // one draw and not to one for each.
    const soon = (): void => {
      this.oz_remove_time(this.redraw)
      this.redraw = this.oz_time(this.draw, this, 0)
    }
    this.oz_mediator(
      on_notices({
        [OZ_NOTICE.XW_FRESH_LEVEL]: soon,
        [OZ_NOTICE.XW_FRESH_STAR]: soon,
        [OZ_NOTICE.XW_FRESH_TFSX]: soon,
        [OZ_NOTICE.XW_FRESH_JLLEVEL]: soon,
        [OZ_NOTICE.XW_FRESH_LOCK]: soon,
        [OZ_NOTICE.XW_SAVE]: soon,
        [OZ_NOTICE.ITEM_NUM_CHANGED]: soon,
        [OZ_NOTICE.NEW_XIAOHONGDIAN]: soon,
      }),
    )
  }

  private leave(): void {
    // The name is read before it is cleared: it serves for one return and must not outlast it. An
    // empty name leads to the hero.
    const scene = XinWuMainScreen.P_NAME || HERO
    XinWuMainScreen.P_NAME = ''
    LayerManager.return_to(scene)
  }

  private get tab(): Tab {
    return this.tab_ui.type as Tab
  }

  /** A roll that was left open waits on its tab. */
  private offer(): void {
    const { own, tab } = this
    if (!own || tab !== 'xinwu_cl') return
    // The two calls take different ids: seen_seats that of the hero, check_info that of the
    // keepsake's record.
    proxy().seen_seats(own.hero_id)
    // Called for its effect, with the answer dropped: a roll that waits for this keepsake is put
    // before her again.
    proxy().check_info(own.id)
  }

  private draw_tabs(): void {
    // The dots are kept under the id of the hero's record, not under the mid in cmid.
    const { id = 0 } = retrv('HeroProxy').get_hero_by_mid(proxy().cmid) ?? {}
    // A tab lights up when one of its dots is set. With record id 7, xinwu_sx looks at
    // bbu_battle_7_xinwu_xwstar and bbu_battle_7_xinwu_hqu; a tab without an entry in DOTS stays
    // dark.
    const data = TABS.map((type) => ({
      type,
      txt: Lang.keepsake_tabs[type],
      width: 128,
      ts: DOTS[type]?.some((dot) => Tools.get_tishi(`bbu_battle_${id}_xinwu_${dot}`)),
    }))
    // draw calls draw_tabs in turn, so this callback has to answer to a choice of tab and not to
    // set_list itself, or the two would call each other without end.
    this.tab_ui.set_list({ data }, () => {
      this.draw()
      this.offer()
    })
  }

  private get cells(): KeepsakeCell[] {
    // Talent of the hero comes first, then star, then level, each from high to low. The lower
    // hero_id settles a tie, so equal keepsakes do not change places between draws.
    return proxy()
      .xinwu_arr.sort(by_rank)
      .map(({ hero_id, keepsake_id, star, talent_star }) => ({
        type: itemtype.ITEM,
        id: get_keepsake(keepsake_id)?.equip ?? 0,
        no_hunpo: 1,
        hero_id,
        star,
        t_star: talent_star,
        chosen: hero_id === proxy().cmid,
        tishi: Tools.get_tishi(`bbu_battle_${retrv('HeroProxy').get_hero_by_mid(hero_id)?.id}_xinwu`),
      }))
  }

  private draw(): void {
    const { own } = this
    // Without a record the old picture stays, which also keeps the panels from getting none.
    if (!own) return
    const kind = get_keepsake(own.keepsake_id)
    const hero = retrv('HeroProxy').get_hero_by_mid(own.hero_id)
    this.figure_p.source = Tools.get_item_res(itemtype.ITEM, kind?.equip ?? 0)
    this.name_t.text = kind?.name ?? ''
    this.hero_t.text = Tools.format(Lang.keepsake_of, get_hero(own.hero_id)?.hero_name)
    this.level_t.text = `${own.level}${Lang.ji}`
    const { star: num, talent_star } = own
    this.stars.init_multiui(Tools.get_xw_star_style({ talent_star }, { num, total: OZ_COMMON.XW_STAR_MAX }))
    this.power_t.text = amount_text(cal_fight_power(hero))
    // A hero who is missing from the table counts as talent 0 and gets no talent button.
    this.talent_b.present = (get_hero(own.hero_id)?.Talent ?? 0) >= GIFTED
    // The getter sorts and builds the cells on each read. Reading it once makes sure that `place`
    // belongs to the very list that is shown.
    const { cells } = this
    const place = cells.findIndex(({ chosen }) => chosen)
    this.hero_list.data = cells
    // A new star or level can move the keepsake in the ranking, so its new place is handed over
    // together with the hero.
    this.follower.follow(this.hero_list, own.hero_id, place)
    // The dots depend on the chosen hero and on the latest notices, so the tabs are set anew with
    // each draw.
    this.draw_tabs()
    this.panels?.show(this.tab, own)
  }
}
