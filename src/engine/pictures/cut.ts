import { Rectangle, Texture } from 'pixi.js'
import type { Tiling } from './manifest'

/** The picture repeated over a box. Its source must have been made to repeat. */
export function tile({ source, orig }: Texture, tiling: Tiling, width: number, height: number): Texture {
  const box = new Rectangle(0, 0, width, tiling === 'xy' ? height : orig.height)
  const frame = new Rectangle(0, 0, (box.width * source.width) / orig.width, (box.height * source.height) / orig.height)
  return new Texture({ source, frame, orig: box })
}

/** As much of the picture as has the proportions of a box; `above` is the share of what falls away that does so at its top. */
export function cover({ source, frame, orig }: Texture, width: number, height: number, above = 0.5): Texture {
  const scale = Math.max(width / orig.width, height / orig.height)
  const across = width / scale / orig.width
  const down = height / scale / orig.height
  const part = new Rectangle(
    frame.x + (frame.width * (1 - across)) / 2,
    frame.y + frame.height * (1 - down) * above,
    frame.width * across,
    frame.height * down,
  )
  return new Texture({ source, frame: part, orig: new Rectangle(0, 0, width, height) })
}
