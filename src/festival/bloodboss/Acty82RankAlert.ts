/*
 * Shows several boards of one activity side by side: points first, then damage. What the base
 * class calls phases are boards here and not spans of time, so each is asked for with step 1. The
 * tab of points gains a list of achievements that can be claimed, when there are some.
 */
import type { Id } from '#core/Main'
import type { BloodPlace, BloodRanking } from '#core/names/messages/festival'
import { OZ_NETS } from '#core/names/nets'
import { Lang } from '#core/tables/Lang'
import { Tools } from '#core/tools/Tools'
import type { Claimable } from '#ui/awards/ClaimRender'
import type { RankTab } from '#ui/ranks/RankAlert'
import { line_of } from '../state/blood/lines'
import { bosses_of } from '../state/bloodboss/rules'
import { point_feats } from '../state/bloodgoods/feats'
import { POINTS, ranked_bosses } from '../state/bloodgoods/ranks'
import { BloodRankAlert } from './BloodRankAlert'

/** The rankings of an activity with bosses: by points, with achievements beside them, and by damage. */
export class Acty82RankAlert extends BloodRankAlert<{ act_id: Id }> {
  static override readonly S_NAME = 'Acty82RankAlert'

  protected override phases(): string[] {
    const { act_id } = this
    // With several ranked bosses each gets a tab by its name, in the order of `bosses_of`. With
    // one or none there is a single tab of damage, named by the text of the activity or else by
    // that of 89.
    const count = ranked_bosses(act_id)
    const names = count > 1 ? bosses_of(act_id).map(({ name }) => name) : [Lang.acty7548[act_id] ?? Lang.acty7548[89]]
    return [Lang.acty_hh09, ...names]
  }

  protected tabs([reply]: readonly (BloodRanking | undefined)[], phase: number): RankTab<BloodPlace>[] {
    const { act_id } = this
    const [points, prizes, feats] = Lang.acty7541
    // Tab 0 holds the points, so the index of a later tab is already the boss's number: tab 2 is
    // boss 2. Another tab put in front would shift all boards.
    if (phase > 0) {
      const damage = Lang.acty7535[act_id] ?? Lang.acty7535[82]
      const score = Lang.acty7542[act_id] ?? Lang.acty7542[82]
      return this.board_tabs({ step: 1, boss: phase }, reply, [damage, prizes, score])
    }
    const claims = this.achievements
    const tabs = this.board_tabs({ step: 1, boss: POINTS }, reply, [points, prizes, Lang.acty_hh09])
    // Without achievements the tab is left out and not shown empty.
    return claims.length ? [...tabs, { txt: feats, claims }] : tabs
  }

  private get achievements(): Claimable[] {
    const { act_id } = this
    // The fields of the feat come first, so those added below win where names meet. `claim` is the
    // request for this one row.
    return point_feats(line_of(act_id).acty_of(act_id)).map((row) => ({
      ...row,
      text: Tools.format(Lang.blood_points, row.achievement),
      claim: { t: OZ_NETS.CS_ACTY82_LQ, id: row.id, act_id },
      too_early: Lang.hd026,
    }))
  }
}
