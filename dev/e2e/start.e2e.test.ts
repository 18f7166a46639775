/*
 * Covers the ways into the game: a known player, a new one, a change of server or account, and two
 * devices with one account. What the pages show is compared with the roles that the server holds
 * for a member. One server lives through all the tests, so a member's role from an earlier test is
 * still there in a later one.
 */
import { expect, test } from 'vitest'
import { OZ_NETS } from '#core/names/nets'
import { open_house } from './house'
import type { Player } from './Player'

const house = open_house()
const roles = (member: string) => Object.values(house.server.world.account(member).players)

test('a known player is in her palace with one tap; the page finds her again after a reload', async () => {
  const player = await house.player()
  await player.sees('StartScreen')
  await player.login('lan')
  await player.tap('UserAgreementAlert.ok_b')
  await player.tap('NoticeView.close_b')
  await player.reads('StartScreen.c_ser_t', '晴都春市')
  await player.tap('StartScreen.start_g')
  await player.sees('MainScreen')
  await player.hears('base')
  await player.load()
  await player.login('lan')
  await player.reads('StartScreen.c_ser_t', '晴都春市')
  await player.tap('StartScreen.start_g')
  await player.sees('MainScreen')
  // She has entered twice, before and after the reload, and that must not have made a second role.
  expect(roles('lan').length).toBe(1)
  const { key, open_id } = house.server.world.account('lan')
  // Neither her key nor her open id may turn up in what the page has left behind. Filtering,
  // rather than counting, lets a failure show the lines concerned.
  const left = [...player.traces, await player.memory()].filter((line) => line.includes(key) || line.includes(open_id))
  expect(left).toEqual([])
})

test('a new player gets a role on a new server, once, and a guide, although the first answers are lost', async () => {
  // The faults are set before she comes, so that they meet her first requests.
  house.server.faults.add(OZ_NETS.CS_SERVER_INFO, 'cut')
  house.server.faults.add(OZ_NETS.CS_CREATE_ROLE, 'cut')
  const player = await house.player()
  await player.login('new-1')
  await player.tap('UserAgreementAlert.ok_b')
  await player.sees('GuideNewAniScreen')
  // The list must hold exactly one role: a repeated request to create it may not make another.
  expect(roles('new-1')).toEqual([expect.objectContaining({ sid: 3 })])
})

test('a player chooses another server, and another account', async () => {
  const player = await house.player({ OZTag: 'vivo_wd' })
  await player.login('lan')
  await player.tap('NoticeView.close_b')
  await player.tap('StartScreen.middle_g')
  await player.tap('XuanfuAlert.tab.1')
  await player.tap('XuanfuAlert.list.1')
  await player.reads('StartScreen.c_ser_t', '柳津渡口')
  await player.login('mei')
  await player.reads('StartScreen.userid_l', 'mei')
  // The server chosen as `lan` does not stay for `mei`: the name goes back from 柳津渡口 to 晴都春市.
  await player.reads('StartScreen.c_ser_t', '晴都春市')
  await player.tap('StartScreen.start_g')
  await player.sees('MainScreen')
  expect(roles('mei').length).toBe(1)
})

/** Her page asks for something, however lately it has, and is told this code. */
const ask = (player: Player): Promise<unknown> =>
  player.run(`
    const { NetLoader } = await import('/src/core/net/NetLoader.ts')
    const param = { t: '${OZ_NETS.CS_BUY_INFO}', skip: true }
    const answer = await new Promise((cb) => NetLoader.GET_OZ_LOADER({ type: 'net', param, cb }))
    return answer?.ret`)

test.each([
  ['a page', {}],
  ['a shell', { OZPLATFORM: 'phone' }],
])('on two devices the newer one plays on; the older is told, and goes on there by a tap, in %s', async (_, build) => {
  const device = async (): Promise<Player> => {
    const player = await house.player(build)
    await player.comes_home('lan')
    return player
  }
  // One after the other, not together, since the order of the logins decides which device is told
  // to stop.
  const older = await device()
  const newer = await device()
  expect(await ask(newer)).toBe(0)
  expect(await ask(older)).toBe(99)
  await older.reads('AlertTip', '登录已经失效')
  // The host may log her in again while she plays.
  await newer.login('lan')
  expect(await ask(newer)).toBe(0)
  await older.tap('AlertTip.ok_b')
  await older.tap('StartScreen.start_g')
  await older.sees('MainScreen')
  // The answers have changed sides: the older device now gets 0, and the newer one 99, because it
  // was the last to lose its place.
  expect([await ask(older), await ask(newer)]).toEqual([0, 99])
})
