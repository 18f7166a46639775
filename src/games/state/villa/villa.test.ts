/*
 * Checks the villa's rules without a screen: which layouts are sound, how points map to cells,
 * where a stroll may lead, how a draft changes and how gifts add up. The tables are loaded once
 * before the tests, because pieces, themes and gift bands are looked up in them. Many expected
 * numbers therefore rest on table rows, such as the size of the bed or the span of a gift band,
 * and change with them.
 */
import { beforeAll, expect, test } from 'vitest'
import { ApiTool } from '#core/tables/ApiTool'
import { load_tables } from '#dev/server/playing'
import { FURNITURE } from '../../../../content/art/villa/furniture'
import { row_of } from '../../../../content/art/villa/room'
import { is_sound } from './check'
import { Draft } from './Draft'
import { read_layout, write_layout } from './layout'
import { BYUIMap } from './map'
import { gifts_by } from './rules'
import { feet_at, floor_cell, get_pos, is_on, wall_cell } from './spots'

beforeAll(load_tables)

/** A bed of 4 x 3, a stool, a rug of 5 x 4, a fan of 3 x 2, two wallpapers. */
const BED = 102
const STOOL = 201
const RUG = 603
const FAN = 504
const PEAR = 701
const RAIN = 702

// Two of each id are owned here, so a third stool fails by count while the unknown id 999 passes
// the count and fails for want of a piece. The turned bed covers 3 x 4: from 16|15 it ends at 16 +
// 3 = 19 and 15 + 4 = 19, just within SIDE + 1; from 16|16 it reaches 20. The fan, 2 high, would
// need 6 + 2 = 8 where a wall allows 7.
test.each([
  ['nothing at all', '', true],
  ['a stool on the last cell', `${STOOL}|18|18|0`, true],
  ['a rug under a bed', `${RUG}|1|1|0#${BED}|1|1|0`, true],
  ['the same cells of both walls', `${FAN}|1|1|0#${FAN}|1|1|1`, true],
  ['a turned bed that ends at the wall', `${BED}|16|15|1`, true],
  ['a turned bed that does not', `${BED}|16|16|1`, false],
  ['a fan above the wall', `${FAN}|1|6|0`, false],
  ['a stool in a bed', `${BED}|1|1|0#${STOOL}|4|3|0`, false],
  ['two wallpapers', `${PEAR}|0|0|0#${RAIN}|0|0|0`, false],
  ['three stools of two', [1, 3, 5].map((x) => `${STOOL}|${x}|9|0`).join('#'), false],
  ['a piece that nobody makes', '999|1|1|0', false],
  ['no cell', `${STOOL}|0|1|0`, false],
])('a villa with %s', (_, layout, sound) => {
  expect(is_sound(read_layout(layout), () => 2)).toBe(sound)
})

// Ownership is what the theme's list names, so a piece missing from the list counts as 0 and fails
// the layout. Writing back what was read must give the same text, which holds the table to plain
// numbers with all four fields.
test('each theme can be furnished as its picture shows it, with just its pieces', () => {
  for (const { furniture, detail } of ApiTool.getAPI('FURNITURE_SUIT')) {
    const pieces = new Map(furniture.split('|').map((entry) => entry.split('#').map(Number) as [number, number]))
    expect(is_sound(read_layout(detail), (id) => pieces.get(id) ?? 0)).toBe(true)
    expect(write_layout(read_layout(detail))).toBe(detail)
  }
})

// A form without a drawing must measure 0 by 0 in the table.
test('the tables measure furniture as it is drawn', () => {
  expect(ApiTool.getAPI('FURNITURERES')).toEqual(Object.keys(FURNITURE).map(row_of))
  for (const { form, length, width } of ApiTool.getAPI('FURNITURE'))
    expect([length, width]).toEqual(FURNITURE[form ?? '']?.size.slice(0, 2) ?? [0, 0])
})

