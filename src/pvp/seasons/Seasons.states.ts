/*
 * Lists the season's alerts to be shown in development and the data that each needs first. Some of
 * it is put into the log of the development server, some straight into the client's season state,
 * and the asura log needs both steps: fights are kept first and then asked for.
 */
import { OZ_NETS } from '#core/names/nets'
import { Tools } from '#core/tools/Tools'
import type { Game } from '#dev/member/Game'
import { member } from '#dev/member/member'
import { act_run } from '#dev/server/calendar'
import type { Visit } from '#dev/server/define'
import { residents } from '#dev/server/others'
import { keep_fight } from '#dev/server/rivals'
import { season_visits } from '#dev/server/season_visits'
import type { States } from '#engine/skin/States'
import { arena_act } from '../state/arena_acts'
import { season } from '../state/seasons'

const { asura, day_and_night } = arena_act

/** She has won and lost, attacked and been attacked. */
function fought(act: arena_act) {
  // Up to six players from other servers become opponents. The first four fights cover every case:
  // lost attacking, won defending, won attacking, lost defending. Their times lie 60, 300, 1500
  // and so on before now, and the change is 5 for a win and -3 for a defeat.
  return (visit: Visit) => {
    const run = act_run(visit, act)
    const others = residents(visit.world).filter(({ sid }) => sid !== visit.player.sid)
    for (const [at, { user_id: other }] of others.slice(0, 6).entries()) {
      const fight = {
        other,
        won: at % 3 > 0,
        defended: at % 2 > 0,
        change: at % 3 ? 5 : -3,
        time: visit.now - 60 * 5 ** at,
      }
      if (run) keep_fight(season_visits(run).log, { ...fight, detail: at === 3 ? '' : '{}' })
    }
  }
}

/** What she would know after she has entered the season. */
const known = (act: arena_act) => (): undefined => {
  // It fills the client's state without asking the server and brings the view no data of its own.
  season(act).enter({
    servers: [{ sid: 1 }, { sid: 2, has_second: 1 }, { sid: 3, has_first: 1 }],
    awakenings: { 9001: 4, 9002: 12, 9003: 28 },
    login_days: 3,
    claimed_days: [1],
  })
  return undefined
}

/**
 * The asura log alert sends no request itself, so its fights must have arrived before it opens.
 */
async function log_asked(game: Game): Promise<undefined> {
  Tools.cs_data({ t: OZ_NETS.CS_ASURA_PVPZB })
  await game.settle()
  return undefined
}

/**
 * The guide waits 2500, longer than its fade of 2000, so that its buttons are fully shown.
 */
export const states: States = {
  palaces: member('JJCKuaFuDLAlert', { who: 'act148_over' }),
  asura: member('JJCAsuraDLAlert', { who: 'act177_over' }),
  zone: member('JJCKuaFu2XZAlert', { who: 'act177', param: known(asura), walk: (game) => game.settle(3500) }),
  bonus: member('JJCKuaFu3JJAlert', { who: 'act181', param: known(day_and_night) }),
  streak: member('JJCKuaFu2LxdlAlert', { who: 'act177', param: known(asura) }),
  guide: member('JJCKuaFuGuideAlert', { who: 'act148', walk: (game) => game.settle(2500) }),
  log: member('JJCKuaFuLogAlert', { who: 'act148' }),
  fights: member('JJCAsuraLogAlert', { who: 'act177', prepare: fought(asura), param: log_asked }),
  sweep: member('JJCKF2YJTZView', { who: 'act177', param: { num: 5, points: 320, coins: 24 } }),
}
