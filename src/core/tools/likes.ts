import type { Num } from '#core/names/messages/fields'

const A_DAY = 1
/** So many a day takes each list of a season or race. */
export const SEASON_LIKES = 3

/** May she still like somebody in a list? `used` is her counter of today, as the server sends it. */
export const may_like = (used: { num?: unknown } | undefined, most = A_DAY): boolean => (Number(used?.num) || 0) < most

/** The list after a like: `key` is the field that names whom it was for. */
export const apply_like = <T extends { like_num?: Num | undefined }>(
  list: readonly T[],
  key: keyof T,
  { target_id, like_num }: { target_id?: Num; like_num?: Num },
): T[] =>
  list.map((entry) =>
    like_num !== undefined && String(entry[key]) === String(target_id) ? { ...entry, like_num } : entry,
  )
