/** The guild's tracks, puppet, trial, realm and assembly with answers as the game's own server writes them. */
import { beforeEach, expect, onTestFinished, test, vi } from 'vitest'
import { WebTool } from '#core/chat/WebTool'
import { retrv } from '#core/facade/proxies'
import { Main } from '#core/Main'
import { OZ_COMMON } from '#core/names/common'
import { OZ_NETS } from '#core/names/nets'
import { Lang } from '#core/tables/Lang'
import { fronts } from '#core/tools/fronts'
import { get_item_num } from '#core/tools/owned'
import { texts } from '#core/tools/texts'
import { ask, type Playing, play } from '#dev/server/playing'
import { clock } from '#engine/clock'
import { event_text, guild_event } from './events'
import { address_of, WHEEL_GIFTS } from './gifts/channels'
import { GUILD_SHOP } from './joining'
import { acceptance, removal } from './outcomes'
import { closed_roster } from './roster'

/** A Wednesday at two in the afternoon. */
const WEDNESDAY = Date.UTC(2026, 11, 30, 6)

/**
 * Looked up anew on each call, so a test that starts a second page reads the proxy registered at
 * that moment. The topics join this one proxy, which is why tracks, puppet, trial and gifts are
 * all read from it.
 */
const union = () => retrv('UnionProxy')
/**
 * Reads the first line-up, so heroes and line-up have to be asked for before two readings can be
 * compared.
 */
const power = () => retrv('HeroProxy').get_fightPower({ team_id: 1 })

/**
 * Nine of one thing. Tests put it into an answer and expect it back in a result view, once or
 * added up.
 */
const PRIZE = [{ type: 2, id: 0, shuliang: 9 }]

let page: Playing

// A fresh page for each test keeps answers written by hand, and dots already lit, from leaking
// into the next. The fixed clock matters too: the puppet's weekdays 1 and 2 have to lie behind
// her.
beforeEach(() => {
  page = play('m1', WEDNESDAY)
})

test('experience gives the tracks their levels, and those make her heroes stronger', () => {
  // Answers are keyed by the question that calls for them. Track 8 starts at 499 and the donation
  // brings it to 549, so this single gift carries it over a level.
  page.server.by_hand({
    CS_UNION_DONATE_INFO: { state: 1, jiazubi: 90, has_jx: 2, gh_info: { level: 4, exp1: 100, exp7: 2000, exp8: 499 } },
    CS_UNION_DONATE: {
      state: 7,
      type: 8,
      jiazubi: 140,
      myinfo: { count: 50, lj_hy: 500 },
      gh_up: { exp8: 549 },
    },
  })
  // Heroes and line-up come first because power() needs them; the tracks come before the donation
  // so that there is a lower level to compare with.
  ask({ t: OZ_NETS.CS_HERO_INFO }, { t: OZ_NETS.CS_QUEUE_INFO, team_id: 1 }, { t: OZ_NETS.CS_UNION_DONATE_INFO })
  // Track 12 is not in the answer at all and still counts as level 1, not 0.
  expect([1, 7, 8, 12].map((track) => union().track_lv(track))).toEqual([4, 3, 1, 1])
  const before = power()
  ask({ t: OZ_NETS.CS_UNION_DONATE, type: 8, juanx: 8, num: 1 })
  // The coins are the answer's new total, 140, not a sum made here. The donations are counted on
  // by one, from has_jx 2 to 3, since the answer to a donation does not give their number.
  expect([union().track_lv(8), union().user_jiazubi, union().has_juanxian]).toEqual([2, 140, 3])
  expect(power()).toBeGreaterThan(before)
})

