/*
 * Checks on a test stage how scrolling turns the disk layout and where it comes to rest. The
 * spokes write their angles, in degrees, into one shared array at each layout, and a mock records
 * the stops.
 */
import { expect, test, vi } from 'vitest'
import { clock } from '#engine/clock'
import { List } from '#engine/kit/List'
import { ListItem } from '#engine/kit/ListItem'
import { Scroller } from '#engine/kit/Scroller'
import { openStage } from '#engine/testing'
import { OZDiskLayout } from './OZDiskLayout'

const angles: number[] = []

class Spoke extends ListItem<number> {
  pos_changed({ angle }: { angle: number }): void {
    angles[this.itemIndex] = Math.round((angle / Math.PI) * 180)
  }
}

/** Five spokes, 20 degrees and 200 pixels apart. */
async function wheel() {
  const { stage } = await openStage()
  const scroller = Object.assign(new Scroller(), { axis: 'horizontal', width: 700, height: 300 })
  const list = Object.assign(new List<number>(), { renderer: Spoke, data: [0, 1, 2, 3, 4] })
  scroller.addChild(list)
  stage.addChild(scroller)
  const on_stop = vi.fn()
  const layout = new OZDiskLayout(list, { ew: 77.5, en: 5, rad: 614, gap: Math.PI / 9, gapx: 200, on_stop })
  list.layout = layout
  stage.update()
  return { stage, scroller, layout, on_stop }
}

test('scrolling turns the wheel, and its elements stay on the rim', async () => {
  const { stage, layout } = await wheel()
  expect(angles).toEqual([0, 20, 40, 60, 80])
  layout.show_to(2)
  stage.update()
  expect(angles).toEqual([-40, -20, 0, 20, 40])
})

// The nearer step wins and a tie goes down: 101 / 200 - 0.5 rounds up to 1, 100 gives 0. Results
// are held to 0 to 4, so 999 returns to 800. Each pixel takes 2 ms: 199 pixels, 398 ms.
test.each([
  [101, 1, 198],
  [100, 0, 200],
  [-60, 0, 120],
  [999, 4, 398],
])('let go at %i it comes to rest at element %i after %i ms', async (scrollH, index, ms) => {
  const { scroller, on_stop } = await wheel()
  scroller.scrollH = scrollH
  scroller.emit('changeEnd')
  clock.step(ms - 1)
  expect(on_stop).not.toHaveBeenCalled()
  clock.step(2)
  expect(on_stop.mock.calls).toEqual([[index]])
  // Nothing has scrolled since the stop, so this second end of a change is ignored.
  scroller.emit('changeEnd')
  clock.step(1000)
  expect(on_stop).toHaveBeenCalledTimes(1)
})
