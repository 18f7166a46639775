import { get_hero } from '#core/battle/lookup'
import { Lang } from '#core/tables/Lang'
import { Tools } from '#core/tools/Tools'
import { effect_text } from '#hero/common/effect_text'
import { type Master, MasterLevelAlert } from '#hero/common/MasterLevelAlert'
import { get_cstl } from '#hero/state/awakening/tiers'

interface TierParam {
  type: 'cs'
  mid: number
  /** How many tiers are reached, and the number that is shown for them. */
  level: number
  showlv: number
}

/** The tier that the stars of all forms of a hero have reached together. */
export class EFMasterAlert extends MasterLevelAlert<TierParam> {
  static override readonly S_NAME: string = 'EFMasterAlert'
  static override readonly oz_support = () => ['api.CSTL']

  protected master(): Master {
    const { mid, level, showlv } = this.adata
    const tiers = get_cstl(mid)
    const needs = ({ star, hero_id2, star2 }: (typeof tiers)[number]): string =>
      hero_id2
        ? Tools.format(Lang.awakening_next_partner, star, get_hero(hero_id2)?.hero_name, star2)
        : Tools.format(Lang.awakening_no_partner, star)
    return {
      title: Lang.awakening_tier_title,
      level: Tools.format(Lang.awakening_tier, showlv),
      gain: '',
      stages: tiers.map((tier, place) => ({ at: place + 1, text: effect_text(tier.buff), hint: needs(tier) })),
      value: level,
    }
  }
}
