import type { Moment } from './daily'
import { corner, type Player } from './World'

interface Payment {
  num: number
  time: number
}

const ledger = corner('ledger', () => ({ payments: [] as Payment[] }))

/** Notes real money that she has just paid. Events read this, and keep no totals of their own. */
export function book_payment({ player, now }: Moment, money: number): void {
  ledger(player).payments.push({ num: money, time: now })
}

/** What she has paid from one second to another, such as those of a run. */
export const payments = (player: Player, { start, end }: { start: number; end: number }): Payment[] =>
  ledger(player).payments.filter(({ time }) => start <= time && time <= end)

/** The sum of it. */
export const all_paid = (player: Player, run: { start: number; end: number }): number =>
  payments(player, run).reduce((sum, { num }) => sum + num, 0)
