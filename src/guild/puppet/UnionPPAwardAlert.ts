/*
 * Builds the three tabs of puppet awards from what the guild proxy holds: feats by score, feats by
 * number of fights, and places. Every row carries its own claim request, and the first two tabs
 * also one for claiming all. The rows are made afresh at each call of `tabs`, so they show the
 * state of that moment.
 */
import { retrv } from '#core/facade/proxies'
import { OZ_NETS } from '#core/names/nets'
import { ApiTool } from '#core/tables/ApiTool'
import { Lang } from '#core/tables/Lang'
import { Tools } from '#core/tools/Tools'
import { ClaimListAlert, type ClaimTab } from '#ui/awards/ClaimListAlert'
import type { Claimable } from '#ui/awards/ClaimRender'
import { amount_text } from '#ui/cells/amounts'
import { drop, FIGHTS, puppet_award, SCORE } from '../state/puppet/rules'

const union = () => retrv('UnionProxy')
type Feat = ReturnType<ReturnType<typeof union>['puppet_feats']>[number]

/** Why an award waits: her guild's part, her own fights or both are missing. */
function shortfall({ type, now = 0, need = 0, trial }: Feat, own: number): string {
  const [score, fights, own_fights] = Lang.jiguan38
  // With `now` 20, `need` 10, `trial` 1 and no own fights, only her fights are named; with `need`
  // 30 both parts are. A part that is met becomes `false` and is filtered out before joining.
  const missing = [now < need && (type === SCORE ? score : fights), own < trial && own_fights]
  return `${missing.filter(Boolean).join('、')}${Lang.jiguan39}`
}

const award_of = (kind: number, place: number) => puppet_award(ApiTool.getAPI('GHTRIALPUPPETDROP'), kind, place)

/** What the fights against the puppet bring: for the day's score and fights, and for places. */
export class UnionPPAwardAlert extends ClaimListAlert {
  static override readonly S_NAME = 'UnionPPAwardAlert'
  protected readonly title = Lang.puppet_tools[2]

  protected tabs(): ClaimTab[] {
    // Before the puppet's data has come, the tabs count from zero.
    const { gh_damage = 0, all_trial_num = 0, personal_all_num: own = 0 } = union().union_puppet_info ?? {}
    return [
      this.feats(SCORE, Tools.format(Lang.jiguan16, amount_text(gh_damage)), own),
      this.feats(FIGHTS, Tools.format(Lang.jiguan17, all_trial_num), own),
      { txt: Lang.puppet_awards[2], rows: [...this.days(), this.guild()] },
    ]
  }

  /** `own`: her fights of today. */
  private feats(type: typeof SCORE | typeof FIGHTS, note: string, own: number): ClaimTab {
    // Types are one ahead of the label's index; index 2 belongs to the places.
    return {
      txt: Lang.puppet_awards[type - 1],
      note: `${note}　${Tools.format(Lang.jiguan18, own)}`,
      rows: union()
        .puppet_feats(type)
        .map((feat) => {
          const { id, damage, gonghui_trial, trial, award, now, need, reached, done } = feat
          return {
            text:
              type === SCORE
                ? Tools.format(Lang.jiguan12, amount_text(damage), trial)
                : Tools.format(Lang.jiguan13, gonghui_trial, trial),
            award,
            now,
            need,
            reached,
            done,
            too_early: shortfall(feat, own),
            claim: { t: OZ_NETS.CS_UNIONPP_AWARD_LQ, id },
          }
        }),
      claim_all: { t: OZ_NETS.CS_UNIONPP_AWARD_YJLQ, type },
    }
  }

  private days(): Claimable[] {
    // A day without a place has `place` 0: it gets the other text, and its award is looked up for
    // `Infinity`, behind every real place, rather than for 0, which would come before the first.
    return union()
      .puppet_places()
      .map(({ weekday, place, reached, done }) => ({
        text: Tools.format(place ? Lang.puppet_day_award : Lang.puppet_no_place, Lang.numword2[weekday], place),
        award: award_of(drop.member, place || Infinity),
        reached,
        done,
        claim: { t: OZ_NETS.CS_UNIONPP_MYRANK_LQ, weekday },
      }))
  }

  private guild(): Claimable {
    // While the guild has no place, the row previews the award for the first place but stays
    // unreached.
    const { union_pp_ghrank: place = 0, union_pp_ghrank_lq: done } = union()
    return {
      text: place ? Tools.format(Lang.puppet_guild_award, place) : Lang.puppet_guild_waits,
      award: award_of(drop.guild, place || 1),
      reached: place > 0,
      done,
      claim: { t: OZ_NETS.CS_UNIONPP_GHRANK_LQ },
    }
  }
}
