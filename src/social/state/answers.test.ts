/** Friends, mail, masters and plunder with answers as the game's own server writes them. */
import { beforeEach, expect, test } from 'vitest'
import { retrv } from '#core/facade/proxies'
import { MSG_TYPE } from '#core/names/chat'
import { itemtype } from '#core/names/items'
import type { Request } from '#core/names/messages'
import { OZ_NETS } from '#core/names/nets'
import { fronts } from '#core/tools/fronts'
import type { ByHand } from '#dev/server/by_hand'
import { ask, type Playing, play } from '#dev/server/playing'
import { clock } from '#engine/clock'
import { friend_list } from './friends'
import { find_mode, school_role } from './schools'

let page: Playing
/**
 * Reads page when it is called, so it sees the page that beforeEach made for the running test.
 */
const popped = () => page.bodies('POP_VIEW').map(({ name }) => name)
/**
 * Starts with qinmi 5, the figure from which the sums below are counted.
 */
const someone = (user_id: number) => ({ user_id, name: `${user_id}`, avatar: [1, 0], level: 40, vip: 1, qinmi: 5 })

beforeEach(() => {
  page = play('old1')
})

// Follows one friendship from the application to its end, with the lists of FriendProxy checked
// after each stage.
test('an applicant becomes a friend, who is visited and whose stamina is received once', () => {
  const { lists } = retrv('FriendProxy')
  const friends = lists[friend_list.friends]
  // Shared by two handlers: an application that is answered drops out here, so a list asked for
  // afterwards agrees with the answers given before.
  let asking = [7, 8]
  page.server.by_hand({
    CS_FRIEND_DATA: {
      list2: [{ ...someone(7), bf: 0, shouli: 0 }],
      page2: 1,
      tot2: 1,
      shouli2: 0,
      baifang2: 1,
    },
    CS_FRIEND_SQ_DATA: () => ({
      page: 1,
      total: asking.length,
      log: asking.map((id) => ({ ...someone(id), type: 1, time: 1 })),
    }),
    // The same command answers both ways: accepting returns the new friend in full, refusing
    // returns a bare state 0.
    CS_FRIEND_ACCEPT({ to_id, accept }) {
      asking = asking.filter((id) => id !== Number(to_id))
      return Number(accept) ? { state: 7, friend: someone(7) } : { state: 0 }
    },
    CS_FRIEND_VISIT: { state: 3, qmzj: 10 },
    CS_FREIEND_SHOULI: { state: 3 },
  })
  ask({ t: OZ_NETS.CS_FRIEND_SQ_DATA, type: 5, page: 1 })
  ask({ t: OZ_NETS.CS_FRIEND_ACCEPT, to_id: 7, accept: 1 }, { t: OZ_NETS.CS_FRIEND_ACCEPT, to_id: 8, accept: 0 })
  // Both applications are gone, but only player 7 has become a friend.
  expect([lists[friend_list.applications].total, friends.total]).toEqual([0, 1])
  ask({ t: OZ_NETS.CS_FRIEND_VISIT, to_id: 7 }, { t: OZ_NETS.CS_FREIEND_SHOULI, to_id: 7 })
  // The visit sets bf, the stamina sets shouli, and qinmi is the 5 she began with plus the 10 of
  // qmzj.
  expect(friends.rows()?.at(-1)).toMatchObject({ bf: 1, shouli: 1, qinmi: 15 })
  expect(popped()).toContain('FriendVisitView')
  // A later by_hand adds to the handlers given earlier and replaces those of the same name; the
  // rest keep answering.
  page.server.by_hand({ CS_FRIEND_BEIZHU: { state: 1 }, CS_FRIEND_REMOVE: { state: 2 } })
  ask({ t: OZ_NETS.CS_FRIEND_BEIZHU, to_id: 7, beizhu: '沈星' })
  // The remark takes the place of the friend's name, which was '7' before.
  expect(friends.find(7)?.name).toBe('沈星')
  ask({ t: OZ_NETS.CS_FRIEND_REMOVE, to_id: 7 })
  expect(friends.find(7)).toBeUndefined()
})

// State 2 to her own application means that a friendship exists at once, because the other had
// already applied. The player must then stand among the friends and no longer among the
// applications.
test('whoever has applied to her is her friend as soon as she applies, too', () => {
  const { lists } = retrv('FriendProxy')
  page.server.by_hand({
    CS_FRIEND_DATA: { list2: [{ ...someone(7), bf: 0, shouli: 0 }], page2: 1, tot2: 1, shouli2: 0, baifang2: 1 },
    CS_FRIEND_SQ_DATA: { page: 1, total: 1, log: [{ ...someone(7), type: 1, time: 1 }] },
    CS_FRIEND_SQING: { state: 2 },
  })
  ask({ t: OZ_NETS.CS_FRIEND_SQ_DATA, type: 5, page: 1 }, { t: OZ_NETS.CS_FRIEND_SQING, to_id: 7 })
  clock.step(1000)
  expect([lists[friend_list.friends].find(7)?.name, lists[friend_list.applications].total]).toEqual(['7', 0])
})

