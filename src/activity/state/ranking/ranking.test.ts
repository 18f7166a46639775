/*
 * Tests the race from its phases to its prizes, against the test server. The first test calls
 * race_phase alone; the others ask as a player would and read the proxy, the views and the mail.
 * Time is moved by hand, so the order of deeds, steps and questions decides what each check sees.
 */
import { expect, test } from 'vitest'
import { retrv } from '#core/facade/proxies'
import type { Replies } from '#core/names/messages'
import { OZ_NETS } from '#core/names/nets'
import { OZ_NOTICE } from '#core/names/notices'
import { deed } from '#dev/server/deeds'
import { ask, type Playing, play } from '#dev/server/playing'
import { seconds } from '#dev/server/World'
import { clock } from '#engine/clock'
import { race_phase } from './rules'

const DAY = 86_400
/**
 * In milliseconds for clock.step, whereas DAY is in seconds like the times of a run.
 */
const WEEK = 7 * DAY * 1000
const MAIN = { t: OZ_NETS.CS_XSCB_MAIN }
const race = () => retrv('Acty2Proxy')
/** Her points in a phase, by the ranking. */
function points(page: Playing, step: number): number | undefined {
  page.hush()
  ask({ t: OZ_NETS.CS_XSCB_RANK, step })
  // A race with phases sends its ranking to two views by fresh_view, of which the first is enough.
  // Step 0 stands for a race without phases, whose ranking comes as the param of a pop-up.
  const [shown] = step ? page.bodies(OZ_NOTICE.FRESH_VIEW) : page.bodies(OZ_NOTICE.POP_VIEW).map(({ param }) => param)
  return (shown as Replies['SC_XSCB_RANK'] | undefined)?.myRankData.num
}
const dots = () => ['personal', 'union'].map((kind) => !!retrv('DataProxy').get_tishi(`acty_libao_200_${kind}`))

test.each([
  ['before the start', -1, '21', 0],
  ['on its first day', 0.5, '21', 1],
  ['on the eighth day', 7.5, '21', 2],
  ['after the end', 30, '21', 3],
  ['without phases', 8, '1', 0],
])('the phase %s', (_, day, lastDay, phase) => {
  // The run is one second short of 21 days, which rounds up to 3 phases. Day 7.5 gives 7.5 / 7,
  // rounded up to 2; day 30 would give 5 but is held at 3; day -1 is held at 0.
  const run = { startTime: 1000, endTime: 1000 + 21 * DAY - 1, lastDay }
  expect(race_phase(run, 1000 + day * DAY)).toBe(phase)
})

test('three players a day may be liked, and guilds apart from them', () => {
  play('act200')
  ask(MAIN)
  const [first, second] = race().xscb_three_personal_data ?? []
  const before = Number(first?.like_num)
  const like = (id: number | undefined, type = 1) => ask({ t: OZ_NETS.CS_XSCB_DZAN, id: id ?? 0, type })
  like(first?.id)
  like(first?.id)
  // The same player may be liked twice. That uses two of three likes, so both dots stay lit.
  expect([race().xscb_three_personal_data?.[0]?.like_num, dots()]).toEqual([before + 2, [true, true]])
  like(second?.id)
  like(second?.id)
  // Of these two likes only the first counts, since it is the third of the day. The count stops at
  // 3 and the personal dot goes out, while guilds have likes left.
  expect([race().xscb_dzan_data[1], dots()]).toEqual([{ num: 3 }, [false, true]])
})

test('bosses of the named story count in the phase in which they fall; its prizes come by mail once, five hours later', () => {
  const page = play('act200_day6')
  const { server } = page
  // Time moves on two seconds before each question, and the mail of all players is searched, so a
  // second letter to anybody would show.
  const mail = () => {
    clock.step(2000)
    ask(MAIN)
    return server.world.players.flatMap(
      ({ corners }) => JSON.stringify(corners.mail ?? {}).match(/外传竞速第\d期中/g) ?? [],
    )
  }
  for (const player of server.world.players) deed({ player, now: seconds() }, 'story_2', 400)
  expect([points(page, 1), mail()]).toEqual([40_000, []])
  // Half a week after day 6 the first phase and the five hours of settling are over, and the
  // second phase has begun with no points.
  clock.step(WEEK / 2)
  // Looking twice finds the same single letter, so the second question has not sent the prizes
  // again.
  expect([mail(), mail()]).toEqual([['外传竞速第1期中'], ['外传竞速第1期中']])
  expect(points(page, 2)).toBe(0)
})

test('a race without phases counts from its first day to its last, and its prizes come once, after its end', () => {
  const page = play('act2002_day6')
  const { server } = page
  // The deeds are dated five days back, so the 40,000 points below show that early days count too.
  for (const player of server.world.players) deed({ player, now: seconds() - 5 * DAY }, 'story_2', 400)
  const mail = () => {
    clock.step(2000)
    ask(MAIN)
    return server.world.players.flatMap(({ corners }) => JSON.stringify(corners.mail ?? {}).match(/外传冲刺中/g) ?? [])
  }
  // Phase 0 here means a race without phases, not one that has yet to start.
  expect([race().xscb_phase, points(page, 0), mail()]).toEqual([0, 40_000, []])
  clock.step(WEEK / 2)
  expect([mail(), mail()]).toEqual([['外传冲刺中'], ['外传冲刺中']])
})
