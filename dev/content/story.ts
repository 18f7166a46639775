/*
 * Checks that the rows of the story tables fit together, and hands each fault to the book with its
 * table, its row where there is one, and what is wrong. Many checks look from one table into
 * another: an id, chapter or type that a row names must have its own row there. Scenes are looked
 * up in constants.json and the guide's moving pages come through read_pages, so these two are not
 * taken from the book. The checks share nothing but the book, and none needs what another has
 * found.
 */
import { OZ_COMMON } from '#core/names/common'
import { jiban_type } from '#core/names/palace'
import content from '../../content/constants.json'
import type { Book } from './Book'
import { award, look } from './grammar'
import { read_pages } from './source'

/**
 * The id is looked up as text, so a missing cell is searched as "undefined". A caller that allows
 * rows without a scene has to test for that first, as check_dialogue does.
 */
const is_scene = (id: unknown): boolean => String(id) in content.scenes

function check_stages(book: Book): void {
  const next: Record<string, number> = { 1: 1, 2: 10001 }
  for (const stage of book.rows('STAGE')) {
    const say = (what: string): void => book.fault('STAGE', stage, what)
    const line = String(stage.Difficulty)
    if (stage.id !== next[line]) say(`the next id of its line is ${next[line]}`)
    // Counts on from the id that was found, so a gap is told once: of 1, 2, 4, 5 only 4 is a
    // fault.
    next[line] = Number(stage.id) + 1
    // These are slots and not monster ids, because BossPosition names a slot.
    const monsters = [1, 2, 3, 4, 5, 6].filter((slot) => stage[`Monster${slot}ID`])
    // The two sides are equal when a stage has both a story and monsters, or neither.
    if (!stage.jqid === !monsters.length) say('must be either a story or a battle')
    if (stage.BossPosition && !monsters.includes(Number(stage.BossPosition))) say('the boss is not there')
    if (stage.BossPosition && stage.Boss_Farewell === '') say('the boss falls without a word')
  }
  const chapters = book.groups('STAGE', ['ChapterID']).length
  if (chapters !== OZ_COMMON.MAX_CHAPTER)
    book.fault('STAGE', undefined, `has ${chapters} chapters, MAX_CHAPTER is ${OZ_COMMON.MAX_CHAPTER}`)
}

/**
 * Who may speak without a row in HERO or SYSFZINFO. The empty one stands for a row with no avatar.
 */
const SPEAKERS = ['', '0', '1', '904', '{10}']

function check_dialogue(book: Book): void {
  for (const table of [
    'TASKJQ',
    'JUQING_AVG',
    'AVGJUQING',
    'GUIDEJQ',
    'AVGJIBAN',
    'AVG',
    'AVGPREGNANCY',
    'TAIMIAOSHUOMING',
    'TIAOXIJQYH',
  ])
    for (const row of book.rows(table)) {
      const { avatar = '', scene, content: text } = row
      // What follows a "?" in an avatar is no part of the figure; look checks it on its own.
      const [figure = '', wish] = String(avatar).split('?')
      // Whose figure is named by its picture, such as a monster's, is no portrait number: "mnan1151_png".
      const [who = ''] = figure.replace(/^mnan/, '').split('_')
      // A portrait number is either the id itself or the id raised by SC_LH_BASE, so both readings
      // are tried in both tables.
      const known = [Number(who), Number(who) - OZ_COMMON.SC_LH_BASE].some(
        (id) => book.find('HERO', id) ?? book.find('SYSFZINFO', id),
      )
      if (!SPEAKERS.includes(who) && !known) book.fault(table, row, `nobody looks like ${who}`)
      if (wish) look(wish, (what) => book.fault(table, row, what))
      if (scene && !is_scene(scene)) book.fault(table, row, `no scene ${scene}`)
      if (!text) book.fault(table, row, 'says nothing')
    }
  for (const row of book.rows('ZHAOJIANSCENE'))
    for (const key of ['Baby', 'Child', 'Adult', 'Train'])
      if (!is_scene(row[key])) book.fault('ZHAOJIANSCENE', row, `no scene ${row[key]}`)
  for (const row of book.rows('JUQING_DETAILS'))
    if (!book.rows('JUQING_AVG').some((line) => line.avg_type === row.avg_type && line.chapter === row.chapter))
      book.fault('JUQING_DETAILS', row, `chapter ${row.chapter} has no dialogue`)
}

/** The temperaments of children. */
const QIZHI = [1, 2, 3, 4, 5]
const TREASURES: Record<string, string> = { 1: 'mousse', 2: 'tea' }

