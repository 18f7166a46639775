import { expect, test } from 'vitest'
import { orders } from '../server/orders'
import { open_house } from './house'
import type { Player } from './Player'

const house = open_house()

async function go_home(player: Player): Promise<void> {
  await player.tap('StartScreen.start_g')
  await player.sees('MainScreen')
}

/** How often the platform was asked to take money since the page was loaded. */
const bills = async (player: Player): Promise<number> =>
  (await player.calls()).filter((call) => /^(ptest_pay|shell: payProducts)/.test(call)).length

/**
 * Buys gold, until the platform has the bill: the server knows the order sooner, and nobody would pay it if she left then.
 * A channel's own build would look for its operator's servers, so she changes the channel once she is in.
 */
async function buy(player: Player, channel: string): Promise<void> {
  const before = await bills(player)
  await player.run(`
    const { AppConfig } = await import('/src/core/config/AppConfig.ts')
    const { OZ_TAG } = await import('/src/core/names/tags.ts')
    const net = AppConfig.SERVER_ADD('net')
    Object.assign(AppConfig, { OZTag: OZ_TAG.${channel}, SERVER_ADD: () => net })
    oz.Tools.notice('CHECK_RECHARGE', 3)`)
  await expect.poll(() => bills(player)).toBe(before + 1)
}

test.each([
  ['a web page', { OZPLATFORM: 'pc' }, 'PF_1758'],
  ['the Android shell', { OZPLATFORM: 'phone' }, 'VIVO_WD'],
  ['the iOS shell', { OZPLATFORM: 'phone', system: 'ios' }, 'QV_WD'],
])(
  'on %s the platform takes the money and the server credits, also when the page is loaded anew in between',
  async (_, build, channel) => {
    const role = () => house.role(`payer-${channel}`).user_id
    const states = () => orders(house.server.world).flatMap(({ state, user_id }) => (user_id === role() ? state : []))
    const player = await house.player(build)
    await player.login(`payer-${channel}`)
    await player.tap('UserAgreementAlert.ok_b')
    await go_home(player)
    await buy(player, channel)
    await player.reads('PRewardAlert', '600')

    await player.page.locator('#build [name=purchases]').selectOption('cancelled')
    await buy(player, channel)
    expect(states()).toEqual(['credited', 'open'])
    await player.page.locator('#build [name=purchases]').selectOption('paid, game not told')
    await buy(player, channel)
    await player.load()
    await go_home(player)
    await player.reads('PRewardAlert', '300')
    expect(states().toSorted()).toEqual(['credited', 'credited', 'open'])
    expect(`${await player.memory()} ${player.traces}`).not.toMatch(/receipt-|sign-o/)
  },
)