test('a day without donations may go unsaid, and a purchase may only be confirmed', () => {
  page.server.by_hand({
    CS_UNION_DONATE_INFO: { state: 1, gh_info: { level: 4 } },
    CS_UNION_SHOP: { state: 1, wupin: [3, 7], has_buy: 2 },
    CS_UNION_SHOP_DH: { state: 2 },
  })
  const shop = retrv('ShopProxy').keepers.get(GUILD_SHOP) ?? expect.fail()
  // shop.buy(7) is evaluated with the other arguments, before any question goes out: it only
  // builds the question, which is then asked last.
  ask({ t: OZ_NETS.CS_UNION_DONATE_INFO }, { t: OZ_NETS.CS_UNION_SHOP }, shop.buy(7))
  // Without has_jx the whole day's donations are left, and without jiazubi she has 0 coins instead
  // of undefined.
  expect([union().donations_left, union().user_jiazubi]).toEqual([OZ_COMMON.UNION_DONATE_TIMES, 0])
  // The two lists match by position: offers [3, 7] with bought [0, 1] means that 7 was bought once
  // and 3 not at all.
  expect(shop.stock()).toMatchObject({ offers: [3, 7], bought: [0, 1], refresh_cost: { num: 20 } })
})

test('a purchase in the shop takes its coins, also when the answer only confirms it', () => {
  page.server.by_hand({
    CS_UNION_DONATE_INFO: { state: 1, jiazubi: 500, gh_info: { level: 4 } },
    CS_UNION_SHOP_DH: { state: 2 },
  })
  const shop = retrv('ShopProxy').keepers.get(GUILD_SHOP) ?? expect.fail()
  ask({ t: OZ_NETS.CS_UNION_DONATE_INFO }, shop.buy(7))
  // The confirmation carries no balance, so the price is taken off here: 500 - 60 = 440. The
  // shop's own list has not been asked for, so the price must be known without it.
  expect(union().user_jiazubi).toBe(500 - 60)
})

test('the puppet shows what its server tells; awards of days and feats are claimed once', () => {
  page.server.by_hand({
    CS_UNIONPP_MAIN: {
      state: 2,
      hero_id: [1, 2, 3],
      num_res: 3,
      gh_res: 40,
      personal_damage: 0,
      gh_damage: 900_000,
      max_damage: 0,
      personal_all_num: 0,
      awards_lq: [],
      has_lq: { 0: 1 },
      rank_lq: 0,
      donate_sum: 0,
      donate_data: [],
    },
    CS_UNIONPP_MYRANK: { state: 3, weekday: 2, data: [], gh_today_num: 9, my_rank: 4, my_damage: 70 },
    CS_UNIONPP_MYRANK_LQ: { state: 5, weekday: 2 },
    CS_UNIONPP_AWARD_LQ: { state: 4, id: 1 },
    CS_UNIONPP_AWARD_YJLQ: { state: 3, lq: [2, 3] },
    CS_UNIONPP_FIGHT: { state: 5, num: 2, gh_res: 39, damage: 5, awards_show: [[...PRIZE, ...PRIZE]] },
  })
  ask({ t: OZ_NETS.CS_UNIONPP_MAIN })
  // The ranking is read below though this test never asks for it. That question goes out by
  // itself, and a second on the clock leaves time for it to be settled.
  clock.step(1000)
  expect(union().puppet_places()).toMatchObject([
    { weekday: 1, done: true },
    { weekday: 2, place: 4, reached: true, done: false },
  ])
  expect(page.bodies('FRESH_VIEW').flat(), 'also where the ranking ends before her').toContainEqual(
    expect.objectContaining({ places: [], rank: 4, damage: 70 }),
  )
  // Day 1 is already done, so the dot hangs on day 2 alone and has to go out once that day is
  // claimed.
  expect(fronts.get_tishi('jiazu_jgsl_jzrank')).toBeTruthy()
  ask({ t: OZ_NETS.CS_UNIONPP_MYRANK_LQ, weekday: 2 })
  expect(fronts.get_tishi('jiazu_jgsl_jzrank')).toBeFalsy()
  ask({ t: OZ_NETS.CS_UNIONPP_AWARD_LQ, id: 1 }, { t: OZ_NETS.CS_UNIONPP_AWARD_YJLQ, type: 1 })
  // The single claim adds 1 and the joint one brings [2, 3]. The joint answer has to be merged
  // into the list: replacing it would lose the 1.
  expect(union().union_pp_awardlq).toEqual([1, 2, 3])

  ask({ t: OZ_NETS.CS_UNIONPP_FIGHT, damage: 50 })
  // gh_res follows the answer, 40 to 39. The answer does not name her own number of fights, so
  // personal_all_num is counted on from 0.
  expect(union().union_puppet_info).toMatchObject({ num_res: 2, gh_res: 39, personal_all_num: 1 })
  // The answer lists the same prize twice in one group, 9 and 9, which has to be shown as one
  // entry of 18.
  const won = { name: 'FightResult2View', param: { awards: [{ type: 2, id: 0, shuliang: 18 }] } }
  expect(page.bodies('POP_VIEW').at(-1), 'equal things are counted together').toMatchObject(won)
  // Replaces the earlier answer for this question only. A bare state stands for a refusal, which
  // must still close what the fight had opened.
  page.server.by_hand({ CS_UNIONPP_FIGHT: { state: 2 } })
  ask({ t: OZ_NETS.CS_UNIONPP_FIGHT, damage: 50 })
  expect(page.bodies('CLOSE_POP').at(-1)).toBeDefined()
  expect(page.floats().at(-1)).toBe(Lang.uniontrail80)
})

