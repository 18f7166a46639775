import { itemtype } from '#core/names/items'
import type { Award } from '#core/names/messages/fields'
import { awards } from '#core/tools/awards'
import type { Visit } from './define'

export type Giver = (visit: Visit, award: { type: number; id: number; shuliang: number }) => void

/** The export `gives` of a handler file: how it books the kinds of awards that it keeps. */
export type Gives = { readonly [kind in itemtype]?: Giver }

const givers = new Map<number, Giver>()

export function add_givers(gives: Gives): void {
  for (const [key, giver] of Object.entries(gives)) {
    const kind = Number(key)
    if (givers.has(kind)) throw new Error(`Two givers of ${itemtype[kind]}`)
    givers.set(kind, giver)
  }
}

/**
 * Gives the player what an award text says, and tells her client. With "add" the answer itself shows it.
 * What nobody keeps is left out.
 */
export function give(visit: Visit, text: string, manner?: 'add'): Award[] {
  const given: Award[] = []
  for (const { type, id, num } of awards.get_award(text)) {
    const [giver, award] = [givers.get(type), { type, id, shuliang: num }]
    if (!giver) {
      console.warn(`No handler file gives ${itemtype[type] ?? type}`)
      continue
    }
    giver(visit, award)
    given.push(award)
  }
  visit.say('SC_DATA_AWARD', { awards: given, type: manner })
  return given
}
