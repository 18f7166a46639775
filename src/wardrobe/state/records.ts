/** One owned cloth. */
export interface ClothRecord {
  cloth_id: number
  /** Of the record: the worn clothes are saved by it. */
  id: number
  dress: number
  jindu: number
  /** Gained since the page was loaded, and not yet put on. */
  new?: boolean
  /** Its level. */
  qianghua: number
  /** Dye in use; 0 for none. */
  colorid: number
  /** Unlocked dyes, and the experience and levels of all three, each joined by "|". */
  colors: string
  color_exp: string
  color_level: string
}

/** One saved outfit. */
export interface TaoZhuangRecord {
  id: number
  /** Its outfit key. */
  suit: string
  suit_name: string
  clothes_id: number[]
  /** The cloth whose picture stands for it. */
  cloth_id?: number | undefined
  tz_id?: number
  /** 0 base, 1 space. */
  type?: number
}

export const new_record = (cloth_id: number, id: number, qianghua = 0): ClothRecord => ({
  cloth_id,
  id,
  qianghua,
  dress: 0,
  jindu: 0,
  colorid: 0,
  colors: '',
  color_exp: '0|0|0',
  color_level: '0|0|0',
})
