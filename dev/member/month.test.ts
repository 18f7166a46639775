import { beforeAll, expect, onTestFinished, test, vi } from 'vitest'
import { is_running, NEVER } from '#activity/state/entry'
import { retrv } from '#core/facade/proxies'
import { initgame } from '#core/host/login'
import { Main } from '#core/Main'
import type { Request } from '#core/names/messages'
import { OZ_NETS } from '#core/names/nets'
import { OZ_NOTICE } from '#core/names/notices'
import { SystemTool } from '#core/system/SystemTool'
import { Lang } from '#core/tables/Lang'
import { fronts } from '#core/tools/fronts'
import { load_tools } from '#core/tools/Tools'
import { clock } from '#engine/clock'
import { events } from '#ui/home/events'
import { fetch_rest } from '#ui/home/support'
import { differences, wealth } from '../robot/wealth'
import { type Phase, rare_acts, set_phase } from '../server/calendar'
import { GameServer } from '../server/GameServer'
import { open_page, type Playing } from '../server/playing'
import { World } from '../server/World'

const DAYS = 30
/** In ms. She comes an hour later each day, so that she sees all hours. */
const HOUR = 3_600_000
const DAY = 24 * HOUR
/** Events that are not always there come back after so many days. Each day others begin. */
const TURN = 15
/** A Wednesday at six in the morning, where the server stands. */
const MORNING = Date.UTC(2023, 10, 14, 22)
/** She leaves the page open over every third night. */
const NIGHT = 3

/**
 * These go out as soon as she looks, as only that asks how it stands: midnight invites her to her friends, and others have
 * done a week's task, felled a beast or given up waiting for her answer meanwhile. And where two editions of the siege run at
 * once, only one is asked for.
 */
const INVITATIONS = /^acty_xianshi_(153_first|518_task)$|_xiezuo_\d$|_nian$|_shenqing$/

/**
 * Right as they are: only a login tells which of the seven evenings it is; when the race of the servers begins, nobody is in
 * its lists yet whom she could like; of a blood line whose two editions run at once only one is asked for; prizes come by mail
 * with the first request after an event has been settled; and that her guild's trial is open on a Monday the chat tells her,
 * which is silent here.
 */
const LATER = /^acty_(libao_200_|xianshi_390$|xianshi_huyao_)|^mail$|^jiazu_jzsl_lxdl_1$/

beforeAll(load_tools)

/** Lets ms pass, and promises come true. */
async function pass(ms: number, stride = 500): Promise<void> {
  for (let left = ms; left > 0; left -= stride) {
    clock.step(stride)
    await new Promise((done) => setTimeout(done, 0))
  }
}

/** Everything that her mails bring. */
async function take_mail(): Promise<void> {
  fronts.cs_data({ t: OZ_NETS.CS_LINGQU_ALL, skip: true })
  await pass(1000)
}

const activities = () => retrv('Acty2Proxy')
const listed = (): string[] =>
  activities()
    .listed_runs()
    .map(({ id }) => id)
const dots = (): string[] => [...retrv('DataProxy').tishi_data].flatMap(([key, lit]) => (lit > 0 ? key : [])).sort()

/** Of the dots that she saw before this login, those that it does not show. */
const stray = (seen: readonly string[]): string[] =>
  seen.filter((key) => !INVITATIONS.test(key) && !dots().includes(key))

/** Of the dots that this login shows, those that she did not see before it. */
const unseen = (seen: readonly string[]): string[] =>
  dots().filter((key) => !INVITATIONS.test(key) && !LATER.test(key) && !seen.includes(key))

/** She opens the page, and stands at home until all that it asks for has come. */
async function log_in(server: GameServer, epoch: number, who = 'old1'): Promise<Playing> {
  const page = open_page(server, epoch)
  initgame({ id: who })
  await pass(1000)
  Main.SER_ID = retrv('GameProxy').last_ser
  fronts.cs_data({ t: OZ_NETS.CS_USER_INFO })
  await pass(1000)
  activities().check_acty_init()
  let complete = false
  void fetch_rest().then(() => {
    complete = true
  })
  while (!complete) await pass(500)
  expect(retrv('HeroProxy').is_whole).toBe(true)
  SystemTool.init_data_monitor()
  await pass(8000)
  page.hush()
  return page
}

/** Taps a row of the events, and brings what the view asks for that opens. Returns what she is told. */
async function look_at(run: string, page: Playing): Promise<readonly string[]> {
  activities().enter_acty(activities().find_row(run))
  await pass(1000)
  const bodies: unknown[] = [...page.bodies(OZ_NOTICE.POP_VIEW), ...page.bodies(OZ_NOTICE.SCENE_CHANGE)]
  const opened = bodies as ({ param?: { net?: Request[] } } | undefined)[]
  for (const request of opened.flatMap((view) => view?.param?.net ?? [])) fronts.cs_data(request)
  await pass(1000)
  const said = page.floats()
  expect([run, said]).not.toEqual([run, expect.arrayContaining([Lang.p0006])])
  page.hush()
  return said
}

