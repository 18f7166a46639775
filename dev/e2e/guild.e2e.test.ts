/*
 * Plays a guild with two members on one server, each with her own page, from the application to a
 * shared boss and a gift. The roles, the guild's rule and the bags are prepared in the server's
 * world, and the rest goes through the pages. Where one member's step depends on the other's, the
 * test polls the server's state first, so that the second page does not ask too early. The parts
 * build on each other and must stay in this order.
 */
import { expect, test } from 'vitest'
import { OZ_NETS } from '#core/names/nets'
import { REALM_GIFTS } from '#guild/state/gifts/channels'
import { join_rule } from '#guild/state/joining'
import { DAY, day_start, HOUR } from '../server/daily'
import { guild_of } from '../server/guilds'
import { bag } from '../server/handlers/bag'
import { profile } from '../server/profile'
import { type Player as Role, seconds } from '../server/World'
import { open_house } from './house'
import type { Player } from './Player'

const house = open_house({ regulars: true })

const NOON = 12 * HOUR
const FIRST_BOSS = 101
const SPECIAL_BOSS = 1101
const BLOW = 20_000

const run = (player: Player, script: string): Promise<unknown> =>
  player.run(`
    const { Tools } = await import('/src/core/tools/Tools.ts')
    const { enter_realm, to_guild } = await import('/src/guild/state/doors.ts')
    const { REALM_GIFTS } = await import('/src/guild/state/gifts/channels.ts')
    ${script}`)

/** A member's role on the server, before she comes at noon tomorrow. */
function early_role(member_id: string): Role {
  const ask = { t: OZ_NETS.CS_SERVER_INFO, member_id, key: `key-${member_id}`, sid: '1' }
  house.server.answer(String(new URLSearchParams(ask)))
  const now = seconds()
  // Her clock is moved to noon of the next day, wherever the day stands now: at 15:00 that is 21
  // hours ahead. So the test does not depend on the hour at which it runs.
  house.server.world.account(member_id).ahead = day_start({ now }) + DAY + NOON - now
  return house.role(member_id)
}

/** The part of the boss's life that she sees. */
const life = async (player: Player): Promise<number> =>
  Number.parseFloat(await player.text('UnionMJScreen.boss.life_t'))

test('a leader accepts a member; both strike the same boss and see its life fall; what one gives the other collects', async () => {
  const { world } = house.server
  const leader = early_role('old-hua')
  const newcomer = early_role('wei')
  const guild = guild_of({ world, player: leader })
  if (!guild) throw new Error('She has no guild')
  guild.join_rule = join_rule.by_application
  // Without this she could already belong to a guild and would have nothing to join.
  profile(newcomer).union_id = 0
  const [hua, wei] = await house.at_home('old-hua', 'wei')

  await run(wei, 'to_guild()')
  await wei.tap('UnionFengMianAlert.join_b')
  await wei.tap(`UnionScreen.paged.list.${guild.name}.join_b`)
  // The leader's list is opened only once the server has the application, or it might be shown
  // without her.
  await expect.poll(() => newcomer.user_id in guild.applicants).toBe(true)
  await run(hua, `Tools.scene_change('UnionMemberScreen')`)
  await hua.tap('UnionMemberScreen.tab_ui.list.1')
  await hua.tap(`UnionMemberScreen.paged.list.${newcomer.name}.second_b`)
  // Membership has to be settled on the server before she asks for her guild again.
  await expect.poll(() => profile(newcomer).union_id).toBe(guild.id)
  await run(wei, 'to_guild()')
  await wei.reads('UnionMainScreen.name_t', guild.name)

  await run(hua, 'enter_realm()')
  await hua.tap('UnionMJScreen.boss.fight_b')
  await hua.tap('UnionMJSelectAlert.list.0')
  await hua.tap('AlertView.ok_b')
  await run(wei, 'enter_realm()')
  const strike = { t: OZ_NETS.CS_UNIONMJ_FIGHT_JS, stage_id: FIRST_BOSS, damage: BLOW }
  await wei.sees('UnionMJScreen')
  // Read before any blow of this test is sent, as the mark that the first one has to bring down.
  let before = await life(wei)
  for (const [striker, other] of [
    [hua, wei],
    [wei, hua],
  ] as const) {
    // The result of a fight is sent as a message with a fixed damage, so no fight has to be played
    // out.
    await run(striker, `Tools.cs_data(${JSON.stringify(strike)})`)
    await striker.sees('FightResult2View')
    await run(other, 'enter_realm()')
    await expect.poll(() => life(other)).toBeLessThan(before)
    // The mark moves down after each blow, so the second blow has to show as well and cannot pass
    // on the strength of the first.
    before = await life(other)
  }

  const [gift = 0] = REALM_GIFTS.items
  bag(leader)[gift] = 3
  // She may own some already, so the gift is checked as one more than this.
  const owned = bag(newcomer)[gift] ?? 0
  await run(hua, `Tools.pop_view('UnionMJSFZLAlert', { user_id: ${newcomer.user_id}, channel: REALM_GIFTS })`)
  await hua.tap('UnionMJSFZLAlert.ok_b')
  // The gift has left the leader's bag, from 3 to 2, before the other looks for it.
  await expect.poll(() => bag(leader)[gift]).toBe(2)
  const net = [{ t: OZ_NETS.CS_JZSZ_RANK, secret: REALM_GIFTS.secret }]
  await run(wei, `Tools.pop_view('UnionMJSFZLScreen', ${JSON.stringify({ id: SPECIAL_BOSS, net })})`)
  await wei.tap('UnionMJSFZLScreen.tab_ui.list.2')
  await wei.tap(`UnionMJSFZLScreen.paged.list.${leader.name}.first_b`)
  await expect.poll(() => bag(newcomer)[gift]).toBe(owned + 1)
})
