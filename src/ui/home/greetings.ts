import type { ActyTimeItem } from '#activity/state/entry'
import { AppConfig } from '#core/config/AppConfig'
import { oz_get_opt } from '#core/config/options'
import { tags } from '#core/config/tags'
import { find_proxy, retrv } from '#core/facade/proxies'
import { brought } from '#core/facade/rows'
import { shiming_state } from '#core/host/realname'
import { Main } from '#core/Main'
import { gameFunc } from '#core/names/channels'
import { OZ_COMMON } from '#core/names/common'
import { storage } from '#core/storage'
import { Tools } from '#core/tools/Tools'
import type { ViewName } from '#core/views/names'
import { poster_of } from './posters'

/** A pop-up that waits for the player to come home. */
export interface Greeting {
  readonly view: ViewName
  readonly param?: unknown
  /** Opens it, when that takes more than its name. */
  open?(): void
  /** Under this word it counts as seen. */
  readonly mark: string
  /** For how long; by default as long as the page lives. */
  readonly once?: 'a day' | 'ever'
  /** It concerns the player, and always greets her. */
  readonly urgent?: true
}

const activities = () => retrv('Acty2Proxy')
const is_open = (act: number): boolean => activities().check_act_open_by_type(act)

/** Those whose time has come. */
const due = (...rows: [is_due: unknown, greeting: Greeting][]): Greeting[] =>
  rows.flatMap(([is_due, greeting]) => (is_due ? [greeting] : []))

function account(): Greeting[] {
  const { coop_rename, coop_award } = retrv('GameProxy')
  const registers = Tools.limit_no_shiming() && Tools.special_no_shiming()
  return due(
    [coop_rename === 1, { view: 'XGSRenamePop', mark: 'coop_rename' }],
    [coop_award, { view: 'HeFuAwardAlert', mark: 'coop_award' }],
    [
      registers && Tools.get_shiming_state() === shiming_state.none,
      { view: 'ShiMingLjdlAlert', mark: 'shiming', open: () => Tools.check_sm_mainalert() },
    ],
  )
}

const RETURNERS = 112
const SEVEN_DAYS = 4000
const LAST_DAY = 7

function welcome(): Greeting[] {
  const param = { id: activities().check_acty_by_type(SEVEN_DAYS) }
  const days_left = is_open(SEVEN_DAYS) && !activities().acty_list[param.id]?.record[LAST_DAY]
  return due(
    [is_open(RETURNERS), { view: 'ActyZhaoHuiDLAlert', mark: 'acty_returners', once: 'a day' }],
    [days_left, { view: 'Acty7DaysAlert', param, mark: OZ_COMMON.ACTY_7DAYS, once: 'a day' }],
  )
}

const within = (from: number, to: number): boolean => from <= Tools.s_time && Tools.s_time < to

/** Posters of their own. */
const POSTERS: Record<string, ViewName> = {
  54: 'Acty198DLAlert',
  222: 'Acty222DLAlert',
  245: 'Acty245DLAlert',
  256: 'Acty283DLAlert',
}
/** How an activity is sent that never ends: it needs no poster. */
const LASTING = 4

function poster(run: ActyTimeItem): Greeting | undefined {
  const { id, act_id } = run
  const own = activities().get_blood({ act_id }) ? 'Acty198DLAlert' : POSTERS[act_id]
  const look: Pick<Greeting, 'view' | 'param'> = own
    ? { view: own, param: { act_id } }
    : { view: 'DLTAlert', param: poster_of(run) }
  return { ...look, mark: `poster_${id}`, once: 'a day' }
}

function posters(): Greeting[] {
  const runs = Object.values(activities().acty_time ?? {})
  const due = runs.filter(
    (run) => run.poster_show && run.openType !== LASTING && within(run.show_startTime, run.show_endTime),
  )
  return due.flatMap((run) => poster(run) ?? [])
}

