import { Tools } from '#core/tools/Tools'
import { layers } from '#core/views/layers'
import { app } from '#engine/app'
import { clock } from '#engine/clock'
import type { DisplayNode } from '#engine/display/DisplayNode'
import type { Rectangle } from '#engine/display/layout'
import type { TouchEvent } from '#engine/display/TouchEvent'
import type { Picture } from '#engine/pictures/Picture'
import type { Label } from '#engine/text/Label'
import { BasicUI } from '#ui/base/BasicUI'
import { stretched } from '#ui/buttons/picture_key'

/** What every tip understands. */
export interface TipData {
  type?: string | number
  /** What it explains. */
  ui?: DisplayNode
  /** A place of the stage, instead of that of `ui`. */
  x?: number
  y?: number
  w?: number
  h?: number
  /** Moves the tip from where it would stand. */
  off_x?: number
  off_y?: number
  /** It stands above. */
  topui?: boolean
  /** It stands right below. */
  underline?: boolean
}

const TOUCHES = ['touchBegin', 'touchEnd', 'touchReleaseOutside'] as const
/** To the edges of the screen. */
const MARGIN = 8
/** From the tail's middle to the nearest end of the tip. */
const TAIL = 30

/** The finger that closed the last tip came down on what the tip explained, and is lifted in this moment. */
const lifted = { ui: undefined as DisplayNode | undefined, time: Number.NaN }

/** Keeps a length within an area that begins at 0. */
const within = (start: number, length: number, area: number): number =>
  Math.max(MARGIN, Math.min(start, area - length - MARGIN))

/**
 * A small panel that explains what the player has touched. It places itself beside that, within the screen, and goes with the
 * next touch; touches on it only count when it scrolls.
 */
export class ImageTip<D extends TipData = TipData> extends BasicUI<D> {
  /** The panel. */
  declare tip_g: DisplayNode
  declare desc_t?: Label
  declare bg?: Picture
  declare tail_p?: Picture
  /** There is more of it than can be seen at once. */
  protected scrolls = false
  /** From the corner of `ui` to the place that the data name: that moves along when she turns the phone. */
  private readonly within_ui = { x: 0, y: 0 }

  override pre_init(): void {
    const { ui, x, y } = this.adata
    // A second tap on the same thing only closes the tip.
    if (ui && ui === lifted.ui && clock.now() === lifted.time) {
      this.remove_self()
      return
    }
    this.init_view_by_type()
    if (ui) {
      const corner = box_of(ui)
      this.within_ui.x = (x ?? corner.x) - corner.x
      this.within_ui.y = (y ?? corner.y) - corner.y
    }
    this.stand()
    for (const type of TOUCHES) app.stage.on(type, this.heard, this, true)
    if (ui) this.oz_evter(ui, 'removedFromStage', this.remove_self)
    this.oz_evter(app.stage, 'resize', this.stand)
  }

  /** Fills it in. */
  init_view_by_type(): void {}

  close_self(): void {
    this.remove_self()
  }

  /** Another ground, if there is such a picture. */
  set_bg(key: string, s9?: Picture['scale9Grid']): void {
    if (this.bg) {
      this.bg.source = stretched(key, `${this.bg.source}`)
      this.bg.scale9Grid = s9 ?? null
    }
  }

  override on_remove(): void {
    for (const type of TOUCHES) app.stage.off(type, this.heard, this, true)
  }

  /** What it explains, in the coordinates of the layer of tips. */
  private get subject(): Rectangle {
    const { within_ui, adata } = this
    const { ui, x = app.stage.width / 2, y = app.stage.height / 2, w, h } = adata
    const box = ui ? box_of(ui) : { x, y, width: 0, height: 0 }
    const place = layers().tip_g.toLocal(box.x + within_ui.x, box.y + within_ui.y)
    return { ...place, width: w ?? box.width, height: h ?? box.height }
  }

  private stand(): void {
    const { tip_g, subject, adata } = this
    const { type, topui = false, underline = false, off_x = 0, off_y = 0 } = adata
    const { width: tip_w, height: tip_h } = tip_g
    const { width: area_w, height: area_h } = layers().tip_g
    const { x, y, width: w, height: h } = subject
    const place = Tools.locate_tip({ x, y, w, h, tip_w, tip_h, type: String(type ?? ''), topui, underline })
    const beside = place.x > 0
    const middle_x = x + w / 2
    const middle_y = y + h / 2
    const left = beside ? place.x : middle_x - tip_w / 2
    // Beside its subject it reaches far enough down or up for the tail to meet it.
    const level = beside && (left >= x + w || left + tip_w <= x)
    const top = level ? Math.min(Math.max(place.y, middle_y + TAIL - tip_h), middle_y - TAIL) : place.y
    this.x = within(left + off_x, tip_w, area_w)
    this.y = within(top + off_y, tip_h, area_h)
    this.point(middle_x - this.x, middle_y - this.y)
  }

  /** Its tail stands on the edge that faces the point, if that is not at a corner. */
  private point(x: number, y: number): void {
    const { tail_p, tip_g } = this
    const { width, height } = tip_g
    if (!tail_p) return
    const along = (at: number, length: number) => at >= TAIL - 1 && at <= length - TAIL + 1
    if (along(x, width) && (y < 0 || y > height)) {
      tail_p.visible = true
      tail_p.x = x
      tail_p.y = y < 0 ? 0 : height
      tail_p.rotation = y < 0 ? 180 : 0
    } else if (along(y, height) && (x < 0 || x > width)) {
      tail_p.visible = true
      tail_p.y = y
      tail_p.x = x < 0 ? 0 : width
      tail_p.rotation = x < 0 ? 90 : -90
    }
  }

  private heard({ type, target }: TouchEvent): void {
    const { ui } = this.adata
    if (!ui?.contains(target)) {
      if (type === 'touchBegin' && !(this.scrolls && this.contains(target))) this.close_self()
    } else if (type !== 'touchBegin') {
      lifted.ui = ui
      lifted.time = clock.now()
      this.close_self()
    }
  }
}

/** Where a node stands on the stage. */
function box_of(node: DisplayNode): Rectangle {
  const a = node.toStage(0, 0)
  const b = node.toStage(node.width, node.height)
  return { x: Math.min(a.x, b.x), y: Math.min(a.y, b.y), width: Math.abs(b.x - a.x), height: Math.abs(b.y - a.y) }
}
