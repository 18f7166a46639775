/*
 * Plays the tower against the development server, whose handlers work out the answers themselves.
 * Most tests start from `climb`, which loads the bag, the heroes and the tower and then chooses a
 * squad of six. Battles are not fought but reported through `settle`, so a test decides how hero
 * and monsters are left. Several tests reach into the server's own player to set stones, keys or
 * floors, and then check both sides. Dawn, daily limits and opening hours are tested by moving the
 * clock.
 */
import { expect, test } from 'vitest'
import { Combat } from '#core/battle/Combat'
import { facade } from '#core/facade/facade'
import { retrv } from '#core/facade/proxies'
import type { Request } from '#core/names/messages'
import { scene_type } from '#core/names/modules'
import { OZ_ITEM } from '#core/names/named-items'
import { OZ_NETS } from '#core/names/nets'
import { ApiTool } from '#core/tables/ApiTool'
import { Lang } from '#core/tables/Lang'
import { light } from '#core/tools/dots'
import { fronts } from '#core/tools/fronts'
import { places } from '#core/tools/places'
import { bag } from '#dev/server/handlers/bag'
import { ascent } from '#dev/server/handlers/tower'
import { ask, type Playing, play } from '#dev/server/playing'
import { star_map } from '#dev/server/star_maps'
import { clock } from '#engine/clock'
import { feature } from '../tower.feature'
import { places_text, tier_of } from '../tower_ranks'
import { TOWER_DOTS } from '../tower_rules'

const tower = () => retrv('PickStarProxy')
const keys = () => retrv('PackProxy').get_item_num(OZ_ITEM.tyao)
/**
 * Takes the newest result, since a test may settle more than one battle.
 */
const benci = (page: Playing) =>
  (page.bodies('POP_VIEW') as { name: string; param: { benci: number } }[]).findLast(
    ({ name }) => name === 'FightResult2View',
  )?.param.benci

/** A member with her squad of the day, on floor 13. */
function climb(who?: string): { page: Playing; squad: number[] } {
  const page = play(who)
  // Bag and heroes come first: the squad is cut from the hero list, and the key counts from the
  // bag.
  for (const t of [OZ_NETS.CS_PACK_TYPE_ITEM, OZ_NETS.CS_HERO_INFO, OZ_NETS.CS_TOWER_MAIN]) ask({ t })
  const squad = retrv('HeroProxy')
    .hero_arr.slice(0, 6)
    .map(({ id }) => id)
  ask({ t: OZ_NETS.CS_TOWER_HERO, select_team: squad.join('|') })
  page.hush()
  return { page, squad }
}

/** The end of a battle: how the first hero is left, and the monsters by place; without them the floor has fallen. */
function settle(hero: number, left: string, monsters?: Record<number, string>): void {
  // Always reports the floor that she faces now, so a win moves the next report one floor up.
  const fought = { stage: tower().next_floor, team_info: JSON.stringify({ [hero]: left }) }
  const report = { t: OZ_NETS.CS_TOWER_JIESUAN, sl: monsters ? 'fail' : 'succ', ...fought }
  // On a win `monster_info` is left out altogether instead of being sent empty.
  Combat.last_fight_msg = { ...report, ...(monsters && { monster_info: JSON.stringify(monsters) }) }
  ask(Combat.last_fight_msg as Request)
}

test('at dawn a dot calls her to the new day of the tower', () => {
  play('old1', Date.UTC(2026, 2, 9, 20, 30)) // half past four at the server
  const dot = () => Boolean(fronts.get_tishi(TOWER_DOTS.day))
  // The dot is put out first, so that only the passing of time can light it.
  light(TOWER_DOTS.day, false)
  // 20 minutes lead to 4:50, before the day turns at five; the second 20 lead to 5:10.
  clock.step(20 * 60_000)
  const before = dot()
  clock.step(20 * 60_000)
  expect([before, dot()]).toEqual([false, true])
})

test('it calls her once a day, whenever she comes', () => {
  play('old1', Date.UTC(2026, 2, 9, 4))
  const called = (): boolean => {
    // Put out before each look, so a lit dot means that this very look has lit it.
    light(TOWER_DOTS.day, false)
    feature.look?.()
    return Boolean(fronts.get_tishi(TOWER_DOTS.day))
  }
  const today = [called(), called()]
  // A whole day passes, after which the first look calls again and the second does not.
  clock.sleep(86_400_000)
  expect([today, called(), called()]).toEqual([[true, false], true, false])
})

test('a squad has 5 to 15 heroes of hers, and stays for the day', () => {
  const { page, squad } = climb()
  // Six heroes are chosen but only five stand in the lineup, which takes the strongest of the
  // squad until she sets one.
  expect([Object.keys(tower().team_data).length, tower().chuzhan_team.length]).toEqual([6, 5])
  // Choosing again on the same day is refused with the time of the first choice in front of the
  // text.
  ask({ t: OZ_NETS.CS_TOWER_HERO, select_team: squad.join('|') })
  expect(page.floats()).toEqual([expect.stringMatching(`^\\d\\d:\\d\\d${Lang.pickstar066}$`)])
  // This id is not in the squad, so the lineup is refused.
  ask({ t: OZ_NETS.CS_TOWER_CHUZHAN, team: '99999' })
  expect(page.floats().at(-1)).toBe(Lang.pickstar025)
})

