/*
 * Builds two sample sheets of cell and row renderers, filled with fixed records that reach their
 * different branches. Each sheet turns record lists into grids through block, then stacks the
 * grids downwards by their estimated heights. The grids are made only when a state is opened,
 * after its content has been awaited.
 */
import { gnumtype, itemtype } from '#core/names/items'
import type { DisplayNode } from '#engine/display/DisplayNode'
import { Group } from '#engine/display/Group'
import { Rect } from '#engine/display/Rect'
import { List } from '#engine/kit/List'
import type { ListItem } from '#engine/kit/ListItem'
import { TileLayout } from '#engine/kit/layouts/TileLayout'
import type { States } from '#engine/skin/States'
import { colors } from '#ui/theme/colors'
import { open_content } from '../testing'
import { AttrRender } from './AttrRender'
import { BaoJuQHRender } from './BaoJuQHRender'
import { EffectRender } from './EffectRender'
import { GNumSRender } from './GNumSRender'
import { GSSRender } from './GSSRender'
import { HeroBaseRender } from './HeroBaseRender'
import type { ItemCellData } from './ItemCellData'
import { LabelULTextRender } from './LabelULTextRender'
import { MsjPhRender } from './MsjPhRender'

const { ITEM } = itemtype
const { single, pure_number } = gnumtype

/** A grid of rows, and how high it is. */
interface Block {
  node: DisplayNode
  height: number
}

/**
 * The caller's height is the step from one row to the next, so it has to cover the row and the 16
 * pixel gap. Too small a value makes the following block overlap this one.
 */
function block<T>(renderer: new () => ListItem<T>, columns: number, height: number, data: readonly T[]): Block {
  const list = Object.assign(new List<T>(), { x: 24, width: 672, renderer, data })
  const horizontalAlign = columns > 1 ? 'left' : 'justify'
  list.layout = Object.assign(new TileLayout(), { columns, gapX: 14, gapY: 16, horizontalAlign })
  // Part-filled rows count whole: 5 heads in 6 columns at 130 give 1 * 130 + 30 = 160.
  return { node: list, height: Math.ceil(data.length / columns) * height + 30 }
}

/**
 * Defaults come before the spread, so a sample can override any of them. Ids follow the position
 * in the list: 1005, 1006, 1007.
 */
const things = (lines: readonly ItemCellData[]): ItemCellData[] =>
  lines.map((line, i) => ({ type: ITEM, id: 1005 + i, no_num: true, chicun: 104, width: 160, ...line }))

/**
 * A function rather than a constant, so each opening gets new lists and nothing is constructed
 * while the module loads.
 */
const cells = (): Block[] => [
  block(HeroBaseRender, 6, 130, [
    { mid: 128, quality: 1, level: 60 },
    { mid: 101, quality: 1, level: 7, exceed_level: 3, fate_slt: 1 },
    { mid: 60001, level: 12 },
    { mid: 9001, quality: 1, chicun: 90 },
    { hide: true, quality: 1 },
  ]),
  block(
    GNumSRender,
    4,
    150,
    things([
      { num: 10000, has: 9999 },
      { num: 60, has: 1230000, gnumtype: single },
      { num: 99999, gnumtype: pure_number },
    ]),
  ),
  block(GSSRender, 5, 190, [
    { item: 'spacebeast1', name: '云角羊', lv: 12, quality: 3 },
    { item: 'fruit2', name: '不二青梅', type: 'fruit', quality: 6, hl_cor: 1, hl_advance: 4, tishi: 1 },
    { item: 'spaceweapon101', name: '听话剑', quality: 6, gray: true },
    { item: 'spaceweapon301', name: '会自己回家的油纸伞', quality: 4, state: 'lock' },
    { item: 'spacebeast2', name: '幻化', is_hh: true, talent: 2 },
  ]),
  block(AttrRender, 2, 56, [
    { attr: 1, num: 48200 },
    { attr: 'AD', num: 6120.5 },
    { attr: 'HP_mul', num: 0.1234567 },
    { attr: 'AD_pvp', num: 88 },
  ]),
  block(BaoJuQHRender, 2, 56, [
    { icon: 'attr3_png', txt: '防御 +120' },
    { icon: 'attr4_png', txt: '破甲 +8%' },
  ]),
  block(EffectRender, 1, 76, [
    {
      t1: '3星',
      t2: '未达成',
      text: '攻击时有两成机会让敌人打一个喷嚏，错过这一回合。攻击时有两成机会让敌人打一个喷嚏。',
    },
    { text: '生命提高4%' },
  ]),
  block(LabelULTextRender, 1, 40, [
    { width: 300, attr_name: { txt: '神圣' }, attr_num: { txt: 12345678, yue: 2, len: 1e5 } },
  ]),
]

/**
 * The samples cover an amount with word units and one in full, a medal, a score of 0 that is still
 * written, a place long enough for the smaller size, and a place nobody has taken.
 */
const ranking = (): Block[] => [
  block(MsjPhRender, 1, 124, [
    { rank: 1, name: '挽月', avatar: 3, level: 62, point: 21040000 },
    { rank: 2, name: '一二三四五六七八九十', avatar: 5, frame_id: 206, lv: '琅琊阁', point: 99999 },
    { queen: 1, queenRank: 3, name: '朔风', avatar: 7, level: 9, point: 0 },
    { rank: 12045, name: '', empty: 1 },
  ]),
]

/**
 * Takes the function, not its result, because blocks() must run after the await.
 */
const sheet = (blocks: () => Block[]) => async (): Promise<DisplayNode> => {
  await open_content('VIP')
  const group = Object.assign(new Group(), { width: 720, top: 0, bottom: 0 })
  // Added first so that it lies behind the lists.
  group.addChild(Object.assign(new Rect(), { color: colors.ivory, left: 0, right: 0, top: 0, bottom: 0 }))
  // Top of the next block. On the first sheet the heads start at 24 and the block after them at 24
  // + 160 = 184.
  let y = 24
  for (const { node, height } of blocks()) {
    group.addChild(Object.assign(node, { y }))
    y += height
  }
  return group
}

export const states: States = { cells: sheet(cells), ranking: sheet(ranking) }
