interface Best<Won> {
  /** As the server has recorded it; a client may claim anything. */
  damage: number
  /** Fights that she can still have. */
  left: number
  /** How many she wants; all that are left, by default. */
  asked?: unknown
  /** Takes what one fight costs. Once it can't, no more are fought. */
  pay?(): boolean
  /** Counts a fight, and hands over what it brings. */
  settle(damage: number): Won
}

type Repeats<Won> = { outcome: 'done'; won: Won[] } | { outcome: 'unfought' | 'spent' | 'bad' }

/** Fights her best fight against a boss again, several times at once. */
export function repeat_best<Won>({ damage, left, asked = left, pay, settle }: Best<Won>): Repeats<Won> {
  if (!(damage > 0)) return { outcome: 'unfought' }
  const wanted = Math.min(left, Math.floor(Number(asked)))
  if (!(left > 0)) return { outcome: 'spent' }
  if (!(wanted > 0)) return { outcome: 'bad' }
  const won: Won[] = []
  while (won.length < wanted && (!pay || pay())) won.push(settle(damage))
  return won.length ? { outcome: 'done', won } : { outcome: 'spent' }
}
