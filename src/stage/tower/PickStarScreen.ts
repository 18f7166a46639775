/*
 * Draws the tower as a list of floors, with a second tab for the arena and a row of tools. The
 * proxy holds her progress; news and notices come in through fresh_cview and handleNotification,
 * which choose between a full redraw, opening a door, the red dots and the clock. The clock runs
 * once a minute and decides whether the tower is closed, the squad is out of date or a new one
 * must be chosen. now_stage remembers what was drawn, so that a lost battle below the top redraws
 * nothing.
 */
import { by_itself } from '#core/cause'
import type { Mediator, Notification } from '#core/facade/facade'
import { retrv } from '#core/facade/proxies'
import { OZ_COMMON } from '#core/names/common'
import { lingyao_team } from '#core/names/hero'
import { OZ_NETS } from '#core/names/nets'
import { OZ_NOTICE } from '#core/names/notices'
import { FBTYPE } from '#core/names/stage'
import { ApiTool } from '#core/tables/ApiTool'
import { Lang } from '#core/tables/Lang'
import { light } from '#core/tools/dots'
import { Tools } from '#core/tools/Tools'
import { times } from '#core/tools/times'
import { type Tool, ToolRender } from '#hero/common/ToolRender'
import { view } from '#ui/base/view'
import { is_built, popup } from '#ui/base/ways'
import { colors } from '#ui/theme/colors'
import { SeasonUI } from '../season/SeasonUI'
import { get_tower_id } from '../state/battle_setup/tower'
import { can_sweep, STAR_TEACHER, TOWER_DOTS } from '../state/tower_rules'
import { floor_state, PickStarRender, type TowerFloor } from './PickStarRender'
import skin from './PickStarScreen.skin.xml'
import { arena_rules, climbing_rules } from './rules'

interface TowerParam {
  /** 1: on the arena's tab. */
  jingji?: number
}

/** "kaiqi": a floor has fallen. "time": a battle has been settled. "saodang": she has climbed several floors. */
interface TowerNews {
  type: 'kaiqi' | 'time' | 'red' | 'saodang'
}

/** Floors shown at least, and the place of the guardian among the enemies. */
const LEAST = 4
const GUARDIAN = 3
/** The tower's day begins at dawn; on Mondays it is closed until then. */
const DAWN = 5
const SUNDAY = 7
const MONDAY = 1
const DAY = OZ_COMMON.TIMESTAMP_DAY
const MINUTE = 60_000
const SECONDS = 60
/** The fund that pays for floors. */
const FUND = 3
const FUND_DOT = 'acty_changqi_102_3'
/** What awakening the keeper brings here, among the rows of all events that she strengthens. */
const KEEPS = 3

const guardian_of = (floor: number): number | undefined => get_tower_id(floor)[GUARDIAN]

export class PickStarScreen extends view(skin)<TowerParam | undefined> implements Mediator {
  static override readonly music = 'music2'

  readonly by_name = true
  static override readonly oz_support = () => [
    ...['TOWERSTAGE', 'TOWERBATTLENEW', 'TOWERBUFF', 'TOWERRECORD', 'TOWERSUPPLY'].map((table) => `api.${table}`),
    ...['FUNCTIONDESC', 'ACTXBKHHEROAWAKE', 'XUETONG'].map((table) => `api.${table}`),
    ...SeasonUI.NEEDS,
    ...[OZ_NETS.CS_TOWER_MAIN, OZ_NETS.CS_TOWER_CHENGJIU].map((request) => `data.${request}`),
  ]

  override screen_all = true
  /** The floor that was open when the list was drawn. */
  private now_stage = 0

  override init_view(): void {
    const { zxl } = lingyao_team
    retrv('FubenProxy').stage_type = FBTYPE.tower
    this.tower_list.renderer = PickStarRender
    this.btn_list.renderer = ToolRender
    this.item_num.set_data(this.item_num.currentState, { add: true })
    this.item_num.on_add = () => retrv('PickStarProxy').show_tyao()
    this.oz_evter(this.back_b, 'touchTap', () => Tools.scene_change('JingChengScreen'))
    this.oz_evter(this.sming_b, 'touchTap', () =>
      Tools.pop_view('GeneralExplainAlert', { lgap: 10, textFlow_obj: { 1: climbing_rules(), 2: arena_rules() } }),
    )
    this.oz_mediator(this)
    // The tab comes before the clock: when opened on the arena, star_g is already hidden as
    // check_time runs, and the choice of a squad does not pop up over it.
    this.init_type_list()
    this.fresh_view()
    this.fresh_red()
    Tools.cs_data({ t: OZ_NETS.CS_QUEUE_INFO, team_id: zxl, skip: true })
    this.oz_interval(() => by_itself(() => this.check_time()), this, MINUTE)
    this.check_time()
  }