test.each([
  ['soon', /结束/],
  ['over', /未开启|尚未开始/],
] as const)('events that are %s say so, and what has not begun lights no row', async (phase, wrong) => {
  const epoch = 1_700_000_000_000
  const server = new GameServer(new World(), (line) => expect(line).toBe(''))
  await log_in(server, epoch)
  for (const player of server.world.players) for (const act of rare_acts()) set_phase(player, act, phase, epoch / 1000)
  const page = await log_in(server, epoch + 60_000)
  const faults: unknown[] = []
  for (const run of activities().listed_runs()) {
    if (is_running(run) || !activities().find_row(run.id)) continue
    const lit = phase === 'soon' && activities().is_lit(run)
    const said = await look_at(run.id, page)
    if (lit || said.some((text) => wrong.test(text))) faults.push([run.act_id, run.name, lit, said])
  }
  expect(faults).toEqual([])
})

test.each(['old1', 'top1'])(
  'when all events end while %s stands at home, only those dots stay that a new login shows, too',
  async (who) => {
    const epoch = 1_700_000_000_000
    const server = new GameServer(new World(), (line) => expect(line).toBe(''))
    await log_in(server, epoch, who)
    for (const player of server.world.players)
      for (const act of rare_acts()) set_phase(player, act, 'ending', epoch / 1000)
    await log_in(server, epoch + 30_000, who)
    const running = activities().listed_runs().filter(is_running).length
    await pass(90_000)
    const left = dots()
    const six_paths = events().find(({ art }) => art === 'ldzdrkou11')
    expect(six_paths?.note?.()).toBe('已结束')
    expect(activities().listed_runs().filter(is_running).length).toBeLessThan(running)
    await log_in(server, clock.epoch(), who)
    expect(stray(left)).toEqual([])
  },
)

test.each([true, false])(
  'events that begin while she stands at home call her as after a new login (announced: %s)',
  async (announced) => {
    const epoch = 1_700_000_000_000
    const server = new GameServer(new World(), (line) => expect(line).toBe(''))
    const set_all = (phase: Phase) => {
      for (const player of server.world.players)
        for (const act of rare_acts()) set_phase(player, act, phase, clock.epoch() / 1000)
    }
    await log_in(server, epoch)
    if (announced) set_all('soon')
    await log_in(server, epoch + 30_000)
    if (!announced) set_all('day1')
    fronts.cs_data({ t: OZ_NETS.CS_ACTY_INFO, skip: true })
    await pass(HOUR + 60_000, 5000)
    const seen = dots()
    await log_in(server, clock.epoch())
    expect(unseen(seen)).toEqual([])
  },
)

test.each(['new1', 'm1', 'top1'])('at ten and on the next day %s sees no dot that a new login lacks', async (who) => {
  const server = new GameServer(new World(), (line) => expect(line).toBe(''))
  await log_in(server, MORNING, who)
  for (const hours of [4, 20]) {
    await pass(hours * HOUR, HOUR / 12)
    await pass(10_000)
    const seen = dots()
    await log_in(server, clock.epoch(), who)
    expect([hours, stray(seen)]).toEqual([hours, []])
  }
})

test('a month: events come, end and come back; nothing that is over stays, and all that she has is hers', async () => {
  const faults: unknown[] = []
  onTestFinished(() => void vi.restoreAllMocks())
  for (const way of ['warn', 'error'] as const) vi.spyOn(console, way).mockImplementation((what) => faults.push(what))
  const server = new GameServer(new World(), (line) => faults.push(line))
  const starts = new Map<string, Set<number>>()
  await log_in(server, 1_700_000_000_000)
  for (let day = 0; day < DAYS; day++) {
    const stayed = day % NIGHT === 1
    const epoch = clock.epoch() + HOUR + (stayed ? 0 : DAY)
    const [player] = server.world.players
    for (const [place, act] of rare_acts().entries())
      if (player && place % TURN === day % TURN) set_phase(player, act, 'day1', epoch / 1000)
    const page = await log_in(server, epoch)
    for (const { id, startTime, endTime } of activities().listed_runs()) {
      const known = starts.get(id) ?? new Set()
      if (!known.has(startTime) && activities().find_row(id)) await look_at(id, page)
      if (endTime < NEVER) starts.set(id, known.add(startTime))
    }
    fronts.cs_data({ t: OZ_NETS.CS_SIGN })
    await take_mail()
    const before = wealth()
    await log_in(server, clock.epoch())
    await take_mail()
    expect(differences(before, wealth())).toEqual([])
    if (day % NIGHT) continue
    await pass(DAY, HOUR / 12)
    await pass(10_000)
    const seen = { dots: dots(), listed: listed() }
    await log_in(server, clock.epoch())
    expect([day, stray(seen.dots), unseen(seen.dots), seen.listed]).toEqual([day, [], [], listed()])
  }
  const once = [...starts].filter(([, times]) => times.size < 2).map(([id]) => id)
  expect([once, faults]).toEqual([[], []])
})
