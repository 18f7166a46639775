/*
 * Lists the award tiers of one awakening entry and marks those that her own count has reached. The
 * entry comes as the alert's argument, and its hero and skin select the tiers. They are returned
 * as a single tab, whose note gives her count.
 */
import { hero_name } from '#core/battle/lookup'
import { Lang } from '#core/tables/Lang'
import { Tools } from '#core/tools/Tools'
import { RankAlert, type RankTab } from '#ui/ranks/RankAlert'
import type { Awakening } from '../state/awakening/Awakenings'
import { awakening_awards } from '../state/awakening/rules'
import { skin_name } from './UnionAwakeScreen'

/** What her own awakenings of a hero bring. */
export class UnionAwakeYLAlert extends RankAlert<object, Awakening> {
  static override readonly S_NAME = 'UnionAwakeYLAlert'
  static override readonly oz_support = () => ['api.GHJXJL', 'api.SKIN']
  /**
   * Computed during construction, so adata must already be set by then.
   */
  protected readonly title = Tools.format(Lang.jzjx08, skin_name(this.adata))

  protected tabs(): RankTab<object>[] {
    const { hero_id, skin_type, my_awaken_num } = this.adata
    const name = `${hero_name(hero_id)} · ${skin_name(this.adata)}`
    // Reaching the number exactly counts: with 5 awakenings, tiers that need 3 and 5 are marked
    // and one that needs 10 is not.
    const tiers = awakening_awards(hero_id, skin_type).map(({ awake_num_need, award }) => ({
      bottom: 0,
      label: Tools.format(Lang.awake_times, awake_num_need),
      award,
      mine: my_awaken_num >= awake_num_need,
      note: Lang.war_reached,
    }))
    return [{ tiers, note: `${Tools.format(Lang.jzjx09, name, my_awaken_num)}\n${Lang.awake_mail}` }]
  }
}
