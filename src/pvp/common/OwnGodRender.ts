/*
 * Turns a god's number into the data of its card. `look` joins the season record of `act_id` with
 * the god's table row, and whether the record holds a fighter for it decides between a card with
 * life and a locked one. A tap goes to `explain_god` in both cases.
 */
import { get_hero } from '#core/battle/lookup'
import { retrv } from '#core/facade/proxies'
import { Lang } from '#core/tables/Lang'
import { Tools } from '#core/tools/Tools'
import { god_row } from '#pvp/state/gods'
import { type GodCard, GodRender } from './GodRender'

/** One of her gods, by its number. A subclass says of which season. */
export abstract class OwnGodRender extends GodRender<{ god_id: number }> {
  protected abstract readonly act_id: number
  /** Whose forms they are. */
  protected abstract readonly hero: number
  protected abstract explain_god(god_id: number): void

  protected look({ god_id }: { god_id: number }): GodCard {
    const { act_id, hero } = this
    const { fighters, revived, points } = retrv('JingJiProxy').wounded(act_id)
    const { name = '', skin_id = 0, unlock_hero_awake_star: stars = 0 } = god_row(god_id) ?? {}
    const fighter = fighters[god_id]
    // Without a fighter `life` and `flag` stay undefined and `lock` is added; the talent flag also
    // needs points left to spend.
    return {
      name,
      figure: { mid: hero, skin: skin_id },
      life: fighter && { ...fighter, act_id, god_id, revived },
      flag: fighter && points ? Lang.dn_god_talent : undefined,
      open: () => this.explain_god(god_id),
      // The first one comes with the hero.
      ...(!fighter && {
        lock: stars ? Tools.format(Lang.dn_god_locked, stars) : Tools.format(Lang.kfjjc385, get_hero(hero)?.hero_name),
      }),
    }
  }
}
