/** Awards of the spirit pools are earned by what she has paid today, or by the days on which she has paid so much. */
export const TODAY = 1
export const DAYS = 2

/** A step of its awards, and how far she has come. */
export interface PoolStep {
  type: number
  /** From 1. */
  step: number
  award: string
  /** What has to be paid in a day, and on how many days. */
  amount: number
  days: number
  /** Paid today, or days on which it was paid. */
  now: number
  done: boolean
}

export const need_of = ({ type, amount, days }: PoolStep): number => (type === TODAY ? amount : days)
export const is_earned = (step: PoolStep): boolean => !step.done && step.now >= need_of(step)
