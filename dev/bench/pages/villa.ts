/** A member whose villa is full. */
import { retrv } from '#core/facade/proxies'
import { ApiTool } from '#core/tables/ApiTool'
import { app } from '#engine/app'
import { clock } from '#engine/clock'
import { animations } from '#engine/motion/animations'
import { openStage, painted } from '#engine/testing'
import { cells_of, ground_of, is_paper, type Unit, write_layout } from '#games/state/villa/layout'
import { BYUIMap } from '#games/state/villa/map'
import type { BYScreen } from '#games/villa/BYScreen'
import { cast } from '../../../content/art/motion/cast'
import { Game } from '../../member/Game'
import { play, SHARPNESS } from './scenes'

const game = new Game('old1')

/** Pieces of all kinds, one beside the other, until there are so many. */
function furnish(count: number): Unit[] {
  // Papers are left out, and only pieces that cover less than 3 are taken, such as 1 by 2.
  const pieces = ApiTool.getAPI('FURNITURE').filter((piece) => !is_paper(piece) && piece.length * piece.width < 3)
  const units: Unit[] = []
  // The second bound ends the search when nothing fits any more: for 10 pieces, after 500 tries.
  for (let place = 0; units.length < count && place < 50 * count; place++) {
    const piece = pieces[place % pieces.length]
    // With no pieces at all the index is NaN, and the loop ends here.
    if (!piece) break
    const flip = place % 2
    const where = ground_of(piece, flip)
    // Built anew for each try from the units placed so far, so that the next piece keeps clear of
    // them.
    const map = new BYUIMap(units)
    const free = map.free(where).find((spot) => map.fits(cells_of(piece, { id: piece.id, ...spot, flip }), where))
    if (free) units.push({ id: piece.id, ...free, flip })
  }
  return units
}

export async function enter(count: number): Promise<void> {
  await openStage(1280, SHARPNESS)
  animations.open(cast)
  await game.log_in()
  await game.open('BYScreen')
  const { by_data } = retrv('BieYuanProxy')
  if (!by_data) throw new Error('She has no villa')
  const units = furnish(count)
  // `furnish` may come back with fewer, and a figure for a emptier villa would mislead, so this
  // throws.
  if (units.length < count) throw new Error(`There is room for ${units.length} pieces only`)
  // The layout has to be written before the view is refreshed, which is to show it.
  by_data.detail = write_layout(units)
  game.part<BYScreen>('BYScreen').fresh_cview()
  await game.tap('中')
  await painted()
}

/** A finger draws the house to and fro. */
export async function drag(frames: number): Promise<void> {
  app.touch.begin(1, 360, 600)
  // The finger moves 8 across and 4 down a frame, up to 512, 676 at frame 19, and jumps back to
  // its start at frame 20.
  await play(frames, (frame) => app.touch.move(1, 360 + 8 * (frame % 20), 600 + 4 * (frame % 20), clock.now()))
  app.touch.end(1, 360, 600, clock.now())
}

/** The house comes closer, and goes. */
export const zoom = (frames: number): Promise<void> =>
  play(frames, (frame) => {
    // Acts on every 15th frame: 0 at frame 0, 2 at frame 15, 0 again at frame 30.
    if (frame % 15 === 0) game.part<BYScreen>('BYScreen').by.zoom(frame % 2 ? 2 : 0)
    // `play` does not step the clock itself, so time is moved on here, by 17 a frame.
    clock.step(17)
  })

/** She holds a piece and draws it over the floor. */
export async function carry(frames: number): Promise<void> {
  app.touch.begin(1, 360, 600)
  // Each sweep takes 36 frames, from 200, 500 to 550, 675. Only the finger moves here; picking
  // something from the list is left to `take_up`.
  await play(frames, (frame) => app.touch.move(1, 200 + 10 * (frame % 36), 500 + 5 * (frame % 36), clock.now()))
  app.touch.end(1, 360, 600, clock.now())
}

export const take_up = (): Promise<void> => game.tap('furnish_b', 'panel.list.0')
