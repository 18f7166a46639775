/*
 * Lets her pick one of a channel's things and a number, and sends them to a member. The only state
 * is the place of the chosen thing in the channel's list. The question, the cost shown and the
 * request all take the thing from item_id, so they cannot drift apart after a new choice.
 */
import { itemtype } from '#core/names/items'
import { OZ_NETS } from '#core/names/nets'
import { Lang } from '#core/tables/Lang'
import { Tools } from '#core/tools/Tools'
import { CountAlert, type CountOutcome, type CountQuestion } from '#player/common/CountAlert'
import { address_of, type GiftChannel } from '../state/gifts/channels'

/** Which of a channel's things a member is given, and how many. */
export class UnionMJSFZLAlert extends CountAlert<{ user_id: number; channel: GiftChannel }> {
  static override readonly S_NAME = 'UnionMJSFZLAlert'

  /** She begins with the first thing that she has. */
  private chosen = Math.max(
    0,
    this.adata.channel.items.findIndex((id) => Tools.get_item_num(id) > 0),
  )

  private get item_id(): number {
    // With an empty list there is no entry at place 0, and the id becomes 0.
    return this.adata.channel.items[this.chosen] ?? 0
  }

  protected question(): CountQuestion {
    const { items } = this.adata.channel
    // The most she can give is what she has of the chosen thing. The key choice is absent when the
    // channel has a single thing.
    return {
      title: Lang.acty228_05,
      button: Lang.acty228_05,
      thing: { type: itemtype.ITEM, id: this.item_id },
      most: Tools.get_item_num(this.item_id),
      judge: 'server',
      ...(items.length > 1 && { choice: items.map((id) => ({ type: itemtype.ITEM, id })) }),
    }
  }

  protected override choose_thing(place: number): void {
    this.chosen = place
  }

  protected outcome(num: number): CountOutcome {
    return { caption: Lang.xiaohao, sums: [{ type: itemtype.ITEM, id: this.item_id, num }] }
  }

  protected send(num: number): void {
    const { user_id: to_id, channel } = this.adata
    Tools.cs_data({ t: OZ_NETS.CS_JZSZ_SEND, ...address_of(channel), to_id, item_id: this.item_id, num })
  }
}
