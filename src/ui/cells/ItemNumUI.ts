import { find_proxy } from '#core/facade/proxies'
import { OZ_ITEM } from '#core/names/named-items'
import { ApiTool } from '#core/tables/ApiTool'
import type { Cell } from '#core/tables/rows/cells'
import { Tools } from '#core/tools/Tools'
import type { Picture } from '#engine/pictures/Picture'
import type { Color } from '#engine/text/look'
import { ItemNumMediator } from '#ui/base/ItemNumMediator'
import { widget } from '#ui/base/view'
import { picture_key, stretched } from '#ui/buttons/picture_key'
import { colors } from '#ui/theme/colors'
import { amount_text, out_of } from './amounts'
import { find_currency } from './currencies'
import skin from './ItemNumUI.skin.xml'

/** A thing the player owns some of, and how its chip looks. */
export interface ItemNumOptions {
  type?: Cell
  id?: Cell
  /** Before the count; by default the thing's name, "" for nothing. */
  name?: string
  /** At least. */
  width?: number
  color?: Color
  bg?: string
  scale9Grid?: Picture['scale9Grid']
  /** Offset of the icon downwards, and its place from the left. */
  icon_v?: number
  icon_left?: number
  /** There is more to be had: a plus, its picture and its place from the right. */
  add?: boolean
  add_right?: number
  add_res?: string
  /** Offset of the count from the middle. */
  num_h?: number
}

const ENERGY = 120
const CHIP = 'chip_png'
/** From the count to the end of the chip. */
const MARGIN = 16
const BESIDE_PLUS = 44

/** What follows or changes the count of a few things. */
function count_text(id: number, count: number): string {
  if (id === OZ_ITEM.hxhn) return `${count}/${ENERGY}`
  if (id === OZ_ITEM.dsui) return amount_text(count, 1e4)
  if (id !== find_proxy('JFSProxy')?.fuben_item) return amount_text(count)
  const ceiling = ApiTool.getAPINode('VIP', { id: find_proxy('GameProxy')?.user_vip ?? 0 })?.wulin_key_ceiling
  return out_of(count, ceiling)
}

/** A small icon and how many of the thing the player owns, always up to date. */
export class ItemNumUI extends widget(skin) {
  private thing: ItemNumOptions | null = null
  private count = 0

  get type(): Cell | undefined {
    return this.thing?.type
  }

  get id(): Cell | undefined {
    return this.thing?.id
  }

  get num(): number {
    return this.count
  }

  set num(count: number) {
    this.fresh_cview(count)
  }

  override pre_init(): void {
    this.oz_mediator(new ItemNumMediator(this))
    this.oz_evter(this, 'touchTap', this.btn_click)
  }

  /** A thing, or the state of a currency bar. */
  set_data(thing: ItemNumOptions | string): void {
    const currency = typeof thing === 'string' ? find_currency(thing) : null
    this.thing = typeof thing === 'string' ? { type: currency?.type ?? 0, id: currency?.id ?? 0, name: '' } : thing
    this.when_ready(() => this.draw())
  }

  /** Shows the count, by default what the player owns now. */
  fresh_cview(count?: number): void {
    const { type = 0, id = 0, name } = this.thing ?? {}
    if (!this.thing) return
    this.count = count ?? Tools.get_item_num(id, type)
    this.when_ready(() => {
      this.num_t.text = `${name ?? `${Tools.get_item_name(type, id)}：`}${count_text(Number(id), this.count)}`
    })
  }

  btn_click(): void {
    const { type = 0, id = 0, add } = this.thing ?? {}
    if (add) Tools.pop_view('GetWayView', { type: Number(type), id: Number(id) })
    else if (this.thing) Tools.show_tip(this, { type, id })
  }

  private draw(): void {
    const { type = 0, id = 0, width = 0, color = colors.ivory, bg, scale9Grid = null } = this.thing ?? {}
    const {
      icon_v = 0,
      icon_left = -12,
      add = false,
      add_right = 0,
      add_res = 'button-plus_png',
      num_h,
    } = this.thing ?? {}
    this.minWidth = width
    this.diban.source = stretched(bg, CHIP)
    this.diban.scale9Grid = scale9Grid
    this.icon.source = Tools.get_item_res(type, id)
    this.icon.verticalCenter = icon_v
    this.icon.left = icon_left
    this.add.source = picture_key(add_res)
    this.add.visible = add
    this.add.right = add_right
    this.num_t.textColor = color
    this.num_t.right = add ? BESIDE_PLUS : MARGIN
    this.num_t.horizontalCenter = num_h
    this.fresh_cview()
  }
}
