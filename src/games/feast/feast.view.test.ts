/*
 * Plays the feast as a member would, by taps and by raw requests, against a development server
 * whose state the tests can read and write directly. `at_feast` gives each test a known bag and
 * walks to the event, and `visit` finds a host to go to. Most checks set what her client counts
 * beside what the server holds, and a reload proves that a result was stored and not merely shown.
 * After a raw request `settle` has to come before the expectation, or the answer may not have
 * arrived yet.
 */
import { expect, test } from 'vitest'
import { retrv } from '#core/facade/proxies'
import { itemtype } from '#core/names/items'
import { OZ_ITEM } from '#core/names/named-items'
import { OZ_NETS } from '#core/names/nets'
import { cs_data } from '#core/net/NetLoader'
import { Lang } from '#core/tables/Lang'
import { fronts } from '#core/tools/fronts'
import { get_item_num } from '#core/tools/owned'
import { players } from '#core/tools/players'
import { enter } from '#dev/member/enter'
import { Other } from '#dev/member/Other'
import { act_run, set_phase } from '#dev/server/calendar'
import { feast_today, own_feast } from '#dev/server/feasts'
import { bag } from '#dev/server/handlers/bag'
import { player_of } from '#dev/server/others'
import { profile } from '#dev/server/profile'
import type { Button } from '#engine/kit/Button'
import { steal_end } from '../state/feast/outcomes'
import { CHOOSY_VIP } from '../state/feast/rules'

const ACT = 256
const FISH = 91_101
const EGG = 91_102
const BASS = 91_111
const DISHES = [91_111, 91_112, 91_113, 91_114, 91_115]
const SPICE = 10_913
const ANTIDOTE = 10_914

const feast = () => retrv('ActyZXSYProxy')

/** At her feast, with these things of it alone. */
async function at_feast(things: Record<number, number> = {}, vip = 0) {
  const game = await enter('act256_h12', {
    prepare: ({ player }) => {
      const own = bag(player)
      // The stock that the prepared member brings is removed before `things` is put in, so the
      // counts in the tests are exact: whatever a test doesn't name, she has none of.
      for (const id of [FISH, EGG, 91_103, 91_104, 91_105, ...DISHES, SPICE, ANTIDOTE]) delete own[id]
      Object.assign(own, things)
      if (vip) profile(player).user_vip = vip
    },
  })
  await game.tap('更多', '活动', '限时', '围炉宴', '跳过')
  return game
}

test('she cooks, hurries a pot and takes the dish; what is in the pots is still there after a reload', async () => {
  const game = await at_feast({ [FISH]: 4 })
  // Both pots are idle, so two of the first dish are accepted; the third tap below is one more
  // than the pots can hold.
  await game.tap('schu_b', 'cook_b', 'ZXSYCookAlert.list.0.more_b', 'ZXSYCookAlert.list.0.more_b')
  await game.tap('ZXSYCookAlert.list.0.more_b')
  expect(game.page.floats().at(-1)).toBe(Lang.zxsy044)
  // Each dish has the pots to itself: here only the ingredients are short.
  await game.tap('ZXSYCookAlert.list.1.more_b')
  expect(game.page.floats().at(-1)).toBe(Lang.zxsy042)
  // Two dishes use up all 4 fish, so one of them takes 2.
  await game.tap('ZXSYCookAlert.cook_b')
  expect([feast().empty_pot, get_item_num(FISH), game.shown.at(-1)]).toEqual([0, 0, 'ZXSYcookroom'])
  // Sent by hand, because a tap on a pot that is still cooking would offer to hurry it instead of
  // asking for the dish.
  cs_data({ t: OZ_NETS.CS_ZXSY_GET, act_id: ACT, id: feast().cook_data[1]?.id ?? 0 })
  await game.settle()
  expect(game.page.floats().at(-1)).toBe(Lang.zxsy046)
  await game.reload()
  // The tap on the countdown brings up the price of hurrying, and `ok_b` pays it; only then does a
  // pot carry the caption that serves the dish.
  await game.tap('更多', '活动', '限时', '围炉宴', 'schu_b', 'time_t', 'AlertView.ok_b', Lang.feast_serve)
  // Two dishes were cooked but `cook_num` is 1, since it counts the hurried ones. The other pot is
  // still busy, so one is empty.
  expect([get_item_num(BASS), get_item_num(FISH), feast().empty_pot, feast().cook_num]).toEqual([1, 0, 1, 1])
})

