import { Picture } from '#engine/pictures/Picture'
import { widget } from '#ui/base/view'
import { painted } from '#ui/buttons/picture_key'
import skin from './ScreenbgUI.skin.xml'

type Look = Partial<Picture>

/** From the title to what stands behind it. */
const GAP = 9

/** What lies behind a full screen: the ground, a picture, more pictures on it, and the title. */
export class ScreenbgUI extends widget(skin) {
  override pre_init(): void {
    this.touchChildren = false
  }

  /** An empty one leaves the title as it is. */
  set_title(text: string): void {
    this.when_ready(() => {
      if (text) this.title.text = text
    })
  }

  set_bg(key: string, look?: Look): void {
    this.when_ready(() => void Object.assign(this.bg, { source: key }, look))
  }

  /** Further pictures, from back to front. */
  set_bg_arr(looks: readonly Look[]): void {
    this.when_ready(() => {
      for (const look of looks) this.addChildAt(Object.assign(new Picture(), look), this.group.zIndex)
    })
  }

  /** An owner's ground by its number; the theme's own where there is none. */
  change_bg_colour(ground: number): void {
    const key = painted(`zhezhao${ground}`)
    if (key) this.set_bg(key)
  }

  /** From the left edge to the place behind the title. */
  cal_sm_loc(): number {
    return this.title.x + this.title.width + GAP
  }
}
