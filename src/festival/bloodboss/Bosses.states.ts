/*
 * Sets up views of the boss screen for several acts, hours and alerts. Each one goes through
 * `bosses`, which gives tickets, sends the opening requests and then taps its way on.
 */
import { item } from '#core/growth/cost'
import { OZ_NETS } from '#core/names/nets'
import { member } from '#dev/member/member'
import type { Visit } from '#dev/server/define'
import { give } from '#dev/server/give'
import type { States } from '#engine/skin/States'
import { requests_of } from '../state/bloodboss/rules'

function prepare(visit: Visit): void {
  give(visit, item(90_100, 6))
}

/**
 * The main request differs for 178; the one for the bosses follows it, chosen by the rules of the
 * act.
 */
const entered = (act_id: number) => [
  { t: act_id === 178 ? OZ_NETS.CS_139_MAIN : OZ_NETS.CS_ACTY75_MAIN, act_id },
  { t: requests_of(act_id).info, act_id },
]

/**
 * Taps come after `who`, so a state with taps must spell out its member, even the default: 82
 * alone gives `act82_h12`.
 */
const bosses = (act_id: number, who = `act${act_id}_h12`, ...taps: string[]) =>
  member('Acty89FubenScreen', {
    who,
    prepare,
    param: { act_id, net: entered(act_id) },
    walk: (game) => game.tap(...taps),
  })

export const states: States = {
  ladder: bosses(82),
  timed: bosses(89),
  asleep: bosses(89, 'act89_h2'),
  moon: bosses(91, 'act91_h20'),
  swamp: bosses(94),
  phases: bosses(178),
  streak: bosses(89, 'act89_h12', '签到'),
  rankings: bosses(82, 'act82_h12', '排行'),
  damage: bosses(82, 'act82_h12', '排行', '怒蹄'),
  achievements: bosses(82, 'act82_h12', '排行', '积分成就'),
  doors: bosses(178, 'act178_h12', '排行'),
}