test('monsters stay beaten until their floor falls; each result counts its own', () => {
  const { page, squad } = climb()
  const [first = 0] = squad
  const before = keys()
  // Monsters 1 and 2 are down and 3 to 5 still stand, which makes 2 for this result. The win below
  // then counts the other 3, not all 5.
  settle(first, '40|300', { 0: '13|1', 1: '0|0', 2: '0|0', 3: '55|0', 4: '100|0', 5: '100|0' })
  expect([benci(page), tower().max_tower, tower().monster_data[3]?.hp_prc]).toEqual([2, 12, 55])
  // Asks for the tower anew to show that the server has kept the same condition of hero and
  // monsters.
  ask({ t: OZ_NETS.CS_TOWER_MAIN, skip: true })
  expect([tower().team_data[first], tower().monster_data[3]?.hp_prc]).toMatchObject([{ hp_prc: 40, mp: 300 }, 55])
  settle(first, '10|0')
  // Once the floor has fallen, nothing is kept of its monsters.
  expect([benci(page), tower().max_tower, tower().monster_data]).toEqual([3, 13, {}])
  // Two battles cost two keys, the lost one included.
  expect([keys(), retrv('FubenProxy').auto_tz_result_info]).toEqual([before - 2, undefined])
})

test('the last floor is won over and over', () => {
  const { page, squad } = climb()
  // Sets the floor on the server only; the request below brings it to the client.
  for (const player of page.server.world.players) ascent(player).floor = tower().max_stage
  const [first = 0] = squad
  const repeats = () => [tower().max_tower === tower().max_stage, tower().change_num2]
  ask({ t: OZ_NETS.CS_TOWER_MAIN, skip: true })
  settle(first, '90|0')
  // The highest floor cannot rise further, so the win shows in `change_num2` instead. Loading
  // again must not count it twice.
  expect(repeats()).toEqual([true, 1])
  ask({ t: OZ_NETS.CS_TOWER_MAIN, skip: true })
  expect(repeats()).toEqual([true, 1])
})

test('supplies restore up to their limit, or strengthen one battle', () => {
  const [first = 0] = climb().squad
  settle(first, '80|0', { 0: '13|1' })
  // Two supplies that restore and one that strengthens are given together, so both ways are
  // covered by one request.
  ask({ t: OZ_NETS.CS_TOWER_BJI, id: first, supply_id: '{"1171":2,"1173":1}' })
  // From 80 percent the two would go beyond the limit, and health stops at 100.
  expect(tower().team_data[first]?.hp_prc).toBe(100)
  // The same supply appears in percent here and in hundredths of a percent in the changes: 10
  // becomes 1000.
  expect([tower().get_attr_add(first), tower().climbing(first).changes]).toEqual([
    { AD_PCT: 10, AD_Armor_PCT: 10 },
    'AD_PCT:1000|AD_Armor_PCT:1000',
  ])
  settle(first, '90|0', { 0: '13|1' })
  // One battle has used up what strengthened her, although it was lost.
  expect(tower().get_attr_add(first)).toEqual({})
})

test('a climb in one go opens the floor above it and passes no achievement or fund by; other answers do nothing', () => {
  const { page } = climb()
  // `stage` is the floor that comes next, so 46 means that 45 floors are passed.
  const reply = { stage: 46, cost_num: 3, awards: { 13: [] } }
  // State 9 is none of the known outcomes, so the floor stays at 12 and no text appears.
  facade.sendNotification(OZ_NETS.SC_TOWER_YJSD, { ...reply, state: 9 })
  expect([tower().max_tower, page.floats()]).toEqual([12, []])
  facade.sendNotification(OZ_NETS.SC_TOWER_YJSD, { ...reply, state: 1 })
  // The achievements of every floor passed on the way are open, not just that of the last one.
  expect([tower().max_tower, tower().next_floor, tower().achievement_data.klin]).toEqual([45, 46, [1, 2, 3, 4]])
  expect(retrv('DataProxy').get_tishi('acty_changqi_102_3_1')).toBeTruthy()
})

test('sweeps end with her keys, each with something found; achievements are claimed once', () => {
  const { page } = climb()
  const [player] = page.server.world.players
  if (!player) throw new Error('nobody plays')
  // Three keys allow three sweeps; the entry is gone from the bag once they are spent.
  bag(player)[OZ_ITEM.tyao] = 3
  ask({ t: OZ_NETS.CS_TOWER_SAODANG, stage: 12, type: 1 })
  expect([tower().drop_num, bag(player)[OZ_ITEM.tyao]]).toEqual([3, undefined])
  expect(retrv('DataProxy').last_award).toHaveLength(3)
  // With no keys left, this one only floats a text.
  ask({ t: OZ_NETS.CS_TOWER_SAODANG, stage: 12, type: 1 })
  // The first claim succeeds silently, the second is one too many, and 3 is not reached yet, so
  // two texts follow that of the sweep.
  for (const id of [1, 1, 3]) ask({ t: OZ_NETS.CS_TOWER_AWARD, id })
  expect(page.floats()).toEqual([Lang.pickstar070, Lang.pickstar048, Lang.pickstar047])
  expect(tower().achievement_data).toMatchObject({ klin: [2], ylin: [1] })
})

