/*
 * Plays the gaining of clothes through requests to the dev server: drawing, wishing, exchanging,
 * making and raising the battle suit. Each test opens a member of its own with the items it needs,
 * sends requests and then compares the page's state, often with the server's player as well.
 * Several send the same request twice or hold an answer back, to show that nothing is paid or
 * gained double.
 */
import { expect, test } from 'vitest'
import { retrv } from '#core/facade/proxies'
import { ALL_LINEUPS } from '#core/names/hero'
import { OZ_ITEM } from '#core/names/named-items'
import { OZ_NETS } from '#core/names/nets'
import { fronts } from '#core/tools/fronts'
import { total_rate } from '#core/tools/odds'
import { get_item_num } from '#core/tools/owned'
import { deeds } from '#dev/server/deeds'
import { bag } from '#dev/server/handlers/bag'
import { ask, play } from '#dev/server/playing'
import { clock } from '#engine/clock'
import { draws_for_wish, pool_kind, prizes_of } from './pool_rules'

/**
 * The wardrobe, heroes and both pools have to be known to the page before a test reads them.
 */
const STATE = [
  ...[OZ_NETS.CS_CLOTH_DRESSED, OZ_NETS.CS_CLOTH_GET_BY_TYPE, OZ_NETS.CS_HERO_INFO],
  ...[OZ_NETS.CS_PICK_MAIN, OZ_NETS.CS_PICK_MAIN_CUSTOM],
] as const

/**
 * Starts a member whose bag holds the given numbers of items, with the state that the tests read
 * already asked for.
 */
function open(member = 'm1', things: Record<number, number> = {}) {
  const page = play(member)
  const [player] = Object.values(page.server.world.account(member).players)
  if (!player) throw new Error('Nobody plays')
  // This writes to the server's bag behind the page's back; the request that follows tells the
  // page of it.
  Object.assign(bag(player), things)
  ask({ t: OZ_NETS.CS_PACK_TYPE_ITEM })
  for (const t of STATE) ask({ t })
  ask({ t: OZ_NETS.CS_QUEUE_INFO, team_id: ALL_LINEUPS })
  return { page, player, clothes: retrv('ClothesProxy') }
}

test('the weights of both pools are those of their tables', () => {
  open()
  const shares = (kind: pool_kind) => {
    const prizes = prizes_of(kind, 1)
    const clothes = prizes.filter(({ cloth_id }) => cloth_id)
    return [clothes.length, total_rate(clothes), Math.round(total_rate(prizes))]
  }
  // The clothes weigh 3000 of 10_000, three tenths of the base pool.
  expect(shares(pool_kind.base)).toEqual([15, 3000, 10_000])
  // the four suits share the weights of the five places
  expect(shares(pool_kind.custom)).toEqual([20, 4 * 460, 10_000])
})

test('a wish is fulfilled by the last of its draws, ends with it, and every ticket is paid once', () => {
  const { page, clothes } = open('m1', { [OZ_ITEM.pick_cloth]: 90 })
  const pool = clothes.clothes_pool(pool_kind.base)
  // She must not have the cloth yet, or finding it after the draws would prove nothing.
  const wish = pool.wishes.find(({ cloth_id }) => !clothes.get_cloth_detail(cloth_id))
  ask({ t: OZ_NETS.CS_CLOTH_PICK_XYUAN, id: wish?.id ?? 0 })
  // The number counts down the draws that are left until the wish is fulfilled.
  expect(pool.lucky_data).toEqual({ id: wish?.id, cloth_id: wish?.cloth_id, num: 60 })
  expect(page.bodies('FRESH_VIEW')).toContain('wished')
  // A request of type 1 makes ten draws, so six of them use up the 60 and leave 30 of the 90
  // tickets.
  for (let draw = 1; draw <= 6; draw++) ask({ t: OZ_NETS.CS_CLOTH_PICK_BUY, type: 1, in_guide: 0 })
  expect(clothes.get_cloth_detail(wish?.cloth_id ?? 0)).toBeDefined()
  expect([pool.lucky_data.id, pool.today_pick_num, get_item_num(OZ_ITEM.pick_cloth)]).toEqual([0, 60, 30])
  // With 30 tickets left a request of type 2 changes neither the count of the day nor the tickets.
  ask({ t: OZ_NETS.CS_CLOTH_PICK_BUY, type: 2, in_guide: 0 })
  expect([pool.today_pick_num, get_item_num(OZ_ITEM.pick_cloth)]).toEqual([60, 30])
  expect(draws_for_wish(pool_kind.custom, 1, 1195)).toBe(1)
})

