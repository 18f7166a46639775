/*
 * Turns the name of a sheet into drawings: its first word picks the cutter, the second is the id
 * or first tone, the third the wishes or second tone.
 */
import type { Cutout } from '#engine/motion/sheet'
import { cutFeasting } from '../feast/cutouts'
import { cutRacing } from '../race/pictures'
import { cutVillager } from '../villa/figure'
import { grown_up, person, wishes } from '../wishes'
import { cutCreature, cutGuardian } from './creature'
import { cutEffect } from './effects'
import { cutFeeling } from './feelings'
import { cutPerson } from './person'

/** What the painter cuts out, by the sheets that `cast.ts` names. */
export function cut(sheet: string): Cutout | null {
  const [kind = '', id = '', more = ''] = sheet.split(' ')
  if (kind === 'full' || kind === 'puppet') {
    // Wishes are spread last, so they override the row, even its form.
    const { form, ...look } = { ...person(id), ...wishes(more) }
    return form ? cutCreature(id, kind, { ...look, form }) : cutPerson(id, kind, look)
  }
  if (kind === 'villager') return cutVillager(id, { ...person(id), ...wishes(more) })
  if (kind === 'guardian') return cutGuardian(id, String(wishes(more).clothes ?? ''))
  if (kind === 'child') return cutPerson(`child${id}`, 'full', grown_up(id))
  if (kind === 'face') return cutFeeling(Number(id))
  // The first cutter that knows the kind wins. An effect given one tone uses it for both.
  return cutFeasting(kind, id, more) ?? cutRacing(kind, id, more) ?? cutEffect(kind, id ? [id, more || id] : undefined)
}
