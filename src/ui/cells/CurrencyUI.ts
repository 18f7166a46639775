import { AppConfig } from '#core/config/AppConfig'
import { itemtype } from '#core/names/items'
import { Tools } from '#core/tools/Tools'
import type { TouchEvent } from '#engine/display/TouchEvent'
import type { Picture } from '#engine/pictures/Picture'
import type { Color } from '#engine/text/look'
import { ItemNumMediator } from '#ui/base/ItemNumMediator'
import { widget } from '#ui/base/view'
import { stretched } from '#ui/buttons/picture_key'
import { amount_text } from './amounts'
import skin from './CurrencyUI.skin.xml'
import { type Currency, find_currency } from './currencies'
import type { ItemNumOptions } from './ItemNumUI'

interface CurrencyLook {
  /** Pictures of the ground, with its grid, and of the button for more. */
  bg?: string
  s9?: Picture['scale9Grid']
  add_bg?: string
  /** Colour of the number. */
  tc?: Color
}

const CHIP = 'chip_png'
/** Long numbers are written smaller, and things then in ten thousands, before the bar grows into its neighbour. */
const SIZE = 26
const SMALLEST = 18
const TEN_THOUSAND = 10_000

/** Where the icon tells what it is, and only the rest of the bar leads to more. */
const TELLING: readonly string[] =
  'MainScreen XXiuNewScreen ActyLBScreen BYScreen WSFScreen PickScreen SweetMainScreen JJCKuaFu5MainScreen XBSScreen TeamFishScreen FishScreen Acty533Screen'.split(
    ' ',
  )

/**
 * How much the player has of a currency or an item, always up to date, and the way to more of it. Its state says of what:
 * "ybi" "ybao" "tili" "hsbi" "jzbi" "fhb", or kind and id as "4|617".
 */
export class CurrencyUI extends widget(skin) {
  /** Leads to more in place of the usual way. */
  on_add: (() => void) | undefined

  private wants_add = false
  private shown: Currency | undefined

  override pre_init(): void {
    this.oz_mediator(new ItemNumMediator(this))
    this.oz_evter(this.icon_p, 'touchTap', this.icon_click)
    this.oz_evter(this, 'touchTap', this.btn_click)
    this.draw()
  }

  /** A state, or a thing with the looks of its bar. */
  set_data(state: string | ItemNumOptions, { add = false }: { add?: boolean } = {}): void {
    const thing = typeof state === 'string' ? null : state
    this.currentState = thing ? `${thing.type}|${thing.id}` : String(state)
    this.wants_add = thing?.add ?? add
    if (thing?.width) this.minWidth = thing.width
    if (thing) this.reset_component({ bg: thing.bg, s9: thing.scale9Grid, add_bg: thing.add_res, tc: thing.color })
    this.when_ready(() => this.draw())
  }

  reset_component({ bg, s9, add_bg, tc }: { [K in keyof CurrencyLook]?: CurrencyLook[K] | undefined } = {}): void {
    this.when_ready(() => {
      if (bg) {
        this.di_p.source = stretched(bg, CHIP)
        this.di_p.scale9Grid = s9 ?? null
      }
      if (add_bg) this.add_b.set_ssres(add_bg)
      if (tc !== undefined) this.num_t.textColor = tc
    })
  }

  fresh_currency(): void {
    const { shown, num_t } = this
    if (!shown) return
    const count = Tools.get_item_num(shown.id, shown.type)
    num_t.text = shown.text(count)
    num_t.size = SIZE
    const room = this.minWidth - Number(num_t.left) - Number(num_t.right)
    if (num_t.textWidth > room) num_t.size = Math.max(SMALLEST, Math.floor((SIZE * room) / num_t.textWidth))
    if (num_t.textWidth > room && shown.type === itemtype.ITEM) num_t.text = amount_text(count, TEN_THOUSAND)
  }

  fresh_cview(): void {
    this.fresh_currency()
  }

  show_tip(): void {
    if (this.shown) Tools.show_tip(this, { id: this.shown.id, type: this.shown.type })
  }

  btn_click(): void {
    const { shown } = this
    if (!shown) return
    if (!this.add_b.visible) this.show_tip()
    else if (this.on_add) this.on_add()
    else if (shown.more) shown.more()
    else Tools.pop_view('GetWayView', { type: shown.type, id: shown.id })
  }

  private icon_click(event: TouchEvent): void {
    if (!TELLING.includes(AppConfig.CURR_SCENE_ID) && !Tools.check_view_state('YXDKSZJAlert', 'alert')) return
    event.stop()
    this.show_tip()
  }

  private draw(): void {
    const shown = find_currency(this.currentState)
    this.shown = shown
    this.add_b.visible = !!shown && (this.wants_add || shown.add())
    if (!shown) return
    this.icon_p.source = shown.icon ?? Tools.get_item_res(shown.type, shown.id)
    this.num_t.right = this.add_b.visible ? 42 : 16
    this.fresh_currency()
  }
}
