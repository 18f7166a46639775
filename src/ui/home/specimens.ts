import type { ActyTimeItem } from '#activity/state/entry'
import { facade } from '#core/facade/facade'
import type { ProxyOf } from '#core/facade/proxies'
import { Main } from '#core/Main'
import { acty_type } from '#core/names/activity'
import { event_dots } from '#core/names/dots'
import { OZ_NETS } from '#core/names/nets'
import { http } from '#core/net/http'
import { Lang } from '#core/tables/Lang'
import { stand_in } from '#core/testing'
import { server_clock } from '#core/tools/server_clock'
import { Tools } from '#core/tools/Tools'
import type { AnyView } from '#core/views/names'
import { views } from '#core/views/registry'
import { BasicView } from '../base/BasicView'
import { open_content } from '../testing'

/**
 * A field left out takes its default in home_world; without `player` nothing is laid over the
 * standard player.
 */
interface World {
  /** What the player knows as built: everything, or nothing. */
  built?: boolean
  /** Acts that run, those of the column and those of the banner. */
  acts?: readonly number[]
  /**
   * Keys of red dots that are lit: get_tishi answers 1 for these and 0 for others.
   */
  lit?: readonly string[]
  player?: Partial<ProxyOf<'GameProxy'>>
  power?: number
  clothes?: number[]
}

const DAY = 86_400

/**
 * An act that has long begun and ends in 2 days and 14 hours, 223,200 s from now, so a countdown
 * to it is in days. Act 247 gets the id '1247' and the act_id '247'.
 */
const run = (act_id: number): ActyTimeItem =>
  ({
    id: `${1000 + act_id}`,
    act_id: `${act_id}`,
    startTime: 0,
    endTime: server_clock.s_time + 2 * DAY + 14 * 3600,
    openType: 1,
    describe1: '猜灯谜，迎贵客',
    showType: acty_type.xianshi,
    banner: 1,
  }) as ActyTimeItem

const nothing = (): undefined => undefined

/** Every view to which an entry of the home screen leads. */
const VIEWS =
  `Acty538Screen Acty540Screen ActyGSYJAlert ActyGSYJScreen ActyLBScreen ActyNewYear212Screen ActyNewYearScreen
  ActyQXBZScreen ActyScreen ActyTGCFScreen ActyTeamRankAlert ActyTeamRoleScreen ActyTeamZuoqiScreen ActyYZTYScreen BYScreen
  ChatScreen DailySignAlert FriendScreen FubenScreen HYMainScreen HZSuoScreen HZYCMRTAlert JingChengScreen LDXRMRTAlert
  MermaidActyAlert NHZhuangBanScreen PackageScreen PalaceScreen ShiJianScreen ShiTuScreen ShopAlert TaskView TeamFishScreen
  TeamScreen WJGZMRTAlert XXiuNewScreen XZShopMainAlert`.split(/\s+/)

/** Every feature is there: each answer has somebody who acts on it. */
function build(): void {
  // The views are plain BasicViews: it matters here that the names are known, not what would open.
  views.only(Object.fromEntries(VIEWS.map((name) => [name, BasicView])))
  // Support.ts asks only for what has a command for its reply, so empty commands make such
  // requests count as answered. Commands that exist are kept.
  for (const [name, id] of Object.entries(OZ_NETS))
    if (name.startsWith('SC_') && !facade.hasCommand(id)) facade.registerCommand(id, nothing)
}

/** The acts of all events of the column. */
export const ALL_EVENTS = [264, 289, 502, 295, 297, 529, 500, 511, 516, 533, 543, 538, 540]
/** What waits in a usual week. */
export const USUAL = [247]

