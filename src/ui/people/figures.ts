import type { Cell } from '#core/tables/rows/cells'
import { Tools } from '#core/tools/Tools'

/** Somebody as lists and replies have her. */
export interface Person {
  ren_lian?: Cell
  huapi?: Cell
  shine_avatar?: Cell
  avatar?: Cell
  mid?: Cell
  /** How far a child has grown. */
  zhuangtai?: Cell
}

const CHILDREN = 1000

/** Whom a record shows: her number, or the key or address of a picture. */
export const shown_in = ({ ren_lian, huapi, shine_avatar, avatar, mid }: Person): Cell =>
  ren_lian || huapi || shine_avatar || avatar || mid || 0

/** The still picture of somebody. */
export function portrait_of(figure: Cell, { zhuangtai, shine_avatar, avatar }: Person, skin?: Cell): string {
  if (/http|_png/.test(String(figure))) return String(figure)
  if (Number(figure) <= CHILDREN) return Tools.get_mn_res(figure, 'lh', skin)
  return Tools.get_bb_res('lh', Number(zhuangtai), skin || shine_avatar || avatar || figure)
}
