/*
 * Shows the hall of fame over a dusk arena. The view names the hall's message among its needs and
 * gives the contest's id as its parameter, then draws what UnionProxy holds for that same contest.
 */
import { retrv } from '#core/facade/proxies'
import { OZ_NETS } from '#core/names/nets'
import { popup } from '#ui/base/view'
import { Avatar } from '#ui/clothes/Avatar'
import { guild_war } from '../state/seasons/wars'
import skin from './MRTangUI.skin.xml'

const HALL = OZ_NETS.CS_UNIONJJ_MRT

/** The hall of fame of the contest between guilds. */
export class MRTangUI extends popup(skin) {
  static override readonly S_NAME = 'MRTangUI'
  static override readonly oz_support = () => [...Avatar.NEEDS, `data.${HALL}`]
  /**
   * Keyed by the message's number, so it must be the same `HALL` that `oz_support` names.
   */
  static override readonly oz_params = { [HALL]: { act_id: guild_war.jzjj } }

  override init_view_by_type(): void {
    this.fame.bg_p.source = 'scene-arena_jpg?time:dusk'
    this.oz_evter(this.back_b, 'touchTap', this.close_self)
    this.fresh_cview()
  }

  override fresh_cview(): void {
    this.fame.set_data(retrv('UnionProxy').fame_of(guild_war.jzjj))
  }
}
