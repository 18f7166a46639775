import { round } from '#core/battle/attr/numbers'
import { type AttrEntry, check_att_mode, getatt2 } from '#core/battle/attr/strings'
import { buff_name } from '#core/battle/buff_name'
import { character } from '#core/battle/enums'
import { fconfig } from '#core/battle/fconfig'
import type { Id } from '#core/battle/record'
import { fold, holds, rowOf } from '../hooks'
import { show_bars } from '../show'
import type { Attributes, Battle, Buff, Role } from '../state'
import { type Base, KEYS, placeOf, readBase, sheet } from './sheet'
import { findRoles } from './table'

const LIMIT = 1e300
const HP = placeOf('HP')
const AD = placeOf('AD')
const MULTIPLIED = new Set(fconfig.sxaddattr.map(placeOf))

/** Sums of one composition, by place. Used within one call only. */
const flat = new Float64Array(KEYS.length)
const factor = new Float64Array(KEYS.length)
const total = new Float64Array(KEYS.length)

const strings = new Map<string, AttrEntry[]>()
function entriesOf(text: string): AttrEntry[] {
  const entries = strings.get(text) ?? getatt2(text)
  if (strings.size < 1000) strings.set(text, entries)
  return entries
}

function baseOf(b: Battle, role: Role): Base {
  let base = b.ix.base.get(role.hero_id)
  if (!base) {
    base = readBase(role.hero_info)
    b.ix.base.set(role.hero_id, base)
  }
  return base
}

/**
 * A percentage on an attribute. The modes of `sxadd`: 1 and 2 multiply those that `sxaddattr` lists and add the others as a part
 * of the base; 3 divides it by `buffj` for AD; 4 adds all, for HP divided by `hpj`.
 */
function addPercent(b: Battle, base: Float64Array, place: number, fraction: number): void {
  const { sxadd } = b.sx
  if (sxadd === 4 || !MULTIPLIED.has(place)) {
    flat[place] =
      (flat[place] ?? 0) + ((base[place] ?? 0) * fraction) / (place === HP && sxadd === 4 ? fconfig.hpj || 1 : 1)
  } else {
    const share = place === AD && sxadd === 3 ? fraction / fconfig.buffj : fraction
    factor[place] = (factor[place] ?? 1) * Math.max(1 + share, 0)
  }
}

function addString(b: Battle, base: Float64Array, buff: Buff, extra: Record<string, number>): void {
  for (const { attr, value, type, per } of entriesOf(String(buff.con_info.attadd))) {
    if (!Number.isFinite(value) || !check_att_mode(type, b.mode)) continue
    const place = placeOf(attr)
    const amount = value * buff.ceng
    if (place < 0) extra[attr] = (extra[attr] ?? 0) + amount
    else if (per) addPercent(b, base, place, amount / 100)
    else flat[place] = (flat[place] ?? 0) + amount
  }
}

function addBuffTo(b: Battle, base: Float64Array, buff: Buff, extra: Record<string, number>): void {
  if (buff.asleep) return
  for (const inner of buff.inBuff) addBuffTo(b, base, inner, extra)
  const { attadd, extraadd, self } = buff.con_info
  if (attadd !== undefined) addString(b, base, buff, extra)
  // Attributes come first among the names.
  const place = buff.type - 1
  if (place >= KEYS.length) {
    rowOf(buff.type).adds?.(buff, extra)
    return
  }
  flat[place] = (flat[place] ?? 0) + buff.value
  if (!buff.valuePre) return
  if (extraadd === undefined && self === undefined && b.sx.sxadd !== 1) {
    addPercent(b, base, place, buff.valuePre)
    return
  }
  const reference = (self === undefined ? base[place] : buff.fight_info[KEYS[place] ?? '']) ?? 0
  flat[place] =
    (flat[place] ?? 0) + (buff.valuePre * reference) / (place === HP && b.sx.sxadd === 4 ? b.sx.hpj || 1 : 1)
}

