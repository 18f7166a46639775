/*
 * Plays the maps by tapping through a member's game, and checks both what is on the screen and
 * what the proxies count. Most tests begin with at_maps, which gives the scraps and opens the
 * right tab. Where luck matters, chance.next is held at a fixed value just for the taps concerned
 * and then restored. Reloads in between show that a result was kept and not merely drawn.
 */
import { expect, test, vi } from 'vitest'
import { chance } from '#core/chance'
import { senders } from '#core/chat/send'
import { retrv } from '#core/facade/proxies'
import { item } from '#core/growth/cost'
import { MSG_TYPE } from '#core/names/chat'
import { itemtype } from '#core/names/items'
import { OZ_NETS } from '#core/names/nets'
import { cs_data } from '#core/net/NetLoader'
import { Lang } from '#core/tables/Lang'
import { set_table } from '#core/tables/testing'
import { fronts } from '#core/tools/fronts'
import { get_item_num } from '#core/tools/owned'
import { Tools } from '#core/tools/Tools'
import { enter } from '#dev/member/enter'
import { give } from '#dev/server/give'
import { bag } from '#dev/server/handlers/bag'
import { profile } from '#dev/server/profile'
import { clock } from '#engine/clock'
import { find_dot } from '#ui/buttons/red_dot'

const SCRAP = 3119
/** Of ten better maps. */
const PARTS = [3120, 3121, 3122, 3123, 3124].map((id) => `4#${id}#10`).join('|')
/** Of things for a journey, and those that a compass is made of. */
const SCRAPS = [3213, 3214, 3215, 3216, 3217, 3221, 9012]
/**
 * The first five are used up by one compass; the other two stay in SCRAPS so that a test can set
 * them to nought.
 */
const MADE_OF = SCRAPS.slice(0, 5)
const COMPASS = 79_112
/**
 * In ms, and 100 seconds longer than a day, so a deadline one day ahead has passed even if some
 * time went by before.
 */
const A_DAY = 86_500_000

const maps = () => retrv('CbtuProxy')

/** On the second tab of her tasks, with scraps for so many maps. */
async function at_maps(count = 1, more = '') {
  const game = await enter('old1', {
    prepare(visit) {
      // Set on purpose, so that a test can see it go out once the tab has been opened.
      profile(visit.player).dots.task_bzmw_has = 1
      for (const things of [item(SCRAP, 5 * count), more]) give(visit, things)
    },
  })
  await game.tap('任务', Lang.ntask01[1])
  // The views to skip may be fewer than three; the loop stops as soon as the tasks are on top.
  for (let left = 3; left && game.shown.at(-1) !== 'TaskView'; left--) await game.tap('跳过')
  return game
}

test('scraps become a map, and three strokes lay bare what it hides; it is gone then, also after a reload', async () => {
  const game = await at_maps()
  const scraps = get_item_num(SCRAP)
  const before = maps().maps.length
  expect(find_dot(game.part('craft_b'))?.present).toBe(true)
  // Opening the tab has put out the dot that at_maps had set.
  expect(retrv('DataProxy').get_tishi('task_bzmw_has')).toBeFalsy()
  await game.tap('craft_b', 'CbtHeChengAlert.list.0.one_b', 'CbtHeChengAlert.close_b')
  expect([maps().maps.length, get_item_num(SCRAP)]).toEqual([before + 1, scraps - 5])
  // So high a value means that no guardian appears, and the dig ends with the reward.
  const luck = vi.spyOn(chance, 'next').mockReturnValue(0.99)
  await game.tap('list.0', 'spot_b', 'spot_b', 'spot_b')
  luck.mockRestore()
  expect(game.shown.at(-1)).toBe('PRewardAlert')
  expect(maps().maps).toHaveLength(before)
  await game.reload()
  // The scraps stay spent and the map stays gone, so neither comes back with the reload.
  expect([maps().maps.length, get_item_num(SCRAP)]).toEqual([before, scraps - 5])
})

