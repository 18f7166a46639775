import { item_category, itemtype } from '#core/names/items'
import { Lang } from '#core/tables/Lang'
import type { Cell } from '#core/tables/rows/cells'
import { Tools } from '#core/tools/Tools'
import type { Info } from '#core/tools/things'
import { row } from '#ui/base/view'
import skin from './GiftAlertRender.skin.xml'

/** A thing to choose. The pop-up keeps the counts. */
export interface GiftChoice {
  /** What the pop-up knows it by. */
  id0: Cell
  type: itemtype
  id: Cell
  num: number
  /** The thing's own row. */
  info?: Info
  /** Chosen. */
  show_num?: number
  owned?: number
  /** How many the player is looking for. */
  need?: number
  /** It is recommended. */
  dragon?: unknown
}

const POP_UP = 'GiftAlert'
const CELL = 108
const NOTHING: Info = { name: '' }

/** Description of a thing; that of a jade has its parts between bars. */
const describe = ({ Description = '', Category }: Info): string =>
  Category === item_category.baoyu ? Description.replaceAll('|', '') : Description

/** A choice of a gift pack. What the player does goes to the pop-up, which answers with a new record. */
export class GiftAlertRender extends row(skin)<GiftChoice> {
  override init_render(): void {
    const { num_et } = this
    this.oz_evter(this.left_b, 'touchTap', () => this.data?.show_num && this.ask({ add: -1 }))
    this.oz_evter(this.right_b, 'touchTap', () => this.ask({ add: 1 }))
    this.oz_evter(num_et, 'focusOut', () => this.ask({ value: Math.floor(Number(num_et.text)) || 0 }))
  }

  override oz_dataChanged(): void {
    const { data } = this
    if (!data) return
    const { type, id, num, info = NOTHING, show_num = 0, owned = 0, need, dragon } = data
    const hero = type === itemtype.HERO
    this.equip.data = { type, id, chicun: CELL, ...(hero && { star: Number(info.InitialStars) || 0 }) }
    this.name_t.text = hero ? info.name : `${info.name || id} ×${num}`
    this.desc_t.text = describe(info)
    this.owned_t.text = `${hero && !need ? Lang.p0124 : Lang.p0123}${owned}${need ? `/${need}` : ''}`
    this.num_et.text = show_num
    this.face_p.source = dragon ? 'row-on_png' : 'row_png'
  }

  private ask(change: { add: 1 | -1 } | { value: number }): void {
    Tools.fresh_view({ id: this.data?.id0, ...change }, POP_UP)
  }
}