// Each row pairs a tap with the state that refuses it. The numbers differ by command: state 1 is a
// success for a remark but a refusal for a removal, so no common reading of state would do.
test.each([
  [{ t: OZ_NETS.CS_FRIEND_REMOVE, to_id: 7 }, { CS_FRIEND_REMOVE: { state: 1 } }],
  [{ t: OZ_NETS.CS_FRIEND_BEIZHU, to_id: 7, beizhu: '沈星' }, { CS_FRIEND_BEIZHU: { state: 2 } }],
  [{ t: OZ_NETS.CS_FRIEND_GIFT, to_id: 7, item_id: 2007, num: 1 }, { CS_FRIEND_GIFT: { state: 2 } }],
  [{ t: OZ_NETS.CS_FRIEND_VISIT, to_id: 7 }, { CS_FRIEND_VISIT: { state: 0 } }],
  [{ t: OZ_NETS.CS_FREIEND_SHOULI, to_id: 7 }, { CS_FREIEND_SHOULI: { state: 0 } }],
] satisfies [Request, ByHand][])(
  'whoever has ended their friendship leaves her list when %o is refused',
  (tap, answer) => {
    const friends = retrv('FriendProxy').lists[friend_list.friends]
    // Builds a friend list from ids, with tot2 following their number, so the same helper serves
    // the list before and after the loss.
    const told = (...ids: number[]): ByHand => ({
      CS_FRIEND_DATA: { list1: [], list2: ids.map(someone), page2: 1, tot2: ids.length, shouli2: 0, baifang2: 1 },
    })
    page.server.by_hand(told(7, 8))
    ask({ t: OZ_NETS.CS_FRIEND_DATA })
    // Makes sure that 7 was there at first; otherwise the last expectation would also hold for a
    // list that was never filled.
    expect(friends.find(7)).toBeDefined()
    // The server now knows only 8 and refuses the tap, as it would after the other player has
    // ended the friendship.
    page.server.by_hand({ ...told(8), ...answer })
    ask(tap)
    clock.step(1000)
    expect(friends.find(7)).toBeUndefined()
  },
)

// The card needs two answers: CS_USER_CHAT tells who the player is, and CS_USER_ZHANLI brings the
// clothes as cloth_pet. A piece may be a bare number or an object with its colour, and both forms
// must reach dress unchanged.
test('the card of a player shows what she wears', () => {
  page.server.by_hand({
    CS_USER_CHAT: { data: [{ user_id: 7, name: '宋知意', avatar: [1, 0], level: 40, vip: 1 }] },
    CS_USER_ZHANLI: { state: 1, to_id: 7, cloth_pet: [1001, { cloth_id: 5070, use_colorid: 2 }] },
  })
  retrv('ChatProxy').open_chat_pop({ user_id: 7, type: MSG_TYPE.world })
  clock.step(1000)
  expect(popped()).toContain('ChatTxView')
  expect(retrv('ChatProxy').get_common_info(7)?.dress).toEqual([1001, { cloth_id: 5070, use_colorid: 2 }])
})

// Two mails lie in the box, and only the one named in the request may change its state.
test('a mail is claimed by the number that was asked for', () => {
  const mesg = { title: 'a', text: 'b' }
  page.server.by_hand({
    CS_MAIL_INFO: { mail: [3, 4].map((id) => ({ id, time: id, state: 0, content: 'a', type: 3, kind: 0 })) },
    CS_READ_MAIL: { state: 2, mail_id: 4, type: 3, mesg, award: '2#0#50' },
  })
  ask({ t: OZ_NETS.CS_MAIL_INFO }, { t: OZ_NETS.CS_READ_MAIL, id: 4, kind: 0 })
  expect(page.bodies('POP_VIEW').at(-1)).toMatchObject({ name: 'MailAlert', param: { id: 4, mesg } })
  // Mail 4 has the later time and stands first, so the states read 1 for mail 4 and 0 for mail 3.
  expect(retrv('MailProxy').mails.map(({ state }) => state)).toEqual([1, 0])
})