test('a guardian shows how little a blow takes; who loses has used up her map, and is led to what helps her', async () => {
  const game = await at_maps()
  await game.tap('craft_b', 'CbtHeChengAlert.list.0.one_b', 'CbtHeChengAlert.close_b')
  const before = maps().maps.length
  // Nought brings the guardian for certain.
  const luck = vi.spyOn(chance, 'next').mockReturnValue(0)
  await game.tap('list.0', 'spot_b', 'spot_b', 'spot_b')
  luck.mockRestore()
  await game.pass(8000)
  await game.tap('finfo.def')
  // The flag s lets the dots run across line breaks, as name and effect may stand on different
  // lines.
  expect(game.text('FInfoAlert')).toMatch(/石纹护身.*每击至多损\d+%/s)
  await game.tap('FInfoAlert.close_b')
  // Reports the fight as lost instead of waiting for its end, since its outcome is not settled
  // here.
  Tools.fresh_view('fail', 'FightView')
  await game.settle()
  await game.tap('FightResult2View > 培养英雄')
  // `before` was counted with the new map already made, so one less means that the lost fight has
  // used it up.
  expect([game.shown, maps().maps.length]).toEqual([['HeroTrainScreen'], before - 1])
})

test('ten maps at once bring ten finds, and never more than she has', async () => {
  const game = await at_maps(12)
  await game.tap('craft_b', 'CbtHeChengAlert.list.0.all_b', 'CbtHeChengAlert.close_b')
  const before = maps().maps.length
  await game.tap('list.0', 'ten_b', 'AlertView.ok_b')
  expect([game.shown.at(-1), before - maps().maps.length]).toEqual(['BZMWenXBShiAlert', 10])
  await game.reload()
  const left = maps().maps.length
  // Sent past the view and asking for one map more than she has, so it is the server that must
  // refuse; the count has to stay as it was.
  cs_data({ t: OZ_NETS.CS_CBT_USE, map_id: 1, battle_num: 99, xunbao_num: left + 1 })
  await game.settle()
  expect(maps().maps).toHaveLength(left)
})

test('a second hunt waits until the first has ended, even if that was lost', async () => {
  const game = await at_maps(12)
  await game.tap('craft_b', 'CbtHeChengAlert.list.0.all_b', 'CbtHeChengAlert.close_b')
  const before = maps().maps.length
  const luck = vi.spyOn(chance, 'next')
  /** One without guardians, and at once another one with a guardian at each map. */
  const hunt_twice = async () => {
    // The two values tell the hunts apart: the first meets nobody, the second would meet a
    // guardian each time.
    for (const met of [0.99, 0]) {
      luck.mockReturnValue(met)
      // Not awaited, so the second hunt is called for while the first is still under way.
      maps().xbao_shi(1, 5)
    }
    await game.settle()
  }
  game.server.faults.add(OZ_NETS.CS_CBT_USE, 'lost', 3)
  await hunt_twice()
  // The request was lost, so no map may be missing yet.
  expect(maps().maps).toHaveLength(before)
  await game.tap('AlertTip > 确定')
  await hunt_twice()
  luck.mockRestore()
  // Two hunts of five were called for; ten would be gone if the second had been let through.
  expect(before - maps().maps.length).toBe(5)
  // No word of guardians: what is shown comes from the first hunt, whose luck was 0.99.
  expect(game.text('BZMWenXBShiAlert')).not.toContain('守卫')
})

test('everybody hears what better maps have led to', async () => {
  const told = vi.spyOn(senders, 'web_msg')
  const game = await at_maps(1, PARTS)
  await game.tap('craft_b', 'CbtHeChengAlert.list.1.all_b', 'CbtHeChengAlert.close_b')
  // Looked up by its grade, so the test does not depend on how the list is sorted.
  const place = maps().maps.findIndex(({ map_high }) => map_high === 2)
  await game.tap(`list.${place}`, 'ten_b', 'AlertView.ok_b')
  // Of each call the second argument is the kind and the first the content; what is not a system
  // message is dropped.
  const news = told.mock.calls.filter(([, kind]) => kind === MSG_TYPE.system).map(([content]) => content)
  told.mockRestore()
  expect(news.at(-1)).toMatchObject({ type: 24, xbao_num: Lang.ntask02[2] + Lang.unitword[1] })
})

