/*
 * Checks the pages of stored battles against real battles fought on the development server and
 * against one written in the short form. grown gives the member lines of growth, stored_battle
 * lets a resident attack her, and the tests read the right-hand side, where she stands as
 * defender. They also cover records with foreign words in them and records that lack the ids of
 * their units.
 */
import { expect, test } from 'vitest'
import { battle_mode } from '#core/battle/battle_mode'
import type { CombatRecord, Row } from '#core/names/messages/fields'
import { Lang } from '#core/tables/Lang'
import { load_tools, Tools } from '#core/tools/Tools'
import { combat } from '#dev/server/faces'
import { fight_attack } from '#dev/server/ladder_attacks'
import { player_of, residents } from '#dev/server/others'
import { play } from '#dev/server/playing'
import { by_rules } from '#dev/server/rows'
import { in_full } from '../state/short_battle'
import { hero_lines, hero_words, side_lines } from './growth_words'
import { pages_of } from './pages'

/** Lines of growth that her first hero and her side have beside those of the member. */
function grown({ query, keepsake, guard_info, space_beast, ...side }: Row): CombatRecord {
  // Growth goes to the first hero alone; the others pass through as they are, which is why the
  // tests read the first row of a page.
  const [first, ...others] = query
  // This id ties the side's lists to the hero: some entries carry it in a field, others are keyed
  // by it.
  const mid = first.hero_info.did
  const hero = {
    ...first,
    ay_level: 3,
    exceed_level: 12,
    soul_beast: { 1: '9|0|0', 2: '4|0|0' },
    soul_ice_frost: { 1: { level: 8, jindu: 0, juexing: 0 } },
    soul_holy: { 2: { level: 6, jindu: 0, juexing: 0 } },
    nine_word: '[3,2,1,0,0,0,0,0,0]',
    jiuzi_advance: 7,
    rapt: [{ rapt_id: 3, level: 5, talent: 5 }],
  }
  // The side is spread first, so that the fields below replace its own. Keepsakes are added to
  // those she has, while the other lists take the place of the old ones.
  return {
    ...side,
    query: [hero, ...others],
    equip_gem_title: [{ mid, level: 20, jinjie: 2 }],
    keepsake: [...keepsake, { keepsake_id: 1, hero_id: mid, level: 30, star: 5, refining: 6 }],
    epi_info: [{ mid, epitome_id: 203, epitome_level: 8, has_epi_wife: true }],
    heir_skills: { [mid]: [{ type: 1, pos: 1, level: 7, shine: 2 }] },
    mayflyData: [{ mayfly_mid: 104, mid, level: 12 }],
    cs_liudao: { [mid]: 22 },
    guard_info: guard_info.map((each: Row) => ({ ...each, is_assist: Number(each.id === 10) })),
    beastHuanhuaData: [{ huanhua_id: 3, level: 30, is_assist: 1, unlock_yihua: '' }],
    space_beast: [{ ...space_beast[0], unreal_beast_id: 1, level: 9, star: 2, hl_advance: 3, is_assist: 1 }],
    space_shengqi: [{ sacred_id: 1, level: 6, is_assist: 1 }],
  }
}

/** A resident's battle against the member, as it is stored. */
async function stored_battle(): Promise<Row> {
  await load_tools()
  const { world } = play('top1').server
  const [member] = Object.values(world.account('top1').players)
  const [resident] = residents(world)
  // The member comes first and the resident second; the next step relies on this order to make her
  // the defender and to give growth to place 0 alone.
  const sides = [member, resident].map((each) => player_of(world, each?.user_id ?? 0))
  const [defender, attacker] = sides.map((player, place) => {
    if (!player) throw new Error('Nobody fights')
    // The trip through JSON makes a copy, so nothing here changes the player in the world.
    const data: Row = JSON.parse(JSON.stringify(combat(player)))
    return { player, rank: place + 1, combat: place ? data : grown(data) }
  })
  if (!attacker || !defender) throw new Error('Nobody fights')
  // The detail is stored as a string and has to be parsed before pages_of can read it.
  return JSON.parse(by_rules(() => fight_attack(battle_mode.jjc, attacker, defender, 1_700_000_000)).detail)
}

