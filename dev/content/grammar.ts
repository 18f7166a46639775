/*
 * Checks the short notations that table cells hold: awards, attributes, effects, difficulties and
 * looks. Each checker splits its cell by that notation's separators, passes a message to `say` for
 * a piece that does not fit, and goes on with the next. Ids in awards are looked up in the book;
 * other names are held against the constants, the lists here or the drawing vocabulary. `effect`
 * and `description` share one parser, so markers in a text count effects just as the check does.
 */
import type { Sex } from '../../content/art/people/look'
import { vocabulary } from '../../content/art/words'
import content from '../../content/constants.json'
import type { Book, Cell, Say } from './Book'

/** What a cell may hold besides plain numbers and texts. */
export type Grammar = (text: Cell, say: Say) => void

/** Which table an award's id belongs to, by its type. Money and experience have id 0. */
export const KINDS: Record<number, string> = {
  1: '',
  2: '',
  3: '',
  4: 'EQUIP',
  5: '',
  6: '',
  7: 'HERO',
  9: 'CLOTH',
  10: 'TXNAME',
  11: '',
  12: '',
  18: 'SKIN',
  24: 'TXNAME',
  25: 'TXNAME',
  26: 'EQUIPGEM',
  30: 'EQUIPINLAY',
  32: 'ELF',
  33: 'TXNAME',
  38: 'CLOTH_SUIT_CONFIG',
  42: '',
  43: 'FURNITURE',
  50: '',
  51: '',
  61: 'TXNAME',
}

export interface Separators {
  list: string | RegExp
  field: string | RegExp
}

/** After its count a gem may tell how far it has grown. Then 0 stands for any wings. */
const GEM_FIELDS = 5

/** type#id#count, perhaps with a weight, joined by "|". "@" joins one string per star. */
export function award(book: Book, text: Cell, say: Say, { list, field }: Separators = { list: '|', field: '#' }): void {
  for (const entry of String(text)
    .split(/@/)
    .flatMap((part) => part.split(list))) {
    const [type = Number.NaN, id = Number.NaN, count = Number.NaN, ...rest] = entry.split(field).map(Number)
    const kind = KINDS[type]
    const any_wings = kind === 'EQUIPGEM' && !id && rest.length === GEM_FIELDS
    // Gems may have five more fields and others one, whose content is not checked. Where the kind
    // is an empty text the id must be 0: `1#0#50` passes, `1#7#50` is reported. An empty cell
    // fails too, as its id is NaN.
    if (rest.length > (kind === 'EQUIPGEM' ? GEM_FIELDS : 1) || ![type, id, count].every(Number.isInteger) || count < 0)
      say(`"${entry}" is no award`)
    else if (kind === undefined) say(`"${entry}": unknown type ${type}`)
    else if (kind ? !any_wings && !book.find(kind, id) : id) say(`"${entry}": no ${kind || 'id'} ${id}`)
  }
}

const attributes = new Set(content.attributes)

/** attribute id#value, perhaps with a way of adding, joined by "|". */
export const attribute: Grammar = (text, say) => {
  for (const entry of String(text).split('|')) {
    // Ids count from 1, so `3#50` means `attributes[2]`. A missing value stays undefined and fails
    // `isFinite`, while a missing type counts as 0.
    const [id = 0, value, type = 0, ...rest] = entry.split('#').map(Number)
    if (rest.length || !content.attributes[id - 1] || !Number.isFinite(value) || !Number.isInteger(type))
      say(`"${entry}" is no attribute`)
  }
}

/** attribute id:value, joined by "|". */
export const attribute_pair: Grammar = (text, say) => attribute(String(text).replaceAll(':', '#'), say)

const words = (text: string): Set<string> => new Set(text.trim().split(/\s+/))
const EFFECTS =
  words(`damage damagemul damageadd damagereduce sdamage cure cure_HP shield shieldadd mpup vertigo silence
  chaos freeze palsy lethargy dotflame flame immune jianmian miandamage fuhuo zhansha shenweiadd lockhp repeatatk uncontrol undebuff csjl addcsnl nluse`)
const EFFECT_KINDS = words('buff debuff control state aura addbuff addbuff2 passive effect')
/**
 * Anchored at both ends, so `rnd30` passes while `rnd` alone and `rnd30x` do not.
 */
