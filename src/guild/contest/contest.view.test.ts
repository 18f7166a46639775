/*
 * Plays the guild's contest, its awakening and its assembly through the views, mostly by the
 * captions a player would tap. `prepare` changes the server's side before she enters, `settle` and
 * `clock` let time pass, and `reload` shows what the server has really kept. Where a test needs an
 * exact answer, `by_hand` supplies it in place of the usual one.
 */
import { expect, test } from 'vitest'
import { retrv } from '#core/facade/proxies'
import { item } from '#core/growth/cost'
import { OZ_ITEM } from '#core/names/named-items'
import { OZ_NETS } from '#core/names/nets'
import { Tools } from '#core/tools/Tools'
import { enter } from '#dev/member/enter'
import { fight } from '#dev/member/fight'
import { within } from '#dev/member/screen'
import { act_run } from '#dev/server/calendar'
import type { Visit } from '#dev/server/define'
import { give } from '#dev/server/give'
import { fight_rivals } from '#dev/server/guild_duels'
import { honours } from '#dev/server/honours'
import { season_scores } from '#dev/server/season_boards'
import { clock } from '#engine/clock'
import type { Button } from '#engine/kit/Button'
import { find_dot } from '#ui/buttons/red_dot'
import { JZTXUI } from '#ui/people/JZTXUI'
import { guild_war } from '../state/seasons/wars'

const { jzjj } = guild_war
const union = () => retrv('UnionProxy')
const DAY = 86_400_000

function has_points(visit: Visit): void {
  // Does nothing if the contest has no run at that hour.
  const run = act_run(visit, jzjj)
  if (run) season_scores(run).user_rank = 600
}

test('in the contest she meets the other guild, fights, and claims what her points have reached', async () => {
  const game = await enter('act237_h9', {
    prepare(visit) {
      has_points(visit)
      // Just short of a new look: the one fight below is enough to change the badge's picture.
      honours(visit.player).badge = 299
    },
  })
  await game.tap('家族', 'contest_b')
  await game.settle(3500)
  await game.tap('进入战区')
  // The guild's opponent is shown on entering the zone; it goes away by itself, and the contest's
  // screen is left alone.
  expect(game.shown.at(-1)).toBe('FightJZJJDJ')
  await game.settle(3000)
  expect(game.shown).toEqual(['UnionJingJiScreen'])
  // The first opponent shows who she is. A challenge that never arrives costs no duel, and she may go on.
  game.server.faults.add(OZ_NETS.CS_UNIONPVP_INFO, 'lost', 9)
  // The answer is lost nine times, so the wait ends in an alert and not in a fight.
  await game.tap('4倍积分 > 挑战')
  await game.settle(5000)
  await game.tap('AlertTip > 确定')
  game.server.faults.clear()
  await fight(game, '1倍积分 > 挑战')
  // Her badge looks different from now on: the old one stands beside it.
  const badges = within(game.part('HuiZhangRes')).filter((node) => node instanceof JZTXUI)
  // The new picture comes first, because it is added to the figure first.
  expect(badges.map(({ badge_p }) => badge_p.source)).toEqual(['jzhz2_png', 'jzhz1_png'])
  expect(game.text('HuiZhangRes')).toContain('外观升级')
  await game.tap('HuiZhangRes.ok_b')
  // One of three duels is used up: the fight counted, the lost challenge did not.
  expect(union().duels_left(jzjj, 0)).toEqual({ left: 2, most: 3 })
  await game.tap('UnionJingJiScreen > 奖励', 'UnionYZXBAlert > 一键领取')
  // A single tap claims both tasks that are within reach.
  expect(union().guild_war(jzjj).claimed).toEqual([101, 102])
  await game.tap('PRewardAlert.ok_b', 'UnionYZXBAlert.close_b', 'UnionJingJiScreen > 行囊')
  expect(game.shown.at(-1)).toBe('ZXSYPackageScreen')
  await game.reload()
  // Still claimed after a reload, so the server has them and not only the view.
  expect(union().guild_war(jzjj).claimed).toEqual([101, 102])
})

