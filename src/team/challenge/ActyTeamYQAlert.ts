/*
 * Fills the shared invitation popup with a challenge's candidates and its request. ask asks for
 * one type of candidates for the current act_id, and the list is read afresh from can_yq_arr
 * whenever candidates is used.
 */
import { retrv } from '#core/facade/proxies'
import { OZ_NETS } from '#core/names/nets'
import { Lang } from '#core/tables/Lang'
import { InviteAlert } from '../common/InviteAlert'
import { ActyTeamYQRender } from './ActyTeamYQRender'

/** Asks players into a challenge's room. */
export class ActyTeamYQAlert extends InviteAlert {
  static override readonly S_NAME = 'ActyTeamYQAlert'
  static override readonly oz_support = () => ['api.QINMI']

  protected readonly title = Lang.zdtz037
  protected readonly renderer = ActyTeamYQRender

  protected get candidates() {
    return retrv('ActyTeamProxy').can_yq_arr
  }

  protected ask(type: number) {
    return { t: OZ_NETS.CS_ZDTZ_INVITE_LIST, type, act_id: retrv('ActyTeamProxy').act_id }
  }
}