test('a secret map opens after a day, or sooner; what it holds is hers once', async () => {
  const game = await at_maps()
  await game.tap('craft_b', `CbtHeChengAlert.list.3.one_b`, 'CbtHeChengAlert.close_b', Lang.map_tabs[1])
  await game.tap('list.0', 'use_b')
  const [map] = maps().in_use
  // A map in use no longer counts among those she can still put to use.
  expect(maps().get_mibao()).toHaveLength(0)
  await game.tap(`map${map?.id}`)
  expect(game.shown.at(-1)).toBe('BZMWMBaoTZAlert')
  await game.tap('BZMWMBaoTZAlert.back_b')
  // Asks for the contents at once, long before the day is over; the notice checked below is the
  // refusal.
  cs_data({ t: OZ_NETS.CS_MIBAOCBT_LQ, id: map?.id ?? 0 })
  await game.settle()
  expect(game.page.floats().at(-1)).toBe(Lang.mbcbt09[0])
  // The same storage with a later clock: she comes back to her own game after the deadline.
  await game.log_in({ epoch: clock.epoch() + A_DAY }, localStorage)
  await game.tap('任务', Lang.ntask01[1], Lang.map_tabs[1], `map${map?.id}`)
  // Gone from the board, and the check below finds none among her things either, so it cannot be
  // opened twice.
  expect(maps().in_use).toHaveLength(0)
  expect(get_item_num(0, itemtype.MIBAOTU)).toBe(0)
})

test('who fights for secret maps is ranked by the best fight, and she stands below, placed or not', async () => {
  const fighter = { user_id: 71, name: '沈星', rank: 1, level: 60, max_damage: 881, avatar: [1, 0] }
  const game = await enter('old1', { answers: { CS_MIBAOCBT_PH: { list: [fighter] } } })
  await game.open('BZMWMBaoPHAlert')
  // The order matters: the fighter and his damage first, then the text for who has no place, which
  // is her own line.
  expect(game.text()).toMatch(new RegExp(`沈星.*881.*${Lang.wsb}`, 's'))
})

test('she sees which friends wait for their maps', async () => {
  const game = await at_maps()
  await game.tap(Lang.map_tabs[1], 'help_b', 'paged.list.0.first_b')
  expect(game.shown.at(-1)).toBe('BZMWenYZAlert')
  const [friend] = maps().hy_data
  await game.tap(`map${maps().maps_of(Number(friend?.user_id))[0]?.id}`)
  expect(game.shown.at(-1)).toBe('BZMWMBaoTZAlert')
})

test('scraps make things for a journey: a red dot says so, and goes out with the last of them', async () => {
  const game = await enter('old1', {
    prepare({ player }) {
      // One each of the five parts and none of the other two, whatever the bag held before, so
      // there is enough for exactly one compass.
      for (const id of SCRAPS) bag(player)[id] = Number(MADE_OF.includes(id))
    },
  })
  const now = () => [get_item_num(3213), get_item_num(COMPASS), !!fronts.get_tishi('py_yx')]
  // Kept from the start, as she may own compasses already; later checks expect this number plus
  // one.
  const [, compasses] = now()
  expect(now()).toEqual([1, compasses, true])
  await game.tap('子女', '令月', 'pyang_b', '游学', 'pack_b', 'make_b', 'CbtHeChengAlert.list.0.one_b')
  expect(now()).toEqual([0, Number(compasses) + 1, false])
  await game.reload()
  expect(now()).toEqual([0, Number(compasses) + 1, false])
})

test('where a map takes silver, too, its red dot waits for the last piece of it', async () => {
  const game = await at_maps()
  // Replaces the recipes by a single one that takes five scraps and 1000 silver. The scraps are
  // there from at_maps, so silver alone decides.
  set_table('CB_CRAFT', [{ treasure: 1, craft: `4#${SCRAP}#5|1#0#1000`, res: '1' }])
  const dot_with = async (silver: number) => {
    const data = retrv('DataProxy')
    // change_currency takes a difference, so what she owns is subtracted first: from 400 to 999 it
    // adds 599.
    data.change_currency(itemtype.YINBI, silver - Number(data.get_currency(itemtype.YINBI)))
    await game.settle()
    return !!fronts.get_tishi('task_bzmw_hc_1')
  }
  expect([await dot_with(999), await dot_with(1000)]).toEqual([false, true])
})
