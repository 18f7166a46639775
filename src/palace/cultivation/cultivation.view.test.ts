/*
 * Walks through the training pages of children and consorts as a player would, against the
 * development server. Most tests enter as a prepared member, tap through the real views, then
 * compare what the proxies hold with what the screen shows. `training()` is the common way in, and
 * `prodigy()` and the small `kite()` helpers read the current record anew at each call. Where
 * something must last, the game is reloaded and read again.
 */
import { expect, test, vi } from 'vitest'
import { retrv } from '#core/facade/proxies'
import { OZ_ITEM } from '#core/names/named-items'
import { Lang } from '#core/tables/Lang'
import { stand_in } from '#core/testing'
import { fronts } from '#core/tools/fronts'
import { Tools } from '#core/tools/Tools'
import { with_kin } from '#dev/member/attendants'
import { enter } from '#dev/member/enter'
import { TO_TRAINING, with_prodigy } from '#dev/palace/prodigy'
import { CARD } from '#dev/palace/quarters'
import type { Visit } from '#dev/server/define'
import { household } from '#dev/server/household'
import type { ChildRecord, ConsortRecord } from '../state/records'

const KITE = 46004
const TO_QUARTERS = ['后宫', 'pssbhzs']
/**
 * Looked up by name at each call, so that an assertion sees the present record and not one taken
 * before a reply or a reload. The cast hides that `find` may return undefined.
 */
const prodigy = () => retrv('PalaceProxy').hzs_list1.find(({ name }) => name === '惊鸿') as ChildRecord

/**
 * Enters as `top1` with the prodigy prepared, the given fields passed on to her, and stops on her
 * training page.
 */
async function training(fields?: Partial<ChildRecord>) {
  const game = await enter('top1', { prepare: with_prodigy(fields) })
  await game.open('HZSuoScreen')
  await game.tap(...TO_TRAINING)
  return game
}

test('she is strengthened, taught, refined and made more charming, and all of it stays', async () => {
  const game = await training()
  await game.tap('强化', 'step.ok_b')
  await game.tap('技能', 'step.ok_b', '继续')
  await game.tap('洗练', 'panel_g.ok_b', 'keep_b')
  await game.tap('secret_b', 'MiBaoAlert.ok_b')
  // Only these fields are compared, as fresh copies of the references: the same reader serves
  // before and after the reload.
  const state = () => {
    const { strengthen_level, skill_level, mb_inc_charm, meili, side_attribute } = prodigy()
    return { strengthen_level, skill_level, mb_inc_charm, meili, side_attribute }
  }
  const after = state()
  expect(after).toMatchObject({ strengthen_level: 13, skill_level: [3, 1], mb_inc_charm: 1, meili: 126 })
  // Only the form is checked, not the values: three numbers joined by underscores, the last of one
  // digit. These are the id, value and grade that `side_text()` takes apart.
  expect(after.side_attribute).toMatch(/^\d+_\d+_\d$/)
  // After a reload the records have to come from the server again, so equality shows that the four
  // changes were stored there.
  await game.reload()
  await game.open('HZSuoScreen')
  expect(state()).toEqual(after)
})

test('she goes back to the event from which she came', async () => {
  const game = await enter('act240', { prepare: with_prodigy() })
  await game.open('HZSuoScreen')
  await game.open('ActyQXBZScreen', { act_id: 240 })
  // Read before leaving, so that the way back is compared with the very page she came from.
  const title = game.text('title_t')
  await game.open('HZhiTrainScreen', { c_mn: prodigy(), is_hougong: true })
  await game.tap('back_b')
  expect([game.shown, game.text('title_t')]).toEqual([['ActyQXBZScreen'], title])
})

test('a veteran has a child for whom every way of growing is open', async () => {
  const game = await enter('old1')
  await game.tap(...TO_QUARTERS, '令月', 'pyang_b', 'secret_b')
  // The five names match the five entries of `TABS`. Three of those have a condition, so this
  // child has to meet all three.
  expect([game.text('tab_ui'), game.shown.at(-1)]).toEqual(['强化 技能 游学 洗练 闪耀', 'MiBaoAlert'])
})

test('a portrait is lit, starred and put out; the panel follows at once', async () => {
  const game = await training()
  // Item 49001 pays for the portrait. Counting it as a function lets every assertion read the
  // stock of that moment.
  const cards = () => Tools.get_item_num(49001)
  const before = cards()
  await game.tap('闪耀', 'step.ok_b')
  expect([prodigy().shine_avatar, prodigy().shine_star, cards()]).toEqual(['11191', 1, before - 1])
  await game.tap('step.ok_b')
  expect(prodigy().shine_star).toBe(2)
  await game.tap('重置', 'AlertView.ok_b')
  // Putting the portrait out gives back all that was spent: the stock is at `before` again,
  // although a second star was bought after the first card.
  expect([prodigy().shine_avatar, cards(), game.sees('点亮')]).toEqual(['', before, true])
})

