/*
 * Plays the challenge rooms from both sides: the page under test asks through its proxies, while a
 * second player, Other, acts on the same development server and chat. Time moves only by
 * clock.step, so whatever comes by chat or timer shows after a step. Most cases open or join a
 * room, let the other side act and then read the member list, the room's number, and the scenes
 * and pop-ups that the page has announced. One case replaces the server's answers by fixed ones
 * and feeds the chat frames by hand.
 */
import { expect, test } from 'vitest'
import { Binary } from '#core/chat/Binary'
import { sockets } from '#core/chat/socket'
import { WebTool } from '#core/chat/WebTool'
import { retrv } from '#core/facade/proxies'
import { OZ_WEB_CONST } from '#core/names/chat'
import { OZ_ITEM } from '#core/names/named-items'
import { OZ_NETS } from '#core/names/nets'
import { OZ_NOTICE } from '#core/names/notices'
import { Other } from '#dev/member/Other'
import { chat_of, connect } from '#dev/server/connect'
import { heroes } from '#dev/server/handlers/heroes'
import { manner, residents } from '#dev/server/others'
import { ask, play } from '#dev/server/playing'
import { called_to } from '#dev/server/room_members'
import { clock } from '#engine/clock'

const FEAST = 242
const SIX_PATHS = 297
const challenge = () => retrv('ActyTeamProxy')
const members = () => challenge().zudui_room.map(({ user_name, readystate }) => [user_name, readystate])

/** A member of the challenge with her chat, and another one who plays on the same servers. */
function meet(act = FEAST) {
  // The order matters: the page is connected before it logs in to the chat, and the second gives
  // that login time to finish before the other player arrives.
  const { server } = play(`act${act}a`)
  const page = connect(server, chat_of(server))
  WebTool.login()
  clock.step(1000)
  const other = new Other({ server, page }, `act${act}b`)
  // A scene change is announced either as a bare name or as an object with sname; both are reduced
  // to the name, so that the tests can compare plain lists.
  const scenes = () => page.bodies(OZ_NOTICE.SCENE_CHANGE).map((to) => (typeof to === 'object' ? to.sname : to))
  return { server, page, other, scenes }
}

const create = { t: OZ_NETS.CS_ZDTZ_CR_ROOM, act_id: FEAST, stage: 1, zhaomu: 0 }

test('who opens a room is led into it once, and a willing resident follows her invitation', () => {
  const { server, scenes } = meet()
  const guest = residents(server.world).find((player) => manner(player) === 'willing')
  ask(create)
  expect([members().length, scenes()]).toEqual([1, ['ActyTeamRoomScreen']])
  ask({ t: OZ_NETS.CS_ZDTZ_INVITE, to_id: guest?.user_id ?? 0, act_id: FEAST })
  expect(members()).toEqual([
    ['云初', 1],
    [guest?.name, 1],
  ])
  // The guest's arrival brings a new member list, but only the first list of a room may open its
  // screen.
  expect(scenes()).toHaveLength(1)
})

test('a member sees each change of the room, until its owner sends her away', () => {
  const { other, scenes } = meet()
  const { room_id } = other.ask('CS_ZDTZ_CR_ROOM', { act_id: FEAST, stage: 1, zhaomu: 0 })
  // Opening a room takes two steps, one to the game server and one to the chat. The second tells
  // which hero the owner brings.
  other.say({ action: OZ_WEB_CONST.OZ_WEB_CREATE_TEAM, other: { czhero: 128 } })
  ask({ t: OZ_NETS.CS_ZDTZ_JOIN_ROOM, act_id: FEAST, room_id: Number(room_id) })
  // The owner counts as ready from the start and a guest does not, hence 1 and 0.
  expect(members().map(([, ready]) => ready)).toEqual([1, 0])
  ask({ t: OZ_NETS.CS_ZDTZ_READY, act_id: FEAST })
  expect(members().map(([, ready]) => ready)).toEqual([1, 1])
  // She joined second, so seat 1 is hers.
  other.ask('CS_ZDTZ_TC', { act_id: FEAST, to_id: challenge().zudui_room[1]?.uid ?? 0 })
  clock.step(1000)
  expect([challenge().cur_room_id, members()]).toEqual([0, []])
  // Losing the room empties the state but changes no scene: the single entry is still the one from
  // her joining.
  expect(scenes()).toEqual(['ActyTeamRoomScreen'])
  // Whoever was sent away cannot come back to the same room, so its number stays 0.
  ask({ t: OZ_NETS.CS_ZDTZ_JOIN_ROOM, act_id: FEAST, room_id: Number(room_id) })
  expect(challenge().cur_room_id).toBe(0)
})