test('a finger finds the cell that it touches, and what stands in front of it', () => {
  for (let x = 1; x <= 18; x++)
    for (let y = 1; y <= 18; y++) {
      expect(floor_cell(...feet_at({ x, y }))).toEqual({ x, y })
      // Walls are 6 cells high, so higher rows are tested on the floor alone.
      if (y > 6) continue
      const [left, top] = get_pos({ x, y }, 'left')
      // `top` is the lower edge of the wall cell; one pixel less lies inside it, as y grows
      // downwards in the picture.
      expect(wall_cell(left, top - 1)).toEqual({ x, y, flip: 1 })
    }
  const cupboard = { x: 5, y: 5, x0: 3, y0: 1 }
  const [px, py] = feet_at({ x: 4, y: 4 })
  // The touched point is 15 pixels above the cupboard's back corner, at (0, 105) against (0, 120).
  // A height of 100 reaches over it, one of 10 does not.
  expect([is_on(cupboard, 100, px, py), is_on(cupboard, 10, px, py)]).toEqual([true, false])
})

// Length and direction are random, hence the many tries. The stool on x = 4 closes the lane, so a
// stroll of six cells runs 1, 2, 3, 2, 1, 2 and comes back as its turns and its end: 3, 1, 2.
test('a stroll leads over free cells and turns back only in a dead end', () => {
  const walls = [7, 9].map((y) => ({ id: 304, x: 1, y, flip: 0 }))
  const lane = new BYUIMap([...walls, { id: STOOL, x: 4, y: 8, flip: 0 }])
  for (let tries = 0; tries < 20; tries++)
    for (const { x, y } of lane.get_steps({ x: 1, y: 8 })) expect([y, x <= 3]).toEqual([8, true])
  const shut = new BYUIMap(
    [7, 9].flatMap((y) => ({ id: STOOL, x: 1, y, flip: 0 })).concat({ id: STOOL, x: 2, y: 8, flip: 0 }),
  )
  // With no free neighbour the path stays at its start, which is not part of the answer.
  expect(shut.get_steps({ x: 1, y: 8 })).toEqual([])
})

test('a piece in her hand counts for nothing until it has a free place', () => {
  const draft = new Draft(`${BED}|1|1|0#${PEAR}|0|0|0`)
  draft.hold(STOOL)
  draft.move({ x: 2, y: 2 })
  expect([draft.blocked, draft.put(), draft.text]).toEqual([true, false, `${BED}|1|1|0#${PEAR}|0|0|0`])
  draft.move({ x: 40, y: -3 })
  // The far-off target is pulled to the nearest cell inside the room, 18|1.
  expect([draft.put(), draft.text]).toEqual([true, `${BED}|1|1|0#${PEAR}|0|0|0#${STOOL}|18|1|0`])
  draft.hold(RAIN)
  // The old wallpaper stays in use until the new one is put, which then replaces it.
  expect(draft.used[PEAR]).toBe(1)
  draft.put()
  expect([draft.used[PEAR], draft.used[RAIN]]).toEqual([undefined, 1])
  const bed = draft.units.find(({ id }) => id === BED)
  if (bed) draft.pick(bed)
  draft.move({ x: 18, y: 18 })
  draft.turn()
  // Unturned, the bed is held back to 15|16; turning makes it 4 deep along y, so y must go down to
  // 15.
  expect(draft.held).toMatchObject({ x: 15, y: 15, flip: 1 })
  draft.stow()
  expect(draft.text).toBe(`${STOOL}|18|1|0#${RAIN}|0|0|0`)
})

test('gifts come by whole spans, up to what waits at most', () => {
  const caps = [{ type: 4, id: 91_201, num: 5 }]
  const before = { waiting: [{ type: 4, id: 91_201, shuliang: 1 }], since: 1000 }
  // Decor 100: each two hours 1000 silver and a tenon.
  expect(gifts_by(1000 + 7199, before, 100, caps)).toEqual(before)
  // The 10 seconds beyond three spans are not lost: `since` moves by whole spans, so they count
  // towards the next one.
  expect(gifts_by(1000 + 3 * 7200 + 10, before, 100, caps)).toEqual({
    waiting: [
      { type: 1, id: 0, shuliang: 3000 },
      { type: 4, id: 91_201, shuliang: 4 },
    ],
    since: 1000 + 3 * 7200,
  })
  expect(gifts_by(1000 + 90 * 7200, before, 100, caps).waiting[1]?.shuliang).toBe(5)
  // Without decor the clock moves on to now, so bare time earns nothing later.
  expect(gifts_by(9000, before, 0, caps)).toEqual({ ...before, since: 9000 })
})
