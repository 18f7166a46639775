/*
 * Checks the rows that tell of a season's battle, the tip about awakening stars, and a box whose
 * content grows with them. The tests of the tip first put their own rows into KFJJCCSJJ, because
 * the rules read that table at each call. Expected texts are mostly built from `Lang`, so they
 * follow its wording.
 */
import { expect, test } from 'vitest'
import { battle_mode } from '#core/battle/battle_mode'
import { ApiTool } from '#core/tables/ApiTool'
import { Lang } from '#core/tables/Lang'
import { play } from '#dev/server/playing'
import { box_of } from './day_rules'
import { bonus_tip, season_result } from './season_rules'

const award = (id: number, shuliang: number) => ({ type: 4, id, shuliang })

test('a result tells apart what the stars have added, and who is left', () => {
  play()
  const result = season_result({
    mode: battle_mode.xbjj,
    won: true,
    blv: 3,
    points: [[Lang.jjc103, 300]],
    awards: [award(901, 3), award(617, 2)],
    extra: { title: '觉醒', item: '4#617#2' },
    own: [
      { name: '青鸾', hp: 0, max: 90 },
      { name: '白泽', hp: 40, max: 90 },
    ],
    theirs: [{ name: '玄冥', hp: 0, max: 90 }],
  })
  // The item of the extra names 617, so that award leaves the common ones and stands under its own
  // title, without the blv of 3. The fighter with 0 hp is left out, and as nobody is left on the
  // other side, its title is missing too.
  expect(result.showarr).toEqual([
    { title: Lang.dxwj05, blv: 3 },
    { info: `${Lang.jjc103}：`, val: 300 },
    { title: Lang.uniontrail89, blv: 3 },
    { awards: [award(901, 3)] },
    { title: '觉醒' },
    { awards: [award(617, 2)] },
    { title: Lang.kfjjc065 },
    { info: '白泽：', val: '40/90' },
  ])
})

test('what has a title of its own is not told a second time among the awards', () => {
  play()
  const gains = [{ title: '强敌', awards: [award(617, 5)] }]
  const told = (awards: ReturnType<typeof award>[]) =>
    season_result({ mode: battle_mode.sszf, won: true, points: [], awards, gains }).showarr
  const apart = [{ title: '强敌' }, { awards: [award(617, 5)] }]
  expect(told([award(617, 5)])).toEqual(apart)
  // Gains are subtracted by type and id: 7 - 5 leaves 2 under the common title, while 5 - 5 above
  // leaves nothing and so no title either.
  expect(told([award(617, 7)])).toEqual([{ title: Lang.uniontrail89 }, { awards: [award(617, 2)] }, ...apart])
})

test('the tip lists each star that brings something, or only those that change it, and says what she has now', () => {
  play()
  const data = [
    ['type', 'star', 'num', 'extra_item'],
    ...[1, 2, 3, 4].map((star) => [35, star, 10 * Math.ceil(star / 2), star > 2 ? `4#617#${star}` : '']),
  ]
  ApiTool.add_json(JSON.stringify({ data }), 'KFJJCCSJJ')
  const tip = bonus_tip(2, [
    { title: '积分', from: 1, kind: 35, column: 'num', line: '{0}星+{1}' },
    { title: '增益', from: 1, kind: 35, column: 'num', line: '{0}星+{1}', only_changes: true },
    { title: '奖励', from: 3, kind: 35, column: 'extra_item' },
  ])
  const [met, unmet] = Lang.kfjjc421
  // With 2 stars the row of star 2 gives the 10 she has now. The nums run 10, 10, 20, 20, so
  // `only_changes` keeps stars 1 and 3. The last section holds from star 3, hence unmet and 0, yet
  // it still lists what is to come.
  const told = [
    [`积分${met}`, `${Lang.kfjjc4012}10`, '1星+10', '2星+10', '3星+20', '4星+20'],
    [`增益${met}`, `${Lang.kfjjc4012}10`, '1星+10', '3星+20'],
    [`奖励${unmet}`, `${Lang.kfjjc4012}0`, '3星：额外获得通宝券×3', '4星：额外获得通宝券×4'],
  ]
  // Each section ends with a line break and the next opens with another, which leaves an empty
  // line between them.
  expect(tip.map(({ text }) => text).join('')).toBe(told.map((lines) => `${lines.join('\n')}\n`).join('\n'))
})

test('what changes is also another thing, and she has it, though there are fewer', () => {
  play()
  const data = [
    ['type', 'star', 'num', 'extra_item'],
    [35, 1, 0, '4#617#20'],
    [35, 2, 0, '4#902#5'],
    [35, 3, 0, '4#902#5'],
  ]
  ApiTool.add_json(JSON.stringify({ data }), 'KFJJCCSJJ')
  // Star 2 brings 5 after 20, but of another thing, so it counts as a change; star 3 repeats both
  // name and number and is dropped. The 5 she has now comes from the row of star 3.
  const tip = bonus_tip(3, [{ title: '奖励', from: 1, kind: 35, column: 'extra_item', only_changes: true }])
  expect(tip.map(({ text }) => text).join('')).toBe(
    `奖励${Lang.kfjjc421[0]}\n${Lang.kfjjc4012}5\n1星：额外获得通宝券×20\n2星：额外获得武备讲义×5\n`,
  )
})

test('a box of the night tells what the stars add to it, which later days do not multiply', () => {
  play()
  const box = (stars: number) => box_of(0, 0, 2, stars).map(({ id, num }) => [id, num])
  // The fifteenth star doubles 9186 from 20 to 40, while the 10,000 beside it stays as it is.
  expect([box(14), box(15)]).toEqual([
    [
      [9186, 20],
      [0, 10_000],
    ],
    [
      [9186, 40],
      [0, 10_000],
    ],
  ])
})
