/*
 * Shows one building of a city: its level, what the next level adds and what it costs, and in the
 * flower city also the flowers to plant there. The popup is opened with a unit, but each refresh
 * looks the building up again in Acty533Proxy, so that a raise or a planting shows. Raising and
 * planting only send requests; nothing is changed here.
 */
import { prosperity_of } from '#core/battle/power/sources/cities'
import { retrv } from '#core/facade/proxies'
import { by_steps } from '#core/growth/ladder'
import { itemtype } from '#core/names/items'
import { OZ_NETS } from '#core/names/nets'
import { ApiTool } from '#core/tables/ApiTool'
import { Lang } from '#core/tables/Lang'
import { Tools } from '#core/tools/Tools'
import { popup } from '#ui/base/view'
import { house_picture } from '../common/city_pictures'
import { CITIES, FLOWER_CITY, raise_cost } from '../state/cities/rules'
import { type CityUnit, units_of } from '../state/cities/units'
import skin from './Acty540BuildUpAlert.skin.xml'
import { FlowerRender } from './FlowerRender'

export class Acty540BuildUpAlert extends popup(skin)<CityUnit> {
  static override readonly oz_support = () => ['api.city_cig']

  override init_view_by_type(): void {
    this.flower_list.renderer = FlowerRender
    // Only the flower city shows flower_g as well, and there the step panel takes its 'low' state.
    if (this.adata.map_id === FLOWER_CITY) this.step_ui.currentState = 'low'
    this.fresh_cview()
  }

  /** The building as it is by now. */
  private get unit(): CityUnit {
    // The opening data serves for finding the building by map and id. It is also the fallback when
    // the city has no table row or the building isn't among its units.
    const { map_id, id } = this.adata
    const map = ApiTool.getAPINode('CITYMAP', { id: map_id })
    const units = map ? units_of(map, retrv('Acty533Proxy').userMapData[map_id]) : []
    return units.find((unit) => unit.id === id) ?? this.adata
  }

  override fresh_cview(): void {
    const { unit } = this
    const { id, lv, max_level, map_id, type, flower } = unit
    const level = (value: number): string => `${value}${Lang.ji}`
    // Reckons the prosperity of this building alone, at the given level and with its present
    // flower, so the two numbers compared differ by the level only.
    const worth = (value: number): number => prosperity_of({ [id]: { level: value, flower } })
    const at_top = lv >= max_level
    this.alert_title_t.text = Lang.city_kinds[type] ?? ''
    this.house_p.source = house_picture(unit)
    // At level 5 of 10 it compares 5 with 6; at level 10 both the next name and the next value are
    // undefined.
    this.compare_ui.set_data({
      of: id,
      names: [level(lv), at_top ? undefined : level(lv + 1)],
      lines: [{ name: Lang.sh22, now: worth(lv), next: at_top ? undefined : worth(lv + 1) }],
    })
    this.step_ui.set_data({
      level: lv,
      ladder: by_steps(max_level, (from) => {
        // A level without a cost gives an empty step, not a missing one.
        const cost = raise_cost(id, from)
        return cost ? [cost] : []
      }),
      request: () => ({ t: OZ_NETS.CS_ZC_UP, act_id: CITIES, map_id, build_id: id }),
    })
    this.flower_g.present = map_id === FLOWER_CITY
    if (map_id === FLOWER_CITY) this.list_flowers(unit)
  }

  private list_flowers({ id: build_id, map_id, flower }: CityUnit): void {
    // The planted flower stays in the list even when she has none of it left, so that it can be
    // shown as planted.
    const owned = ApiTool.getAPI('CITYFLOWER').filter(
      ({ id }) => id === flower || Tools.get_item_num(id, itemtype.ITEM),
    )
    // With nothing owned or planted, the whole table is listed instead of an empty space.
    this.flower_list.data = (owned.length ? owned : ApiTool.getAPI('CITYFLOWER')).map(({ id }) => ({
      id,
      planted: id === flower,
      // Runs when the row calls it, not while the list is built.
      plant: () => Tools.cs_data({ t: OZ_NETS.CS_ZC_SET_FLOWER, act_id: CITIES, map_id, build_id, flower_id: id }),
    }))
  }
}