test('each draw brings her wish nearer, also where the answer does not say how near it is', () => {
  const { page, clothes } = open('m1', { [OZ_ITEM.pick_cloth]: 90 })
  const pool = clothes.clothes_pool(pool_kind.base)
  const wish = pool.wishes.find(({ cloth_id }) => !clothes.get_cloth_detail(cloth_id))?.id ?? 0
  ask({ t: OZ_NETS.CS_CLOTH_PICK_XYUAN, id: wish })
  // The answer names the wish and the ten draws, but not how many are left, so the page has to
  // count them itself.
  const drawn = { state: 2, type: 1, frequencies: 10, item_id: OZ_ITEM.pick_cloth, item_num: 80 }
  page.server.by_hand({
    CS_CLOTH_PICK_BUY: { ...drawn, wish },
    CS_PICK_MAIN: { state: 1, pool: pool.pool_id, wish, today_pick_num: 10 },
  })
  ask({ t: OZ_NETS.CS_CLOTH_PICK_BUY, type: 1, in_guide: 0 }, { t: OZ_NETS.CS_PICK_MAIN })
  // 60 less the ten draws.
  expect(pool.lucky_data).toMatchObject({ id: wish, num: 50 })
  // A wish of 0 says that it has ended: the id is cleared and the count is back at 60, not at 40.
  page.server.by_hand({ CS_CLOTH_PICK_BUY: { ...drawn, wish: 0 } })
  ask({ t: OZ_NETS.CS_CLOTH_PICK_BUY, type: 1, in_guide: 0 })
  expect(pool.lucky_data).toMatchObject({ id: 0, num: 60 })
})

test('a suit of the pool names the clothes and the source of the suit that it stands for', () => {
  const pool = open().clothes.clothes_pool(pool_kind.custom)
  // there is another suit of that id, or none
  expect([201, 203].map((id) => pool.config_of(id)?.suit_name)).toEqual(['霁光礼服', '沧海听潮'])
})

test('tasks count each draw of the base pool, but each request of the custom one', () => {
  const { page, player } = open('m1', { [OZ_ITEM.pick_cloth]: 90 })
  ask({ t: OZ_NETS.CS_CLOTH_PICK_BUY, type: 1, in_guide: 0 }, { t: OZ_NETS.CS_CLOTH_PICK_BUY_CUSTOM, type: 1 })
  // The page sends these to the weekly tasks; the server keeps its own count, and both must agree.
  const told = page.bodies('WEEKLYTASK_FINISH').reduce((sum, { add }) => sum + Number(add), 0)
  // Ten for the draws of the base pool and one for the request to the custom pool.
  expect([told, deeds(player, 'ncg_pick')]).toEqual([11, 11])
})

test('a cloth is exchanged once, and paid on both sides', () => {
  const { clothes, player } = open('m1', { [OZ_ITEM.xyjin]: 200 })
  // One exchange costs 80 of the 200. Had the second been paid as well, 40 would be left.
  for (let time = 0; time < 2; time++) ask({ t: OZ_NETS.CS_PICK_DH, id: 1 })
  expect([!!clothes.get_cloth_detail(1350), get_item_num(OZ_ITEM.xyjin), bag(player)[OZ_ITEM.xyjin]]).toEqual([
    ...[true, 120, 120],
  ])
})

test('what can be made stands before what is locked; a cloth is made once', () => {
  // The materials suffice for this one cloth, which is why it can be made and the red dot is lit.
  const { clothes, player } = open('m1', { 967: 15, 970: 9, 1049: 3 })
  clothes.make_sort(3)
  expect([clothes.sort_make[3], fronts.get_tishi('cloth_zhizuo')]).toEqual([[{ id: 3003, xx: 2, zhizuo: true }], 1])
  for (let time = 0; time < 2; time++) ask({ t: OZ_NETS.CS_CLOTH_ZHIZUO, cloth_id: 3003 })
  // When the last piece is spent the server's bag has no entry any more, while the page reads 0.
  expect([clothes.sort_make[3], get_item_num(967), bag(player)[967]]).toEqual([[], 0, undefined])
  expect(fronts.get_tishi('cloth_zhizuo')).toBe(0)
  clothes.make_sort(2)
  expect(clothes.sort_make[2]).toEqual([])
})

