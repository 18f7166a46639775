/*
 * Shows one of her own gods in the raids; the shared renderer does the drawing and gets its season
 * and hero from here.
 */
import { Tools } from '#core/tools/Tools'
import { OwnGodRender } from '#pvp/common/OwnGodRender'
import { arena_act } from '#pvp/state/arena_acts'
import { RAID_HERO } from '#pvp/state/gods'

export class JJCKuaFu4PVP2Render extends OwnGodRender {
  static override readonly S_NAME = 'JJCKuaFu4PVP2Render'

  protected readonly act_id = arena_act.raids
  protected readonly hero = RAID_HERO

  /**
   * The god's id is passed on so that the alert can tell which one was tapped.
   */
  protected explain_god(god_id: number): void {
    Tools.pop_view('JJCKF4HSXqAlert', { god_id })
  }
}
