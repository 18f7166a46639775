/*
 * Feeds random records to list rows and checks that a row which has already shown other records
 * ends up looking the same as a newly built one. `ROWS` pairs each render class with the values
 * its fields may take, `random_record` draws records from them, and `look` turns a node tree into
 * plain data that can be compared. The art and the content are opened once, while each test gets
 * its stage through `view`. A last test covers the text helpers for lives and counts.
 */
import { beforeAll, beforeEach, expect, test } from 'vitest'
import { gnumtype, itemtype } from '#core/names/items'
import type { DisplayNode } from '#engine/display/DisplayNode'
import type { ListItem } from '#engine/kit/ListItem'
import { Picture } from '#engine/pictures/Picture'
import { resources } from '#engine/pictures/resources'
import { openStage, type TestStage } from '#engine/testing'
import { Label } from '#engine/text/Label'
import { SSButtonRender } from '#ui/buttons/SSButtonRender'
import { TabRender } from '#ui/controls/TabRender'
import { art } from '../../../content/art/art'
import { open_content } from '../testing'
import { AttrRender } from './AttrRender'
import { count_text, left_text } from './amounts'
import { EffectRender } from './EffectRender'
import { GeneralRender } from './GeneralRender'
import { GNumRender } from './GNumRender'
import { GNumSRender } from './GNumSRender'
import { GSSRender } from './GSSRender'
import { HeroBaseRender } from './HeroBaseRender'
import { MsjPhRender } from './MsjPhRender'

let view: TestStage

beforeAll(async () => {
  await openStage()
  resources.open(art)
  await open_content('VIP')
})

beforeEach(async () => {
  view = await openStage()
})

/** The same numbers in each run. */
let seed = 1
/**
 * The modulus is a prime, so a seed that starts at 1 never falls to 0 and sticks there, and the
 * product stays small enough for exact numbers. The first step gives 48271, and `below(3)` then
 * returns 1.
 */
const below = (count: number): number => {
  seed = (seed * 48271) % 2147483647
  return seed % count
}

/** A record in which each field may be missing or hold any of these values. */
function random_record(fields: Record<string, readonly unknown[]>): object {
  // A draw of 0 drops the field, so about a third of the fields are missing. All these draws come
  // before those for the values, so a field added to a table shifts every later record.
  const chosen = Object.entries(fields).filter(() => below(3))
  return Object.fromEntries(chosen.map(([name, values]) => [name, values[below(values.length)]]))
}

const flag = [true, false, 0, 1]
const amount = [0, 1, '0', 12, 99999, 1.23e9, -5, 'many', null]
const colour = [0xff0000, 0x00ff00]
const size = [20, 30]

/**
 * Three renders share this table. Kinds and ids occur both as numbers and as text, and the flags
 * both as booleans and as 0 or 1, so a render has to take either form.
 */
const THING = {
  type: [itemtype.ITEM, itemtype.YINBI, itemtype.HERO, itemtype.CLOTH, '4', 999],
  id: [1001, 128, '1002', 4003, 0, 999999],
  num: amount,
  has: amount,
  chicun: [60, 90, 140],
  no_num: flag,
  str: ['必得', 0],
  no_str: flag,
  quality: [2, 9],
  fnt: ['red23_31_fnt', 'damage_fnt'],
  txt_cor: colour,
  label_size: size,
  level: [0, 60],
  star: [0, 5],
  no_star: flag,
  advance: [2],
  has_get: flag,
  locked: flag,
  sbei: flag,
  tishi: [1, 'flag_png', 0],
  show_str: flag,
  no_bold: flag,
  gnumtype: [gnumtype.single, gnumtype.double, gnumtype.pure_number],
  txt_cor1: colour,
  di_cor: colour,
  di_size: size,
  top: [50, 130],
  yuet: [2],
  scale: [0.5],
  width: [200],
  height: [180],
  grayfy: flag,
  namedi_flow: [[{ text: 'a' }]],
}

/**
 * To cover another render, add its class and fields here. A field that is not listed is never set,
 * so what it leaves behind in a reused row goes unnoticed.
 */