test('practice is unlocked by the keeper, and rises as far as the stones last; a talent costs what it says', () => {
  const { page } = climb('top1')
  const [player] = page.server.world.players
  if (!player) throw new Error('nobody plays')
  // Practice is reset on the server and on the client alike, otherwise the two would disagree
  // about the start.
  star_map(player).practice = tower().practice_level = 0
  bag(player)[OZ_ITEM.lxs] = 75
  // Refused while practice is locked, with the text picked by the state, here 4. The next request
  // unlocks it at level 1000.
  ask({ t: OZ_NETS.CS_TOWER_LIANXING, type: 0 })
  ask({ t: OZ_NETS.CS_TOWER_LIANXING, type: -1 })
  expect([page.floats(), tower().practice_level]).toEqual([[Lang.pickstar078[4]], 1000])
  ask({ t: OZ_NETS.CS_TOWER_LIANXING, type: 1 })
  // One request goes up as far as it can: 75 stones shrink to 5 while the level rises from 1000 to
  // 1007.
  expect([tower().practice_level, bag(player)[OZ_ITEM.lxs]]).toEqual([1007, 5])
  bag(player)[OZ_ITEM.lxs] = 25
  // The first level costs 20 of the 25 stones, and the 5 left do not pay for the second.
  for (let times = 0; times < 2; times++) ask({ t: OZ_NETS.CS_TOWER_TF, talent_id: 2 })
  expect([tower().talent_lv[2], bag(player)[OZ_ITEM.lxs], page.floats().at(-1)]).toEqual([1, 5, Lang.pickstar05])
  // No hero has the id 0, so no supplies mix in and only the talent's share shows.
  expect(tower().climbing(0).changes).toBe('AD_PCT:400')
})

test('keys are sold so many a day, and a day of the tower lasts from dawn to dawn', () => {
  const hours = 3_600_000
  // This is 23:30 at the server.
  play('m1', Date.UTC(2026, 2, 9, 15, 30))
  ask({ t: OZ_NETS.CS_TOWER_TYAO, item_id: OZ_ITEM.tyao, num: 7 })
  // The steps add up to 0:30, 3:30 and 5:30. Midnight does not clear the count of keys bought, but
  // five o'clock does.
  const bought = [1, 3, 2].map((later) => {
    clock.step(later * hours)
    ask({ t: OZ_NETS.CS_TOWER_MAIN })
    return tower().buy_num
  })
  expect(bought).toEqual([7, 7, 0])
})

test('the place of yesterday is rewarded by mail', () => {
  const { page } = climb('top1')
  // Counts how often the title occurs in the stored mail; splitting gives one piece more than
  // there are matches.
  const mails = () => JSON.stringify(page.server.world.players[0]?.corners.mail).split('摘星楼排行').length - 1
  expect(mails()).toBe(0)
  clock.step(24 * 3_600_000)
  ask({ t: OZ_NETS.CS_TOWER_MAIN, skip: true })
  expect(mails()).toBe(1)
})

test('places of the ranking in words', () => {
  play()
  // Skips the first two rows and covers the forms after them: one place, a span of places, and
  // shares of the ranking.
  expect(ApiTool.getAPI('TOWERRANK').slice(2).map(places_text)).toEqual([
    '第3名',
    '第4~10名',
    '前25%',
    '前25%~50%',
    '后50%',
  ])
})

test('every place of the ranking has its prize', () => {
  play()
  // The ranks lie on both sides of each border. They fit a ranking of 50, where a quarter ends
  // after 12 and half after 25; 0 and 51 have no prize.
  const tiers = [0, 1, 4, 10, 11, 12, 13, 25, 26, 50, 51].map((rank) => tier_of(rank)?.id)
  expect(tiers).toEqual([undefined, 1, 4, 4, 5, 5, 6, 6, 7, 7, undefined])
})

/** Midnight of a Monday in China. */
const MONDAY = Date.UTC(2024, 0, 1) - 8 * 3_600_000

// The last column is the number of scene changes expected: 0 while the tower is shut, 1 when the
// jump succeeds. 4.99 hours is just before five.
test.each([
  ['at 4:59 on Monday', 4.99, 0],
  ['at 5:00', 5, 1],
  ['at midnight of Tuesday', 24, 1],
])('%s the way into the tower is open: %i', (_, hours, open) => {
  const page = play('m1', MONDAY + hours * 3_600_000)
  places.jump(scene_type.tower)
  expect(page.bodies('SCENE_CHANGE')).toHaveLength(open)
})
