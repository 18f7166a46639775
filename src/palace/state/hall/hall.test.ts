/*
 * Plays the hall against the development server, with a clock that the tests move by hand.
 * Requests go out through `cs_data` or `ask`, and the tests then compare the proxy's state with
 * what the page has sent or shown. Several tests reach into the server's world first, to bring
 * about a household or a fault that play would take long to produce. Much of it guards against
 * counting twice: locally on a notice, and again when the server's counts arrive.
 */
import { expect, test } from 'vitest'
import { battle_mode } from '#core/battle/battle_mode'
import { get_team_info } from '#core/battle/power/side'
import { notice } from '#core/facade/facade'
import { retrv } from '#core/facade/proxies'
import { OZ_NETS } from '#core/names/nets'
import { OZ_NOTICE } from '#core/names/notices'
import { hz_zt } from '#core/names/palace'
import { cs_data } from '#core/net/NetLoader'
import { ApiTool } from '#core/tables/ApiTool'
import { set_table } from '#core/tables/testing'
import { leave_home } from '#dev/server/absences'
import { deed } from '#dev/server/deeds'
import { retreat } from '#dev/server/gardens'
import { add_child, add_guest, household } from '#dev/server/household'
import { wed } from '#dev/server/marriages'
import { residents } from '#dev/server/others'
import { ask, play } from '#dev/server/playing'
import { consume, menagerie } from '#dev/server/spirits'
import type { Player } from '#dev/server/World'
import { clock } from '#engine/clock'
import { team2zd } from '#stage/state/battle_setup/side_info'
import { OWNED } from './codex'
import { achievement_level, achievement_progress } from './feats'

const ASKED = [OZ_NETS.CS_HERO_INFO, OZ_NETS.CS_TUJIAN_INFO, OZ_NETS.CS_CHENGJIU_MAIN, OZ_NETS.CS_DQ_MAIN]

/**
 * Starts a page whose heroes, codex, achievements and painting have been asked for. The five
 * seconds let the answers come in before a test takes its first reading.
 */
function in_hall(member = 'm1') {
  const page = play(member)
  for (const t of ASKED) cs_data({ t, skip: true })
  cs_data({ t: OZ_NETS.CS_QUEUE_INFO, team_id: 1 })
  clock.step(5000)
  page.hush()
  return { page, hall: retrv('CangJingGeProxy') }
}

/**
 * The top of the screen also carries hints about children, of type "palace", so the codex's own
 * are picked out.
 */
const tips = (page: ReturnType<typeof play>) => page.bodies('SHOW_TOP_UI').filter(({ type }) => type === 'tujian')

test('the level follows the experience, and the last one is full', () => {
  play()
  // With 100 for each level, 250 gives level 2 and 199,999 gives 1999. The last row begins at
  // 200,000 and asks for nothing further, so 999,999 stays at 2000.
  expect([0, 99, 100, 250, 199_999, 200_000, 999_999].map(achievement_level)).toEqual([0, 0, 1, 2, 1999, 2000, 2000])
  // At 250 two levels take 200, which leaves 50 of 100. The last level has no need of its own and
  // borrows that of the row before it, shown as full.
  expect([99, 250, 200_000].map(achievement_progress)).toEqual([
    { into: 99, need: 100 },
    { into: 50, need: 100 },
    { into: 100, need: 100 },
  ])
})