const ROWS: [new () => DisplayNode, Record<string, readonly unknown[]>][] = [
  [GeneralRender, THING],
  [GNumRender, THING],
  [GNumSRender, THING],
  [
    GSSRender,
    {
      item: ['fruit1', 'spacebeast2_png'],
      name: ['a', ''],
      lv: [0, 12],
      hide: flag,
      hide_lv: flag,
      quality: [0, 3],
      is_hh: flag,
      type: ['fruit'],
      txt_size: size,
      hl_cor: [1],
      hl_advance: [0, 3],
      state: ['lock'],
      scale_state: [0.5],
      gray: flag,
      tishi: flag,
    },
  ],
  [
    HeroBaseRender,
    {
      mid: [128, 101, 60001, 9001],
      quality: [0, 1],
      hui: flag,
      not_my_hero: flag,
      Talent: [2],
      chicun: [60],
      level: [0, 9],
      exceed_level: [0, 3],
      fate_slt: flag,
      hide: flag,
      hideLv: flag,
      dzhero: [{ mid: 110 }],
    },
  ],
  [
    AttrRender,
    {
      attr: [1, 'AD', 'HP_mul', 'AD_pvp', 'unknown'],
      num: [0.5, 4e7],
      scal: [0.5],
      rw: [300],
      rh: [60],
      fgtxt: ['+'],
      txt_info: [
        { size: 30, font: 'damage_fnt' },
        { textColor: 1, left: 90 },
      ],
      flow: [[{ text: 'a' }]],
    },
  ],
  [
    EffectRender,
    { text: ['a'], flow: [[{ text: 'b' }]], t1: ['c'], t2: ['d'], cor: colour, h: [90], gap: [9], line: [30], w: [99] },
  ],
  [
    MsjPhRender,
    {
      rank: [1, 9, 4000],
      name: ['a'],
      avatar: [3],
      level: [9],
      lv: ['b'],
      point: [0, 9e9],
      queen: [1],
      queenRank: [2, 9],
    },
  ],
  [TabRender, { txt: ['a'], ts: flag, grey: flag, width: [300], size }],
  [
    SSButtonRender,
    {
      bg: ['task_png', 'button-primary', 'thing-gift'],
      bt: ['a', 7],
      size,
      textColor: colour,
      textWidth: [40],
      scale: [2],
      width: [200],
      h: [50],
      bold: flag,
      stroke: [0, 4],
      strokeColor: colour,
      ts: [1, 0],
      grey: flag,
      pos: [{ left: 0 }, { top: 9, scaleX: 2 }],
      add_group: ['lock'],
      add_param: [{ left: 3 }, { bottom: 0 }],
    },
  ],
]

/** Everything about a node that can be seen; what cannot be seen does not count. */
function look(node: DisplayNode): object {
  const { x, y, width, height, scaleX, scaleY, alpha, paint, children } = node
  // For any other node this is `false`, which compares equal on both sides.
  const text = node instanceof Label && {
    flow: node.textFlow,
    size: node.size,
    color: node.textColor,
    bold: node.bold,
    font: node.fontFamily,
    stroke: node.stroke,
    edge: node.strokeColor,
    spacing: [node.letterSpacing, node.lineSpacing],
  }
  // A reused row may keep a hidden or emptied child that a fresh one never made, so such children
  // are left out. The order of the remaining ones still counts.
  const seen = children.filter((child) => child.visible && !is_empty(child))
  const source = node instanceof Picture && node.source
  return { x, y, width, height, scaleX, scaleY, alpha, paint, text, source, children: seen.map(look) }
}

/**
 * Only labels and pictures can be empty here; a group without children is still compared.
 */
const is_empty = (node: DisplayNode): boolean =>
  (node instanceof Label && !node.text) || (node instanceof Picture && !node.source)

function made(Row: new () => DisplayNode): ListItem<object> {
  const row = new Row() as ListItem<object>
  // The tab is given its skin by name, and before any data reaches it.
  if (row instanceof TabRender) row.skin = 'Tab'
  return row
}

// The seed runs on from class to class, so the records one class gets depend on the entries before
// it in `ROWS`.
test.each(ROWS)('one %o shows 50 records as 50 fresh ones would', (Row, fields) => {
  const reused = view.stage.addChild(made(Row))
  for (let i = 0; i < 50; i++) {
    const record = random_record(fields)
    const fresh = view.stage.addChild(made(Row))
    fresh.data = record
    // This row takes all 50 records in turn, so anything that a former record set and this one
    // does not reset shows up as a difference.
    reused.data = record
    expect(look(reused), JSON.stringify(record)).toEqual(look(fresh))
    // JSON writes a numeric NaN as null and drops undefined properties, so this finds only those
    // that got into a string. The last part refuses a text such as "-5" or "x-5", which the amount
    // -5 could otherwise produce.
    expect(JSON.stringify(look(fresh))).not.toMatch(/NaN|undefined|"text":"[x ]*-/)
    view.stage.removeChild(fresh)
  }
})

test('who lives reads as alive, and a count has two digits at most', () => {
  // 299 of 600,000 is 0.0498% and rounds to 0.05%. A life of 1 would round to 0.00%, so it reads
  // as 0.01% instead, while zero and less read as 0%.
  const lives = [600_000, 300_000, 299, 1, 0, -5].map((life) => left_text(life, 600_000))
  expect(lives).toEqual(['100.00%', '50.00%', '0.05%', '0.01%', '0%', '0%'])
  expect([0, 99, 100].map(count_text)).toEqual(['0', '99', '99+'])
})
