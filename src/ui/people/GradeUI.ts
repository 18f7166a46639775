import { retrv } from '#core/facade/proxies'
import type { Id } from '#core/Main'
import { itemtype } from '#core/names/items'
import { get_item_res } from '#core/tools/things'
import { widget } from '#ui/base/view'
import { decorate } from './decorate'
import skin from './GradeUI.skin.xml'

const PLAIN = 11001

/** The frame of a player's level with the level. */
export class GradeUI extends widget(skin) {
  set_data(id: Id): void {
    this.when_ready(() => decorate(this.grade_p, this.grade_g, get_item_res(itemtype.GRADE_FRAME, Number(id) || PLAIN)))
    this.set_level()
  }

  /** Without a level the player's own. */
  set_level(level: Id = retrv('GameProxy').user_lv): void {
    this.when_ready(() => {
      this.level_t.text = String(level)
    })
  }
}
