/*
 * Turns the achievements of one arena into a single tab of claimable rows. The arena's number
 * picks the ladder whose rules, battles fought and claimed prizes decide the rows, and the same
 * number goes into the requests as type.
 */
import { retrv } from '#core/facade/proxies'
import { OZ_NETS } from '#core/names/nets'
import { Lang } from '#core/tables/Lang'
import { by_claim } from '#core/tools/claims'
import { Tools } from '#core/tools/Tools'
import { ClaimListAlert, type ClaimTab } from '#ui/awards/ClaimListAlert'
import type { Claimable } from '#ui/awards/ClaimRender'
import { achievements_of, EMPRESS } from '../state/ladder_rules'

/** Achievements for the fights of an arena; it is opened with the arena's number. */
export class JJCCJAlert extends ClaimListAlert<Claimable, number> {
  static override readonly S_NAME = 'JJCCJAlert'
  static override readonly oz_support = () => ['api.JJCCHALLENGE', 'api.PJJCCHALLENGE']

  protected readonly title = Lang.jjc87

  protected tabs(): ClaimTab[] {
    const type = this.adata
    const { classic, empress } = retrv('JingJiProxy')
    // Any number but the empress arena's gives the classic ladder.
    const { rules, fought, claimed } = type === EMPRESS.arena ? empress : classic
    // desc is a pattern that gets need filled in, and id goes into the row's claim as award_id.
    // need is put back by hand because the row still has to carry it.
    const rows = achievements_of(rules, fought, claimed).map(({ id, desc, need, ...row }) => ({
      ...row,
      need,
      text: Tools.format(desc, need),
      claim: { t: OZ_NETS.CS_JJC_CJLQ, type, award_id: id },
    }))
    // The request for everything at once names just the arena, without a prize.
    return [{ rows: by_claim(rows), note: Lang.jjc88, claim_all: { t: OZ_NETS.CS_JJC_CJYJLQ, type } }]
  }
}
