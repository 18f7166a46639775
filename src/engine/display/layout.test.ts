/*
 * Checks layout by constraints on bare nodes, without drawing. The tests build small trees, change
 * properties and read positions or sizes, often at once, so that the reading itself must settle
 * what the change has marked stale. The last test makes random changes to a tree and compares it
 * with a copy laid out from scratch, which brings out marks that invalidate fails to set.
 */
import { describe, expect, test } from 'vitest'
import { bareNode } from './bareNode'
import type { DisplayNode } from './DisplayNode'

const UNSET = Number.NaN
const box = ({ x, y, width, height }: DisplayNode) => [x, y, width, height]

describe('constraints within a parent of 400 by 300', () => {
  // The numbers expected are the position after layout and the unscaled size. A mirrored child of
  // 100 has bounds from -100 to 0, so left 0 puts it at x 100. The centre offset of 10 at scale
  // 0.5 gives (400 - 50) / 2 + 10 = 185.
  test.each<[string, Partial<DisplayNode>, number[]]>([
    ['none: the child stands where it was put', { x: 5, y: 6, width: 100, height: 50 }, [5, 6, 100, 50]],
    ['left and top', { left: 10, top: 20, width: 100, height: 50 }, [10, 20, 100, 50]],
    ['right and bottom', { right: 10, bottom: 20, width: 100, height: 50 }, [290, 230, 100, 50]],
    ['opposite sides stretch', { left: 10, right: 30, top: 0, bottom: 0 }, [10, 0, 360, 300]],
    ['centres', { horizontalCenter: 0, verticalCenter: -10, width: 100, height: 50 }, [150, 115, 100, 50]],
    ['a centre wins over a side', { horizontalCenter: 5, left: 0, width: 100, height: 50 }, [155, 0, 100, 50]],
    [
      'the centre offset is that of the scaled box',
      { horizontalCenter: 10, width: 100, scaleX: 0.5 },
      [185, 0, 100, 0],
    ],
    ['a mirrored child stands flush', { left: 0, width: 100, scaleX: -1 }, [100, 0, 100, 0]],
    ['stretched and scaled', { left: 0, right: 0, scaleX: 2 }, [0, 0, 200, 0]],
    [
      'an anchor does not move the box',
      { left: 0, top: 0, width: 100, height: 50, anchorX: 50, anchorY: 25 },
      [50, 25, 100, 50],
    ],
    ['turned by a quarter', { left: 0, top: 0, width: 100, height: 50, rotation: 90 }, [50, 0, 100, 50]],
    [
      'limits hold a stretched child',
      { left: 0, right: 0, maxWidth: 100, top: 0, height: 5, minHeight: 40 },
      [0, 0, 100, 40],
    ],
    ['scale 0 keeps the size', { left: 0, right: 0, width: 80, scaleX: 0 }, [0, 0, 80, 0]],
    ['left out of the layout', { left: 10, x: 7, width: 100, includeInLayout: false }, [7, 0, 100, 0]],
  ])('%s', (_, properties, expected) => {
    const child = bareNode(properties)
    bareNode({ width: 400, height: 300 }, child)
    // Adding 0 turns a -0 from rounding into 0, as toEqual tells the two apart.
    expect(box(child).map((value) => Math.round(value) + 0)).toEqual(expected)
  })
})

test('a snug child is as high as its content, at most as the room between its sides', () => {
  const content = bareNode({ width: 50, height: 80 })
  const child = bareNode({ top: 20, bottom: 30, verticalCenter: 0, snug: true }, content)
  bareNode({ width: 400, height: 300 }, child)
  // Between the sides there is room for 300 - 20 - 30 = 250. Content of 80 fits and is centred at
  // (300 - 80) / 2 = 110; 500 is held to 250.
  expect([child.y, child.height]).toEqual([110, 80])
  content.height = 500
  expect([child.y, child.height]).toEqual([25, 250])
})

test('a cleared constraint reads NaN and lets the child go', () => {
  const child = bareNode({ right: 10, width: 100 })
  bareNode({ width: 400, height: 300 }, child)
  expect(child.left).toBeNaN()
  expect(child.x).toBe(290)
  for (const nothing of [null, undefined, UNSET]) {
    child.right = nothing
    expect(child.right).toBeNaN()
    child.x = 7
    expect(child.x).toBe(7)
    // Set again, so that the next round has a constraint to clear; else x = 7 would hold anyway.
    child.right = 10
  }
})

test('numbers may come as text, and what is no number changes nothing', () => {
  const node = bareNode({ x: 5, scaleX: 2 })
  Object.assign(node, { x: '12', scaleX: undefined, rotation: 'left', width: '30' })
  // Had x stayed text, x + 1 would be '121'.
  expect([node.x + 1, node.scaleX, node.rotation, node.width]).toEqual([13, 2, 0, 30])
})

