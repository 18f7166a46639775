/*
 * Plays a member of a guild against the development server and checks what the proxies hold
 * afterwards. Scenes are set by changing the server's world or by fixing its answers with by_hand;
 * then requests or chat messages go out and the clock is stepped so that delayed work can happen.
 * Several tests set the word of the chat against the word of the game server, and only the latter
 * may change her state. Others cover reloads and answers that come late.
 */
import { expect, test, vi } from 'vitest'
import { receive } from '#core/chat/receive'
import { WebTool } from '#core/chat/WebTool'
import { AppConfig } from '#core/config/AppConfig'
import { retrv } from '#core/facade/proxies'
import { MSG_TYPE, OZ_WEB_CONST, WEB_NOTICE } from '#core/names/chat'
import { lingyao_team } from '#core/names/hero'
import { OZ_NETS } from '#core/names/nets'
import { light } from '#core/tools/dots'
import { fronts } from '#core/tools/fronts'
import { server_clock } from '#core/tools/server_clock'
import { Tools } from '#core/tools/Tools'
import { dismiss, guild_of } from '#dev/server/guilds'
import { ask, play } from '#dev/server/playing'
import { menagerie } from '#dev/server/spirits'
import { clock as time } from '#engine/clock'
import { founding, guild_look } from './outcomes'
import { trial_state } from './trials/rules'

const DAY = 86_400
/**
 * Two badges by id: the guild falls back to LASTING when TIMED has ended.
 */
const LASTING = 5
const TIMED = 22
/** So long a guild has the timed badge. */
const SPAN = 7 * DAY

// The ages lie a minute on either side of the span of 604800 seconds: at 604740 the timed badge is
// still worn, at 604860 it is not.
test.each([
  ['which lasts a little longer', SPAN - 60, TIMED],
  ['which has ended while she was away', SPAN + 60, LASTING],
])('a guild wears a timed badge, %s', (_, age, worn) => {
  const { server } = play('old1')
  const [player] = server.world.players
  const guild = player && guild_of({ world: server.world, player })
  if (!guild) throw new Error('She has no guild')
  guild.badge = TIMED
  guild.timed_badges = [{ logo_id: TIMED, time: server_clock.s_time - age, pro_logo: LASTING }]
  ask({ t: OZ_NETS.CS_UNION_MAIN })
  expect(retrv('UnionProxy').cur_huizhang).toBe(worn)
  // The end of the badge is handled in both cases. In the second the guild already wears the
  // lasting one, and that must not change.
  retrv('UnionProxy').auto_cb({ id: TIMED })
  expect(retrv('UnionProxy').cur_huizhang).toBe(LASTING)
})

test('news that are told once outlive a reload, until the court has told them or she is in another guild', () => {
  const { server } = play('m1')
  // News belong to the guild with this id; the last step asks with 8 instead.
  const gh_info = { id: 7, name: '听雨轩', zhiwei: [], logo: 1 }
  const main = { state: 1, gh_info, myinfo: { zhiwu: 2 } }
  const union = retrv('UnionProxy')
  /** The page is opened again, and asks anew. */
  const news_after_reload = (id = gh_info.id) => {
    // Blanks the fields as a new page would have them, so what is found later cannot simply have
    // been left there.
    Object.assign(union, { union_id: 0, zhiwei_info: undefined, gonggao_up: false, last_tanhe: undefined })
    // This answer carries no news, so any that appear were kept from before.
    server.by_hand({ CS_UNION_MAIN: { ...main, gh_info: { ...gh_info, id } } })
    ask({ t: OZ_NETS.CS_UNION_MAIN })
    return [union.zhiwei_info, union.gonggao_up, union.last_tanhe]
  }
  const news = { my_zhiwu: { zhiwu: '0,2' }, gonggao_up: 1, last_tanhe: { remark: 10, zhiwu: '甲,乙' } }
  // The flag comes as 1 and is held as true.
  const told = [news.my_zhiwu, true, news.last_tanhe]
  const nothing = [undefined, false, undefined]
  const hear = () => {
    server.by_hand({ CS_UNION_MAIN: { ...main, ...news } })
    ask({ t: OZ_NETS.CS_UNION_MAIN })
  }
  hear()
  // Two reloads in a row, because reading the news must not use them up.
  expect([news_after_reload(), news_after_reload()]).toEqual([told, told])
  union.end_news()
  expect(news_after_reload()).toEqual(nothing)
  // Told anew, since end_news has done away with the first. Otherwise the empty result for guild 8
  // would prove nothing.
  hear()
  expect(news_after_reload(8)).toEqual(nothing)
})

