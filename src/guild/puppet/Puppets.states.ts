/*
 * Opens the puppet screen on the development server in several named states. `prepare` fills her
 * bag and records a fight first, then `walk` closes the sugar popup and taps on to the view
 * wanted.
 */
import { OZ_NETS } from '#core/names/nets'
import { member } from '#dev/member/member'
import type { Visit } from '#dev/server/define'
import { bag } from '#dev/server/handlers/bag'
import { handlers } from '#dev/server/handlers/guild_puppet'

/** It is Wednesday afternoon; she has some sugar, and has fought once. */
function played(visit: Visit): void {
  Object.assign(bag(visit.player), { 86200: 30, 86201: 24, 86202: 40, 86204: 7 })
  handlers.CS_UNIONPP_FIGHT?.({ damage: 640_000 }, visit)
}

/**
 * Without taps, as for `boss`, the walk ends on the screen itself.
 */
const scene = (...taps: string[]) =>
  member('UnionPuppetScreen', {
    who: 'act155_w3_h14',
    prepare: played,
    param: { net: [{ t: OZ_NETS.CS_UNIONPP_MAIN }] },
    walk: (game) => game.tap('SugarBJAlert.close_b', ...taps),
  })

export const states = {
  boss: scene(),
  pot: scene('pot_b'),
  trade: scene('trade_b'),
  awards: scene('awards_b'),
  places: scene('awards_b', '排名奖励'),
  day: scene('day_b'),
  week: scene('week_b'),
  sweep: scene('sweep_b', 'ok_b'),
}