  listNotificationInterests(): readonly string[] {
    return [OZ_NOTICE.FIGHT_OVER, OZ_NOTICE.XIAOHONGDIAN, OZ_NOTICE.NEW_XIAOHONGDIAN]
  }

  handleNotification({ name }: Notification): void {
    if (name === OZ_NOTICE.FIGHT_OVER) this.open_door()
    else this.fresh_red()
  }

  /**
   * A refresh without news counts as saodang and redraws all the floors shown; time, the one kind
   * left, falls through to the clock.
   */
  override fresh_cview({ type }: TowerNews = { type: 'saodang' }): void {
    if (type === 'red') this.fresh_red()
    else if (type === 'saodang') this.fresh_view()
    else if (type === 'kaiqi') this.open_door()
    else this.check_time()
  }

  /**
   * init_view has set the shared stage_type to tower; it is set to lijing here so that it does not
   * stay on tower after she has left.
   */
  override on_remove(): void {
    retrv('FubenProxy').stage_type = FBTYPE.lijing
  }

  private init_type_list(): void {
    const data = Lang.starjj01.map((txt: string, index: number) => ({ type: index + 1, txt }))
    this.type_list.set_list({ data }, this.type_change, this)
    if (!this.adata?.jingji) return
    this.type_list.selectedIndex = 1
    this.type_change()
  }

  /**
   * The old SeasonUI is removed before a new one is added, so switching back and forth does not
   * stack them. Coming back to the tower runs the clock, because a squad that is due is not asked
   * for while star_g is hidden.
   */
  private type_change(): void {
    const arena = this.type_list.selectedIndex === 1
    this.star_g.visible = this.item_num.visible = !arena
    this.starjj_g.removeChildren()
    if (arena) this.starjj_g.addChild(new SeasonUI())
    else this.check_time()
  }

  private get floors(): TowerFloor[] {
    const { max_tower, max_stage, change_num2 } = retrv('PickStarProxy')
    const all = max_tower === max_stage
    // With ids counted from 1 and max_tower at 10, the first 12 rows are shown: 11 is next, 12 is
    // ahead. At the very bottom LEAST gives 4 rows, the first of them next.
    const shown = ApiTool.getAPI('TOWERSTAGE').slice(0, Math.max(max_tower + 2, LEAST))
    const state_of = (id: number): floor_state => {
      if (id > max_tower + 1) return floor_state.ahead
      if (id === max_tower + 1) return floor_state.next
      // Her highest floor is top only if it can be swept or nothing is left above it; otherwise it
      // looks like the other cleared ones.
      return id === max_tower && (all || can_sweep(id)) ? floor_state.top : floor_state.cleared
    }
    const floors = shown.map(
      ({ id, award: awards, cost_key }): TowerFloor => ({
        id,
        awards: String(awards),
        cost_key,
        state: state_of(id),
        boss: guardian_of(id),
        ...(all && id === max_stage && { change_num2 }),
      }),
    )
    // She stands on top: the next floor is still being built.
    if (all) floors.push({ id: max_stage + 1, state: floor_state.ahead, awards: '', cost_key: 0 })
    // The highest floor goes first; open_door looks up its index in this same order.
    return floors.reverse()
  }

  private fresh_view(): void {
    this.now_stage = retrv('PickStarProxy').max_tower + 1
    this.tower_list.data = this.floors
    this.tower_s.scrollV = 0
  }

  /** A floor has fallen since the list was drawn: the door above it opens. */
  private open_door(): void {
    const { max_tower, max_stage } = retrv('PickStarProxy')
    // Drawn with 10 floors cleared, now_stage is 11: a defeat leaves max_tower at 10 and ends
    // here, a win makes it 11 and goes on. At max_stage it goes on regardless, since max_tower no
    // longer tells a win there, while change_num2 may have changed.
    if (max_tower < this.now_stage && max_tower < max_stage) return
    this.fresh_view()
    const next = this.floors.findIndex(({ state }) => state === floor_state.next)
    this.tower_list.onceShown(() => {
      const door = this.tower_list.element(next)
      if (door instanceof PickStarRender) door.open_door()
    })
  }