test('what the list of members leaves out of her own line has come with the guild', () => {
  const myinfo = { count: 50, lj_hy: 500 }
  page.server.by_hand({ CS_UNION_DONATE: { state: 7, type: 8, jiazubi: 140, myinfo, gh_up: { exp8: 549 } } })
  // The order matters: the guild's state and the donation bring her count and lj_hy, and the list
  // that comes last must not wipe them out.
  ask({ t: OZ_NETS.CS_UNION_MAIN }, { t: OZ_NETS.CS_UNION_DONATE, type: 8, juanx: 8, num: 1 })
  ask({ t: OZ_NETS.CS_UNION_MLIST })
  // Her own line is expected at the top of what is shown.
  expect(union().members_shown[0]).toMatchObject({ user_id: Main.USER_ID, ...myinfo })
})

test('sugar is paid and thanked for as the answer counts it; givers have the names of members', () => {
  // The members must be known before the ranking of givers, whose answer has only user ids and no
  // names.
  ask({ t: OZ_NETS.CS_UNION_MLIST }, { t: OZ_NETS.CS_PACK_TYPE_ITEM })
  const [first, second] = union().union_mlist
  // Both balances are worked out now, before either question is asked, so each is a total based on
  // the same starting sum. That is why feeding ends at 100 above it and not at 140.
  page.server.by_hand({
    CS_UNIONTL_SUGAR_JX: { state: 5, item_id: 86_201, cost_num: 0, num: 2, jiazubi: union().user_jiazubi + 40 },
    CS_UNIONTL_SUGAR_FEED: {
      state: 0,
      need: [{ type: 4, id: 86_202, shuliang: 3 }],
      jiazubi: union().user_jiazubi + 100,
      addExp: 45,
    },
    CS_UNIONTL_SUGAR_PH: {
      state: 2,
      data: [
        { user_id: first?.user_id, donate: 5, time: 9 },
        { user_id: second?.user_id, donate: 7, time: 9 },
      ],
    },
  })
  const before = union().user_jiazubi
  ask({ t: OZ_NETS.CS_UNIONTL_SUGAR_JX, item_id: 86_201, num: 2 }, { t: OZ_NETS.CS_UNIONTL_SUGAR_PH })
  expect(union().user_jiazubi - before).toBe(40)
  // Exactly the 3 that the answer's need takes, so the count has to end at 0.
  retrv('PackProxy').set_item_num(86_202, 3)
  // The number is copied out before feeding; read afterwards, it would already include the 45.
  const { exp } = union().sugar_data
  ask({ t: OZ_NETS.CS_UNIONTL_SUGAR_FEED })
  expect([union().user_jiazubi - before, union().sugar_data.exp - exp, get_item_num(86_202)]).toEqual([100, 45, 0])
  // The second giver stands behind the first in the answer but has given 7 against 5, so rank 1
  // comes from sorting by amount.
  expect(page.bodies('FRESH_VIEW').flat()).toContainEqual(expect.objectContaining({ name: second?.name, rank: 1 }))
})

