/*
 * Draws one honour with its name and level. Badge and frame share one picture component: a badge
 * goes in as its first argument, a frame as its second, with 1 in the badge's place.
 */
import { honour } from '#player/state/honours'
import { widget } from '#ui/base/view'
import skin from './HonourUI.skin.xml'

export interface HonourLook {
  kind: honour
  /** Number of its picture. */
  picture: number
  name: string
  level: string
}

export class HonourUI extends widget(skin) {
  set_data({ kind, picture, name, level }: HonourLook): void {
    this.when_ready(() => {
      if (kind === honour.badge) this.badge_ui.set_data(picture)
      else this.badge_ui.set_data(1, picture)
      this.name_t.text = name
      this.lv_t.text = level
    })
  }
}
