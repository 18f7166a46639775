/*
 * Plays ranked battles through the requests that a client sends, and checks the places, chances,
 * refusals and stored battles that result. A test usually opens a page, asks for an arena so that
 * opponents are known, begins a fight, claims its result and reads the client's proxy. Where two
 * members meet, they share one server: the second asks through `Other`. Results are claimed rather
 * than fought out, but battles that the server has stored are run again in the simulator. Time
 * passes only by steps of the clock, so rests and new days come exactly where a test puts them.
 */
import { expect, test } from 'vitest'
import { run } from '#battle/sim/road'
import '#battle/sim/rules'
import { wrong_damage } from '#battle/sim/result'
import { newBattle } from '#battle/sim/save'
import { facade, type Notification } from '#core/facade/facade'
import { retrv } from '#core/facade/proxies'
import { OZ_NETS } from '#core/names/nets'
import { Lang } from '#core/tables/Lang'
import { clock } from '#engine/clock'
import { DUELS, get_fhb_hour, PATROLS } from '#pvp/state/ladder_rules'
import { arena_fight, arena_result, duel_fight } from '#pvp/state/outcomes'
import { replay_record } from '#stage/state/battle_setup/start'
import { Other } from '../member/Other'
import { ask, type Playing, play } from './playing'
import { profile } from './profile'
import type { FightLog } from './rivals'
import { with_content } from './rows'
import type { Player } from './World'

const ladder = () => retrv('JingJiProxy').classic
/**
 * Read anew at each call, so after a refresh it may name somebody else. An empty list gives 0.
 */
const first = () => ladder().opponents[0]?.user_id ?? 0

/** Whose lineup a window would show is whom she fights. */
function play_duels(member: string): Playing {
  const page = play(member)
  // Stands in for the window: a POP_VIEW whose `param` has a `meet` gets it called at once, and
  // other views do nothing.
  facade.registerMediator({
    listNotificationInterests: () => ['POP_VIEW'],
    handleNotification: ({ body }: Notification) => (body as { param?: { meet?(): void } }).param?.meet?.(),
  })
  return page
}

function on_ladder(member = 'old1'): Playing {
  const page = play_duels(member)
  ask({ t: OZ_NETS.CS_HERO_INFO })
  ask({ t: OZ_NETS.CS_JJC_FRESH })
  page.hush()
  return page
}

/**
 * The lineup is asked for first, because its answer makes this rival the current enemy before the
 * fight starts.
 */
function begin(to_id: number): void {
  ask({ t: OZ_NETS.CS_JJC_INFO, to_id, type: 2 })
  ask({ t: OZ_NETS.CS_JJC_FIGHT, to_id })
}
/**
 * The result is handed in as given, with an empty detail, so a test chooses who wins without
 * running a battle.
 */
const end = (sl: 'succ' | 'fail', to_id: number) => ask({ t: OZ_NETS.CS_JJC_FIGHT_CHECK, to_id, sl, detail: '{}' })

/** Seen again on her page, a stored battle ends as it did. Says whether the attacker wins. */
function won_again(detail = ''): boolean {
  // A missing detail arrives as an empty text, which JSON.parse rejects, so the test fails here
  // instead of passing without a replay.
  const { record, refused } = replay_record(JSON.parse(detail))
  const again = with_content(() => record && run(newBattle(record)))
  const dealt = record?.damage_info as Record<string, string>
  expect([refused, again && wrong_damage(again, dealt)]).toEqual(['', undefined])
  // Without any recorded damage the comparison above would have nothing to compare.
  expect(Object.keys(dealt).length).toBeGreaterThan(0)
  return again?.fight_result === 1
}

