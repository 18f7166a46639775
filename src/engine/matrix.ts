/** a, b, c, d, x, y, as everywhere on canvases. */
export type Matrix = readonly [a: number, b: number, c: number, d: number, x: number, y: number]

export const multiply = ([a, b, c, d, x, y]: Matrix, [e, f, g, h, u, v]: Matrix): Matrix => [
  a * e + c * f,
  b * e + d * f,
  a * g + c * h,
  b * g + d * h,
  a * u + c * v + x,
  b * u + d * v + y,
]
