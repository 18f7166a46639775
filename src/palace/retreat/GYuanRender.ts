/*
 * Turns members of the garden into cards that show how their wine stands, and opens a member's own
 * screen at a tap.
 */
import { Lang } from '#core/tables/Lang'
import { Tools } from '#core/tools/Tools'
import { type Badge, type Card, FeiziRender } from '../common/FeiziRender'
import { as_row, is_child } from '../state/records'
import { type GardenMember, is_ready } from '../state/retreat'

interface MemberCard {
  member: GardenMember
}

/**
 * A child serves as a card as it is, others go through `as_row`. `member` keeps the original
 * record for the tap, and `ts` holds for the moment of making, so cards must be made anew to
 * update it.
 */
export const card_of = (member: GardenMember): Card & MemberCard => ({
  ...(is_child(member) ? member : as_row(member)),
  member,
  ts: is_ready(member, Tools.s_time),
})

/** Somebody who lives in the palatial garden. */
export class GYuanRender extends FeiziRender<Card & MemberCard> {
  protected override check_djs({ member }: MemberCard): Badge | undefined {
    const { end_time: until, status } = member.shangjiu
    if (!status) return undefined
    return until > Tools.s_time ? { text: Lang.retreat_wine[0], until } : { text: Lang.retreat_wine[1] }
  }

  protected override render_click({ member }: MemberCard): void {
    Tools.scene_change('GYuanZhaohuiScreen', member)
  }
}
