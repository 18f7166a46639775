/*
 * Shows a single child and offers what its age, its home and the screen she came from allow. The
 * child getter picks the record, fresh_cview derives every part from it, and notices mostly just
 * call fresh_cview again. Where she came from is kept in back_to, which decides both the way back
 * and whether the garden's recall is offered. After drawing, a child of her own is checked for a
 * need, which may open a pop-up. Leaving writes the page of the child last looked at back to
 * PalaceProxy for the list.
 */
import { AppConfig } from '#core/config/AppConfig'
import type { Notification } from '#core/facade/facade'
import { retrv } from '#core/facade/proxies'
import { Main } from '#core/Main'
import { OZ_COMMON, OZ_MARK } from '#core/names/common'
import { itemtype } from '#core/names/items'
import { OZ_ITEM } from '#core/names/named-items'
import { OZ_NETS } from '#core/names/nets'
import { OZ_NOTICE } from '#core/names/notices'
import { hz_zt } from '#core/names/palace'
import { OZ_AVG } from '#core/names/stage'
import { router } from '#core/system/router'
import { ApiTool } from '#core/tables/ApiTool'
import { Lang } from '#core/tables/Lang'
import { Tools } from '#core/tools/Tools'
import { LayerManager } from '#core/views/LayerManager'
import type { ViewName } from '#core/views/names'
import { on_notices } from '#hero/common/on_notices'
import { view } from '#ui/base/view'
import { set_tishi } from '#ui/buttons/red_dot'
import { BasicBgUI } from '../common/BasicBgUI'
import { cultivate, show_descendants } from '../common/care'
import type { IntroMode } from '../common/facts'
import { ask_for_need } from '../common/HZSuoRender'
import { PalaceChooseUI } from '../common/PalaceChooseUI'
import { effect_rows, SCDJRender } from '../common/SCDJRender'
import { StateRender } from '../common/StateRender'
import { BUSY } from '../state/busy'
import { evaluation, growth_end, next_need, relation_row } from '../state/childhood'
import { palace_dots } from '../state/dots'
import { CHILDREN, CONSORTS } from '../state/moving'
import type { ChildRecord } from '../state/records'
import { actions_of, type ChildAction, recall, state_rows } from './actions'
import { ChildActionRender } from './ChildActionRender'
import skin from './HzHudongScreen.skin.xml'

/** They lead here themselves: back to them she would go round in a circle. */
const NO_WAY_BACK: readonly string[] = ['GYuanZhaohuiScreen', 'HeroFunScreen', 'HZhiTrainScreen', 'HzHudongScreen']
/** The guide's steps of education, which end with the evaluation. */
const LESSON_STEPS = [610, 611, 612, 613]

/** What is seen behind it. */
const scene_of = ({ avatar }: ChildRecord): string => Tools.get_bb_res('znbg', hz_zt.adult, avatar)

/**
 * A user_id of 0 counts as her own, not as foreign.
 */
const is_foreign = ({ user_id }: ChildRecord): boolean => user_id > 0 && user_id !== Number(Main.USER_ID)

/** Her own, unmarried and at home. */
const weihun = (child: ChildRecord): boolean =>
  Boolean(retrv('PalaceProxy').get_hz1_by_id(child.id)) && !child.hunpei && !Tools.check_sisheng(child)

/**
 * Age goes first: a baby or small child has its own mode wherever it lives. Of the older ones,
 * only those unmarried and at home get 'cnhd'.
 */
function intro_of(child: ChildRecord): IntroMode {
  if (child.zhuangtai === hz_zt.baby) return 'yehd'
  if (child.zhuangtai === hz_zt.child) return 'ynhd'
  return weihun(child) ? 'cnhd' : 'lgzn'
}

