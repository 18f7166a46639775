import type { Attributes, Awards, Cell } from './cells'

export interface SocialRows {
  /** Gifts between friends. */
  FRIENDGIFT: {
    item_id: number
    qmd: number // intimacy of one
    price_type: number
    price: number
    can_buy_vip: number
    vip_limit: number // purchases a week
    broadcast: number // 1: the whole world is told
  }
  /** Weekly tasks of the companion bond. */
  IFWEEKTASK: {
    id: number
    num: number
    qinmi: number
    task_type: string // kind of work, 1 to 8
    type: number // 2 for donation tasks
    task_name: string // with one slot, or an award string naming the item (donation tasks)
    award: Awards
  }
  /** Foods of the companion bond. */
  IF_FOOD: { equip_id: number; full: number; Quality: number; name: string }
  /** Ranking rewards of the companion bond. */
  IF_RANK: { award: Awards }
  /** Submission thresholds of captives. */
  QIUFENGKOUCHU: { id: number; meili: number; dj1: number; dj2: number; dj3: number; dj4: number }
  /** Blessing tiers of the companion bond. */
  SSFBUFF: { qinmi_min: number; att: Attributes }
  /** Texts of system broadcasts. */
  SYSTEMLOG: {
    type: number | string
    str: string
    color: Cell // colour of the text, or keyword colours joined by "#"
  }
}