test('who was sent on a visit, or has been brought up and lives elsewhere, counts at the server as it does here', () => {
  play('m1')
  ask({ t: OZ_NETS.CS_YXD_DATA }, { t: OZ_NETS.CS_HZS_DATA }, { t: OZ_NETS.CS_CHENGJIU_MAIN })
  ask({ t: OZ_NETS.CS_YXD_XQ_FZDATA, type: 0 })
  const counts = () => [10, 64].map((kind) => retrv('CangJingGeProxy').chengjiu_result?.[kind]?.count)
  const [grown_up = 0] = counts()
  const palace = retrv('PalaceProxy')
  const titled = palace.hzs_list1.find(({ fenghao }) => fenghao)
  // The garden's request names a child by its id plus 1000.
  ask({ t: OZ_NETS.CS_GONGYUAN_ANZHI, mid: String(Number(titled?.id) + 1000) })
  const ids = String(palace.get_curr_mn_bymid(201)?.id)
  ask({ t: OZ_NETS.CS_YXD_XQ_ZINV_GUIXING_ALL, type: 0, ids, biaoji: '1' })
  // The child is gone from the palace's list, yet kind 10 keeps its count, and the consort's
  // departure has brought kind 64 to 1.
  expect([palace.get_hz1_by_id(titled?.id ?? ''), counts()]).toEqual([undefined, [grown_up, 1]])
  // Fresh counts from the server replace those kept here, so equal numbers show that both sides
  // count alike.
  ask({ t: OZ_NETS.CS_CHENGJIU_MAIN })
  expect(counts()).toEqual([grown_up, 1])
})

test('the codex forgets nobody: neither spirits that were consumed nor who lives elsewhere by now', () => {
  const { page, hall } = in_hall('old1')
  const { world } = page.server
  const account = world.account('old1')
  const player = account.players[account.last] as Player
  // Two portraits without any standing, so that whatever they reach below comes from the two
  // people added with them.
  const [strange, other] = ApiTool.getAPI('LIHUI').filter(({ lihui_id }) => !hall.standing(lihui_id))
  const home = household(player)
  const wed_child = add_child(home, { avatar: String(strange?.lihui_id), zhuangtai: hz_zt.adult, name: '远山' })
  wed({ world, player }, wed_child, residents(world)[0] as Player, clock.epoch() / 1000)
  const who = add_guest(home, { avatar: String(other?.lihui_id) })
  leave_home(home, who)
  retreat(player).members.push({ gongyuan_id: 1, who, drunk_at: 0 })
  const spirits = Object.keys(hall.elf_tujian ?? {})
  // Empties the server's menagerie before the codex is asked for again. The spirits listed
  // beforehand must still be there afterwards.
  consume(player, menagerie(player).all)
  ask({ t: OZ_NETS.CS_TUJIAN_INFO })
  expect([strange, other].map((row) => hall.standing(row?.lihui_id ?? 0))).toEqual([OWNED, OWNED])
  // The check for more than one spirit keeps the comparison from passing on an empty list.
  expect([spirits.length > 1, Object.keys(hall.elf_tujian ?? {})]).toEqual([true, spirits])
})

test('levels of seals count at the server too, and a whole blood line once', () => {
  const { page, hall } = in_hall()
  const { world } = page.server
  const account = world.account('m1')
  deed({ player: account.players[account.last] as Player, now: clock.epoch() / 1000 }, 'seal_up', 10)
  ask({ t: OZ_NETS.CS_CHENGJIU_MAIN }, { t: OZ_NETS.CS_CHENGJIU_LQ, type: 8, stars: 1 })
  // Star 1 of type 8 has the id 81. It can be claimed only if the server has counted the ten
  // seals.
  expect(hall.all_achievement).toContain(81)
  const lines = () => hall.chengjiu_result?.[61]?.count ?? 0
  const before = lines()
  const missing = ApiTool.getAPINodes('LIHUI', { whq_id: 8 })?.filter((row) => !hall.standing(row.lihui_id)) ?? []
  // Adds the missing portraits of the line one by one and notes after each how far the count has
  // moved.
  const steps = missing.map(({ lihui_id }) => {
    hall.check_new_lihui(lihui_id)
    return lines() - before
  })
  // With three portraits missing the steps would be 0, 0, 1: nothing until the line is whole, then
  // one.
  expect([steps.length > 1, steps.indexOf(1), steps.at(-1)]).toEqual([true, steps.length - 1, 1])
})

