/*
 * Checks the tree of display nodes and the listeners on them. Small trees are built from
 * `bareNode`, hung under a root marked as the stage, and changed; a shared log then shows who was
 * told of coming and going, and in which order. Other tests compare the children or the calls
 * directly, without a stage.
 */
import { expect, test, vi } from 'vitest'
import { bareNode } from './bareNode'
import type { DisplayNode } from './DisplayNode'

function stage(...children: DisplayNode[]): DisplayNode {
  // The root is marked before the children go in, so that adding them counts as an arrival.
  const root = bareNode({ name: 'stage' })
  root.onStage = true
  for (const child of children) root.addChild(child)
  return root
}

/** Writes down who is told of its arrival and departure. */
function named(log: string[], name: string, ...children: DisplayNode[]): DisplayNode {
  // The children are linked before any stage is there, so building a tree writes nothing to the
  // log.
  const node = bareNode({ name }, ...children)
  node.on('addedToStage', () => log.push(`+${name}`))
  node.on('removedFromStage', () => log.push(`-${name}`))
  return node
}

const names = (node: DisplayNode) => node.children.map((child) => child.name).join('')

test('each node hears once that it came and went, parents first, with the whole tree still linked', () => {
  const log: string[] = []
  const view = named(log, 'view', named(log, 'a', named(log, 'b')), named(log, 'c'))
  expect(log).toEqual([])
  const root = stage(view)
  // Runs after the listener that logs '-view'. The 'ac' in the log shows that the children are
  // still linked when their parent hears of the departure.
  view.on('removedFromStage', () => log.push(names(view)))
  root.removeChild(view)
  expect(log).toEqual(['+view', '+a', '+b', '+c', '-view', 'ac', '-a', '-b', '-c'])
  expect(view.stage).toBeNull()
})

test('listeners may add, move and remove while the tree is told', () => {
  const log: string[] = []
  const late = named(log, 'late')
  const gone = named(log, 'gone')
  const moved = named(log, 'moved')
  const aside = named(log, 'aside')
  const view = named(log, 'view', gone, moved, aside)
  // When `view` hears of its arrival, its children have not been told yet. So `gone` leaves
  // without a word, and `moved` hears once although it changes its parent.
  view.on('addedToStage', () => {
    view.addChild(late)
    view.removeChild(gone)
    aside.addChild(moved)
  })
  const root = stage(view)
  // Sorted, because only who is told and how often matters here, not the order.
  expect(log.toSorted()).toEqual(['+aside', '+late', '+moved', '+view'])
  // Unlinking the children in the middle of the departure must not cost them their own notice.
  view.on('removedFromStage', () => view.removeChildren())
  log.length = 0
  root.removeChild(view)
  expect(log.toSorted()).toEqual(['-aside', '-late', '-moved', '-view'])
})

test('another parent means a departure and an arrival; a new place in the same one, or moveTo, means nothing', () => {
  const log: string[] = []
  const a = bareNode({ name: 'a' })
  const b = bareNode({ name: 'b' })
  const node = named(log, 'n')
  stage(a, b)
  a.addChild(node)
  b.addChild(node)
  expect(log).toEqual(['+n', '-n', '+n'])
  a.addChild(bareNode())
  node.moveTo(a, 0)
  a.addChild(node)
  a.setChildIndex(node, 0)
  expect(log).toHaveLength(3)
  // `moveTo` is silent only between parents on the stage. The new parent here is on none, so the
  // fourth entry is a real departure.
  node.moveTo(bareNode())
  expect(log).toHaveLength(4)
})

test('indexes beyond the ends mean the ends', () => {
  const [a, b, c, d] = ['a', 'b', 'c', 'd'].map((name) => bareNode({ name })) as [
    DisplayNode,
    DisplayNode,
    DisplayNode,
    DisplayNode,
  ]
  const group = bareNode({}, a, b)
  group.addChildAt(c, 20)
  group.addChildAt(d, -1)
  expect(names(group)).toBe('dabc')
  group.setChildIndex(d, 10)
  expect(names(group)).toBe('abcd')
  // Only adding and moving pull an index to the nearest end; getting or removing with such an
  // index gives null.
  expect([group.getChildAt(9), group.removeChildAt(-1), group.getChildByName('x')]).toEqual([null, null, null])
})

test('a node cannot hold itself', () => {
  const inner = bareNode()
  const outer = bareNode({}, inner)
  expect(() => inner.addChild(outer)).toThrow()
  expect(() => outer.moveTo(inner)).toThrow()
  // The refused calls must leave the tree as it was, not half changed.
  expect(outer.children).toEqual([inner])
})

test('listeners are told apart by type, function, owner and phase', () => {
  const node = bareNode()
  const calls: unknown[] = []
  function heard(this: unknown) {
    calls.push(this)
  }
  const owner = {}
  node.on('change', heard, owner)
  node.on('change', heard, owner)
  node.on('change', heard)
  // Owners are compared by identity, so another empty object matches no listener and removes
  // nothing.
  node.off('change', heard, {})
  node.emit('change')
  // The second identical `on` adds nothing, and a listener without an owner is called with `this`
  // as null.
  expect(calls).toEqual([owner, null])
  node.off('change', heard)
  node.off('change', heard, owner)
  expect(node.has('change')).toBe(false)
})

test('a listener that is removed meanwhile is skipped, one that fails does not stop the others', () => {
  const errors = vi.spyOn(globalThis, 'queueMicrotask').mockImplementation(() => {})
  const node = bareNode()
  const last = vi.fn()
  const removed = vi.fn()
  node.on('change', () => {
    // The removal comes before the throw, so one `emit` shows both: the removed listener is
    // skipped and `last` is still reached.
    node.off('change', removed)
    throw new Error('fault of a listener')
  })
  node.on('change', removed)
  node.on('change', last)
  node.emit('change')
  expect(removed).not.toHaveBeenCalled()
  expect(last).toHaveBeenCalledOnce()
  expect(errors).toHaveBeenCalledOnce()
  errors.mockRestore()
})
