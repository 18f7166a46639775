import { type Price, sum } from '#core/growth/cost'
import { choices, type Slot, UNCHOSEN } from '#core/tools/packs'
import { Tools } from '#core/tools/Tools'
import { row } from '#ui/base/view'
import skin from './Acty146PoolRender.skin.xml'

export interface PoolCellData extends Partial<Slot> {
  /** A fixed prize, in place of a choice. */
  award?: Price
  /** A tap tells what the prize is, and does not open the choice. */
  item_tip?: boolean
  /** Edge of the cell. */
  chicun?: number
  /** Asks her to choose. */
  tip?: boolean
  /** The first pool is marked as the great prize. */
  hasbig?: boolean
  /** It has been claimed. */
  ylqu?: boolean
  no_num?: boolean
}

const EDGE = 120
const BEAT = 800

/** A prize of a pool or of a pack's slot. */
export class Acty146PoolRender extends row(skin)<PoolCellData> {
  override init_render(): void {
    this.oz_evter(this, 'touchTap', this.choose)
    this.oz_tween(this.add_g, { loop: true }).to({ alpha: 0.5 }, BEAT).to({ alpha: 1 }, BEAT)
    const { y } = this.tip_g
    this.oz_tween(this.tip_g, { loop: true })
      .to({ y: y - 10 }, BEAT)
      .to({ y }, BEAT)
  }

  override oz_dataChanged(): void {
    const { api = {}, pool = 1, idx = UNCHOSEN, award, chicun = EDGE, ...marks } = this.data ?? {}
    const { item_tip = false, no_num = false, tip = false, hasbig = false, ylqu } = marks
    const [prize] = sum(award ?? choices({ api, pool })[idx])
    this.width = chicun
    this.height = chicun
    this.body_g.scaleX = chicun / EDGE
    this.body_g.scaleY = chicun / EDGE
    if (prize)
      this.cell.data = {
        ...prize,
        no_tips: !item_tip,
        no_num,
        has_get: ylqu,
        label_size: Math.max(22, (19 * EDGE) / chicun),
      }
    this.cell.visible = !!prize
    this.empty_p.visible = !prize
    this.add_g.visible = !prize && !item_tip
    this.change_g.visible = !!prize && !item_tip
    this.big_g.visible = hasbig && api.pool === 1
    this.tip_g.visible = tip
  }

  protected open(cell: PoolCellData): void {
    Tools.pop_view('Acty146Sel', cell)
  }

  private choose(): void {
    if (this.data && !this.data.item_tip) this.open(this.data)
  }
}