test('who stays in the contest until its end finds its results, claims its awards, and goes back to the guild', async () => {
  const game = await enter('act237_ending_h9', {
    prepare(visit) {
      has_points(visit)
      fight_rivals(visit, jzjj)
    },
  })
  await game.tap('家族', 'contest_b')
  expect(game.shown).toEqual(['UnionJingJiScreen'])
  // Long enough to pass the end of the contest while she looks on; the podium must take the
  // screen's place without a tap.
  await game.settle(130_000)
  expect(game.shown).toEqual(['UnionJingJiPHScreen'])
  // The awards are not claimed yet, so the button to them carries a red dot.
  expect(find_dot(game.part('tzhan_b'))?.visible).toBe(true)
  await game.tap('领取奖励', '一键领取')
  expect(union().guild_war(jzjj).claimed).toContain(101)
  await game.tap('PRewardAlert.ok_b', 'UnionYZXBAlert.close_b', 'back_b')
  // Going back from the podium leads to the guild, not to the contest that is over.
  expect(game.shown).toEqual(['UnionMainScreen'])
})

test('members like what they have awakened, and see who has awakened most', async () => {
  const game = await enter('m1')
  await game.tap('家族', 'awake_b', '全部点赞')
  // Entries with no awakened heroes cannot be liked, so they are let through.
  expect(union().union_awake_info.every(({ hero_awaken_sum, is_like }) => is_like || !hero_awaken_sum)).toBe(true)
  await game.tap('PRewardAlert.ok_b', '排行')
  // The `s` flag lets the dot cross line breaks: the words for having no place must stand
  // somewhere before her name.
  expect(game.text('UnionAwakeRankAlert')).toMatch(/未上榜.*沈知微/s)
  await game.tap('UnionAwakeRankAlert.close_b', '奖励', 'UnionAwakeYLAlert.close_b')
  await game.reload()
  await game.tap('家族', 'awake_b', '全部点赞')
  // The likes have outlasted the reload, so a second try finds nothing and only says so.
  expect(game.page.floats().at(-1)).toBe('暂无可点赞的觉醒')
  // The ranking ends before her.
  const type = union().union_awake_info[0]?.type ?? 0
  // Both sums are under the first entry's type. 90 is the sum for all, 37 is hers, and it is 37
  // that must appear beside her name.
  game.server.by_hand({
    CS_UNIONAWAKE_MAIN: { state: 0, hero_awaken_sum: { [type]: 90 }, curr_user_awarken_list: { [type]: 37 } },
  })
  // Asks again, so that the answer written above replaces what the proxy holds.
  Tools.cs_data({ t: OZ_NETS.CS_UNIONAWAKE_MAIN, skip: true })
  await game.settle()
  await game.tap('排行')
  expect(game.text('UnionAwakeRankAlert')).toMatch(/未上榜.*沈知微.*37/s)
})

test('a pack of the assembly that is still closed tells from which sum it is sold', async () => {
  const game = await enter('act214')
  await game.tap('家族', 'assembly_b', '全族同席礼 > buy_b')
  // The sum is written with its thousands separator, and the tap brings no other message.
  expect(game.page.floats()).toEqual(['家族集结达到1,800后可购买'])
})

test('in the assembly she sends a red packet and opens that of a member', async () => {
  const game = await enter('act214', { prepare: (visit) => give(visit, item(OZ_ITEM.cfq, 30)) })
  await game.tap('家族', 'assembly_b', '家族红包', '领取')
  expect(game.shown.at(-1)).toBe('ActyJZHBView')
  await game.tap('ActyJZHBView.close_b')
  // Opening a packet may or may not bring up an award; if it does, the alert must go before the
  // next tap.
  if (game.sees('PRewardAlert.ok_b')) await game.tap('PRewardAlert.ok_b')
  // Counted after the member's packet is opened, so that what it brought does not disturb the sum.
  // Sending costs 10 slips: of 30 untouched ones, 20 would be left.
  const after = Tools.get_item_num(OZ_ITEM.cfq) - 10
  await game.tap('发送家族红包', '发出')
  // Two packets now: the member's and her own.
  expect([Tools.get_item_num(OZ_ITEM.cfq), union().assembly_red_packet.length]).toEqual([after, 2])
  await game.tap('发送家族红包')
  // A second one straight away is refused with the time still to wait.
  expect(game.page.floats().at(-1)).toContain('距离下次发送')
  await game.reload()
  await game.tap('家族', 'assembly_b', '家族红包')
  // Neither the slips come back with a reload nor does the opened packet close again.
  expect([Tools.get_item_num(OZ_ITEM.cfq), game.text().includes('已领取')]).toEqual([after, true])
  await game.tap('红包排行')
  // Only the form of the date is checked, since the day depends on the game's clock.
  expect(game.text('UnionHBRankAlert')).toMatch(/统计截至\d+月\d+日/)
})

