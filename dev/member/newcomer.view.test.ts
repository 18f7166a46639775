/*
 * Plays the lessons of a new player by tapping whatever control a finger can reach. `play` is the
 * loop for whole runs: it waits for rest, picks the first control within reach, lets `disturb`
 * step in, and taps. The later tests put a profile in place with `prepare` and go on from there,
 * some with shorter loops bounded by a number of taps. Progress is read from `GuideProxy` and
 * `OZ_MARK` on the client's side, and from the profile, heroes, line-ups and household on the
 * server's.
 */
import { expect, test } from 'vitest'
import { retrv } from '#core/facade/proxies'
import { OZ_MARK } from '#core/names/common'
import { itemtype } from '#core/names/items'
import { ApiTool } from '#core/tables/ApiTool'
import { Lang } from '#core/tables/Lang'
import { Tools } from '#core/tools/Tools'
import { unworn } from '#hero/state/outfit'
import { MAP, OFFERED, ONWARDS, SPEED } from '../e2e/newcomer'
import type { Visit } from '../server/define'
import { give } from '../server/give'
import { heroes, lineups } from '../server/handlers/heroes'
import { add_consort, household } from '../server/household'
import { profile } from '../server/profile'
import { enter } from './enter'
import type { Game } from './Game'
import { aim, find } from './screen'

/**
 * The order is the priority, as the first one within reach is taken: a confirmation goes before
 * the lesson's own controls, and SPEED comes last.
 */
const CONTROLS = ['AlertTip > 确定', ...OFFERED, ...ONWARDS, 'FightView.finfo.skip_b', SPEED]
/** So many looks in a row without anything to tap: she is stuck. */
const PATIENCE = 40
/**
 * Ends a run that keeps finding something to tap but never gets on, which PATIENCE cannot notice.
 */
const LOOKS = 1500

/** At home, offers and posters greet her between two lessons. Which ones depends on the channel and the day: she closes them. */
function greeting({ shown }: Game): string[] {
  const is_greeted = !OZ_MARK.IN_GUIDE && shown[0] === 'MainScreen' && shown.length > 1
  // Only the last one shown is closed; what else is open gets its turn at the next look.
  return is_greeted ? [`${shown.at(-1)}.close_b`] : []
}

/** Plays until the last thing is taught. `disturb` may come between her and a tap. */
async function play(game: Game, disturb: (control: string) => Promise<boolean>): Promise<void> {
  let idle = 0
  for (let look = 0; look < LOOKS && idle < PATIENCE; look++) {
    await game.rest()
    expect(game.page.floats()).not.toContain(Lang.p0006)
    const control = [...CONTROLS, ...greeting(game)].find((each) => find(each).some(aim))
    // Any control found starts the count again, even SPEED, which is never tapped here: while it
    // is there she is waiting, not stuck.
    idle = control ? 0 : idle + 1
    // The map ends the run only when the server has her at stage 6 or beyond with at least four
    // heroes. Until then it is tapped like the rest.
    if (control === MAP && profile(game.visit.player).tg_stage_id >= 6 && heroes(game.visit.player).length > 3) return
    // When `disturb` returns true the tap is left out, and the next look judges the screen afresh.
    if (control && control !== SPEED && !(await disturb(control))) await game.touch(control)
  }
  throw new Error(`She is stuck in ${game.shown}, at row ${retrv('GuideProxy').guide_id}: ${game.text()}`)
}

test('wherever a new player reloads, she is led on to her first child and her first draw', async () => {
  const game = await enter('new1')
  const left = new Set<string>()
  await play(game, async (control) => {
    const { guide_id, c_step } = retrv('GuideProxy')
    const place = `${guide_id} ${c_step?.id} ${control}`
    // Each place is left by a reload only once. When she comes to it again the tap goes through;
    // otherwise she would reload there until LOOKS runs out.
    if (left.has(place)) return false
    left.add(place)
    await game.reload()
    return true
  })
  expect(household(game.visit.player).children).toHaveLength(1)
})

test('whichever answer is lost, she is led on to her first child and her first draw', async () => {
  const game = await enter('new1')
  const lost = new Set<unknown>()
  // `add` returns the set, which is truthy, so an id not met before is noted and gets 'silent';
  // from its second time on it gets undefined. She gets on only if the client recovers from each
  // silence.
  game.server.faults.next = (id) => (lost.has(id) || !lost.add(id) ? undefined : 'silent')
  await play(game, async () => false)
  expect(household(game.visit.player).children).toHaveLength(1)
})

