import { retrv } from '#core/facade/proxies'
import { MODULE_NAME } from '#core/names/modules'
import { Lang } from '#core/tables/Lang'
import { Tools } from '#core/tools/Tools'
import type { ListEvent } from '#engine/kit/ListEvent'
import { widget } from '#ui/base/view'
import type { TabData } from '#ui/controls/TabRender'
import { CONSORTS } from '../state/moving'
import { PALACES } from '../state/seats'
import skin from './PalaceChooseUI.skin.xml'

/** In which palace somebody is to live. It shows once there is more than one; a full one cannot be chosen. */
export class PalaceChooseUI extends widget(skin) {
  /** For the `oz_support` of the view that shows it. */
  static readonly TABLES = ['api.HY_DISTRICT', 'api.PALACEMAIN']

  /** Negative until she has chosen. */
  cur_index = -1
  private type = CONSORTS

  get sel_palace(): number {
    return Math.max(0, this.cur_index)
  }

  override pre_init(): void {
    this.visible = Tools.check_fun_open(MODULE_NAME.yixi, false)
    this.oz_evter(this.tab_ui, 'changing', this.choose)
    this.draw()
  }

  /** The halls of `CONSORTS` or the quarters of `CHILDREN`. */
  set_type(type: number): void {
    this.type = type
    this.when_ready(() => this.draw())
  }

  set_str(hint: string): void {
    this.when_ready(() => {
      this.hint_t.text = hint
    })
  }

  /** Only the hint stays. */
  hide(): void {
    this.when_ready(() => {
      this.tab_ui.present = false
    })
  }

  private draw(): void {
    const palace = retrv('PalaceProxy')
    const consorts = this.type === CONSORTS
    const data = PALACES.slice(0, palace.max_palace_id + 1).map((type) => {
      const { now, max } = consorts ? palace.check_hougong_num(type) : palace.check_hzs_num(type)
      return { type, txt: (consorts ? Lang.yxdbt0 : Lang.yxd26)[type], grey: now >= max }
    })
    this.tab_ui.set_list({ data, width: 124 })
    this.tab_ui.selectedIndex = this.cur_index
  }

  private choose(event: ListEvent<TabData>): void {
    if (event.item?.grey) {
      event.prevent()
      Tools.float(`${event.item.txt}${Lang.yxd50}`)
    } else this.cur_index = event.itemIndex
  }
}
