import { is_guided } from '#core/guide/new_player'
import { OZ_NETS } from '#core/names/nets'
import { OZ_NOTICE } from '#core/names/notices'
import { Lang } from '#core/tables/Lang'
import { Tools } from '#core/tools/Tools'
import type { DisplayNode } from '#engine/display/DisplayNode'
import { Button } from '#engine/kit/Button'
import { Picture } from '#engine/pictures/Picture'
import { widget } from '#ui/base/view'
import { styled } from '#ui/theme/styled'
import type { HuDongInterface } from '../common/HuDongInterface'
import skin from './Interlude.skin.xml'

/** The middle of `ef_g`. */
export const X = 360
export const Y = 430

/** What the small scenes share. Each is made with the number of times that its dialogue has shown it before. */
export abstract class Interlude extends widget(skin)<number> implements HuDongInterface {
  protected abstract readonly scene: string
  protected abstract play(): void

  fresh_pop(): void {
    this.when_ready(() => {
      this.bg_p.source = this.scene
      this.blink(this.hint_t, 0.5)
      this.play()
    })
  }

  /** Puts something into the scene. It takes no taps until it is asked to. */
  protected put<T extends DisplayNode>(node: T, look: Partial<T>): T {
    return this.ef_g.addChild(Object.assign(node, { touchEnabled: false }, look))
  }

  /** A picture that stands, turns and grows about its middle. */
  protected prop(source: string, x: number, y: number, width: number, height = width): Picture {
    return this.put(new Picture(source), { x, y, width, height, anchorX: width / 2, anchorY: height / 2 })
  }

  protected appear(node: DisplayNode, ms = 300, after = 0) {
    node.alpha = 0
    return this.oz_tween(node).wait(after).to({ alpha: 1 }, ms)
  }

  protected blink<T extends DisplayNode>(node: T, alpha = 0.4): T {
    this.oz_tween(node, { loop: true }).to({ alpha }, 1000).to({ alpha: 1 }, 1000)
    return node
  }

  protected hint(text = ''): void {
    this.hint_t.text = text
    this.hint_g.visible = !!text
  }

  /** Waits for one tap on the target. */
  protected on_tap(target: DisplayNode, name: string, hint: string, next: () => void): void {
    target.name = name
    target.touchEnabled = true
    this.hint(hint)
    this.oz_evter(target, 'touchTap', () => {
      target.touchEnabled = target.touchChildren = false
      this.hint()
      next()
    })
  }

  protected choose(labels: readonly string[], next: (chosen: number) => void): void {
    for (const [place, label] of labels.entries()) {
      const button = Object.assign(styled(new Button(), 'secondary'), { label, name: `fun${place + 1}_b` })
      this.oz_evter(this.opt_g.addChild(button), 'touchTap', () => {
        this.opt_g.visible = false
        next(place)
      })
    }
  }

  protected end_on_tap(no_black = false, hint: string = Lang.interlude_on): void {
    this.on_r.visible = true
    this.on_tap(this.on_r, 'on_r', hint, () => this.finish(no_black))
  }

  /** Counts that a new player has come this far. */
  protected record(yd_id: number): void {
    if (is_guided()) Tools.cs_data({ t: OZ_NETS.CS_GUIDE_RECORD, yd_id: String(yd_id) })
  }

  protected finish(no_black = false): void {
    Tools.notice(OZ_NOTICE.AVG_HUDONG, no_black ? { no_black } : undefined)
  }
}
