/** Records from tables are copied onto nodes: a number may come as text, and what is no number must do no harm. */
export function numberOr(value: unknown, otherwise: number): number {
  const number = Number(value ?? Number.NaN)
  return Number.isNaN(number) ? otherwise : number
}
