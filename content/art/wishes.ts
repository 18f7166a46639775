import data from '../../gen/art.json'
import { type Look, look as look_of } from './people/look'

/** What the tables say about pictures, by id; gathered by the build. A wish is "key:value|key:value". */
interface Told {
  /** Heroes, consorts, enemies and spirits. */
  looks: Record<string, string>
  /** Portraits of grown-ups: 1 is a woman. */
  sexes: Record<string, number>
  /** Shining portraits of grown-ups: the plain ones. */
  plain_forms: Record<string, number>
  /** Things, by the keys of their pictures without the ending. */
  things: Record<string, string>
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
  'sex:woman|skin:fair|hairColour:black|eyes:phoenix|brows:willow|mark:true|face:oval|temper:calm|pose:folded|robe:court|' +
  'scheme:vermilion|hair:cloud|crown:coronation|emblem:peony'

/** The old attendant, who has served four empresses. */
const ATTENDANT =
  'sex:man|skin:warm|hairColour:white|eyes:droop|brows:hanging|beard:false|pose:salute|robe:official|' +
  'build:small|face:long|age:old|temper:kind|scheme:ink|hair:knot|crown:official|emblem:cloud'

/** People of whom no table tells. */
const OTHERS: Record<string, string> = { 904: ATTENDANT }

/** Second numbers under which views ask for somebody. */
const SAME: Record<string, string> = { 1307: '307', 10307: '307' }

/** What changes with the dress; the rest is the person. */
const DRESS = ['robe', 'scheme', 'hair', 'crown', 'pose']

/** Looks by number. "128_1" is the same person in other clothes. */
export function person(id: string): Partial<Look> & { form?: string } {
  const [number = '', dress] = id.split('_')
  const look = wishes(Number(number) > 1 ? (told.looks[SAME[number] ?? number] ?? OTHERS[number]) : PLAYER)
  return dress ? Object.fromEntries(Object.entries(look).filter(([word]) => !DRESS.includes(word))) : look
}

/** Who a grown-up's portrait shows: never a child, also where no table knows the number. A shining one is dressed anew. */
export function grown_up(id: string): Partial<Look> {
  const sex = (told.sexes[id] ?? Number(id) % 2) ? 'woman' : 'man'
  const plain = told.plain_forms[id]
  const self = plain ? look_of(`child${plain}`, { sex }) : {}
  return { ...Object.fromEntries(Object.entries(self).filter(([word]) => !DRESS.includes(word))), sex }
}
