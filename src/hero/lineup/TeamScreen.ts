/*
 * Shows the main lineup as two lists on one field, heroes and spirits, with the tools that belong
 * to the chosen tab. The screen keeps a copy of both lineups as they stood at the last save and
 * compares with it when the scene changes or the screen is removed. Notices from elsewhere redraw
 * the buffs or the whole lineup. The row of buffs also wakes itself when the next one ends.
 */
import { by_itself } from '#core/cause'
import type { Mediator, Notification } from '#core/facade/facade'
import { find_proxy, retrv } from '#core/facade/proxies'
import type { Id } from '#core/Main'
import { lingyao_team } from '#core/names/hero'
import { MODULE_NAME } from '#core/names/modules'
import { OZ_NETS } from '#core/names/nets'
import { OZ_NOTICE } from '#core/names/notices'
import { ozbottom_type } from '#core/names/views'
import { Lang } from '#core/tables/Lang'
import { Tools } from '#core/tools/Tools'
import { views } from '#core/views/registry'
import { Picture } from '#engine/pictures/Picture'
import { report } from '#engine/report'
import { back_to_battle } from '#stage/state/defeat'
import { view } from '#ui/base/view'
import { set_tishi } from '#ui/buttons/red_dot'
import { amount_text } from '#ui/cells/amounts'
import { OZNoLayout } from '#ui/layouts/OZNoLayout'
import { HeroQueueRender } from '../common/HeroQueueRender'
import { ToolRender } from '../common/ToolRender'
import { hero_dots } from '../state/dots'
import { LINEUP_SIZE, may_assist } from '../state/lineups'
import { buff_picture } from './buff_picture'
import skin from './TeamScreen.skin.xml'
import { hero_tools, spirit_tools } from './tools'

const MAIN = lingyao_team.default
const SPIRIT_CARD = 'LYaoQueueRender'
/** The places stand in turn in the back row and in the front row. */
const LEFT = 16
/**
 * A place is 118 further right than the one before, and odd places stand 310 lower. Place 3 is at
 * x = 16 + 354 = 370, y = 310.
 */
const STEP = 118
const FRONT = 310
/** What the field leaves free above and below. */
const ABOVE = 270
const BELOW = 304
const FADE = 1000
const BUFF = 48
/** So many taps on the power, within so many ms, ask why it has dropped. */
const TAPS = 3
const WINDOW = 6000

const { CHECK_TEAM, FIGHT_BUFF_FRESH, FRESH_CHERO, XIAOHONGDIAN, NEW_XIAOHONGDIAN, SCENE_CHANGE } = OZ_NOTICE

/**
 * Without the spirit proxy the team is empty, so its saved text stays '' and is never sent as a
 * change.
 */
const spirit_team = (): readonly Id[] => find_proxy('LingYaoProxy')?.get_team(MAIN) ?? []
/** Both lineups as they are saved, by the request that saves them. */
const as_saved = () => [
  { t: OZ_NETS.CS_SAVE_QUEUE, team: retrv('HeroProxy').get_cqu_data().join('|') },
  { t: OZ_NETS.CS_LINGYAO_SAVE, team: spirit_team().join('|') },
]

/** Free places come first. */
const placed = <T extends object>(members: readonly T[]) =>
  [...Array<object>(Math.max(0, LINEUP_SIZE - members.length)).fill({}), ...members].map((member, place) => ({
    ...member,
    force_pos: { x: LEFT + STEP * place, y: FRONT * (place % 2) },
  }))

/** The main lineup, of heroes and of spirits. What she changes here is saved when she leaves. */
export class TeamScreen extends view(skin)<{ type?: string } | undefined> implements Mediator {
  static override readonly music = 'fight'
  static override readonly oz_support = () => ['api.ZINVSKILL', 'api.RACIALSKILL', 'api.HEROSUPPORTMAIN']

  override screen_all = true

