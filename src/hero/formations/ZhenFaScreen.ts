/*
 * Shows the formations of the table as a list with one chosen, its details in four tabs, and the
 * barriers on a second page. cur_way_id is the shared state: init_view sets it before the first
 * draw, choose changes it, and draw rebuilds list, head and front panel from it and HeroProxy. A
 * change arrives in fresh_cview, which redraws first and then plays its effect. Without a record
 * of the chosen kind the tabs are held at the level tab.
 */
import { way_attr } from '#core/battle/power/sources/formations'
import { retrv } from '#core/facade/proxies'
import { lingyao_team, way_type } from '#core/names/hero'
import { itemtype } from '#core/names/items'
import { OZ_ITEM } from '#core/names/named-items'
import { OZ_NETS } from '#core/names/nets'
import { sm_type } from '#core/names/views'
import { router } from '#core/system/router'
import { ApiTool } from '#core/tables/ApiTool'
import { Lang } from '#core/tables/Lang'
import { Tools } from '#core/tools/Tools'
import type { ListEvent } from '#engine/kit/ListEvent'
import { is_convertible, kind_of } from '#hero/state/awakening/formation_rules'
import { master_level } from '#hero/state/awakening/master_level'
import { play_then } from '#ui/base/play_then'
import { view } from '#ui/base/view'
import { oz_grayfy } from '#ui/buttons/grey'
import { Panels } from '#ui/growth/Panels'
import { eye_text } from './eye_text'
import { by_rank, type FormationCell, FormationRender, formation_picture } from './FormationRender'
import type { ShownWay } from './shown_way'
import { ZFJueUI } from './ZFJueUI'
import { ZFLevelUI } from './ZFLevelUI'
import { ZFRefineUI } from './ZFRefineUI'
import { ZFYanUI } from './ZFYanUI'
import skin from './ZhenFaScreen.skin.xml'

/** What has happened to the chosen formation, or to a barrier. */
type FormationChange = way_type | { type: way_type.eyesj; num_id: number; lv: number } | { barrier: number }

const MAIN = lingyao_team.default
const FORMATIONS = 0
enum tab {
  level,
  refine,
  eyes,
  art,
}
const PANELS = {
  [tab.level]: () => new ZFLevelUI(),
  [tab.refine]: () => new ZFRefineUI(),
  [tab.eyes]: () => new ZFYanUI(),
  [tab.art]: () => new ZFJueUI(),
}
/**
 * A kind of change that has no entry here plays nothing, and fresh_cview goes straight to what
 * follows.
 */
const EFFECTS: Partial<Record<way_type, string>> = {
  [way_type.hecheng]: 'fhjs',
  [way_type.shengji]: 'zfsj',
  [way_type.jinglian]: 'zfsj',
  [way_type.eyesj]: 'zy_jies2',
  [way_type.zjjs]: 'fhjs',
}

/** The workshop of all formations, hers or not yet, and of the barriers. */
export class ZhenFaScreen extends view(skin)<{ way_id?: number | undefined; net?: unknown } | undefined> {
  static override readonly music = 'fight'
  static override readonly oz_support = () =>
    [
      ...['WAR_LAYOUT', 'WAR_LAYOUT_COST', 'WAR_LAYOUT_EYE', 'WAR_LAYOUT_EYELV', 'WAR_LAYOUT_ACHIEVEMENT'],
      ...['WAR_JUE_ADD', 'WAR_JUE_SKILL', 'REFINING', 'BARRIERMAIN', 'BARRIERADVANCEE'],
    ].map((table) => `api.${table}`)

  private panels: Panels<tab, ShownWay> | undefined
  private cur_way_id = 0
  /** How many achievements she had when she last saw them. */
  private achieved: number | undefined