function compose(b: Battle, role: Role): Attributes {
  const { values: base, more } = baseOf(b, role)
  const extra: Record<string, number> = { ...more }
  flat.fill(0)
  factor.fill(1)
  for (const buff of b.ix.all.get(role.hero_id) ?? []) addBuffTo(b, base, buff, extra)
  factor[AD] = (factor[AD] ?? 1) + b.sx.adadd
  for (let place = 0; place < total.length; place++) {
    const value = (base[place] ?? 0) * (factor[place] ?? 1) + (flat[place] ?? 0)
    total[place] = Number.isNaN(value) ? LIMIT : Math.max(0, Math.min(value, LIMIT))
  }
  total[AD] = (total[AD] ?? 0) * b.sx.admul
  cap(b, role)
  const sums: Record<string, number> = sheet(role.hero_id, total)
  for (const key in extra) sums[key] = extra[key] ?? 0
  return sums
}

function atMost(key: string, most: number): void {
  const place = placeOf(key)
  total[place] = Math.min(total[place] ?? 0, most)
}

/** Bosses, and in some modes everybody, have a limit to their immunities. */
function cap(b: Battle, role: Role): void {
  const { sx_limit } = b.sx
  const boss = role.characters.includes(character.boss)
  if ((role.hero_info.sxlimit ?? sx_limit) >= 5 || role.hero_info.imcontrol || !(boss || sx_limit === 1)) return
  if (sx_limit === 0) atMost('LUCKY', 10000)
  atMost('IM_Esoteric', 8000)
  atMost('IM_DMG', 8000)
}

/** The role's attributes now: always made anew from its record and its live buffs, so ending a buff restores them exactly. */
export function attributes(b: Battle, role: Role): Attributes {
  const known = b.ix.attributes.get(role.hero_id)
  if (known) return known
  const now = compose(b, role)
  // What leans on other roles changes with them, so it is not kept.
  if (holds(b, 'self.attribute.AD', role.hero_id)) {
    return { ...now, AD: fold(b, 'self.attribute.AD', role.hero_id, now.AD ?? 0) }
  }
  b.ix.attributes.set(role.hero_id, now)
  return now
}

/** The attack of a role without what it takes from others. */
export const ownAttack = (b: Battle, role: Role): number =>
  b.ix.attributes.get(role.hero_id)?.AD ?? compose(b, role).AD ?? 0

export function attributeOf(b: Battle, role: Role, key: string): number {
  return attributes(b, role)[key] ?? 0
}

/** The sum of an attribute over a side's roles that stand on the field. */
export function get_teamall_sx(b: Battle, id: Id, key: string): number {
  return findRoles(b, id).reduce((sum, role) => sum + attributeOf(b, role, key), 0)
}

export function isDirty(b: Battle, id: Id): void {
  b.ix.attributes.delete(id)
}

/** The record's own attributes have changed. */
export function newBase(b: Battle, id: Id): void {
  b.ix.base.delete(id)
  isDirty(b, id)
}

/** A buff begins or ends to act on its role. */
export function buffchange(b: Battle, buff: Buff): void {
  isDirty(b, buff.buffdim)
  const role = b.ix.roles.get(buff.buffdim)
  const touchesHp = buff.type === buff_name.HP || buff.con_info.attadd !== undefined || buff.inBuff.length > 0
  if (role && touchesHp) maxhp_change(b, role, buff)
}

/** Follows a changed HP attribute: the share of HP stays, unless the buff says otherwise. */
function maxhp_change(b: Battle, role: Role, buff: Buff): void {
  const most = Math.max(round(attributeOf(b, role, 'HP')), 1)
  if (most === role.maxHp) return
  const share = role.hp / role.maxHp
  role.maxHp = most
  if (role.hp > 0) {
    if (buff.con_info.maxadd === undefined) role.hp = round(share * most)
    if (buff.con_info.type === 2 && b.buffs.includes(buff)) role.hp += buff.value
    role.hp = Math.max(Math.min(role.hp, most), 1)
  }
  show_bars(b, role)
}
