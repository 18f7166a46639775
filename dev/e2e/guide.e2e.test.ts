/*
 * Leads new players through the guide by tapping whatever it shows, until a given control comes.
 * `follow` does this for both tests and returns what it tapped, so that a test can check the way
 * as well as the end. Each test also loads the page again and logs the same member in, to see that
 * her progress was kept.
 */
import { expect, test } from 'vitest'
import { OZ_NETS } from '#core/names/nets'
import { profile } from '../server/profile'
import { open_house } from './house'
import type { Player } from './Player'

const house = open_house()

const HOLE = 'GuideScreen.hole_r'
/** What the guide lets a player tap. */
const STORY = ['AVGView.on_r', 'AVGView.juanzhou_g', 'AVGView.opt_list.0', 'AVGView.tap_r']
const CONTROLS = [HOLE, ...STORY, 'GuideSelectScreen.left_b', 'GuideNewAniScreen.skip_b']
const HEIGHTS = [1040, 1280, 1560]

/** Taps what the guide shows until that control comes. Answers what was tapped. */
async function follow(player: Player, end: string): Promise<string[]> {
  // Only taps that succeeded are recorded. After one that failed, the loop looks again at what is
  // shown now.
  const tapped: string[] = []
  for (;;) {
    const control = await player.reaches(...CONTROLS, end)
    // This comes before the tap, so `end` may itself be one of CONTROLS: with HOLE as the end, the
    // hole is reached but not tapped.
    if (control === end) return tapped
    // A story that moves by itself may have ended meanwhile.
    if (await player.try_tap(control)) tapped.push(control)
  }
}

test('a companion is kept although answers are lost; the guide points right at every height', async () => {
  // Set before she logs in, so that the fault is there from her first step of the guide.
  house.server.faults.add(OZ_NETS.CS_GUIDE_STEP, 'silent', 2)
  const player = await house.player()
  await player.login('new-led')
  await player.tap('UserAgreementAlert.ok_b')
  const first = await follow(player, 'AVGView.tap_r')
  expect(first.slice(-2)).toEqual([HOLE, 'GuideSelectScreen.left_b'])

  await player.load()
  await player.login('new-led')
  await player.tap('NoticeView.close_b')
  await player.tap('StartScreen.start_g')
  const talk = await follow(player, HOLE)
  // Compared as sets, because the number and order of the taps do not matter, only that no other
  // control was needed.
  expect(new Set(talk)).toEqual(new Set(['AVGView.tap_r', 'AVGView.opt_list.0']))
  for (const height of HEIGHTS) {
    // The hole has to surround the same control after each change of height, not just where it was
    // first drawn.
    await player.turn(height)
    await player.frames(HOLE, 'MainScreen.top_ui.name_g')
  }
  expect(profile(house.role('new-led')).guide).toMatchObject({ slt: 301 })
})

test('a new player skips an explanation; the next one comes, and after a reload nothing that she has skipped', async () => {
  const player = await house.player()
  await player.login('new-free')
  await player.tap('UserAgreementAlert.ok_b')
  // Her companion is chosen before the first thing that she can skip.
  await follow(player, 'AVGView.tap_r')
  await follow(player, HOLE)
  await player.frames(HOLE, 'MainScreen.top_ui.name_g')
  await player.tap('GuideScreen.skip_b')
  await player.tap(HOLE)
  await player.sees('DailySignAlert')
  await player.load()
  await player.login('new-free')
  await player.tap('NoticeView.close_b')
  await player.tap('StartScreen.start_g')
  await player.tap(HOLE)
  await player.sees('DailySignAlert')
})
