import { itemtype } from '#core/names/items'
import type { Request } from '#core/names/messages'
import { Lang } from '#core/tables/Lang'
import { Tools } from '#core/tools/Tools'
import { MANY } from '#pvp/state/damage_sweeps'
import { popup } from '#ui/base/view'
import { amount_text } from '#ui/cells/amounts'
import skin from './JJCKuaFu3KSAlert.skin.xml'

interface QuickFights {
  /** The most that she has done to this boss, and which part of its life that is, in percent. */
  damage: number
  share: number
  /** Fights that she has left today, and those of them that take nothing. */
  left: number
  free?: number
  /** How many fights count as one of them. */
  as_one?: number
  /** What each of the others takes: an item, unless it says otherwise. */
  ticket: { id: number; num: number; type?: itemtype }
  ask(num: number): Request
}

/** Repeats a fight against a boss without playing it, once or as often as she can, up to ten times. */
export class JJCKuaFu3KSAlert extends popup(skin)<QuickFights> {
  static override readonly S_NAME: string = 'JJCKuaFu3KSAlert'

  override init_view_by_type(): void {
    const { damage, share, left } = this.adata
    const { most } = this
    this.damage_t.text = amount_text(damage)
    this.share_t.text = Tools.format(Lang.dn_share, share.toFixed(2))
    this.left_t.text = `${Lang.kfjjc329}${left}`
    this.one_t.text = Lang.kfjjc331
    this.many_t.text = Tools.format(Lang.quick_fights, most)
    this.one_b.set_price(this.price(1))
    this.many_b.set_price(this.price(most))
    this.many_g.present = most > 1
    this.oz_evter(this.one_b, 'touchTap', () => this.repeat(1))
    this.oz_evter(this.many_b, 'touchTap', () => this.repeat(most))
  }

  /** What she can pay for. */
  private get most(): number {
    const { left, free = 0, as_one = 1, ticket } = this.adata
    return Math.min(MANY, left * as_one, free + Math.floor(Tools.get_item_num(ticket.id, ticket.type) / ticket.num))
  }

  private price(count: number) {
    const { free = 0, ticket } = this.adata
    const paid = Math.max(0, count - free)
    return paid ? { type: ticket.type ?? itemtype.ITEM, id: ticket.id, num: paid * ticket.num } : Lang.p0023
  }

  /** It closes at once, so that a second tap repeats nothing. Whether she may, the server says. */
  private repeat(count: number): void {
    this.close_self()
    Tools.cs_data(this.adata.ask(count))
  }
}
