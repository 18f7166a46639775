import type { Cell } from '#core/tables/rows/cells'

/** What a shop buys by itself after a refresh: ids of its table's rows. */
export interface AutoBuyRecord {
  open: boolean
  items: number[]
}

/** The same as the server writes it: ids joined by "|". */
interface SentAutoBuy {
  is_open: Cell | boolean
  allId: Cell
}

export const read_auto_buy = ({ is_open, allId }: SentAutoBuy = { is_open: 1, allId: '' }): AutoBuyRecord => ({
  open: !!Number(is_open),
  items: String(allId ?? '')
    .split('|')
    .map(Number)
    .filter(Boolean),
})

export const write_auto_buy = ({ open, items }: AutoBuyRecord) => ({ is_open: Number(open), allId: items.join('|') })
