/*
 * Plays the collection screens as a member would, by opening views and tapping labels, then
 * compares records, stock and power with what is expected. Each test enters a game of its own,
 * some with a bag prepared so that the costs come out to known remainders. Two of them also reload
 * and demand the same state again, which shows that changes applied while playing agree with what
 * a login delivers.
 */
import { expect, test } from 'vitest'
import { generator } from '#core/chance'
import { retrv } from '#core/facade/proxies'
import { OZ_NETS } from '#core/names/nets'
import { ApiTool } from '#core/tables/ApiTool'
import { get_item_num } from '#core/tools/owned'
import { Tools } from '#core/tools/Tools'
import { enter } from '#dev/member/enter'
import { power } from '#dev/server/faces'
import { bag } from '#dev/server/handlers/bag'

const heroes = () => retrv('HeroProxy')
const stock = (...ids: number[]) => ids.map((id) => get_item_num(id))

/**
 * The item ids whose stock `kept` records. A thing that requests spend or bring but that is not
 * listed here would escape the comparison after a reload.
 */
const THINGS = [49501, 49502, 49503, 80501, 80502, 80511, 80512, 80513, 80514, 80521, 80522, 80541, 80542, 49703, 1036]
/**
 * The copy is deep, so later changes to the proxy's records cannot reach a snapshot taken earlier
 * and make the comparison hold by itself.
 */
const kept = () => {
  const { fruit_info, artifact_info, hj_infos, hj_max, teamzl } = heroes()
  return structuredClone({ fruit_info, artifact_info, hj_infos, hj_max, teamzl, things: stock(...THINGS) })
}

test('a fruit is won, raised as far as the stones last, and refined', async () => {
  const game = await enter('old1', {
    prepare: ({ player }) => void Object.assign(bag(player), { 49502: 27, 80501: 21 }),
  })
  const before = heroes().teamzl
  await game.open('TeamScreen', { type: 'elf' })
  await game.tap('果实', '长乐果', 'companion > 合成')
  await game.settle(6000)
  // a stone for each of the first three levels is 2, so of the remaining 7 it reaches level 4
  await game.tap('一键升级', 'XYSJAlert.ok_b')
  await game.settle(6000)
  expect(heroes().fruit_info[2]).toEqual({ fruit_id: 2, fruit_level: 4, refining: 0 })
  expect(heroes().teamzl).toBeGreaterThan(before)
  // levels cost 2, 6, 12 and 20 in all
  await game.tap('companion > 精炼', '一键精炼', 'XYSJAlert.ok_b')
  expect(heroes().fruit_info[2]?.refining).toBe(4)
  // Of 27 stones, winning the fruit takes 20 and three levels take 6, which leaves 1. Of the 21
  // for refining, four levels take 20 in all, which also leaves 1.
  expect(stock(49502, 80501)).toEqual([1, 1])
  // The total kept by the client must equal the one computed from the player on the server's side.
  expect(heroes().teamzl).toBe(power(game.visit.player))
  const seen = kept()
  await game.reload()
  expect(kept()).toEqual(seen)
})

test('an artifact asks for its hero, then rises in level, stage and elements', async () => {
  const game = await enter('old1', {
    prepare: ({ player }) => void Object.assign(bag(player), { 80511: 8, 80512: 10, 80513: 8 }),
  })
  await game.open('TeamScreen')
  await game.tap('神器', '定风珠', 'companion > 合成')
  // The tap must leave no record behind, as the demand for the hero is not met.
  expect(heroes().artifact_info[3]).toBeUndefined()
  // from level 26 on a level takes 3
  await game.tap('裁云剪', '一键升级', 'XYSJAlert.ok_b')
  await game.settle(6000)
  await game.tap('companion > 升阶', 'step > 升阶', 'JQSXAlert.ok_b', 'side_list > 火', 'ShenQiYSAlert.step > 升阶')
  expect(heroes().artifact_info[1]).toEqual({
    artifact_id: 1,
    level: 28,
    ds_level: 2,
    element_advance: { 1: 2, 2: 0 },
  })
  // Eight at 3 a level pay for two levels and leave 2, which is how 26 became 28 above. The other
  // two stocks are used up by the stage and the element.
  expect(stock(80511, 80512, 80513)).toEqual([2, 0, 0])
  expect(heroes().teamzl).toBe(power(game.visit.player))
})