  override init_view(): void {
    const hproxy = retrv('HeroProxy')
    this.panels = new Panels<tab, ShownWay>(this.ui_g, PANELS)
    this.back_ui.btitle = Lang.zhenfa01 + Lang.zhenfa32
    this.back_ui.add_sm_btn(sm_type.warlayout)
    this.way_list.renderer = FormationRender
    const asked = this.adata?.way_id
    // The formation asked for comes first, then the one on the default team, then the first of the
    // table; 0 is left only if that table is empty.
    this.cur_way_id = asked ?? hproxy.get_wayid_by_teamid(MAIN) ?? ApiTool.getAPI('WAR_LAYOUT')[0]?.id ?? 0
    this.top_ui.set_list({ data: [Lang.zhenfa01, Lang.zhenfa32].map((txt, type) => ({ txt, type })) }, () =>
      this.draw(),
    )
    const tabs = Lang.zhenfa11.map((txt: string, type: number) => ({ txt, type }))
    this.tab_ui.set_list({ data: tabs, width: 120 }, this.choose_tab, this)
    // Refining is opened only when the asked formation is hers, because choose_tab refuses the
    // other tabs without a record.
    if (asked && hproxy.get_arrinfo_by_way_id(asked)) this.tab_ui.selectedIndex = tab.refine
    this.listen()
    this.draw()
  }

  override way_back() {
    // Has the shape of adata, so init_view can take it as the formation asked for.
    return { way_id: this.cur_way_id }
  }

  override fresh_cview(change?: FormationChange): void {
    // The redraw comes before the effect, so the new values are already in place while it plays. A
    // call without a change is just this redraw.
    this.draw()
    if (change === undefined) return
    if (typeof change === 'object' && 'barrier' in change) {
      play_then(this, { name: 'fasj', on: this.barriers.attr_list }, () => {})
      return
    }
    const type = typeof change === 'object' ? change.type : change
    const effect = EFFECTS[type]
    // Only an eye has something to follow its effect, so the object form must carry num_id and lv;
    // for the plain kinds this does nothing.
    const done = (): void => {
      if (typeof change === 'object') this.eye_changed(change.num_id, change.lv)
    }
    if (effect) play_then(this, { name: effect, on: this.figure_g }, done)
    else done()
  }

  private listen(): void {
    this.oz_evter(this.back_ui.back_b, 'touchTap', () => router.check_screen('TeamScreen'))
    this.oz_evter(this.way_list, 'itemTap', ({ item }: ListEvent<FormationCell>) => item && this.choose(item.kind.id))
    this.oz_evter(this.set_b, 'touchTap', this.set_default)
    this.oz_evter(this.change_b, 'touchTap', this.convert)
    this.oz_evter(this.master_b, 'touchTap', () => {
      const { prop, num, tlevel, quality, eye_tlevel } = way_attr(retrv('HeroProxy').arr_info_id)
      Tools.pop_view('MasterAlert', { type: 'zhenfa', prop, num, tlevel, quality, eye_tlevel, ...master_level(num) })
    })
  }

  /**
   * Worked out on each read, so it follows cur_way_id and the proxy without being updated by hand.
   * It is undefined when the id has no kind, and then draw, choose_tab and set_default must cope
   * without it.
   */
  private get shown(): ShownWay | undefined {
    const kind = kind_of(this.cur_way_id)
    return kind && { kind, own: retrv('HeroProxy').get_arrinfo_by_way_id(kind.id) }
  }

  private choose(way_id: number): void {
    this.cur_way_id = way_id
    // Must come before draw, which passes the selected tab to the panels: a formation that is not
    // hers may only be shown on the level tab.
    if (!this.shown?.own) this.tab_ui.selectedIndex = tab.level
    this.draw()
  }

  /** What is not hers can only be composed. */
  private choose_tab(): void {
    if (!this.shown?.own && this.tab_ui.selectedIndex !== tab.level) {
      Tools.float(Lang.zhenfa07[4])
      this.tab_ui.selectedIndex = tab.level
    }
    this.draw()
  }

  private draw(): void {
    const formations = Number(this.top_ui.type) === FORMATIONS
    this.way_g.visible = formations
    this.barrier_g.visible = !formations
    // The barriers are refreshed once their widget is ready. The formation part below is still
    // drawn while it is hidden, so switching back finds it up to date.
    if (!formations) this.barriers.when_ready(() => this.barriers.fresh_pop())
    const { shown } = this
    if (!shown) return
    this.draw_list()
    this.draw_head(shown)
    this.panels?.show(this.tab_ui.selectedIndex as tab, shown)
  }

