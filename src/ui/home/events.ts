import type { ActyTimeItem } from '#activity/state/entry'
import { find_proxy, retrv } from '#core/facade/proxies'
import { SIEGES } from '#core/names/activity'
import { OZ_COMMON } from '#core/names/common'
import { first_look } from '#core/names/dots'
import { MODULE_NAME } from '#core/names/modules'
import { OZ_NETS } from '#core/names/nets'
import { ApiTool } from '#core/tables/ApiTool'
import { Lang } from '#core/tables/Lang'
import { light } from '#core/tools/dots'
import { Tools } from '#core/tools/Tools'
import type { AnyView, Opening, ViewName } from '#core/views/names'
import { by_request, type Way } from '#ui/base/ways'
import type { HomeEntry } from './entry'

/** An event of several servers or teams. */
interface EventRow extends Pick<Way, 'to'> {
  /** It goes by whichever of these activities counts now. */
  readonly acts: readonly unknown[]
  readonly art: string
  /** Key of its red dot, "" for none. By default the dot is the activity's, while that runs. */
  readonly dot?: string
  /** How it stands. By default whether it is still to come, runs or is over. */
  note?(run: ActyTimeItem): string
  /** A dot greets the first look of each day: while the event runs, or as soon as it is listed. */
  readonly greets?: 'running' | 'listed'
  /** Its ranking is asked for while it runs. */
  readonly ranked?: true
  enter(run: ActyTimeItem): void
  readonly choices?: readonly HomeEntry[] | undefined
}

export const is_running = (act_id: string): boolean => retrv('Acty2Proxy').check_act_open_by_type(act_id, 2)

/** Still to come, running or over. */
export function state_of({ act_id, startTime }: ActyTimeItem, running = is_running(act_id)): string {
  const [soon, now, past] = Lang.wsf41
  if (Tools.s_time < startTime) return soon
  return running ? now : past
}

const silent = (): string => ''
const jump = ({ act_id }: ActyTimeItem): void => Tools.jump_acty(Number(act_id))

/** Of a family of activities the run that counts now, while one is listed. */
export const run_of = (acts: readonly unknown[]): ActyTimeItem | undefined =>
  retrv('Acty2Proxy').current_run(acts.map(String))

/** A hall of fame: who asks for its list is marked first. */
function to_fame<N extends ViewName>(
  flag: `${'ldxr' | 'hzyc' | 'wjgz'}_mrt`,
  value: number,
  view: N,
  ...param: NoInfer<Opening<N>>
): void {
  retrv('GameProxy')[flag] = value
  Tools.pop_view(view, ...param)
}

const OVER = 5

/** A challenge for teams of heroes. When it is over there is its ranking, or what the player still has of it. */
function team(
  act_id: number,
  art: string,
  field: `activityStatus${'' | '_cmwd'}`,
  choices?: readonly HomeEntry[],
): EventRow {
  const over = find_proxy('ActyTeamProxy')?.[field] === OVER
  function to_ranking(): void {
    const boss = ApiTool.getAPINode('ACTZUDUISTAGE', { act_id, stage: 1 })?.boss ?? 0
    Tools.pop_view('ActyTeamRankAlert', { net: [{ t: OZ_NETS.CS_ZDTZ_RANK, boss, act_id }] })
  }
  const to_team = (): void => Tools.enter_by({ t: OZ_NETS.CS_ZDTZ_INIT, act_id })
  return {
    acts: [act_id],
    art,
    dot: '',
    note: (run) => state_of(run, !over),
    to: OZ_NETS.CS_ZDTZ_INIT,
    enter: over ? to_ranking : to_team,
    choices: over ? choices : undefined,
  }
}

const choice = (art: string, name: string, to: ViewName): HomeEntry => ({
  art,
  name,
  ts: false,
  to,
  enter: () => Tools.scene_change(to as AnyView),
})

/** Whether the player's own fishing room is still open; nothing while she is in none. */
function room_note(): string {
  const { cur_room_id, room_cd } = find_proxy('TeamFishProxy') ?? {}
  return cur_room_id ? Lang.teamfish102[Number((room_cd?.end_time ?? 0) > Tools.s_time)] : ''
}

function to_fishing(): void {
  if (is_running('516') || find_proxy('TeamFishProxy')?.cur_room_id) Tools.jump_acty(516)
  else Tools.cs_data({ t: OZ_NETS.CS_ZDDY_RANK, act_id: 516 })
}

/** Animations of events that come back under other rules. */
const TEAS: Record<string, string> = { 502: 'hzycrkou', 531: 'zyychengrkou', 536: 'zqycrkou', 541: 'zqycrkou' }
const CONTESTS: Record<string, string> = { 295: 'wjgzrkou', 513: 'jjhzb1rkou', 523: 'zbhyrkou' }
const of = (arts: Record<string, string>): { acts: readonly string[]; art: string } => {
  const acts = Object.keys(arts)
  return { acts, art: arts[run_of(acts)?.act_id ?? ''] ?? '' }
}

function brawl_art(act_id = 0): string {
  const place = find_proxy('JingJiProxy')?.kfld_act_arr?.indexOf(act_id) ?? 0
  return `kfldrkou${place > 0 ? place + 1 : ''}`
}

