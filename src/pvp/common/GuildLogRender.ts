import { retrv } from '#core/facade/proxies'
import { Main } from '#core/Main'
import type { Fight } from '#core/names/messages/arena'
import { OZ_NETS } from '#core/names/nets'
import { ArenaLogRender } from './ArenaLogRender'

/** What the log of a guild has to know: who its members are. */
export const members_needed = (): string[] => (retrv('UnionProxy').union_id ? [`data.${OZ_NETS.CS_UNION_MLIST}`] : [])

/** A battle of hers, or of another member of her guild, whose name stands beside it. */
export abstract class GuildLogRender extends ArenaLogRender {
  protected override is_defence(fight: Fight): boolean {
    const { user_id, to_id } = fight
    // Whom she or a mate has fought may have joined the guild since.
    const is_attack = user_id === Main.USER_ID || !!this.mate(user_id)
    return super.is_defence(fight) || (!is_attack && !!this.mate(to_id))
  }

  protected override note(fight: Fight): string {
    const mate = this.mate(fight.user_id) ?? this.mate(fight.to_id)
    return [mate?.name, super.note(fight)].filter(Boolean).join(' · ')
  }

  private mate(id: number) {
    return retrv('UnionProxy').union_mlist.find(({ user_id }) => user_id === id && id !== Main.USER_ID)
  }
}
