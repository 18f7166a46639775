/*
 * Compares the rows about heroes, consorts, clothes and items with each other, with constants of
 * the program and with the table in world.md, and tells each mismatch as a fault. The five checks
 * run one after another and share nothing but the book, so their order decides only the order of
 * the faults. Most faults point at a row; those of world.md go straight into the book's list,
 * because they belong to a line of a text.
 */
import { readFileSync } from 'node:fs'
import { OZ_COMMON } from '#core/names/common'
import { OZ_ITEM } from '#core/names/named-items'
import { slot_of } from '#wardrobe/state/outfit'
import type { Book, Row } from './Book'
import { description, parse_look } from './grammar'
import { ROOT } from './source'

const heroes = (book: Book): Row[] => book.rows('HERO').filter((row) => row.UnitType === 'Hero')

function check_skills(book: Book): void {
  // Groups by caster, keyed by text so that an id matches whether its cell is a number or a
  // string.
  const skills = new Map<string, Row[]>()
  for (const group of book.rows('SKILLNEWGROUP')) {
    const say = (what: string): void => book.fault('SKILLNEWGROUP', group, what)
    const caster = group.CasterID
    description(group.Description ?? '', book.find('SKILLNEW', group.skill_id)?.EffectParam, say)
    // A group without a caster is let through; any other caster must be a hero, an elf or a
    // consort.
    if (caster && !['HERO', 'ELF', 'SYSFZINFO'].some((table) => book.find(table, caster))) say(`nobody is ${caster}`)
    skills.set(String(caster), [...(skills.get(String(caster)) ?? []), group])
  }
  // Kept across all heroes, so two of them cannot share a skill name either. Skills of other
  // casters are not compared.
  const called = new Map<unknown, Row>()
  for (const hero of heroes(book)) {
    const own = skills.get(String(hero.id)) ?? []
    for (const group of own) {
      const twin = called.get(group.SC_name)
      if (twin) book.fault('SKILLNEWGROUP', group, `is called ${group.SC_name}, like ${twin.skill_id}`)
      called.set(group.SC_name, group)
    }
    // Slots are compared strictly, so a slot written as the text "1" does not count.
    for (const slot of [1, 2, 3, 4])
      if (!own.some((group) => group.Slot === slot)) book.fault('HERO', hero, `has no skill in slot ${slot}`)
    if (!own.some((group) => book.find('SKILLNEW', group.skill_id)?.action_s === 'atk'))
      book.fault('HERO', hero, 'has no plain blow')
  }
}

/** A look that does not say may be drawn as a child. */
const is_grown_up = ({ look }: Row): boolean => /sex:(wo)?man/.test(String(look))

/**
 * Consorts must say their sex without exception, while a hero may go without if the lodging has
 * no_consort. That flag in turn forbids rows in JFENGAWARD.
 */
function check_heroes(book: Book): void {
  for (const consort of book.rows('SYSFZINFO'))
    if (!is_grown_up(consort)) book.fault('SYSFZINFO', consort, 'must look like a woman or a man')
  for (const hero of heroes(book)) {
    const lodging = book.find('HEROHOUGONG', hero.id)
    if (!lodging) book.fault('HERO', hero, 'cannot live in the palace')
    else if (!is_grown_up(hero) && !lodging.no_consort)
      book.fault('HERO', hero, 'is no woman or man, and needs no_consort')
    if (lodging?.no_consort && book.find('JFENGAWARD', hero.id, 'hero_id'))
      book.fault('HERO', hero, 'is no consort, yet has bonds')
    if (!book.find('HEROSY', hero.id, 'hero_id')) book.fault('HERO', hero, 'never speaks')
    if (!book.find('STAGE', hero.equip_id, 'UIreward1') && !book.find('SHOP', hero.equip_id, 'item_id'))
      book.fault('HERO', hero, 'has a soul that no stage gives and no shop sells')
  }
  // All rows count here, not only those of UnitType Hero. "120|8.5" and "120|8.5|2" pass, "120"
  // alone does not.
  for (const row of book.rows('HERO'))
    for (const key of ['HP', 'AD', 'AD_Armor', 'AttactSpeed'])
      if (!/^[\d.]+\|[\d.]+(\|[\d.]+)?$/.test(String(row[key]))) book.fault('HERO', row, `${key} must be base|growth`)
}