test('a win takes the place of whom she has beaten, once; the next one swaps two places', () => {
  const page = on_ladder()
  const [weak] = ladder().opponents
  expect(ladder().rank_text).toBe(Lang.wsb)
  begin(first())
  end('succ', weak?.user_id ?? 0)
  page.hush()
  // The same win reported again brings only the message: her place stays, and one chance of five
  // is gone, not two.
  end('succ', weak?.user_id ?? 0)
  expect([page.floats(), ladder().rank, ladder().chances]).toEqual([[Lang.fight011], weak?.rank, 4])

  ask({ t: OZ_NETS.CS_JJC_FRESH })
  // Taken before the fight, since the beaten one should end up exactly here.
  const before = ladder().rank
  const [strong] = ladder().opponents
  begin(strong?.user_id ?? 0)
  end('succ', strong?.user_id ?? 0)
  ask({ t: OZ_NETS.CS_JJC_PAIHANG })
  const listed = page.bodies('FRESH_VIEW').findLast(Array.isArray) as { user_id: number; rank: number }[]
  expect(ladder().rank).toBe(strong?.rank)
  // If the list does not hold the beaten one, `before` is compared with itself.
  expect(listed.find(({ user_id }) => user_id === strong?.user_id)?.rank ?? before).toBe(before)
})

test('a defeat makes her rest, unless she pays or has no challenge left', () => {
  const page = on_ladder()
  begin(first())
  end('fail', first())
  page.hush()
  begin(first())
  expect([page.floats(), ladder().refusal]).toEqual([[Lang.jjc08], Lang.jjc08])
  ask({ t: OZ_NETS.CS_JJC_CLEAR_CD, arena: 1, type: 1 })
  expect(ladder().refusal).toBeUndefined()
  // One defeat has used a chance already, so these four use up the rest of the five. Five minutes
  // pass after each.
  for (let fight = 0; fight < 4; fight++) {
    begin(first())
    end('fail', first())
    clock.step(300_000)
  }
  expect([ladder().refusal, ladder().rests_until]).toEqual([Lang.jjc07, 0])
})

test('nobody fights whom she was not offered', () => {
  const page = on_ladder()
  // A leader is visible to her but is not among the opponents she was offered, so both the start
  // and the result are turned down and no chance is spent.
  const best = ladder().leaders[0]?.user_id ?? 0
  begin(best)
  end('succ', best)
  expect([page.floats(), ladder().chances]).toEqual([[Lang.jjc56, Lang.fight011], 5])
})

test('whose data come without the list is the one whom the battle strikes', () => {
  on_ladder()
  const [weak] = ladder().opponents
  // Empties the client's lists after the id was noted, so the enemy can only come from the answer
  // about the lineup.
  ladder().take({ leaders: [], opponents: [] })
  begin(weak?.user_id ?? 0)
  expect(retrv('JingJiProxy').cur_enemy.user_id).toBe(weak?.user_id)
  end('succ', Number(retrv('JingJiProxy').cur_enemy.user_id))
  expect(ladder().rank).toBe(weak?.rank)
})

test.for(['jjc', 'nhjjc'] as const)(
  'a day later somebody has attacked her place in %s: she can see that battle again, and take revenge',
  (arena) => {
    const empress = arena === 'nhjjc'
    const page = on_ladder('top1')
    const look = () => ask({ t: empress ? OZ_NETS.CS_NHJJC_MAIN : OZ_NETS.CS_JJC_FRESH })
    const fight = (to_id: number): void => {
      ask({ t: empress ? OZ_NETS.CS_NHJJC_FIGHT : OZ_NETS.CS_JJC_FIGHT, to_id })
      const end = { to_id, sl: 'succ', detail: '{}' }
      ask({ t: empress ? OZ_NETS.CS_NHJJC_FIGHT_JS : OZ_NETS.CS_JJC_FIGHT_CHECK, ...end })
    }
    look()
    const own = () => retrv('JingJiProxy')[empress ? 'empress' : 'classic']
    fight(own().opponents[0]?.user_id ?? 0)
    const place = own().rank
    clock.step(24 * 3600_000)
    look()
    // Kept by reference: after the revenge the same object is read again for its newest fight.
    const climber = Object.values(page.server.world.account('top1').players)[0]?.corners[`${arena}_climber`] as {
      log: FightLog
    }
    const [attack, before] = climber.log.fights
    // The log has the newest fight first: the attack on her, then her own fight of the day before.
    // `won` is told from her side, so it is true exactly when she kept her place.
    expect([attack?.defended, attack?.won, before?.defended]).toEqual([true, own().rank === place, false])
    // The replay tells whether the attacker won. She defended here, so the two must be opposites.
    expect(won_again(attack?.detail)).toBe(!attack?.won)

    page.hush()
    fight(attack?.other ?? 0)
    expect(page.floats()).toEqual([])
    expect(climber.log.fights[0]).toMatchObject({ other: attack?.other, won: true })
  },
)