test('more dishes than idle pots are told before she cooks', async () => {
  const game = await at_feast({ [FISH]: 4, [EGG]: 2 })
  await game.tap('schu_b', 'cook_b', 'ZXSYCookAlert.list.0.more_b', 'ZXSYCookAlert.list.0.more_b')
  expect(game.sees('已选2道，空灶2口')).toBe(true)
  // The choice itself is let through, as each recipe is measured against the pots alone: 2 and 1
  // are both within 2. Only the sum of 3 is too many, and that is refused at `cook_b`.
  await game.tap('ZXSYCookAlert.list.1.more_b')
  expect(game.sees('已选3道，空灶2口')).toBe(true)
  await game.tap('ZXSYCookAlert.cook_b')
  // The alert is still on top, so she can take a dish back without choosing anew.
  expect([game.page.floats().at(-1), game.shown.at(-1)]).toEqual([Lang.zxsy044, 'ZXSYCookAlert'])
})

test('who has hurried as many dishes today as she may is told so, and not asked to pay', async () => {
  const game = await at_feast({ [FISH]: 4 })
  await game.tap('schu_b', 'cook_b', 'ZXSYCookAlert.list.0.more_b', 'ZXSYCookAlert.cook_b')
  // Written on the server's side, so the reload is needed to bring the number to her client before
  // she taps the pot.
  feast_today(game.visit).hurried = players.get_vip_limit('act_zxsy_cook_limit')
  await game.reload()
  await game.tap('更多', '活动', '限时', '围炉宴', 'schu_b', 'time_t')
  // The kitchen being the last view shown proves that no question about the price was opened.
  expect([game.page.floats().at(-1), game.shown.at(-1)]).toEqual([Lang.feast_unhurried, 'ZXSYcookroom'])
})

test('while a feast is on, the row of the next one says that it has not begun', async () => {
  // Only event 245 is moved to its phase before the start; the feast that this member normally
  // sees stays as it is.
  const game = await enter('act256_h12', { prepare: ({ player, now }) => set_phase(player, 245, 'soon', now) })
  await game.tap('更多', '活动', '限时', '荷风宴')
  // Looks through all the views shown and not just the last, so a screen that opened and closed
  // again would be noticed too.
  expect([game.page.floats().at(-1), game.shown.includes('ZXSYScreen')]).toEqual([Lang.acty_ty004, false])
})

test('a feast takes a dish of each kind, brings points at once and with each guest, and is over in time', async () => {
  const game = await at_feast(Object.fromEntries(DISHES.map((id) => [id, 1])), CHOOSY_VIP)
  await game.tap('state_b', 'friends_b')
  await game.type('sru_t', '30')
  await game.tap('ZXSYSetAlert.ok_b')
  const run = act_run(game.visit, ACT)
  // Her choices are read from the server's record, which shows that the alert sent them and didn't
  // just keep them on the client.
  expect(run && own_feast(game.visit, run)).toMatchObject({ friends_only: 1, qinmi: 30 })
  // Opening the feast uses one dish of each of the five kinds and brings 200 points before anybody
  // has come.
  expect([feast().feasting, feast().zxsy_data?.point, DISHES.map((id) => get_item_num(id))]).toEqual([
    true,
    200,
    [0, 0, 0, 0, 0],
  ])
  // A little over an hour in milliseconds goes by, enough for the feast to end.
  await game.rest(3_700_000, 600_000)
  await game.reload()
  // Three guests at 20 points each come on top of the 200 for opening, which makes 260.
  expect(feast().zxsy_data?.point).toBe(200 + 3 * 20)
  expect(DISHES.map((id) => get_item_num(id))).toEqual([0, 0, 0, 0, 0])
})

/** Somebody who has guests now, or none, and to whom she goes: nobody who is stronger than she is. */
async function visit(game: Awaited<ReturnType<typeof at_feast>>, feasting: boolean): Promise<number> {
  await game.tap('jlou_b')
  // Hosts are offered at random, so a fitting one may be missing at first. The list is renewed up
  // to 20 times, and after that the helper throws, so a test fails here and not at some later
  // expectation.
  for (let tries = 0; tries < 20; tries++) {
    // `k_type` is compared as a truth value: anything but zero or nothing means that guests are
    // there. A host without a level counts as level 0.
    const host = feast().suiji_data.find(({ k_type, level = 0 }) => !!k_type === feasting && level < 40)
    if (host) {
      feast().visit(host, 'table')
      await game.settle()
      return Number(host.user_id)
    }
    await game.tap('renew_b')
  }
  throw new Error('Nobody')
}