test('a treasure is given, raised, and passes to another child', async () => {
  const game = await training()
  const kite = () => retrv('PalaceProxy').bj_info[KITE]
  await game.tap('treasure_b', '不落的风筝', 'pick_b', 'pick_b')
  // `type` says what kind of person holds the treasure: 2 a child, 1 a consort, 0 nobody.
  // `zinv_id` says which one.
  expect(kite()).toMatchObject({ level: 1, type: 2, zinv_id: Number(prodigy().id) })
  const power = retrv('HeroProxy').teamzl
  await game.tap('BaoJuMainAlert.close_b', 'treasure_b', 'BaoJuQHAlert.step.ok_b')
  // The level rises from 1 to 2 while the team's power is expected to stay as it was.
  expect([kite()?.level, retrv('HeroProxy').teamzl]).toEqual([2, power])
  await game.tap('取下')
  expect([kite()?.type, game.shown]).toEqual([0, ['HZhiTrainScreen']])
})

test('a consort’s special portrait is unlocked for good', async () => {
  const game = await enter('top1')
  const open = () => retrv('PalaceProxy').specialtj_info
  const before = open().length
  await game.open('YXDianScreen')
  // The red dot has to be lit beforehand, since there is a portrait to unlock.
  expect(Tools.get_tishi('specialtj')).toBe(1)
  await game.tap('tujian_b', 'ok_b', 'XYSJAlert.ok_b')
  // Exactly one entry was added, and with nothing left to unlock here the button is gone.
  expect([open().length - before, game.sees('ok_b')]).toEqual([1, false])
  await game.reload()
  expect(open()).toHaveLength(before + 1)
})

test('a small child has no way here', async () => {
  const game = await enter('top1')
  await game.tap(...TO_QUARTERS)
  await game.tap(CARD.child)
  expect(game.sees('培养')).toBe(false)
  // The same rule is tried by a second way: the item's list of people to choose from.
  await game.open('HuaXingSelectAlert', OZ_ITEM.blhz)
  await game.tap('子女')
  const offered = game.text('HuaXingSelectAlert')
  // Of the three names only the first may be offered; filtering makes a failure show which others
  // slipped in.
  expect(['承光', '阿满', '初晴'].filter((name) => offered.includes(name))).toEqual(['承光'])
})

test('she packs, leaves, and is told how it went', async () => {
  const game = await training()
  await game.tap('游学', 'pack_b', 'paged.list.0', '启程')
  const { blood_potential } = prodigy()
  expect(game.shown.includes('YouxueXzhuang')).toBe(false)
  // How the journey ends is not fixed by the test, so it is read from her record: with a potential
  // of 1 the success pop-up has to be there, otherwise some floating text is enough.
  expect(blood_potential === 1 ? game.shown.includes('YouxueSuccess') : game.page.floats().length > 0).toBe(true)
})

test('what a journey has added to the codex is told once its pop-up is closed', async () => {
  const game = await training({ blood_potential: 2 })
  const hall = retrv('CangJingGeProxy')
  // Set by hand in place of a journey that found something. The flag has to survive while the
  // pop-up is open and fall only when it closes.
  hall.tujian_tip_flag = true
  await game.open('YouxueFengwu2', { type: 1, id: Number(prodigy().id), fengwu: 101 })
  expect(hall.tujian_tip_flag).toBe(true)
  await game.tap('YouxueFengwu2.close_b')
  expect(hall.tujian_tip_flag).toBe(false)
})

test('from a hero’s page she goes through all who attend him, and back to it', async () => {
  const game = await enter('top1', { prepare: with_kin })
  await game.open('HeroFunScreen', { id: 2 })
  await game.tap('link_b')
  // This pop-up is closed directly, without a tap, before the walk goes on to the list of places.
  fronts.close_pop('ZNGLAniView')
  await game.tap('place_list.0', 'AttendantAlert.train_b')
  const name = () => game.text('slip_g')
  const first = name()
  // She is the first in the row, so there is a way to the right and none to the left.
  expect([game.sees('left_b'), game.sees('right_b')]).toEqual([false, true])
  await game.tap('right_b')
  expect(name()).not.toBe(first)
  await game.tap('lend_b', 'back_ui.back_b')
  // One step back leads to the hero's page, although she has paged to another attendant in
  // between.
  expect([game.page.floats().at(-1), game.shown]).toEqual(['关联成功', ['HeroFunScreen']])
})

test('a treasure passes from a child to a consort only when she says so', async () => {
  const game = await training()
  const kite = () => retrv('PalaceProxy').bj_info[KITE]
  await game.tap('treasure_b', '不落的风筝', 'pick_b', 'pick_b')
  await game.tap('BaoJuMainAlert.close_b')
  // Consorts with a `mid` above 1000 are picked because the treasure stores them by `mid - 1000`:
  // a `mid` of 1005 would be kept as 5.
  const consort = Object.values(retrv('PalaceProxy').mn_d).find(({ mid }) => mid > 1000) as ConsortRecord
  await game.open('BaoJuMainAlert', consort)
  await game.tap('不落的风筝', 'pick_b')
  // Picking a treasure that somebody else carries changes nothing yet; it is still with the child
  // until `give_b` is tapped.
  expect(kite()?.type).toBe(2)
  await game.tap('give_b')
  expect(kite()).toMatchObject({ type: 1, zinv_id: consort.mid - 1000 })
})

