/*
 * One start screen goes through several hardships in a single run: `localStorage` throws at each
 * access, a fault is set for `JSONVER`, and the WebGL context is lost and restored. The init
 * script takes effect only in documents opened after it, so `load` has to follow both it and the
 * fault.
 */
import { expect, test } from 'vitest'
import { open_house } from './house'
import type { Player } from './Player'

const house = open_house()

const forbid_storage = (): void => {
  Object.defineProperty(window, 'localStorage', {
    get() {
      throw new DOMException('Storage is forbidden here.', 'SecurityError')
    },
  })
}

/** The GPU forgets everything, as after a long pause, and comes back. */
async function forget_pictures(player: Player): Promise<void> {
  const game = player.page.frames().find((frame) => frame.url().includes('game.html'))
  await game?.evaluate(async () => {
    const canvas = document.querySelector('canvas')
    const gpu = canvas?.getContext('webgl2')?.getExtension('WEBGL_lose_context')
    // The listeners must be in place before the context is lost. `restoreContext` is refused until
    // the lost event has been dispatched with its default prevented, hence the timer of 100 ms.
    const restored = new Promise((done) => canvas?.addEventListener('webglcontextrestored', done))
    canvas?.addEventListener('webglcontextlost', () => setTimeout(() => gpu?.restoreContext(), 100))
    gpu?.loseContext()
    await restored
  })
}

/** It does not move. */
const TITLE = 'StartScreen.bg_g.logo'

test('a page without storage that misses its first table and loses its pictures still leads into the palace', async () => {
  const player = await house.player()
  await player.page.addInitScript(forbid_storage)
  house.server.faults.add('JSONVER', 'cut')
  await player.load()
  await player.login('lan')
  await player.tap('UserAgreementAlert.ok_b')
  const before = await player.photograph(TITLE)
  await forget_pictures(player)
  await expect.poll(() => player.photograph(TITLE)).toBe(before)
  await player.tap('StartScreen.start_g')
  await player.sees('MainScreen')
})
