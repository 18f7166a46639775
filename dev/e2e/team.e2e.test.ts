/*
 * Plays one team battle in two pages against one house, from the invitation to the awards. Taps
 * and reads go through the views, while the bags are read from the server's side, so what the
 * pages show is checked against what was booked. The steps build on each other: the tie precedes
 * the invitation, and the counts are taken just before the start.
 */
import { expect, test } from 'vitest'
import { OZ_ITEM } from '#core/names/named-items'
import { bag } from '../server/handlers/bag'
import { tie } from '../server/ties'
import { open_house } from './house'
import type { Player } from './Player'

const house = open_house({ regulars: true })
const ENERGY_OF_A_BATTLE = 60
/** Comes only from a boss that has fallen. */
const PRIZE = 1136

async function enter_challenge(player: Player): Promise<void> {
  await player.run(`
    const { Tools } = await import('/src/core/tools/Tools.ts')
    const { OZ_NETS } = await import('/src/core/names/nets.ts')
    Tools.enter_by({ t: OZ_NETS.CS_ZDTZ_INIT, act_id: 242 })`)
  await player.sees('ActyTeamScreen')
}

/** The battle as her page has it. */
const battle_of = (player: Player): Promise<unknown> =>
  player.run(`
    const { LayerManager } = await import('/src/core/views/LayerManager.ts')
    const record = LayerManager.popedView.get('FightView').adata
    return JSON.stringify([record.startTime, record.hero_data])`)

/**
 * Ends the battle through the page's own modules, so the test need not wait until it has played
 * out.
 */
const end_battle = (player: Player): Promise<unknown> =>
  player.run(`
    const { fronts } = await import('/src/core/tools/fronts.ts')
    fronts.fresh_view('force_end', 'FightView')`)

test('two friends meet in a room, win the same battle although their lines are cut, and each has her own awards', async () => {
  const [lan, mei] = await house.at_home('act242a', 'act242b')
  const owner = house.role('act242a')
  const guest = house.role('act242b')
  tie(house.server.world, owner, guest).friends = true
  await Promise.all([enter_challenge(lan), enter_challenge(mei)])

  await lan.tap('ActyTeamScreen.create_b')
  await lan.tap('ActyTeamCreateRoom.create_b')
  await lan.tap('ActyTeamRoomScreen.team_list.1.add_b')
  await lan.tap(`ActyTeamYQAlert.paged.list.${guest.name}.first_b`)
  await mei.tap('ActyTeamScreen.yq_ui.open_b')
  await mei.tap(`ActyTeamRYQAlert.paged.list.${owner.name}.second_b`)
  await lan.tap('ActyTeamYQAlert.close_b')
  await lan.reads('ActyTeamRoomScreen.team_list.1', guest.name)
  house.chat.cut()
  await mei.tap('ActyTeamRoomScreen.start_b')
  // The guest's readiness must arrive although the chat was cut just before. Waiting for it here
  // also keeps the owner from starting too early.
  await lan.reads('ActyTeamRoomScreen.team_list.1', '已准备')

  // Owner first, guest second. It reads the bags anew at each call, and an item that a bag lacks
  // counts as 0.
  const both = (item: number): number[] => [owner, guest].map((player) => bag(player)[item] ?? 0)
  const energy = both(OZ_ITEM.jingli)
  const prizes = both(PRIZE)
  await lan.tap('ActyTeamRoomScreen.start_b')
  await Promise.all([lan.sees('FightView'), mei.sees('FightView')])
  // Both are JSON strings, so start time and heroes must agree in value and in order.
  expect(await battle_of(mei)).toBe(await battle_of(lan))
  house.chat.cut()
  await Promise.all([end_battle(lan), end_battle(mei)])
  for (const player of [lan, mei]) {
    await player.reads('FightResult2View', '剩余生命 0%')
    await player.tap('FightResult2View.ok_b')
  }
  // Each pays once: energy of [100, 90] before must be [40, 30] now.
  expect(both(OZ_ITEM.jingli)).toEqual(energy.map((before) => before - ENERGY_OF_A_BATTLE))
  expect(both(PRIZE)).toEqual(prizes.map((before) => before + 1))

  await mei.tap('ActyTeamRoomScreen.title_ui.back_b')
  await mei.sees('ActyTeamScreen')
  // The owner taps nothing here, so her page learns of the leaving by itself, at some later
  // moment; hence the poll.
  await expect.poll(() => lan.text('ActyTeamRoomScreen.team_list.1')).not.toContain(guest.name)
})