/** One child: how it is, and what the empress can do with it at its age. */
export class HzHudongScreen extends view(skin)<ChildRecord & { P_NAME?: ViewName }> {
  static override readonly music = 'music4'
  static override readonly oz_support = () => [
    ...[...BasicBgUI.TABLES, ...PalaceChooseUI.TABLES],
    ...['api.GUANXI', 'api.PINGJIA'],
  ]
  static override readonly oz_pictures = (child: ChildRecord) => [scene_of(child)]

  /**
   * Stays the quarters unless init_view finds a better screen to return to.
   */
  private back_to: string = 'HZSuoScreen'
  /** Who has had the pop-up for which need: it comes by itself only once. */
  private readonly asked = new Set<string>()

  private get child(): ChildRecord {
    // The proxy's record goes before the one the screen was opened with, so changes there show at
    // the next refresh. The latter serves for those the proxy does not find, such as children of
    // others.
    return retrv('PalaceProxy').get_hz1_by_id(this.adata.id) ?? this.adata
  }

  /**
   * Worked out from back_to each time, so changing back_to also turns the garden's parts of the
   * screen on or off.
   */
  private get from_garden(): boolean {
    return this.back_to === 'YHYuanYzpScreen'
  }

  override init_view(): void {
    const from = this.adata.P_NAME ?? AppConfig.PREV_SCENE_ID
    // An explicit P_NAME goes before the previous screen. A name from NO_WAY_BACK is ignored and
    // back_to stays as it was.
    if (from && !NO_WAY_BACK.includes(from)) this.back_to = from
    const taps = [
      [this.back_ui.back_b, () => this.back_click()],
      [this.hdpj_g, () => this.close_pingjia()],
      [this.pyang_b, raise],
      [this.shangci_b, (child) => (BUSY.ill(child) ? Tools.float(Lang.hzs81) : Tools.pop_view('YXDGiftView', child))],
      [this.houdai_b, show_descendants],
      [this.hyzj_b, ({ id }) => Tools.cs_data({ t: OZ_NETS.CS_HZS_HYZJ, page: 1, zinv_id: id })],
    ] satisfies [unknown, (child: ChildRecord) => unknown][]
    // The child is looked up at the tap, not when the listener is bound, so that each button works
    // on the present record.
    for (const [part, tap] of taps) this.oz_evter(part, 'touchTap', () => tap(this.child))
    this.scdj_list.renderer = SCDJRender
    this.state_list.renderer = StateRender
    this.hd_list.renderer = ChildActionRender
    this.sswj_ui.set_data({ type: itemtype.ITEM, id: OZ_ITEM.sswj, name: '', add: true })
    retrv('HeroProxy').cur_hz_id = 0

    const { HZ_UPDATE, GROWUP, SCDJ_OVER, XIAOHONGDIAN, BAOJU_SC } = OZ_NOTICE
    const changes = [HZ_UPDATE, GROWUP, SCDJ_OVER, XIAOHONGDIAN, BAOJU_SC]
    this.oz_mediator(
      on_notices({
        ...Object.fromEntries(changes.map((name) => [name, () => this.fresh_cview()])),
        // The body is the id of the child concerned; if it is the one shown, she is led back. From
        // the garden she stays, as the child may have just been recalled there.
        [OZ_NOTICE.UPDATE_HZS]: ({ body }) => body === this.child.id && !this.from_garden && this.back_click(),
        [OZ_NOTICE.AVG_END]: ({ type }) => type === OZ_AVG.ZNXG && this.show_pingjia(true),
        // Here the type carries the child's id as a string and the body the new name, which is
        // laid over a copy of the record.
        [OZ_NOTICE.NAME_CIMING]: ({ body, type }) =>
          type === String(this.adata.id) && this.fresh_cview({ ...this.child, name: String(body) }),
        [OZ_NOTICE.ZINV_SHUHUI]: (notice) => this.come_back(notice),
        // The rest of the screen is hidden while the backdrop is being viewed by itself, and comes
        // back afterwards.
        [OZ_NOTICE.HIDE_SCREEN]: () => {
          this.hide_g.visible = !this.basicbg_ui.is_viewing
        },
      }),
    )
    this.fresh_cview()
    retrv('PalaceProxy').delay_show(false)
  }

