/*
 * Applies supplies that the server has granted to a hero. Those that restore change her condition
 * at once, and the others are counted in `add_pro` for her next battle.
 */
import { retrv } from '#core/facade/proxies'
import type { Replies } from '#core/names/messages'
import { answer } from '#core/net/answer'
import { ApiTool } from '#core/tables/ApiTool'
import { fronts } from '#core/tools/fronts'
import { restored, restores } from '../tower_rules'
import { supply_use } from './outcomes'

/** What the squad has been given on its way. */
export class Supplies {
  tower_bji = answer<'SC_TOWER_BJI'>({
    [supply_use.bad]: 'err01',
    [supply_use.done]: (reply, { request }) => this.#given(reply, Number(request.id)),
    [supply_use.full]: 'p0017',
    [supply_use.short]: 'jf017',
  })

  #given({ supply_id, item_s }: Replies['SC_TOWER_BJI'], hero_id: number): void {
    const { team_data, add_pro } = retrv('PickStarProxy')
    const hero = team_data[hero_id]
    // A hero outside the squad gets nothing, and the bag is not touched either.
    if (!hero || !supply_id || !item_s) return
    for (const { item_id, num } of item_s) retrv('PackProxy').set_item_num(item_id, num)
    for (const [id, count] of Object.entries(supply_id)) {
      const row = ApiTool.getAPINode('TOWERSUPPLY', { equip_id: id })
      // Changes the hero in place, so each supply starts from what the one before has left. A
      // supply without a row in the table is counted for battle.
      if (row && restores(row)) Object.assign(hero, restored(hero, row, count))
      else add_pro[hero_id] = { ...add_pro[hero_id], [id]: (add_pro[hero_id]?.[id] ?? 0) + count }
    }
    fronts.fresh_view({ type: 'buji', hero_id, supply_id }, 'TeamBJAlert')
  }
}
