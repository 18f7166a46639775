// What many robes share, on the canvas of robes.ts.
import { both, disc, fill, line, stack } from '../paper'
import type { Colours } from './look'
import type { Arm } from './sleeves'

export const neck = (c: Colours) =>
  fill('M286,334C284,350 268,358 250,366L304,456L358,368C346,360 341,350 341,334Z', c.skin) +
  fill('M288,290L286,340C298,368 326,366 341,334L343,290Z', c.skinDark)
export const torso = (colour: string) =>
  fill('M236,374L254,354C290,346 326,346 358,354L374,374C378,430 362,480 354,530H256C246,480 232,430 236,374Z', colour)
export const crossedCollar = (c: Colours) =>
  stack(
    neck(c),
    fill('M264,350C272,390 298,440 330,486L306,510C278,470 252,410 246,362Z', c.accent),
    fill('M346,348C342,394 316,444 284,490L304,516C338,472 364,416 368,360Z', c.accent),
    line('M346,348C342,394 316,444 284,490M368,360C364,416 338,472 304,516', c.inlay, 3),
  )
export const cloudCollar = (c: Colours) =>
  both(
    304,
    stack(
      fill(
        'M347,350C376,354 410,366 430,392C448,418 428,444 404,438C400,458 376,468 358,454C350,474 324,484 304,508V470C328,436 344,394 347,350Z',
        c.accent,
      ),
      line(
        'M347,350C376,354 410,366 430,392C448,418 428,444 404,438C400,458 376,468 358,454C350,474 324,484 304,508',
        c.inlay,
      ),
      line('M372,374C392,380 408,392 412,406C412,418 398,420 396,408M354,412C362,420 360,432 350,432', c.inlay, 2.5),
      disc(362, 394, 5, c.inlay),
    ),
  )
/** A hem filled with the wave pattern that the figure defines as `${id}w`. */
export const waves = (id: string, hem: string) =>
  `<clipPath id="${id}h"><path d="${hem}"/></clipPath><rect x="60" y="840" width="500" height="160" fill="url(#${id}w)" clip-path="url(#${id}h)"/>`
/** back: hangs behind the body; body: drawn before the head; sleeve: one arm; front: hangs from the belt; collar: over the sleeves. */
export interface Robe {
  /** The height at which it can bend unseen: below its belt or band. */
  waist: number
  /** How much wider it may be made before it leaves the picture, where that is little. */
  widest?: number
  back?: (c: Colours) => string
  body: (c: Colours, id: string) => string
  sleeve: (c: Colours, id: string, arm: Arm) => string
  front?: (c: Colours) => string
  collar?: (c: Colours) => string
}
