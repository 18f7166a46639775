/*
 * Raises a hero's stars, talent and glow through the real views and checks what is paid, gained
 * and kept. `train` gives the hero, the bag and the silver their starting values and opens the
 * scene on the star tab. Refusals must float a text and leave the power as it was. The last tests
 * send replies straight to the client, without the server, and call the preview functions
 * directly.
 */
import { expect, test } from 'vitest'
import { facade } from '#core/facade/facade'
import { retrv } from '#core/facade/proxies'
import { yl_type } from '#core/names/hero'
import { itemtype } from '#core/names/items'
import { OZ_ITEM } from '#core/names/named-items'
import { OZ_NETS } from '#core/names/nets'
import { OZ_NOTICE } from '#core/names/notices'
import { nsf_user_data } from '#core/names/palace'
import { fronts } from '#core/tools/fronts'
import { get_item_num } from '#core/tools/owned'
import { enter } from '#dev/member/enter'
import type { Visit } from '#dev/server/define'
import { bag } from '#dev/server/handlers/bag'
import { hero_of } from '#dev/server/handlers/heroes'
import { purse } from '#dev/server/handlers/purse'
import type { SentHero } from '#hero/state/record'
import { glow_tiers, milestones } from './previews'

/** A hero of the lineup, of talent 3, and the item of its souls. */
const HERO = 5
const SOULS = 41120
const SILVER = 500_000

/**
 * The given fields and items replace what the player had, and the rest stays. Silver is set too,
 * so that a price can be read as the difference from `SILVER`.
 */
async function train(grown: Partial<SentHero>, things: Record<number, number>, silver = SILVER) {
  const prepare = ({ player }: Visit) => {
    Object.assign(bag(player), things)
    Object.assign(hero_of(player, { id: HERO }) ?? {}, grown)
    purse(player)[itemtype.YINBI] = silver
  }
  const game = await enter('m1', { prepare })
  await game.open('HeroTrainScreen', { id: HERO, tab_inx: 1 })
  return game
}

const hero = () => retrv('HeroProxy').heroes[HERO]
const power = () => retrv('HeroProxy').teamzl
const GLOW = 'type_list > 星耀'
const TALENT = 'type_list > 天赋'
/**
 * Glow 2 at 255 experience is 45 short of glow 3. One item 941 brings 50, so a single one leads to
 * 305, and the five that the one-key row uses lead to 505, glow 4.
 */
const glowing = { shine_star: 2, shine_star_exp: 255 }

// Glow 3 is reached with 300 experience, 4 with 500, 5 with 750.
test.each<[string, Partial<SentHero>, Record<number, number>, string[], Partial<SentHero>, number[], number]>([
  ['a star', { star: 3 }, { [SOULS]: 100 }, ['step.ok_b'], { star: 4 }, [20], 80_000],
  ['a talent star', { star: 3, talent_star: 2 }, { 951: 40 }, [TALENT, '天赋升星'], { talent_star: 3 }, [25], 60_000],
  ['a glow', glowing, { 941: 3, 942: 5, 943: 0 }, [GLOW, 'btn1'], { shine_star: 3, shine_star_exp: 305 }, [2, 5, 0], 0],
  [
    'the glow by one key',
    glowing,
    { 941: 7, 942: 0, 943: 0 },
    [GLOW, 'btn2', 'XYSJAlert.ok_b'],
    { shine_star: 4, shine_star_exp: 505 },
    [2, 0, 0],
    0,
  ],
])('%s is paid, raises her power and is kept', async (_, grown, things, taps, after, left, price) => {
  const game = await train(grown, things)
  const before = power()
  await game.tap(...taps)
  // Reads the state afresh at each call, so the same check serves before and after the reload.
  // `left` follows the ids in ascending order, as object keys that are whole numbers do.
  const state = () => ({
    left: Object.keys(things).map((id) => get_item_num(id)),
    price: SILVER - get_item_num(0, itemtype.YINBI),
    power: power(),
  })
  const now = state()
  expect(now).toMatchObject({ left, price })
  expect(now.power).toBeGreaterThan(before)
  expect(hero()).toMatchObject(after)
  await game.reload()
  expect(hero()).toMatchObject(after)
  expect(state()).toEqual(now)
})