test('who eats what somebody has seasoned falls ill, and cannot invite until she is cured; an antidote keeps her well', async () => {
  const game = await at_feast({ [ANTIDOTE]: 2 })
  const host = await visit(game, true)
  const table = feast().to_info.plates
  expect(Object.keys(table)).toHaveLength(5)
  // The server knows which dish it is; nobody else does.
  const before = feast().zxsy_data?.point ?? 0
  // All five plates are eaten in turn, so the seasoned one is met wherever it stands. Each answer
  // is waited for before the next plate.
  for (const plate_id of [1, 2, 3, 4, 5]) {
    cs_data({ t: OZ_NETS.CS_ZXSY_EAT, act_id: ACT, plate_id, to_id: host, type: 0 })
    await game.settle()
  }
  // One antidote of two is gone, so just one plate was seasoned and the others cost nothing. The
  // five plates together bring 60 points.
  expect([get_item_num(ANTIDOTE), (feast().zxsy_data?.point ?? 0) - before, feast().ill]).toEqual([1, 60, false])
  expect(game.page.floats()).toContain(Lang.zxsy057)
})

test('she fights for an ingredient: it is taken from that kitchen, and nothing comes of a battle that was not granted', async () => {
  const game = await at_feast()
  const host = await visit(game, false)
  await game.tap('后厨', 'ZXSYRoom.sm_b')
  // Each limit stands behind the rule that speaks of it.
  expect(game.text()).toMatch(/三、[^、]*夺取次数：.*四、/s)
  await game.tap('GeneralExplainAlert.close_b')
  // This is the host's bag on the server itself and not a copy, so what is stolen later can be
  // read from the same object.
  const larder = bag(player_of(game.visit.world, host) ?? game.visit.player)
  larder[FISH] = 3
  // She had looked into the kitchen before the fish was put there, so she goes to the table and
  // comes back to see it.
  await game.tap('宴席', '后厨', 'first_b')
  // Ends the battle on the screen at once instead of waiting until it has played out.
  fronts.fresh_view('force_end', 'FightView')
  await game.settle()
  const won = get_item_num(FISH)
  // One fish of the 3 has changed hands: 1 with her, 2 left with the host.
  expect([won, larder[FISH]]).toEqual([1, 2])
  await game.tap('FightResult2View.ok_b')
  expect(game.shown.at(-1)).toBe('ZXSYRoom')
  // Claims a victory without a fight before it. The grant of the first battle is used up, so both
  // counts must stay as they were.
  cs_data({ t: OZ_NETS.CS_ZXSY_VEGETEAL, act_id: ACT, to_id: host, item_id: FISH, sl: 'succ' })
  await game.settle()
  expect([get_item_num(FISH), larder[FISH]]).toEqual([won, 2])
})

test('a dish of somebody without guests is seasoned once', async () => {
  const game = await at_feast({ [SPICE]: 3 })
  await visit(game, false)
  await game.tap('first_b')
  expect(game.sees('是否使用炉椒粉为该菜肴添加配料？')).toBe(true)
  // The second tap goes to the same dish: it is answered with a message, and only one of the 3
  // spices is used.
  await game.tap('AlertView.ok_b', 'first_b')
  expect([get_item_num(SPICE), game.page.floats().at(-1)]).toEqual([2, Lang.zxsy066])
  await game.reload()
  expect([get_item_num(SPICE), feast().zxsy_data?.point]).toEqual([2, 30])
})

