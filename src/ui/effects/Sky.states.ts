/*
 * Offers two effects to look at: fireworks at 0.7 of their full scale, and petals that begin at
 * different times.
 */
import type { States } from '#engine/skin/States'
import { FlowerefUI } from './FlowerefUI'
import { YanHuaUI } from './YanHuaUI'

export const states: States = {
  fireworks: () => new YanHuaUI({ yhscale: 0.7 }),
  petals: () =>
    new FlowerefUI([
      { x: 80, y: 108, rotation: 30 },
      { x: 200, y: 168, rotation: 30, delaytime: 1000 },
      { x: 360, y: 128, rotation: 30, delaytime: 2000 },
      { x: 600, y: 368, is_h: true },
    ]),
}
