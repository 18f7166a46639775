import { itemtype } from '#core/names/items'
import { Lang } from '#core/tables/Lang'
import { Tools } from '#core/tools/Tools'
import { PingbiRender } from '#social/common/PingbiRender'
import type { PlayerRow } from '#social/common/PlayerRowRender'
import { type Action, act } from '#ui/base/act'
import { popup } from '#ui/base/view'
import { personal_title } from '#ui/text/personal_title'
import skin from './PacketAlert.skin.xml'

const AROUND = 640

export interface PacketContent {
  from: string
  wish: string
  /** Who has had something of it, and what, in the order in which they are shown. */
  shares: readonly PlayerRow[]
  /** How many have had something. */
  count: string
  /** What she may do in return. */
  answer?: { label: string; action: Action } | undefined
}

/** What somebody has found in a packet of gold. */
export const gold_text = (amount: number): string => `${Tools.get_item_name(itemtype.YBAO, 0)} ×${amount}`

/** An opened red packet. A subclass says what its parameter means. */
export abstract class PacketAlert<P> extends popup(skin)<P> {
  protected abstract content(): PacketContent

  override init_view_by_type(): void {
    const { from, wish, shares, count, answer } = this.content()
    personal_title(this.alert_title_t, Tools.format(Lang.acty_hb004, from))
    this.desc_t.text = wish
    this.count_t.text = count
    this.sco.maxHeight = this.height - AROUND
    this.list.renderer = PingbiRender
    this.list.data = shares
    this.answer_b.present = !!answer
    this.answer_b.label = answer?.label ?? ''
    this.oz_evter(this.answer_b, 'touchTap', () => act(answer?.action))
  }
}
