import { retrv } from '#core/facade/proxies'
import { OZ_NETS } from '#core/names/nets'
import { Lang } from '#core/tables/Lang'
import { Tools } from '#core/tools/Tools'
import { ClaimListAlert, type ClaimTab } from '#ui/awards/ClaimListAlert'
import { amount_text } from '#ui/cells/amounts'
import { type Achievement, achievements_of, feat } from '../state/boss/bosses'
import { Acty152AwardRender } from './Acty152AwardRender'

/** What she has done to an event's boss: by damage, and by challenges. */
export class Acty152AwardAlert extends ClaimListAlert<Achievement> {
  static override readonly S_NAME = 'Acty152AwardAlert'

  protected override readonly renderer = Acty152AwardRender
  protected readonly title = Lang.boss_feats

  protected tabs(): ClaimTab<Achievement>[] {
    const events = retrv('Acty2Proxy')
    const { actboss_type: act, actboss_total_damage, actboss_total_num } = events
    const notes = [
      Lang.actboss107 + amount_text(actboss_total_damage),
      Tools.format(Lang.actboss108, actboss_total_num),
    ]
    return [feat.damage, feat.fights].map((type, place) => ({
      txt: Lang.jiguan14[place],
      note: notes[place] ?? '',
      rows: achievements_of(act, type, events),
      claim_all: { t: OZ_NETS.CS_ACTBOSS_AWARD, type, award_id: 0, act_id: events.check_acty_by_type(act) },
    }))
  }
}
