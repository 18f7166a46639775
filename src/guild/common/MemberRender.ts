import { Main } from '#core/Main'
import type { GuildMember, KnownMember } from '#core/names/messages/guild'
import { OZ_NETS } from '#core/names/nets'
import { views } from '#core/views/registry'
import { type PlayerRow, PlayerRowRender } from '#social/common/PlayerRowRender'
import { office_name } from '../state/offices'

/** A member of her guild, with her office. A subclass says what stands beside it, and what can be done with her. */
export class MemberRender<T extends KnownMember = GuildMember> extends PlayerRowRender<T> {
  static override readonly S_NAME: string = 'MemberRender'

  protected more(_member: T): PlayerRow {
    return {}
  }

  protected look(member: T): PlayerRow {
    const { user_id, zhiwu } = member
    const { line = '', ...more } = this.more(member)
    const office = zhiwu === undefined ? '' : office_name(zhiwu)
    const other_id = user_id === Main.USER_ID ? undefined : user_id
    return {
      line: [office, line].filter(Boolean).join(' · '),
      head: other_id && views.has('OtherScreen') ? { t: OZ_NETS.CS_PLAYER_INFO, other_id } : undefined,
      ...more,
    }
  }
}
