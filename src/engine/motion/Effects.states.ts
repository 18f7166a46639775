import { Group } from '../display/Group'
import type { States } from '../skin/States'
import { Label } from '../text/Label'
import { Animation } from './Animation'

const MOMENTS = 8
const HEIGHT = 98
const SIZE = 0.27
/** Of those that are much larger or smaller than the others. */
const SIZES: Record<string, number> = { halo: 0.11, tap: 0.9 }

/** Clips by effect, with their number of frames. */
type Effects = Record<string, Record<string, number>>

const STRIKES: Effects = {
  slash: { cut: 16 },
  thunder: { strike: 26 },
  flame: { light: 21, burn: 32, out: 20 },
  guard: { open: 14, hold: 72, struck: 10, close: 10 },
  seal: { close: 20, hold: 60, break: 16 },
}
const BLESSINGS: Effects = {
  petals: { fall: 150, drift: 360 },
  levelup: { rise: 40 },
  levelup_down: { rise: 40 },
  heal: { bloom: 48 },
  shine: { twinkle: 72 },
  burst: { open: 22 },
  firework: { burst: 60 },
  halo: { enlarge: 18, loop: 150 },
  tap: { open: 12 },
}
/** These stand on the ground, the others lie around their middle. */
const STANDING = ['thunder', 'flame', 'levelup', 'levelup_down', 'heal']

/** Every clip in a row of its own, at evenly spread moments. */
function sheet(effects: Effects): Group {
  const group = Object.assign(new Group(), { width: 720, height: 1280 })
  const rows = Object.entries(effects).flatMap(([effect, clips]) =>
    Object.entries(clips).map(([clip, frames]) => ({ effect, clip, frames })),
  )
  rows.forEach(({ effect, clip, frames }, row) => {
    const top = row * HEIGHT
    const y = top + (STANDING.includes(effect) ? 90 : 54)
    group.addChild(Object.assign(new Label(), { text: `${effect} ${clip}`, size: 18, x: 4, y: top + 2 }))
    for (let i = 0; i < MOMENTS; i++) {
      const size = SIZES[effect] ?? SIZE
      const place = { x: 45 + i * 90, y, scaleX: size, scaleY: size }
      group.addChild(Object.assign(new Animation(effect), place)).hold(clip, ((i + 0.5) / MOMENTS) * frames)
    }
  })
  return group
}

export const states: States = {
  strikes: () => sheet(STRIKES),
  blessings: () => sheet(BLESSINGS),
}
