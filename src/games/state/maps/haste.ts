const MINUTE = 60
/** A blow of so many digits takes off five minutes. */
const PLAIN = 5

/** How many seconds sooner a secret map opens after a fight with that damage: twice as many for each further digit. */
export function get_re_time(damage: number): number {
  const digits = String(Math.max(0, Math.floor(damage))).length
  return damage > 0 ? Math.round(5 * MINUTE * 2 ** (digits - PLAIN)) : 0
}