test("in the empress's arena a resident has three teams", () => {
  on_ladder('m1')
  ask({ t: OZ_NETS.CS_NHJJC_MAIN })
  const [rival] = retrv('JingJiProxy').empress.opponents
  ask({ t: OZ_NETS.CS_NHJJC_ENEMY, to_id: rival?.user_id ?? 0, type: 2 })
  const teams = retrv('JingJiProxy').cur_enemy.combatData?.query ?? {}
  expect(Object.values(teams).map((team) => Object.keys(Object(team)).length)).toEqual([5, 5, 5])
})

test('two members stand on one ladder: a win swaps their places for both, once, and the loser may strike back', () => {
  const page = on_ladder()
  const other = new Other({ server: page.server, page }, 'm1')
  const [own] = Object.values(page.server.world.account('old1').players)
  const other_rank = () => other.ask('CS_JJC_FRESH').rank
  // Writes the offer straight into the server's record, as only offered rivals may be fought. The
  // member must have asked for the ladder before: without a record the offer lands in an object
  // that nobody keeps.
  const offer = (player: Player | undefined, id: number | undefined) =>
    Object.assign(player?.corners.jjc_climber ?? {}, { offered: [id] })
  other_rank()
  const to_id = ladder().leaders[0]?.user_id ?? 0
  offer(other.player, to_id)
  other.ask('CS_JJC_FIGHT', { to_id })
  other.ask('CS_JJC_FIGHT_CHECK', { to_id, sl: 'succ', detail: '{}' })
  begin(first())
  end('succ', first())
  // On that day a resident attacks each of them.
  other_rank()
  ask({ t: OZ_NETS.CS_JJC_FRESH })
  const low = ladder().rank
  const high = other_rank()
  // A greater number is a worse place.
  expect(low).toBeGreaterThan(Number(high))

  const { user_id } = other.player
  // Cleared, so that the mark found below can only come from this defeat.
  profile(other.player).dots = {}
  offer(own, user_id)
  begin(user_id)
  end('succ', user_id)
  end('succ', user_id)
  page.hush()
  ask({ t: OZ_NETS.CS_JJC_FRESH })
  // With places 40 and 1 before, they are 1 and 40 now. A second swap by the repeated report would
  // have put them back.
  expect([ladder().rank, other_rank()]).toEqual([high, low])
  expect(profile(other.player).dots).toEqual({ risk_jjc_zhanbao: 1 })
  expect(other.ask('CS_JJC_FIGHT', { to_id: own?.user_id ?? 0 })).toMatchObject({ state: arena_fight.begun })
})

test.for([DUELS, PATROLS])('members and residents fight for the same places of season $arena', ({ arena: act_id }) => {
  const page = play()
  const [first, second] = ['act249-273', 'act273-249'].map((id) => new Other({ server: page.server, page }, id))
  if (!first || !second) throw new Error('Nobody plays')
  const place = (who: Other) => Number(who.ask('CS_KFJJC5_MAIN', { act_id }).rank)
  const offered = (who: Other): number[] => {
    const { enemy } = who.ask('CS_KFJJC5_FRESH', { act_id }) as { enemy: { user_id: number }[] }
    return enemy.map(({ user_id }) => user_id)
  }
  const report = (who: Other, to_id = 0) =>
    who.ask('CS_KFJJC5_FIGHT_JS', { act_id, to_id, sl: 'succ', detail: '{}' }).state
  const beat = (who: Other, to_id = 0) => {
    expect(who.ask('CS_KFJJC5_FIGHT', { act_id, to_id }).state).toBe(duel_fight.begun)
    expect(report(who, to_id)).toBe(arena_result.won)
  }
  const ids = [first, second].map(({ player }) => player.user_id)
  place(first)
  beat(first, offered(first).at(-1))
  place(second)
  const lists = Array.from({ length: 30 }, (_, list) => list)
  // Offers vary from one refresh to the next, so up to 30 are drawn. `some` stops at the first
  // that holds her, which leaves that one standing for the fight.
  expect(lists.some(() => offered(second).includes(ids[0] ?? 0))).toBe(true)
  beat(second, ids[0])
  const low = place(first)
  const high = place(second)
  expect(low).toBeGreaterThan(high)

  // Nobody offers her this one: it is revenge.
  beat(first, ids[1])
  // The repeated report runs before both places are read, so they also show that it moved nobody.
  expect([report(first, ids[1]), place(first), place(second)]).toEqual([arena_result.faulty, high, low])

  clock.step(24 * 3600_000)
  place(first)
  const { list } = first.ask('CS_KFJJC5_BATTLEZB', { act_id }) as { list: { id: number; to_id: number; sl: number }[] }
  const [attack] = list
  expect(attack?.to_id).toBe(ids[0])
  const { detail } = first.ask('CS_KFJJC5_XIANGQING', { act_id, id: attack?.id ?? 0 })
  // In this list `sl` tells the attacker's result, with 2 for a win, so it agrees with the replay
  // without being turned round.
  expect(won_again(String(detail))).toBe(attack?.sl === 2)
})

