import { Main } from '#core/Main'
import type { GuildMember } from '#core/names/messages/guild'
import { OZ_NETS } from '#core/names/nets'
import { views } from '#core/views/registry'
import { type PlayerRow, PlayerRowRender } from '#social/common/PlayerRowRender'
import { office_name } from '../state/offices'

/** A member of her guild, with her office. A subclass says what stands beside it, and what can be done with her. */
export class MemberRender<T extends GuildMember = GuildMember> extends PlayerRowRender<T> {
  static override readonly S_NAME: string = 'MemberRender'

  protected more(_member: T): PlayerRow {
    return {}
  }

  protected look(member: T): PlayerRow {
    const { user_id, zhiwu } = member
    const { line = '', ...more } = this.more(member)
    const other_id = user_id === Main.USER_ID ? undefined : user_id
    return {
      line: `${office_name(zhiwu)}${line && ' · '}${line}`,
      head: other_id && views.has('OtherScreen') ? { t: OZ_NETS.CS_PLAYER_INFO, other_id } : undefined,
      ...more,
    }
  }
}
