/*
 * Puts the podium, the hearts, the hall of fame and the ranking windows on a test stage and works
 * them by taps and replies. Each test starts with a new stage, page and log. Commands that the
 * views send are written to that log or take the shown view off the stage, so a test can read
 * there what a tap has led to. Time is moved on by stage.step in milliseconds, and whatever fades
 * or waits needs its steps before the next tap or check.
 */
import { beforeEach, expect, onTestFinished, test, vi } from 'vitest'
import { facade } from '#core/facade/facade'
import { OZ_NETS } from '#core/names/nets'
import { answering } from '#core/net/dispatch'
import { Lang } from '#core/tables/Lang'
import { fresh_page, stand_in } from '#core/testing'
import { fronts } from '#core/tools/fronts'
import type { DisplayNode } from '#engine/display/DisplayNode'
import { openStage, type TestStage, tap } from '#engine/testing'
import type { RankRowData } from '../cells/MsjPhRender'
import { open_content } from '../testing'
import { FameUI } from './FameUI'
import { type Likes, LikeUI } from './LikeUI'
import { PodiumUI } from './PodiumUI'
import { famous, guilds, leaders, SpecimenPhases, SpecimenPodium, SpecimenRanks, SpecimenZone } from './specimens'

let stage: TestStage
let log: unknown[]
let shown: DisplayNode | undefined

beforeEach(async () => {
  stage = await openStage()
  fresh_page()
  await open_content('CATMAIN')
  stand_in('GameProxy', { get_serd_name: () => '' })
  log = []
  facade.registerCommand('SHOW_TOP_UI', ({ body }) => log.push((body as { text: string }).text))
  // Does the closing of a window here: it removes whatever show() has put up last.
  facade.registerCommand('CLOSE_POP', () => shown?.removeSelf())
  facade.registerCommand('CHECK_MAIN_ALERT', () => log.push('next greeting'))
})

function show<V extends DisplayNode>(view: V): V {
  shown = view
  stage.stage.addChild(view)
  stage.step(400)
  return view
}

function tap_on(part: DisplayNode): void {
  const { x, y } = part.toStage(part.width / 2, part.height / 2)
  tap(x, y)
}

test.for<[string, Partial<Likes>, () => unknown[]]>([
  ['she has one left', {}, () => ['liked']],
  ['she has given hers', { may: false }, () => [Lang.xscb14]],
  ['the event is over', { closed: true }, () => [Lang.xscb16]],
  ['there is only the count', { like: undefined }, () => []],
])('a tap on a heart when %s', ([, more, expected]) => {
  const heart = show(new LikeUI())
  // `more` is spread last, so that an undefined `like` in the table also takes away the one given
  // here.
  heart.set_data({ count: 3, of: 1, may: true, like: () => log.push('liked'), ...more })
  stage.step()
  tap_on(heart.like_b)
  expect(log).toEqual(expected())
})

test('a podium has a place for each, taken or not', () => {
  const podium = show(new PodiumUI())
  // Second, first, third: a single entry must therefore appear in the middle, with rank_empty on
  // both sides.
  const names = () => [podium.second, podium.first, podium.third].map((place) => place.name_t.text)
  podium.set_data(famous.slice(0, 1))
  expect(names()).toEqual([Lang.rank_empty, famous[0]?.name, Lang.rank_empty])
  podium.set_data(guilds, { guilds: true })
  expect(names()).toEqual([1, 0, 2].map((place) => guilds[place]?.gh_name))
})

test('a poster without its ranking leaves at once; however it closes, the next greeting may come', () => {
  class Late extends SpecimenPodium {
    protected override tabs = () => [{ txt: '', list: undefined as never }]
  }
  const late = show(new Late())
  // The window has gone within show() already, so one greeting is logged before the next poster
  // opens.
  expect([late.onStage, log]).toEqual([false, ['next greeting']])
  const poster = show(new SpecimenPodium())
  tap_on(poster.ok_b)
  stage.step(400)
  expect([poster.onStage, log]).toEqual([false, ['next greeting', 'next greeting']])
})