test('she sees how long it is until she may send another packet, and when she may', async () => {
  const game = await enter('act214', { prepare: (visit) => give(visit, item(OZ_ITEM.cfq, 30)) })
  await game.tap('家族', 'assembly_b', '家族红包', '发送家族红包', '发出')
  // Read twice, before and after the wait: whether the remaining time is shown, and whether the
  // button is dimmed.
  const waits = () => [game.text().includes('距离下次发送'), game.part<Button>('send_b').dimmed]
  const before = waits()
  // Sleeps until a minute before the day is over, then lets 70 seconds run, so the limit is
  // crossed while the view is open and the view must notice it unasked.
  clock.sleep(DAY - 60_000)
  await game.settle(70_000)
  expect([before, waits()]).toEqual([
    [true, true],
    [false, false],
  ])
})

test('an assembly that is over wants no money and takes no packets; what members have given is still there', async () => {
  const game = await enter('act214_over', { prepare: (visit) => give(visit, item(OZ_ITEM.cfq, 30)) })
  await game.tap('家族', 'assembly_b', '全族同席礼 > buy_b', '祈愿轮盘', 'earned_b')
  // Neither tap opens a view over the assembly, and nothing asks her to pay more.
  expect([game.shown, game.text().includes('再充值')]).toEqual([['UnionAssemblyScreen'], false])
  await game.tap('家族红包', '发送家族红包')
  // Several taps may give the same message; the set folds them into one, so any other message
  // would show up.
  expect([...new Set(game.page.floats())]).toEqual(['活动已结束'])
  await game.tap('领取')
  // A packet sent before the end can still be opened after it.
  expect(game.shown.at(-1)).toBe('ActyJZHBView')
})

test('a red packet that she fills when the assembly ends is not sent, and she keeps its slips', async () => {
  const game = await enter('act214_ending', { prepare: (visit) => give(visit, item(OZ_ITEM.cfq, 30)) })
  await game.tap('家族', 'assembly_b', '家族红包', '发送家族红包')
  const slips = Tools.get_item_num(OZ_ITEM.cfq)
  // The assembly ends during these 90 seconds, with the form already open.
  clock.sleep(90_000)
  await game.settle(2000)
  await game.tap('发出')
  // The same slips as before, and exactly one message to tell her why.
  expect([Tools.get_item_num(OZ_ITEM.cfq), game.page.floats().length]).toEqual([slips, 1])
})

test('a member’s red packet can be opened unless something speaks against it', async () => {
  const game = await enter('act214')
  // Nothing here stands in the way: it is another player's, sent just now, and with `all_info`
  // empty none of its three shares has been taken.
  const slip = {
    id: 5,
    user_id: 7,
    name: '甲',
    content: 1,
    total_num: 9,
    people_limit: 3,
    state: 0,
    time: Tools.s_time,
  }
  // Counts how often the server is asked to open the packet; the answer below raises it.
  let opened = 0
  game.server.by_hand({
    CS_ASSEMBLY_HB_MAIN: { state: 0, data: [{ redpacket_data: slip, all_info: [] }] },
    CS_ASSEMBLY_HB_RECV: () => ({ state: 0, id: 5, all_info: [{ user_id: 8, name: '乙', num: ++opened }] }),
  })
  await game.tap('家族', 'assembly_b', '家族红包', '领取')
  // Exactly one request: the tap got through, and it was not sent twice.
  expect(opened).toBe(1)
})
