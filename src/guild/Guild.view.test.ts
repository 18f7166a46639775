/*
 * Plays the guild screens as a user would: a test enters the game as a named player, taps through
 * it by label or widget name, and compares the screens shown, the floating messages, the client's
 * proxies and the simulated server's own records. `prepare` sets the server's state before she
 * enters. A later change to `game.visit.player` happens behind the client's back, so the client
 * has to find it out from a reply or be told through `lose_guild`. Several tests reload and check
 * again, which tells what the server has kept from what the client had merely worked out for
 * itself.
 */
import { expect, test } from 'vitest'
import { retrv } from '#core/facade/proxies'
import { itemtype } from '#core/names/items'
import { OZ_ITEM } from '#core/names/named-items'
import { Lang } from '#core/tables/Lang'
import { Tools } from '#core/tools/Tools'
import { enter } from '#dev/member/enter'
import type { Visit } from '#dev/server/define'
import { find_guild, guild_of, membership } from '#dev/server/guilds'
import { bag } from '#dev/server/handlers/bag'
import { purse } from '#dev/server/handlers/purse'
import { profile } from '#dev/server/profile'
import { is_friend } from '#social/state/friends'
import { join_rule, REST_AFTER_LEAVING } from './state/joining'

/**
 * Fetched on each call and not kept in a constant, so that a check made after `reload` reads the
 * proxy that is registered then.
 */
const union = () => retrv('UnionProxy')
const power = (): number => retrv('HeroProxy').get_fightPower({ team_id: 1 })

test('what a member donates makes her stronger, and leaving takes it away again', async () => {
  const game = await enter('m1', { prepare: ({ player }) => void Object.assign(bag(player), { [OZ_ITEM.tzb]: 300 }) })
  await game.tap('家族')
  expect(game.shown).toContain('UnionMainScreen')
  await game.tap('donate_b', '英雄加成 > 捐献')
  // Read while she is still a member, which matters for the last comparison: after leaving, her
  // power must fall below this value, so she loses more than the donation below has added.
  const before = power()
  await game.tap('天竹编 300 > 捐献')
  // A function, because the same three facts are checked twice, before and after the reload: she
  // is stronger, the items are gone, and the coins are there. 300 items give 15,000 coins, which
  // is 50 for each.
  const held = () => [power() > before, Tools.get_item_num(OZ_ITEM.tzb, itemtype.ITEM), union().user_jiazubi]
  expect(held()).toEqual([true, 0, 15_000])
  await game.reload()
  expect(held()).toEqual([true, 0, 15_000])
  expect(union().has_juanxian).toBe(1)

  await game.tap('家族', 'rank_b', '退出家族', '确定')
  expect([game.shown, union().union_id]).toEqual([['MainScreen'], 0])
  expect(game.page.floats()).toContainEqual(expect.stringMatching(/^您已退出.+家族$/))
  expect(power()).toBeLessThan(before)
  // Joining directly after leaving is refused: the last message is `Lang.jz102` and her guild
  // stays 0.
  await game.tap('家族', '加入家族', '折柳山庄 > 直接加入')
  expect([game.page.floats().at(-1), union().union_id]).toEqual([Lang.jz102, 0])
  // Moves the moment of her leaving into the past instead of waiting, so that the very tap that
  // was refused before now succeeds.
  membership(game.visit.player).left -= REST_AFTER_LEAVING
  await game.tap('折柳山庄 > 直接加入')
  expect([game.shown, union().union_name]).toEqual([['UnionMainScreen'], '折柳山庄'])
  expect([union().no_battle, union().union_mlist.some(({ name }) => name === '苏合眠')]).toEqual([true, false])
})

/** She has no guild; one takes applications, another lets anybody in. */
function without_guild({ world, player }: Visit): void {
  profile(player).union_id = 0
  // Guild 2 is the one whose applicants are counted below. Where `find_guild` has no such guild,
  // the rule lands on a throwaway object and nothing changes, so a wrong id shows only later, at
  // the tap that should join.
  Object.assign(find_guild(world, 2) ?? {}, { join_rule: join_rule.by_application })
  Object.assign(find_guild(world, 3) ?? {}, { join_rule: join_rule.at_once })
}

test('a player without a guild applies to one, withdraws, and joins another at once', async () => {
  const game = await enter('m1', { prepare: without_guild })
  await game.tap('家族', '加入家族', '春市商会', 'join_b')
  expect(game.text()).toContain('撤回申请')
  // Looks into the server's record as well, since the changed button alone would not prove that
  // the application arrived.
  expect(Object.keys(find_guild(game.visit.world, 2)?.applicants ?? {})).toHaveLength(1)
  // The same button now withdraws the application, as its label said.
  await game.tap('join_b', 'close_b', '折柳山庄 > 直接加入')
  expect([game.shown.at(-1), union().union_name]).toEqual(['UnionMainScreen', '折柳山庄'])
  // What waits behind the court's doors is seen at once.
  expect(union().union_puppet_info?.num_res).toBe(3)
  // Gathers the red dots that are lit for the assembly and for `jzjj`. An entry whose value is
  // false gives an empty list, which `flatMap` drops. The keys are sorted so that the order in
  // which the dots were set makes no difference.
  const calls = () => {
    const lit = [...retrv('DataProxy').tishi_data].flatMap(([key, ret]) => (ret ? key : []))
    return lit.filter((key) => /^jiazu_(assembly|jzjj)_/.test(key)).sort()
  }
  // Joining has to light the same dots as a fresh login does, so the keys are taken before the
  // reload and compared after it.
  const called = calls()
  await game.reload()
  expect([union().union_name, calls()]).toEqual(['折柳山庄', called])
})