test('a trial goes on after a win, after somebody else has felled the boss, and after a refusal', () => {
  const fight = { t: OZ_NETS.CS_UNIONTL_FIGHT, stage_id: 1, damage: 50 }
  page.server.by_hand({
    CS_UNIONTL_MAIN: {
      state: 4,
      difficulty: 1,
      stage_id: 1,
      boss_hp: 50,
      num: 1,
      no_battle: 0,
      max_damage: 0,
      shilian_num: 0,
      has_damage: [],
      lq: { 1: [], 2: [] },
    },
    CS_UNIONTL_FIGHT: { state: 8, stage_id: 1, type: 0, damage: 50, round: 3, res_hp: 0, num: 0, mid_jl: PRIZE },
    CS_UNIONTL_LXDL_LQ: { state: 2 },
  })
  ask({ t: OZ_NETS.CS_UNIONTL_MAIN }, fight)
  // The blow of 50 meets a boss with 50 left: the next stage opens, the one try is used up, and
  // her best rises from 0 to 50.
  expect(union().uniontl_cd).toMatchObject({ stage_id: 2, num: 0, max_damage: 50 })
  page.server.by_hand({
    CS_UNIONTL_LQTQAWARD: { state: 5 },
    CS_UNIONTL_LQSHAI: { state: 5 },
    CS_UNIONTL_SHAIRANK: { state: 2, damage_rank: { page: 1, total: 0, damage: [] }, boss_id: 4, res: 70 },
  })
  ask({ t: OZ_NETS.CS_UNIONTL_LQTQAWARD, stage_id: 1 }, { t: OZ_NETS.CS_UNIONTL_LQSHAI, stage_id: 1 })
  ask({ t: OZ_NETS.CS_UNIONTL_SHAIRANK, stage_id: 1, page: 1, type: 1 })
  expect([union().uniontl_lq1, union().uniontl_lq2]).toEqual([[1], [1]])
  // She stood at stage 2. The ranking's answer names boss 4 with 70 left, and this moves her on
  // although she has not fought in between.
  expect(union().uniontl_cd).toMatchObject({ stage_id: 4, boss_hp: 70 })
  const won = { damage: 50, awards: [], showarr2: [{ title: texts.format(Lang.uniontrail502, 0) }, { awards: PRIZE }] }
  // Still the win's own view: the claims and the ranking asked for since then have opened none
  // after it.
  expect(page.bodies('POP_VIEW').at(-1)).toMatchObject({ name: 'FightResult2View', param: won })
  for (const state of [-1, 1, 4, 11]) {
    // Clears what the page has recorded, so the counts below belong to this one state.
    page.hush()
    page.server.by_hand({ CS_UNIONTL_FIGHT: { state } })
    ask(fight)
    // The state is part of the compared value, so a failure shows which refusal it was. Each has
    // to close the fight and float exactly one line.
    expect([state, page.bodies('CLOSE_POP').length > 0, page.floats().length]).toEqual([state, true, 1])
  }
  // The trial is asked for again after the claim. Its answer does not mention these days, and the
  // claimed day 2 has to survive it.
  ask({ t: OZ_NETS.CS_UNIONTL_LXDL_LQ, day: 2 }, { t: OZ_NETS.CS_UNIONTL_MAIN })
  expect(union().uniontl_ljdl_arr).toEqual([2])
})

