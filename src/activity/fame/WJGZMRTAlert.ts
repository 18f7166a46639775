/*
 * Gives FameAlert the single list of a contest between servers, together with its rules and
 * requests. The act_id from adata tells the contests apart in all of them.
 */
import { retrv } from '#core/facade/proxies'
import type { Request } from '#core/names/messages'
import { OZ_NETS } from '#core/names/nets'
import { Lang } from '#core/tables/Lang'
import type { Famous } from '#hero/state/Halls'
import { FameAlert, type HallTab } from '../common/FameAlert'

/**
 * Contests whose rules have a name of their own. Any other id is put into the pattern, so 300
 * would read act_wjgz_300.
 */
const RULES: Readonly<Record<string, string>> = { 295: 'act_wanjian_rank', 513: 'jjhz_rank' }

/** The best of the contests between servers. */
export class WJGZMRTAlert extends FameAlert {
  static override readonly S_NAME = 'WJGZMRTAlert'

  protected readonly flag = 'wjgz_mrt'
  protected readonly ground = 'scene-arena_jpg?time:night'
  protected readonly visited = 'OZ_ACTY_WJGZ_SERVER'
  /**
   * Has to stand above ranking and rules: fields are set from top to bottom, and both of those
   * read it.
   */
  protected readonly act_id = this.adata.act_id
  protected readonly ranking = { t: OZ_NETS.CS_WJGZ_MRT_PH, act_id: this.act_id }
  protected readonly zone = 'WJGZXZAlert'
  protected readonly rules = RULES[this.act_id] ?? `act_wjgz_${this.act_id}`

  protected tabs(): HallTab[] {
    const { wjgzmingrent: entries, wjgz_mrt_like_num: given } = retrv('HeroProxy')
    // Entries and likes are not divided by list here, so one tab without a caption takes them
    // whole.
    return [{ entries, given, empty: Lang.wjgz01[this.act_id] }]
  }

  protected like = ({ user_id }: Famous): Request => ({
    t: OZ_NETS.CS_WJGZ_MRT_ZAN,
    target_id: user_id,
    act_id: this.act_id,
  })
}