test('when the feast is over, her place is paid once, what she has reached can still be claimed, and no dish is cooked any more', async () => {
  const game = await at_feast({ [FISH]: 4 })
  const run = act_run(game.visit, ACT)
  // The points go straight into the server's record, and they have to be there before the phase
  // changes, since her place is worked out from them.
  if (run) own_feast(game.visit, run).point = 2600
  set_phase(game.visit.player, ACT, 'over', game.visit.now)
  // Two logins in a row: the prize must have been sent by the end of them, and the second must not
  // send it again.
  await game.reload()
  await game.reload()
  // Splitting gives one piece more than there are matches, so a length of 2 means exactly one
  // letter.
  expect(JSON.stringify(game.visit.player.corners.mail).split('您在围炉宴中名列')).toHaveLength(2)
  await game.tap('更多', '活动', '限时', '围炉宴', 'rwu_b')
  expect(game.shown.at(-1)).toBe('ZXSYTaskAlert')
  // The request goes past the kitchen's own check, so it is the server that refuses, and the 4
  // fish are untouched.
  cs_data({ t: OZ_NETS.CS_ZXSY_COOK, act_id: ACT, cook_id: '1', num: '1' })
  await game.settle()
  expect([get_item_num(FISH), game.page.floats().at(-1)]).toEqual([4, Lang.uniontrail128])
})

test('the boss of a feast is fought for damage and repeated; each tier of points brings another fight, once', async () => {
  const game = await at_feast(Object.fromEntries(DISHES.map((id) => [id, 1])))
  // The five dishes let her open a feast first. Repeating is then refused, as she has no fight of
  // her own yet to repeat, and all 6 attempts remain.
  await game.tap('state_b', 'ZXSYSetAlert.ok_b', 'shty_b', 'sweep_b')
  expect([game.page.floats().at(-1), feast().shty_data.challenge_num]).toEqual([Lang.jfs20, 6])
  await game.tap('fight_b', 'quere_b')
  fronts.fresh_view('force_end', 'FightView')
  await game.settle()
  await game.tap('FightResult2View.ok_b')
  const { damage } = feast().shty_data
  expect([damage > 0, feast().shty_data.challenge_num]).toEqual([true, 5])
  // Uses up the 5 attempts that are left in one go. The damage stays what the real fight dealt,
  // because a repetition doesn't add to it.
  await game.tap('sweep_b', 'many_b')
  expect([game.shown.at(-1), feast().shty_data]).toEqual(['JJCKuaFuSLYJ2Alert', { challenge_num: 0, damage }])
  // The same claim goes out twice before either answer is waited for; one attempt and one entry in
  // the log must be all that comes of it.
  cs_data({ t: OZ_NETS.CS_SHTY_JFLQ, act_id: ACT })
  cs_data({ t: OZ_NETS.CS_SHTY_JFLQ, act_id: ACT })
  await game.settle()
  await game.reload()
  expect([feast().shty_data, feast().shty_lq_log]).toEqual([{ challenge_num: 1, damage }, [1]])
})

test('two players rob each other: what is gone is missed once, at once or after the next login', async () => {
  const mask = OZ_ITEM.stjm
  const game = await at_feast({ [FISH]: 8, [mask]: 2 })
  const other = new Other(game, 'm2')
  bag(other.player)[FISH] = 4
  // Three counts of the fish: what her client believes, what the server has in her bag, and what
  // the other player has. The first two must agree whenever she has been told of a change.
  const larders = () => [get_item_num(FISH), ...[game.visit.player, other.player].map((player) => bag(player)[FISH])]
  const before = get_item_num(FISH)
  // The fight has to be asked for first, as it grants the theft that follows; the other player's
  // requests go straight to the server without a client.
  const rob_her = (item_id = FISH) => {
    const to_id = game.visit.player.user_id
    other.ask('CS_ZXSY_FIGHT', { act_id: ACT, to_id })
    return other.ask('CS_ZXSY_VEGETEAL', { act_id: ACT, to_id, item_id, sl: 'succ' })
  }
  feast().visit(other.player, 'kitchen')
  await game.settle()
  await game.tap('蒙面夺食', 'mask_b', 'ok_b', 'first_b')
  fronts.fresh_view('force_end', 'FightView')
  await game.settle()
  // She goes from 8 to 9 on both sides and the other from 4 to 3, and the other player is notified
  // once.
  expect([larders(), other.notices]).toEqual([[before + 1, before + 1, 3], ['acty234']])
  expect([get_item_num(mask), bag(game.visit.player)[mask]]).toEqual([1, 1])
  await game.tap('FightResult2View.ok_b')
  rob_her()
  // The theft has changed only the server so far. This notice is what makes her client take the
  // fish off, from 9 back to 8.
  other.tell('acty234', { item_id: FISH })
  await game.settle()
  expect(larders()).toEqual([before, before, 4])
  other.ask('CS_ZXSY_SETANON', { act_id: ACT, ann_open: 1 })
  bag(other.player)[mask] = 2
  // She has no egg, so the thief gets nothing, but the mask is spent on the attempt all the same:
  // 2 become 1.
  expect([rob_her(EGG), bag(other.player)[mask]]).toMatchObject([{ state: steal_end.gone }, 1])
  rob_her()
  const run = act_run(game.visit, ACT)
  const thieves = run && own_feast(game.visit, run).notes.map(({ is_ann }) => is_ann)
  // The newest note comes first: the masked theft, then the earlier open one. The vain attempt has
  // left no second masked note between them. The last mask is gone from the bag altogether, so its
  // count is undefined and not 0.
  expect([thieves?.slice(0, 2), bag(other.player)[mask]]).toEqual([[1, 0], undefined])
  await game.reload()
  await game.tap('更多', '活动', '限时', '围炉宴')
  // No notice was sent for the second theft, so it is the login that brings her client down to 7,
  // and by one fish only.
  expect(larders()).toEqual([before - 1, before - 1, 5])
  await game.tap(Lang.feast_doors.notes)
  expect(game.text('ZXSYJLuAlert')).toContain('*******溜进后厨')
  await game.tap(Lang.feast_unmask, 'AlertView.ok_b')
  expect(game.text('ZXSYJLuAlert')).not.toContain('*******')
  await game.tap(Lang.feast_unmask)
  expect(game.page.floats().at(-1)).toBe(Lang.zxsy2005)
})

