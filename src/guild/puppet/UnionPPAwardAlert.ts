import { retrv } from '#core/facade/proxies'
import { OZ_NETS } from '#core/names/nets'
import { ApiTool } from '#core/tables/ApiTool'
import { Lang } from '#core/tables/Lang'
import { Tools } from '#core/tools/Tools'
import { ClaimListAlert, type ClaimTab } from '#ui/awards/ClaimListAlert'
import type { Claimable } from '#ui/awards/ClaimRender'
import { amount_text } from '#ui/cells/amounts'
import { drop, puppet_award } from '../state/puppet/rules'

const union = () => retrv('UnionProxy')
const award_of = (kind: number, place: number) => puppet_award(ApiTool.getAPI('GHTRIALPUPPETDROP'), kind, place)

/** What the fights against the puppet bring: for the day's score and fights, and for places. */
export class UnionPPAwardAlert extends ClaimListAlert {
  static override readonly S_NAME = 'UnionPPAwardAlert'
  protected readonly title = Lang.puppet_tools[2]

  protected tabs(): ClaimTab[] {
    const { gh_damage = 0, all_trial_num = 0 } = union().union_puppet_info ?? {}
    return [
      this.feats(1, Tools.format(Lang.jiguan16, amount_text(gh_damage))),
      this.feats(2, Tools.format(Lang.jiguan17, all_trial_num)),
      { txt: Lang.puppet_awards[2], rows: [...this.days(), this.guild()] },
    ]
  }

  private feats(type: 1 | 2, note: string): ClaimTab {
    return {
      txt: Lang.puppet_awards[type - 1],
      note,
      rows: union()
        .puppet_feats(type)
        .map(({ id, damage, gonghui_trial, trial, award, now, need, reached, done }) => ({
          text:
            type === 1 ? Tools.format(Lang.jiguan12, damage, trial) : Tools.format(Lang.jiguan13, gonghui_trial, trial),
          award,
          now,
          need,
          reached,
          done,
          claim: { t: OZ_NETS.CS_UNIONPP_AWARD_LQ, id },
        })),
      claim_all: { t: OZ_NETS.CS_UNIONPP_AWARD_YJLQ, type },
    }
  }

  private days(): Claimable[] {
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
