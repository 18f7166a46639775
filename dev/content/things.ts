/** Gives each row of the tables of things a look that fits its name and that no other row of its table has. */
import { item_category } from '#core/names/items'
import { EMBLEMS } from '../../content/art/paper'
import { DYES, NATURAL, UNDYED } from '../../content/art/things/dyes'
import type { Row } from './Book'
import { COLOURS, NOUNS, named, SIGN_WORDS } from './nouns'

/** Table, how the keys of its pictures begin, the column of the name, and the form where the name tells none. */
export const THING_TABLES = [
  ['EQUIP', 'item', 'name', 'pouch'],
  ['EQUIPGEM', 'item', 'equip_gem', 'bangle'],
  ['EQUIPINLAY', 'item', 'name', 'gem'],
  ['BAOJU', 'baoju', 'name', 'vase'],
  ['CLOTH', 'cloth', 'name', 'roundfan'],
  ['ELFWEAPONMAIN', 'yaoqi', 'name', 'orb'],
  ['FRUIT', 'fruit', 'name', 'peach'],
  ['HEROARTIFACTMAIN', 'sq_item_', 'name', 'orb'],
  ['SPACEWEAPON', 'spaceweapon', 'name', 'sword'],
] as const

/** The words of `ThingLook`; `head` is somebody's number, `like` the thing whose emblem it shares. */
type Look = { form?: string; dye?: string; sign?: string; piece?: true; head?: string; like?: string }
type Rows = (table: string) => readonly Row[]

const PIECE = /(碎片|残片)$|(?<=谱)残页$/
/** The dyes of the cells, by quality. */
const CELLS = ['', 'silver', 'jade', 'blue', 'purple', 'gold', 'red']
const SIGNS = [...new Set([...Object.keys(EMBLEMS), ...Object.keys(NOUNS)])]

/** Whose soul, dress or keepsake an item is, by its id. */
function owners(rows: Rows): Map<unknown, string> {
  const { shchp, xwsp, lyhp, guardhp } = item_category
  const found = new Map<unknown, string>()
  for (const { debris, hero_id } of rows('SKIN')) found.set(debris, String(hero_id))
  for (const { id, Category, FragID } of rows('EQUIP'))
    if (FragID && [shchp, xwsp, lyhp, guardhp].includes(Number(Category)))
      found.set(id, `${Category === guardhp ? 'guard' : ''}${FragID}`)
  return found
}

/** The looks given out under one beginning of keys. */
class Shelf {
  /** No item may look like money or stamina. */
  private readonly given: Look[] = [
    { form: 'ingot', dye: 'gold' },
    { form: 'ingot', dye: 'purple' },
    { form: 'bolt', dye: 'orange' },
    { form: 'taels' },
  ]

  /**
   * The free look that is nearest to the wish. Where the name tells no dye, all are tried before a sign that it does not
   * hint at: the rarest in the family first, and never that of the `cell` behind it.
   */
  take(wish: Look, hints: string[], cell?: string): Look {
    const { form = '', head } = wish
    const family = this.given.filter((one) => (one.form ?? '') === form && one.head === head)
    const uses = (word: 'dye' | 'sign', value: string) => family.filter((one) => one[word] === value).length
    const rarest = (word: 'dye' | 'sign', list: string[]) =>
      list.sort((one, other) => uses(word, one) - uses(word, other))
    const all = Object.keys(DYES).filter((dye) => dye !== cell)
    const turn = (this.given.length * 3) % all.length
    const others = [NATURAL[form] ?? [], all.slice(turn), all.slice(0, turn)].flat()
    const free = (dye: string, sign?: string) =>
      sign !== form && !family.some((one) => one.sign === sign && (one.dye === dye || UNDYED.has(form)))
    for (const dyes of [wish.dye ? [wish.dye] : [], rarest('dye', others)])
      for (const sign of [...hints, undefined, ...rarest('sign', [...SIGNS])]) {
        const dye = dyes.find((one) => free(one, sign))
        if (!dye) continue
        this.given.push({ ...wish, dye, sign })
        return { ...wish, dye, sign }
      }
    // no more of its kind can be told apart, which the content check tells
    return wish
  }
}

function look_of(shelf: Shelf, row: Row, title: string, usual: string, head?: string): Look {
  const name = title.replace(PIECE, '')
  const piece = PIECE.test(title) || undefined
  const dye = named(name, COLOURS).at(-1)
  const cell = CELLS[Number(row.Quality ?? row.quality)]
  if (head && !piece && row.Category !== item_category.xwsp) return shelf.take({ head, piece: true }, [], cell)
  const [noun, ...others] = named(name, NOUNS)
  const form = String(row.form || noun || (piece ? 'shard' : usual))
  const hints = [...named(name, SIGN_WORDS), ...others.filter((other) => SECOND.has(other))]
  return shelf.take({ form, dye, piece, head }, head ? [] : hints, cell)
}

/** Nouns that still mean a thing when they stand before another. */
const SECOND = new Set([
  'rod',
  'shovel',
  'people',
  'swords',
  'sword',
  'spear',
  'zither',
  'boat',
  'gown',
  'bell',
  'lantern',
  'star',
  'bowl',
  'wings',
  'ball',
  'fish',
])

const text = (look: Look): string =>
  Object.entries(look)
    .flatMap(([word, value]) => (value ? `${word}:${value}` : []))
    .join('|')

/** By the key of the picture without its ending. Rows are served in their order, so new ones at the end change no other of their table. */
export function thing_looks(rows: Rows): Record<string, string> {
  const heads = owners(rows)
  const looks: Record<string, Look> = {}
  const shelves = new Map<string, Shelf>()
  for (const [table, prefix, column, usual] of THING_TABLES) {
    const shelf = shelves.get(prefix) ?? new Shelf()
    shelves.set(prefix, shelf)
    const is_piece = (row: Row) => PIECE.test(String(row[column]))
    const wholes = new Set(rows(table).flatMap((row) => (is_piece(row) || heads.has(row.id) ? [] : row.id)))
    // the first fragment of an item is that item, marked as a piece
    const fragments = new Map<Row, string>()
    for (const row of rows(table)) {
      const head = table === 'EQUIP' ? heads.get(row.id) : undefined
      if (!head && is_piece(row) && wholes.delete(row.FragID ?? '')) fragments.set(row, prefix + row.FragID)
      else looks[prefix + row.id] ??= look_of(shelf, row, String(row[column]), usual, head)
    }
    for (const [{ id }, whole] of fragments) looks[prefix + id] = { ...looks[whole], piece: true, like: whole }
  }
  return Object.fromEntries(Object.entries(looks).map(([key, look]) => [key, text(look)]))
}

/** Furniture whose row names no form, by its type. */
const FURNITURE = ['', 'bed', 'table', 'cupboard', 'lamp', 'scroll', 'round', 'pear', 'bricks']

/** Furniture names its form, dye and sign itself; a theme is the villa that shows it. */
export function villa_looks(rows: Rows): Record<string, string> {
  const pieces = rows('FURNITURE').map(({ id, type, form = FURNITURE[Number(type)], dye = '', sign = '' }) => [
    `unit${id}`,
    text({ form: String(form), dye: String(dye), sign: String(sign) }),
  ])
  const themes = rows('FURNITURE_SUIT').map(({ id, detail = '' }) => [`theme${id}`, detail])
  return Object.fromEntries([...pieces, ...themes])
}
