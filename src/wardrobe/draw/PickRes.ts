/*
 * Shows the rewards of a draw after an opening scene and offers to draw again. init_view_by_type
 * hides the result and lets the chest grow; a tap on it makes btn_click play the opening and pass
 * on to herald, which leads to show_things. A repeated draw enters through fresh_cview, which
 * replaces the stored result and goes straight to herald. The rewards are read from last_award of
 * the DataProxy, while the result holds the pool, the kind of draw, the number made and the former
 * wish.
 */
import { retrv } from '#core/facade/proxies'
import { OZ_MARK } from '#core/names/common'
import { itemtype } from '#core/names/items'
import { OZ_NOTICE } from '#core/names/notices'
import { ApiTool } from '#core/tables/ApiTool'
import { Lang } from '#core/tables/Lang'
import { Tools } from '#core/tools/Tools'
import type { TouchEvent } from '#engine/display/TouchEvent'
import { Picture } from '#engine/pictures/Picture'
import type { Award } from '#player/state/data/Awards'
import { RevealAlert, type Reward } from '#ui/alerts/RevealAlert'
import { play_then } from '#ui/base/play_then'
import { styled } from '#ui/theme/styled'
import { DRAWS, GREAT, pool_kind } from '../state/pool_rules'
import { draw_clothes, draw_price, offer_tickets } from './drawing'

interface PickResParam {
  type: pool_kind
  /** Draws made, and the kind that she asked for. */
  frequencies: number
  picktype: number
  /** Her wish before the draw. */
  xinyuan_id: number
}

const CHEST = 300
/** It stands so far above the middle. */
const RISE = 60
const GROW = 350
const SWAY = 700
const GUIDED = 20

const wardrobe = () => retrv('ClothesProxy')

/** What a clothes draw has brought. The first draw comes in a chest, which she opens; a further one lies open. */
export class PickRes extends RevealAlert<PickResParam> {
  static override readonly S_NAME = 'PickRes'
  static override readonly oz_support = () => ['api.pick_cig', 'api.CLOTH', 'api.CLOTH_SUIT_CONFIG']

  private readonly chest = Object.assign(new Picture('thing-chest_png'), { name: 'chest', width: CHEST, height: CHEST })
  private result: PickResParam | undefined
  private closed = true

  override init_view_by_type(): void {
    const { chest, ac_g, rings_g } = this
    this.result = this.adata
    this.exit_b.present = true
    this.exit_b.label = Lang.elfcl03
    styled(this.ok_b, 'primary')
    this.main_g.visible = this.button_g.visible = false
    ac_g.addChild(
      Object.assign(chest, { anchorX: CHEST / 2, anchorY: CHEST / 2, horizontalCenter: 0, verticalCenter: -RISE }),
    )
    this.oz_evter(chest, 'touchTap', this.btn_click)
    // At a height of 1000 the rings come to y 440, raised by the same RISE as the chest.
    Object.assign(rings_g, { x: this.width / 2, y: this.height / 2 - RISE })
    chest.scaleX = chest.scaleY = 0.3
    this.oz_tween(chest)
      .to({ scaleX: 1, scaleY: 1 }, GROW)
      .call(() => {
        this.closed = true
        this.oz_tween(chest, { loop: true }).to({ rotation: 3 }, SWAY).to({ rotation: -3 }, SWAY)
      })
  }

  override fresh_cview(result?: PickResParam): void {
    // A refresh without a result, or with 0 draws, leaves the present result as it is.
    if (!result?.frequencies) return
    this.result = result
    this.herald()
  }

  override btn_click({ currentTarget: tapped }: TouchEvent): void {
    if (this.main_g.visible) {
      // Once results are up, a tap goes to turn_all first and ends there if that returns true.
      // After that the background does nothing, ok_b draws again, and a tap on another part closes
      // the view.
      if (this.turn_all() || tapped === this.bg_rect) return
      if (tapped === this.ok_b) this.again()
      else this.close_self()
    } else if (this.closed) {
      this.closed = false
      play_then(this, 'kaixiang', () => {
        // The sway loops with no end of its own, so it is stopped before the chest is taken away.
        this.oz_remove_tween(this.chest)
        this.chest.removeSelf()
        if (OZ_MARK.IN_GUIDE === GUIDED) Tools.notice(OZ_NOTICE.GET_GUIDE, { sname: PickRes.S_NAME })
        this.herald()
      })
    }
  }

