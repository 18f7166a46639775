/** A rebirth resets parts of what somebody has grown into: with which part each field begins anew, or that it never does. */
export type ResetWith<Field extends string = string> = Readonly<Record<Field, number | 'never'>>

/** The fields that any part resets. */
export type Resettable<With extends ResetWith> = {
  [Field in keyof With]: With[Field] extends 'never' ? never : Field
}[keyof With]

export const is_reset = (field: string, reset_with: ResetWith, parts: readonly number[]): boolean =>
  parts.some((part) => part === reset_with[field])

/** Of a record that has just begun the fields that these parts reset. */
export const begun_anew = <T extends object>(
  begun: T,
  reset_with: ResetWith<keyof T & string>,
  parts: readonly number[],
): Partial<T> =>
  Object.fromEntries(Object.entries(begun).filter(([field]) => is_reset(field, reset_with, parts))) as Partial<T>
