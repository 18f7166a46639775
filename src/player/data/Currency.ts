import { itemtype } from '#core/names/items'

/** Currencies. Nothing is known of one until the server has told its total. */
export class Currency {
  /** Silver. */
  ud_coin: number | undefined = undefined
  /** Gold. */
  ud_dia: number | undefined = undefined
  /** Stamina. */
  ud_tili: number | undefined = undefined
  /** Experience inside the level. */
  ud_uexp: number | undefined = undefined
  /** Paid coins of some channels. */
  ud_zjb: number | undefined = undefined
  /** Market coins. */
  ud_xgb: number | undefined = undefined

  /** The amount of the currency of that itemtype. */
  get_currency(kind: number | string): number | undefined {
    const field = FIELDS[Number(kind)]
    return field && this[field]
  }
}

const FIELDS: Record<number, 'ud_coin' | 'ud_dia' | 'ud_tili' | 'ud_uexp' | 'ud_zjb' | 'ud_xgb'> = {
  [itemtype.YINBI]: 'ud_coin',
  [itemtype.YBAO]: 'ud_dia',
  [itemtype.TILI]: 'ud_tili',
  [itemtype.NWJY]: 'ud_uexp',
  [itemtype.ZIJIN]: 'ud_zjb',
  [itemtype.XGB]: 'ud_xgb',
}
