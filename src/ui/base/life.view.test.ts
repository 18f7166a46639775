/*
 * Follows the bases for scenes, pop-ups, widgets and rows through one life: made, put on the
 * stage, refreshed, removed. Every class here writes what happens to it into the shared `log`,
 * which is emptied before each test, so the order of entries is what gets compared. Each host has
 * one `Part` as its child, which shows whether parts are complete before their host is and still
 * there when it goes. The later tests take up single rules: late registrations, records of a row,
 * waiting operations and animations.
 */
import { beforeEach, expect, test, vi } from 'vitest'
import { facade } from '#core/facade/facade'
import { fresh_page } from '#core/testing'
import { animations } from '#engine/motion/animations'
import { resources } from '#engine/pictures/resources'
import { defineSkin } from '#engine/skin/registry'
import type { SkinOf } from '#engine/skin/Skin'
import { openStage, type TestStage } from '#engine/testing'
import { art } from '../../../content/art/art'
import { cast } from '../../../content/art/motion/cast'
import type { BasicRender } from './BasicRender'
import type { BasicUI } from './BasicUI'
import type { BasicView } from './BasicView'
import { OZSimpleMediator } from './OZSimpleMediator'
import { popup, row, view, widget } from './view'

let log: string[]
let stage: TestStage

const named = <N extends string>(name: N) =>
  defineSkin({ name, children: [{ type: 'Part', id: 'part_ui' }] } as SkinOf<N, { part_ui: Part }>, () => ({ Part }))

class Part extends widget(defineSkin({ name: 'Part' } as SkinOf<'Part', object>, () => ({}))) {
  override pre_init(): void {
    log.push('part ready')
  }
  override on_remove(): void {
    log.push('part gone')
  }
}

/** What each base is asked to do once its parts exist, and what it still knows when it goes. */
type Host = (BasicView | BasicUI | BasicRender) & { part_ui: Part }

function ready(host: Host): void {
  log.push(`${host.name} ready with ${host.part_ui.name}`)
  // `Object.assign` returns the host itself, now with a `fresh_cview` of its own that hides the
  // one of its class. In OwnScreen, the mediator registered before `init_view` therefore calls
  // this logging one too, and the second mediator is turned away, so a notice still logs a single
  // "refreshed".
  host.oz_mediator(new OZSimpleMediator(Object.assign(host, { fresh_cview: () => void log.push('refreshed') })))
  // Due after 100 ms, but the host is removed before the clock moves. If the timer outlived it,
  // the later step of 200 ms would log "late".
  host.oz_time(() => log.push('late'), null, 100)
}

/**
 * The count shows that the children are still attached while `on_remove` runs.
 */
const gone = (host: Host): void => void log.push(`gone, ${host.part_ui.name} of ${host.numChildren}`)

class SomeScreen extends view(named('SomeScreen'))<string> {
  override init_view(): void {
    ready(this)
  }
  override on_remove(): void {
    gone(this)
  }
}

class SomeAlert extends popup(named('SomeAlert'))<string> {
  override init_view_by_type(): void {
    ready(this)
  }
  override on_remove(): void {
    gone(this)
  }
}

/** It has its mediator by itself, and asks for one more. */
class OwnScreen extends view(named('OwnScreen'))<string> {
  override init_view(): void {
    ready(this)
  }
  override fresh_cview(): void {}
  override on_remove(): void {
    gone(this)
  }
}

class SomeUI extends widget(named('SomeUI'))<string> {
  override pre_init(): void {
    ready(this)
  }
  override on_remove(): void {
    gone(this)
  }
}

class SomeRender extends row(named('SomeRender'))<string> {
  override init_render(): void {
    ready(this)
  }
  override oz_dataChanged(): void {
    log.push(`draws ${this.data}`)
  }
  override on_remove(): void {
    gone(this)
  }
}

beforeEach(async () => {
  stage = await openStage()
  fresh_page()
  log = []
})