test('a stored battle tells by name and level what a hero and her side had', async () => {
  const pages = pages_of(await stored_battle())
  // The last page is about the whole side and is checked further down. Of the others, the first
  // line of the defender's first hero is kept under the page's title.
  const told = pages.slice(0, -1).map(({ title, sides }) => [title, sides[1][0]?.text.split('\n')[0]])
  // Levels of one kind are added up: soul stones of 9 and 4 make 13, and the nine words 3, 2 and 1
  // make 6. Pages not named here may exist too.
  expect(Object.fromEntries(told)).toMatchObject({
    信物: '半枝红梅+6 30级 5星',
    战法: '定风剑谱 45级 4星',
    机关: '浑天镜 45级 4星',
    伙伴: '坐骑 30级',
    暗影之力: '3级',
    突破: '12级',
    六道: '22级',
    蜉蝣: '石敢 12级',
    珍品称号: '20级',
    魂石: '13级',
    冰霜封印: '8级',
    神圣封印: '6级',
    封印: '8级',
    九字真言: '6级 小成·三层',
    珍品: '霁虹镯 25级 3星',
    化身: '祁量月 8级',
    心灯: '鲤跃灯 5级',
    传承技能: '祖母的唠叨 7级 2星',
  })
  const spirits = pages.find(({ title }) => title === Lang.jjclog102.yao_damage)?.sides[1]
  expect(spirits?.[0]).toMatchObject({ name: '镇纸麒麟 120级', text: expect.stringMatching(/^攻速 255.8\n伤害 /) })
  // On the last page each row is a line of growth, so the rows are keyed by name; two lines of
  // text are enough to tell what it was.
  const side = pages.at(-1)?.sides[1].map(({ name, text }) => [name, text.split('\n').slice(0, 2)])
  expect(Object.fromEntries(side ?? [])).toMatchObject({
    阵法: ['不雨阵+90 66级', expect.any(String)],
    战衣: ['赤窑贺岁 12级', `精炼：${Tools.get_pjjl(3).desc}`],
    圣器: ['不响铃 6级', expect.any(String)],
    守护神兽: ['守夜天马 50级 5星', expect.any(String)],
    神兽装备: ['化弓 30级', expect.any(String)],
    幻兽: ['云角羊+3 9级 2星', expect.any(String)],
    套装技能: ['云片礼服', '轻身 12级'],
    神兵: ['只听陛下的话剑 80级 1星'],
  })
})

test('whoever has stored a battle puts no words of her own into its pages', async () => {
  const battle = await stored_battle()
  const [hero, spirit] = [battle.hero_data, battle.yao_data].map((sides) => Object.values<Row>(sides[2])[0])
  // Foreign text is put where a level, the name of a line, the name of an attribute and its value
  // are expected.
  Object.assign(hero ?? {}, {
    level: '领金币',
    log_info: { growth: { 领金币: { AD: 1 }, practice: { 领金币: 5, AD: '领金币' } } },
  })
  Object.assign(spirit ?? {}, { yq: { id: 1, level: '领金币' } })
  // Written out as one string, the pages are searched in titles, names and texts at once.
  expect(JSON.stringify(pages_of(battle))).not.toContain('领金币')
})

test('a battle that another client has stored tells the same of who fought', async () => {
  const battle = await stored_battle()
  // Built before the ids are deleted below, as that changes the same battle object.
  const pages = pages_of(battle).slice(0, 2)
  // Without units, fighters_in numbers the fighters itself from the order in which they are
  // stored; both ways must lead to the same damage.
  for (const wave of battle.log_info) delete wave.units
  expect(pages_of(battle).slice(0, 2)).toEqual(pages)
})

test('a battle that is stored in short tells who fought with what, what they did and who fell', async () => {
  await load_tools()
  play('top1')
  const side = (name: string) => [
    [],
    0,
    '0|0|0|0',
    [[1, 12, 3]],
    [[9, 4, 30, 1, 0, 0, 0]],
    [[1, 8, 2, 0, 0]],
    [name, 1, 60, 3],
    ...Array(9).fill(0),
    88_000,
  ]
  const battle = in_full([
    [0, 2],
    Object.assign(Array(38).fill(0), [1, 300, 1, 101, 3, 50, 2], {
      17: { AD: 30 },
      27: { 1: 5, 2: 2 },
      29: 4,
      34: { mayfly_mid: 104, level: 61 },
    }),
    [-1, 100, 0, 102, 3, 40, 2],
    [10, { 1: [1, 3, 20, 100, 1] }, {}],
    [12, side('云初'), side('阿依朵')],
  ])
  // The left side did 300 + 100 = 400, so its hero has 75 percent and its spirit 25; the right
  // side's hero did all 100 of its own.
  const [heroes, spirits] = pages_of(battle)
  expect(heroes?.sides).toMatchObject([
    [{ mid: 101, share: 75, fallen: false }],
    [{ mid: 102, share: 100, fallen: true }],
  ])
  expect(spirits?.sides).toMatchObject([[{ mid: 1, share: 25, fallen: false }], []])
  const { 1: hers } = battle.hero_data[1]
  expect(hero_lines([hers])).toEqual(['exceed', 'mayflies', 'soul_stones', 'practice'])
  // The soul stones of 5 and 2 are told as one level, 7.
  expect(['exceed', 'soul_stones'].map((line) => hero_words(line, hers))).toEqual([`4${Lang.ji}`, `7${Lang.ji}`])
  // None of these lines has a fixed place in FIRST, so they follow in the order of OF_SIDE.
  expect(side_lines([battle.zdinfo[1]])).toEqual(['guardians', 'fruits', 'joint_gear'])
  expect(battle.zdinfo).toMatchObject({
    1: { player_info: { name: '云初' }, zl: 88_000 },
    2: { guard: { id: 9, level: 30 } },
  })
})