test('a fight in the realm is settled though its awards come apart', () => {
  const boss = { boss_id: 101, hp: 900, time: 1, end_time: 9_999_999_999, gh_id: 1 }
  page.server.by_hand({
    CS_UNIONMJ_MAIN: { state: 2, data: [boss], hasbuy: 0, max_damage: 0, gh_awake_data: {}, secret_damage_max: [] },
    CS_UNIONMJ_FIGHT_JS: { state: 6, stage_id: 101, damage: 60, res_hp: 840, saodang: 0, cishu: 1, awards_show: [] },
  })
  ask({ t: OZ_NETS.CS_UNIONMJ_MAIN })
  // Here the awards arrive apart from the fight: awards_show is empty, and the result view has to
  // fall back on these.
  retrv('DataProxy').last_award = PRIZE
  ask({ t: OZ_NETS.CS_UNIONMJ_FIGHT_JS, stage_id: 101, damage: 60 })
  // 900 less 60 leaves 840. Her best blow is kept under the boss's id, not under its position in
  // the list.
  expect([union().curmj_boss?.hp, union().secret_damage_max[101]]).toEqual([840, 60])
  expect(page.bodies('POP_VIEW').at(-1)).toMatchObject({ name: 'FightResult2View', param: { awards: PRIZE } })
  page.server.by_hand({
    CS_UNIONMJ_FIGHT_JS: { state: 6, stage_id: 101, damage: 20, res_hp: 660, saodang: 1, cishu: 3 },
  })
  ask({ t: OZ_NETS.CS_UNIONMJ_FIGHT_JS, stage_id: 101, saodang: 1 })
  // A sweep tells the damage of one round: 20 in each of 3 rounds makes 60. It has no awards_show
  // at all, so the last awards serve again.
  const swept = { name: 'UnionMJSDAlert', param: { cishu: 3, damage: 60, together: PRIZE } }
  expect(page.bodies('POP_VIEW').at(-1)).toMatchObject(swept)
})

test('the assembly opens its packs by what all have paid; an opened packet shows who has had what', () => {
  const act_id = retrv('ChatProxy').assembly_id
  // User 7 is somebody else, so the packet can look open to her; one of her own would give 'own'
  // and light no dot.
  const slip = { id: 5, user_id: 7, name: '甲', content: 1, total_num: 9, people_limit: 3 }
  const packet = { ...slip, state: 0, time: 9_999_999_999 }
  const taker = { user_id: Number(Main.USER_ID), name: '乙', num: 4 }
  page.server.by_hand({
    CS_UNION_ASSEMBLY: {
      state: 2,
      gift_buy: [],
      gh_pay_total: 640,
      totalNum: 12,
      wish_pick_data: { award_select: [0, 1] },
      userPayMsg: { item_id: 0, money: 3 },
    },
    CS_ASSEMBLY_HB_MAIN: { state: 0, data: [{ redpacket_data: packet, all_info: [], enemy_num: 0 }] },
    CS_ASSEMBLY_HB_RECV: { state: 0, id: 5, all_info: [taker] },
  })
  ask({ t: OZ_NETS.CS_UNION_ASSEMBLY, act_id }, { t: OZ_NETS.CS_ASSEMBLY_HB_MAIN, act_id })
  // The dot needs a packet that is open, not hers, and with enemy_num below 1. This one has state
  // 0, a time far ahead and nobody among its three takers.
  expect([union().assembly_sum_money, !!fronts.get_tishi('jiazu_assembly_hb')]).toEqual([640, true])
  expect(union().look_of_packet(5)).toBe('open')
  // Once she has opened one, all are asked for again.
  const opened = { redpacket_data: packet, all_info: [taker], enemy_num: 3 }
  // Set before she opens the packet, because opening asks for the list again at once. Only this
  // second list has enemy_num 3: the answer to opening brings nothing but the takers.
  page.server.by_hand({ CS_ASSEMBLY_HB_MAIN: { state: 0, data: [opened] } })
  ask({ t: OZ_NETS.CS_ASSEMBLY_HB_RECV, act_id, id: 5 })
  expect(union().get_hb_info_by_id(5)).toMatchObject({ all_info: [taker], enemy_num: 3 })
  // One of three places is taken, so the packet is not empty; her own id among the takers decides.
  expect(union().look_of_packet(5)).toBe('claimed')
  expect(page.bodies('POP_VIEW').at(-1)).toMatchObject({ name: 'ActyJZHBView' })
  // One that she may only look at, or whose time is over, calls nobody.
  const shut = [
    { redpacket_data: packet, all_info: [], enemy_num: 1 },
    { redpacket_data: { ...packet, state: 2 }, all_info: [], enemy_num: 0 },
  ]
  // The first still looks open, but its enemy_num of 1 keeps the dot dark. The second is shut by
  // its state alone, as its time still lies far ahead.
  page.server.by_hand({ CS_ASSEMBLY_HB_MAIN: { state: 0, data: shut } })
  ask({ t: OZ_NETS.CS_ASSEMBLY_HB_MAIN, act_id })
  // Both stay in the list; only the call is gone.
  expect([union().assembly_red_packet.length, !!fronts.get_tishi('jiazu_assembly_hb')]).toEqual([2, false])
})

