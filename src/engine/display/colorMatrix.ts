/**
 * Colour matrices have numbers, so that a picture carries one in a few bits and is drawn together with all others.
 * A matrix has 4 rows of 5: the shares of red, green, blue and alpha, and an offset of 0 to 255.
 */

/** Numbers there are; 0 means "as it is". */
export const MATRICES = 32
/** Vectors of four that a matrix takes in the shader: its columns, the last one divided by 255. */
export const VECTORS = 5

/** For the shader. */
export const matrixTable = new Float32Array(MATRICES * VECTORS * 4)

const matrices: (readonly number[])[] = [[1, 0, 0, 0, 0, 0, 1, 0, 0, 0, 0, 0, 1, 0, 0, 0, 0, 0, 1, 0]]
const numbers = new Map<string, number>()

export const matrixCount = (): number => matrices.length

/** The number of a matrix, for `node.paint`; equal ones share it. */
export function colorMatrix(matrix: readonly number[]): number {
  const key = matrix.join()
  const known = numbers.get(key)
  if (known) return known
  const number = matrices.length
  if (number >= MATRICES) throw new Error('Too many colour matrices. To fade a group as one picture, use fadeAsOne.')
  numbers.set(key, number)
  matrices.push([...matrix])
  matrix.forEach((share, i) => {
    const row = Math.floor(i / VECTORS)
    const column = i % VECTORS
    matrixTable[(number * VECTORS + column) * 4 + row] = column === 4 ? share / 255 : share
  })
  return number
}

/** What a painted node inside a painted group gets: its own matrix first, then the group's. */
export function combine(outer: number, inner: number): number {
  if (!outer || !inner) return outer || inner
  const a = matrices[outer] ?? []
  const b = matrices[inner] ?? []
  const product = Array.from({ length: 20 }, (_, i) => {
    const row = i - (i % 5)
    let sum = i % 5 === 4 ? (a[i] ?? 0) : 0
    for (let k = 0; k < 4; k++) sum += (a[row + k] ?? 0) * (b[k * 5 + (i % 5)] ?? 0)
    return sum
  })
  if (matrices.length >= MATRICES && !numbers.has(product.join())) return outer
  return colorMatrix(product)
}

/** What matrix `number` makes of an opaque 0xRRGGBB colour. */
export function recolor(color: number, number: number): number {
  const matrix = matrices[number] ?? []
  const shares = [color >> 16, (color >> 8) & 255, color & 255, 255, 1]
  const channel = (row: number) => {
    const sum = shares.reduce((total, share, i) => total + share * (matrix[row * 5 + i] ?? 0), 0)
    return Math.max(0, Math.min(255, Math.round(sum)))
  }
  return (channel(0) << 16) | (channel(1) << 8) | channel(2)
}
