import { oz_log } from '#core/log'
import { fold } from '../hooks'
import { show_bars } from '../show'
import type { Battle, Buff, Role } from '../state'
import { isDead } from './table'

/** Changes the mana within 0 and its ceiling; `buff` is the effect that does it. */
export function add_mp(b: Battle, role: Role, amount: number, buff: Buff | null = null): void {
  if (Number.isNaN(amount)) {
    oz_log('NaN mp', 'error')
    return
  }
  if (isDead(role) || !role.inchang || role.csnl > 0) return
  const { mpget, mplose, imcontrol } = role.hero_info
  const percent = amount < 0 ? mplose : mpget
  const scaled = (Math.ceil(amount) * (Number(percent) || 100)) / 100
  if (scaled > 0) {
    const gain = fold(b, 'self.mp.gain', role.hero_id, scaled, buff)
    set_mp(b, role, role.mp + gain)
  } else if (scaled < 0 && Number(imcontrol ?? 0) < 2) {
    // An effect may turn the loss into a gain, which is in the mana by then.
    const loss = Math.trunc(fold(b, 'self.mp.loss', role.hero_id, scaled, buff))
    set_mp(b, role, role.mp + loss)
  }
}

function set_mp(b: Battle, role: Role, mp: number): void {
  const old = role.mp
  role.mp = Math.max(0, Math.min(mp, role.max_mp))
  if (role.mp !== old) show_bars(b, role)
}

/** The price of a skill; nothing lowers it. */
export function pay_mp(b: Battle, role: Role, cost: number): void {
  set_mp(b, role, role.mp - cost)
}

/** An ultimate has hit: all mana is spent. */
export function reset_mp(b: Battle, role: Role): void {
  set_mp(b, role, 0)
}
