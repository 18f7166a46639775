/** Gold for a missed day, by the make-ups that she has used in this cycle. */
export const make_up_price = (used: number): number => [10, 20, 20][used] ?? 50

export enum DayState {
  later = 0,
  claimed = 1,
  today = 2,
  missed = 3,
}

/** Awards are had in their order: only the next one can be signed for, or made up after today's. Places count from 0. */
export function day_state(
  place: number,
  { count, has_sign, day }: { count: number; has_sign: boolean; day: number },
): DayState {
  if (place !== count) return place < count ? DayState.claimed : DayState.later
  if (!has_sign) return DayState.today
  return count < day ? DayState.missed : DayState.later
}
