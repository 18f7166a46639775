/*
 * Shows the things in a fruit's pool with their odds, and a bar that pays for draws. `set_data`
 * may come early: the drawing waits until the widget is ready, and then fills list, hint and bar
 * from one row of the pool.
 */
import { get_hero } from '#core/battle/lookup'
import { OZ_NETS } from '#core/names/nets'
import { Lang } from '#core/tables/Lang'
import { odds_text } from '#core/tools/odds'
import { Tools } from '#core/tools/Tools'
import { fruit_pool, keepsake_star, TEN_DRAWS } from '#hero/state/gear/collecting'
import { widget } from '#ui/base/view'
import { GNumRender } from '#ui/cells/GNumRender'
import skin from './FruitPoolUI.skin.xml'

interface Pool {
  fruit_id: number
  /** Only a fruit that she has can be shaken down. */
  locked: boolean
}

/** What can be shaken from a fruit's tree, and how likely each thing is. */
export class FruitPoolUI extends widget(skin) {
  override pre_init(): void {
    this.thing_list.renderer = GNumRender
  }

  set_data(pool: Pool): void {
    this.when_ready(() => this.draw(pool))
  }

  private draw({ fruit_id, locked }: Pool): void {
    // With no row for this fruit the widget stays as it was.
    const row = fruit_pool(fruit_id, keepsake_star)
    if (!row) return
    const { hero_id, keepsake_star: star, cost, award } = row
    // The whole list is needed twice: for the rows, and as the pool against which each thing's
    // odds are worked out.
    const things = Tools.get_award(award)
    this.keeper.set_unit(hero_id, 5)
    this.hint_t.text = Tools.format(Lang.gs33, get_hero(hero_id)?.hero_name, star)
    this.thing_list.data = things.map((thing) => ({
      ...thing,
      chicun: 96,
      width: 124,
      di_size: 22,
      namedi_flow: [{ text: odds_text([thing], things) }],
    }))
    // A locked fruit loses only the drawing controls; its things and odds can still be read.
    this.draw_g.visible = !locked
    this.bar.set_data({
      cost: Tools.get_cost(cost),
      counts: [1, 10],
      // A count of 1 sends type 0, and a count of 10 sends TEN_DRAWS.
      draw: (count) => ({ t: OZ_NETS.CS_FRUIT_SL, fruit_id, type: count > 1 ? TEN_DRAWS : 0 }),
    })
  }
}
