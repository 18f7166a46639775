/*
 * Builds scrolling sheets of cells: one of varied records, one of the lines below icons, and one
 * of two hundred things. Each goes through `sheet`, which takes a renderer and its data and
 * returns a function that builds a fresh tree whenever it is called. Content is opened before the
 * tree is made.
 */
import { gold, silver } from '#core/growth/cost'
import { itemtype } from '#core/names/items'
import { ApiTool } from '#core/tables/ApiTool'
import type { DisplayNode } from '#engine/display/DisplayNode'
import { Group } from '#engine/display/Group'
import { Rect } from '#engine/display/Rect'
import { List } from '#engine/kit/List'
import type { ListItem } from '#engine/kit/ListItem'
import { TileLayout } from '#engine/kit/layouts/TileLayout'
import { Scroller } from '#engine/kit/Scroller'
import type { States } from '#engine/skin/States'
import { colors } from '#ui/theme/colors'
import { open_content } from '../testing'
import { GeneralRender } from './GeneralRender'
import { GNumRender } from './GNumRender'
import type { ItemCellData } from './ItemCellData'

const { ITEM } = itemtype

/** Everything that a record may ask for, and what a careless one may hold. */
const RECORDS: ItemCellData[] = [
  { type: ITEM, id: 1001, num: 1 },
  { type: ITEM, id: 1002, num: 99999 },
  { type: ITEM, id: 1003, num: 1230000000 },
  { type: ITEM, id: 1004, num: 310, tishi: true },
  { type: ITEM, id: 1005, num: 0 },
  { type: ITEM, id: 1006, num: 20, has_get: true },
  { type: ITEM, id: 1007, num: 5, locked: true },
  { type: ITEM, id: 1008, num: 5, sbei: true },
  { type: ITEM, id: 1008, num: 5, sbei: true, extend: 20 },
  { type: ITEM, id: 1009, str: '必得' },
  { type: ITEM, id: 1010, num: 3, fnt: 'red23_31_fnt' },
  silver(5e8),
  gold(1280),
  { type: itemtype.HERO, id: 128, level: 60, star: 5 },
  { type: itemtype.LINGYAO, id: 60001, star: 12 },
  { type: itemtype.CLOTH, id: 4003 },
  { type: itemtype.GEM, id: 40101, advance: 3 },
  { type: ITEM, id: 999999999, num: 12 },
  { type: 987, id: 'x', num: 'many' },
  { type: ITEM, id: 1001, num: -4 },
  {},
  { type: ITEM, id: 1011, num: 8, chicun: 60 },
  { type: ITEM, id: 1012, num: 123456, chicun: 90 },
  { type: ITEM, id: 1013, num: 8, chicun: 104 },
  { type: ITEM, id: 1014, num: 8, chicun: 140, star: 3, level: 12 },
]

/**
 * Each entry takes its own id from 1001 upwards and an icon edge of 112, which puts its text at
 * 120. An entry's own fields are spread last and win over these. The text '0' is truthy, so it
 * gets past the check for no count and is written without "×", while a number 0 would leave the
 * line empty.
 */
const LINES: ItemCellData[] = [
  { num: 60, has: 86 },
  { num: 10, has: 7 },
  { num: 240000, has: 3680000 },
  { num: 1230000000, has: 0 },
  { num: 12 },
  { num: '0' },
  { show_str: true },
  { show_str: true, str: '七七四十九日不落之花' },
  { num: 5, grayfy: true },
  { namedi_flow: [{ text: '首胜', style: { textColor: colors.jade } }, { text: '奖励' }] },
  { num: 5, has: 5, scale: 0.7 },
].map((line, i) => ({ type: ITEM, id: 1001 + i, no_num: true, chicun: 112, ...line }))

/**
 * `data` is evaluated when `sheet` is called, not when the returned function runs. Records that
 * depend on opened content must therefore be made inside a state, as `many` does.
 */
function sheet(
  renderer: new () => ListItem<ItemCellData>,
  data: ItemCellData[],
  gapY: number,
  columns = 4,
): () => Promise<DisplayNode> {
  return async () => {
    await open_content()
    const group = Object.assign(new Group(), { width: 720, top: 0, bottom: 0 })
    group.addChild(Object.assign(new Rect(), { color: colors.ivory, left: 0, right: 0, top: 0, bottom: 0 }))
    const list = new List<ItemCellData>()
    // Four columns of 112 with three gaps of 14 and the left padding take 514 of the 720.
    list.layout = Object.assign(new TileLayout(), { columns, gapX: 14, gapY, paddingLeft: 24, paddingTop: 24 })
    Object.assign(list, { renderer, data, selectedIndex: 1 })
    const scroller = Object.assign(new Scroller(), { left: 0, right: 0, top: 0, bottom: 0 })
    scroller.addChild(list)
    group.addChild(scroller)
    return group
  }
}

const many = (): ItemCellData[] => {
  const rows = ApiTool.getAPI('EQUIP')
  // Ids repeat once the table's rows run out, and an empty table gives id 0, since `i % 0` is NaN
  // and finds no row. Counts climb from 1 to 39602, so short and long numbers both appear.
  return Array.from({ length: 200 }, (_, i) => ({ type: ITEM, id: rows[i % rows.length]?.id ?? 0, num: i * i + 1 }))
}

export const states: States = {
  all: sheet(GeneralRender, RECORDS, 14),
  lines: sheet(GNumRender, LINES, 24),
  // The table is read only after the content is open. `sheet` returns a function, hence the second
  // pair of brackets that runs it at once.
  many: async () => {
    await open_content()
    return sheet(GeneralRender, many(), 12, 5)()
  },
}