test('whatever hangs on her membership ends with it, once, and is gone after the next login too', () => {
  const { server, chat } = play('m1')
  const [player] = server.world.players
  if (!player) throw new Error('Nobody plays')
  // Gives her a line-up for the guild on the server, so that its loss can be seen.
  menagerie(player).teams[lingyao_team.ghsecret] = [1]
  WebTool.login()
  WebTool.web_add(MSG_TYPE.union)
  ask({ t: OZ_NETS.CS_LINGYAO_INFO }, { t: OZ_NETS.CS_UNION_MAIN }, { t: OZ_NETS.CS_UNION_MLIST })
  // A second member on the chat, who only speaks and ignores what is sent to her.
  const mate = chat.connect({ send() {}, close() {} })
  const say = (frame: object): void => {
    mate.hear(JSON.stringify({ type: MSG_TYPE.union, info: ['Mei', [1, 0], 1, 20, 1], ...frame }))
    time.step(1000)
  }
  // The mate logs in first and then joins the channel; her lines in held come after both.
  say({ action: OZ_WEB_CONST.OZ_WEB_LOGIN, user_id: 9001, sid: player.sid })
  say({ action: OZ_WEB_CONST.OZ_WEB_CHANNEL_ADD, channel_id: `union|${player.sid}|1` })
  const union = retrv('UnionProxy')
  const endings = vi.fn()
  // Also of what members give each other in an event.
  const dots = ['jiazu_jzsl', 'acty516_zl']
  union.endings.push(endings)
  // Says a new line at each call and then reports five things: chat heard, line-up, dots, members,
  // and how often the endings ran.
  const held = () => {
    say({ action: OZ_WEB_CONST.OZ_WEB_CHANNEL, content: '茶好了' })
    const heard = (retrv('ChatProxy').get_web_type_msg(MSG_TYPE.union) ?? []).length > 0
    const lineup = retrv('LingYaoProxy').get_team(lingyao_team.ghsecret).length > 0
    return [
      heard,
      lineup,
      dots.some((key) => Tools.get_tishi(key)),
      union.union_mlist.length > 0,
      endings.mock.calls.length,
    ]
  }
  for (const key of dots) light(key, true)
  // Everything must be there at first, or the false values below would show nothing.
  expect(held()).toEqual([true, true, true, true, 0])
  // The two further requests come when she is already out, and the endings must still have run
  // only once.
  ask({ t: OZ_NETS.CS_UNION_QUIT }, { t: OZ_NETS.CS_UNION_INIT }, { t: OZ_NETS.CS_UNION_MLIST })
  expect(held()).toEqual([false, false, false, false, 1])
  // Asks the server for the line-ups again: had they been cleared only on her side, they would now
  // return.
  ask({ t: OZ_NETS.CS_LINGYAO_INFO })
  expect(held()).toEqual([false, false, false, false, 1])
})

test('who says that she has been removed proves nothing: only the server ends her membership', () => {
  const { server } = play('m1')
  const [player] = server.world.players
  const guild = player && guild_of({ world: server.world, player })
  if (!guild) throw new Error('She has no guild')
  const hear = (): number | undefined => {
    // The same notice is used both times. It names her as removed, whether that is true or not.
    receive({ action: OZ_WEB_CONST.OZ_WEB_NOTICE, type: WEB_NOTICE.TIREN, user_id: 9001, to_id: player.user_id })
    time.step(6000)
    return retrv('UnionProxy').union_id
  }
  expect(hear()).toBe(guild.id)
  // Changes the server alone. She learns of it only through the notice that follows, and then
  // union_id is 0.
  dismiss(guild, player, server_clock.s_time)
  expect(hear()).toBe(0)
})

test('an answer that was on its way when she left does not bring her back, nor is she told of a removal', () => {
  const { server, floats, hush } = play('m1')
  server.faults.add(OZ_NETS.CS_UNION_MAIN, 'silent')
  // Sent before she quits and left unanswered for now, so its answer belongs to a membership that
  // is over by then.
  fronts.cs_data({ t: OZ_NETS.CS_UNION_MAIN })
  ask({ t: OZ_NETS.CS_UNION_QUIT })
  hush()
  time.step(60_000)
  expect(retrv('UnionProxy').union_id).toBe(0)
  // Asking for the members of a guild she has left must not raise a message either.
  ask({ t: OZ_NETS.CS_UNION_MLIST })
  expect(floats()).toEqual([])
})

