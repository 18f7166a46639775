/*
 * Sets two members against each other in separate browsers and checks that what one does shows up
 * on the other's page. The plunder screen is opened by script, the raid is made by taps, and the
 * server's records are prepared in between so that its outcome is certain. Mei has to have the
 * screen open before the raid begins, since the test reads the news from it.
 */
import { expect, test } from 'vitest'
import { fort, full_defence } from '../server/forts'
import { profile } from '../server/profile'
import { seconds } from '../server/World'
import { open_house } from './house'
import type { Player } from './Player'

const house = open_house({ regulars: true })

async function open_plunder(player: Player): Promise<void> {
  await player.run(`
    const { Tools } = await import('/src/core/tools/Tools.ts')
    const { OZ_NETS } = await import('/src/core/names/nets.ts')
    Tools.scene_change('LDMainScreen', { net: [{ t: OZ_NETS.CS_LUEDUO_MINE, type: 1 }] })`)
  await player.sees('LDMainScreen')
}

test('a member raids another, who sees at once that her palace has fallen and who keeps her from the market', async () => {
  const [lan, mei] = await house.at_home('old-lan', 'old-mei')
  const her = house.role('old-lan')
  const other = house.role('old-mei')
  her.name = '岚'
  // The page has a copy of the name of its own, so it is changed there as well as on the server.
  await lan.run(`
      const { retrv } = await import('/src/core/facade/proxies.ts')
      retrv('GameProxy').user_name = '岚'`)
  profile(other).user_vip = 3
  // The first look of a day finds that a resident has been there, who could fell a palace that hardly stands.
  await open_plunder(mei)
  const palace = fort(house.server.world, other, seconds())
  // One point of defence is left: with a full defence of 100 the damage would be 99. Set before
  // Mei's first look, the palace could fall to the resident instead.
  Object.assign(palace, { damage: full_defence(other) - 1, holder: { id: her.user_id, until: seconds() + 600 } })

  await open_plunder(lan)
  await lan.tap('LDMainScreen.lduo_b')
  await lan.reads('LDOtherScreen.paged.list.0', other.name)
  await lan.tap('LDOtherScreen.paged.list.0.first_b')
  await lan.tap('LDDRAlert.exit_b')
  await lan.sees('FightResult2View')
  // Nobody has touched Mei's page since it opened, so this text has come without a request of
  // hers.
  await mei.reads('LDMainScreen', '休养中')
  expect(palace.raids[0]).toMatchObject({ from: her.user_id, won: true, left: 0 })

  await lan.run(`
      const { Tools } = await import('/src/core/tools/Tools.ts')
      const { OZ_NETS } = await import('/src/core/names/nets.ts')
      Tools.cs_data({ t: OZ_NETS.CS_LUEDUO_SANCTION, to_user: ${other.user_id}, from_user: ${her.user_id} })`)
  await mei.reads('AlertView', '岚')
  await mei.tap('AlertView.ok_b')
  await mei.tap('LDMainScreen.lduo_b')
  await mei.reads('LDOtherScreen.paged.list.0', '岚')
  await mei.reads('LDOtherScreen.paged.list.0', '复仇')
})
