/*
 * Plays battles with the bosses through the development server and checks what Dungeons then
 * holds, what the page floats and what is left in the bag. A timed boss or a ladder is asked for
 * first, then comes a fight and then its result, because a result without a granted fight does not
 * count. A swamp has no fight request, so its results follow the question for its state. Two tests
 * hand in ready answers instead, and so try the page's own rules apart from the server's.
 */
import { expect, test } from 'vitest'
import { retrv } from '#core/facade/proxies'
import { OZ_NETS } from '#core/names/nets'
import { ApiTool } from '#core/tables/ApiTool'
import { Lang } from '#core/tables/Lang'
import { set_table } from '#core/tables/testing'
import { get_item_num } from '#core/tools/owned'
import { own_run, set_phase } from '#dev/server/calendar'
import { bag } from '#dev/server/handlers/bag'
import { dungeons } from '#dev/server/handlers/blood_bosses'
import { ask, play } from '#dev/server/playing'
import { clock } from '#engine/clock'
import { part_of } from './rules'

const TICKET = 90_100
/**
 * In milliseconds, for the clock; the hour in Dungeons is counted in seconds.
 */
const HOUR = 3_600_000

/** She stands before the bosses of an activity with so many tickets. */
function visit(who: string, tickets = 5) {
  const page = play(who)
  const [player] = page.server.world.players
  if (player) bag(player)[TICKET] = tickets
  // The bag is filled on the server's side, so the page has to ask for its items before
  // get_item_num can tell the tickets.
  ask({ t: OZ_NETS.CS_PACK_TYPE_ITEM })
  return page
}

const line = () => retrv('Acty75Proxy')

// Activity 91 has parts that begin at 6, 7, 18 and 23. At 5 none has begun, so part_of gives the
// last one, 3, while 6 gives 0; 23 and 4 both give 3. Activity 89 has only 7 and 23: there 6 still
// belongs to the night, part 1, and 7 begins part 0.
test.each([
  [91, 8, 17, true],
  [91, 17, 18, false],
  [91, 5, 6, false],
  [91, 23, 4, true],
  [89, 6, 7, false],
  [89, 10, 22, true],
])('activity %i: %i and %i o’clock are one part of the day: %s', (act, before, now, same) => {
  expect(part_of(act, before) === part_of(act, now)).toBe(same)
})

test('a boss gives three challenges in a part of the day, each for a ticket, and settles only what it has granted', () => {
  const page = visit('act89_h12')
  ask({ t: OZ_NETS.CS_HXLJ_MAIN, act_id: 89 })
  const { boss_id } = line().dungeons.get(89) ?? { boss_id: 0 }
  const start = { t: OZ_NETS.CS_HXLJ_FIGHT, act_id: 89, boss_id } as const
  const end = { t: OZ_NETS.CS_HXLJ_FIGHT_CHECK, act_id: 89, boss_id, damage: 12_345 } as const
  // No fight has been granted yet, so this result must bring no points.
  ask(end)
  expect([page.floats().at(-1), line().acty_of(89).point]).toEqual(['本次战斗无效', 0])
  // One round more than TRIES allows. Three count: 3 × 12,345 = 37,035 damage, 3 × 5 = 15 points
  // and 5 − 3 = 2 tickets. The fourth changes none of these.
  for (let time = 0; time < 4; time++) ask(start, end)
  const { num, total, top } = line().dungeons.get(89) ?? {}
  expect([num, total, top, line().acty_of(89).point, get_item_num(TICKET)]).toEqual([3, 37_035, 12_345, 15, 2])
  expect(page.floats()).toContain('今日挑战次数已用完')
})

test('nobody deals more damage than her side can', () => {
  visit('act89_h12')
  ask({ t: OZ_NETS.CS_HXLJ_MAIN, act_id: 89 })
  const { boss_id = 0 } = line().dungeons.get(89) ?? {}
  const challenge = { act_id: 89, boss_id }
  ask({ t: OZ_NETS.CS_HXLJ_FIGHT, ...challenge }, { t: OZ_NETS.CS_HXLJ_FIGHT_CHECK, ...challenge, damage: 1e18 })
  expect(line().dungeons.get(89)?.total).toBeLessThan(1e9)
})

test('a battle that lasts into the night counts for nothing, and its ticket comes back', () => {
  visit('act89_h22')
  ask({ t: OZ_NETS.CS_HXLJ_MAIN, act_id: 89 })
  const { boss_id = 0 } = line().dungeons.get(89) ?? {}
  ask({ t: OZ_NETS.CS_HXLJ_FIGHT, act_id: 89, boss_id })
  // From 22 to 23 o'clock, the first hour at which is_awake says no.
  clock.step(HOUR)
  ask({ t: OZ_NETS.CS_HXLJ_FIGHT_CHECK, act_id: 89, boss_id, damage: 9 }, { t: OZ_NETS.CS_PACK_TYPE_ITEM })
  expect([line().dungeons.get(89)?.total, get_item_num(TICKET)]).toEqual([0, 5])
})

test('of a ladder only the next boss is open, and those whom she has fought', () => {
  const page = visit('act82_h12')
  ask({ t: OZ_NETS.CS_JMWJ_MAIN, act_id: 82 })
  const fight = (boss_id: number, damage: number) =>
    ask(
      { t: OZ_NETS.CS_JMWJ_FIGHT, act_id: 82, boss_id },
      { t: OZ_NETS.CS_JMWJ_FIGHT_CHECK, act_id: 82, boss_id, damage },
    )
  // Boss 21 is not beaten yet, so 22 is refused and must not get into the log.
  fight(22, 100)
  expect(page.floats()).toContain('数据异常')
  fight(21, 500)
  fight(22, 100)
  // A weaker repeat is allowed, but the best damage to 21 stays 500, the log does not name it
  // twice, and 23 remains the next boss.
  fight(21, 400)
  expect(line().dungeons.get(82)).toMatchObject({ boss_id: 23, log: [21, 22], damage: { 21: 500, 22: 100 } })
})

