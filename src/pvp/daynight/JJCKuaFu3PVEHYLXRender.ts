/*
 * Ties the shared god row to the day-and-night act and its hero, and opens JJCKuaFu3HYXqAlert with
 * the god's id when an explanation is asked for.
 */
import { Tools } from '#core/tools/Tools'
import { OwnGodRender } from '#pvp/common/OwnGodRender'
import { arena_act } from '#pvp/state/arena_acts'
import { DAY_HERO } from '#pvp/state/gods'

export class JJCKuaFu3PVEHYLXRender extends OwnGodRender {
  static override readonly S_NAME = 'JJCKuaFu3PVEHYLXRender'

  protected readonly act_id = arena_act.day_and_night
  protected readonly hero = DAY_HERO

  protected explain_god(god_id: number): void {
    Tools.pop_view('JJCKuaFu3HYXqAlert', { god_id })
  }
}
