/*
 * Plays the team challenge from the menu to the result of a battle, as one player or with a second
 * one whom Other drives through the same server. The tests tap and read views as a player would,
 * and look into ActyTeamProxy where the screen alone doesn't tell, above all at zudui_room, the
 * members of her room. Time is simulated, so each step settles before its outcome is read.
 */
import { expect, test } from 'vitest'
import type { FightView } from '#battle/scene/FightView'
import { Binary } from '#core/chat/Binary'
import { chat_socket } from '#core/chat/socket'
import { retrv } from '#core/facade/proxies'
import { item } from '#core/growth/cost'
import { on_resume } from '#core/host/entries'
import { Main } from '#core/Main'
import { MSG_TYPE, OZ_WEB_CONST } from '#core/names/chat'
import { itemtype } from '#core/names/items'
import { OZ_ITEM } from '#core/names/named-items'
import { OZ_NETS } from '#core/names/nets'
import { fronts } from '#core/tools/fronts'
import { get_item_num } from '#core/tools/owned'
import { Tools } from '#core/tools/Tools'
import { LayerManager } from '#core/views/LayerManager'
import { enter } from '#dev/member/enter'
import type { Game } from '#dev/member/Game'
import { Other } from '#dev/member/Other'
import { give } from '#dev/server/give'
import { hero_of } from '#dev/server/handlers/heroes'

const ENERGY = OZ_ITEM.jingli

/**
 * Goes the way of a player: through the menus to the challenge, then past the popup of its
 * servers. The pauses let entry and the opening of the popup finish, or the taps would find
 * nothing.
 */
async function to_challenge(game: Game): Promise<void> {
  await game.settle(6000)
  await game.tap('更多', '活动', '限时', '组队挑战')
  await game.settle(3500)
  await game.tap('ActyTeamServer.ok_b')
}

/**
 * Forces the running battle to its end instead of waiting it out. FightView must already be open,
 * and the result view is up after the second pause.
 */
async function end_battle(game: Game): Promise<void> {
  await game.settle(2000)
  fronts.fresh_view('force_end', 'FightView')
  await game.settle(2000)
}

test('alone she opens a room, asks a friend in, and they fight twice from the same room', async () => {
  const game = await enter('act242')
  await to_challenge(game)
  // The friend accepts by herself, which is why the room has two members right after the tap.
  await game.tap('创建房间', 'ActyTeamCreateRoom.create_b', 'ActyTeamRoomScreen.add_b', 'ActyTeamYQAlert > 邀请')
  expect(retrv('ActyTeamProxy').zudui_room).toHaveLength(2)
  await game.tap('ActyTeamYQAlert.close_b', 'ActyTeamChatMsgUI.chat_b')
  await game.type('ActyTeamChatAlert.input_et', '都带上汤勺')
  await game.tap('ActyTeamChatAlert.send_b')
  expect(game.text('ActyTeamChatAlert.list_ui')).toContain('都带上汤勺')
  await game.tap('ActyTeamChatAlert.back_b')
  const before = get_item_num(ENERGY)
  // The second round starts from the room to which the first one's result returned her, without
  // making a new one.
  for (const _ of [1, 2]) {
    await game.tap('开始挑战')
    expect(game.shown).toContain('FightView')
    await end_battle(game)
    expect(game.text('FightResult2View')).toContain('组队挑战')
    await game.tap('FightResult2View.ok_b')
    expect(game.shown).toEqual(['ActyTeamRoomScreen'])
  }
  // Two battles at 60 each make 120, so the owner pays once for every battle.
  expect(get_item_num(ENERGY)).toBe(before - 120)
  // Reading the count again after a reload shows that the server took the energy too, not just the
  // client.
  await game.reload()
  expect(get_item_num(ENERGY)).toBe(before - 120)
  await game.tap('更多', '活动', '限时', '组队挑战')
  // The room has outlived the reload: the menu leads straight into it, with no popup of servers
  // between.
  expect(game.shown).toEqual(['ActyTeamRoomScreen'])
})