test('a resident begins when all are ready, and everybody who was there may report the battle', () => {
  const { page } = meet()
  // Without a room_id the server picks a room for her.
  ask({ t: OZ_NETS.CS_ZDTZ_JOIN_ROOM, act_id: FEAST })
  const room_id = challenge().cur_room_id
  expect(room_id).toBeGreaterThan(0)
  ask({ t: OZ_NETS.CS_ZDTZ_READY, act_id: FEAST })
  // Six seconds are enough for the resident who owns the room to begin once she is ready.
  clock.step(6000)
  const [battle] = page.bodies(OZ_NOTICE.POP_VIEW).filter(({ name }) => name === 'FightView')
  expect(battle?.param).toMatchObject({ huifang: 0, stage_data: { room_id } })
  // A battle uses up the readiness, both in the member list and in her own flag; she has to say it
  // again for the next one.
  expect(challenge().zudui_room.find(({ uid }) => uid === page.server.world.players[0]?.user_id)?.readystate).toBe(0)
  expect(challenge().cur_readystate).toBe(0)
})

test('what a page says counts for its own seat alone, and only the owner begins', () => {
  const { other, page } = meet()
  ask(create)
  const room_id = challenge().cur_room_id
  const zd_info = { special_add: { AD: 1e12 }, csstar: 30, item_chose: { [OZ_ITEM.hzsf]: 2 } }
  // Every field here is a claim of the other page: a foreign uid and name, a huge strength and
  // bonuses. Only the hero, 128, is a choice that a member may make.
  const forged = { uid: 1, user_name: '别人', zhanli: 1e12, csjj: 1e9, czhero: 128, zd_info }
  other.say({ action: OZ_WEB_CONST.OZ_WEB_JOIN_TEAM, other: forged })
  clock.step(100)
  // The other player has no seat yet, so her words add none.
  expect(members()).toHaveLength(1)
  other.ask('CS_ZDTZ_JOIN_ROOM', { act_id: FEAST, room_id })
  other.say({ action: OZ_WEB_CONST.OZ_WEB_JOIN_TEAM, other: forged })
  clock.step(100)
  const seen = challenge().zudui_room[1]
  // With a seat, the same message brings in the hero, while uid and name remain those of the
  // player who sent it.
  expect([seen?.uid, seen?.user_name, seen?.czhero]).toEqual([other.player.user_id, other.player.name, 128])
  expect(seen?.zhanli).toBeLessThan(1e12)
  // The claimed 1e12, 30 and 2 all arrive as 0.
  expect(seen).toMatchObject({
    csjj: 0,
    zd_info: { special_add: { AD: 0 }, csstar: 0, item_chose: { [OZ_ITEM.hzsf]: 0 } },
  })
  // She is a guest in this room, so her call to begin must open no battle.
  other.say({ action: OZ_WEB_CONST.OZ_WEB_FIGHT_TEAM, other: '' })
  clock.step(100)
  expect(page.bodies(OZ_NOTICE.POP_VIEW).filter(({ name }) => name === 'FightView')).toEqual([])
})