  override fresh_cview(other?: ChildRecord): void {
    // Must happen before the child is read below, since the getter falls back on adata.
    if (other) this.adata = other
    const { child, back_ui } = this
    const pproxy = retrv('PalaceProxy')
    const own = weihun(child)
    // Descendants and in-laws are not offered to one who comes from the garden, even if married.
    const is_wed = child.zhuangtai === hz_zt.marry && !this.from_garden
    // In the garden and seen from the first tab; no tab chosen counts as the first. This changes
    // the title and leaves out the bottom of the backdrop.
    const in_garden = child.zhuangtai === hz_zt.yhy && (pproxy.cur_hzs_type ?? 1) === 1
    const bg_src = scene_of(child)
    const jjtype = intro_of(child)
    this.basicbg_ui.set_data({ bg_src, classname: 'HzHudongScreen', c_mn: child, isbottom: !in_garden, jjtype })
    back_ui.btitle = in_garden ? Lang.yhy020 : Lang.hzs_bt6[1]
    if (!in_garden) back_ui.add_sm_btn('noble_phantasm_tanwang')
    this.sswj_ui.present = own
    this.link_ui.set_data(own && BUSY.linked(child) ? child : undefined)
    this.scdj_list.data = own ? effect_rows(child) : []
    // Training needs a title, so a grown child without one does not get the button yet.
    this.pyang_b.present = own && Boolean(child.fenghao)
    // Gifts are for the titled and also for those at the child stage. This reads pyang_b just set
    // above, so the order matters; the dot for treasures is for the titled alone.
    this.shangci_b.present = this.pyang_b.present || (own && child.zhuangtai === hz_zt.child)
    this.houdai_b.present = this.hyzj_b.present = is_wed
    set_tishi(this.shangci_b, this.pyang_b.present && Tools.get_tishi(palace_dots.treasures))
    this.choose.present = this.from_garden
    this.state_list.data = state_rows(child)
    this.hd_list.data = this.from_garden ? this.garden_actions(child) : actions_of(child)
    this.hd_list.bottom = in_garden ? 24 : 156
    // Keeps the panel open or closed as it is, and only renews its texts.
    this.show_pingjia(this.hdpj_g.visible)
    // Comes last, so that a pop-up opens over a finished screen; nobody is asked about a child of
    // others, a married one or one away.
    if (own) this.check_state(child)
  }

  private check_state(child: ChildRecord): void {
    const need = next_need(child)
    // Stands before the test of asked, so that the check of growth is repeated at every refresh
    // once time is up. An end equal to the present second already counts.
    if (need === 'time' && growth_end(child) <= Tools.s_time) retrv('PalaceProxy').check_growth(child.id)
    // The key joins id and need: after '12name', '12title' is still new and opens its own pop-up.
    if (this.asked.has(child.id + need)) return
    // Noted before asking, so that a refresh caused by the pop-up does not open a second one.
    this.asked.add(child.id + need)
    ask_for_need(child)
  }

  /** One who works in the garden can be recalled; one who has just come back, be looked up at home. */
  private garden_actions(child: ChildRecord): ChildAction[] {
    const { choose } = this
    const foreign = is_foreign(child)
    const who = Lang.hg128[foreign ? 2 : 1]
    // No longer in the garden: the choice of palace is hidden, the text tells where the child
    // lives now, and one button leads there.
    if (child.zhuangtai !== hz_zt.yhy) {
      choose.hide()
      choose.set_str(Tools.format(Lang.hs0026, Lang[foreign ? 'yxdbt0' : 'yxd26'][child.palace_id], who))
      return [{ label: Lang.yhy047, main: true, run: () => this.follow_home(child) }]
    }
    choose.set_type(foreign ? CONSORTS : CHILDREN)
    choose.set_str(Tools.format(Lang.yxd44, who))
    // With a palace chosen, or for a foreign child, the recall goes ahead at once. Otherwise
    // check_palace_max is asked first, and a truthy answer stops it.
    const run = (): void => {
      if (choose.cur_index >= 0 || foreign || !retrv('PalaceProxy').check_palace_max(true, 0))
        recall(child, choose.sel_palace)
    }
    return [...actions_of(child), { label: Lang.yhy046, main: true, run }]
  }

