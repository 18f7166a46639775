import { retrv } from '#core/facade/proxies'
import type { GuideStep } from '#core/guide/steps'
import { OZ_NOTICE } from '#core/names/notices'
import { SOUND_TYPE } from '#core/names/views'
import type { Cell } from '#core/tables/rows/cells'
import { Tools } from '#core/tools/Tools'
import { app } from '#engine/app'
import type { DisplayNode } from '#engine/display/DisplayNode'
import type { Rectangle } from '#engine/display/layout'
import { view } from '#ui/base/view'
import skin from './GuideScreen.skin.xml'
import { Patience } from './Patience'
import { guide_click } from './press'
import { box_in, bring_into_sight, get_guide_point, is_shown, view_of } from './targets'

/** ms between looks at where the control is. */
const INTERVAL = 50
/** The hole is so much larger than the control, in pixels. */
const MARGIN = 6
/** The dark closes in from so far, and how long it takes; a tap beside the hole repeats the end of it. */
const FAR = 160
const NEAR = 40
const CLOSING = 240
/** Around the words. */
const GAP = 20
/** Beyond the column, on stages that are wider or higher. */
const BEYOND = 600

/** On whole pixels of the screen: a line that the dark covers by half would stay bright. */
function on_pixels({ x, y, width, height }: Rectangle): Rectangle {
  const { resolution } = app.renderer
  const whole = (units: number): number => Math.round(units * resolution) / resolution
  return { x: whole(x), y: whole(y), width: whole(width), height: whole(height) }
}

const numbers = (pair: Cell): number[] =>
  String(pair)
    .split('|')
    .map((text) => Number(text) || 0)

/**
 * The mask of the guide: all but one control is dark, and where she is to do something only a tap there counts. It is
 * there as long as a guide runs, and looks after it: what does not come is passed over, and whenever it shows nothing the
 * player is free.
 */
export class GuideScreen extends view(skin) {
  private readonly patience = new Patience()
  private readonly focus = { far: 0 }
  /** The step that is shown, and where its control is; nothing for one that points at no control. */
  private shown: GuideStep | undefined
  private hole: Rectangle | undefined

  override init_view(): void {
    this.touchEnabled = false
    this.oz_evter(this.hole_r, 'touchTap', this.hole_click)
    this.oz_evter(this.cover_r, 'touchTap', this.cover_click)
    this.oz_evter(this.skip_b, 'touchTap', () => retrv('GuideProxy').leave_guide())
    this.oz_interval(this.check, this, INTERVAL)
    this.check()
  }

  /** SHOW_GUIDE and SET_GUIDE_SHOW: something changed, or the mask is not to be seen for a while. */
  set_guide_show(shown = true): void {
    this.patience.hidden = !shown
    this.check()
  }

  private check(): void {
    const guide = retrv('GuideProxy')
    const step = guide.c_step
    const control = step && this.patience.may_show(step) ? this.find(step) : null
    if (step && control) this.show(step, control)
    else this.hide()
    this.patience.check(guide, control !== null)
    this.cover_r.visible = this.mask_g.visible || this.patience.shields
  }

  /** The control; for a step that points at none, its view. */
  private find(step: GuideStep): { node?: DisplayNode } | null {
    const { scene, touchrect } = step
    if (!touchrect || touchrect.startsWith('j|')) return view_of(scene) && {}
    const target = get_guide_point(step)
    if (!target || !is_shown(target.node)) return null
    return target.all ? {} : target
  }

  private show(step: GuideStep, { node }: { node?: DisplayNode }): void {
    if (node) bring_into_sight(node)
    this.hole = node && this.get_guide_pos(node, step)
    this.mask_g.visible = true
    if (this.shown !== step) this.show_step(step)
    this.place()
  }