/** The best three of a season that is over, by its activity. */
const PODIUMS: Record<string, ViewName> = {
  206: 'UnionPVPDLAlert',
  208: 'UnionPVP2DLAlert',
  229: 'UnionPVP3DLAlert',
  255: 'UnionPVP5DLAlert',
  237: 'UnionJingJiDLAlert',
  148: 'JJCKuaFuDLAlert',
  177: 'JJCAsuraDLAlert',
  181: 'JJCKuaFu3DLAlert',
  189: 'JJCKuaFu4DLAlert',
  537: 'PickStarJingJiDLAlert',
  200: 'ActyXSCBDLTAlert',
}

/** The best of a season between servers greet her each day while it runs. */
const season = (): Greeting[] => due([is_open(249), { view: 'JJCKuaFu5DLAlert', mark: 'kfjjc5', once: 'a day' }])

const podiums = (): Greeting[] =>
  Object.entries(PODIUMS).flatMap(([act_id, view]) => {
    const run = activities().get_acty(act_id)
    const over = run && within(run.endTime, run.show_endTime)
    return over ? [{ view, param: { act_id: Number(act_id) }, mark: `podium_${run.id}`, once: 'ever' } as const] : []
  })

const WITHOUT_ACCOUNT = tags(`
  HUAWEI_H5 HUAWEI_WD PF_1758 PF_4399 PF_ZIWAN PF_HUAREN BILIBILI_WD PF_YZX CHANGWEI_WD PF_tovan PF_ZJ_GAME PF_BL_GAME
  PF_youxigou VIVO_WD PF_VV_GAME OPPO_WD PF_OP_GAME PF_nebula PF_MI_GAME MI_WD PF_qunhei PF_7724 PF_QQ_GAME PF_QQG2_GAME
  OZHL_H5 shandianwan PF_YYB_AS XPlatform UC_WD PF_KS_GAME UC_XYX PF_WXG2_GAME PF_WANBAG2
`)

/** Is nobody told of the game's official account? */
const pb_gzh = (): boolean =>
  Tools.is_TW_channel() || !!oz_get_opt('ban_gzh') || !!Tools.shh || AppConfig.IsTag(WITHOUT_ACCOUNT)

/** Offers of the channel. The first two can be refused for ever. */
function channel(): Greeting[] {
  const refused = (key: string): boolean => !!storage.get(`${key}${Main.USER_ID}`)
  const offer = (view: ViewName): Greeting => ({ view, param: true, mark: `offer_${view}`, once: 'a day' })
  return due(
    [!pb_gzh() && !refused(OZ_COMMON.OZ_LS_GZH), offer('WXGZHaoAlert')],
    [Tools.check_game_func(gameFunc.unionjoin) && !refused(OZ_COMMON.OZ_WXUNION_JOIN), offer('WxUnionJoinAlert')],
    [Tools.check_game_func(gameFunc.ltqd), offer('ActyLtqdaoView')],
  )
}

/** Results that the player missed, by the field of the team challenges that keeps them. */
const MISSED: readonly (readonly [field: `detail${'' | '_ld' | '_cmwd' | '_cmjj'}`, act_id: number, type?: string])[] =
  [
    ['detail', 242],
    ['detail_ld', 297],
    ['detail_cmwd', 529],
    ['detail_cmjj', 529, 'pvp'],
  ]

/** Results of battles that went on without her: each is shown once, whenever it comes. */
export function missed(): Greeting | undefined {
  const teams = find_proxy('ActyTeamProxy')
  const [field, act_id, type] = MISSED.find(([name]) => teams?.[name]) ?? []
  if (!teams || !field) return undefined
  const param = { detail: teams[field], act_id, type }
  function open(): void {
    if (teams && field) teams[field] = ''
    Tools.pop_view('ActyTeamLX', param)
  }
  return { view: 'ActyTeamLX', mark: '', open }
}

const of_features = (): Greeting[] => brought('greetings').flatMap((greetings) => greetings())

/** What concerns the player always greets her; of all else, a few pop-ups a login are enough. */
export const urgent: readonly (() => Greeting[])[] = [account, () => of_features().filter((one) => one.urgent)]
export const pleasant: readonly (() => Greeting[])[] = [
  welcome,
  () => of_features().filter((one) => !one.urgent),
  posters,
  podiums,
  season,
  channel,
]