/**
 * Suits of type 6 have their skills in a table of their own. Several ids stand in one cell, parted
 * by "|", and empty parts are dropped.
 */
function check_clothes(book: Book): void {
  for (const suit of book.rows('CLOTH_SUIT_CONFIG'))
    for (const id of String(suit.skill_id).split('|').filter(Boolean))
      if (!book.find(suit.type === 6 ? 'CLOTHSPACESKILL' : 'SKILLNEW', id))
        book.fault('CLOTH_SUIT_CONFIG', suit, `no skill ${id}`)
  for (const cloth of book.rows('CLOTH'))
    if (cloth.type !== slot_of(Number(cloth.id))) book.fault('CLOTH', cloth, 'the id must begin with the slot')
}

function check_items(book: Book): void {
  for (const item of book.rows('EQUIP')) {
    const text = String(item.Description)
    const quality = Number(item.Quality)
    // The negation also catches a quality that is no number, as NaN fails both comparisons.
    if (!(quality >= 1 && quality <= 7)) book.fault('EQUIP', item, `quality ${quality}`)
    // The stop counts towards the 40: 39 characters and a stop pass, 40 and a stop do not.
    if (!/[。！？]$/.test(text) || text.length > 40)
      book.fault('EQUIP', item, 'a description ends with a full stop and has at most 40 characters')
  }
  const { EXP_ITEM, EXP_EX, ELF_ITEM, GEM_EXP_ITEM, XW_EXP_ITEM, ELF_BODY_ITEM } = OZ_COMMON
  const named = Object.values(OZ_ITEM).filter((id) => typeof id === 'number')
  for (const id of [...named, ...EXP_ITEM, ...ELF_ITEM, ...GEM_EXP_ITEM, ...XW_EXP_ITEM, ...ELF_BODY_ITEM])
    if (!book.find('EQUIP', id)) book.fault('EQUIP', undefined, `the program names item ${id}, which is missing`)
  // EXP_ITEM and EXP_EX belong together by place: the item at place 2 must give the experience at
  // place 2.
  EXP_ITEM.forEach((id, i) => {
    const item = book.find('EQUIP', id)
    if (item?.Exp !== EXP_EX[i]) book.fault('EQUIP', item, `gives ${EXP_EX[i]} experience in the program`)
  })
}

/** The table of people in world.md says the same as the rows. */
function check_world(book: Book): void {
  const people = new Map([...heroes(book), ...book.rows('SYSFZINFO')].map((row) => [String(row.id), row]))
  const fault = (line: number, what: string): number => book.faults.push(`${ROOT}/world.md:${line} ${what}`)
  readFileSync(`${ROOT}/world.md`, 'utf8')
    .split('\n')
    .forEach((line, i) => {
      // A line begins with "|", so the first cell is empty and the id is the second. The fifth
      // cell is not compared.
      const [, id = '', name, sex, , text] = line.split('|').map((cell) => cell.trim())
      // Headings, rulers and prose have no id of three digits there, and are skipped.
      const row = /^\d{3}$/.test(id) ? people.get(id) : undefined
      if (!row) return
      // Whoever is left in the map at the end had no line. A second line with the same id finds
      // nobody and is not compared.
      people.delete(id)
      const wish = parse_look(row.look)
      if (name !== row.hero_name || text !== row.text || sex !== wish.sex)
        fault(i + 1, `${id}: name, sex or character differs from the table`)
    })
  // A missing person has no line to point at, so the fault names the first.
  for (const id of people.keys()) fault(1, `${id} is missing`)
}

/** Heroes, what they can do and wear, and the things they own. */
export function check_people(book: Book): void {
  check_skills(book)
  check_heroes(book)
  check_clothes(book)
  check_items(book)
  check_world(book)
}
