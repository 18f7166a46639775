/*
 * Puts bare nodes into groups and reads back where the layout places them and how large the group
 * becomes. Nothing asks for a layout between a change and the next reading, so reading alone must
 * give places that are up to date.
 */
import { expect, test } from 'vitest'
import { bareNode } from '../../display/bareNode'
import type { DisplayNode } from '../../display/DisplayNode'
import { HorizontalLayout } from './HorizontalLayout'
import { LayoutBase } from './LayoutBase'
import { TileLayout } from './TileLayout'
import { VerticalLayout } from './VerticalLayout'

const sized = (sizes: [number, number][]) => sizes.map(([width, height]) => bareNode({ width, height }))
const places = (nodes: readonly DisplayNode[]) =>
  nodes.map(({ x, y, width, height }) => [x, y, width, height].join(' '))
const SIZES: [number, number][] = [
  [100, 20],
  [60, 40],
  [80, 10],
]
const of = <T extends LayoutBase>(layout: T, properties: Partial<T> = {}) => Object.assign(layout, properties)

// In the first row each top is the one before plus height and gap: 3 + 20 + 5 = 28, then 28 + 40 +
// 5 = 73. The group ends at 73 + 10 + 2 = 85.
test.each<[string, LayoutBase, string[], string]>([
  [
    'one below the other',
    of(new VerticalLayout(), { gap: 5, paddingTop: 3, paddingLeft: 7, paddingBottom: 2 }),
    ['7 3 100 20', '7 28 60 40', '7 73 80 10'],
    '107 85',
  ],
  [
    'side by side, on one foot',
    of(new HorizontalLayout(), { gap: 5, verticalAlign: 'bottom' }),
    ['0 20 100 20', '105 0 60 40', '170 30 80 10'],
    '250 40',
  ],
  [
    'as wide as the widest',
    of(new VerticalLayout(), { horizontalAlign: 'justify' }),
    ['0 0 100 20', '0 20 100 40', '0 60 100 10'],
    '100 70',
  ],
  [
    'row by row',
    of(new TileLayout(), { columns: 2, gapX: 10, gapY: 4 }),
    ['0 0 100 20', '110 0 60 40', '0 44 80 10'],
    '210 54',
  ],
  [
    'column by column in fixed cells',
    of(new TileLayout(), { rows: 2, cellWidth: 120, cellHeight: 50, gapX: 10, gapY: 4 }),
    ['0 0 100 20', '0 54 60 40', '130 0 80 10'],
    '250 104',
  ],
  [
    'a line that is not full is as long as what it holds',
    of(new TileLayout(), { columns: 5, gapX: 10 }),
    ['0 0 100 20', '110 0 60 40', '220 0 80 10'],
    '320 40',
  ],
])('%s', (_, layout, expected, size) => {
  const nodes = sized(SIZES)
  const group = bareNode({ layout }, ...nodes)
  expect(places(nodes)).toEqual(expected)
  expect(`${group.width} ${group.height}`).toBe(size)
})

test('in a larger group the elements stand where they are aligned, and share its width when justified', () => {
  const layout = of(new TileLayout(), { columns: 2, gapX: 20, horizontalAlign: 'center', verticalAlign: 'bottom' })
  const nodes = sized([
    [50, 30],
    [50, 30],
    [50, 30],
  ])
  bareNode({ layout, width: 300, height: 100 }, ...nodes)
  // Two columns take 50 + 20 + 50 = 120 of 300, which leaves 90 on the left; two rows take 60 of
  // 100, which leaves 40 above.
  expect(places(nodes)).toEqual(['90 40 50 30', '160 40 50 30', '90 70 50 30'])
  layout.horizontalAlign = 'justify'
  // Justified, each column gets (300 - 20) / 2 = 140.
  expect(places(nodes)).toEqual(['0 40 140 30', '160 40 140 30', '0 70 140 30'])
})

test('a change of the layout, of an element or of who takes part shows at once', () => {
  const layout = of(new VerticalLayout(), { gap: 10 })
  const nodes = sized(SIZES)
  const group = bareNode({ layout }, ...nodes)
  const tops = () => [...nodes.map((node) => node.y), group.height]
  expect(tops()).toEqual([0, 30, 80, 90])
  layout.gap = 0
  expect(tops()).toEqual([0, 20, 60, 70])
  Object.assign(nodes[0] ?? {}, { scaleY: 0.5 })
  // The first is now 10 high instead of 20, so all below it move up by 10.
  expect(tops()).toEqual([0, 10, 50, 60])
  Object.assign(nodes[1] ?? {}, { includeInLayout: false })
  // The one left out keeps its old 10, while the third moves up to the same place.
  expect(tops()).toEqual([0, 10, 10, 20])
  Object.assign(nodes[2] ?? {}, { visible: false })
  // Being invisible does not free the room; only `includeInLayout` does.
  expect(tops()).toEqual([0, 10, 10, 20])
})

class Stairs extends LayoutBase {
  protected override layOut(elements: readonly DisplayNode[]) {
    // The halved `scaleX` does not show in the expected widths, as `width` is read without the
    // scale.
    for (const [i, each] of elements.entries()) Object.assign(each, { x: i * 10, y: i * each.height, scaleX: 0.5 })
    return { width: 500, height: elements.length * 100 }
  }
}

test('a layout of its own places and scales its elements and says how large the group is', () => {
  const nodes = sized(SIZES)
  const group = bareNode({ layout: new Stairs() }, ...nodes)
  expect(places(nodes)).toEqual(['0 0 100 20', '10 40 60 40', '20 20 80 10'])
  expect([group.width, group.height]).toEqual([500, 300])
})

test('elements that keep their own places still give the group its size', () => {
  const node = bareNode({ x: 30, y: 50, width: 100, height: 20 })
  const group = bareNode({ layout: new LayoutBase() }, node)
  // The size reaches from the group's origin to the far edges: 30 + 100 and 50 + 20.
  expect([group.width, group.height, node.x]).toEqual([130, 70, 30])
  node.x = 60
  expect([group.width, node.x]).toEqual([160, 60])
})