/** The events as they stand now, in the order of the column. */
function rows(): EventRow[] {
  const { NIAN } = OZ_COMMON
  const beast = Tools.check_dns_open()?.act_id
  const brawl = find_proxy('JingJiProxy')?.kfld_act_id
  const siege = run_of(SIEGES)?.act_id
  const [professions = '', mounts = ''] = Lang.home_team
  const left = [choice('zhiye', professions, 'ActyTeamRoleScreen'), choice('zuoqi', mounts, 'ActyTeamZuoqiScreen')]
  return [
    {
      acts: Object.keys(Lang.dns29 ?? {}),
      art: `rukou${NIAN}`,
      dot: `acty${beast}`,
      ...by_request({ t: OZ_NETS.CS_DNS_MAIN, act_id: beast ?? 0 }),
      note: () => (retrv('GameProxy').nian_deadline > Tools.s_time ? Lang.home_nian : ''),
    },
    {
      acts: [289],
      art: 'ldxr10rkou',
      dot: 'ldxren',
      note: silent,
      to: 'LDXRMRTAlert',
      enter: () => to_fame('ldxr_mrt', 3, 'LDXRMRTAlert', { net: [{ t: OZ_NETS.CS_LDXR_MRT_MAIN }] }),
    },
    {
      ...of(TEAS),
      dot: 'hzyc',
      note: silent,
      to: 'HZYCMRTAlert',
      enter({ id, act_id }) {
        const net = [{ t: OZ_NETS.CS_HZYC_MRT_MAIN, act_open_id: id }]
        to_fame('hzyc_mrt', 5, 'HZYCMRTAlert', { net, act_id })
      },
    },
    {
      ...of(CONTESTS),
      dot: 'wjgzong',
      note: silent,
      to: 'WJGZMRTAlert',
      enter({ act_id }) {
        to_fame('wjgz_mrt', 4, 'WJGZMRTAlert', { net: [{ t: OZ_NETS.CS_WJGZ_MRT_MAIN, act_id }], act_id })
      },
    },
    team(297, 'ldzdrkou11', 'activityStatus'),
    team(529, 'rukou529', 'activityStatus_cmwd', left),
    {
      acts: [brawl],
      art: brawl_art(brawl),
      ...by_request({ t: OZ_NETS.CS_DX_MAIN, act_id: brawl ?? 0 }),
      greets: 'running',
    },
    {
      acts: [siege],
      art: `swjgdrkou${siege}`,
      ...by_request({ t: OZ_NETS.CS_JG_MAIN, act_id: siege ?? 0 }),
      greets: 'running',
    },
    {
      acts: [516],
      art: 'zddyrkou',
      note: room_note,
      to: 'TeamFishScreen',
      greets: 'running',
      enter: to_fishing,
    },
    { acts: [533], art: 'sckgrkou', to: OZ_NETS.CS_KG_INIT, greets: 'running', ranked: true, enter: jump },
    { acts: [543], art: 'rukou543', to: OZ_NETS.CS_KG_INIT, greets: 'running', ranked: true, enter: jump },
    { acts: [538], art: 'rukou538', to: 'Acty538Screen', ranked: true, enter: jump },
    { acts: [540], art: 'rukou540', to: 'Acty540Screen', greets: 'listed', ranked: true, enter: jump },
  ]
}

/** Each event that is listed, with its run. */
function listed(): [EventRow, ActyTimeItem][] {
  if (Tools.shh || !Tools.check_fun_open(MODULE_NAME.nhhdong, false)) return []
  return rows().flatMap((row) => {
    const run = run_of(row.acts)
    return run ? [[row, run] as [EventRow, ActyTimeItem]] : []
  })
}

const is_lit = ({ dot }: EventRow, { act_id }: ActyTimeItem): boolean =>
  dot === undefined ? is_running(act_id) && !!Tools.get_tishi(`acty${act_id}`) : !!dot && !!Tools.get_tishi(dot)

export const events = (): HomeEntry[] =>
  listed().map(([row, run]) => ({
    art: row.art,
    name: retrv('Acty2Proxy').name_of(run),
    ts: is_lit(row, run),
    choices: row.choices,
    note: () => row.note?.(run) ?? state_of(run),
    to: row.to,
    enter: () => retrv('Acty2Proxy').on_behalf_of(run, () => row.enter(run)),
  }))

/** All brawls share one mark of the day. */
const BRAWL = 500
/** Kind of a ranking. */
const SECRET = 5

/** Schedule ids of all events that run, also of those that have no place at home. */
export const running_events = (): string[] =>
  Object.values(retrv('Acty2Proxy').acty_time ?? {}).flatMap(({ id, act_id }) => (is_running(act_id) ? id : []))

/** When she comes home, and when one of them begins: today's first look lights its dot, and rankings are asked for. */
export function greet_events(): void {
  for (const [{ greets, ranked, to }, { act_id }] of listed()) {
    const running = is_running(act_id)
    const mark = to === OZ_NETS.CS_DX_MAIN ? BRAWL : act_id
    if (greets && (running || greets === 'listed') && Tools.check_user_locals(`acty_${mark}_isfirst`, { date: true }))
      light(first_look(act_id), true)
    if (ranked && running) Tools.cs_data({ t: OZ_NETS.CS_JZSZ_RANK, secret: SECRET, act_id })
  }
}
