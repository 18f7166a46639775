/*
 * Shows the boss stages that are fought with the gods of the day. init_view wires the fixed parts
 * once and ends with fresh_cview, which reads JingJiProxy and rebuilds points, gods and stages
 * together. The stage list gets two callbacks: one names what stands against a fight, the other
 * starts the trial.
 */
import { retrv } from '#core/facade/proxies'
import { itemtype } from '#core/names/items'
import { OZ_ITEM } from '#core/names/named-items'
import { OZ_NETS } from '#core/names/nets'
import { Lang } from '#core/tables/Lang'
import type { Rows } from '#core/tables/rows/Rows'
import { awards } from '#core/tools/awards'
import { Tools } from '#core/tools/Tools'
import { leave_with_season } from '#pvp/common/leave_with_season'
import { arena_act } from '#pvp/state/arena_acts'
import { DAY_GODS } from '#pvp/state/gods'
import { view } from '#ui/base/view'
import { JJCKuaFu3PVEHYLXRender } from './JJCKuaFu3PVEHYLXRender'
import skin from './JJCKuaFu3PVEHYLXScreen.skin.xml'

/** What stands above and below the picture of a stage. */
const AROUND = 700

/** Her gods against bosses who come back stronger each time. */
export class JJCKuaFu3PVEHYLXScreen extends view(skin) {
  static override readonly oz_support = () => [
    ...['ACTYSWJGSTAGE', 'ACTNIANPOINTADD', 'KFJJC4GODAWAKE', 'KFJJC4GODBUFF', 'KFJJCCSJJ', 'SKIN'].map(
      (table) => `api.${table}`,
    ),
    `data.${OZ_NETS.CS_KFJJC3_MAIN}`,
  ]

  override init_view(): void {
    this.title_ui.set_title(Lang.kfjjc377)
    this.title_ui.add_sm_btn('', Lang.dn_rules)
    this.god_list.renderer = JJCKuaFu3PVEHYLXRender
    this.energy_ui.set_data({ type: itemtype.ITEM, id: OZ_ITEM.hxhn, add: true })
    this.energy_ui.on_add = () => retrv('JingJiProxy').buy_energy()
    this.oz_evter(this.title_ui.back_b, 'touchTap', () => Tools.scene_change('JJCKuaFu3MainScreen'))
    leave_with_season(this, arena_act.day_and_night)
    this.fresh_cview()
  }

  override fresh_cview(): void {
    const { stages, god_point } = retrv('JingJiProxy').kfjjc3
    this.points_t.text = Tools.format(Lang.kfjjc376, god_point)
    this.god_list.data = DAY_GODS.map((god_id) => ({ god_id }))
    this.stages.set_data({
      act_id: arena_act.day_and_night,
      stages,
      height: this.height - AROUND,
      refusal: (row) => this.refusal(row),
      fight: (stage) => retrv('JingJiProxy').start_trial(stage),
    })
  }

  /**
   * Gives the text of the first obstacle, or undefined when the stage may be fought. It reads the
   * proxy at each call, so wounds and energy are those of that moment.
   */
  private refusal({ cost }: Rows['ACTYSWJGSTAGE']): string | undefined {
    const { day_gods, hxhn_numl } = retrv('JingJiProxy')
    const gods = Object.values(day_gods.fighters)
    const [energy] = awards.get_award(cost)
    // This has to come before the next test: every() is true for an empty list, so without it a
    // player with no gods would get the text for fallen ones.
    if (!gods.length) return Lang.kfjjc380
    if (gods.every(({ hp }) => hp <= 0)) return Lang.kfjjc055
    // A cost that yields no award asks for no energy. With a cost of 20, having 19 is refused and
    // having 20 is enough.
    return energy && hxhn_numl < energy.num ? Lang.swjg039 : undefined
  }
}