test('she may challenge again from midnight on, and who looks into the store all the time loses no coins', () => {
  // Months count from 0, so this is 20 December, 15:00 UTC. The hour of the loop ends at 16:00
  // UTC, which is midnight at UTC+8, and one more minute leads into the new day.
  play('old1', Date.UTC(2026, 11, 20, 15, 0))
  ask({ t: OZ_NETS.CS_HERO_INFO })
  ask({ t: OZ_NETS.CS_NHJJC_MAIN })
  const arenas = retrv('JingJiProxy')
  const to_id = arenas.empress.opponents[0]?.user_id ?? 0
  ask({ t: OZ_NETS.CS_NHJJC_ENEMY, to_id, type: 2 })
  ask({ t: OZ_NETS.CS_NHJJC_FIGHT, to_id })
  ask({ t: OZ_NETS.CS_NHJJC_FIGHT_JS, to_id, sl: 'succ', detail: '{}' })
  ask({ t: OZ_NETS.CS_JJC_YJTZ, type: 2 })
  expect(arenas.empress.chances).toBe(0)
  // Fifteen looks, four minutes apart. If each look dropped the part of a coin earned since the
  // last one, the sum would fall short of a full hour's yield.
  for (let minute = 0; minute < 60; minute += 4) {
    ask({ t: OZ_NETS.CS_NHJJC_MAIN })
    clock.step(4 * 60_000)
  }
  expect(arenas.get_fhb_kl()).toBe(get_fhb_hour(arenas.empress.rank))
  clock.step(60_000)
  // The test asks for nothing after midnight: the client has to notice the new day by its clock.
  expect(arenas.empress.chances).toBe(5)
})

test('a battle between servers is used up when it begins, and only she who asks for the hall enters it', () => {
  const page = play_duels('act515')
  const arenas = retrv('JingJiProxy')
  ask({ t: OZ_NETS.CS_JJCKF_MAIN })
  const [rival] = arenas.contest().rivals
  ask({ t: OZ_NETS.CS_JJC_INFO, to_id: rival?.to_id ?? 0, type: 2, pvp_id: rival?.id ?? 0 })
  ask({ t: OZ_NETS.CS_JJCKF_FIGHT, pvp_id: rival?.id ?? 0 })
  // No result was reported, yet the battle counts as used. The second look shows that the server's
  // answer agrees.
  expect(arenas.contest_battles_left()).toBe(2)
  ask({ t: OZ_NETS.CS_JJCKF_MAIN })
  expect(arenas.contest_battles_left()).toBe(2)

  ask({ t: OZ_NETS.CS_JJCKF_RANK })
  // The ranking alone must not lead her into the hall: only the request made through
  // `open_contest_hall` does, once its answer has had a second to arrive.
  expect(retrv('GameProxy').jjc_mrt).toBeUndefined()
  arenas.open_contest_hall()
  clock.step(1000)
  expect(retrv('GameProxy').jjc_mrt).toBe(6)
  page.hush()
})
