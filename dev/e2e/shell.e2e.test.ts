/*
 * Checks what passes between the game and the native shell: login, logout, device data, purchases
 * and stored flags. The build option `OZPLATFORM: 'phone'` puts the page into a shell, and scripts
 * in the game's frame then call the shell or read what it has told.
 */
import { expect, test } from 'vitest'
import { open_house } from './house'
import type { Player } from './Player'

const house = open_house()

/** Runs in the game's page, with what talks to the shell. */
const run = (player: Player, script: string): Promise<unknown> | undefined =>
  player.page
    .frames()
    .find((frame) => frame.url().includes('game.html'))
    ?.evaluate(`(async () => {
      const { callNative } = await import('/src/core/host/external.ts')
      const { Main } = await import('/src/core/Main.ts')
      ${script}
    })()`)

test('the native shell logs a player in, also after a reload, and tells about the device', async () => {
  const player = await house.player({ OZPLATFORM: 'phone' })
  await player.login('lan')
  await player.tap('UserAgreementAlert.ok_b')
  await player.reads('StartScreen.c_ser_t', '晴都春市')
  // No login follows this reload, unlike the first start, so the server's name can only appear if
  // the shell logs her in by itself.
  await player.load()
  await player.reads('StartScreen.c_ser_t', '晴都春市')
  const told = `const { TapDbTool } = await import('/src/core/host/TapDbTool.ts')
    return [Main.MEMBER_ID, Main.APP_NOTICE_INFO.version, TapDbTool.deviceIMEI, TapDbTool.deviceOAID]`
  expect(await run(player, told)).toEqual(['lan', 427, '860000000000001', 'oaid-1'])
  expect(await player.calls()).toContainEqual(expect.stringMatching(/^shell: initgame/))
  await run(player, `callNative('signOut')`)
  // The logout reaches the game some time after the call, so the id is polled until it is empty.
  await expect.poll(() => run(player, 'return Main.MEMBER_ID')).toBe('')
})

test('purchases end by the shell, and what the iOS shell stores comes back', async () => {
  const player = await house.player({ OZPLATFORM: 'phone', purchases: 'failed' })
  await player.sees('StartScreen')
  await run(player, `callNative('payProducts', '{}')`)
  await player.reads('ToastUI', '支付没有完成')

  await player.load({ system: 'ios' })
  await player.sees('StartScreen')
  // Nobody logs in here, so the user id is set by hand. `check_user_locals` is the call that
  // stores the flag: asked before it the answer is false, after it true.
  const stored = `const { store } = await import('/src/core/tools/store.ts')
    Main.USER_ID = 101
    const first = await store.check_ios_user_guide_finish('guide')
    store.check_user_locals('guide')
    return [first, await store.check_ios_user_guide_finish('guide')]`
  expect(await run(player, stored)).toEqual([false, true])
})