// The scene is where she is when the answer arrives: still at the guild she is led in, elsewhere
// she is left in peace.
test.each([
  ['UnionScreen', [{ sname: 'UnionMainScreen' }]],
  ['MainScreen', []],
])('who has founded a guild has it although the answer comes late, in %s', (scene, led_to) => {
  const { server, bodies } = play('m1')
  ask({ t: OZ_NETS.CS_UNION_QUIT })
  const { told } = guild_look
  server.by_hand({
    CS_UNION_BUILD: { state: founding.done },
    CS_UNION_MAIN: { state: told, gh_info: { id: 77, name: '听雨轩', zhiwei: [], logo: 1 } },
    CS_UNION_DONATE_INFO: { state: told, gh_info: { level: 1 } },
  })
  // Holds back the answer to the founding, which leaves time to change the scene below.
  server.faults.add(OZ_NETS.CS_UNION_BUILD, 'silent')
  AppConfig.CURR_SCENE_ID = 'UnionScreen'
  fronts.cs_data({ t: OZ_NETS.CS_UNION_BUILD, name: '听雨轩', logo: 1, content: '' })
  time.step(100)
  AppConfig.CURR_SCENE_ID = scene
  time.step(60_000)
  // The guild is hers in both cases; only the change of scene differs.
  expect([retrv('UnionProxy').union_id, bodies('SCENE_CHANGE')]).toEqual([77, led_to])
})

test('a boss of the realm has escaped when the game server says so, and not because a member does', () => {
  const { server } = play('m1')
  // Starts from an empty queue, so only messages of this test are counted.
  retrv('ChatProxy')._msg_que[MSG_TYPE.union] = []
  const now = server_clock.s_time
  const boss = (boss_id: number, end_time: number) => ({ boss_id, hp: 5, time: now - 7200, end_time, gh_id: 1 })
  // By the server's word boss 101 has reached its end, 201 has 600 seconds left, and 301 is not
  // known at all.
  server.by_hand({ CS_UNIONMJ_MAIN: { state: guild_look.told, data: [boss(101, now), boss(201, now + 600)] } })
  // The member claims the escape of all three, and only the claim for 101 may be heard.
  for (const boss_id of [101, 201, 301]) {
    const other = { type: 'jzmjlose', name1: '怒蹄·普通', boss_id }
    receive({ action: OZ_WEB_CONST.OZ_WEB_CHANNEL, type: MSG_TYPE.union, user_id: 9001, time: now, content: '', other })
  }
  time.step(6000)
  const heard = retrv('ChatProxy').get_web_type_msg(MSG_TYPE.union) ?? []
  expect(heard.map(({ boss_id }) => boss_id)).toEqual([101])
})

test.each([
  ['uniontlkaiqi', { name3: '一重天' }, 'jiazu_jzsl_lxdl_1'],
  ['jzmjwin', { name1: '怒蹄·普通' }, 'jiazu_jzmj_mjcj_1'],
])('what waits for her since a member has done it (%s) calls her at home', (type, named, dot) => {
  const { server } = play('m1')
  // Put out first, so a lit dot at the end can only come from the message.
  light(dot, false)
  // The boss has no hp left but its time is still running, which fits the message of a victory.
  const boss = { boss_id: 101, hp: 0, time: server_clock.s_time - 60, end_time: server_clock.s_time + 600, gh_id: 1 }
  // One set of answers serves both rows.
  server.by_hand({
    CS_UNIONTL_MAIN: { state: trial_state.open, difficulty: 1, stage_id: 1, boss_hp: 5, num: 1 },
    CS_UNIONMJ_MAIN: { state: guild_look.told, data: [boss] },
    CS_UNIONMJ_ACHIVE: { state: guild_look.told, has_lq: [], my: [], data: [{ stage_id: 101, has_battle: 1 }] },
  })
  const other = { type, ...named }
  receive({
    action: OZ_WEB_CONST.OZ_WEB_CHANNEL,
    type: MSG_TYPE.union,
    user_id: 9001,
    time: server_clock.s_time,
    content: '',
    other,
  })
  time.step(6000)
  expect(!!Tools.get_tishi(dot)).toBe(true)
})
