import { buff_name } from '#core/battle/buff_name'
import { buff_type, cleanType } from '#core/battle/enums'
import type { Id } from '#core/battle/record'
import { effect_record, get_effect_num } from '../hit/record'
import { ask, hold, release, rowOf } from '../hooks'
import { listAt } from '../indexes'
import { buff_of } from '../picture'
import { draw } from '../random'
import { buffchange } from '../roles/attributes'
import { show_bars, show_buff } from '../show'
import type { Battle, Buff, Role } from '../state'

const NONE: readonly Buff[] = []

/** All live effects of a name on the role, in order of creation. */
export function getAllState(b: Battle, role: Role, type: buff_name): readonly Buff[] {
  return b.ix.buffs.get(role.hero_id)?.get(type) ?? NONE
}

export function getState(b: Battle, role: Role, type: buff_name): Buff | undefined {
  return getAllState(b, role, type)[0]
}

export function checkState(b: Battle, role: Role, type: buff_name): boolean {
  return getAllState(b, role, type).length > 0
}

/** Everything on a role. From rules version 42 on grouped by name, before in order of creation. */
export function buffsOn(b: Battle, id: Id): Buff[] {
  const list = (b.ix.all.get(id) ?? NONE).slice()
  return b.version < 42 ? list : list.sort((one, other) => one.type - other.type || one.seq - other.seq)
}

/** Enters a buff among those that act: in the state when it is new, and in the indexes. */
export function index(b: Battle, buff: Buff): void {
  let all = b.ix.all.get(buff.buffdim)
  if (!all) {
    all = []
    b.ix.all.set(buff.buffdim, all)
  }
  all.push(buff)
  listAt(b.ix.buffs, buff.buffdim, buff.type).push(buff)
  if (buff.con_info.concheck !== undefined || buff.con_info.valcheck !== undefined) b.ix.changing.add(buff)
  hold(b, buff)
}

export function addBuff(b: Battle, buff: Buff): void {
  b.buffs.push(buff)
  index(b, buff)
  show_buff(b, buff)
  buffchange(b, buff)
}

function drop<T>(list: T[] | undefined, element: T): boolean {
  const place = list?.indexOf(element) ?? -1
  if (place >= 0) list?.splice(place, 1)
  return place >= 0
}

/** Ends a buff. Its effects are withdrawn before its row hears of it. */
export function checkClean(b: Battle, buff: Buff, reason: cleanType): boolean {
  if (!drop(b.buffs, buff)) return false
  drop(b.ix.all.get(buff.buffdim), buff)
  drop(b.ix.buffs.get(buff.buffdim)?.get(buff.type), buff)
  b.ix.changing.delete(buff)
  release(b, buff)
  buffchange(b, buff)
  const role = b.ix.roles.get(buff.buffdim)
  if (role) {
    b.show?.push({ kind: 'buff_end', id: buff.buffdim, buff: buff_of(buff), reason })
    if (buff.type === buff_name.shield) show_bars(b, role)
    rowOf(buff.type).end?.(b, role, buff, reason)
  }
  return true
}

/** Spends one use; the buff ends with its last. One without uses ends at once. */
export function checkUse(b: Battle, buff: Buff): void {
  buff.usecount++
  buff.cd = b.round_num
  if (buff.usecount >= buff.usetimes) checkClean(b, buff, cleanType.use)
}

/** Notes a use of what may act `eftlimit` times; it ends with the last. Without a limit it goes on. */
export function checkLimit(b: Battle, buff: Buff): void {
  const limit = Number(buff.con_info.eftlimit ?? 0)
  if (!limit) return
  const use = { hero_id: buff.buffdim, skill_id: buff.skillInfo.skill_id, type: buff.type }
  effect_record(b, use)
  if (get_effect_num(b, use) >= limit) checkClean(b, buff, cleanType.use)
}

interface CleanOptions {
  /** 0: all. */
  number?: number
  type?: cleanType
  random?: boolean
}

/** Ends the buffs of a role that pass the test; a dispel (`clean`) spares those that cannot be dispelled. */
export function cleanBuff(
  b: Battle,
  id: Id,
  test: (buff: Buff) => boolean,
  { number = 0, type = cleanType.use, random = false }: CleanOptions = {},
): number {
  let list = buffsOn(b, id).filter(test)
  if (type === cleanType.clean) list = list.filter((buff) => isDispellable(b, buff))
  if (number && number < list.length) list = random ? pick(b, list, number) : list.slice(0, number)
  for (const buff of list) checkClean(b, buff, type)
  return list.length
}

function pick(b: Battle, list: Buff[], number: number): Buff[] {
  return Array.from({ length: number }, () => list.splice(Math.floor(draw(b) * list.length), 1)[0] as Buff)
}

function isDispellable(b: Battle, buff: Buff): boolean {
  const { noclean, nobuff } = buff.con_info
  if (noclean !== undefined || Number(nobuff ?? 0) >= 2) return false
  return ask(b, 'clean.may', buff.buffdim, buff) !== false
}

export const isDebuff = (buff: Buff): boolean => buff.bufftype === buff_type.debuff
export const isControl = (buff: Buff): boolean => buff.bufftype === buff_type.control
