import { OZ_NETS } from '#core/names/nets'
import { Lang } from '#core/tables/Lang'
import { Tools } from '#core/tools/Tools'
import { type Claimable, ClaimRender } from '#ui/awards/ClaimRender'
import type { RealmFeatNow } from '../state/realm/Realm'
import { realm_feat } from '../state/realm/rules'

/** An achievement with a boss of the realm. */
export class UnionMJAchieveRender extends ClaimRender<RealmFeatNow> {
  override look({ id, boss_id, type, num, award, ...standing }: RealmFeatNow): Claimable {
    // Life is told in hundredths of a percent.
    const shown = type === realm_feat.life ? num / 100 : num
    return {
      ...standing,
      text: Tools.format(Lang.realm_feats[type], shown),
      award,
      claim: { t: OZ_NETS.CS_UNIONMJ_ACHIVELQ, stage_id: boss_id, key_id: id },
      too_early: Lang.elfcy013,
    }
  }
}