  protected override onRemoved(): void {
    wardrobe().cal_cloth_msg()
    super.onRemoved()
  }

  /** A cloth of six stars is announced before it is shown. */
  private herald(): void {
    // The wishes of the custom pool are consulted whichever pool was drawn from, so a cloth must
    // be listed there and also have the level GREAT to be announced.
    const { wishes } = wardrobe().clothes_pool(pool_kind.custom)
    const great = (id: number) =>
      wishes.some(({ cloth_id }) => cloth_id === id) && ApiTool.getAPINode('CLOTH', { id })?.level === GREAT
    // After a repeated draw the old results are still up; hiding them keeps them out of the
    // announcement and keeps taps from reaching the result branch of btn_click.
    this.main_g.visible = this.button_g.visible = false
    if (this.clothes.some(great)) play_then(this, 'fuyao', () => this.show_things())
    else this.show_things()
  }

  /** Those that she did not have. */
  private get clothes(): number[] {
    const all = retrv('DataProxy').last_award ?? []
    return all.flatMap(({ type, id }) => (Number(type) === itemtype.CLOTH ? Number(id) : []))
  }

  private show_things(): void {
    const { result, clothes } = this
    if (!result) return
    const { type, picktype, frequencies, xinyuan_id } = result
    const count = DRAWS[picktype] ?? 1
    const wished = wardrobe()
      .clothes_pool(type)
      .wishes.find(({ id }) => id === xinyuan_id)?.cloth_id
    // The wished cloth is featured if it came, otherwise the one with the most stars. Levels of 4,
    // 6 and 6 feature the second cloth, since the sort keeps equals in order; toSorted works on a
    // copy, so clothes keeps its order for the calls below.
    const best = clothes.find((id) => id === wished) ?? clothes.toSorted((one, other) => stars(other) - stars(one))[0]
    const things = (retrv('DataProxy').last_award ?? []).map((award): Reward => {
      const { type, id, shuliang: num, cloth_id } = award as Award & { cloth_id?: number }
      // An entry with a cloth_id is shown as that cloth, marked as already owned, instead of as
      // the thing it was turned into.
      if (cloth_id) return { type: itemtype.CLOTH, id: cloth_id, has_get: true }
      return { type, id, num, is_xy: Number(type) === itemtype.CLOTH && Number(id) === best }
    })
    this.main_g.visible = this.button_g.visible = true
    this.ok_b.label = Lang.picknew15[picktype]
    this.reveal(things, this.remark(count > frequencies))
    for (const id of clothes) wardrobe().send_pick_msg(id)
    wardrobe().show_completed(type, clothes)
  }

  private remark(fewer: boolean): string {
    const { type = pool_kind.base, frequencies } = this.result ?? {}
    // Adds up the amounts of entries that carry a cloth_id: 20 and 30 make 50, and a plain item
    // adds nothing. A sum of 0 is falsy, so the filter below drops its line.
    const converted = (retrv('DataProxy').last_award ?? []).reduce(
      (sum, award) => sum + ('cloth_id' in award ? Number(award.shuliang) : 0),
      0,
    )
    return [
      converted && Tools.format(Lang.picknew14, converted),
      fewer && Tools.format(Lang.picknew17, type === pool_kind.custom ? Lang.picknew8 : '', frequencies),
    ]
      .filter(Boolean)
      .join('\n')
  }

  private again(): void {
    const { type = pool_kind.base, picktype = 0 } = this.result ?? {}
    const count = DRAWS[picktype] ?? 1
    const price = draw_price(type, count)
    // With a price of 10 and 7 in hand the lack is 3, and just those 3 are offered; with 12 in
    // hand it is -2 and the draw goes ahead.
    const lack = price.num - Tools.get_item_num(price.id, price.type)
    if (lack > 0) offer_tickets({ ...price, num: lack })
    else draw_clothes(type, count)
  }
}

/**
 * A cloth without a table row counts as 0 stars.
 */
const stars = (id: number): number => ApiTool.getAPINode('CLOTH', { id })?.level ?? 0
