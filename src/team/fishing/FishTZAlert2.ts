/*
 * Turns the boss window towards a friend's boss by overriding what the base class asks for, such
 * as the kind of fight, the boss and the friend's id. The friend is read from cur_yz_data on
 * TeamFishProxy, which has to be set before this window opens and is cleared when it is removed.
 */
import type { BossFight } from '#battle/common/BossUI'
import { retrv } from '#core/facade/proxies'
import { Lang } from '#core/tables/Lang'
import { Tools } from '#core/tools/Tools'
import { personal_title } from '#ui/text/personal_title'
import { lake_boss } from '../state/fishing/rules'
import { FishTZAlert } from './FishTZAlert'

const friend = () => retrv('TeamFishProxy').cur_yz_data

/** The boss of a friend. Its box is the friend's. */
export class FishTZAlert2 extends FishTZAlert {
  static override readonly S_NAME: string = 'FishTZAlert2'

  protected override readonly title = Lang.fishtz02
  protected override readonly rules = 'act_fishing_battle_friend'
  protected override readonly beaten = Lang.fishtz11

  override init_view_by_type(): void {
    this.yz_b.present = false
    super.init_view_by_type()
    personal_title(this.boss_ui.name_t, this.boss_name)
  }

  /** From now on she fights for herself again. */
  override on_remove(): void {
    retrv('TeamFishProxy').cur_yz_data = undefined
  }

  protected override get kind(): 'own' | 'help' {
    return 'help'
  }

  protected override get friend_id(): number {
    return Number(friend()?.user_id ?? 0)
  }

  /**
   * The state follows from the barrier alone, 64 being here and 0 beaten, so it is never none and
   * the call button does not come up. Without a friend it is stage 1 and beaten.
   */
  protected override get boss() {
    const { stage_id: stage = 1, barrier = 0 } = friend() ?? {}
    return { stage, barrier, state: barrier > 0 ? lake_boss.here : lake_boss.beaten }
  }

  protected override get boss_name(): string {
    return `${Tools.cut_name(friend()?.name ?? '', 8)} · ${super.boss_name}`
  }

  protected override box(): BossFight {
    return { label: Lang.fishtz10, dimmed: true, action: () => this.close_self() }
  }

  protected override show_helps(): void {}
}