test('a guild is founded for gold, and bears its name at once wherever she is seen', async () => {
  const game = await enter('old1', { prepare: without_guild })
  // Counts in the server's purse and not on the screen. A missing entry is 0, so the price can be
  // checked as a difference, whatever she starts with.
  const gold = () => purse(game.visit.player)[itemtype.YBAO] ?? 0
  const before = gold()
  await game.tap('家族', '创建家族')
  await game.type('name_et', '看花！人')
  await game.tap('found_b')
  expect([game.shown.at(-1), before - gold()]).toEqual(['UnionMainScreen', 1000])
  expect(game.text()).toContain('看花！人')
})

test('the leader accepts an applicant, gives her an office, renames the guild and spends its coins', async () => {
  const game = await enter('old1', {
    prepare: ({ player }) => void Object.assign(purse(player), { [itemtype.JIAZU]: 5000 }),
  })
  const guild = () => guild_of(game.visit)
  await game.tap('家族', 'members_b', '申请', '同意', '成员')
  expect(union().union_member).toBe(14)
  await game.tap('苏合眠', 'office_b', '族员 > 任命')
  // Office 2 must stand empty in the server's record once 苏合眠 has been appointed 族员.
  expect(Object.values(guild()?.offices ?? {}).filter((office) => office === 2)).toEqual([])
  await game.tap('back_b', 'rename_b')
  await game.type('input_et', '新晴')
  await game.tap('ok_b', 'AlertView.ok_b')
  expect([guild()?.name, game.text('name_t')]).toEqual(['新晴', '新晴'])
  await game.tap('shop_b')
  // The shop's stock is filled by opening it, so the tap on `shop_b` must come first.
  expect(retrv('ShopProxy').keepers.get(2)?.stock().offers).toHaveLength(6)
})

test('what the leader decides about a member is about her alone, and the list follows at once', async () => {
  const game = await enter('old1')
  await game.tap('家族', 'members_b')
  // Looks the member up afresh by id. `undefined` means that she is no longer in the list, which
  // differs from 0, the office that 族员 gives.
  const office = (id: number | undefined) => union().union_mlist.find(({ user_id }) => user_id === id)?.zhiwu
  // Skips the first place and binds the next three before anything is decided, so that each name
  // keeps meaning the same member while the list changes.
  const [, deputy, first, second] = union().union_mlist
  await game.tap(deputy?.name ?? '', 'office_b')
  // `touch`, `pass` and only then `settle` let the leader pick another member while the
  // appointment may still be under way. The result must go to the deputy, who ends with 0, and not
  // to `first`, who is selected by then.
  await game.touch('族员 > 任命')
  await game.pass(1)
  await game.touch(first?.name ?? '')
  await game.settle()
  expect([office(deputy?.user_id), office(first?.user_id)]).toEqual([0, first?.zhiwu])

  await game.tap(second?.name ?? '', 'remove_b', 'ok_b')
  // With the selected member gone from the list, the details show `first`.
  expect([office(second?.user_id), game.text('name_t')]).toEqual([undefined, first?.name])
  await game.tap('friend_b')
  expect(game.text('friend_b')).toBe(Lang.friend_applied)

  const friend = union().union_mlist.find(({ guanxi }) => is_friend(guanxi))
  // Answering 取消 must leave the friendship as it is.
  await game.tap(friend?.name ?? '', 'friend_b', '取消')
  expect(is_friend(friend?.guanxi)).toBe(true)
  // Opening the friend's portrait and coming back must keep the friend selected.
  await game.tap(`${friend?.name} > tx_ui`, 'back_b')
  expect(game.text('name_t')).toBe(friend?.name)
})

test('a member replaces a leader who was away for too long, and everybody is told once', async () => {
  const game = await enter('m1')
  await game.tap('家族', 'members_b', '洪听螺')
  expect(game.text('facts_t')).toContain('10天')
  await game.tap('弹劾')
  expect(game.text('TanheAlert')).toContain('苏合眠')
  await game.tap('TanheAlert.ok_b')
  // The new leader is both named as such and moved to the first place of the list.
  expect([union().union_zuzhang, union().union_mlist[0]?.name]).toEqual(['苏合眠', '苏合眠'])
  await game.tap('back_b')
  // Compares the whole list of what is shown, so an alert left open over the main screen would
  // fail here.
  expect(game.shown).toEqual(['UnionMainScreen'])
})

