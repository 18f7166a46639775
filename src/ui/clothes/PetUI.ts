import { retrv } from '#core/facade/proxies'
import { itemtype } from '#core/names/items'
import { pet_rang } from '#core/names/wardrobe'
import type { ShownPet } from '#core/tools/players'
import { Tools } from '#core/tools/Tools'
import { app } from '#engine/app'
import type { TouchEvent } from '#engine/display/TouchEvent'
import { on_hold } from '#ui/base/on_hold'
import { widget } from '#ui/base/view'
import skin from './PetUI.skin.xml'

/** Of the column in the middle of the stage, in which she stands. */
const WIDTH = 720
/** What of the stage's foot a pet leaves free. */
const FOOT = 49

export const within = (value: number, least: number, most: number): number => Math.max(least, Math.min(most, value))

/** The pet beside a dressed figure. */
export class PetUI extends widget(skin) {
  status: pet_rang | 0 = 0
  private pet_id = 0
  /** Where in the pet the finger holds it. */
  private grip: { x: number; y: number } | null = null
  private movable = false
  private stage_height = 0
  /** Where it stands if there is room. */
  private chosen = { x: 0, y: 0 }

  override pre_init(): void {
    this.oz_fit((height) => {
      this.stage_height = height
      // She becomes larger or smaller as well, and the pet with her.
      app.stage.afterLayout(() => this.move_to(this.chosen.x, this.chosen.y))
    })
  }

  show({ pet_id, position: { x, y, scale } }: ShownPet): void {
    this.pet_id = pet_id
    this.visible = true
    this.pet_g.source = Tools.get_item_res(itemtype.MM, pet_id)
    this.pet_g.scaleX = scale < 0 ? -1 : 1
    this.move_to(x, y)
  }

  hide(): void {
    this.visible = this.fz_g.visible = false
    this.status = pet_rang.jingzhi
  }

  /** From now on a long press lets her drag and turn it. */
  open_move(): void {
    if (this.movable) return
    this.movable = true
    on_hold(this, () => {
      this.fz_g.visible = true
      this.status = pet_rang.move
    })
    this.oz_evter(this.flip_b, 'touchTap', () => {
      this.pet_g.scaleX *= -1
    })
    this.oz_evter(this, 'touchBegin', ({ stageX, stageY }: TouchEvent) => {
      this.grip = this.toLocal(stageX, stageY)
    })
    this.oz_evter(this, 'touchMove', this.drag)
    this.oz_evter(this, 'touchTap', (tap: TouchEvent) => tap.stop())
  }

  /** Its place as the server keeps it: "x|y|scale". */
  get place(): string {
    const usual = retrv('ClothesProxy').get_pet_dft_pos(this.pet_id)
    const x = Math.floor(this.x * Math.max(this.stage_height / 1280, 0.85))
    return [x || usual.x, this.y || usual.y, this.pet_g.scaleX].join('|')
  }

  /** As near as the column allows. */
  move_to(x: number, y: number): void {
    this.chosen = { x, y }
    const { parent } = this
    if (!this.onStage || !parent) {
      this.x = x
      this.y = y
      return
    }
    const { stage } = app
    const left = (stage.width - WIDTH) / 2
    const first = parent.toLocal(left, 0)
    const last = parent.toLocal(left + WIDTH, stage.height - FOOT)
    this.x = Math.round(within(x, Math.min(first.x, last.x), Math.max(first.x, last.x) - this.width))
    this.y = Math.round(within(y, first.y, last.y - this.height))
  }

  private drag({ stageX, stageY }: TouchEvent): void {
    const finger = this.parent?.toLocal(stageX, stageY)
    if (this.fz_g.visible && finger && this.grip) this.move_to(finger.x - this.grip.x, finger.y - this.grip.y)
  }
}
