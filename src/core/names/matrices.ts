/** A colour matrix: four rows (red, green, blue, alpha) of five, the fifth an offset of 0 to 255. */
export type Matrix = readonly number[]

/** All colours by their brightness between two, which is then scaled by `light`. */
const between = (darkest: readonly number[], lightest: readonly number[], light = 1): Matrix => [
  ...darkest.flatMap((from, channel) => {
    const span = (((lightest[channel] ?? 0) - from) / 255) * light
    return [0.3 * span, 0.59 * span, 0.11 * span, 0, from * light]
  }),
  ...[0, 0, 0, 1, 0],
]
/** The faded plum of what is unavailable. */
const grey = (light: number): Matrix => between([104, 80, 96], [240, 226, 222], light)
const dark = (light: number): Matrix => [light, 0, 0, 0, 0, 0, light, 0, 0, 0, 0, 0, light, 0, 0, 0, 0, 0, 1, 0]

/** What Tools.oz_grayfy paints things with. */
export const OZ_MATRIX = {
  GRAY: grey(1),
  GRAY2: grey(0.85),
  GRAY3: grey(0.75), // locked rows
  GRAY4: grey(0.6), // pictures of what is not owned
  MOURNING: between([0, 0, 0], [255, 255, 255]),
  BLACK: dark(0),
  BLACK5: dark(0.5), // figures of who is not there yet
  SHAPE: between([122, 60, 96], [122, 60, 96]), // who somebody is must not be seen
  RED: [1, 0, 0, 0, 90, 0, 0.6, 0, 0, 0, 0, 0, 0.6, 0, 0, 0, 0, 0, 1, 0], // flash of a hit
  ZHEZHAO1: dark(0.65), // icon cells
} as const
