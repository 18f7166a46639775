/*
 * Shows one tool of the dig with its name, picture, lock and cost. The parts are filled inside
 * when_ready, and a later call also clears a lock or count that no longer applies.
 */
import type { AwardEntry } from '#core/tools/awards'
import { Tools } from '#core/tools/Tools'
import { widget } from '#ui/base/view'
import { oz_grayfy } from '#ui/buttons/grey'
import { colors } from '#ui/theme/colors'
import skin from './DigToolUI.skin.xml'

interface DigTool {
  name: string
  picture: string
  cost: AwardEntry | undefined
  /** What it waits for. */
  lock: string
  /** How many it would help against. */
  count?: number
  /** The one that matters now. */
  urgent?: boolean
}

export class DigToolUI extends widget(skin) {
  set_data({ name, picture, cost, lock, count = 0, urgent = false }: DigTool): void {
    this.when_ready(() => {
      this.name_t.text = name
      this.icon_p.source = picture
      this.face_p.source = urgent ? 'button-primary_png' : 'plate_png'
      this.count_t.text = count ? `×${count}` : ''
      this.lock_t.text = lock
      this.cost_g.visible = !!cost
      oz_grayfy(this.icon_p, !lock)
      // Without a cost the group is hidden, so its parts can keep their old values.
      if (!cost) return
      this.cost_p.source = Tools.get_item_res(cost.type, cost.id)
      this.cost_t.text = `−${cost.num}`
      // For a cost of 2, owning 2 gives ivory and owning 1 gives rose.
      this.cost_t.textColor = Tools.get_item_num(cost.id, cost.type) >= cost.num ? colors.ivory : colors.rose
    })
  }
}
