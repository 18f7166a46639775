/** While the guilds' battles are being prepared or fought, nobody leaves: what she is told then. */
import { is_listed } from '#activity/state/entry'
import { retrv } from '#core/facade/proxies'
import { Lang, text_of } from '#core/tables/Lang'
import { server_clock } from '#core/tools/server_clock'
import { texts } from '#core/tools/texts'
import { CONTEST } from './contest_phase'
import { GUILD_WARS } from './seasons/wars'

type Change = 'leave' | 'disband' | 'remove'

const OF_CONTEST: Readonly<Record<Change, string>> = {
  leave: 'uniontrail219',
  disband: 'uniontrail221',
  remove: 'uniontrail220',
}
const ANNOUNCED: Readonly<Record<Change, string>> = {
  leave: 'uniontrail115',
  disband: 'uniontrail232',
  remove: 'uniontrail116',
}
const RUNNING: Readonly<Record<Change, string>> = {
  leave: 'uniontrail233',
  disband: 'uniontrail234',
  remove: 'uniontrail234',
}

/** Names the event that stands in the way: one that is about to begin, else the one in which she has been last. */
export function closed_roster(change: Change): string {
  const now = server_clock.s_time
  const runs = [...GUILD_WARS.keys()].flatMap((act) => {
    const run = retrv('Acty2Proxy').get_acty(act)
    return run && is_listed(run) && now < run.endTime ? { act, begun: run.startTime <= now } : []
  })
  const { pvp_act_id } = retrv('UnionProxy')
  const event = runs.find(({ begun }) => !begun) ?? runs.find(({ act }) => act === pvp_act_id) ?? runs[0]
  if (!event) return Lang.error
  const told = event.act === CONTEST ? OF_CONTEST : event.begun ? RUNNING : ANNOUNCED
  return texts.format(text_of(told[change]), Lang.uniontrail160[event.act])
}
