/*
 * Feeds a result alert with title, picture and attribute lines for the hero whose mid it was
 * opened with, and leaves everything else to ResultAlert.
 */
import { get_hero } from '#core/battle/lookup'
import { mayfly_add } from '#core/battle/power/sources/lights'
import { retrv } from '#core/facade/proxies'
import { Lang } from '#core/tables/Lang'
import { Tools } from '#core/tools/Tools'
import { figure_picture } from '#hero/common/figure_picture'
import { new_mayfly } from '#hero/state/awakening/records'
import { attr_lines } from '#ui/growth/CompareUI'
import { type Result, ResultAlert } from '#ui/growth/ResultAlert'

/** A hero has become a mayfly. */
export class MayflyUnlockAlert extends ResultAlert<{ mid: number }> {
  static override readonly S_NAME: string = 'MayflyUnlockAlert'
  static override readonly oz_support = () => ['api.MAYFLYLEVEL', 'api.MAYFLYADVANCE']

  protected result(): Result {
    const { mid } = this.adata
    // If the lookup finds no hero, use_skin stays undefined and the picture is asked for by mid
    // alone.
    const { use_skin } = retrv('HeroProxy').get_hero_by_mid(mid) ?? {}
    // The lines come from a fresh record with just the mid filled in, not from the player's own
    // mayfly.
    return {
      title: Tools.format(Lang.mayfly_unlocked, get_hero(mid)?.hero_name),
      picture: figure_picture({ mid, use_skin }),
      lines: attr_lines(mayfly_add({ ...new_mayfly(), mayfly_mid: mid }, 'hero_add')),
    }
  }
}
