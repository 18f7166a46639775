/*
 * Draws a row of the member screen, which serves members and applicants alike. The flags chosen
 * and applies are added by the screen; applies decides between a line with a count and two
 * buttons.
 */
import type { GuildMember } from '#core/names/messages/guild'
import { OZ_NETS } from '#core/names/nets'
import { Lang } from '#core/tables/Lang'
import type { PlayerRow } from '#social/common/PlayerRowRender'
import { MemberRender } from '../common/MemberRender'

export interface MemberRow extends GuildMember {
  chosen: boolean
  /** She is no member yet: she is accepted or refused. */
  applies: boolean
}

export class UnionMemberRender extends MemberRender<MemberRow> {
  /** Who applies has no office yet. */
  protected override look(member: MemberRow): PlayerRow {
    const look = super.look(member)
    // Spreads into a new object, leaving the inherited look as it was.
    return member.applies ? { ...look, line: '' } : look
  }

  protected override more({ user_id: apply_id, count, chosen, applies }: MemberRow): PlayerRow {
    if (!applies) return { chosen, line: `${Lang.jz029} ${count}` }
    // The first button refuses, the second accepts; the label indexes run the other way round.
    return {
      chosen,
      buttons: [
        { label: Lang.chat_btn0[1], action: { t: OZ_NETS.CS_UNION_REFUSE, apply_id } },
        { label: Lang.chat_btn0[0], action: { t: OZ_NETS.CS_UNION_AGREE, apply_id } },
      ],
    }
  }
}
