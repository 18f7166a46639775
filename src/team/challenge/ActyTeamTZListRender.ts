/*
 * Turns one open room into the row that PlayerRowRender draws, with one line of facts, an optional
 * head count and a button that joins. The stage comes from the room's stage id, while the energy
 * item comes from the variant of the current act_id.
 */
import { retrv } from '#core/facade/proxies'
import { itemtype } from '#core/names/items'
import type { OpenRoom } from '#core/names/messages/team'
import { OZ_NETS } from '#core/names/nets'
import { Lang } from '#core/tables/Lang'
import { Tools } from '#core/tools/Tools'
import { type PlayerRow, PlayerRowRender } from '#social/common/PlayerRowRender'
import { amount_text } from '#ui/cells/amounts'
import { difficulty_name, stage_of } from '../state/challenge/stages'
import { variant_of } from '../state/challenge/variants'

/** An open room: its owner, how hard its stage is, and what it takes. */
export class ActyTeamTZListRender extends PlayerRowRender<OpenRoom> {
  static override readonly S_NAME = 'ActyTeamTZListRender'

  protected look({ room_id, stage: id, zhaomu, num }: OpenRoom): PlayerRow {
    const { act_id } = retrv('ActyTeamProxy')
    const stage = stage_of(id)
    // A stage id that the table doesn't know gives an empty row instead of an error.
    if (!stage) return {}
    const energy = Tools.get_item_info(itemtype.ITEM, variant_of(act_id).energy_item)?.name
    // The order must match the placeholders of Lang.zdtz019. A zhaomu of 0 reads as the text for
    // any power, not as the number 0.
    const facts = [difficulty_name(stage), zhaomu ? amount_text(zhaomu) : Lang.room_any_power, stage.cost, energy]
    return {
      line: Tools.setKeywordColor2(Tools.format(Lang.zdtz019, ...facts), [Tools.cal_difficult_cor(stage.stage)]),
      ...(num && { number: { icon: 'thing-people_png', value: num } }),
      buttons: [{ label: Lang.room_join, action: { t: OZ_NETS.CS_ZDTZ_JOIN_ROOM, room_id, act_id } }],
    }
  }
}
