/*
 * Feeds five cases to is_refused, in each of which a player asks for something that is used up for
 * her. The functions at the top either change the dev server's data, so that the request must
 * fail, or walk the client to the screen where it is made. The changes are written straight into
 * the server's state or made by its handlers, so no case has to play a whole day first.
 */
import { test } from 'vitest'
import { retrv } from '#core/facade/proxies'
import type { Game } from '#dev/member/Game'
import { is_refused, type Wish } from '#dev/member/with_nothing'
import { arena_contest } from '#dev/server/contests'
import type { Visit } from '#dev/server/define'
import { guild_of } from '#dev/server/guilds'
import { bag } from '#dev/server/handlers/bag'
import { handlers as duel_season } from '#dev/server/handlers/duel_season'
import { today as patrol_today } from '#dev/server/handlers/patrol'
import { list_of_today } from '#dev/server/handlers/raids'
import { given_to } from '#dev/server/handlers/supports'
import { DUELS } from './state/ladder_rules'
import { PALACES, support_rules } from './state/support_rules'

const MANY = 99

/** Those of today are gone. */
function without_tickets(visit: Visit): void {
  // The handler of the season's main request runs first: whatever it does to her bag, the tickets
  // end at 0.
  duel_season.CS_KFJJC5_MAIN?.({ act_id: DUELS.arena }, visit)
  bag(visit.player)[DUELS.item] = 0
}

/** She has fought as many battles of the contest as a day has. */
function contested(visit: Visit): void {
  for (const { id } of arena_contest.rivals(visit)) arena_contest.begin(visit, id)
}

/** Her guild can support its players no more. */
function supported(visit: Visit): void {
  const guild = guild_of(visit)
  // The guild's whole limit is booked under her own id, so no other member has to have given
  // anything. Without a guild nothing changes.
  if (guild) given_to(guild, visit, PALACES)[visit.player.user_id] = support_rules(PALACES)?.most ?? 0
}

/** On her first visit she is shown who else takes part. */
async function past_servers(game: Game, leave: string): Promise<void> {
  await game.settle(3500)
  await game.tap(leave)
}

/**
 * Returns the walk instead of taking it, so that a row of the table can name its screen before
 * there is a game.
 */
const to_season = (view: 'JJCKuaFu5MainScreen' | 'JJCKuaFu4PVEScreen') => async (game: Game) => {
  await game.open(view)
  await past_servers(game, '进入战区')
}

async function to_contest(game: Game): Promise<void> {
  await game.open('JJCNewMainScreen')
  // Her rank is set in the client's state alone, before she taps the contest.
  retrv('JingJiProxy').classic.take({ rank: 40 })
  await game.tap('跨服竞技')
  await past_servers(game, '知道了')
}

// The way to a screen is either its name or a function that walks there. The last entry of a row
// uses things up on the server; the two inline ones overwrite today's counts with MANY.
test.each<Wish>([
  [
    'a duel without a ticket',
    'act249',
    to_season('JJCKuaFu5MainScreen'),
    ['挑战', 'JJCQueAlert > 挑战'],
    'CS_KFJJC5_FIGHT',
    '挑战道具不足',
    without_tickets,
  ],
  [
    'one more battle of the contest',
    'act515',
    to_contest,
    ['挑战', 'JJCQueAlert > 挑战'],
    'CS_JJCKF_FIGHT',
    '挑战次数不足',
    contested,
  ],
  [
    'one more quick fight of the patrol',
    'old1',
    'XBSScreen',
    ['快速挑战', 'JJCKuaFu3KSAlert.one_b'],
    'CS_XBS_FIGHT_QUICK',
    '挑战次数不足',
    (visit) => void Object.assign(patrol_today(visit), { fought: MANY }),
  ],
  [
    'other opponents for her gods',
    'act189_h12',
    to_season('JJCKuaFu4PVEScreen'),
    ['化灵对决', 'fresh_b', 'AlertView2.ok_b'],
    'CS_HSQX_FRESH',
    '今日刷新次数已用完',
    (visit) => void Object.assign(list_of_today(visit), { fought: MANY, renewals: MANY }),
  ],
  [
    'one more support of her guild',
    'act148_h12',
    'JJCKuaFuSupportAlert',
    ['give_b', 'JJCKuaFuSupportSJAlert.ok_b'],
    'CS_KFJJC_SUPPORT_CHANGE',
    '家族助威次数已达上限',
    supported,
  ],
])('she asks for %s, and reads why the server refuses', is_refused)