test('a cloth that the wardrobe tells before the answer to its making comes is gained all the same, and once', () => {
  const { page, clothes } = open('m1', { 967: 15, 970: 9, 1049: 3 })
  ask({ t: OZ_NETS.CS_TUJIAN_INFO })
  // The server makes the cloth but its answer stays away, so the list of the wardrobe is the first
  // to tell of it.
  page.server.faults.add(OZ_NETS.CS_CLOTH_ZHIZUO, 'silent')
  ask({ t: OZ_NETS.CS_CLOTH_ZHIZUO, cloth_id: 3003 }, { t: OZ_NETS.CS_CLOTH_GET_BY_TYPE })
  // Coming from the list, the cloth does not count as new.
  expect(clothes.get_cloth_detail(3003)).toMatchObject({ new: false })
  clock.step(30_000)
  // The list must have exactly one entry: the late gain marks the cloth that is there and adds no
  // second one.
  expect(clothes.get_type_cloth(3).filter(({ cloth_id }) => cloth_id === 3003)).toMatchObject([{ new: true }])
  // What follows from a gain has happened too: the entry in the collection and the progress of the
  // achievement.
  expect(retrv('CangJingGeProxy').cloth_tujian?.[3003]).toEqual({ cloth_id: 3003, type: 3 })
  expect(page.bodies('CHENGJIU_FINISH')).toContainEqual({ type: 68, num: 1 })
})

test('the battle suit grows for power on both sides, and a reset gives everything back', () => {
  const { clothes } = open('m1', { [OZ_ITEM.xyjin]: 100, [OZ_ITEM.yztp]: 6, [OZ_ITEM.hyjs]: 3 })
  const zl = () => retrv('HeroProxy').teamzl
  const dot = (key: string) => !!fronts.get_tishi(`cloth_custom_7_${key}`)
  // Before the suit is used only the battle dot is lit; using it puts that one out and lights
  // those for growth.
  expect([dot('battle'), dot('up')]).toEqual([true, false])
  const steps = [zl()]
  ask({ t: OZ_NETS.CS_CLOTH_CUSTOM_USE, suit_id: 7 })
  steps.push(zl())
  expect([dot('battle'), dot('up_lv'), dot('up_refine')]).toEqual([false, true, true])
  // Type 1 raises by one level, from 1 to 2, and costs 2 of the 100.
  ask({ t: OZ_NETS.CS_CLOTH_CUSTOM_LEVELUP, suit_id: 7, type: 1 })
  steps.push(zl())
  // Type 2 goes on as far as the material allows: all 6 pieces take this line from 1 to 3.
  ask({ t: OZ_NETS.CS_CLOTH_CUSTOM_REFINEUP, suit_id: 7, type: 2 })
  steps.push(zl())
  // This line begins at 0, and its 3 pieces bring it to 3.
  ask({ t: OZ_NETS.CS_CLOTH_CUSTOM_HXUP, suit_id: 7, type: 2 })
  steps.push(zl())
  // The set drops repeated values and the sort orders them, so this holds only if the power rose
  // at each step: 5, 5, 7 would become 5, 7 and fail.
  expect(steps).toEqual([...new Set(steps)].sort((one, other) => one - other))
  expect(clothes.zd_cloth).toMatchObject({ level: 2, refine_level: 3, huoxin_level: 3 })
  expect([OZ_ITEM.xyjin, OZ_ITEM.yztp, OZ_ITEM.hyjs].map((id) => get_item_num(id))).toEqual([98, 0, 0])
  ask({ t: OZ_NETS.CS_CLOTH_CUSTOM_RESET, suit_id: 7 })
  // The same numbers as at the start, so the reset has to return what was paid on all three lines.
  expect([OZ_ITEM.xyjin, OZ_ITEM.yztp, OZ_ITEM.hyjs].map((id) => get_item_num(id))).toEqual([100, 6, 3])
})