test.each([
  ['she claims achievements before the answer has come', 'late'],
  ['the answer never comes', 'silent'],
] as const)('furniture that she has bought counts once, also when %s', (_, fault) => {
  const { page, hall } = in_hall('top1')
  const furniture = { t: OZ_NETS.CS_FURNITURE_BUY, id: 1, num: 1 }
  page.server.faults.add(furniture.t, fault, fault === 'silent' ? 3 : 1)
  cs_data(furniture)
  // Claims while the answer to the purchase is still under way, so the count could be raised from
  // both sides.
  if (fault === 'late') hall.yj_lq()
  clock.step(200_000)
  const kind = 82
  expect(hall.chengjiu_result?.[kind]?.count).toBe(1)
})

test('a grown-up whose charm is raised later reaches the achievement too, once; unknown counts are asked for', () => {
  const { page, hall } = in_hall()
  ask({ t: OZ_NETS.CS_HZS_DATA })
  const palace = retrv('PalaceProxy')
  const charm = 10
  const { id = '' } = palace.hzs_list1.find(({ fenghao }) => fenghao) ?? {}
  const asked = () => page.sent(OZ_NETS.CS_CHENGJIU_MAIN).length
  const before = asked()
  // Without counts there is nothing to add to, and with no entries no star passes as achieved.
  // Reaching a charm must then lead to one request for the counts.
  Object.assign(hall, { chengjiu_result: undefined, chengjiu_info: [] })
  palace.up_hz_data({ id, meili: 70 })
  expect(asked()).toBe(before + 1)
  // the next one asks for a charm of 100
  Object.assign(hall, { all_achievement: [101, 102], chengjiu_result: { [charm]: { type: charm, count: 0 } } })
  hall.cal_chengjiu()
  const counts = [99, 100, 101].map((meili) => {
    // 99 falls short of the 100 asked for, 100 reaches it and counts one, and 101 must not count
    // the same child again.
    palace.up_hz_data({ id, meili })
    return hall.chengjiu_result?.[charm]?.count
  })
  expect(counts).toEqual([0, 1, 1])
})

test('what is achieved before the counts are there asks for them, and is not counted twice', () => {
  // Unlike `in_hall`, this asks for no achievements, so the first notice finds no counts.
  const page = play()
  const hall = retrv('CangJingGeProxy')
  notice(OZ_NOTICE.CHENGJIU_FINISH, { type: 1, num: 3 })
  // The notice has sent one request and left the result undefined, rather than starting a count of
  // its own.
  expect([page.sent(OZ_NETS.CS_CHENGJIU_MAIN).length, hall.chengjiu_result]).toEqual([1, undefined])
  clock.step(1000)
  const grown_up = hall.chengjiu_result?.[10]?.count
  notice(OZ_NOTICE.CHENGJIU_FINISH, { type: 1, num: 3 })
  notice(OZ_NOTICE.CHENGJIU_FINISH, { id: 102 })
  notice(OZ_NOTICE.CHENGJIU_FINISH, { type: 999, num: 1 })
  // Kind 1 stands at 3 and not 6: the notice that came too early was not kept and added later. The
  // other two notices leave kind 10 as it was.
  expect([hall.chengjiu_result?.[1]?.count, hall.chengjiu_result?.[10]?.count]).toEqual([3, grown_up])
})

test('a claim counts once, also when its answer is lost; claiming all needs something to claim', () => {
  const { page, hall } = in_hall()
  const claim = { t: OZ_NETS.CS_CHENGJIU_LQ, type: 2, stars: 1, skip: true }
  const first = hall.chengjiu_info[0]
  expect([first?.state, hall.chengjiu_tishi]).toEqual([1, true])
  // The second round repeats a claim that the server has already granted. It is refused as already
  // taken, and the experience stays at the 10 of the first.
  for (const _ of [1, 2]) {
    cs_data(claim)
    clock.step(1000)
  }
  expect([page.floats().at(-1), hall.achievement_exp]).toEqual(['奖励已领取过了', 10])
  // Claiming may bring the next star of a kind within reach, so this goes on until the hint is
  // out.
  while (hall.chengjiu_tishi) {
    hall.yj_lq()
    clock.step(1000)
  }
  const { length } = page.sent(OZ_NETS.CS_CHENGJIU_YJLQ)
  // With the hint out the request is not even sent: she is told that there is nothing to claim,
  // and the number of requests stays the same.
  hall.yj_lq()
  expect([page.floats().at(-1), page.sent(OZ_NETS.CS_CHENGJIU_YJLQ).length]).toEqual(['暂无可领取的奖励', length])
  expect([hall.achievement_lv > 0, hall.cjlv_flag]).toEqual([true, true])
})

