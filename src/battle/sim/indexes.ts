import type { buff_name } from '#core/battle/buff_name'
import type { Id } from '#core/battle/record'
import type { Moment } from './moments'
import type { Attributes, Buff, Role } from './state'

/** What is derived from the state for speed. Rebuilt when a battle is loaded, so no rule may keep anything here. */
export interface Indexes {
  roles: Map<Id, Role>
  /** Live buffs by holder and name, each list in order of creation. */
  buffs: Map<Id, Map<buff_name, Buff[]>>
  /** Live buffs that act at a moment, by holder, side or 0 for anybody. */
  held: Map<Moment, Map<Id, Buff[]>>
  /** Current attributes; computed when asked for after a change. */
  attributes: Map<Id, Attributes>
  /** How deep events are nested at the moment. */
  depth: number
}

export function newIndexes(): Indexes {
  return { roles: new Map(), buffs: new Map(), held: new Map(), attributes: new Map(), depth: 0 }
}

/** The list under two keys, made when it is missing. */
export function listAt<A, B, T>(index: Map<A, Map<B, T[]>>, first: A, second: B): T[] {
  let lists = index.get(first)
  if (!lists) {
    lists = new Map()
    index.set(first, lists)
  }
  let list = lists.get(second)
  if (!list) {
    list = []
    lists.set(second, list)
  }
  return list
}