test('what is said of others moves her nowhere', () => {
  const { other, page } = meet()
  const { room_id } = other.ask('CS_ZDTZ_CR_ROOM', { act_id: FEAST, stage: 1, zhaomu: 0 })
  other.say({ action: OZ_WEB_CONST.OZ_WEB_CREATE_TEAM, other: { czhero: 128 } })
  ask({ t: OZ_NETS.CS_ZDTZ_JOIN_ROOM, act_id: FEAST, room_id: Number(room_id) })
  const before = members()
  const chat = retrv('ChatProxy')
  // Copies of the real members, with their own uids but another teamid and marked as ready. If the
  // room were not compared, they would overwrite the seats and her readiness.
  const strangers = challenge().zudui_room.map((member) => ({ other: { ...member, teamid: 999 }, readyStatus: 1 }))
  // A start frame carries its JSON compressed. This one names her own room, yet she has not said
  // that she is ready.
  const start = Binary.lzw_compress(JSON.stringify({ stage_data: { room_id }, startTime: 5 }))
  chat.on_zudui_info(strangers)
  chat.zudui_fight({ action: '', other: start })
  // One frame names a room that is not hers, the other a uid without a seat; neither may empty the
  // room.
  for (const frame of [{ room_id: 999 }, { uid: 901 }]) chat.zdtz_out_room({ action: '', ...frame })
  chat.zdtz_destroy_room({ action: '', room_id: 999 })
  clock.step(2000)
  expect([members(), challenge().cur_room_id, challenge().cur_readystate]).toEqual([before, Number(room_id), 0])
  expect(page.bodies(OZ_NOTICE.POP_VIEW).filter(({ name }) => name === 'FightView')).toEqual([])
})

/** A room as the chat of another server tells it: who has said that she is ready stays so, and frames name no room. */
test('she follows an owner from battle to battle, until the room is over or has no owner', () => {
  const { page, scenes } = meet()
  const room = {
    state: 10,
    act_id: FEAST,
    act_open_id: 24_200,
    room_id: 77,
    mid: 128,
    stage: 1,
    zhaomu: 0,
    room_host: 901,
  }
  // Fixed answers take the place of the server's handlers. The join names 901 as room_host, which
  // makes 901 the owner in the page's eyes.
  page.server.by_hand({
    CS_ZDTZ_JOIN_ROOM: room,
    CS_ZDTZ_READY: { state: 1 },
    CS_ZDTZ_EXIT: { state: 1 },
    CS_ZDTZ_INIT: { state: 1 },
  })
  const chat = retrv('ChatProxy')
  const enter = (...others: number[]): void => {
    ask({ t: OZ_NETS.CS_ZDTZ_JOIN_ROOM, act_id: FEAST, room_id: 77 })
    const own = challenge().get_room_member(128)
    // Guests are copies of her own record under other uids, placed before her. Called without
    // arguments, enter tells a list that holds only herself, and so no owner.
    const guests = others.map((uid) => ({ ...own, uid, fangzhu: { name: uid, stage: 1, zhaomu: 0 } }))
    chat.on_zudui_info([...guests, own].map((other) => ({ other, readyStatus: 1 })))
    clock.step(4000)
  }
  const battles = () => page.bodies(OZ_NOTICE.POP_VIEW).filter(({ name }) => name === 'FightView').length
  const begin = (startTime: number, user_id?: number): void =>
    chat.zudui_fight({
      action: '',
      user_id,
      other: Binary.lzw_compress(JSON.stringify({ stage_data: { room_id: 77 }, startTime })),
    })
  enter(901)
  // The second start with time 5 repeats the first and is dropped, while 300 is a new battle. The
  // start at 600 comes from 902, who is not the owner, so two battles remain.
  for (const startTime of [5, 5, 300]) begin(startTime)
  begin(600, 902)
  expect([battles(), scenes()]).toEqual([2, ['ActyTeamRoomScreen']])
  chat.zdtz_destroy_room({ action: '' })
  expect(challenge().cur_room_id).toBe(0)
  // Nobody has said which room is over: the game server must not believe that she sits in hers.
  const exits = () => page.sent(OZ_NETS.CS_ZDTZ_EXIT).map(({ end }) => end)
  expect(exits()).toEqual(['1'])
  // Owner 901 is absent from this list, so open_room sends the exit with end 1 and loses the room
  // before a scene is changed. That accounts for the second exit and for the count of scenes
  // staying at 1.
  enter()
  expect(exits()).toEqual(['1', '1'])
  expect([challenge().cur_room_id, scenes().length]).toEqual([0, 1])
})