const TERM =
  /^(noclean|nobuff|noattr|self|extraadd|pvp|pve|boss|dieremove|type|when|(rnd|ceng|cun|byattr|maxValue|noround|mode)\d+|(noclean|type|mode|when):\w+|attadd:\([\d#|.]+\))$/
const TARGET = /^(atk|randomhero|skill_-?1_\d+_\w+)$/

interface Effect {
  name: string
  kind: string
  target: string
  terms: string[]
  /** value, growth, percent, growth, rounds, 0 */
  numbers: number[]
  fields: number
}

/**
 * Two fields are name and target; only from three on is the second the kind: `cure#atk` has none,
 * `cure#buff#atk` has buff. Nothing is refused here: missing fields become empty texts for the
 * callers to judge.
 */
function parse_effect(entry: string): Effect {
  const [head = '', ...numbers] = entry.split('|')
  const parts = head.split('#')
  const [name = ''] = parts
  return {
    name,
    kind: parts.length > 2 ? (parts[1] ?? '') : '',
    target: parts[parts.length > 2 ? 2 : 1] ?? '',
    terms: (parts[3] ?? '').split('&').filter(Boolean),
    numbers: numbers.map(Number),
    fields: parts.length,
  }
}

/** name#kind#target#conditions|six numbers, joined by "$". */
export const effect: Grammar = (text, say) => {
  for (const entry of String(text).split('$')) {
    const { name, kind, target, terms, numbers, fields } = parse_effect(entry)
    if (!attributes.has(name) && !EFFECTS.has(name)) say(`"${entry}": unknown effect ${name}`)
    if (fields > 4 || (kind && !EFFECT_KINDS.has(kind))) say(`"${entry}": unknown kind ${kind}`)
    if (!(target in content.effectTargets) && !TARGET.test(target)) say(`"${entry}": unknown target ${target}`)
    for (const term of terms) if (!TERM.test(term)) say(`"${entry}": unknown condition ${term}`)
    // An empty slot between bars counts as 0, since `Number('')` is 0; a word gives NaN and fails.
    if (numbers.length !== 6 || !numbers.every(Number.isFinite)) say(`"${entry}" needs six numbers`)
    else if (kind === 'control' && !numbers[4]) say(`"${entry}": a control needs rounds`)
  }
}

/** "#12" in a description shows effect 1, number 2: 1 value, 2 percent, 3 rounds, 4 chance. */
export function description(text: Cell, param: Cell | undefined, say: Say): void {
  const effects = String(param).split('$').map(parse_effect)
  // The last digit picks the number and those before it the effect: `#103` is effect 10, number 3.
  for (const [marker, n, kind] of String(text).matchAll(/#(\d+)(\d)/g)) {
    const it = effects[Number(n) - 1]
    const chance = it?.terms.some((term) => term.startsWith('rnd'))
    // Numbers 1, 2 and 3 stand at index 0, 2 and 4, past the growths. A 0 there is reported like a
    // missing effect, and 4 needs a condition that starts with rnd.
    if (!(kind === '4' ? chance : it?.numbers[Number(kind) * 2 - 2])) say(`${marker} shows nothing of "${param}"`)
  }
}

/** How much stronger the monsters of a stage are. */
export const difficulty: Grammar = (text, say) => {
  for (const entry of String(text).split('|')) {
    // `_PCT` and `_ADD` end the name as a separator does, so the bare attribute is looked up.
    const [name = ''] = entry.split(/[:#]|_PCT|_ADD/)
    const known = attributes.has(name) || /^(keepsake_star|pos_id|boss_size|mp|(zd)?skill|SKIN_ID|noskill)/.test(entry)
    if (!known || !/^(\w+)[:#]-?[\w.+]+$/.test(entry)) say(`"${entry}" is no difficulty`)
  }
}

/**
 * A repeated key keeps its last value. A part without a colon gets undefined as its value, which
 * `look` reports.
 */
export const parse_look = (text: Cell | undefined): Record<string, string> =>
  Object.fromEntries(
    String(text)
      .split('|')
      .map((part) => part.split(':')),
  )

/** key:value|..., so that a person or a creature can be drawn. */
export const look: Grammar = (text, say) => {
  const wish = parse_look(text)
  const known = vocabulary((wish.sex ?? (wish.form ? 'man' : 'woman')) as Sex)
  for (const [key, value] of Object.entries(wish))
    if (!Object.keys(known[key] ?? {}).includes(value)) say(`${key}:${value} cannot be drawn`)
}
