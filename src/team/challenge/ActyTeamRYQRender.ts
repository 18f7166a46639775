/*
 * Turns an invitation into a player row: the stage, how long ago it came, the inviter's strength,
 * and buttons to decline or accept.
 */
import type { Invited } from '#core/names/messages/team'
import { OZ_NETS } from '#core/names/nets'
import { Lang } from '#core/tables/Lang'
import { Tools } from '#core/tools/Tools'
import { type PlayerRow, PlayerRowRender } from '#social/common/PlayerRowRender'
import { stage_name, stage_of } from '../state/challenge/stages'

/** An invitation into somebody's room. */
export class ActyTeamRYQRender extends PlayerRowRender<Invited> {
  static override readonly S_NAME = 'ActyTeamRYQRender'

  protected look({ id, act_id, time, room_info, zhanli }: Invited): PlayerRow {
    // An unknown stage only leaves out the coloured name; the age is still shown.
    const stage = stage_of(room_info.stage)
    // Held at 0 if the invitation's time is ahead of the clock: 105 against 100 would give -5.
    const ago = Tools.format_time3(Math.max(0, Tools.s_time - time))
    // The texts come with accept first, while the buttons below put decline first.
    const [accept = '', decline = ''] = Lang.zdtz044
    return {
      line: [
        ...(stage ? [{ text: stage_name(stage), style: { textColor: Tools.cal_difficult_cor(stage.stage) } }] : []),
        { text: `\n${Tools.format(Lang.friend_ago, ago)}` },
      ],
      number: { icon: 'thing-swords_png', value: zhanli },
      buttons: [
        { label: decline, action: { t: OZ_NETS.CS_ZDTZ_REJ, yaoqing: id, act_id } },
        { label: accept, action: { t: OZ_NETS.CS_ZDTZ_JOIN_ROOM, yaoqing: id, act_id } },
      ],
    }
  }
}