test('she can read what a challenge asks for, and in a room how its boss fights', async () => {
  const game = await enter('act242')
  await to_challenge(game)
  expect(game.text()).toContain('先坐下的不许先跑')
  await game.tap('创建房间', 'ActyTeamCreateRoom.create_b', 'about_b')
  expect(game.text('TextTip')).toContain('帮手会跟着它一起上')
})

test('her call for members fills the room, when no player has come for half a minute', async () => {
  const game = await enter('act242')
  await to_challenge(game)
  await game.tap('创建房间', 'ActyTeamCreateRoom.create_b', 'ActyTeamRoomScreen.recruit_b')
  expect(retrv('ActyTeamProxy').zudui_room).toHaveLength(1)
  // Passes well beyond the half minute after which the call brings in others; the room goes from
  // one member to three.
  await game.pass(50_000)
  expect(retrv('ActyTeamProxy').zudui_room).toHaveLength(3)
  expect(game.text()).toMatch(/招募（\d+）/)
})

test('she follows an invitation, and the other member sees when she is ready', async () => {
  const game = await enter('act242a')
  const other = new Other(game, 'act242b')
  other.ask('CS_ZDTZ_CR_ROOM', { act_id: 242, stage: 1, zhaomu: -1 })
  other.say({ action: 'OZ_WEB_CREATE_TEAM', other: { czhero: 128 } })
  // The room is made and the invitation sent before she opens the challenge, so she finds it
  // waiting there.
  other.ask('CS_ZDTZ_INVITE', { act_id: 242, to_id: Main.USER_ID ?? 0 })
  other.tell('actyteam_yq')
  await to_challenge(game)
  await game.tap('yq_ui', `${other.player.name} > 接受`)
  expect(game.shown).toEqual(['ActyTeamRoomScreen'])
  await game.tap('start_b')
  expect(game.text()).toContain('已准备')
  // The owner's leaving ends the room for the guest as well, and she falls back to the challenge's
  // screen.
  other.ask('CS_ZDTZ_EXIT', { act_id: 242 })
  await game.settle()
  expect(game.shown).toEqual(['ActyTeamScreen'])
})

test('an invitation that can lead into no room any more goes with its event', async () => {
  const game = await enter('act297_ending')
  Tools.enter_by({ t: OZ_NETS.CS_ZDTZ_INIT, act_id: 297 })
  await game.settle(3500)
  await game.tap('ActyTeamServer.ok_b', 'yq_ui')
  // Read before the long wait, to prove that the invitation was there at first; otherwise its
  // absence at the end would prove nothing.
  const accepts = game.sees('接受')
  await game.settle(100_000)
  expect([accepts, game.sees('接受'), game.sees('yq_ui')]).toEqual([true, false, false])
})

test('she fights the owner’s battle to its end, although the room is over meanwhile', async () => {
  const game = await enter('act242a')
  const other = new Other(game, 'act242b')
  const { room_id } = other.ask('CS_ZDTZ_CR_ROOM', { act_id: 242, stage: 1, zhaomu: 0 })
  other.say({ action: 'OZ_WEB_CREATE_TEAM', other: { czhero: 128 } })
  await to_challenge(game)
  Tools.cs_data({ t: OZ_NETS.CS_ZDTZ_JOIN_ROOM, act_id: 242, room_id: Number(room_id) })
  await game.settle()
  // Sends the start of a battle in two ways, as the owner's client does: the request to the
  // server, and the packed battle over the team's channel.
  const begin = (): void => {
    const packed = Binary.lzw_compress(JSON.stringify({ stage_data: { room_id }, startTime: 5 }))
    other.ask('CS_ZDTZ_FIGHT_TZ', { act_id: 242, room_id: Number(room_id), detail: packed })
    other.say({ action: 'OZ_WEB_FIGHT_TEAM', other: packed })
  }
  begin()
  await game.settle()
  // She isn't ready yet, so the first start must not pull her into a battle.
  expect(game.shown).toEqual(['ActyTeamRoomScreen'])
  await game.tap('start_b')
  begin()
  await game.settle()
  // Keeps the running performance, to compare it by identity after the start comes a second time
  // and the owner has left.
  const { performance } = game.part<FightView>('FightView')
  begin()
  other.ask('CS_ZDTZ_EXIT', { act_id: 242 })
  await game.settle(2000)
  // The same object means that the battle was neither restarted by the repeated start nor torn
  // down with the room.
  expect(game.part<FightView>('FightView').performance).toBe(performance)
  await end_battle(game)
  await game.tap('FightResult2View.ok_b')
  await game.settle(2000)
  // With the room gone, the result leads to the challenge's screen and not back to the room.
  expect(game.shown).toEqual(['ActyTeamScreen'])
})

