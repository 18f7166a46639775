/*
 * Draws one kind of building with its price and lets her build or raise it. The row sends nothing
 * itself: it picks the fitting unit among those of its type and hands it to the build or raise
 * callback that came with its data. What stands in the way is told in a floating text instead.
 */
import { known_lack } from '#core/growth/cost'
import { itemtype } from '#core/names/items'
import { OZ_ITEM } from '#core/names/named-items'
import type { Row } from '#core/tables/ApiTool'
import { Lang } from '#core/tables/Lang'
import { Tools } from '#core/tools/Tools'
import { row } from '#ui/base/view'
import { oz_grayfy } from '#ui/buttons/grey'
import { colors } from '#ui/theme/colors'
import { house_picture } from '../common/city_pictures'
import { missing_hero } from '../common/missing_hero'
import { raise_cost } from '../state/cities/rules'
import type { CityUnit } from '../state/cities/units'
import skin from './Acty540OptRender.skin.xml'

interface CityOption {
  row: Row<'CITYCOST'>
  map_id: number
  map_unlock: boolean
  /** All buildings of the city. */
  units: readonly CityUnit[]
  build(unit: CityUnit): void
  raise(unit: CityUnit): void
}

/** A kind of building: she puts up the next one, or raises the highest that can be raised. */
export class Acty540OptRender extends row(skin)<CityOption> {
  override init_render(): void {
    this.energy_p.source = Tools.get_item_res(itemtype.ITEM, OZ_ITEM.shzl)
    this.oz_evter(this.build_b, 'touchTap', this.put_up)
    this.oz_evter(this.raise_b, 'touchTap', this.raise)
  }

  override oz_dataChanged(): void {
    if (!this.data) return
    const { row: option, map_id } = this.data
    const hero = missing_hero(option.hero_id)
    // A sample unit, made up for the picture alone: each kind is shown as a house of level 3,
    // whatever she has built.
    const shown = { id: 1, map_id, type: option.type, lv: 3, max_level: 5, flower: 0 }
    this.name_t.text = Lang.city_kinds[option.type] ?? ''
    this.house_p.source = house_picture(shown)
    this.cost_t.text = `−${option.jl_cost}`
    this.cost_t.textColor = Tools.get_item_num(OZ_ITEM.shzl) >= option.jl_cost ? colors.gold : colors.rose
    this.lock_t.text = hero ? Tools.format(Lang.zdtz015, hero) : ''
    this.raise_b.visible = !hero
    // Dimming is only a look here; the tap still arrives, and put_up answers it with a text about
    // the hero.
    this.build_b.dimmed = !!hero
    this.house_p.visible = !hero
    oz_grayfy(this.house_p, !hero)
  }

  private get own(): readonly CityUnit[] {
    const { units = [], row: option } = this.data ?? {}
    return units.filter(({ type }) => type === option?.type)
  }

  private put_up(): void {
    if (!this.data) return
    const { row: option, map_unlock } = this.data
    // Level 0 marks a free lot, and the first one in the order of units is taken.
    const free = this.own.find(({ lv }) => !lv)
    if (missing_hero(option.hero_id)) Tools.float(Lang.beast18)
    else if (!map_unlock) return
    else if (Tools.get_item_num(OZ_ITEM.shzl) < option.jl_cost) Tools.float(Lang.kg003)
    else if (free) this.data.build(free)
    else Tools.float(Lang.sh24)
  }

  private raise(): void {
    // Free lots and units without a raise_cost drop out; the rest stay, marked by whether she can
    // pay, so that the text below can tell the two failures apart.
    const growing = this.own.flatMap((unit) => {
      const cost = unit.lv ? raise_cost(unit.id, unit.lv) : undefined
      return cost ? { unit, paid: !known_lack([cost]) } : []
    })
    // With levels 2, 4 and 5, of which only the 5 is too dear, the 4 is chosen.
    const [highest] = growing.filter(({ paid }) => paid).sort((one, other) => other.unit.lv - one.unit.lv)
    // If something could grow but nothing is affordable, yhy075 is shown; if nothing can grow at
    // all, sh25.
    if (highest) this.data?.raise(highest.unit)
    else Tools.float(growing.length ? Lang.yhy075 : Lang.sh25)
  }
}
