/*
 * Plays the season arena against the development server and checks what the player sees and what
 * the state keeps. `in_season` opens a page for a member and loads her heroes and the arena;
 * `settle` then reports battles directly, without fighting them. The expected numbers follow from
 * the rules in season_rules.
 */
import { expect, test } from 'vitest'
import { battle_mode } from '#core/battle/battle_mode'
import { retrv } from '#core/facade/proxies'
import { OZ_COMMON } from '#core/names/common'
import type { Row } from '#core/names/messages/fields'
import { OZ_NETS } from '#core/names/nets'
import { http } from '#core/net/http'
import { Lang } from '#core/tables/Lang'
import { support_count } from '#core/tools/support'
import { set_phase } from '#dev/server/calendar'
import { ask, type Playing, play } from '#dev/server/playing'
import { profile } from '#dev/server/profile'
import { clock } from '#engine/clock'
import { own_team } from './battle_setup/sides'
import { SEASON_SUPPORT, TOWER_SEASON } from './season_rules'

const tower = () => retrv('PickStarProxy')

/**
 * The tests count floats and views exactly, so the page is hushed after the two requests and
 * before a test acts.
 */
function in_season(member: string): Playing {
  const page = play(member)
  for (const t of [OZ_NETS.CS_HERO_INFO, OZ_NETS.CS_TOWER_JJ_MAIN]) ask({ t })
  page.hush()
  return page
}

/**
 * `sl` carries the outcome, "succ" or "fail"; the detail is an empty object, as no battle was
 * fought.
 */
const settle = (pvp_id: number, sl: string) => ask({ t: OZ_NETS.CS_TOWER_JJ_FIGHTJS, pvp_id, sl, detail: '{}' })
/**
 * Keeps only the result views among all opened views, in the order in which they came.
 */
const results = (page: Playing) =>
  (page.bodies('POP_VIEW') as { name: string; param: Row }[]).filter(({ name }) => name === 'FightResult2View')

test('a win brings the points of its multiplier, a loss a few; three battles, and nobody is beaten twice', () => {
  const page = in_season('old1')
  settle(2, 'succ')
  settle(4, 'fail')
  const [won, lost] = results(page).map(({ param }) => param)
  // Opponent 2 has the multiplier 2, so her 200 points stand for 100 a win; the loss brings
  // LOSS_POINTS, 50.
  expect([won?.add_jf, lost?.add_jf]).toEqual([200, 50])
  expect(lost?.showarr).toEqual([{ title: Lang.uniontrail181 }, { info: `${Lang.starjj09}：`, val: 50 }])
  // Opponent 2 is beaten already and is refused. Opponent 1 takes the third and last battle, so
  // opponent 3 is refused for another reason. The two floats show these reasons in that order.
  settle(2, 'succ')
  settle(1, 'succ')
  settle(3, 'succ')
  expect(page.floats()).toEqual([Lang.uniontrail180, Lang.tower19])
  // 200 for opponent 2, 50 for the loss and 100 for opponent 1 make 350; the refused battles add
  // nothing.
  expect([tower().jj_pvp_cishu, tower().jj_pvp_personData.num]).toEqual([{ 1: 3, 2: 0, 3: 2, 4: 1 }, 350])
  // Opponents 1 and 2 are marked as beaten; 4, who won, is not.
  expect(tower().jj_pvp_info.map(({ state }) => state)).toEqual([1, 1, 0, 0])
  // Another list brings back all three battles and has nobody beaten on it.
  ask({ t: OZ_NETS.CS_TOWER_JJ_FRESH })
  expect([tower().battles_left, tower().jj_pvp_info.some(({ state }) => state)]).toEqual([3, false])
})

test('her opponents stay the same until she has others, whatever her level', () => {
  const page = in_season('old1')
  const list = () => tower().jj_pvp_info.map(({ to_id }) => to_id)
  const before = list()
  // Changes the level of every player in the world, so a list chosen anew by level could differ
  // from the one kept.
  for (const player of page.server.world.players) profile(player).user_lv = 20
  ask({ t: OZ_NETS.CS_TOWER_JJ_MAIN })
  expect(list()).toEqual(before)
  ask({ t: OZ_NETS.CS_TOWER_JJ_FRESH })
  expect(list()).not.toEqual(before)
})

test('a list that is still open when the season ends starts no battle', () => {
  const page = in_season('old1')
  // The phase changes on the server's side only; the page still holds the list it loaded before.
  for (const player of page.server.world.players) set_phase(player, TOWER_SEASON, 'over')
  const [rival] = tower().jj_pvp_info
  if (rival) tower().challenge(rival)
  clock.step(1000)
  expect(page.floats()).toEqual([Lang.uniontrail127])
})

test('without the hero of the season nobody fights', () => {
  const page = in_season('m1')
  // The win is reported although she lacks the hero: one float explains it, and no result view
  // opens.
  settle(1, 'succ')
  expect([page.floats(), results(page)]).toEqual([[Lang.starjj11], []])
})

test('a challenge that is lost on the way frees the list again', () => {
  const page = in_season('old1')
  // The request is swallowed and no answer ever comes, so only the passing of time can free the
  // list.
  http.send = () => ({ abort() {} })
  const [rival] = tower().jj_pvp_info
  if (rival) tower().challenge(rival)
  // Two minutes on the test clock, enough for the wait to be given up.
  clock.step(120_000)
  expect(page.bodies('FRESH_VIEW')).toEqual([{ type: 'touch', touch: true }])
})

test('her guild strengthens her heroes in the arena alone', () => {
  in_season('old1')
  ask({ t: OZ_NETS.CS_QUEUE_INFO, team_id: 1 })
  // Measures the same hero in both modes, the season arena first and the ordinary one second.
  const health = () => [battle_mode.towerjj, battle_mode.jjc].map((mode) => Number(own_team(mode).heroes[1]?.HP))
  // Emptied first, so that the health without the guild is the measure for the ratios below.
  tower().gh_awake_data = {}
  const before = health()
  tower().gh_awake_data = { 1: 5, 2: 5 }
  // The ratio is about 1.1 in the season arena, a tenth more, and exactly 1 in the other.
  expect(health().map((hp, at) => hp / (before[at] ?? 0))).toEqual([expect.closeTo(1.1), 1])
})

test('each star that her season hero can have is one more support for the guild', () => {
  play()
  // The stars run from 1 to the highest, and each must give as many supports as its own number.
  const stars = Array.from({ length: OZ_COMMON.CSJX_MAX_STAR }, (_, before) => before + 1)
  expect(stars.map((star) => support_count({ 1: star }, SEASON_SUPPORT))).toEqual(stars)
})
