/*
 * Lets her choose how many drums to spend on a running forge. `useful` sets both the highest count
 * and the one proposed, `outcome` shows the time that would remain, and `send` asks the server;
 * the updated forge comes back through `fresh_cview`.
 */
import { item } from '#core/growth/cost'
import { itemtype } from '#core/names/items'
import { OZ_NETS } from '#core/names/nets'
import { Lang } from '#core/tables/Lang'
import { Tools } from '#core/tools/Tools'
import { CountAlert, type CountOutcome, type CountQuestion } from '#player/common/CountAlert'
import { type Forge, SPEED_UP } from '../state/weapon_rules'

/** Takes time off a forge. */
export class SpaceWeaponAccelerateAlert extends CountAlert<Forge> {
  static override readonly S_NAME = 'SpaceWeaponAccelerateAlert'

  override fresh_cview(forge?: Forge): void {
    // News of another forge is ignored. For this one the data is replaced first, because `useful`
    // reckons with it.
    if (!forge || forge.id !== this.adata.id) return
    this.adata = forge
    if (forge.end_time <= Tools.s_time) this.close_self()
    else this.limit(this.useful)
  }

  protected question(): CountQuestion {
    return {
      title: Lang.weapon_speed_up,
      button: Lang.spaceweapon16,
      thing: { type: itemtype.ITEM, id: SPEED_UP.item },
      most: this.useful,
      judge: 'server',
      start: this.useful,
    }
  }

  protected outcome(count: number): CountOutcome {
    // With 5000 seconds left, two drums leave 1400; three would go below zero and are shown as 0.
    const left = Math.max(0, this.adata.end_time - Tools.s_time - count * SPEED_UP.seconds)
    const note = Tools.format(Lang.weapon_speed_left, Tools.format_second(left))
    return { caption: Lang.weapon_speed_cost, sums: [item(SPEED_UP.item, count)], note }
  }

  protected send(num: number): void {
    // A forge that has not begun may have no id, and then nothing is sent.
    if (this.adata.id) Tools.cs_data({ t: OZ_NETS.CS_SPACEWEAPON_SPEED, id: this.adata.id, num })
  }

  /** No more than she has, or than it still takes. */
  private get useful(): number {
    // Rounded up, so the last drum may be used in part: 5000 seconds need three.
    const needed = Math.ceil((this.adata.end_time - Tools.s_time) / SPEED_UP.seconds)
    return Math.min(Tools.get_item_num(SPEED_UP.item), needed)
  }
}