  /**
   * Taken when the screen is made, before she can edit anything, as the first state that save
   * compares with.
   */
  private saved = as_saved()
  private zclick = 0
  private ztimer = 0
  /** Stops waiting for the end of the next buff. */
  private call_off = () => {}

  override init_view(): void {
    const { hero_list, lingyao_list, type_list } = this
    hero_list.renderer = HeroQueueRender
    hero_list.layout = new OZNoLayout()
    lingyao_list.layout = new OZNoLayout()
    this.fun_list.renderer = ToolRender
    this.ozbottom_ui.set_data(ozbottom_type.mnan)
    this.oz_fit((height) => this.fit(height - ABOVE - BELOW))

    // Spirits need both their card in the registry and the module open to her. Without them the
    // tab is absent and fresh_cview never asks for the spirit proxy.
    type_list.present = views.has(SPIRIT_CARD) && Tools.check_fun_open(MODULE_NAME.elf, false)
    type_list.set_list({ data: Lang.h0237.map((txt: string, type: number) => ({ txt, type })) }, this.change_team, this)
    if (type_list.present) {
      type_list.selectedIndex = Number(this.adata?.type === 'elf')
      // The card is loaded on demand, so the list gets its renderer only when the load is done. A
      // failed load goes to report and leaves the heroes usable.
      views.load(SPIRIT_CARD).then((renderer) => Object.assign(lingyao_list, { renderer }), report)
    }
    // The first list is shown at once; the fade in change_team is for going from one to the other.
    hero_list.visible = this.isHeroMode
    lingyao_list.visible = !this.isHeroMode
    this.zhiyuan_b.visible = views.has('TeamZYXZAlert')

    this.oz_evter(this.back_b, 'touchTap', () => back_to_battle() || Tools.scene_change('MainScreen'))
    this.oz_evter(this.sm_b, 'touchTap', () =>
      Tools.show_tip(this.sm_b, { type: 'text', text: Lang.ly004, limit: 480 }),
    )
    this.oz_evter(this.zl_p, 'touchTap', this.power_click)
    this.oz_evter(this.buff_g, 'touchTap', this.show_buff)
    this.oz_evter(this.zhiyuan_b, 'touchTap', () =>
      may_assist() ? Tools.pop_view('TeamZYXZAlert', { team_id: MAIN }) : Tools.float(Lang.zy107),
    )
    this.oz_mediator(this)
    const plunder = find_proxy('LueDuoProxy')
    if (!plunder?.fight_buff) by_itself(() => plunder?.check_fight_buff())
    retrv('HeroProxy').check_support_ts()
    this.fresh_buff()
    this.fresh_cview()
    retrv('HeroProxy').report_zl()
    Tools.notice(OZ_NOTICE.GET_GUIDE, { sname: this.name })
  }

  private fit(room: number): void {
    const { field_g } = this
    // The field is shrunk to fit but never enlarged, and then centred in the room. A field 600
    // high in a room of 300 gets scale 0.5 and y = 270; in a room of 900 it keeps scale 1 and gets
    // y = 420.
    const scale = Math.min(1, room / field_g.height)
    field_g.scaleX = scale
    field_g.scaleY = scale
    field_g.y = ABOVE + (room - scale * field_g.height) / 2
  }

  private get isHeroMode(): boolean {
    // An index of -1, with no tab chosen, counts as heroes too.
    return this.type_list.selectedIndex <= 0
  }

  listNotificationInterests(): readonly string[] {
    return [CHECK_TEAM, FIGHT_BUFF_FRESH, FRESH_CHERO, XIAOHONGDIAN, NEW_XIAOHONGDIAN, SCENE_CHANGE]
  }

  /** The save goes out before what the next scene asks for. */
  handleNotification({ name }: Notification): void {
    if (name === SCENE_CHANGE) this.save()
    else if (name === FIGHT_BUFF_FRESH) this.fresh_buff()
    else this.fresh_cview()
  }