test('marks that she adds while others are on their way are sent the next time', () => {
  const { hall } = in_hall()
  for (const id of [101, 102, 101]) hall.add_read(1, id)
  hall.send_read()
  // Added after the others were sent but before their answer, which may clear just what it was
  // sent for. Hence 103 still waits, while 101 and 102 have moved to the record.
  hall.add_read(1, 103)
  clock.step(1000)
  expect([hall.xuetong_read[1], hall.tujian_record[1]]).toEqual([[103], expect.arrayContaining([101, 102])])
})

test('a new portrait is told a second after the last change, one at a time, and not while somebody is announced', () => {
  const { page, hall } = in_hall()
  const { collect_xt_num } = hall
  hall.check_new_lihui(41101)
  clock.step(900)
  hall.check_new_lihui(201_201)
  hall.check_new_lihui(41102)
  clock.step(900)
  // 1800 ms have passed since the first portrait but only 900 since the last, so each change has
  // started the wait anew. Another 200 ms complete the second.
  expect([tips(page).length, hall.collect_xt_num]).toEqual([0, collect_xt_num + 1])
  clock.step(200)
  expect(tips(page)).toMatchObject([{ stype: 1, old: 25, now: 50, id: '4' }])
  hall.check_new_lihui(220)
  // Set while the portrait is still waiting, as `hold_news` does it. Five seconds pass without a
  // second hint.
  hall.tujian_tip_flag = true
  clock.step(5000)
  expect(tips(page)).toHaveLength(1)
  // The notice clears the flag, and the portrait that was held back is told within the next
  // second.
  notice(OZ_NOTICE.CHENGJIU_JINDU, undefined)
  clock.step(1000)
  expect(tips(page)[1]).toMatchObject({ stype: 5, id: 220 })
})

test('the first look at the treasures tells nothing; of several that grow at once the last is told', () => {
  const { page, hall } = in_hall()
  const { bj_info } = retrv('PalaceProxy')
  // The first look only takes the present state as its starting point, which later looks are
  // measured against.
  hall.check_baoju_jindu()
  for (const { id } of [{ id: 1 }, { id: 2 }]) Object.assign(bj_info, { [id]: { type: 0 } })
  // Each treasure is alone in its type, so owning it takes that type from 0 to 100 percent. Both
  // grow in the same look, and the hint names id 2.
  set_table(
    'BAOJU',
    [1, 2].map((id) => ({ id, type: id })),
  )
  hall.check_baoju_jindu()
  clock.step(2000)
  expect(tips(page)).toMatchObject([{ stype: 9, old: 0, now: 100, id: 2 }])
})

test('the painting is unsealed and raised for its price, makes her stronger and goes into battle', () => {
  const { page, hall } = in_hall('top1')
  const heroes = retrv('HeroProxy')
  const before = heroes.teamzl
  const level = hall.dqlv
  // The request carries the level wanted, which is one above the present one.
  cs_data({ t: OZ_NETS.CS_DQ_SJ, level: level + 1, skip: true })
  clock.step(1000)
  expect([hall.dqlv, heroes.teamzl > before]).toEqual([level + 1, true])
  // The level must also reach the data that a battle is set up with, not just the hall.
  expect(team2zd(get_team_info(), battle_mode.fuben).dqlv).toBe(level + 1)
  cs_data({ t: OZ_NETS.CS_DQ_SJ, level: 99, skip: true })
  clock.step(1000)
  // A level of 99 is refused with a message, and the painting keeps the level it was raised to
  // before.
  expect([page.floats().at(-1), hall.dqlv]).toEqual(['数据异常', level + 1])
})