/** What a server may leave out of her role: all but what the home screen is drawn of. */
const BARE_ROLE = { user_lv: 60, user_name: '苏合眠', normal_fb_stage: 60, tg_stage_id: 59 }

test.each([1, 0])(
  'where the login does not tell whether she has a guild, the home screen asks, and her power counts it (guild %i)',
  async (id) => {
    const game = await enter('m1')
    // The server knows the guild in both rounds. Only the login reply differs, so in the second
    // round the client has to ask for what the reply lacks.
    profile(game.visit.player).union_id = id
    // Puts `role` in place of the server's answer to the login, reloads, and returns her guild,
    // her power and the messages that floated.
    const found = async (role: object) => {
      game.server.by_hand({ CS_USER_INFO: role })
      await game.reload()
      return [union().union_id, power(), game.page.floats()]
    }
    const told = await found({ ...BARE_ROLE, union_id: id })
    // The first round, where the login tells the guild, sets the measure: for guild 1 it is `[1,
    // her power, []]`. The second must give exactly the same, including the power, and without any
    // message.
    expect(told).toEqual([id, expect.any(Number), []])
    expect(await found(BARE_ROLE)).toEqual(told)
  },
)

test('whoever was removed meanwhile is told so, and led out', async () => {
  const game = await enter('m1')
  const offers = () => retrv('ShopProxy').keepers.get(2)?.stock().offers.length
  // Opening the shop once fills its stock with 6 offers, so that the 0 at the end shows they were
  // cleared and not that they were never loaded.
  await game.tap('家族', 'shop_b', 'close_b')
  expect(offers()).toBe(6)
  // Changes the server's record only. The client still takes her for a member until the donation
  // is answered.
  Object.assign(profile(game.visit.player), { union_id: 0, union_name: '' })
  await game.tap('donate_b')
  expect(game.shown).toEqual(expect.arrayContaining(['JingChengScreen', 'UnionZWAlert']))
  expect([union().union_id, offers()]).toEqual([0, 0])
})

test.each([true, false])('no way leads back into a guild that she has lost (told: %s)', async (told) => {
  const game = await enter('m1')
  await game.tap('家族', 'members_b', '洪听螺 > tx_ui')
  Object.assign(profile(game.visit.player), { union_id: 0, union_name: '' })
  // When told, the client knows before she goes back and leads her to the main screen. Otherwise
  // it learns of the loss on the way back, and she ends in the city with the alert.
  if (told) union().lose_guild()
  await game.tap('back_b')
  expect(game.shown).toEqual(told ? ['MainScreen'] : ['JingChengScreen', 'UnionZWAlert'])
})

test('who hears of her removal in the city keeps what she has open there', async () => {
  const game = await enter('m1')
  await game.tap('京城', '竞技场')
  const { shown } = game
  // Read before `lose_guild`, because the message has to name the guild that she was in.
  const { union_name } = union()
  union().lose_guild()
  await game.settle()
  expect([game.shown, game.page.floats()]).toEqual([shown, [Tools.format(Lang.jz212, union_name)]])
})

test('the doors of the trials close over the city when she has no guild any more', async () => {
  const game = await enter('m1')
  await game.tap('京城')
  await game.open('UnionTrialEnter')
  union().lose_guild()
  await game.settle()
  expect(game.shown).toEqual(['JingChengScreen', 'UnionZWAlert'])
})

test('the badge that her guild wears is its own, also where nothing tells since when', async () => {
  const TIMED = 22
  const game = await enter('old1', {
    prepare(visit) {
      const guild = guild_of(visit)
      // Sets the badge alone, without any time of its start. The alert must still count it as the
      // guild's and show seven days left.
      if (guild) guild.badge = TIMED
    },
  })
  await game.open('UnionHuiZhangAlert', 'own guild')
  expect(union().cur_huizhang).toBe(TIMED)
  expect(game.text('UnionHuiZhangAlert')).toContain('剩余时间：7天')
})

test('the badge that her guild wears is not for sale, and another is paid for once', async () => {
  const game = await enter('old1')
  const gold = () => purse(game.visit.player)[itemtype.YBAO]
  const before = Number(gold())
  await game.tap('家族', 'badge_b')
  expect([game.text('pick_b'), game.text('UnionHuiZhangAlert')]).toEqual([
    '使用中',
    expect.not.stringContaining('元宝'),
  ])
  // Pressing the button of the badge in use must open no question about paying, hence the exact
  // list of screens.
  await game.tap('pick_b')
  expect(game.shown).toEqual(['UnionMainScreen', 'UnionHuiZhangAlert'])
  await game.tap('竹影徽', 'pick_b', 'AlertView.ok_b')
  // Covers both presses: the first has cost nothing, and the second took 100 once.
  expect(gold()).toBe(before - 100)
})
