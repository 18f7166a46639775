import { find_proxy, retrv } from '#core/facade/proxies'
import { row_of } from '#core/facade/rows'
import { itemtype } from '#core/names/items'
import { MODULE_NAME, scene_type } from '#core/names/modules'
import { OZ_NETS } from '#core/names/nets'
import { OZ_NOTICE } from '#core/names/notices'
import { shop_type } from '#core/names/player'
import { Transfer_Jz_Go_Type, xztask_type } from '#core/names/social'
import { load_later } from '#core/pack'
import { router } from '#core/system/router'
import { Lang } from '#core/tables/Lang'
import type { AnyView, ViewName } from '#core/views/names'
import { fronts } from './fronts'
import { jumps } from './jumps'
import { open } from './open'
import { times } from './times'
import { TransferTagTools } from './transfer'

/** What the place has to know: a shop's tab, the kind of a draw, the parameter of a view. */
type Sub = unknown

/** A row of `places` in a feature file. */
export interface Place {
  /** The module that has to be open; a toast says when it is not. */
  module?: string
  enter: (sub: Sub) => void
}

const scene = (name: ViewName, param?: object, module?: string): Place => ({
  module,
  enter: (sub) => router.check_screen(name, { ...param, ...(sub as object | undefined) }),
})
const popup = (name: ViewName, module?: string): Place => ({
  module,
  enter: (sub) => fronts.pop_view(name as AnyView, sub),
})

const SEASON = { act_id: 273 }
/** The tower is closed from midnight to five on Mondays. */
const MONDAY = 1
const CLOSED_UNTIL = 5

function to_tower(): void {
  if (times.check_time_zone(MONDAY, 0, CLOSED_UNTIL)) fronts.float(Lang.pickstar059)
  else fronts.scene_change('PickStarScreen')
}

function to_arena(): void {
  const arena = find_proxy('JingJiProxy')
  if (arena) arena.jj_flag = true
  const net = [{ t: OZ_NETS.CS_QUEUE_INFO, team_id: 11, skip: true }, { t: OZ_NETS.CS_JJCKF_RANK }]
  fronts.scene_change('JJCNewMainScreen', { net })
}

function to_study(): void {
  const net = find_proxy('NSFProxy')?.check_nsf_data() ? [] : [{ t: OZ_NETS.CS_NSF_MAIN }]
  fronts.scene_change('NSFangScreen', { net })
}

function to_patrol(): void {
  const season = [OZ_NETS.CS_KFJJC5_MAIN, OZ_NETS.CS_XBS_MRT, OZ_NETS.CS_XBS_SMKH_MAIN].map((t) => ({ t, ...SEASON }))
  fronts.scene_change('XBSScreen', { net: [{ t: OZ_NETS.CS_XBS_MAIN }, ...season] })
}

/** The guild's answer leads on to the place in it. */
export function to_guild(place: Transfer_Jz_Go_Type): void {
  TransferTagTools.jz_go_type = place
  fronts.enter_by({ t: OZ_NETS.CS_UNION_INIT })
}

/** Arenas that open from a level on. */
const by_level = (level: number, told: string, enter: () => void): Place => ({
  enter: () => (retrv('GameProxy').user_lv >= level ? enter() : fronts.float(Lang[told][0])),
})

const lineup = scene('TeamScreen')
const stages = scene('FubenScreen')
const clothes_draw = scene('PickScreen', undefined, MODULE_NAME.ncgopen)
const side_stories: Place = {
  module: MODULE_NAME.sidestory,
  enter: () => fronts.cs_data({ t: OZ_NETS.CS_JQ_INFO }),
}