  override fresh_cview(): void {
    const hproxy = retrv('HeroProxy')
    this.zl_t.text = amount_text(hproxy.teamzl)
    set_tishi(this.zhiyuan_b, Tools.get_tishi(hero_dots.assistants))
    this.fun_list.data = this.isHeroMode ? hero_tools() : spirit_tools()
    // The flatMap makes a new array, so sorting by priority changes only the picture and not the
    // order in the proxy, which is what gets saved.
    this.hero_list.data = placed(
      hproxy
        .get_cqu_data()
        .flatMap((id) => hproxy.heroes[id] ?? [])
        .sort((one, other) => one.enmity_priority - other.enmity_priority)
        .map((hero) => ({ hero, ts: Tools.get_tishi(`bbu_battle_${hero.id}`) })),
    )
    if (!this.type_list.present) return
    const spirit = (id: Id) => ({
      ...retrv('LingYaoProxy').get_elf_by_id(id),
      ts: Tools.get_tishi(`bbu_lingyao_${id}`),
    })
    // The copy is reversed, not the proxy's own array. Otherwise each redraw would turn the saved
    // order round.
    this.lingyao_list.data = placed(spirit_team().toReversed().map(spirit))
  }

  override on_remove(): void {
    this.save()
    retrv('HeroProxy').report_zl()
  }

  private save(): void {
    // The two requests keep their places, so each is compared with its own former text and only
    // the changed ones go out, in one batch. The copy is replaced before sending, so when a scene
    // change is followed by on_remove the second call finds nothing to send.
    const now = as_saved()
    const changed = now.filter(({ team }, place) => team !== this.saved[place]?.team)
    this.saved = now
    if (changed.length)
      Tools.cs_data({ pt: changed.map(({ t }) => t), ps: changed.map(({ team }) => ({ team_id: MAIN, team })) })
  }

  private change_team(): void {
    const { hero_list, lingyao_list } = this
    const [coming, going] = this.isHeroMode ? [hero_list, lingyao_list] : [lingyao_list, hero_list]
    // A fade that is still running would end by hiding its list, even if that list is now the one
    // coming in.
    for (const list of [coming, going]) this.oz_remove_tween(list)
    coming.visible = true
    coming.alpha = 0
    coming.touchChildren = true
    // The going list lies on the field until its fade ends, so its cards must stop taking taps at
    // once.
    going.touchChildren = false
    this.oz_tween(coming).to({ alpha: 1 }, FADE)
    this.oz_tween(going).to({ alpha: 0 }, FADE).set({ visible: false })
    this.fresh_cview()
  }

  private power_click(): void {
    // The first tap opens the window and the timer sets the count back. Taps at 0, 1 and 7 seconds
    // therefore leave a count of 1, not 3.
    if (++this.zclick === 1) this.ztimer = this.oz_time(() => Object.assign(this, { zclick: 0 }), this, WINDOW)
    if (this.zclick < TAPS) return
    this.zclick = 0
    // Otherwise the old timer would cut short a count that starts after this one.
    this.oz_remove_time(this.ztimer)
    void retrv('HeroProxy').show_max_dif(this.zl_p)
  }

  private fresh_buff(): void {
    const buffs = retrv('HeroProxy').team_buffs
    // A buff without a picture is left out of the row, but its end is still waited for below.
    const pictures = buffs.map(buff_picture).filter(Boolean)
    this.buff_list.removeChildren()
    for (const source of pictures)
      this.buff_list.addChild(Object.assign(new Picture(source), { width: BUFF, height: BUFF }))
    this.buff_t.text = pictures.length ? '' : Lang.h0235
    this.call_off()
    // One timer waits for the earliest end, and the redraw then sets the next. The old one is
    // called off first, so redraws don't pile up timers. With no buffs the minimum would be
    // Infinity, so nothing is set.
    if (buffs.length) this.call_off = this.oz_at(Math.min(...buffs.map(({ time }) => time)), () => this.fresh_buff())
  }

  private show_buff(): void {
    if (this.buff_list.numChildren) Tools.pop_view('TeamBuffTip', { buff: retrv('HeroProxy').team_buffs })
  }
}