  /** What reaches to the edge of the screen, or beyond, is framed along that edge. */
  private get_guide_pos(node: DisplayNode, { offset }: GuideStep): Rectangle {
    const { x, y, width, height } = box_in(this, node)
    const [right = 0, down = 0] = numbers(offset)
    // Scenes are higher than the mask where a phone is long.
    const screen = box_in(this, app.stage)
    const left = Math.max(screen.x, Math.round(x + right - MARGIN))
    const top = Math.max(screen.y, Math.round(y + down - MARGIN))
    const end = Math.min(screen.x + screen.width, Math.round(x + right + width + MARGIN))
    const bottom = Math.min(screen.y + screen.height, Math.round(y + down + height + MARGIN))
    return { x: left, y: top, width: Math.max(0, end - left), height: Math.max(0, bottom - top) }
  }

  private hide(): void {
    this.mask_g.visible = false
    this.shown = undefined
  }

  private show_step(step: GuideStep): void {
    const { msg, res, scene, yuyin } = step
    this.shown = step
    // Her companion must be chosen.
    this.skip_b.visible = scene !== 'GuideSelectScreen'
    this.say_g.visible = !!msg
    this.word_t.text = msg
    this.who_p.source = res
    if (yuyin) Tools.notice(OZ_NOTICE.PLAY_MUSIC, { name: yuyin, type: SOUND_TYPE.yuyin })
    this.close_in(FAR)
  }

  private close_in(from: number): void {
    this.oz_remove_tween(this.focus)
    this.focus.far = from
    this.oz_tween(this.focus, { onChange: this.place, onChangeObj: this }).to({ far: 0 }, CLOSING, 'out')
  }

  // Where everything is

  private place(): void {
    const { hole, focus, frame_p } = this
    const { far } = focus
    const middle = { x: this.width / 2, y: this.height / 2, width: 0, height: 0 }
    Object.assign(this.hole_r, hole ?? { x: 0, y: 0, width: this.width, height: this.height })
    const { x, y, width, height } = on_pixels(
      hole ? { x: hole.x - far, y: hole.y - far, width: hole.width + 2 * far, height: hole.height + 2 * far } : middle,
    )
    const right = this.width + 2 * BEYOND
    const end = this.height + BEYOND
    this.above_r.x = -BEYOND
    this.above_r.y = -BEYOND
    this.above_r.width = right
    this.above_r.height = y + BEYOND
    this.below_r.x = -BEYOND
    this.below_r.y = y + height
    this.below_r.width = right
    this.below_r.height = end - y - height
    this.left_r.x = -BEYOND
    this.left_r.y = y
    this.left_r.width = x + BEYOND
    this.left_r.height = height
    this.right_r.x = x + width
    this.right_r.y = y
    this.right_r.width = this.width + BEYOND - x - width
    this.right_r.height = height
    frame_p.x = x
    frame_p.y = y
    frame_p.width = width
    frame_p.height = height
    frame_p.visible = !!hole
    this.more_p.visible = !hole
    this.place_words()
  }

  /** Above the hole, or else below it. */
  private place_words(): void {
    const { hole, word_g, shown } = this
    const [right = 0, down = 0] = numbers(shown?.msg_pos_offset ?? '')
    const { y, height } = hole ?? { y: this.height * 0.7, height: 0 }
    const above = y - GAP - word_g.height
    const top = (above >= GAP ? above : y + height + GAP) + down
    const lowest = this.height - word_g.height - GAP
    word_g.left = GAP + right
    word_g.right = GAP - right
    word_g.y = Math.max(GAP, Math.min(lowest, top))
  }

  // Taps

  private hole_click(): void {
    const step = this.shown
    if (!step) return
    this.hide()
    retrv('GuideProxy').tap_step(step)
    guide_click(step)
    this.check()
  }

  /** Beside the hole: where she has nothing to do but to listen, any tap goes on. */
  private cover_click(): void {
    if (this.shown && !this.shown.through) this.hole_click()
    else this.close_in(NEAR)
  }
}