test('the monsters of a swamp keep their wounds, and none comes back to life', () => {
  visit('act94_h12')
  ask({ t: OZ_NETS.CS_HXJ_FIGHT, act_id: 94 })
  const fight = (battle_id: number, lives: number[]) => {
    const report = { act_id: 94, boss_id: 41, damage: 0, battle_id, pro_blood: lives.join('|') }
    ask({ t: OZ_NETS.CS_HXJ_FIGHT_CHECK, ...report })
    const { stage, total, blood } = line().dungeons.get(94) ?? {}
    return [stage, total, blood]
  }
  expect(fight(1, [0, 0, 50, 60, 70, 80])).toEqual([1, 2, [0, 0, 50, 60, 70, 80]])
  // In each slot the lower life stays: 90 after 0 gives 0, and 90 after 50 gives 50. Four slots
  // are at 0 now, so the total is 4.
  expect(fight(1, [90, 0, 90, 0, 0, 10])).toEqual([1, 4, [0, 0, 50, 0, 0, 10]])
  // A report for swamp 2 while she is still in swamp 1 changes nothing and takes no ticket.
  expect(fight(2, [0, 0, 0, 0, 0, 0])).toEqual([1, 4, [0, 0, 50, 0, 0, 10]])
  // The last two monsters fall: 4 + 2 = 6. The next swamp opens, and no wounds are carried into
  // it.
  expect(fight(1, [0, 0, 0, 0, 0, 0])).toEqual([2, 6, undefined])
  expect(get_item_num(TICKET)).toBe(2)
})

test('a side purifies no swamp that is too strong for it', () => {
  const noon = Date.UTC(2026, 0, 7, 4)
  const page = play('m1', noon)
  const [player] = page.server.world.players
  if (!player) throw new Error('Nobody plays')
  set_phase(player, 94, 'open')
  bag(player)[TICKET] = 2
  ask({ t: OZ_NETS.CS_ACTY_INFO }, { t: OZ_NETS.CS_HXJ_FIGHT, act_id: 94 })
  // It reads swamp, which is declared further down, so it can be called only after that
  // declaration has run.
  const purify = (battle_id: number) => {
    const report = { act_id: 94, boss_id: 41, damage: 0, battle_id, pro_blood: '0|0|0|0|0|0' }
    ask({ t: OZ_NETS.CS_HXJ_FIGHT_CHECK, ...report })
    return [bag(player)[TICKET], swamp.stage]
  }
  const run = own_run(player, 9409)
  if (!run) throw new Error('There is no swamp')
  const swamp = dungeons(run)
  expect(purify(1)).toEqual([1, 2])
  // Sets the server's own state, to skip the swamps between. The same report that opened swamp 2
  // must now neither take the second ticket nor go deeper.
  swamp.stage = 300
  expect(purify(300)).toEqual([1, 300])
})

test('a battle that has lasted until ten in the evening ends with the news that the other boss is awake', () => {
  const page = play('act91_h12', undefined, {
    CS_HXLJ_MAIN: { state: 1, hour: 17, boss_id: 14, challenge_num: 2, totalRounds: 1, top_rounds: 1 },
    CS_HXLJ_FIGHT_CHECK: { state: 2, hour: 22, boss_id: 15 },
  })
  // For activity 91, 17 and 22 o'clock are parts 1 and 2, but 22 is still a waking hour. So
  // part_changed tells of the other boss and not of sleep, and num falls from 2 to 0.
  ask({ t: OZ_NETS.CS_HXLJ_MAIN, act_id: 91 }, { t: OZ_NETS.CS_HXLJ_FIGHT_CHECK, act_id: 91, boss_id: 14, damage: 5 })
  expect(page.floats()).toEqual(['昼夜更替，请重新挑战'])
  expect(line().dungeons.get(91)).toMatchObject({ boss_id: 15, num: 0 })
})

test('how often she may fight is for the server to say, but where the rules know it', () => {
  const told = { state: 1, hour: 12, boss_id: 0, challenge_num: 5, totalRounds: 1, top_rounds: 1 }
  const page = play('act178_h12', undefined, { CS_139_BOSS: told, CS_139_FIGHT: { state: 7 }, CS_HXLJ_MAIN: told })
  // An activity that no schedule of this game has.
  set_table('JMWJTEXT', [...ApiTool.getAPI('JMWJTEXT'), { id: 999, act_id: 106 }])
  // The told boss_id is 0, which names nobody; hxlj_main then takes the first boss of the
  // activity.
  ask({ t: OZ_NETS.CS_139_BOSS, act_id: 178 })
  for (const act_id of [91, 106]) ask({ t: OZ_NETS.CS_HXLJ_MAIN, act_id })
  // Five challenges are more than TRIES, yet only 91 is refused, because counts_tries holds for
  // TIDE and CHOICE_ACT alone. The added row makes 106 a timed activity, and it still stays open.
  const refusals = [retrv('Acty139Proxy').why_closed(178), line().why_closed(91), line().why_closed(106)]
  expect(refusals).toEqual([undefined, Lang.tower19, undefined])
  ask({ t: OZ_NETS.CS_139_FIGHT, act_id: 178, boss_id: 51 })
  expect(page.floats()).toHaveLength(1)
})
