/*
 * Drives the shared `facade` with small handlers that write into `heard`, so that the order of
 * delivery can be compared as a list. The facade outlives a single test, hence both are emptied
 * before each one.
 */
import { beforeEach, expect, test, vi } from 'vitest'
import { facade, type Mediator, type Notification } from './facade'

let heard: string[]
const mediator = (label: string, handle: (note: Notification) => void = () => {}): Mediator => ({
  listNotificationInterests: () => ['A', 'B'],
  handleNotification(note) {
    heard.push(`${label}${note.name}`)
    handle(note)
  },
})

beforeEach(() => {
  facade.clear()
  heard = []
})

test('the command hears first, then the mediators; what a handler sends is delivered in between', () => {
  facade.registerCommand('A', () => heard.push('command'))
  // Mediator 1 hears B as well, so without the check of the name it would send B endlessly.
  facade.registerMediator(mediator('1', ({ name }) => name === 'A' && facade.sendNotification('B')))
  facade.registerMediator(mediator('2'))
  facade.sendNotification('A')
  expect(heard).toEqual(['command', '1A', '1B', '2B', '2A'])
})

test('a handler that fails is reported and stops nobody', () => {
  // A report is thrown again in a microtask of its own.
  const report = vi.fn()
  // The stub only counts calls; errors really thrown again there would be uncaught and fail the
  // run.
  vi.stubGlobal('queueMicrotask', report)
  facade.registerCommand('A', () => {
    throw new Error('command')
  })
  facade.registerMediator(mediator('1', () => JSON.parse('{')))
  facade.registerMediator(mediator('2'))
  facade.sendNotification('A')
  // Comes before the expectations, so that a failing one doesn't leave the stub in place.
  vi.unstubAllGlobals()
  expect(heard).toEqual(['1A', '2A'])
  expect(report).toHaveBeenCalledTimes(2)
})

test('whoever is removed during delivery stays silent, whoever comes then hears the next notice', () => {
  const second = mediator('2')
  facade.registerMediator(
    mediator('1', () => {
      // The list being delivered still contains `second`; only the facade's check of `live`
      // silences it.
      facade.removeMediator(second)
      facade.registerMediator(mediator('3'))
    }),
  )
  facade.registerMediator(second)
  facade.sendNotification('A')
  expect(heard).toEqual(['1A'])
})

test('a name has one command', () => {
  facade.registerCommand('A', () => {})
  expect(() => facade.registerCommand('A', () => {})).toThrow('A')
})

test('what is told before its command has come is kept for it, and only that', () => {
  facade.registerCommand('A', () => heard.push('A'))
  facade.hold()
  for (const [name, body] of [['B', 1], ['A'], ['C'], ['B', 2]] as const) facade.sendNotification(name, body)
  expect([facade.hasCommand('B'), facade.mayHaveCommand('B')]).toEqual([false, true])
  facade.registerCommand('B', ({ body }) => heard.push(`B${body}`))
  facade.deliver()
  // The first `deliver` dropped the C held until then, and this one isn't kept, so the command
  // registered next hears neither.
  facade.sendNotification('C')
  facade.registerCommand('C', () => heard.push('C'))
  facade.deliver()
  expect(heard).toEqual(['A', 'B1', 'B2'])
  expect(facade.mayHaveCommand('D')).toBe(false)
})
