import type { ActyTimeItem } from '#activity/state/entry'
import { retrv } from '#core/facade/proxies'
import type { GameServer } from './GameServer'

/** For tests: from the next schedule on, these are the runs of that act, or of others, each like the one that it had. */
export function reschedule(
  server: GameServer,
  act: number,
  ...runs: Partial<Record<keyof ActyTimeItem, unknown>>[]
): void {
  const { acty_time = {}, t_begintime: begintime, t_register_time: register_time } = retrv('Acty2Proxy')
  const known = Object.values(acty_time)
  const run = known.find(({ act_id }) => Number(act_id) === act)
  if (!run) throw new Error(`Act ${act} has no run`)
  const data = [...known.filter((each) => each !== run), ...runs.map((change) => ({ ...run, ...change }))]
  server.by_hand({ CS_ACTY_INFO: { begintime, register_time, data } })
}
