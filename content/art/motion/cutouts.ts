import type { Cutout } from '#engine/motion/sheet'
import { person } from '../wishes'
import { cutEffect } from './effects'
import { cutPerson } from './person'

/** What the painter cuts out, by the sheets that `cast.ts` names. */
export function cut(sheet: string): Cutout | null {
  const [kind = '', id = '', ...tones] = sheet.split(' ')
  if (kind === 'full' || kind === 'puppet') return cutPerson(id, kind, person(id))
  if (kind === 'child') return cutPerson(`child${id}`, 'full', {})
  return cutEffect(kind, id ? [id, tones[0] ?? id] : undefined)
}
