/*
 * Gives FameAlert the lists, likes and requests of the hall of those who seek by lamplight. Its
 * lists are kept by key and not by number: the place of a tab leads through Lang.ldxr02 to the
 * key, which then finds the entries, the likes given and the red dot. The hall takes no parameter,
 * as its event is fixed.
 */
import { retrv } from '#core/facade/proxies'
import type { Request } from '#core/names/messages'
import { OZ_NETS } from '#core/names/nets'
import { Lang } from '#core/tables/Lang'
import { Tools } from '#core/tools/Tools'
import { hero_dots } from '#hero/state/dots'
import { HALL_ACTS } from '#hero/state/famous'
import type { Famous } from '#hero/state/Halls'
import { FameAlert, type HallTab } from '../common/FameAlert'

/** The best of those who seek by lamplight. */
export class LDXRMRTAlert extends FameAlert<undefined> {
  static override readonly S_NAME = 'LDXRMRTAlert'

  protected readonly flag = 'ldxr_mrt'
  protected readonly ground = 'scene-street_jpg?time:night'
  protected readonly visited = 'OZ_ACTY_LDXR_SERVER'
  protected readonly act_id = HALL_ACTS.ldxr[0]
  protected readonly ranking = { t: OZ_NETS.CS_LDXR_MRT_PH }
  protected readonly zone = 'LDXRXZAlert'
  protected readonly rules = 'liudao_rank'

  protected tabs(): HallTab[] {
    const { ldmingrent, ld_mrt_like_num } = retrv('HeroProxy')
    return (Lang.ldxr01 as string[]).map((txt, place) => {
      const key = Lang.ldxr02[place]
      // The first tab has its own words for an empty list; the others share theirs.
      const empty = place ? Lang.ldxr05 : Lang.ldxr04
      const ts = Tools.get_tishi(hero_dots.fame(key))
      return { txt, ts, empty, entries: ldmingrent[key] ?? [], given: ld_mrt_like_num[key] }
    })
  }

  /**
   * The key of the tab goes along as mid, since likes are counted for each list apart.
   */
  protected like = ({ user_id }: Famous, tab: number): Request => ({
    t: OZ_NETS.CS_LDXR_MRT_ZAN,
    target_id: user_id,
    mid: Lang.ldxr02[tab],
  })
}
