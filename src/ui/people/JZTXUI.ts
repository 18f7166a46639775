import type { Num } from '#core/names/messages/fields'
import { widget } from '#ui/base/view'
import skin from './JZTXUI.skin.xml'

const FIRST_BADGE = 1

/** A guild's badge in its frame. */
export class JZTXUI extends widget(skin) {
  /** Without a frame the second id is 0, below it, or left out. */
  set_data(badge: Num, frame: Num = 0): void {
    this.when_ready(() => {
      this.badge_p.source = `jzhz${Number(badge) || FIRST_BADGE}_png`
      this.frame_p.source = Number(frame) > 0 ? `jztxk${frame}_png` : ''
    })
  }
}
