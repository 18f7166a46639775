import { expect, test } from 'vitest'
import { open_house } from './house'

const house = open_house()

test.each([
  ['a web page', {}, 'PF_1758'],
  ['the Android shell', { OZPLATFORM: 'phone' }, 'VIVO_WD'],
  ['the iOS shell', { OZPLATFORM: 'phone', system: 'ios' }, 'QV_WD'],
])(
  'on %s the game orders, the platform takes the money and the server credits',
  async (_, build, channel) => {
    const player = await house.player(build)
    await player.login(`payer-${channel}`)
    await player.tap('UserAgreementAlert.ok_b')
    await player.tap('StartScreen.start_g')
    await player.sees('MainScreen')
    // A channel's own build would look for its operator's servers, so she changes the channel once she is in.
    await player.page
      .frames()
      .find((frame) => frame.url().includes('game.html'))
      ?.evaluate(`(async () => {
      const { AppConfig } = await import('/src/core/config/AppConfig.ts')
      const { OZ_TAG } = await import('/src/core/names/tags.ts')
      const net = AppConfig.SERVER_ADD('net')
      Object.assign(AppConfig, { OZTag: OZ_TAG.${channel}, SERVER_ADD: () => net })
      oz.Tools.notice('CHECK_RECHARGE', 3)
    })()`)
    await player.reads('PRewardAlert', '600')
    expect(await player.calls()).toContainEqual(expect.stringMatching(/^(ptest_pay|shell: payProducts)/))
    expect(`${await player.memory()} ${player.traces}`).not.toMatch(/receipt-|sign-o/)
  },
  120_000,
)