  private fresh_red(): void {
    const [achievements, ranking, talents, trial, keeper] = Lang.tower_tools
    // The ranking window needs the server's board as its data, so its tool sends this request
    // instead of opening the window. The enter given after the spread is the one that counts.
    const ask = (): void => Tools.cs_data({ t: OZ_NETS.CS_TOWER_PHANG, type: 1 })
    const to_fund = (): void => Tools.scene_change('ActyJijinScreen', { type: FUND })
    const fund = { to: 'ActyJijinScreen', enter: to_fund, art: 'thing-ingot_png', name: Lang.tower_fund, dot: FUND_DOT }
    const tools: (Tool | { name: string | undefined })[] = [
      { ...popup('PickStarMapScreen'), art: 'thing-map_png', name: Lang.tower_map, dot: 'risk_tower_map' },
      { ...popup('PickStarTFAlert'), art: 'thing-book_png', name: talents },
      { ...popup('PickStarAchieve'), art: 'thing-chest_png', name: achievements, dot: TOWER_DOTS.records },
      { ...popup('PickStarRankAlert', undefined as never), enter: ask, art: 'thing-medal_png', name: ranking },
      { ...popup('PickStarSZAlert'), art: 'thing-sword_png', name: trial },
      { to: '', enter: () => this.show_keeper(), art: 'thing-key_png', name: keeper },
      ...(Tools.shh || retrv('Acty2Proxy').check_jijin_over(FUND) ? [] : [fund]),
    ]
    this.btn_list.data = (tools as Tool[]).filter(is_built)
  }

  /** What awakening the tower's keeper brings. */
  private show_keeper(): void {
    const stars = retrv('HeroProxy').get_hero_csstar(STAR_TEACHER)
    const textColor = stars > 0 ? colors.green : colors.red
    const rows = ApiTool.getAPI('ACTXBKHHEROAWAKE').filter(
      ({ hero_id, type }) => hero_id === STAR_TEACHER && type === KEEPS,
    )
    const flow = [
      { text: `${Lang.pickstar087}\n` },
      { text: `${Tools.format(Lang.wjzy03, stars)}${Lang.kfjjc421[stars > 0 ? 0 : 1]}\n`, style: { textColor } },
      { text: rows.map(({ val, text1 }) => Tools.format(Lang.pickstar088, val, text1)).join('\n') },
    ]
    Tools.show_tip(this.btn_list, { type: 'textscro', flow, width: 520, maxh: 960, size: 24 })
  }

  private check_time(): void {
    if (Tools.get_tishi(TOWER_DOTS.day)) light(TOWER_DOTS.day, false, { kept: true })
    const tower = retrv('PickStarProxy')
    const dawn = times.get_hour_time(Tools.s_time, DAWN, true)
    // Sunday ends at midnight, since the tower is closed on Monday until dawn; other days run to
    // the coming dawn.
    const end = times.check_time_zone(SUNDAY, 0, 24) ? times.get_hour_time(Tools.s_time, 24) : dawn
    // Adding the seconds already gone in this minute rounds up to whole minutes: 90 seconds before
    // the end, with 30 gone, it shows 120.
    this.time_t.text = Lang.pickstar002 + Tools.format_second1(end - Tools.s_time + (Tools.s_time % SECONDS), 'rsf')
    // It returns from here, so that no squad is reset or asked for during the closed hours.
    if (times.check_time_zone(MONDAY, 0, DAWN)) {
      Tools.fresh_view('exit', 'FightView')
      Tools.float(Lang.pickstar059)
      Tools.scene_change('JingChengScreen')
      return
    }
    // dawn is the coming one, so a day less is the last. A squad chosen at 04:50 holds until 05:00
    // and is dropped at the first check after that. reset_tower clears select_time, which lets the
    // step below ask for a new squad at once.
    if (tower.select_time && tower.select_time < dawn - DAY) {
      Tools.fresh_view('exit', 'FightView')
      tower.reset_tower()
      // The new day brings new keys.
      Tools.cs_data({ t: OZ_NETS.CS_TOWER_MAIN, skip: true })
    }
    // The clock comes by every minute, so a choice that is already open must not be opened again.
    if (!tower.select_time && this.star_g.visible && !Tools.check_view_state('PickStarHeroSelect', 'alert'))
      Tools.pop_view('PickStarHeroSelect')
  }
}
