/*
 * Checks that residents have the same names in every world yet differ among themselves, that level
 * shows in their power and palaces, and that ties are mutual. The longest test works out each
 * player's power twice, by the client's HeroProxy from a combat record and by the server's own
 * rules, and wants equal numbers.
 */
import { expect, test } from 'vitest'
import { retrv } from '#core/facade/proxies'
import type { CombatRecord } from '#core/names/messages/fields'
import { OZ_NETS } from '#core/names/nets'
import { shape_answer } from '#core/net/shape'
import { ApiTool } from '#core/tables/ApiTool'
import { spelled } from './by_hand'
import { card, combat, power } from './faces'
import { household } from './household'
import { guild_name, manner, residents } from './others'
import { play } from './playing'
import { profile } from './profile'
import { by_rules } from './rows'
import { guanxi, ties_of } from './ties'
import { type Player, World } from './World'

test('every world has the same residents, among whom every outcome can be met', () => {
  const all = residents(new World())
  const again = residents(new World())
  const at_home = all.filter(({ sid }) => sid === 1)
  const guilds = all.map((player) => profile(player).union_id)
  expect(all.map(({ name }) => name)).toEqual(again.map(({ name }) => name))
  expect(new Set(all.map(({ name }) => name || undefined)).size).toBe(100)
  expect(new Set(at_home.map(manner)).size).toBe(9)
  expect(at_home.filter((player) => profile(player).user_xlv >= 9).length).toBeGreaterThanOrEqual(15)
  expect([new Set(all.map(guild_name)).size, guilds.filter((id) => id === 1).length]).toEqual([21, 12])
  expect(new Set(all.map((player) => String(card(player).avatar))).size).toBeGreaterThan(15)
})

test('residents grow with their level, and each keeps a palace of her own', () => {
  const at_home = residents(new World()).filter(({ sid }) => sid === 1)
  // Relies on the order of the list, highest level first: the first has 12 consorts, the last 2.
  const highest = at_home[0] as Player
  const lowest = at_home.at(-1) as Player
  expect(power(highest) / power(lowest)).toBeGreaterThan(2.5)
  const palaces = at_home.map((player) => household(player).consorts.map(({ name }) => name))
  expect([palaces[0]?.length, palaces.at(-1)?.length]).toEqual([12, 2])
  // Each list of names becomes one string, since a Set would count equal arrays as different.
  expect(new Set(palaces.map(String)).size).toBeGreaterThan(40)
})

test('everybody has the same power in a list and in an opponent’s client, however that has its numbers and lists', () => {
  const { world } = play('top1').server
  const everybody = [...world.players, ...residents(world)]
  const heroes = retrv('HeroProxy')
  const seen = everybody.map((player) => {
    const record = combat(player)
    // The JSON round trip makes a copy, so that reshaping it in place leaves the record intact for
    // the comparison of lengths.
    const data = spelled(JSON.parse(JSON.stringify(record))) as CombatRecord
    shape_answer({ data: { t: OZ_NETS.CS_USER_ZHANLI, combatData: data } })
    expect(Object.keys(data.query)).toHaveLength(record.query.length)
    return heroes.get_enemyPower({
      query: data.query,
      gob: data.goblin_info,
      team_info: heroes.get_enemy_team_info(data),
    })
  })
  // The client's results must be collected before its tables go; the server then has to reach the
  // same numbers without them, and leave no HERO table behind.
  ApiTool.clear()
  expect(by_rules(() => everybody.map((player) => power(player)))).toEqual(seen)
  expect([new Set(seen).size > 95, ApiTool.getAPI2('HERO')]).toEqual([true, undefined])
})

test('a ready role knows people, and they know her', () => {
  const { world } = play('m1').server
  const known = world.players.flatMap((me) => ties_of(world, me))
  expect(known.map(({ tie }) => guanxi(tie)).join('')).toBe('131111111111244000')
  // From the other side there is exactly one tie, to the first player, and it equals hers.
  for (const { other, tie } of known) expect(ties_of(world, other)).toEqual([{ other: world.players[0], tie }])
})
