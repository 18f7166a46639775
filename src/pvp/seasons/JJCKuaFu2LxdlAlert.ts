/*
 * Builds the list of daily gifts from the season's count of days played and the days already
 * claimed. The season is chosen by actid, which steers the rules, the texts and the request alike,
 * so a subclass that overrides it moves the whole alert to another season.
 */
import type { Request } from '#core/names/messages'
import { OZ_NETS } from '#core/names/nets'
import { Lang } from '#core/tables/Lang'
import { Tools } from '#core/tools/Tools'
import type { Claimable } from '#ui/awards/ClaimRender'
import { StreakAlert } from '#ui/awards/StreakAlert'
import { arena_act } from '../state/arena_acts'
import { season } from '../state/seasons'
import { streak_days, streak_type } from '../state/streak_rules'

/** Gifts for the days on which she plays during a season: by default that of the asura arena. */
export class JJCKuaFu2LxdlAlert extends StreakAlert<{ act_id: number } | undefined> {
  static override readonly S_NAME: string = 'JJCKuaFu2LxdlAlert'
  static override readonly oz_support = () => ['api.KFJJCDAILY']

  protected readonly title = Lang.season_streak

  protected get actid(): number {
    return this.adata?.act_id ?? arena_act.asura
  }

  /**
   * The day is split off from its standing because it only feeds the text and the request; the
   * rest goes to the row unchanged.
   */
  protected days(): Claimable[] {
    const { login_days, claimed_days } = season(this.actid)
    return streak_days(this.actid, login_days, claimed_days).map(({ day, ...standing }) => ({
      ...standing,
      text: Tools.format(Lang.hd039, day),
      too_early: Lang.acty91lxdl002,
      claim: this.ask(day, standing.id),
    }))
  }

  /**
   * This request names the gift by its day; the award id is passed for subclasses that claim by
   * it.
   */
  protected ask(day: number, _award_id: number): Request {
    return { t: OZ_NETS.CS_ASURA_DAILY_LQ, type: streak_type(this.actid), day }
  }
}
