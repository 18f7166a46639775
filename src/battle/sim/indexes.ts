import type { buff_name } from '#core/battle/buff_name'
import type { event_type } from '#core/battle/enums'
import type { Id } from '#core/battle/record'
import type { Moment } from './moments'
import type { Base } from './roles/sheet'
import type { Attributes, Buff, Role, Trigger } from './state'

/** What is derived from the state for speed. Rebuilt when a battle is loaded, so no rule may keep anything here. */
export interface Indexes {
  roles: Map<Id, Role>
  /** Live buffs by holder, and by holder and name, in order of creation. */
  all: Map<Id, Buff[]>
  buffs: Map<Id, Map<buff_name, Buff[]>>
  /** Live buffs that act at a moment, by holder, side or 0 for anybody. */
  held: Map<Moment, Map<Id, Buff[]>>
  /** Live buffs whose amount or effect follows their conditions. */
  changing: Set<Buff>
  /** The attributes of a role's record. */
  base: Map<Id, Base>
  /** Current attributes; computed when asked for after a change. */
  attributes: Map<Id, Attributes>
  /** Triggers by what they wait for, in order of registration. */
  triggers: Map<event_type, Trigger[]>
  /** How deep events and blows are nested at the moment, and how many events came out of the outermost. */
  depth: number
  events: number
  blows: number
}

export function newIndexes(): Indexes {
  return {
    roles: new Map(),
    all: new Map(),
    buffs: new Map(),
    held: new Map(),
    changing: new Set(),
    base: new Map(),
    attributes: new Map(),
    triggers: new Map(),
    depth: 0,
    events: 0,
    blows: 0,
  }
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