/** Whatever the palace can ask for has its lines, and every answer its chapter. */
function check_scripts(book: Book): void {
  // Compares as text, so a cell with the number 101 answers the key "101". The Set keeps a key
  // that many rows ask for from being told more than once.
  const need = (table: string, column: string, keys: readonly unknown[]): void => {
    for (const key of new Set(keys))
      if (!book.rows(table).some((row) => String(row[column]) === String(key)))
        book.fault(table, undefined, `has no line for ${column} ${key}`)
  }
  // Joins every head with every tail as text: [1, 2] and ["03"] give "103" and "203".
  const after = (heads: readonly unknown[], tails: readonly unknown[]) =>
    heads.flatMap((head) => tails.map((tail) => `${head}${tail}`))
  const consorts = [...book.rows('HEROHOUGONG').filter((row) => !row.no_consort), ...book.rows('SYSFZINFO')]
  // Two digits keep the keys of one length: wenhua 3 becomes "03", and AVGNORMAL needs stage 103.
  const lines = consorts.map(({ wenhua }) => String(wenhua).padStart(2, '0'))
  need('AVGNORMAL', 'stage', after([1], lines))
  need('AVGPREGNANT', 'stage', after([1, 2], lines))
  need('AVGBABY', 'stage', QIZHI)
  need('AVGCHILD', 'stage', after([1, 2, 3], QIZHI))
  // Nested, it makes keys of three digits, from 111 to 235: 2 × 3 × 5 = 30 of them.
  need('AVGADULT', 'stage', after(after([1, 2], [1, 2, 3]), QIZHI))
  need(
    'AVG',
    'chapter',
    book.rows('ZINVSKILL').map(({ avg_id }) => avg_id),
  )
  need(
    'AVGJUQING',
    'type',
    book.rows('BAOJUTYPE').map(({ type }) => TREASURES[String(type)] ?? `baoju${type}`),
  )
  // A jump leads to rows of its own table. The pattern takes what stands between a ">" and the
  // next "|": "a>5|b>7" asks for 5 and 7.
  for (const [table, column] of Object.entries({
    TASKJQ: 'step1_id',
    GUIDEJQ: 'type',
    AVGJUQING: 'type',
    AVGJIBAN: 'type',
  }))
    need(
      table,
      column,
      book.rows(table).flatMap(({ jump }) => String(jump ?? '').match(/(?<=>)[^|]+/g) ?? []),
    )
}

function check_bonds(book: Book): void {
  // Only these two kinds have their reward looked up here; for any other kind the table is
  // undefined and the reward is passed over.
  const rewards: Record<number, string> = { [jiban_type.JINJIE]: 'JINJI', [jiban_type.YUYIN]: 'HEROSY' }
  for (const row of book.rows('JFENGAWARD')) {
    const table = rewards[Number(row.type_one)]
    if (table && !book.find(table, row.reward)) book.fault('JFENGAWARD', row, `no reward ${row.reward}`)
    if (row.avg_id && !book.find('AVGJIBAN', row.avg_id, 'type'))
      book.fault('JFENGAWARD', row, `no story ${row.avg_id}`)
  }
}

/** Where the guide finds what a row plays, by the row's kind; all others are runs of steps. */
const PLAYED: Record<string, (book: Book, jqid: string) => boolean> = {
  // One row may play several chapters, joined by "|", and each must exist.
  1: (book, jqid) => jqid.split('|').every((chapter) => book.find('GUIDEJQ', chapter, 'type')),
  4: (_, jqid) => `${jqid}_c_list` in read_pages(),
}

function check_guide(book: Book): void {
  for (const row of book.rows('GUIDEINFO')) {
    const plays = PLAYED[String(row.type)] ?? ((_, jqid) => !!book.find('GUIDESTEP', jqid, 'gkey'))
    if (!plays(book, String(row.jqid))) book.fault('GUIDEINFO', row, `nothing to play for ${row.jqid}`)
  }
  for (const group of book.groups('GUIDEINFO', ['gid'])) {
    // Only the last row of a group in table order is tested: it needs can_skip or a condition.
    const last = group.at(-1)
    if (!last?.can_skip && !last?.condition)
      book.fault('GUIDEINFO', last, 'ends its group: can_skip must be 1, or the group never ends')
  }
  // The other way round from the first loop: steps that no guide row names would never be played.
  for (const row of book.rows('GUIDESTEP'))
    if (!book.find('GUIDEINFO', row.gkey, 'jqid')) book.fault('GUIDESTEP', row, `no guide row plays ${row.gkey}`)
}

/** Tables whose award stands in three columns. */
export const GOODS: Record<string, readonly [string, string, string]> = {
  SHOP: ['type', 'item_id', 'num'],
  JJCSHOP: ['type', 'item_id', 'num'],
  GHSHOP: ['type', 'item_id', 'num'],
  DAILYSIGN: ['type', 'item_id', 'num'],
  THSHOP: ['type', 'item_id', 'num'],
  ITEMAWARDS: ['a_type', 'a_id', 'num'],
}

/**
 * Joins the three cells into the form that award reads, so 1, 20 and 5 are checked as "1#20#5".
 */
function check_goods(book: Book): void {
  for (const [table, columns] of Object.entries(GOODS))
    for (const row of book.rows(table))
      award(book, columns.map((column) => row[column]).join('#'), (what) => book.fault(table, row, what))
}

function check_pictures(book: Book): void {
  for (const row of book.rows('RES')) {
    const name = String(row.resources)
    // For type 1 the first character is dropped and the rest must be a scene. Otherwise the
    // leading digits, less SC_LH_BASE, must be a HERO id.
    const found =
      row.type === 1 ? is_scene(name.slice(1)) : book.find('HERO', Number.parseInt(name, 10) - OZ_COMMON.SC_LH_BASE)
    if (!found) book.fault('RES', row, `no picture ${name}`)
  }
}

/** Stages, dialogue, the guide, and where things are sold and found. */
export function check_story(book: Book): void {
  check_stages(book)
  check_dialogue(book)
  check_scripts(book)
  check_bonds(book)
  check_guide(book)
  check_goods(book)
  check_pictures(book)
}
