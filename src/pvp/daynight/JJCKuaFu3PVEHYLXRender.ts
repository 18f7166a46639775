import { retrv } from '#core/facade/proxies'
import { Lang } from '#core/tables/Lang'
import { Tools } from '#core/tools/Tools'
import { type GodCard, GodRender } from '#pvp/common/GodRender'
import { arena_act } from '#pvp/state/arena_acts'
import { DAY_HERO, god_row } from '#pvp/state/gods'

/** One of her gods, by its number. */
export class JJCKuaFu3PVEHYLXRender extends GodRender<{ god_id: number }> {
  static override readonly S_NAME = 'JJCKuaFu3PVEHYLXRender'

  protected look({ god_id }: { god_id: number }): GodCard {
    const { fighters, revived, points } = retrv('JingJiProxy').day_gods
    const { name = '', skin_id = 0, unlock_hero_awake_star: stars = 0 } = god_row(god_id) ?? {}
    const fighter = fighters[god_id]
    return {
      name,
      figure: { mid: DAY_HERO, skin: skin_id },
      life: fighter && { ...fighter, act_id: arena_act.day_and_night, god_id, revived },
      flag: fighter && points ? Lang.dn_god_talent : undefined,
      open: () => Tools.pop_view('JJCKuaFu3HYXqAlert', { god_id }),
      ...(!fighter && { lock: Tools.format(Lang.dn_god_locked, stars) }),
    }
  }
}