test('she is asked before a cure is used up, and again before one costs zijin', async () => {
  const game = await at_feast()
  const zijin = () => get_item_num(0, itemtype.ZIJIN)
  const before = zijin()
  // There is no reload here, so the illness is written into the server's record and into the proxy
  // alike. The text returned is that of the question, which is still open.
  const fall_ill = async () => {
    const run = act_run(game.visit, ACT)
    if (run) own_feast(game.visit, run).ill = game.visit.now + 3600
    feast().ill_data = { is_ill: 1, time: game.visit.now + 3600 }
    await game.open('ZXSYCureAlert')
    await game.tap('ZXSYCureAlert.ok_b')
    return game.text('AlertView')
  }
  // The items are evaluated in order, so `ill` is read after the question has appeared: being
  // asked has cured nothing yet.
  expect([await fall_ill(), feast().ill]).toEqual([expect.stringContaining('免费医治'), true])
  await game.tap('AlertView.ok_b')
  expect([feast().ill, feast().treatment_num, before - zijin()]).toEqual([false, 1, 0])
  // Both sides are told of 99 cures today, far beyond the free ones, so the next question must
  // name a price.
  feast_today(game.visit).cures = feast().treatment_num = 99
  expect(await fall_ill()).toContain('紫金')
  await game.tap('AlertView.ok_b')
  expect([feast().ill, before > zijin()]).toEqual([false, true])
})

test('members of a guild give each other seats at the feast', async () => {
  const gift = OZ_ITEM.shpt
  const game = await at_feast({ [gift]: 5 })
  await game.tap('shty_b', 'gift_b', Lang.jzjjzl02[1] ?? '', Lang.acty228_05, 'UnionMJSFZLAlert.ok_b')
  // One seat of 5 is given away, and client and server agree on the 4 that are left.
  expect([get_item_num(gift), bag(game.visit.player)[gift]]).toEqual([4, 4])
  await game.tap(Lang.jzjjzl02[2] ?? '')
  const all = game.part<Button>('all_b')
  expect(all.dimmed).toBe(false)
  await game.tap(Lang.acty228_06)
  expect(all.dimmed).toBe(true)
  await game.reload()
  // More than 4 after a reload shows that the seats she accepted are stored on the server. The
  // exact number depends on how many were given to her.
  expect(get_item_num(gift)).toBeGreaterThan(4)
})

test('the server believes no blow that her side cannot deal', async () => {
  const game = await at_feast()
  // The claim of 9e15 is still below 2 to the power of 53, so it arrives as an exact integer. The
  // stored damage must lie between 1e6 and 1e8, which shows that the server goes by its own
  // reckoning.
  cs_data({ t: OZ_NETS.CS_SHTY_FIGHT, act_id: ACT, num: 1, saodang: 0, damage: 9e15 })
  await game.settle()
  const { damage } = feast().shty_data
  expect(damage).toBeGreaterThan(1e6)
  expect(damage).toBeLessThan(1e8)
})
