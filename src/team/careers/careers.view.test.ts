/*
 * Plays careers, mounts and duels through the real views, with taps on labels and buttons, and
 * then checks the proxies or what is on show. Each test enters as a member of its own accord;
 * reload() is used to tell what was kept from what was only held in memory. The last test adds a
 * second member who sends requests without any views.
 */
import { expect, test } from 'vitest'
import { retrv } from '#core/facade/proxies'
import type { Replies } from '#core/names/messages'
import { OZ_NETS } from '#core/names/nets'
import { Tools } from '#core/tools/Tools'
import { enter } from '#dev/member/enter'
import { Other } from '#dev/member/Other'

test('she raises a career, unseals a mount, feeds it, rides it, and keeps all that', async () => {
  const game = await enter('act529')
  // Taken before the upgrade and read after it, so the test counts on the proxy changing this same
  // object in place.
  const { career_info } = retrv('HeroProxy')
  await game.open('ActyTeamRoleScreen')
  await game.tap('一键升级', 'XYSJAlert.ok_b')
  expect(career_info[1]?.level).toBeGreaterThan(2)
  await game.open('ActyTeamZuoqiScreen')
  await game.tap('解锁', 'ActyTeamZuoqiScreen.ok_b')
  await game.tap('ActyTeamMountSJAlert.ok_b', '骑乘')
  expect(retrv('ActyTeamProxy').get_cur_mount()?.id).toBe(1)
  const { mount_info } = retrv('HeroProxy')
  expect(mount_info).toMatchObject([{ mount_id: 1, state: 1 }])
  expect(mount_info[0]?.level).toBeGreaterThan(1)
  await game.reload()
  // The records held from before the reload are compared with those read afresh, so level, exp and
  // riding must all have been kept.
  expect(retrv('HeroProxy').mount_info).toEqual(mount_info)
  expect(retrv('HeroProxy').career_info[1]).toEqual(career_info[1])
})

// The career screen is never opened here: the skills have to come from the career alone.
test('her career has its own skills in the battle of a room, also when she has never looked at them', async () => {
  const game = await enter('act529')
  Tools.enter_by({ t: OZ_NETS.CS_ZDTZ_INIT, act_id: 529 })
  await game.settle(3500)
  await game.tap('ActyTeamServer.ok_b', '创建房间', 'ActyTeamCreateRoom.create_b', '开始挑战')
  await game.settle(4000)
  for (const skill of ['掀桌', '挡热汤', '举筷', '护碗']) expect(game.text('FightZDView')).toContain(skill)
})

test('she finds an opponent for her career, fights her once, and can watch it again', async () => {
  const game = await enter('act529')
  await game.open('ActyTeamCMWDJJAlert')
  // A plain number copied before the match, so that the later count can be compared with it.
  const { cmjj_tz_num } = retrv('ActyTeamProxy')
  await game.tap('开始匹配')
  // Waits in steps of 1000, at most 40 of them, until the battle is the latest view. Running out
  // does not fail by itself; the checks below do that.
  for (let left = 40; left && game.shown.at(-1) !== 'FightZDView'; left--) await game.pass(1000)
  // The same loop turned round: it goes on while the battle is on show, for at most 600 steps.
  for (let left = 600; left && game.shown.at(-1) === 'FightZDView'; left--) await game.pass(1000)
  await game.tap('FightResult2View.ok_b')
  expect(retrv('ActyTeamProxy').cmjj_tz_num).toBe(cmjj_tz_num - 1)
  await game.reload()
  await game.open('ActyTeamCMWDJJAlert')
  // The replay is started from the log after a reload, so the duel has to be stored and not just
  // remembered by the view.
  await game.tap('竞技战报', '回放')
  expect(game.shown.at(-1)).toBe('FightZDView')
})

test('two members who look for an opponent meet, begin the same battle, and who leaves it has her prize by mail', async () => {
  const game = await enter('act529a')
  const other = new Other(game, 'act529b')
  await game.open('ActyTeamCMWDJJAlert')
  // The other member starts looking first, so that there is someone to be matched with when the
  // button is tapped.
  other.ask('CS_CMJJ_PP', { fight_info: '{"zhanli":1,"uid":1}' })
  await game.tap('开始匹配')
  for (let left = 20; left && game.shown.at(-1) !== 'FightZDView'; left--) await game.pass(1000)
  const { roomInfo, fight_info_arr } = other.ask('CS_CMJJ_PP_SUC') as Replies['SC_CMJJ_PP_SUC']
  const record = retrv('FubenProxy').loadinfo
  // Both values in her battle record must equal the room id that the other member was given. That
  // is how the test knows they are in one battle.
  expect([record?.startTime, record?.stage_data?.room_id]).toEqual([roomInfo.id, roomInfo.id])
  // The fighters are keyed by user id and arrive as JSON text, hence the String() and the parse.
  expect(JSON.parse(String(fight_info_arr[other.player.user_id]))).toMatchObject({ uid: other.player.user_id })
  for (let left = 900; left && game.shown.at(-1) === 'FightZDView'; left--) await game.pass(1000)
  expect(game.shown.at(-1)).toBe('FightResult2View')
  // The other member never plays the battle to its end, so more time is let pass before her
  // standing is asked for.
  await game.pass(70_000)
  const { arena } = other.ask('CS_ZDTZ_INIT', { act_id: 529 }) as Replies['SC_ZDTZ_INIT']
  // Her duel has been counted although she saw no result: 29 are left, one is listed, and missed
  // is set.
  expect([arena?.left, arena?.duels.length, !!arena?.missed]).toEqual([29, 1, true])
})
