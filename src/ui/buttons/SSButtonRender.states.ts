/*
 * Shows SSButtonRender in a real list, one entry for each kind of record it must cope with, from a
 * bare picture to an empty record.
 */
import { List } from '#engine/kit/List'
import { TileLayout } from '#engine/kit/layouts/TileLayout'
import type { States } from '#engine/skin/States'
import { type SSButtonData, SSButtonRender } from './SSButtonRender'

/**
 * Ten entries in four columns make rows of four, four and two. The empty one runs through the
 * renderer's defaults alone.
 */
const ENTRIES: SSButtonData[] = [
  { bg: 'sign_png', ts: true, pos: { right: -2, top: -2, scale: 0.8 } },
  { bg: 'task_png', ts: 'tishi_png' },
  { bg: 'mail_png', grey: true },
  { bg: 'rank_png', scale: 0.6 },
  { bg: 'xaniu_hong_png', bt: '佩戴', size: 36, width: 160 },
  { bg: 'button-secondary', bt: '卸下', width: 160, ts: 1 },
  { bg: 'button-danger_png', bt: '分解', textColor: 0xf0a08c, stroke: 0, w: 160, h: 64 },
  { bg: 'shop_png', bt: '2天14时', size: 20 },
  { bg: 'shop_png', add_group: 'flag_png', add_param: { right: 0, horizontalCenter: undefined, top: 0 } },
  {},
]

export const states: States = {
  all() {
    const list = new List<SSButtonData>()
    list.layout = Object.assign(new TileLayout(), { columns: 4, gapX: 12, gapY: 24 })
    list.renderer = SSButtonRender
    list.data = ENTRIES
    return list
  },
}
