import { facade } from '#core/facade/facade'
import { OZ_NOTICE } from '#core/names/notices'
import { PreloadTool } from '#core/preload/PreloadTool'
import { LayerManager } from '#core/views/LayerManager'
import { views } from '#core/views/registry'
import { app } from '#engine/app'
import { clock } from '#engine/clock'
import { AlertView } from './AlertView'
import { OZSimpleMediator } from './OZSimpleMediator'

/** For the bench: sends one notice so many times, heard by `listeners` views of which it refreshes one. */
export function send_notices(times: number, listeners = 300): void {
  const mediators = Array.from({ length: listeners }, (_, index) => {
    const view = { constructor: { S_NAME: `V${index}` }, fresh_cview: () => {} }
    return new OZSimpleMediator(view)
  })
  for (const mediator of mediators) facade.registerMediator(mediator)
  for (let time = 0; time < times; time++) facade.sendNotification(OZ_NOTICE.FRESH_VIEW, undefined, 'V7')
  for (const mediator of mediators) facade.removeMediator(mediator)
}

/** For the bench: goes to and fro between two scenes, on a clock that is stepped by hand. */
export async function change_scenes(times: number): Promise<void> {
  for (const name of ['OneScreen', 'TwoScreen']) views.add(name, class extends AlertView {})
  for (let time = 0; time < times; time++) {
    LayerManager.pre_screen(time % 2 ? 'OneScreen' : 'TwoScreen')
    while (PreloadTool.loading) {
      await null
      clock.step(1)
    }
    app.draw()
  }
}
