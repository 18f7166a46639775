import { retrv } from '#core/facade/proxies'
import { itemtype } from '#core/names/items'
import { OZ_NETS } from '#core/names/nets'
import { Lang } from '#core/tables/Lang'
import { Tools } from '#core/tools/Tools'
import { view } from '#ui/base/view'
import { CurrencyUI } from '#ui/cells/CurrencyUI'
import type { Ware } from '#ui/trade/exchange'
import type { Shelf, TradeRow } from '#ui/trade/ShopUI'
import { WareRender } from '#ui/trade/WareRender'
import { address_of, type GiftChannel } from '../state/gifts/channels'
import { type GiftMember, RECEIVED, SENT } from '../state/gifts/Gifts'
import { GiftMemberRender } from './GiftMemberRender'
import { GiftRender } from './GiftRender'
import skin from './GiftScreen.skin.xml'

const SHOP = 0
const MEMBERS = 1
const WAITING = 2

/** What a channel's things stand in: a row, how many it takes, the room between two of them, and how wide one is at most. */
const ROW = 664
const MOST = 5
const GAP = 14
const WIDE = 168
const HIGH = 44

/**
 * The gifts of a channel, and what is exchanged for them. Opened with the channel's `CS_JZSZ_RANK`. A subclass names the
 * channel and the wares.
 */
export abstract class GiftScreen<T = Ware, P = undefined> extends view(skin)<P> {
  static override readonly oz_support: (param?: unknown) => readonly string[] = () => [`data.${OZ_NETS.CS_UNION_MLIST}`]

  override fullcover = true

  /** Whom she looks for among the members. */
  private sought: ((member: GiftMember) => boolean) | undefined

  protected abstract readonly channel: GiftChannel | undefined
  protected abstract readonly title: string
  /** The kind of its explanation. */
  protected readonly rules: string | undefined
  /** For packs, or records that are no `Ware` themselves. */
  protected readonly renderer: TradeRow<T> = WareRender

  /** Its tabs: what is exchanged, the members, and what waits for her. */
  protected readonly captions: readonly string[] = Lang.jzjjzl02

  protected abstract shelves(): Shelf<T>[]

  /** The first tab, where that is no exchange: it draws itself into `own_g`. */
  protected show_own?(): void

  override init_view(): void {
    this.title_ui.btitle = this.title
    if (this.rules) this.title_ui.add_sm_btn(this.rules)
    this.oz_evter(this.title_ui, 'touchTap', this.close_self)
    this.oz_evter(this.log_b, 'touchTap', this.open_log)
    this.oz_evter(this.all_b, 'touchTap', this.take_all)
    this.oz_evter(this.find_b, 'touchTap', this.find)
    const items = this.channel?.items ?? []
    const width = Math.min(WIDE, Math.floor(ROW / Math.min(MOST, items.length)) - GAP)
    for (const id of items) {
      const owned = new CurrencyUI()
      owned.when_ready(() => owned.set_data({ type: itemtype.ITEM, id, width }))
      this.owned_g.addChild(owned)
    }
    this.paged.top = Math.ceil(items.length / MOST) * (HIGH + GAP) + GAP
    this.fresh_cview()
  }

  override fresh_cview(): void {
    this.list_tabs()
    const tab = this.tab_ui.selectedIndex
    this.shop.visible = tab === SHOP && !this.show_own
    this.own_g.visible = tab === SHOP && !!this.show_own
    this.gifts_g.visible = tab !== SHOP
    this.all_b.visible = tab === WAITING
    this.all_b.dimmed = !this.waits
    this.find_b.visible = tab === MEMBERS
    this.find_b.label = this.sought ? Lang.filter_all : Lang.guild_search
    this.log_b.label = tab === WAITING ? Lang.acty228_03 : Lang.acty228_02
    if (tab !== SHOP) this.list_gifts()
    else if (this.show_own) this.show_own()
    else this.shop.set_data(this.shelves(), this.renderer)
  }

  /** Is there a gift for her to take? */
  private get waits(): boolean {
    return !!this.channel && retrv('UnionProxy').gifts_of(this.channel).can_get.length > 0
  }

  private list_tabs(): void {
    const data = this.captions.map((txt, type) => ({ txt, type, ts: type === WAITING && this.waits }))
    this.tab_ui.set_list({ data }, () => this.turn())
  }

  private turn(): void {
    this.sought = undefined
    this.fresh_cview()
    this.paged.turn_to(1)
  }

  private list_gifts(): void {
    const { channel, paged } = this
    if (!channel) return
    const members = this.tab_ui.selectedIndex === MEMBERS
    const union = retrv('UnionProxy')
    const renderer = members ? GiftMemberRender : GiftRender
    if (paged.list.renderer !== renderer) {
      // No row gets a record of the other kind.
      paged.list.data = []
      paged.list.renderer = renderer
    }
    paged.empty = members ? Lang.acty228_16 : Lang.acty228_15
    paged.refreshSkin()
    if (members) paged.set_data(union.get_family_zlinfo(channel).filter(this.sought ?? (() => true)))
    else paged.set_data(union.waiting_gifts(channel))
  }

  /** By a part of her name, or by her number; then all again. */
  private find(): void {
    const { channel } = this
    if (this.sought || !channel) {
      this.turn()
      return
    }
    const success = ({ name, type }: { name: string; type: number }): void => {
      const is_sought = (member: GiftMember): boolean =>
        type ? String(member.user_id) === name.trim() : !!member.name?.includes(name)
      if (retrv('UnionProxy').get_family_zlinfo(channel).some(is_sought)) {
        this.sought = is_sought
        this.fresh_cview()
        this.paged.turn_to(1)
      } else Tools.float(Lang.acty238_15)
    }
    Tools.pop_view('SearchView', { success })
  }

  private open_log(): void {
    if (!this.channel) return
    const type = this.tab_ui.selectedIndex === WAITING ? RECEIVED : SENT
    retrv('UnionProxy').gift_log(this.channel, type).forget()
    Tools.pop_view('UnionPVPWheelLogAlert', {
      channel: this.channel,
      type,
      net: [{ t: OZ_NETS.CS_JZSZ_LOG, ...address_of(this.channel), type, page: 1 }],
    })
  }

  private take_all(): void {
    const { channel } = this
    if (!channel) return
    if (this.waits) Tools.cs_data({ t: OZ_NETS.CS_JZSZ_RECV, ...address_of(channel) })
    else Tools.float(Lang.acty228_14)
  }
}
