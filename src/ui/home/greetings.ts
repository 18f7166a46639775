import type { ActyTimeItem } from '#activity/state/entry'
import { oz_get_opt } from '#core/config/options'
import { holds_here } from '#core/config/tags'
import { retrv } from '#core/facade/proxies'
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
  /** It waits until nothing else is left, and greets her however much has done so. */
  readonly last?: true
}

const activities = () => retrv('Acty2Proxy')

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

const within = (from: number, to: number): boolean => from <= Tools.s_time && Tools.s_time < to

/** How an activity is sent that never ends: it needs no poster. */
const LASTING = 4

function poster(run: ActyTimeItem): Greeting | undefined {
  const { id, act_id } = run
  const own = activities().event_of(run)?.poster?.(run)
  const look: Pick<Greeting, 'view' | 'param'> = own
    ? { view: own, param: { act_id } }
    : { view: 'DLTAlert', param: poster_of(run) }
  return { ...look, mark: `poster_${id}`, once: 'a day' }
}

function posters(): Greeting[] {
  const runs = Object.values(activities().acty_time ?? {})
  const until = (run: ActyTimeItem): number =>
    activities().event_of(run)?.poster_when_over ? run.show_endTime : Math.min(run.endTime, run.show_endTime)
  const due = runs.filter(
    (run) => run.poster_show && run.openType !== LASTING && within(run.show_startTime, until(run)),
  )
  return due.flatMap((run) => poster(run) ?? [])
}

/** The best of each season whose results can be seen. */
const podiums = (): Greeting[] =>
  brought('podiums')
    .flatMap((rows) => Object.entries(rows))
    .flatMap(([act_id, view]) => {
      const run = activities().get_acty(act_id)
      const over = run && within(run.endTime, run.show_endTime)
      return over ? [{ view, param: { act_id: Number(act_id) }, mark: `podium_${run.id}`, once: 'ever' } as const] : []
    })

/** Is nobody told of the game's official account? */
const pb_gzh = (): boolean =>
  Tools.is_TW_channel() || !!oz_get_opt('ban_gzh') || !!Tools.shh || holds_here('without_account')

/** In s. So long a new player has the game to discover. */
const FIRST_DAY = 86_400

/** Offers of the channel. The first two can be refused for ever. */
function channel(): Greeting[] {
  if (Tools.s_time - activities().t_register_time < FIRST_DAY) return []
  const refused = (key: string): boolean => !!storage.get(`${key}${Main.USER_ID}`)
  const offer = (view: ViewName): Greeting => ({ view, param: true, mark: `offer_${view}`, once: 'a day' })
  return due(
    [!pb_gzh() && !refused(OZ_COMMON.OZ_LS_GZH), offer('WXGZHaoAlert')],
    [Tools.check_game_func(gameFunc.unionjoin) && !refused(OZ_COMMON.OZ_WXUNION_JOIN), offer('WxUnionJoinAlert')],
    [Tools.check_game_func(gameFunc.ltqd), offer('ActyLtqdaoView')],
  )
}

const of_features = (): Greeting[] => brought('greetings').flatMap((greetings) => greetings())

/** What concerns the player always greets her; of all else, a few pop-ups a login are enough. */
export const urgent: readonly (() => Greeting[])[] = [account, () => of_features().filter((one) => one.urgent)]
export const pleasant: readonly (() => Greeting[])[] = [
  () => of_features().filter((one) => !one.urgent && !one.last),
  posters,
  podiums,
]
/** They come alone: behind a gift they would be closed unread, or the gift with them. */
export const offers: readonly (() => Greeting[])[] = [channel]
export const last: readonly (() => Greeting[])[] = [() => of_features().filter((one) => one.last)]