test('an assembly that has left the schedule calls nobody', () => {
  page.server.by_hand({
    CS_UNION_ASSEMBLY: { state: 2, gh_pay_total: 640, userPayMsg: { item_id: 4, money: 3 } },
    CS_ACTY_INFO: { begintime: 0, register_time: 0, data: [] },
  })
  ask({ t: OZ_NETS.CS_UNION_ASSEMBLY, act_id: 21_400 })
  // Has to be read before the schedule is asked for, since the empty schedule puts this dot out.
  const before = !!fronts.get_tishi('jiazu_assembly')
  ask({ t: OZ_NETS.CS_ACTY_INFO })
  expect([before, !!fronts.get_tishi('jiazu_assembly')]).toEqual([true, false])
})

test('guilds have their places by the page on which they come', () => {
  const guild = (gh_id: number) => ({ gh_id, name: `盟${gh_id}`, logo: 1, frame_id: 0, level: 3, ren: 5, maxren: 30 })
  page.server.by_hand({
    // An answer may be a function of its question. The page is asked for as a number but compared
    // with '1', because it arrives here as text.
    CS_UNION_RANK: ({ page: number }) => ({
      page: number,
      total: 3,
      data: number === '1' ? [guild(7), guild(4)] : [guild(9)],
      paiming: 3,
      act_num: 60,
    }),
  })
  ask({ t: OZ_NETS.CS_UNION_RANK, page: 1 }, { t: OZ_NETS.CS_UNION_RANK, page: 2 })
  // No answer numbers the lines. Page 2 goes on where page 1 ended, so its first guild is third.
  expect(union().union_list.entries.map(({ gh_id, index }) => [gh_id, index])).toEqual([
    [7, 1],
    [4, 2],
    [9, 3],
  ])
})

test('sugar buys what her best blow allows, for what the answer says; who has awakened most comes with its own list', () => {
  const ware = { cost: '4#86202#8', award: '4#901#1', damage: 50, has_exchange_num: 1, num: 5 }
  const place = { user_id: 7, rank: 1, name: '甲', avatar: 1, frame_id: 0, vip: 2, level: 40, awake_num: 9 }
  page.server.by_hand({
    CS_UNIONTL_SUGAR_DHINFO: { state: 0, datas: { 0: ware }, damage: 60 },
    CS_UNIONTL_SUGAR_DH: { state: 0, need: [{ type: 4, id: 86_202, shuliang: 14 }], id: 0, num: 3 },
    CS_UNIONAWAKE_RANK: { state: 0, user_awarken_list: { 1: [place], 2: [] } },
  })
  ask({ t: OZ_NETS.CS_PACK_TYPE_ITEM })
  // Set after the pack has come, so that the pack's answer cannot overwrite the 20.
  retrv('PackProxy').set_item_num(86_202, 20)
  ask({ t: OZ_NETS.CS_UNIONTL_SUGAR_DHINFO }, { t: OZ_NETS.CS_UNIONTL_SUGAR_DH, id: 0, num: 2 })
  const [sugar] = union().sugar_wares
  // Two at 8 each would cost 16, but the answer says 14, and that is what counts: 20 - 14 = 6. The
  // number exchanged goes from 1 to 3.
  expect([sugar?.has_exchange_num, get_item_num(86_202)]).toEqual([3, 6])
  // Infinity makes this fail when there is no ware, instead of passing by accident.
  expect(union().sugar_damage).toBeGreaterThan(sugar?.damage ?? Infinity)
  ask({ t: OZ_NETS.CS_UNIONAWAKE_RANK })
  expect(union().union_awake_ranks).toMatchObject({ 1: [{ name: '甲', awake_num: 9 }], 2: [] })
})