// Graduation with grade 1 costs nothing, while grade 2 costs the master 500. The feast is paid for
// in the same way when she grants it by accepting a plea.
test('a master sees her apprentice, and pays for the feast when she graduates', () => {
  const school = retrv('ShiTuProxy')
  const gold = () => Number(retrv('DataProxy').get_currency(itemtype.YBAO))
  const teaches = (...ids: number[]): ByHand => ({
    CS_SHITU_DATA: { state: school_role.master, data: ids.map((stu_id) => ({ stu_id, name: 'a', is_remember: 0 })) },
  })
  page.server.by_hand({
    ...teaches(7, 8),
    // Sends the asked grade back, so one handler serves both the free and the paid graduation.
    CS_SHITU_CHUSHI: ({ grade }) => ({ state: 2, grade }),
    CS_SHITU_SHENGQINEND: { state: 11, grade: 2 },
  })
  ask({ t: OZ_NETS.CS_SHITU_DATA })
  expect(school.list1.map(({ user_id }) => user_id)).toEqual([7, 8])
  // Gold is compared with what she had at the start, so the test does not depend on the sum a new
  // page gives her.
  const had = gold()
  ask({ t: OZ_NETS.CS_SHITU_CHUSHI, id: 7, grade: 1 })
  expect([school.list1.length, gold()]).toEqual([1, had])
  ask({ t: OZ_NETS.CS_SHITU_CHUSHI, id: 8, grade: 2 })
  expect([school.list1.length, gold()]).toEqual([0, had - 500])
  // Set before the plea is granted, so that a list fetched after it holds apprentice 9.
  page.server.by_hand(teaches(9))
  ask({ t: OZ_NETS.CS_SHITU_SHENGQINEND, type: 1, apply_id: 8 })
  clock.step(1000)
  // The second paid feast takes another 500, 1000 in all, and the one apprentice is the 9 of the
  // new list.
  expect([school.list1.length, gold()]).toEqual([1, had - 1000])
})

// The answers to a plea do not say whose plea it was, so each has to be matched with the request
// that caused it.
test('each plea leaves her lists with its own answer, and whom she accepts she has at once', () => {
  const school = retrv('ShiTuProxy')
  const plea = (apply_id: number) => ({ apply_id, name: 'a', flag: 1, time: 1 })
  let asking = [7, 8, 9]
  page.server.by_hand({
    CS_SHITU_DATA: { state: school_role.none },
    // State is 1 while pleas are left and 0 once there are none.
    CS_SHITU_SHENGQIN: () => ({ state: Number(asking.length > 0), result_apply: asking.map(plea) }),
    CS_SHITU_SHENGQINEND: ({ type }) => ({ state: Number(type) === 1 ? 24 : 4 }),
  })
  ask({ t: OZ_NETS.CS_SHITU_DATA }, { t: OZ_NETS.CS_SHITU_SHENGQIN })
  const refuse = { t: OZ_NETS.CS_SHITU_SHENGQINEND, type: 0, list: 6 }
  // The two refusals go out back to back, before the clock moves. If the answers were matched with
  // the last request only, 7 would stay in the list.
  fronts.cs_data({ ...refuse, apply_id: 7 })
  fronts.cs_data({ ...refuse, apply_id: 8 })
  clock.step(1000)
  // The server still lists all three pleas here, so [9] can only come from the answers and not
  // from a list fetched again.
  expect(school.list6.map(({ apply_id }) => apply_id)).toEqual([9])
  // The server's lists change before she accepts: no plea is left, and 9 is already her
  // apprentice.
  asking = []
  page.server.by_hand({
    CS_SHITU_DATA: { state: school_role.master, data: [{ stu_id: 9, name: 'a', is_remember: 0 }] },
  })
  ask({ ...refuse, type: 1, apply_id: 9 })
  clock.step(1000)
  expect([school.list6, school.shitu_type, school.list1.length]).toEqual([[], school_role.master, 1])
})

// The second answer has no data at all. It must still empty the list and put out remember, which
// is_remember 1 had set; otherwise the old apprentice would stay on view.
test('a master whose last apprentice has left her has none', () => {
  const school = retrv('ShiTuProxy')
  page.server.by_hand({
    CS_SHITU_DATA: { state: school_role.master, data: [{ stu_id: 7, name: 'a', is_remember: 1 }] },
  })
  ask({ t: OZ_NETS.CS_SHITU_DATA })
  page.server.by_hand({ CS_SHITU_DATA: { state: school_role.master } })
  ask({ t: OZ_NETS.CS_SHITU_DATA })
  expect([school.shitu_type, school.list1, school.remember]).toEqual([school_role.master, [], false])
})

