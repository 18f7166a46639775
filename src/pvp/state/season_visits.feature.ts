/** Battle logs and login streaks of the asura arena, and of day and night. */
import type { Feature } from '#core/facade/feature'
import { OZ_NETS } from '#core/names/nets'
import { answer, listed } from '#core/net/answer'
import { fronts } from '#core/tools/fronts'
import { light_streak } from './arena/dots'
import { arena_act } from './arena_acts'
import { season } from './seasons'
import { streak_act, streak_claim } from './streak_rules'

/**
 * Each handler writes into the season object that belongs to its act, so a reply about one arena
 * leaves the fights and claimed days of the other as they were.
 */
export const feature: Feature = {
  command: {
    // Without a list the handler stops before it changes or shows anything, so the fights known
    // before stay. A list replaces the old one whole and is stored before the view opens.
    [OZ_NETS.SC_ASURA_PVPZB]: (reply) => {
      const list = listed(reply.list, reply)
      if (!list) return
      season(arena_act.asura).fights = list
      fronts.pop_view('JJCAsuraLogAlert')
    },
    [OZ_NETS.SC_KFJJC3_PVPZB]: (reply) => {
      const list = listed(reply.list, reply)
      if (!list) return
      season(arena_act.day_and_night).fights = list
      fronts.pop_view('JJCKuaFu3LogAlert')
    },
    [OZ_NETS.SC_ASURA_DAILY_LQ]: answer<'SC_ASURA_DAILY_LQ'>({
      [streak_claim.closed]: 'hd138.0',
      [streak_claim.too_early]: 'nineZiEx01',
      [streak_claim.done_before]: 'hbang005',
      [streak_claim.bad]: 'err01',
      // Both seasons share this answer, so the type in the request picks the season: 0 is the
      // asura arena, 1 is day and night, and any other type changes nothing. The day is stored
      // before `light_streak` runs.
      [streak_claim.done]: ({ day }, { request }) => {
        const act = streak_act(request.type)
        if (!act) return
        season(act).claimed_days = [...season(act).claimed_days, day]
        light_streak(act)
      },
    }),
  },
  podiums: {
    [arena_act.palaces]: 'JJCKuaFuDLAlert',
    [arena_act.asura]: 'JJCAsuraDLAlert',
    [arena_act.day_and_night]: 'JJCKuaFu3DLAlert',
    [arena_act.raids]: 'JJCKuaFu4DLAlert',
  },
}
