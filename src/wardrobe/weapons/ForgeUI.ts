/*
 * Shows one forge: the weapon, its price, a bar and a countdown. `set_data` waits until the skin
 * is ready and then draws; from there the countdown moves the bar by itself and calls `done` when
 * the time is over.
 */
import { sum } from '#core/growth/cost'
import { itemtype } from '#core/names/items'
import { Lang } from '#core/tables/Lang'
import { Tools } from '#core/tools/Tools'
import { widget } from '#ui/base/view'
import { name_colour } from '../common/WeaponCardUI'
import { type Forge, kind_of } from '../state/weapon_rules'
import skin from './ForgeUI.skin.xml'

const CELL = 88
const WHOLE = 100

/** A kind that could be forged, or that is being forged. */
export class ForgeUI extends widget(skin) {
  /** Its time is over. */
  done: (() => void) | undefined

  override pre_init(): void {
    this.cost.size = CELL
    this.bar.set_res({ max: WHOLE })
  }

  set_data(forge?: Forge): void {
    this.when_ready(() => this.draw(forge))
  }

  /**
   * Without a forge the zeros stand in, which leaves the picture empty.
   */
  private draw({ weapon_id, level, end_time }: Forge = { weapon_id: 0, type: 0, level: 0, end_time: 0 }): void {
    const { name = '', equip_cost, time = 0 } = kind_of(weapon_id) ?? {}
    this.weapon_p.source = weapon_id ? Tools.get_item_res(itemtype.SW, weapon_id) : ''
    this.name_t.text = name
    this.name_t.textColor = name_colour(level)
    this.cost.set_data(sum(equip_cost), { preview: end_time > 0 })
    this.time_t.set_data({
      until: end_time,
      text: (left) => {
        // With 900 of 3600 seconds left the bar stands at 75. The cap of 1 keeps it from falling
        // below 0 when more is left than the table's time.
        this.bar.value = WHOLE * (1 - Math.min(1, left / time))
        return Tools.format(Lang.spaceweapon13, Tools.format_second(left))
      },
      over: end_time ? Lang.weapon_forge_marks[1] : Tools.format(Lang.spaceweapon79, Tools.format_second(time)),
      done: () => this.done?.(),
    })
    // No countdown runs in these cases, so the bar is set here: full for a forge that is over,
    // empty for one not begun.
    if (end_time <= Tools.s_time) this.bar.value = end_time ? WHOLE : 0
  }
}