test('whoever leaves the room by any way has left it; the chat leads back to it', async () => {
  const game = await enter('act242-214')
  await to_challenge(game)
  await game.tap('创建房间', 'ActyTeamCreateRoom.create_b')
  await game.open('ChatScreen')
  await game.tap('ChatScreen.tx_ui', 'ChatTxView.look_b', 'OtherScreen.back_b', 'ChatScreen.back_b')
  // Looking at a player from the chat and coming back is no leaving: the room is shown again, and
  // she is still its one member.
  expect([game.shown, retrv('ActyTeamProxy').zudui_room.length]).toEqual([['ActyTeamRoomScreen'], 1])
  await game.open('MainScreen')
  await game.tap('更多', '活动', '组队挑战')
  // Had she still been in the room, the menu would have led her into it, as it does after a
  // reload.
  expect(game.shown).toEqual(['ActyTeamScreen'])
  await game.tap('创建房间', 'ActyTeamCreateRoom.create_b')
  await game.open('ChatScreen')
  await game.tap('家族', 'ChatScreen.assembly_b', 'UnionAssemblyScreen.back_b')
  // Going back from the assembly ends at the family's screen, so this way out of the chat has left
  // the room too.
  expect(game.shown).toEqual(['UnionMainScreen'])
  await game.open('MainScreen')
  await game.tap('更多', '活动', '组队挑战')
  expect(game.shown).toEqual(['ActyTeamScreen'])
  await game.tap('创建房间', 'ActyTeamCreateRoom.create_b')
  // The device has cut her line while the page slept.
  chat_socket.logout()
  // The resume finds the line cut and the room can't be kept, so she ends on the challenge's
  // screen.
  on_resume((view) => LayerManager.popedView.has(view))
  await game.settle()
  expect(game.shown).toEqual(['ActyTeamScreen'])
})

test.each([
  ['the page of a player', ['OtherScreen']],
  ['the red packets of the chat', ['ChatScreen', 'ActyHBScreen']],
] as const)('who goes on from %s to somewhere else has left her room', async (_, way) => {
  const game = await enter('act242-60')
  await to_challenge(game)
  await game.tap('创建房间', 'ActyTeamCreateRoom.create_b')
  // Opens the scenes one on top of the other before the jump to the main screen, so that she
  // leaves from the last of them and not from the room itself.
  for (const scene of way) await game.open(scene)
  await game.open('MainScreen')
  await game.tap('更多', '活动', '组队挑战')
  expect(game.shown).toEqual(['ActyTeamScreen'])
})

test('who looks at another member of her room, and talks with her, is still in it', async () => {
  const game = await enter('act242a')
  const other = new Other(game, 'act242b')
  await to_challenge(game)
  await game.tap('创建房间', 'ActyTeamCreateRoom.create_b')
  const { cur_room_id: room_id } = retrv('ActyTeamProxy')
  // The join goes through the server first and is then announced on the channel, in the order in
  // which a real member's client would do it.
  other.ask('CS_ZDTZ_JOIN_ROOM', { act_id: 242, room_id })
  other.say({ action: OZ_WEB_CONST.OZ_WEB_JOIN_TEAM, other: { czhero: 128 } })
  other.say({ action: OZ_WEB_CONST.OZ_WEB_CHANNEL_ADD, type: MSG_TYPE.xteam, channel_id: room_id })
  const info = [other.player.name, [1, 0], 1, 60, 1]
  other.say({ action: OZ_WEB_CONST.OZ_WEB_CHANNEL, type: MSG_TYPE.xteam, content: '来了', other: 'xteam_lt', info })
  await game.tap('ActyTeamChatMsgUI.chat_b', 'ActyTeamChatAlert.tx_ui', 'look_b', 'OtherScreen.back_b')
  expect(game.shown).toEqual(['ActyTeamRoomScreen', 'ActyTeamChatAlert'])
  // This time she goes on from the other's page into a talk, and back from there must still lead
  // to the room.
  await game.tap('ActyTeamChatAlert.tx_ui', 'look_b', 'OtherScreen.chat_b', 'ChatScreen.back_b')
  expect(game.shown[0]).toBe('ActyTeamRoomScreen')
  expect(retrv('ActyTeamProxy').zudui_room).toHaveLength(2)
})

