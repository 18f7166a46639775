import { uitype } from '#core/battle/enums'
import { oz_log } from '#core/log'
import { fold } from '../hooks'
import type { Battle, Buff, Role } from '../state'
import { isDead } from './table'

/** Changes the mana within 0 and its ceiling; `buff` is the effect that does it. */
export function add_mp(b: Battle, role: Role, amount: number, buff: Buff | null = null): void {
  if (Number.isNaN(amount)) {
    oz_log('NaN mp', 'error')
    return
  }
  if (isDead(role) || !role.inchang || Number(role.own.csnl ?? 0) > 0) return
  const { mpget, mplose, imcontrol } = role.hero_info
  const percent = amount < 0 ? mplose : mpget
  const scaled = (Math.ceil(amount) * (Number(percent) || 100)) / 100
  if (scaled > 0) set_mp(b, role, role.mp + fold(b, 'self.mp.gain', role.hero_id, scaled, buff))
  else if (scaled < 0 && Number(imcontrol ?? 0) < 2) {
    set_mp(b, role, role.mp + Math.trunc(fold(b, 'self.mp.loss', role.hero_id, scaled, buff)))
  }
}

function set_mp(b: Battle, role: Role, mp: number): void {
  const old = role.mp
  role.mp = Math.max(0, Math.min(mp, role.max_mp))
  if (b.show) b.show.push({ kind: uitype[uitype.set_mp], id: role.hero_id, a: role.mp, b: role.mp - old })
}

/** An ultimate has hit: all mana is spent. */
export function reset_mp(b: Battle, role: Role): void {
  set_mp(b, role, 0)
}