test('whoever names a hero that she has not brings one of her own to the six paths', () => {
  const { other } = meet(SIX_PATHS)
  const own = heroes(other.player)
  const all = [...own]
  const called = called_to(SIX_PATHS * 100)
  const { room_id } = other.ask('CS_ZDTZ_CR_ROOM', { act_id: SIX_PATHS, stage: 101, zhaomu: 0 })
  other.say({ action: OZ_WEB_CONST.OZ_WEB_CREATE_TEAM, other: { czhero: 128 } })
  ask({ t: OZ_NETS.CS_ZDTZ_JOIN_ROOM, act_id: SIX_PATHS, room_id: Number(room_id) })
  for (const only of called) {
    // The list is changed in place, because a new array would leave the server's own untouched.
    // She keeps one of the called heroes and all that are not called.
    own.splice(0, own.length, ...all.filter(({ mid }) => mid === only || !called.includes(mid)))
    // Names a called hero whom she has just lost; the seat must show the only called one left to
    // her.
    other.say({ action: OZ_WEB_CONST.OZ_WEB_UPDATA_TEAMINFO, other: { czhero: called.find((mid) => mid !== only) } })
    clock.step(100)
    expect(challenge().zudui_room[0]?.czhero).toBe(only)
  }
})

test('whoever has slept for long hears what has become of her room, and of the battle that she has missed', () => {
  const { other, page } = meet()
  const sleep = (meanwhile: () => void): void => {
    const { open } = sockets
    // The dead socket has to be in place before the cut, or the page could connect again at once
    // and miss nothing. After 310 s the real one returns, and 90 s more let the page find its way
    // back.
    sockets.open = () => ({ send() {}, close() {} })
    page.chat.cut()
    meanwhile()
    clock.step(310_000)
    sockets.open = open
    clock.step(90_000)
  }
  const { room_id } = other.ask('CS_ZDTZ_CR_ROOM', { act_id: FEAST, stage: 1, zhaomu: 0 })
  other.say({ action: OZ_WEB_CONST.OZ_WEB_CREATE_TEAM, other: { czhero: 128 } })
  ask({ t: OZ_NETS.CS_ZDTZ_JOIN_ROOM, act_id: FEAST, room_id: Number(room_id) })
  ask({ t: OZ_NETS.CS_ZDTZ_READY, act_id: FEAST })
  sleep(() => {
    // The whole battle, from its start to its report, passes while her page is cut off.
    const begun = other.ask('CS_ZDTZ_FIGHT_TZ', { act_id: FEAST, room_id: Number(room_id), detail: 'x' })
    const told = other.ask('CS_ZDTZ_FIGHT_UP', { act_id: FEAST, room_id: Number(room_id), sl: 'succ', damage: 1 })
    expect([begun.state, told.state]).toEqual([5, 5])
  })
  // The room has outlived the sleep with both members, but the battle has used up her readiness.
  expect([members().length, challenge().cur_readystate]).toEqual([2, 0])
  ask({ t: OZ_NETS.CS_ZDTZ_INIT, act_id: FEAST })
  // The detail is the text that the owner gave when she began, so the missed battle can still be
  // shown.
  expect(challenge().detail).toBe('x')
  sleep(() => other.ask('CS_ZDTZ_EXIT', { act_id: FEAST }))
  // The owner left during the sleep; the page learns it on its return, clears the room and tells
  // her that it was dissolved.
  expect([challenge().cur_room_id, page.floats().at(-1)]).toEqual([0, '该房间已解散'])
})

test('a room ends for all with its time, or when its owner goes', () => {
  const { other } = meet()
  const enter = () => {
    const { room_id } = other.ask('CS_ZDTZ_CR_ROOM', { act_id: FEAST, stage: 1, zhaomu: 0 })
    other.say({ action: OZ_WEB_CONST.OZ_WEB_CREATE_TEAM, other: { czhero: 128 } })
    ask({ t: OZ_NETS.CS_ZDTZ_JOIN_ROOM, act_id: FEAST, room_id: Number(room_id) })
    return challenge().cur_room_id
  }
  expect(enter()).toBeGreaterThan(0)
  other.ask('CS_ZDTZ_EXIT', { act_id: FEAST })
  clock.step(100)
  expect(challenge().cur_room_id).toBe(0)
  expect(enter()).toBeGreaterThan(0)
  // Nobody leaves this time: 901 s, a second more than a quarter of an hour, end the room by
  // themselves.
  clock.step(901_000)
  expect(challenge().cur_room_id).toBe(0)
})
