/** a, b, c, d, x, y, as everywhere on canvases. */
export type Matrix = readonly [a: number, b: number, c: number, d: number, x: number, y: number]

/** It is needed for each picture that moves, in each frame. Taken apart by name, the lists would cost more than the sums. */
export const multiply = (m: Matrix, n: Matrix): Matrix => [
  m[0] * n[0] + m[2] * n[1],
  m[1] * n[0] + m[3] * n[1],
  m[0] * n[2] + m[2] * n[3],
  m[1] * n[2] + m[3] * n[3],
  m[0] * n[4] + m[2] * n[5] + m[4],
  m[1] * n[4] + m[3] * n[5] + m[5],
]
