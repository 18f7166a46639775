import { expect, test } from 'vitest'
import { open_house } from './house'
import type { Player } from './Player'

const house = open_house()

/** What the guide lets a player tap, and at last her palace. */
const CONTROLS = [
  ...['GuideScreen.hole_r', 'AVGView.opt_list.0', 'AVGView.tap_r', 'GuideSelectScreen.left_b'],
  ...['GuideNewAniScreen.skip_b', 'MainScreen.top_ui'],
]

/** Taps only what the guide shows, until it is over. */
async function follow(player: Player): Promise<string[]> {
  const tapped: string[] = []
  for (;;) {
    const control = await player.reaches(...CONTROLS)
    if (control === CONTROLS.at(-1)) return tapped
    tapped.push(control)
    console.log(control)
    await player.tap(control)
  }
}

test('a new player is led from the prologue into her palace', async () => {
  const player = await house.player()
  await player.login('new-guide')
  await player.tap('UserAgreementAlert.ok_b')
  const tapped = await follow(player)
  expect(tapped.length).toBeGreaterThan(5)
})