/** The world as the home screen finds it, for pictures and tests. */
export async function home_world({
  built = true,
  acts = USUAL,
  lit = [],
  player,
  power = 1_286_000,
  clothes = [],
}: World = {}) {
  await open_content('CATMAIN')
  const runs = Object.fromEntries(acts.map((act) => [act, run(act)]))
  // Acts arrive as numbers or as text; String makes both fit the keys of `runs`.
  const open = (act: unknown): boolean => String(act) in runs
  if (built) build()
  else views.only({})
  http.send = () => ({ abort() {} })
  Main.USER_ID = 101
  // `player` is spread last and so wins over the values given here.
  stand_in('GameProxy', {
    user_name: '沈知微',
    user_lv: 36,
    user_avatar: 1,
    user_txkuang: 0,
    user_scene: 1,
    cloth_flag: 0,
    user_vip: 5,
    user_sc: [1, 3, 0],
    get_once: () => false,
    check_tx_change: async () => false,
    set_once: nothing,
    shimingflag: false,
    hzgl_time: 0,
    ...player,
  } as Partial<ProxyOf<'GameProxy'>>)
  stand_in('DataProxy', {
    // Kinds other than these four give undefined, not 0.
    get_currency: (kind: unknown) => ({ 1: 3_680_000, 2: 12_860, 3: 75, 11: 1205 })[Number(kind)],
    get_tishi: (key: string) => Number(lit.includes(key)),
    fresh_tishi: nothing,
    kaiqi: [],
  })
  stand_in('HeroProxy', {
    can_reckon: true,
    is_whole: true,
    teamzl: power,
    get_cqu_data: () => [],
    c_skill_info: {},
    dh_info: () => ({}),
    init_main_2101: nothing,
    check_paiqian: nothing,
    check_gl_rp: nothing,
    init_dh_info: nothing,
    check_support_ts: nothing,
    cal_hj_hc: nothing,
    delete_gem_check: nothing,
    check_hero_skin_level: nothing,
    jq_gear: { red_check: nothing },
    zf_gear: { red_check: nothing },
  })
  stand_in('PalaceProxy', { cur_hzs_type: 1 })
  stand_in('ActyTeamProxy', {})
  stand_in('TeamFishProxy', {})
  stand_in('ClothesProxy', {
    bzhuang_card: { show_id: null, remain_time: null, state: null },
    check_pet_red: nothing,
    check_cloth_type_item: (_: string, view: AnyView) => Tools.scene_change(view),
    dressed: clothes,
    show_avatar: clothes,
    get_cloth_detail: () => undefined,
    get_pet_by_id: () => ({ pet_id: 1001, state: 1, position: { x: -180, y: 600, scale: 1 } }),
  })
  stand_in('ChatProxy', {
    _msg_que: {},
    get_unread: () => 0,
    get_common_info: (user_id: number) => ({ user_id, user_name: '叶红缨' }),
  })
  stand_in('ActyProxy', { acty_time: runs })
  stand_in('JingJiProxy', { kfld_act_id: 500, kfld_act_arr: [500] })
  // The time of tgcf_endTime lies 20,480 s ahead, which is 5 hours, 41 minutes and 20 seconds:
  // less than a day, unlike the end of the runs above.
  stand_in('Acty2Proxy', {
    acty_time: {},
    tgcf_actid: 19_031,
    tgcf_endTime: server_clock.s_time + 20_480,
    tgcf_lq_arr: [],
    act_newyear: 0,
    check_act_open_by_type: open,
    // A run made above has no name of its own, so its name comes from the language table, or is
    // empty if the table lacks the act.
    name_of: ({ name, act_id }: ActyTimeItem) => name || Lang.acty_name[act_id] || '',
    enter_acty: () => Tools.scene_change('ActyScreen'),
    on_behalf_of: (_: ActyTimeItem, enter: () => void) => enter(),
    check_act_gsyj_issue: () => 0,
    get_blood: () => null,
    check_acty_by_type: String,
    any_lit: () => !!Tools.get_tishi('acty'),
    is_lit: ({ act_id }: ActyTimeItem) => !!Tools.get_tishi(event_dots(act_id)),
    // The order of the family decides, not that of `acts`: the first member that runs is taken.
    current_act: (family: readonly unknown[]) => family.map(Number).find((act) => open(act)),
    // When none of the family runs, the key 0 finds nothing and the answer is undefined, unless
    // act 0 itself was passed in.
    current_run: (family: readonly unknown[]) => runs[family.map(Number).find((act) => open(act)) ?? 0],
    get_xslvlb_end_time: (end: number) => Tools.format_second(end - server_clock.s_time),
    // Unlike current_run this always answers: an act that isn't among the runs gets a fresh one.
    get_acty: (act: number) => runs[act] ?? run(Number(act)),
    // Only one kind has banners, for the first three acts at most. The list of pictures keeps its
    // three entries even if fewer acts run.
    get_acty_by_type: (kind: acty_type) =>
      kind === acty_type.xianshi
        ? {
            type: acts.slice(0, 3).map(String),
            name: ['actybanner1_jpg', 'actybanner2_jpg', 'actybanner3_jpg'],
            cs: [],
          }
        : { type: [], name: [], cs: [] },
  })
}