test.each([
  ['SomeScreen', () => new SomeScreen('a')],
  ['OwnScreen', () => new OwnScreen('a')],
  ['SomeAlert', () => new SomeAlert('a')],
  ['SomeUI', () => new SomeUI('a')],
  ['SomeRender', () => new SomeRender()],
])('%s is ready within its arrival, is refreshed, and goes once with all it registered', (name, make) => {
  const host = make()
  // Making the host logs nothing: parts are built on arrival at the stage, and then at once,
  // within `addChild`.
  expect([host.name, log]).toEqual([name, []])
  stage.stage.addChild(host)
  expect(log).toEqual(['part ready', `${name} ready with part_ui`])
  facade.sendNotification('FRESH_VIEW', 1, name)
  facade.sendNotification('FRESH_VIEW', 1, 'OtherScreen')
  host.removeSelf()
  facade.sendNotification('FRESH_VIEW', 2, name)
  stage.step(200)
  // The first two entries were compared above. Of three notices only one counts: the second names
  // another view, and the third comes after the removal.
  expect(log.slice(2)).toEqual(['refreshed', 'gone, part_ui of 1', 'part gone'])
  // The children are detached in the end, yet the field still refers to the part, so code that
  // runs late does not meet an undefined one.
  expect([host.numChildren, host.part_ui.name]).toEqual([0, 'part_ui'])
})

test('what has gone registers nothing any more, and a developer hears of it', () => {
  // The reports go through `queueMicrotask`. Replaced by an empty function, they can be counted
  // without being run: one for the timer and one for the listener.
  const report = vi.spyOn(globalThis, 'queueMicrotask').mockImplementation(() => {})
  const host = stage.stage.addChild(new SomeUI('a'))
  host.removeSelf()
  host.oz_time(() => log.push('late'), null, 10)
  host.oz_evter(stage.stage, 'resize', () => log.push('late'))
  stage.stage.emit('resize')
  stage.step(50)
  expect(log).not.toContain('late')
  expect(report).toHaveBeenCalledTimes(2)
  report.mockRestore()
})

// The row clears its record when it is removed. That change also reaches `dataChanged`, which
// passes over undefined, so there is no third "draws" entry.
test('a row draws a record that came before its parts, each one after that, also the same one; none once it has gone', () => {
  const host = new SomeRender()
  host.data = 'a'
  stage.stage.addChild(host)
  host.data = 'a'
  host.removeSelf()
  expect(log).toEqual([
    'part ready',
    'SomeRender ready with part_ui',
    'draws a',
    'draws a',
    'gone, part_ui of 1',
    'part gone',
  ])
  expect(host.data).toBeUndefined()
})

test('what is asked of a widget before it has parts waits for them, in order', () => {
  const host = new SomeUI('a')
  host.when_ready(() => log.push('first'))
  host.when_ready(() => log.push('second'))
  stage.stage.addChild(host)
  host.when_ready(() => log.push('third'))
  // The first two were queued and ran after `pre_init`, whose entries are cut off by the slice.
  // The third found the parts in place and ran immediately.
  expect(log.slice(2)).toEqual(['first', 'second', 'third'])
})

test('an animation of the second format plays without end until its view goes; one that comes too late or is missing is nothing', async () => {
  resources.open(art)
  animations.open(cast)
  const host = stage.stage.addChild(new SomeUI('a'))
  const empress = await host.as_spine({ name: 'role1', ani: 'idle' })
  if (empress) host.addChild(empress)
  stage.step(60_000)
  expect([empress?.current, empress?.playing]).toEqual(['idle', true])
  // Asked for while the host is on the stage, but awaited only after its removal, so the answer is
  // null, the same as for a name that does not exist.
  const late = host.as_spine('role1')
  const missing = host.as_spine('nobody')
  host.removeSelf()
  // Removal detaches the figure, though its own `playing` stays true.
  expect([empress?.parent, empress?.playing, await late, await missing]).toEqual([null, true, null, null])
})