test('who has skipped the lesson of her first child is led to it after the next stage', async () => {
  const game = await enter('new1', {
    prepare({ player }) {
      add_consort(household(player), 302)
      Object.assign(profile(player), { user_lv: 3, tg_stage_id: 4, guide: { yd_id: 16, slt: 302, done: [101] } })
    },
  })
  // `!taps` lets the first round run even if no lesson has begun yet; after that the loop lasts
  // only as long as the guide does.
  for (let taps = 0; taps < 40 && (OZ_MARK.IN_GUIDE || !taps); taps++) {
    const control = [...greeting(game), ...OFFERED].find((each) => find(each).some(aim))
    if (control) await game.touch(control)
    await game.rest()
  }
  expect(household(game.visit.player).children).toHaveLength(1)
})

test('who comes back to the lesson of equipment is taught by the same hero', async () => {
  const game = await enter('new1', {
    prepare({ player }) {
      Object.assign(profile(player), { user_lv: 4, tg_stage_id: 4, guide: { yd_id: 16, slt: 302, done: [101, 102] } })
    },
  })
  await game.settle()
  expect([retrv('GuideProxy').c_step?.gkey, game.text('HeroTrainScreen')]).toEqual([
    'm_equip',
    expect.stringContaining('宋小满'),
  ])
})

/** She has won six stages without a lesson: she has drawn nobody, and books and a suit of equipment lie unused. */
function untaught(visit: Visit): void {
  const { player } = visit
  // Three now, so that the four expected at the end of the battle test prove that somebody has
  // joined.
  expect(lineups(player)[1]).toHaveLength(3)
  const guide = { yd_id: 16, slt: 302, done: [101, 102, 111, 573] }
  Object.assign(profile(player), { user_lv: 5, tg_stage_id: 6, guide })
  const suit = heroes(player).slice(0, 1).flatMap(unworn)
  const things = [901, ...suit].map((id) => ({ type: itemtype.ITEM, id, num: id === 901 ? 60 : 1 }))
  give(visit, things)
}

test('who loses is led to all that makes her stronger, and back to the battle', async () => {
  const game = await enter('new1', { prepare: untaught })
  await game.tap('dock_list.0', 'next_b', 'tzhan_b')
  Tools.fresh_view('fail', 'FightView')
  await game.settle()
  await game.tap('FightResult2View.ok_b')
  const asked = new Set<string>()
  for (let taps = 0; taps < 60 && OZ_MARK.IN_GUIDE; taps++) {
    const step = retrv('GuideProxy').c_step
    if (step) asked.add(step.gkey)
    const control = OFFERED.find((each) => find(each).some(aim))
    if (control) await game.touch(control)
    await game.rest()
  }
  const { player } = game.visit
  // A Set keeps the order of first entry, so a step met in several rounds stands once and the list
  // still proves the sequence.
  expect([...asked]).toEqual(['p_lost', 'p_draw', 'p_join', 'p_level', 'p_wear', 'p_advance', 'p_again'])
  expect([game.shown, lineups(player)[1]?.length]).toEqual([['FubenScreen', 'FBTZhanAlert'], 4])
  expect(heroes(player).map(({ level }) => level)).toEqual([5, 5, 5, 5])
  expect(heroes(player)[0]?.quality).toBe(2)
})

test.each([
  ['m_elite', { user_lv: 8, tg_stage_id: 8 }, '夜·缺斤短两'],
  ['m_risk', { user_lv: 13, tg_stage_id: 24 }, '竞技场'],
])('what %s lights is opened by her tap', async (jqid, progress, told) => {
  const game = await enter('new1', {
    prepare({ player }) {
      // The lesson under test is looked up by its `jqid` and left out of the finished ones, as a
      // lesson marked done would not be taught.
      const done = [101, 102, 111, 121, 131, 141, 161, 573].filter(
        (id) => id !== ApiTool.getAPINode('GUIDEINFO', { jqid })?.id,
      )
      Object.assign(profile(player), { ...progress, guide: { yd_id: 16, slt: 302, done } })
    },
  })
  for (let taps = 0; taps < 20 && (OZ_MARK.IN_GUIDE || !taps); taps++) {
    const control = [...greeting(game), 'GuideScreen.hole_r'].find((each) => find(each).some(aim))
    if (control) await game.touch(control)
    await game.rest()
  }
  expect(game.text()).toContain(told)
})
