import { expect, onTestFinished } from 'vitest'
import { AppTool } from '#core/app'
import type { Command } from '#core/facade/commands'
import { PreloadTool } from '#core/preload/PreloadTool'
import { fresh_page, left_over } from '#core/testing'
import { LayerCommand } from '#core/views/LayerCommand'
import { LayerManager } from '#core/views/LayerManager'
import { type ViewClass, views } from '#core/views/registry'
import { use } from '#core/views/use'
import { ViewTool } from '#core/views/ViewTool'
import { clock } from '#engine/clock'
import { openStage, painted, type TestStage } from '#engine/testing'
import { PopLoading } from '#ui/loading/PopLoading'
import { AlertTip } from '#ui/tips/AlertTip'
import { ToastUI } from '#ui/tips/ToastUI'

type Views = Readonly<Record<string, ViewClass>>

/** What does not hold although nothing is under way: empty when all is well. */
export function broken_laws(): string[] {
  const { _pop_g, _screen_g, _wait, popedView } = LayerManager
  const shown = [...popedView.keys(), ..._screen_g.children.map(({ name }) => name)]
  return [
    ...left_over(),
    ...(PreloadTool.loading ? ['a preload runs'] : []),
    ...(_wait.some(({ why }) => !why.unasked || !popedView.size) ? ['a pop-up waits'] : []),
    ...(_screen_g.numChildren > 1 ? ['there are two scenes'] : []),
    ...(_pop_g.children.at(-1)?.name === 'PopLoading' ? [] : ['the overlay is not on top']),
    ...ViewTool.strays().map(({ name }) => `${name} holds something and is not on the stage`),
    ...use
      .names()
      .filter((name) => !shown.includes(name))
      .map((name) => `pictures are kept for ${name}`),
  ]
}

/** The started game with these views and no scene yet, on a clock that stands still. The laws are checked when the test ends. */
export async function open_game(known: Views, commands: readonly Command[] = []): Promise<TestStage> {
  const stage = await openStage()
  fresh_page([LayerCommand, ...commands])
  views.only({ PopLoading, AlertTip, ToastUI, ...known })
  use.names().forEach(use.free)
  await AppTool.init_engine()
  onTestFinished(() => expect(broken_laws()).toEqual([]))
  return stage
}

/** Whatever the page still has to do in this moment, such as answering promises. */
const turn = (): Promise<void> =>
  new Promise((done) => {
    const { port1, port2 } = new MessageChannel()
    port1.onmessage = () => done()
    port2.postMessage(null)
  })

/** Lets time pass, and what waits for promises go on meanwhile. Painting what a view waits for takes none of it. */
export async function pass(ms: number, step = 50): Promise<void> {
  for (let left = ms; left > 0; left -= step) {
    await turn()
    if (PreloadTool.loading) await painted()
    clock.step(Math.min(step, left))
  }
  await turn()
}

/** Until nothing is on its way any more: pictures are painted in their own time, which no test can step. */
export async function loaded(): Promise<void> {
  const goes_on = async () => {
    await pass(50)
    return PreloadTool.loading
  }
  await expect.poll(goes_on).toBe(false)
}
