/*
 * Lets two browsers fight one room battle and compares the results at the end. Both get the same
 * launch record, and the server must know the fight and its two members before either view opens.
 * One page is then held for two rounds while the other plays on, and after its release both are
 * tapped until each battle is decided.
 */
import { expect, test } from 'vitest'
import { loadContent } from '#battle/testing/content'
import type { LaunchRecord } from '#core/battle/record'
import { careers } from '../battle/specimens'
import { begin_room_fight } from '../server/handlers/room_fights'
import { open_house } from './house'
import type { Player } from './Player'

const house = open_house({ regulars: true })
const ROOM = 7

/** `view` is the battle's. */
const run = (player: Player, script: string): Promise<unknown> =>
  player.run(`
    const { Tools } = await import('/src/core/tools/Tools.ts')
    const { pace } = await import('/src/core/battle/pace.ts')
    const { LayerManager } = await import('/src/core/views/LayerManager.ts')
    const view = LayerManager.popedView.get('FightZDView')
    ${script}`)

function record_for(members: number[]): LaunchRecord {
  loadContent()
  loadContent(['CMWDLEVEL', 'ACTZUDUIADD'])
  const record = careers(members, ROOM)
  return { ...record, stage_data: { ...record.stage_data, testf: true } }
}

test('two members of a room choose for their heroes, one misses two rounds, and both have fought the same battle', async () => {
  const [lan, mei] = await house.at_home('lan', 'mei')
  const first = house.role('lan').user_id
  const second = house.role('mei').user_id
  begin_room_fight(house.server.world, ROOM, { 1: first, 2: second })
  // Written out once, so that both pages start from the very same text, which also serves as an
  // object literal in the script.
  const record = JSON.stringify(record_for([first, second]))
  for (const player of [lan, mei]) await run(player, `Tools.pop_view('FightZDView', ${record})`)

  await lan.tap('FightZDView.skill201')
  await lan.tap('FightZDView.target-1')
  // Her choice alone does not end the round: the view waits until Mei has chosen too.
  await lan.reads('FightZDView', '等同伴出招')
  await mei.tap('FightZDView.skill102')

  // Her page stands still while the others go on.
  await run(mei, `view.performance.holds.add('pause')`)
  for (let left = 2; left > 0; left--) {
    await lan.reads('FightZDView', '请选招式')
    await lan.tap('FightZDView.skill10')
    await lan.tap('FightZDView.target-1')
  }
  // Mei's page has to catch up now with the two rounds it has missed.
  await run(mei, `view.performance.holds.delete('pause')`)

  const seen = (player: Player) => run(player, 'return view.performance.decided')
  while (!((await seen(lan)) && (await seen(mei))))
    for (const player of [lan, mei])
      for (const part of ['skill10', 'target-1']) await player.try_tap(`FightZDView.${part}`)
  // Compared as text, so damage and inputs must agree in their order too, not only in their sums.
  const ends = [lan, mei].map((player) =>
    run(player, 'const { _dmg_info, inputs } = view.performance.battle; return JSON.stringify([_dmg_info, inputs])'),
  )
  expect(await ends[0]).toBe(await ends[1])
})