test('who carries a treasure gets no other, and the player hears that the first has to be taken off', async () => {
  const game = await training()
  // The first three taps after opening give her the kite. The rest try the same with the screen,
  // which has to end in the message.
  await game.tap('treasure_b', '不落的风筝', 'pick_b', 'pick_b', '会响的屏风', 'pick_b', 'pick_b')
  expect(game.page.floats().at(-1)).toContain(Lang.scdju140)
})

test('who carries a treasure has its story to tell, and a ticket each time until the day’s are gone', async () => {
  const game = await training()
  await game.tap('treasure_b', '不落的风筝', 'pick_b', 'pick_b', 'BaoJuMainAlert.close_b', 'back_ui.back_b')
  const before = Tools.get_item_num(901)
  const tickets = () => Tools.get_item_num(901)
  await game.tap('交谈', '跳过')
  // One talk brings one ticket, and the day's count for kind 4 stands at 1 with it.
  expect([tickets() - before, retrv('PalaceProxy').get_noble_use(4)]).toEqual([1, 1])
})

/**
 * Puts the kite into the player's household before the game is entered: at level 1 and carried by
 * nobody.
 */
const with_kite = ({ player }: Visit): void => {
  household(player).treasures[KITE] = { noble: KITE, level: 1, star: 0, type: 0, zinv_id: 0 }
}

test('her treasures grant all their tickets of the day at once', async () => {
  const game = await enter('top1', { prepare: with_kite })
  const books = Tools.get_item_num(901)
  await game.open('TicketGetWay2')
  await game.tap('take_b')
  // The one treasure at level 1 brings three tickets in a single tap.
  expect([game.shown.includes('GetAward'), Tools.get_item_num(901) - books]).toEqual([true, 3])
  await game.tap('GetAward.ok_b')
  // Opened again, the list has to be empty: the same day's tickets cannot be taken twice.
  await game.open('TicketGetWay2')
  expect(game.sees('暂无可领取的奖励')).toBe(true)
})

test('one treasure alone grants its tickets where they are wanted, once a day', async () => {
  // a minute before midnight at the server, whose zone is UTC+8
  const game = await enter('top1', { prepare: with_kite, epoch: Date.UTC(2026, 2, 9, 15, 59) })
  const books = Tools.get_item_num(901)
  await game.open('TicketGetWay', { type_arr: [4] })
  await game.tap('领取', 'GetAward.ok_b')
  await game.open('TicketGetWay', { type_arr: [4] })
  expect([game.sees('请明日再来'), Tools.get_item_num(901) - books]).toEqual([true, 3])
  Tools.close_pop('TicketGetWay')
  // Two minutes take the clock from 23:59 to 00:01 in the server's zone, so a new day has begun
  // and the tickets are due again.
  await game.settle(120_000)
  await game.open('TicketGetWay', { type_arr: [4] })
  await game.tap('领取', 'GetAward.ok_b')
  // Three from the first day and three from the second.
  expect(Tools.get_item_num(901) - books).toBe(6)
})

test('officers of a district are raised in a ring, and the domain is asked what they yield now', async () => {
  const game = await enter('top1', { prepare: with_prodigy() })
  await game.open('HZSuoScreen')
  const ask_again = vi.fn()
  stand_in('HYProxy', { ask_again })
  const consort = Object.values(retrv('PalaceProxy').mn_d).find(({ mid }) => mid > 1000) as ConsortRecord
  const officers = [prodigy(), consort]
  Tools.pop_view('HZhiTrainScreen2', { c_mn: prodigy(), xmgl_arr: officers })
  await game.settle()
  // With two officers the second step to the right has to come round to the first, from 0 to 1 and
  // back to 0.
  await game.tap('right_b', 'right_b')
  expect(game.text('HZhiTrainScreen2')).toContain('惊鸿')
  await game.tap('HZhiTrainScreen2.back_b')
  expect(game.shown).toEqual(['HZSuoScreen'])
  // Once for the whole visit: paging between officers must not ask on its own.
  expect(ask_again).toHaveBeenCalledOnce()
})

test('a consort has her secret treasure, unless she is a hero', async () => {
  const game = await enter('top1', { prepare: with_kin })
  const consorts = Object.values(retrv('PalaceProxy').mn_d)
  const hero = consorts.find(({ mid }) => Tools.check_hero(mid)) as ConsortRecord
  // Chosen by her exact charm, so the prepared data has to contain such a consort or the cast lets
  // undefined through.
  const guest = consorts.find(({ mid, meili }) => mid > 1000 && meili === 150) as ConsortRecord
  await game.open('HZhiTrainScreen', { c_mn: hero, is_hougong: true })
  expect(game.sees('secret_b')).toBe(false)
  await game.go_home()
  await game.open('HZhiTrainScreen', { c_mn: guest, is_hougong: true })
  await game.tap('secret_b', 'MiBaoAlert.ok_b')
  // She is found again by id, because the reply may have replaced the record that `guest` refers
  // to.
  expect(retrv('PalaceProxy').get_curr_mn(guest.id)?.mb_inc_charm).toBe(1)
})
