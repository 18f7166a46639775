import { expect, test } from 'vitest'
import { retrv } from '#core/facade/proxies'
import { Main } from '#core/Main'
import { OZ_ITEM } from '#core/names/named-items'
import { fronts } from '#core/tools/fronts'
import { get_item_num } from '#core/tools/owned'
import { enter } from '#dev/member/enter'
import type { Game } from '#dev/member/Game'
import { Other } from '#dev/member/Other'

const ENERGY = OZ_ITEM.jingli

async function to_challenge(game: Game): Promise<void> {
  await game.settle(6000)
  await game.tap('更多', '活动', '限时', '组队挑战')
  await game.settle(3500)
  await game.tap('ActyTeamServer.ok_b')
}

async function end_battle(game: Game): Promise<void> {
  await game.settle(2000)
  fronts.fresh_view('force_end', 'FightView')
  await game.settle(2000)
}

test('alone she opens a room, asks a friend in, and they fight twice from the same room', async () => {
  const game = await enter('act242')
  await to_challenge(game)
  await game.tap('创建房间', 'ActyTeamCreateRoom.create_b', 'ActyTeamRoomScreen.add_b', 'ActyTeamYQAlert > 邀请')
  expect(retrv('ActyTeamProxy').zudui_room).toHaveLength(2)
  await game.tap('ActyTeamYQAlert.close_b', 'ActyTeamChatMsgUI.chat_b')
  await game.type('ActyTeamChatAlert.input_et', '都带上汤勺')
  await game.tap('ActyTeamChatAlert.send_b')
  expect(game.text('ActyTeamChatAlert.list_ui')).toContain('都带上汤勺')
  await game.tap('ActyTeamChatAlert.back_b')
  const before = get_item_num(ENERGY)
  for (const _ of [1, 2]) {
    await game.tap('开始挑战')
    expect(game.shown).toContain('FightView')
    await end_battle(game)
    expect(game.text('FightResult2View')).toContain('组队挑战')
    await game.tap('FightResult2View.ok_b')
    expect(game.shown).toEqual(['ActyTeamRoomScreen'])
  }
  expect(get_item_num(ENERGY)).toBe(before - 20)
  await game.reload()
  expect(get_item_num(ENERGY)).toBe(before - 20)
  await game.tap('更多', '活动', '限时', '组队挑战')
  expect(game.shown).toEqual(['ActyTeamRoomScreen'])
})

test('her call for members fills the room', async () => {
  const game = await enter('act242')
  await to_challenge(game)
  await game.tap('创建房间', 'ActyTeamCreateRoom.create_b', 'ActyTeamRoomScreen.recruit_b')
  expect(retrv('ActyTeamProxy').zudui_room).toHaveLength(3)
  expect(game.text()).toMatch(/招募（\d+）/)
})

test('she follows an invitation, and the other member sees when she is ready', async () => {
  const game = await enter('act242a')
  const other = new Other(game, 'act242b')
  other.ask('CS_ZDTZ_CR_ROOM', { act_id: 242, stage: 1, zhaomu: -1 })
  other.say({ action: 'OZ_WEB_CREATE_TEAM', other: { czhero: 128 } })
  other.ask('CS_ZDTZ_INVITE', { act_id: 242, to_id: Main.USER_ID ?? 0 })
  other.tell('actyteam_yq')
  await to_challenge(game)
  await game.tap('yq_ui', `${other.player.name} > 接受`)
  expect(game.shown).toEqual(['ActyTeamRoomScreen'])
  await game.tap('start_b')
  expect(game.text()).toContain('已准备')
  other.ask('CS_ZDTZ_EXIT', { act_id: 242 })
  await game.settle()
  expect(game.shown).toEqual(['ActyTeamScreen'])
})
