import { role_type, target_type } from '#core/battle/enums'
import type { Camp, Id, SideInfo } from '#core/battle/record'
import { ask } from '../hooks'
import type { Battle, Role, Side } from '../state'

export const sideOf = (id: Id): Camp => (id > 0 ? 1 : 2)
export const signOf = (camp: Camp): 1 | -1 => (camp === 1 ? 1 : -1)
export const foeOf = (camp: Camp): Camp => (camp === 1 ? 2 : 1)
/** The side itself as creator or holder of effects. */
export const teamOf = (camp: Camp): Id => signOf(camp) * target_type.teamhero
export const get_team_info = (b: Battle, id: Id): Side => b.side[sideOf(id)]
export const get_zd_info = (b: Battle, id: Id): SideInfo => b.zdinfo[sideOf(id)]
export const isDead = (role: Role): boolean => role.hp <= 0
export const hpPre = (role: Role): number => role.hp / role.maxHp

/** Puts a role into the table: side 1 by id, side 2 as added. An emptied slot of the same id is filled again. */
export function place(b: Battle, role: Role): void {
  const id = role.hero_id
  if (!b.order.includes(id)) {
    const later = id > 0 ? b.order.findIndex((other) => other < 0 || other > id) : -1
    b.order.splice(later < 0 ? b.order.length : later, 0, id)
  }
  b.roles[id] = role
  b.ix.roles.set(id, role)
  b.ix.base.delete(id)
  b.ix.attributes.delete(id)
}

/** The role is gone; its slot keeps its place. */
export function emptySlot(b: Battle, id: Id): void {
  b.roles[id] = null
  b.ix.roles.delete(id)
}

/** The role leaves the table without dying. */
export function removeSlot(b: Battle, id: Id): void {
  if (b.ix.roles.has(id)) b.show?.push({ kind: 'leave', id })
  delete b.roles[id]
  b.order = b.order.filter((other) => other !== id)
  b.ix.roles.delete(id)
}

/** All roles that are there, in table order. */
export function hero_arr(b: Battle): Role[] {
  const list: Role[] = []
  for (const id of b.order) {
    const role = b.ix.roles.get(id)
    if (role) list.push(role)
  }
  return list
}

export interface Query {
  camp?: target_type
  /** 1 present, 2 can be targeted, 3 counts for the result. */
  type?: 1 | 2 | 3
  /** `hero` includes bosses and monsters. */
  roletype?: readonly role_type[]
  die?: boolean
  herotype?: readonly number[]
}

const FIGHTERS: readonly role_type[] = [role_type.hero, role_type.yao, role_type.zhuzhan]
export const HEROES: readonly role_type[] = [role_type.hero]
export const isHero = (kind: role_type | undefined): boolean =>
  kind === role_type.hero || kind === role_type.boss || kind === role_type.monster

/** Who stands beside the fighters of a side: never struck, never hurt, and nothing to its victory. */
export const isCompanion = (kind: role_type): boolean => !isHero(kind) && !FIGHTERS.includes(kind)

/** The roles that match, seen from `id`, in table order. */
export function findRoles(b: Battle, id: Id, query: Query = {}): Role[] {
  const { camp = target_type.team, type = 2, roletype = FIGHTERS, die = false, herotype } = query
  const found: Role[] = []
  for (const other of b.order) {
    const role = b.ix.roles.get(other)
    if (!role || (role.hp <= 0 && !die)) continue
    if (camp !== target_type.all && other * id * camp <= 0) continue
    if (camp === target_type.friend && other === id) continue
    const kind = role.roletype
    if (!roletype.includes(kind) && !(isHero(kind) && roletype.includes(role_type.hero))) continue
    if (herotype?.length && !herotype.includes(role.herotype)) continue
    if (type === 3 && role.dc_wait > 0) continue
    if (type === 2 && (!role.inchang || ask(b, 'self.target.may', other, camp) === false)) continue
    if (ask(b, 'self.there', other) === false) continue
    found.push(role)
  }
  return found
}

export function getHeroId(b: Battle, id: Id, query: Query = {}): Id[] {
  return query.camp === target_type.self ? [id] : findRoles(b, id, query).map((role) => role.hero_id)
}

/** The living role of a kind on the id's side. */
export function get_role(b: Battle, id: Id, kind: role_type): Role | undefined {
  return findRoles(b, id, { type: 1, roletype: [kind] })[0]
}
export const get_yao = (b: Battle, id: Id): Role | undefined => get_role(b, id, role_type.yao)
