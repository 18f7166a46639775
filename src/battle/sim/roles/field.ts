import type { Battle, Role } from '../state'

/** The role leaves the field, but stays in the battle. */
export function cchang(b: Battle, role: Role, type = ''): void {
  role.inchang = 0
  b.show?.push({ kind: 'figure', id: role.hero_id, op: 'cchang', type })
}

/** The role comes back to the field. */
export function dchang(b: Battle, role: Role, type = ''): void {
  role.inchang = 1
  b.show?.push({ kind: 'figure', id: role.hero_id, op: 'dchang', type })
}