const PLACES: Partial<Record<scene_type, Place>> = {
  [scene_type.jjc]: { module: MODULE_NAME.jjchang, enter: to_arena },
  [scene_type.jjc2]: scene('NHJJCMainScreen', undefined, MODULE_NAME.pjjc),
  [scene_type.jjcenter]: popup('JJCEnter', MODULE_NAME.jjchang),
  [scene_type.ljing1]: stages,
  [scene_type.ljing2]: stages,
  [scene_type.hzs]: scene('HZSuoScreen'),
  [scene_type.yxd]: scene('YXDianScreen'),
  [scene_type.qifu]: popup('QiFuAlert'),
  [scene_type.tower]: { module: MODULE_NAME.tower, enter: to_tower },
  [scene_type.jfs]: popup('JFSScreen'),
  [scene_type.jiazu]: { enter: () => to_guild(Transfer_Jz_Go_Type.jz_main) },
  [scene_type.nsf]: { module: MODULE_NAME.nsf, enter: to_study },
  [scene_type.hero]: lineup,
  [scene_type.pick]: { module: MODULE_NAME.xuxiu, enter: (sub) => fronts.scene_change('XXiuNewScreen', sub) },
  [scene_type.sq]: scene('XQBYuanScreen'),
  [scene_type.pickcloth]: clothes_draw,
  [scene_type.maintask]: popup('TaskView'),
  [scene_type.daytask]: popup('TaskView'),
  [scene_type.heromain]: lineup,
  [scene_type.bzmw]: { enter: () => fronts.pop_view('TaskView', { type: 1 }) },
  [scene_type.taimiao]: scene('TempleScreen', undefined, MODULE_NAME.tmiao),
  [scene_type.elfmain]: scene('TeamScreen', { type: 'elf' }, MODULE_NAME.elf),
  [scene_type.zhizuo]: scene('FuZhuangZhiZuoScreen', undefined, MODULE_NAME.ncgopen),
  [scene_type.yhy]: scene('YHYuanScreen', undefined, MODULE_NAME.yhy1),
  [scene_type.xuyuan]: popup('HeroXuyuanView'),
  [scene_type.zhuoyao]: scene('ZhuoYaoMainScreen', undefined, MODULE_NAME.elf),
  [scene_type.heropy]: lineup,
  [scene_type.shop]: { enter: (tab) => jumps.open_shop_direct(tab as shop_type | undefined) },
  [scene_type.pickcloth_dz]: clothes_draw,
  [scene_type.libao]: scene('ActyLBScreen'),
  [scene_type.jijin]: scene('ActyJijinScreen'),
  [scene_type.tili]: { enter: () => fronts.notice(OZ_NOTICE.SHOW_BUY_TILI, itemtype.TILI) },
  [scene_type.acty87]: scene('Acty87Screen'),
  [scene_type.acty4000]: {
    enter: () => fronts.pop_view('Acty7DaysAlert', { id: retrv('Acty2Proxy').check_acty_by_type(4000) }),
  },
  [scene_type.fanwai]: side_stories,
  [scene_type.wsf]: scene('WSFScreen'),
  [scene_type.wlm]: scene('JFSFubenScreen', undefined, MODULE_NAME.wulin),
  [scene_type.heishi]: scene('HeiShiScreen'),
  [scene_type.lfy]: side_stories,
  [scene_type.xbs]: { module: MODULE_NAME.xbs, enter: to_patrol },
  [scene_type.xyd]: scene('HeiShiScreen'),
  [scene_type.jjc_xl]: by_level(50, 'kfjjc210', () => fronts.enter_by({ t: OZ_NETS.CS_ASURA_MAIN })),
  [scene_type.jjc_ptxq]: { module: MODULE_NAME.ptxq, enter: () => fronts.enter_by({ t: OZ_NETS.CS_KFJJC4_MAIN }) },
  [scene_type.jz_jijie]: { enter: () => to_guild(Transfer_Jz_Go_Type.jz_jijie) },
  [scene_type.jz_juexing]: { enter: () => to_guild(Transfer_Jz_Go_Type.jz_juexing) },
  [scene_type.lpy_lfjt]: side_stories,
  [scene_type.jjc_zylx]: by_level(55, 'kfjjc300', () => fronts.enter_by({ t: OZ_NETS.CS_KFJJC3_MAIN })),
}

/** Where the tasks of companions are done. */
const TASKS: Partial<Record<xztask_type, () => void>> = {
  [xztask_type.charge_day]: () => jumps.open_shop_direct(),
  [xztask_type.charge_ybao]: () => jumps.open_shop_direct(),
  [xztask_type.task_hydu]: () => places.jump(scene_type.daytask),
  [xztask_type.xhao_ybao]: () => places.jump(scene_type.pick),
  [xztask_type.xhao_union]: () => jumps.open_shop_direct(shop_type.jzu),
  [xztask_type.xhao_jjc]: () => jumps.open_shop_direct(shop_type.jji),
  [xztask_type.xhao_pjjc]: () => jumps.open_shop_direct(shop_type.jji, 1),
}

function go(place: Place | undefined, sub: Sub): void {
  if (!place) fronts.float(Lang.p0006)
  else if (!place.module || open.check_fun_open(place.module)) place.enter(sub)
}

/** Ways from anywhere to every place of the game. A feature's own row goes before that of the frame. */
export const places = {
  /** Opens the place, after the check and the first request that it needs. */
  jump(place: scene_type, sub?: Sub): void {
    const known = row_of('places', place) ?? PLACES[place]
    if (known) go(known, sub)
    else
      load_later().then(
        () => go(row_of('places', place), sub),
        () => go(undefined, sub),
      )
  },
  /** Opens the place where a task of companions is done; for logging in there is none. */
  task_jump: (task: xztask_type): void => TASKS[task]?.(),
}
