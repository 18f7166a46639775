// Numbers as others write them, in an answer or a table.

/** Nothing is 0, and what is no number stays as it is. */
export function as_number(value: unknown): unknown {
  const number = Number(value)
  return Number.isNaN(number) ? value : number
}

/** An id is a number, however it is written. A longer one than a number can hold stays a text. */
export const as_id = (value: unknown): unknown => (String(Number(value)) === value ? Number(value) : value)
