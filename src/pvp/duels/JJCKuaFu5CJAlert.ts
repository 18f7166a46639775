/*
 * Lists the achievements of one season with their claims: the opened act picks the season, and its
 * counts and earlier claims are joined into rows.
 */
import { retrv } from '#core/facade/proxies'
import { OZ_NETS } from '#core/names/nets'
import { Lang } from '#core/tables/Lang'
import { by_claim } from '#core/tools/claims'
import { ClaimListAlert, type ClaimTab } from '#ui/awards/ClaimListAlert'
import type { Claimable } from '#ui/awards/ClaimRender'
import type { arena_act } from '../state/arena_acts'
import { duel_achievements } from '../state/duel_rules'

/** Achievements for challenges in a season; it is opened with its act. */
export class JJCKuaFu5CJAlert extends ClaimListAlert<Claimable, arena_act | undefined> {
  static override readonly S_NAME = 'JJCKuaFu5CJAlert'
  static override readonly oz_support = () => ['api.KFJJC5CJ']

  protected readonly title = Lang.jjc87

  protected tabs(): ClaimTab[] {
    const { rules, fought, claimed } = retrv('JingJiProxy').season_ladder(this.adata)
    // The act is taken from the season's rules because adata may be undefined; claims then still
    // name an act.
    const { arena: act_id } = rules
    const run = retrv('Acty2Proxy').check_acty_by_type(act_id)
    const rows = duel_achievements(run, fought, claimed).map(({ id, ...row }) => ({
      ...row,
      claim: { t: OZ_NETS.CS_KFJJC5_CJLQ, act_id, achievement_id: id },
    }))
    // Claiming all uses the same message as a single row, but without an achievement_id.
    return [{ rows: by_claim(rows), note: Lang.jjc88, claim_all: { t: OZ_NETS.CS_KFJJC5_CJLQ, act_id } }]
  }
}