  private draw_list(): void {
    const used = retrv('HeroProxy').get_wayid_by_teamid(MAIN)
    const cell = (kind: FormationCell['kind']): FormationCell => ({
      kind,
      own: retrv('HeroProxy').get_arrinfo_by_way_id(kind.id),
      chosen: kind.id === this.cur_way_id,
      used: kind.id === used ? Lang.formation_used : '',
    })
    // map makes a new array, so sorting it leaves the order of the shared table as it is.
    this.way_list.data = ApiTool.getAPI('WAR_LAYOUT').map(cell).sort(by_rank)
  }

  private draw_head({ kind, own }: ShownWay): void {
    this.figure_p.source = formation_picture(kind.id)
    oz_grayfy(this.figure_p, !!own)
    this.lock_p.visible = !own
    // The refining level is added from 2 upwards: level 1 shows the bare name, level 3 the name
    // with +3.
    this.name_t.text = kind.name + (own && own.refine_level > 1 ? `+${own.refine_level}` : '')
    this.level_t.text = own ? `${own.level}${Lang.ji}` : Lang.jq15
    this.talent_t.text = `${Lang.zhenfa29}${kind.quality1}`
    this.set_b.present = !!own
    // The comparison picks the label: index 1 if this formation already stands on the default
    // team, 0 if not. set_default makes the same distinction for the tap.
    this.set_b.label = Lang.zhenfa05[Number(retrv('HeroProxy').get_wayid_by_teamid(MAIN) === kind.id)]
    this.change_b.present = !!own && is_convertible(kind)
    const { num } = way_attr(retrv('HeroProxy').arr_info_id)
    this.master_b.label = Tools.format(Lang.formation_master, master_level(num).level)
    // More achievements than at the last draw set off the check. On the first draw achieved is
    // still undefined, so merely opening the screen does not.
    if (this.achieved !== undefined && num > this.achieved) retrv('HeroProxy').check_zl_tishi()
    this.achieved = num
  }

  private set_default(): void {
    const hproxy = retrv('HeroProxy')
    // next and cur are compared by identity below, which relies on both lookups giving the same
    // record object for the same formation.
    const next = this.shown?.own
    const cur = hproxy.get_team_way(MAIN)
    if (!next) return
    const request = {
      t: OZ_NETS.CS_ZHENFA_SET_DUILIE,
      team_arr: JSON.stringify({ [MAIN]: next === cur ? '' : next.id }),
    }
    // Only a real replacement asks first, and the finished request goes along with the question.
    // Filling an empty place or tapping the formation already in use sends it at once.
    if (cur && next !== cur) Tools.pop_view('ZhenfaTipAlertView', { cur, next, request })
    else Tools.cs_data(request)
  }

  private convert(): void {
    const item = OZ_ITEM.qzhpo
    // Without the item there is just a notice. The popup gets the way_id of the kind as mid, not
    // the id of her record.
    if (Tools.get_item_num(item)) Tools.pop_view('HunpoZhuanhuaAlert', { type: 'zhenfa', item, mid: this.cur_way_id })
    else Tools.float(Tools.format(Lang.ly015, Tools.get_item_name(itemtype.ITEM, item)))
  }

  /**
   * The eye panel is told only if it is still in front, since another tab may have been chosen
   * while the effect played.
   */
  private eye_changed(num_id: number, lv: number): void {
    const { front } = this.panels ?? {}
    if (front instanceof ZFYanUI) front.show_eyesj(num_id)
    const eye = ApiTool.getAPINode('WAR_LAYOUT_EYE', { id: num_id })
    // Level 1 means that the eye has just opened, which gets its own popup; higher levels go to
    // addzl instead. The line break passed as gap puts the refining bonus on a second line of the
    // note.
    if (lv === 1 && eye) Tools.pop_view('ZFYanUpAlert', { item: { ...eye, lv }, attr: eye_text(eye, lv, '\n') })
    else retrv('HeroProxy').addzl()
  }
}