test('a gift need not name the only thing of its channel; the log leaves out amounts that nobody tells; a guild ends with its only member', () => {
  // Takes the place of the page from beforeEach, as this test needs another player's state.
  page = play('act237_soon')
  const gift = { id: 5, user_id: 7, name: '甲', num: 2, time: 1, item_id: 0 }
  page.server.by_hand({
    CS_JZSZ_RANK: { state: 1, has_give: [], can_get: [gift], score: [] },
    CS_UNION_QUIT: { state: 3 },
  })
  ask({ t: OZ_NETS.CS_JZSZ_RANK, ...address_of(WHEEL_GIFTS) })
  // The gift came with item_id 0, which is replaced by the first thing of its channel.
  expect(union().waiting_gifts(WHEEL_GIFTS)[0]?.gift.item_id).toBe(WHEEL_GIFTS.items[0])
  expect(event_text({ remark: guild_event.gave_things + 7, u_name: '甲', time: 1 })).not.toContain('undefined')
  // The server refuses with the same state 3 both times. Which line she reads depends on the
  // members: with 12 she would be leaving, with 1 disbanding.
  const refusals = [12, 1].map((union_member) => {
    Object.assign(union(), { union_member })
    ask({ t: OZ_NETS.CS_UNION_QUIT })
    return page.floats().at(-1)
  })
  expect(refusals).toEqual([closed_roster('leave'), closed_roster('disband')])
})

test('who has left before she is removed, or has withdrawn before she is accepted, does not stay in the list', () => {
  ask({ t: OZ_NETS.CS_UNION_MLIST })
  const [gone] = union().union_mlist
  // Two members stand in as applicants. slice makes a list of its own, so removing somebody from
  // one list does not touch the other.
  union().shenqing_list = union().union_mlist.slice(1, 3)
  const [withdrawn, other] = union().shenqing_list
  page.server.by_hand({
    CS_UNION_TIREN: { state: removal.no_member },
    CS_UNION_AGREE: { state: acceptance.withdrawn },
  })
  ask({ t: OZ_NETS.CS_UNION_TIREN, to_id: gone?.user_id ?? 0 })
  ask({ t: OZ_NETS.CS_UNION_AGREE, apply_id: withdrawn?.user_id ?? 0 })
  // Guards the next check, which an emptied list would pass as well.
  expect(union().union_mlist.length).toBeGreaterThan(0)
  expect(union().union_mlist).not.toContain(gone)
  expect(union().shenqing_list).toEqual([other])
})

test('a message to all members goes out once its server allows it, though the answer says no more', () => {
  page.server.by_hand({ CS_UNION_YJSL: { state: 2 } })
  const written = vi.spyOn(WebTool, 'web_msg')
  // Registered before anything can fail, so the real web_msg comes back for later tests in any
  // case.
  onTestFinished(() => written.mockRestore())
  union().write_to([7, 8], '今晚秘境')
  // The messages are looked for only after a second on the clock, which gives the permission and
  // the sending time to run.
  clock.step(1000)
  expect(written.mock.calls.map(([text, , to]) => [text, to])).toEqual([
    ['今晚秘境', { to_id: 7 }],
    ['今晚秘境', { to_id: 8 }],
  ])
  // One message to two members counts once. The answer holds only its state, so the count is kept
  // on this side.
  expect(union().host_chat).toBe(1)
})
