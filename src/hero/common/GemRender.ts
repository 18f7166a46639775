import { AttrTools } from '#core/battle/AttrTools'
import { get_gem_lv } from '#core/battle/power/sources/gems'
import { seats } from '#core/battle/power/sources/seats'
import { itemtype } from '#core/names/items'
import type { TouchEvent } from '#engine/display/TouchEvent'
import type { GemRecord } from '#hero/state/gems/record'
import { on_hold } from '#ui/base/on_hold'
import { row } from '#ui/base/view'
import { oz_grayfy } from '#ui/buttons/grey'
import { set_tishi } from '#ui/buttons/red_dot'
import type { ItemCellData } from '#ui/cells/ItemCellData'
import { quality_of } from '#ui/cells/quality'
import skin from './GemRender.skin.xml'

export interface GemCell {
  /** Nothing in an empty slot. */
  gem?: GemRecord | undefined
  /** In the place of a gem. */
  thing?: ItemCellData
  word?: string
  /** By default the gem's wearer is shown. */
  no_wearer?: boolean
  /** Its seats are shown below it, and its attributes in the place of its picture. */
  seats?: boolean
  attributes?: boolean
  chosen?: boolean
  /** It is the one that is looked at. */
  framed?: boolean
  grey?: boolean
  dot?: unknown
  tapped?(cell: GemRender): void
  held?(): void
  /** A tap on its seats; without this it is one on the gem. */
  seats_tapped?(): void
}

const EMPTY_SEAT = 'cell-empty_png'

const attribute_lines = (gem: GemRecord): string =>
  Object.entries(AttrTools.arr2prop(get_gem_lv(gem)))
    .map(([key, value]) => `${AttrTools.getAttrName(key)}${AttrTools.attrshow(key, value)}`)
    .join('\n')

/** A gem, or a slot for one, and a word below it. */
export class GemRender extends row(skin)<GemCell> {
  override init_render(): void {
    on_hold(this, () => this.data?.held?.())
    this.oz_evter(this, 'touchTap', () => this.data?.tapped?.(this))
    this.oz_evter(this.seat_g, 'touchTap', (event: TouchEvent) => {
      if (!this.data?.seats_tapped) return
      event.stop()
      this.data.seats_tapped()
    })
  }

  override oz_dataChanged(): void {
    const {
      gem,
      thing,
      word = '',
      no_wearer,
      chosen = false,
      framed = chosen,
      grey = false,
      dot,
      attributes,
      seats: seated,
    } = this.data ?? {}
    this.face.visible = !!gem
    this.free_g.visible = !gem && !thing
    this.thing.visible = !!thing
    if (thing) this.thing.data = thing
    if (gem) this.face.set_data(no_wearer ? { ...gem, mid: 0 } : gem, dot)
    this.word_t.text = word
    this.ring_p.visible = framed
    this.tick_p.visible = chosen
    this.attr_g.visible = !!attributes
    if (gem && attributes) this.attr_t.text = attribute_lines(gem)
    this.seat_g.visible = !!seated
    if (gem && seated) this.draw_seats(gem)
    oz_grayfy(this.face_g, !grey)
    set_tishi(this.face_g, dot)
  }

  private draw_seats(gem: GemRecord): void {
    const held = seats(gem)
    for (const [place, picture] of [this.seat0_p, this.seat1_p, this.seat2_p, this.seat3_p].entries()) {
      const { j_id = 0, lock = true } = held[place] ?? {}
      picture.present = !lock
      picture.source = j_id ? `cell-${quality_of(itemtype.ZHENBAO, j_id)}_png` : EMPTY_SEAT
    }
  }
}