test('a hall of fame shows one after another, and then the first again', () => {
  const hall = show(new FameUI())
  const seen = [1, 2, 3].map(() => {
    hall.set_data({ entries: famous, like: () => () => {}, may: true })
    // Read before the tap, so the three rounds collect entries 0, 1 and 2, although each hands in
    // the same list again; the third tap leads back to 0.
    const name = hall.name_t.text
    tap_on(hall.next_b)
    stage.step(300)
    stage.step(300)
    return name
  })
  expect([...seen, hall.name_t.text]).toEqual([0, 1, 2, 0].map((place) => famous[place]?.name))
  tap_on(hall.next_b)
  // Comes before the tap has had any time to take effect, and must win over it.
  hall.rewind()
  stage.step(300)
  expect(hall.name_t.text, 'the first of another list').toBe(famous[0]?.name)
  hall.set_data({ entries: famous.slice(0, 1), like: () => () => {}, may: true })
  expect(hall.next_b.visible).toBe(false)
})

test('a war zone stays for three seconds', () => {
  const zone = show(new SpecimenZone())
  // show() has spent 400 ms, so this makes 2800, short of the 1000 of waiting and 2000 of fading
  // in ZoneAlert. The 300 further down make it 3100, and the same button closes the window.
  stage.step(2400)
  tap_on(zone.ok_b)
  tap(5, 5)
  expect(zone.onStage).toBe(true)
  stage.step(300)
  tap_on(zone.ok_b)
  expect(zone.onStage).toBe(false)
})

test('a war zone that opens before its servers are known shows them as soon as they are', () => {
  const zone = new SpecimenZone()
  // Kept aside while an empty list takes its place, and put back below as what becomes known
  // later.
  const { servers } = zone
  zone.servers = () => []
  show(zone)
  expect(zone.count_t.text).toBe('正在查询参战的服务器')
  zone.servers = servers
  zone.fresh_cview()
  expect([zone.count_t.text, zone.list.data.length]).toEqual(['本战区共4个服务器', 4])
})

test('each phase keeps the ranking that it asked for', () => {
  const view = show(new SpecimenPhases((replies, phase) => [{ rows: replies[0], ask: () => void log.push(phase) }]))
  const turn_to = (phase: number) => {
    const { x, y } = view.phase_ui.toStage(56 + phase * 120, 30)
    stage.step(400)
    tap(x, y)
    return view.ranks.list.data.length
  }
  turn_to(2)
  // Phase 2 is open by now, but phase 1 had asked, so this reply belongs to phase 1. Only then may
  // phase 2 ask, on a timer, which is why a step follows before the second reply. Turning back
  // finds the full list and the two rows, and the log shows that neither phase asked twice.
  view.fresh_cview(leaders)
  stage.step(1)
  view.fresh_cview(leaders.slice(0, 2))
  expect([turn_to(1), turn_to(2), log]).toEqual([leaders.length, 2, [1, 2]])
})

test('a ranking takes no late answer about something else', () => {
  const ask = { t: OZ_NETS.CS_UNIONMJ_SFRANK, type: 0, stage_id: 1201 }
  // Nothing is sent, yet the window has noted its request and waits for the answer.
  const sent = vi.spyOn(fronts, 'cs_data').mockImplementation(() => {})
  onTestFinished(() => void sent.mockRestore())
  const view = show(new SpecimenRanks((replies) => [{ rows: replies[0], ask }]))
  const take = (stage_id: number, reply: RankRowData[]) => {
    answering({ request: { ...ask, stage_id }, scene: '' }, () => view.fresh_cview(reply))
    return view.ranks.list.data.length
  }
  // The answer for 1101 differs from the request in stage_id and leaves the list empty. It must
  // not end the waiting either, or the answer for 1201 with its two rows would find nobody who
  // asked.
  expect([take(1101, leaders), take(1201, leaders.slice(0, 2))]).toEqual([0, 2])
})
