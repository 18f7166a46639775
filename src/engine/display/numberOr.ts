/** Records from tables are copied onto nodes: a number may come as text, and what is no number must do no harm. */
export function numberOr<T>(value: unknown, otherwise: T): number | T {
  const number = Number(value ?? Number.NaN)
  return Number.isNaN(number) ? otherwise : number
}