// Each row misses one condition: 79 souls where a star takes 80, a talent star that would pass the
// star, no glow items, and nothing to convert.
test.each<[string, Partial<SentHero>, Record<number, number>, string[]]>([
  ['魂魄不足：霍照野之魂', { star: 3 }, { [SOULS]: 79 }, ['step.ok_b']],
  ['天赋星级不能超过星级', { star: 3, talent_star: 3 }, { 951: 99 }, [TALENT, '天赋升星']],
  ['道具不足', glowing, { 941: 0, 942: 0, 943: 0 }, [GLOW, 'btn2']],
  ['无名魂魄不足', {}, { [OZ_ITEM.smhpo]: 0 }, ['魂魄转换']],
])('she is told: %s', async (text, grown, things, taps) => {
  const game = await train(grown, things)
  const before = power()
  await game.tap(...taps)
  expect(game.page.floats()).toContain(text)
  expect(power()).toBe(before)
})

test('converted souls light the dot and buy a star, which is counted', async () => {
  // 75 souls and 5 converted ones make exactly the 80 that the fourth star takes, and the silver
  // is just its price.
  const game = await train({ star: 3 }, { [SOULS]: 75, [OZ_ITEM.smhpo]: 6 }, 80_000)
  const heard: string[] = []
  const with_four = () => retrv('NSFProxy').has_num[nsf_user_data.star_4_hero] ?? 0
  const before = with_four()
  const counters = [OZ_NOTICE.WEEKLYTASK_FINISH, OZ_NOTICE.SHITU_TASK, OZ_NOTICE.ACTY_JINDU]
  // Listens to the three notices beside the game's own mediators and notes their names as they
  // arrive.
  facade.registerMediator({
    listNotificationInterests: () => counters,
    handleNotification: ({ name }) => heard.push(name),
  })
  // `most_b` sets the count to 6 and `less_b` takes one off, so 5 are converted and 1 is left.
  await game.tap('魂魄转换', 'most_b', 'less_b', 'HunpoZhuanhuaAlert.ok_b')
  expect([get_item_num(SOULS), get_item_num(OZ_ITEM.smhpo)]).toEqual([80, 1])
  expect(fronts.get_tishi(`bbu_battle_${HERO}_star`)).toBeTruthy()
  await game.tap('step.ok_b', 'HPLevelUpSucceedPop.ok_b')
  // The star has used up the 80 souls, so the dot must go out.
  expect(fronts.get_tishi(`bbu_battle_${HERO}_star`)).toBeFalsy()
  expect(heard).toEqual(expect.arrayContaining(counters))
  // She went from star 3 to star 4, so she is newly among the heroes counted there.
  expect(with_four()).toBe(before + 1)
})

test('a reply for an unknown hero, or beyond the top, changes nothing', async () => {
  await train({ star: 7, talent_star: 7 }, {})
  // The skills are emptied in the copy, and an empty object matches whatever skills she has, so
  // they are left out of the comparison.
  const before = structuredClone({ ...hero(), skills: {} })
  const mid = hero()?.mid ?? 0
  // Id 999 belongs to no hero she has, and `HERO` already stands at the top with 7 stars.
  for (const id of [999, HERO]) fronts.notice(OZ_NETS.SC_HERO_UPXX, { state: 4, id })
  fronts.notice(OZ_NETS.SC_HERO_TALENT, { state: 6, mid })
  // Level 301 is one beyond the last glow level.
  fronts.notice(OZ_NETS.SC_HERO_XYSJ, { state: 0, mid, upgrade_info: { level: 301, exp: 5, award: [] } })
  expect(hero()).toMatchObject(before)
})

test('previews show the milestone that is reached, and the next', async () => {
  await train({}, {})
  // For wings and stamps `now` is the milestone itself, so 12 shows 10; for a glow it keeps the
  // level that was asked for, so 250 stays 250.
  const shown = (type: yl_type, lv: number) => {
    const { now, next } = milestones({ type, lv, lvarr: [5, 10, 20], isHero: true })
    return [now.lv, next?.lv]
  }
  const { wings, stamp, starxy } = yl_type
  expect([shown(wings, 0), shown(stamp, 12), shown(wings, 25), shown(starxy, 250), shown(starxy, 300)]).toEqual([
    [5, 10],
    [10, 20],
    [20, undefined],
    [250, 300],
    [300, undefined],
  ])
  const tiers = glow_tiers({ type: starxy, lv: 150, isHero: true })
  // The reached tier is wrapped in an array to make it stand out: level 150 has passed 100 but not
  // 200.
  expect(tiers.map(({ lv, now }) => (now ? [lv] : lv))).toEqual([1, [100], 200, 300])
})
