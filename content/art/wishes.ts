import data from '../../gen/art.json'
import type { Look } from './people/look'

/** What the tables say about pictures, by id; gathered by the build. A wish is "key:value|key:value". */
interface Told {
  /** Heroes and consorts. */
  looks: Record<string, string>
  /** Forms of things. */
  forms: Record<string, string>
  /** What skills do. */
  acts: Record<string, string>
  clothes: Record<string, string>
  scenes: Record<string, string>
}

export const told: Told = data

export type Wish = Record<string, string | boolean>

/** "robe:court|mark:true" as an object. */
export const wishes = (text = ''): Wish =>
  Object.fromEntries(
    text.split('|').flatMap((part) => {
      const [key = '', value = ''] = part.split(':')
      return key ? [[key, value === 'true' || (value !== 'false' && value)]] : []
    }),
  )

/** The player, number 1 in stories, until she dresses otherwise. */
const PLAYER =
  'sex:woman|skin:fair|hairColour:black|eyes:phoenix|brows:willow|mark:true|raised:false|pose:folded|robe:court|' +
  'scheme:vermilion|hair:cloud|crown:phoenix|emblem:peony'

/** The old attendant, who has served four empresses. */
const ATTENDANT =
  'sex:man|skin:warm|hairColour:white|eyes:long|brows:straight|beard:false|raised:false|pose:folded|robe:official|' +
  'scheme:ink|hair:knot|crown:official|emblem:cloud'

/** People of whom no table tells. */
const OTHERS: Record<string, string> = { 904: ATTENDANT }

/** What somebody keeps in every dress. */
const KEPT: (keyof Look)[] = ['sex', 'skin', 'hairColour', 'eyes', 'brows', 'emblem', 'beard', 'mark']
const SPIRITS = 60000

/** Looks of a person by number. "128_1" is the same person in other clothes. */
export function person(id: string): Partial<Look> {
  const [number = '', dress] = id.split('_')
  const look: Partial<Look> = wishes(Number(number) > 1 ? (told.looks[number] ?? OTHERS[number]) : PLAYER)
  if (Number(number) >= SPIRITS) return { spirit: true }
  return dress ? Object.fromEntries(KEPT.flatMap((key) => (key in look ? [[key, look[key]]] : []))) : look
}
