/*
 * Draws one building of the garden list and turns taps on it into a details popup, a dispatch
 * popup or a harvest request. Each new record goes through `building_row`: without a rules row the
 * building counts as not open, and its growth part is hidden. The row changes nothing itself after
 * a harvest; it waits for its list to hand it new data.
 */
import { itemtype } from '#core/names/items'
import type { GardenBuilding } from '#core/names/messages/palace'
import { OZ_NETS } from '#core/names/nets'
import { ApiTool } from '#core/tables/ApiTool'
import { Lang } from '#core/tables/Lang'
import { Tools } from '#core/tools/Tools'
import { row } from '#ui/base/view'
import { oz_grayfy } from '#ui/buttons/grey'
import { set_tishi } from '#ui/buttons/red_dot'
import { out_of } from '#ui/cells/amounts'
import { building_row, is_ripe } from '../state/garden'
import skin from './BuildingRender.skin.xml'

/**
 * Building ids start at 1, so id 2 gives `house-teahouse_png`. The order here must follow the ids.
 */
const HOUSES = ['pavilion', 'teahouse', 'pagoda', 'forge']
export const house_of = (building: number): string => `house-${HOUSES[building - 1]}_png`

/** What the title, the foot and the gap between two rows take of the screen. */
const AROUND = 306
const TALLEST = 540

/** A building of the imperial garden, with what has grown there. Two rows of them fit every screen. */
export class BuildingRender extends row(skin)<GardenBuilding> {
  override init_render(): void {
    this.oz_fit((height) => {
      // On a height of 1136 a row gets (1136 - 306) / 2 = 415; from 1386 on it stays at 540.
      this.height = Math.min(TALLEST, (height - AROUND) / 2)
    })
    this.oz_evter(this.house_g, 'touchTap', () => this.visit())
    this.oz_evter(this.send_b, 'touchTap', () => this.data && Tools.pop_view('YHYuanZpAlert', this.data.building))
    this.oz_evter(
      this.harvest_b,
      'touchTap',
      () => this.data && Tools.cs_data({ t: OZ_NETS.CS_YHYUAN_LQ, building: this.data.building }),
    )
  }

  override oz_dataChanged(): void {
    const { data: garden } = this
    if (!garden) return
    const { building: id, level, award_num, award_time: until } = garden
    const rules = building_row(garden)
    this.house_p.source = house_of(id)
    oz_grayfy(this.house_p, !!rules)
    this.name_t.text = ApiTool.getAPINode('YHYUAN', { id })?.name ?? ''
    this.level_t.text = rules ? `${level}${Lang.ji}` : Lang.garden_not_open
    this.growth_g.visible = !!rules
    this.house_g.touchEnabled = !!rules
    // Nothing below can be filled in without rules; the hidden growth part keeps what it showed
    // before.
    if (!rules) return
    // Growth comes in fractions, but whole pieces count: 3.7 is shown as 3, and below 1 the
    // harvest button is dimmed.
    const num = Math.floor(award_num)
    const max = rules.max_num
    this.flower_p.source = Tools.get_item_res(itemtype.ITEM, rules.item_id)
    this.num_bar.max = max
    this.num_bar.value = Math.min(num, max)
    this.num_bar.text = out_of(num, max)
    // An `award_time` of 0 means that nothing more is awaited, and the line then says that the
    // building is full.
    this.time_t.set_data({ until, text: Lang.garden_next, over: until ? '' : Lang.garden_full })
    this.harvest_b.dimmed = num < 1
    set_tishi(this.harvest_b, is_ripe(garden))
  }

  private visit(): void {
    if (this.data) Tools.pop_view('YHYuanAlert', this.data.building)
  }
}
