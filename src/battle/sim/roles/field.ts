import type { Battle, Role } from '../state'

/** The role leaves the field, but stays in the battle. */
export function cchang(b: Battle, role: Role, type = ''): void {
  role.inchang = 0
  if (b.show) b.show.push({ kind: 'cchang', id: role.hero_id, a: type })
}

/** The role comes back to the field. */
export function dchang(b: Battle, role: Role, type = ''): void {
  role.inchang = 1
  if (b.show) b.show.push({ kind: 'dchang', id: role.hero_id, a: type })
}
