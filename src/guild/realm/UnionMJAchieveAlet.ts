/*
 * Lists the achievements of one stage in a single tab and claims the finished ones together. The
 * stage id that the window is opened with selects the rows, names the boss in the note and goes
 * into each claim. UnionMJAchieveRender draws the single rows and sends the same message for one
 * of them.
 */
import { retrv } from '#core/facade/proxies'
import { OZ_NETS } from '#core/names/nets'
import { ApiTool } from '#core/tables/ApiTool'
import { Lang } from '#core/tables/Lang'
import { is_ready } from '#core/tools/claims'
import { Tools } from '#core/tools/Tools'
import { claim_together } from '#player/state/data/claim_together'
import { ClaimListAlert, type ClaimTab } from '#ui/awards/ClaimListAlert'
import type { RealmFeatNow } from '../state/realm/Realm'
import { UnionMJAchieveRender } from './UnionMJAchieveRender'

/** The achievements with a boss, in the stage that is or was open. */
export class UnionMJAchieveAlet extends ClaimListAlert<RealmFeatNow, number> {
  static override readonly S_NAME = 'UnionMJAchieveAlet'

  protected override readonly renderer = UnionMJAchieveRender
  protected readonly title = Lang.realm_tools[1]

  protected tabs(): ClaimTab<RealmFeatNow>[] {
    const stage_id = this.adata
    const feats = retrv('UnionProxy').realm_feats(stage_id)
    const stage = ApiTool.getAPINode('GHSECRETSTAGE', { id: stage_id })
    return [
      {
        rows: feats,
        note: stage ? Tools.format(Lang.realm_feats_of, stage.boss_name) : '',
        // Each ready row becomes a request of its own, its id sent as key_id; rows that are not
        // ready are left out.
        claim_all: () =>
          claim_together(
            feats.filter(is_ready).map(({ id: key_id }) => ({ t: OZ_NETS.CS_UNIONMJ_ACHIVELQ, stage_id, key_id })),
          ),
      },
    ]
  }
}