test('the awakening of the hero whom the boss dreads is told, and helps whomever she sends', async () => {
  const DREADED = 549
  const game = await enter('act242', {
    prepare(visit) {
      give(visit, [{ type: itemtype.HERO, id: DREADED, num: 1 }])
      const hero = hero_of(visit.player, { mid: DREADED })
      // Sets two awakening stars on the hero before she enters; the tip and the fighter's csstar
      // are both expected to follow from this.
      if (hero) hero.csjx = { 1: { form: 1, status: 1, star: 2 } }
    },
  })
  await to_challenge(game)
  await game.tap('克敌')
  expect(game.text()).toContain('觉醒2星')
  // Each star is worth 200 life and 20 attack here: two make 400 and 40, and the third would make
  // 600 and 60.
  expect(game.text()).toContain('当前：生命+400、攻击+40')
  expect(game.text()).toContain('3星：生命+600、攻击+60')
  await game.tap('创建房间', 'ActyTeamCreateRoom.create_b')
  // The stars count for the hero she sends, though that need not be the dreaded one.
  expect(retrv('ActyTeamProxy').zudui_room[0]?.zd_info).toMatchObject({ csstar: 2 })
})

test('on the six paths she gives one prize for another, and is asked before she takes back the same', async () => {
  const game = await enter('act297', { prepare: (visit) => give(visit, [item(901, 20), item(1136, 2)]) })
  Tools.enter_by({ t: OZ_NETS.CS_ZDTZ_INIT, act_id: 297 })
  await game.settle(3500)
  await game.tap('ActyTeamServer.ok_b', '兑换', '兑换 > 自选', '晨读小抄', '选这个')
  await game.tap('take_ui', '齐整沙漏', '选这个')
  // Counts the item given and the item taken together, so that one comparison covers both sides of
  // the swap.
  const counts = () => [901, 1136].map((id) => get_item_num(id))
  const [books = 0, glasses = 0] = counts()
  expect(game.text('ActyTeamLDDHAlert')).toContain(`拥有：${books}`)
  await game.tap('swap_b')
  // One swap takes 10 of item 901 and gives 2 of item 1136. The check is against the counts read
  // before, as the account may own some already.
  expect(counts()).toEqual([books - 10, glasses + 2])
  await game.tap('PRewardAlert > 确定')
  expect(game.text('ActyTeamLDDHAlert')).toContain(`拥有：${books - 10}`)
  // Now the thing to take is the one she has just given, so a question comes up first. She
  // declines it, and the counts stay as they were even after a reload.
  await game.tap('take_ui', '晨读小抄', '选这个', 'swap_b')
  expect(game.text()).toContain('晨读小抄')
  await game.tap('AlertView > 取消')
  await game.reload()
  expect(counts()).toEqual([books - 10, glasses + 2])
})

test('however she leaves the list of rooms, the next one is whole again', async () => {
  const game = await enter('act242')
  await to_challenge(game)
  await game.tap('list_b', 'filter_b', 'ActyTeamSXAlert.paged.list.0', 'pick_b')
  expect(retrv('ActyTeamProxy').team_sx).toBeGreaterThan(0)
  // Leaves by a jump to another screen, without closing the list, and the filter must still be
  // back at 0.
  await game.open('MainScreen')
  expect(retrv('ActyTeamProxy').team_sx).toBe(0)
})