test('a group without a size follows what it holds, at any depth, also when read at once', () => {
  const leaf = bareNode({ x: 10, width: 100, height: 50 })
  const inner = bareNode({}, leaf)
  const outer = bareNode({ width: 400, height: 300 }, bareNode({ right: 0 }, inner))
  // The leaf reaches from 10 to 110, so the holder of inner stands at 400 - 110 = 290.
  expect([inner.width, inner.parent?.x]).toEqual([110, 290])
  leaf.width = 200
  expect([inner.width, inner.parent?.x]).toEqual([210, 190])
  inner.width = 50
  expect([inner.width, inner.parent?.x]).toEqual([50, 350])
  inner.width = null
  expect(inner.width).toBe(210)
  expect(outer.width).toBe(400)
})

test('what finds its height only with its width moves all around it within one reading', () => {
  const text = bareNode({ left: 0, right: 0 })
  text.measure = () => {
    text.measuredWidth = 400
    // Without a width the height is a mere guess of 10; at width 100 it is 4000 / 100 = 40.
    text.measuredHeight = text.boxWidth ? 4000 / text.boxWidth : 10
  }
  text.arrange = () => {
    // By now place has set the width. A height measured for another width asks for a further pass
    // of settle, and the passes end once both agree.
    if (text.measuredHeight !== 4000 / text.boxWidth) text.invalidateSize()
  }
  const below = bareNode({ bottom: 0, height: 10 })
  bareNode({ width: 100 }, text, below)
  expect([text.height, below.y]).toEqual([40, 30])
})

test('a free child that moves in a group of fixed size causes no work', () => {
  const still = bareNode({ width: 10 })
  const moving = bareNode({ width: 10 })
  const group = bareNode({ width: 400, height: 300 }, still, moving)
  // Clears the marks left from building the tree, so that stale shows what the move alone adds.
  group.validateNow()
  moving.x = 50
  expect(group.stale).toBe(0)
})

test('what has grown by itself is placed again', () => {
  let length = 10
  const text = bareNode({ right: 0 })
  text.measure = () => {
    text.measuredWidth = length
  }
  const line = bareNode({ width: 100 }, text)
  line.validateNow()
  length = 30
  // The node can't notice that length has changed, so its size must be marked by hand; otherwise
  // it would keep its old x of 90.
  text.invalidateSize()
  expect(text.x).toBe(70)
})

/**
 * Names and values for the random changes. The fresh copy in anew takes its properties from the
 * same names. true is listed twice, so that false comes up less often.
 */
const CHANGES: Record<string, unknown[]> = {
  ...Object.fromEntries(
    ['left', 'right', 'top', 'bottom', 'horizontalCenter', 'verticalCenter'].map((side) => [side, [null, 0, 10, -5]]),
  ),
  ...Object.fromEntries(['width', 'height', 'minWidth', 'maxHeight'].map((size) => [size, [null, 40, 90]])),
  x: [0, 30],
  scaleX: [1, 2, -1],
  rotation: [0, 90],
  includeInLayout: [true, true, false],
}

/** The same tree, laid out for the first time. */
function anew(node: DisplayNode): DisplayNode {
  // What was set, not what the layout made of it. x and width read the placed values, so these
  // four come last in the copy and overwrite them.
  const { ownX: x, ownY: y, explicitWidth: width, explicitHeight: height } = node
  const same = Object.keys(CHANGES).map((name) => [name, node[name as keyof DisplayNode]])
  return bareNode({ ...Object.fromEntries(same), x, y, width, height }, ...node.children.map(anew))
}
const boxes = (node: DisplayNode): number[][] => [box(node), ...node.children.flatMap(boxes)]

test('whatever changes, all stands where a new layout would put it', () => {
  let state = 1
  const pick = <T>(list: readonly T[]): T => {
    state = (state * 48271) % 2147483647
    return list[state % list.length] as T
  }
  for (let tree = 0; tree < 40; tree++) {
    const leaves = Array.from({ length: 12 }, () => bareNode({ width: 20, height: 20 }))
    const groups = [0, 3, 6, 9].map((first) => bareNode({}, ...leaves.slice(first, first + 3)))
    const outer = bareNode({}, ...groups.slice(0, 2))
    const root = bareNode({ width: 400, height: 300 }, outer, ...groups.slice(2))
    for (let change = 0; change < 60; change++) {
      const name = pick(Object.keys(CHANGES))
      // root is not among the nodes to pick, so its 400 by 300 stay fixed.
      Object.assign(pick([outer, ...groups, ...leaves]), { [name]: pick(CHANGES[name] ?? []) })
      // Settling at random lets some changes meet a settled tree and others one that still carries
      // marks, where invalidate may stop early.
      if (pick([true, false])) root.validateNow()
    }
    expect(boxes(root), `tree ${tree}`).toEqual(boxes(anew(root)))
  }
})