// The state says opposite things for the two boards, and the two rows swap them. The right list
// can therefore be found only by the type that was asked for.
test.each([0, 1])('each board shows whom she has asked for, also where %i is said with the masters', (state) => {
  page.server.by_hand({
    // The user_id repeats the asked type, so the content of a list shows which request filled it.
    CS_SHITU_BSSTINFO: ({ type }) => ({
      state: Number(type) === find_mode.masters ? state : 1 - state,
      data: [{ user_id: Number(type), name: 'a' }],
    }),
  })
  ask({ t: OZ_NETS.CS_SHITU_BSSTINFO, type: find_mode.masters })
  ask({ t: OZ_NETS.CS_SHITU_BSSTINFO, type: find_mode.apprentices })
  const { list3: masters, list4: apprentices } = retrv('ShiTuProxy')
  expect([masters, apprentices]).toMatchObject([[{ user_id: find_mode.masters }], [{ user_id: find_mode.apprentices }]])
})

// Walks through a raid: her own lineup, the list of opponents, the log, the fight and its result.
// The plunder count falls from 60 to 40 and is bought up again to 80.
test('there is somebody to plunder, whose log can be read and who can be fought', () => {
  const raids = retrv('LueDuoProxy')
  const palace = { fangyu: 90, xian_level: 9, baohu: 0, xiuyang: 0, guoku: 5, haizi_num: 1, edf_num: 1 }
  const lineup = { query: [], unionjx: [], zhenfa_jjie: { 1: { en_id: 1, en_level: 2 } } }
  const raid = { from_id: 9, name: 'c', time: 50, jieguo: 0, type: -1, str: '', self_fangyu: 3, qinmi: -10 }
  page.server.by_hand({
    CS_LUEDUO_MINE: { state: 1, fangyu: 90, lueduo: 60, xiuyang: 0, user_battle: { 12: { AD: 1 }, 15: { AD: 2 } } },
    CS_LUEDUO_OTHER: { type: 1, fangyu: 90, lueduo: 60, list1: [{ ...someone(7), ...palace }], page1: 1 },
    CS_LUEDUO_XIANGQ: { state: 1, data: { 31: raid, 32: { ...raid, time: 60 } } },
    CS_LUEDUO_TRXQ: { state: 2, data: { ...someone(7), ...palace }, combatData: lineup, mylueduo: 60 },
    CS_LUEDUO_CHECK: { state: 3, id: 7 },
    CS_LUEDUO_FIGHT: { state: 6 },
  })
  ask({ t: OZ_NETS.CS_LUEDUO_MINE }, { t: OZ_NETS.CS_LUEDUO_OTHER, type: 1, page: 1 })
  // Here the lineup is keyed by consort, so the ids 12 and 15 are the keys and the values are
  // their figures.
  expect([raids.user_battle, raids.lists[0]?.rows()?.length]).toEqual([[12, 15], 1])
  page.server.by_hand({
    CS_LUEDUO_MINE: { state: 1, fangyu: 90, lueduo: 60, xiuyang: 0, user_battle: { 0: 12, 2: 16 } },
  })
  ask({ t: OZ_NETS.CS_LUEDUO_MINE })
  // Here the ids 12 and 16 are the values, and the keys are mere places with a gap at 1. Both
  // shapes must end as a plain list of ids.
  expect(raids.user_battle).toEqual([12, 16])
  ask({ t: OZ_NETS.CS_LUEDUO_XIANGQ, id: 7 })
  // The log arrives as an object keyed 31 and 32 and is shown latest first, so time 60 comes
  // before 50.
  expect(page.bodies('POP_VIEW').at(-1)).toMatchObject({ name: 'LDXQAlert', param: [{ time: 60 }, { time: 50 }] })
  raids.set_cur_user({ user_id: 7, name: '7' })
  ask({ t: OZ_NETS.CS_LUEDUO_TRXQ, id: 7 }, { t: OZ_NETS.CS_LUEDUO_CHECK, id: 7 })
  // Looking at the opponent opens LDDRAlert, and the check leads on to FightView; the count has
  // then gone from 60 to 40.
  expect([popped().slice(-2), raids.lueduo]).toEqual([['LDDRAlert', 'FightView'], 40])
  page.server.by_hand({ CS_LUEDUO_RESULT: { state: 1 }, CS_LUEDUO_GMLDD: { state: 1 } })
  ask({ t: OZ_NETS.CS_LUEDUO_GMLDD, num: 2 }, { t: OZ_NETS.CS_LUEDUO_RESULT, id: 7, many: 0, sl: 'succ', zl: 1 })
  // Buying with num 2 brings the count from 40 to 80.
  expect([popped().at(-1), raids.lueduo]).toEqual(['FightResult2View', 80])
})
