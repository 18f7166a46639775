import { starting } from './accounts'
import { daily, day_of } from './daily'
import type { Visit } from './define'
import { identity, UNREGISTERED } from './identity'
import { profile } from './profile'
import { vip_limit } from './vip'
import { corner } from './World'

/** The VIP level that opens the growth fund, and the one of the club's members. */
const FUND_VIP = 2
export const CLUB_VIP = 8

/** What she has paid, and what she has had of all that paying opens. */
export const patron = corner('patron', (player) => ({
  /** In gold. */
  user_payall: vip_limit(player, 'Recharge'),
  /** Prices whose first purchase has been made. */
  firsts: starting<number[]>(player, { fresh: [], played: [6], veteran: [6, 30, 68, 648] }),
  user_vip_libao: starting<number[]>(player, { fresh: [], played: [1, 2, 3] }),
  fund_steps: 0,
  /** For each card the last day of its term, and the day of its last claim. */
  cards: [0, 1, 2].map(() => ({ until: 0, claimed: 0 })),
  acty_qkvip: { birthday: '', qq: '', phone: '', get_date: 0 },
  /** Days with a login since she has registered, and those whose gift she has had. */
  registered: { login_day: 0, last: 0, lq: [] as number[] },
}))

export const prayers = daily('prayers', () => ({ qifu: 0, pay_today: 0 }))

/** What a payment may change. */
export function paid_data(visit: Visit) {
  const { user_payall, fund_steps } = patron(visit.player)
  const { user_vip, user_sc } = profile(visit.player)
  const user_jijin = user_vip >= FUND_VIP ? fund_steps : -1
  return { user_payall, user_vip, user_sc, user_jijin, qifu_data: prayers(visit), isQkVip: user_vip >= CLUB_VIP }
}

export function count_login(visit: Visit): void {
  const { registered } = patron(visit.player)
  if (identity(visit).id_card === UNREGISTERED || registered.last === day_of(visit)) return
  registered.last = day_of(visit)
  registered.login_day++
}

/** For the login, which it counts. */
export function patron_data(visit: Visit): object {
  count_login(visit)
  const { user_vip_libao, acty_qkvip, registered } = patron(visit.player)
  const sm_lq_rec = { login_day: registered.login_day || 1, lq: registered.lq }
  return { ...paid_data(visit), user_vip_libao, acty_qkvip, sm_lq_rec }
}