test('an artifact without a stage shows what the last one does, also where a table tells of none', async () => {
  const game = await enter('old1')
  await game.open('TeamScreen')
  await game.tap('神器', '定风珠')
  const rows = ApiTool.getAPI('HEROACTIFACTADVANCE')
  // A row of stage 0 with an empty text, placed before all others. If `stage_page` matched it to
  // her stage of 0, the page would show that empty text instead of the last row's.
  const none = { ...rows[0], artifact_id: 3, stage: 0, star: 0, text1: '' }
  // The table is handed over as a row of keys followed by rows of values, so the values must come
  // in the order of those keys.
  const data = [Object.keys(none), ...[none, ...rows].map((row) => Object.values(row))]
  ApiTool.add_json(JSON.stringify({ data }), 'HEROACTIFACTADVANCE')
  await game.tap('companion > 升阶')
  expect(game.text()).toContain(rows.findLast(({ artifact_id }) => artifact_id === 3)?.text1)
})

test('after any requests, sound or not, she has what a new login brings', async () => {
  const game = await enter('top1')
  // The seed is fixed, so each run makes the same draws and a failure can be repeated.
  const next = generator(11)
  // Gives whole numbers from 1 to `most`, both included.
  const any = (most: number): number => 1 + Math.floor(next() * most)
  for (let turn = 0; turn < 200; turn++) {
    const id = any(7)
    const level = any(110)
    const fruit = { fruit_id: any(4) }
    const artifact = { artifact_id: any(4), type: any(3) }
    const gear = { heji_id: id }
    // The whole list is built on each turn and draws its numbers even for requests that are not
    // picked, so adding an entry changes the sequence of all later turns.
    const asks = [
      ...[
        { t: OZ_NETS.CS_FRUIT_HC, ...fruit },
        { t: OZ_NETS.CS_FRUIT_LVUP, ...fruit, type: 2, level: any(42) },
      ],
      ...[
        { t: OZ_NETS.CS_FRUIT_JLUP, ...fruit, type: 2, level: any(32) },
        { t: OZ_NETS.CS_FRUIT_SL, ...fruit, type: any(2) },
      ],
      ...[
        { t: OZ_NETS.CS_ARTIFACT_HC, id: any(4) },
        { t: OZ_NETS.CS_ARTIFACT_LVUP, id: any(4), level },
      ],
      ...[
        { t: OZ_NETS.CS_ARTIFACT_DSLVUP, id: any(4) },
        { t: OZ_NETS.CS_ARTIFACT_YSJS, ...artifact },
      ],
      ...[
        { t: OZ_NETS.CS_ARTIFACT_YSJJ, ...artifact },
        { t: OZ_NETS.CS_HJ_JF, ...gear },
        { t: OZ_NETS.CS_HJ_UP, ...gear },
      ],
      ...[{ t: OZ_NETS.CS_HJ_DOWN, ...gear }, { t: OZ_NETS.CS_HJ_YJUP }, { t: OZ_NETS.CS_HJ_KONG }],
      ...[
        { t: OZ_NETS.CS_HJ_SJ, ...gear, level, num: 1 },
        { t: OZ_NETS.CS_HJ_SX, ...gear },
      ],
      ...[
        { t: OZ_NETS.CS_HJ_TFSX, ...gear },
        { t: OZ_NETS.CS_HJ_YLSJ, ...gear, level: any(32) },
      ],
      ...[
        { t: OZ_NETS.CS_HJ_CZ, ...gear },
        { t: OZ_NETS.CS_HJ_YLCZ, ...gear },
      ],
    ]
    // `any` starts at 1 and places start at 0, hence the subtraction.
    const ask = asks[any(asks.length) - 1]
    if (ask) Tools.cs_data(ask)
    await game.settle()
  }
  const seen = kept()
  // A slot of 0 or none is left out; the remaining ones must run from 1 without gap or repeat.
  // Slots 2, 1 and 3 pass, while 1, 1 and 3 or 1 and 3 fail.
  const slots = Object.values(seen.hj_infos).flatMap(({ slot }) => slot || [])
  expect(slots.sort()).toEqual(slots.map((_, place) => place + 1))
  await game.reload()
  expect(kept()).toEqual(seen)
})
