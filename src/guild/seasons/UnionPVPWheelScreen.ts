/*
 * Puts a wish wheel into a gift screen and asks for the wheel's ranking as the screen opens. A
 * result reaches it through fresh_cview, waits in drawn, and is passed to the wheel by show_own,
 * which then forgets it. Closing leads back to UnionPVP4Screen.
 */
import { WishWheelUI } from '#activity/common/WishWheelUI'
import type { Replies } from '#core/names/messages'
import { OZ_NETS } from '#core/names/nets'
import { Lang } from '#core/tables/Lang'
import { Tools } from '#core/tools/Tools'
import type { Shelf } from '#ui/trade/ShopUI'
import { GiftScreen } from '../common/GiftScreen'
import { address_of, WHEEL_GIFTS } from '../state/gifts/channels'

/** The supply wheel of the saints' season: ten prizes of her choice, and what members give each other of them. */
export class UnionPVPWheelScreen extends GiftScreen<never> {
  static override readonly S_NAME = 'UnionPVPWheelScreen'
  static override readonly oz_support = () => [
    ...GiftScreen.oz_support(),
    'api.ACTY146_AWARD',
    'api.ACTY146_AWARD_COST',
  ]

  protected readonly title = Lang.uniontrail191[0] ?? ''
  protected readonly channel = WHEEL_GIFTS
  protected override readonly captions = Lang.uniontrail191
  private readonly wheel = Object.assign(new WishWheelUI(), { left: 0, right: 0, top: 0, bottom: 0 })
  private drawn: Replies['SC_NEWYEAR_PICK'] | undefined

  override init_view(): void {
    this.own_g.addChild(this.wheel)
    this.title_ui.add_sm_btn('', Lang.uniontrail192)
    super.init_view()
    // address_of adds the fields that tell the server which channel's ranking is wanted.
    Tools.cs_data({ t: OZ_NETS.CS_JZSZ_RANK, ...address_of(WHEEL_GIFTS) })
  }

  /** With a result the wheel turns to it. */
  override fresh_cview(drawn?: Replies['SC_NEWYEAR_PICK']): void {
    // Kept before the base redraws, so that it is there when show_own runs.
    this.drawn = drawn
    super.fresh_cview()
  }

  protected shelves(): Shelf<never>[] {
    // The wheel stands in place of goods, so there are no shelves.
    return []
  }

  protected override show_own(): void {
    this.wheel.fresh_cview(this.drawn)
    // Used once: a later redraw without a result must not turn the wheel to the old one.
    this.drawn = undefined
  }

  override close_self(): void {
    Tools.scene_change('UnionPVP4Screen')
  }
}