  private follow_home(child: ChildRecord): void {
    // Set before leaving, so that the quarters she goes back to are those of the child's palace.
    retrv('PalaceProxy').palace_id = child.palace_id
    // This also ends from_garden, so the refresh below draws the child as one at home. A foreign
    // child has no such view here, and she goes to YXDQueen instead.
    this.back_to = 'HZSuoScreen'
    if (is_foreign(child)) Tools.scene_change('YXDQueen')
    else this.fresh_cview()
  }

  /** Of a child that comes home from the garden the server tells only what has changed: its record is the one shown. */
  private come_back({ body, type }: Notification): void {
    // A missing body becomes an empty object, so reading its id cannot throw.
    const changed = Object(body)
    if (type && changed.id === String(this.adata.id)) {
      // The changes are laid over the full record; taken alone they would lose the fields the
      // message leaves out. With type 'zinv' the merged record also joins the proxy's adults.
      this.adata = { ...this.child, ...changed }
      if (type === 'zinv') retrv('PalaceProxy').add_hzs_adult([this.adata])
    }
    // Runs for other children's notices too, which leave adata as it was.
    this.fresh_cview()
  }

  private show_pingjia(shown: boolean): void {
    const { pingjia, guanxi } = this.child
    this.hdpj_g.visible = shown
    this.pingjia_t.text = evaluation(pingjia)
    this.guanxi_t.text = Tools.format(Lang.hzs96, relation_row(guanxi)?.guanxi ?? '')
  }

  private close_pingjia(): void {
    this.hdpj_g.visible = false
    // Outside the guide, closing the panel is all there is to do.
    if (!OZ_MARK.IN_GUIDE) return
    // At step 612 the next is 613, and comp_guide is true because 612 is a lesson. A step outside
    // the lessons goes on too, with comp_guide false. If the next step has no jqid, no notice is
    // sent.
    const step = Number(retrv('GuideProxy').guide_id)
    const gid = step + 1
    const comp_guide = LESSON_STEPS.includes(step)
    const gkey = ApiTool.getAPINode('GUIDEINFO', { id: gid })?.jqid
    if (gkey)
      Tools.notice(OZ_NOTICE.SKIP_GUIDE, {
        gkey: String(gkey),
        touch: 's|cards|0|this',
        get_guide: true,
        gid,
        comp_guide,
      })
  }

  private back_click(): void {
    const pproxy = retrv('PalaceProxy')
    const hproxy = retrv('HeroProxy')
    // Finds the page from the place of the child last looked at: were PAGE_NUM 6, place 7 would
    // give page 2. Place 0 is lifted to page 1.
    const page = Math.max(1, Math.ceil(this.basicbg_ui.basic_sel / OZ_COMMON.PAGE_NUM))
    hproxy.is_hougong = false
    // The quarters keep this page because they do not reset themselves when entered from here.
    pproxy[`hzs_page${pproxy.cur_hzs_type ?? 1}`] = page
    LayerManager.turned_from('HZSuoScreen')
    // The screen is entered again with the param remembered from last time, or with none if it has
    // no entry.
    router.check_screen(this.back_to as ViewName, LayerManager.entered(this.back_to)?.param)
  }
}

/**
 * Only children found in the proxy can be trained; for others a message floats up. The id is
 * stored before cultivate is called, and init_view sets it back to 0.
 */
function raise(child: ChildRecord): void {
  if (!retrv('PalaceProxy').get_hz1_by_id(child.id)) return void Tools.float(Lang.peiyang011)
  retrv('HeroProxy').cur_hz_id = Number(child.id)
  cultivate(child)
}
