/*
 * Lets the player pick other guild members from a list and then write one message for them. The
 * picked ids live in `choice`; each tap changes them there, and `draw` rebuilds rows, counter and
 * checkbox from it. `next_b` leads from picking to writing once somebody is picked, and `send`
 * masks the text before `write_to` hands it over and the popup closes.
 */
import { retrv } from '#core/facade/proxies'
import { MSG_TYPE } from '#core/names/chat'
import type { GuildMember } from '#core/names/messages/guild'
import { OZ_NETS } from '#core/names/nets'
import { Lang } from '#core/tables/Lang'
import { Choice } from '#core/tools/Choice'
import { Tools } from '#core/tools/Tools'
import type { TouchEvent } from '#engine/display/TouchEvent'
import type { ListEvent } from '#engine/kit/ListEvent'
import type { PlayerRow } from '#social/common/PlayerRowRender'
import { popup } from '#ui/base/view'
import { is_own } from '../state/Members'
import { type MemberRow, UnionMemberRender } from './UnionMemberRender'
import skin from './UnionYJSLAlert.skin.xml'

const LONGEST = 50

/** A tap anywhere on the row chooses her: nobody is led away from her choice. */
class RecipientRender extends UnionMemberRender {
  protected override look(member: MemberRow): PlayerRow {
    return { ...super.look(member), head: undefined }
  }
}

/** The leader writes one message to as many members as she likes. */
export class UnionYJSLAlert extends popup(skin) {
  static override readonly oz_support = () => [`data.${OZ_NETS.CS_UNION_MLIST}`]

  private readonly members = retrv('UnionProxy').union_mlist.filter((member) => !is_own(member))
  /**
   * Must stay below `members`, whose length it reads while the fields are set up.
   */
  private readonly choice = new Choice(this.members.length)

  override init_view_by_type(): void {
    this.paged.list.renderer = RecipientRender
    this.oz_evter(this.paged.list, 'itemTap', ({ item }: ListEvent<GuildMember>) => {
      if (item) this.choice.toggle(item.user_id)
      this.draw()
    })
    this.oz_evter(this.all_c, 'change', this.choose_all)
    this.oz_evter(this.all_t, 'touchTap', this.choose_all)
    this.oz_evter(this.next_b, 'touchTap', this.write)
    this.oz_evter(this.text_et, 'change', this.count)
    this.oz_evter(this.send_b, 'touchTap', () => void this.send())
    this.draw()
    this.count()
  }

  /** What she has written is not thrown away by one tap. */
  override btn_click(event: TouchEvent): void {
    if (!this.text_et.text.trim()) super.btn_click(event)
    else Tools.ask_first(Lang.yjsl07, () => this.close_self())
  }

  private draw(): void {
    const { members, choice } = this
    this.paged.set_data(members.map((each) => ({ ...each, chosen: choice.has(each.user_id) })))
    this.count_t.text = `${choice.size}/${members.length}`
    // Without the check for zero, an empty list would tick the box, as 0 equals 0.
    this.all_c.selected = choice.size > 0 && choice.size === members.length
  }

  private choose_all(): void {
    const { members, choice } = this
    // Read before `clear`, which would leave a size of 0. With 3 of 12 picked, the set is emptied
    // and all 12 are toggled in; toggling without emptying would drop those 3. A second tap finds
    // 12 of 12 and leaves none.
    const all = choice.size === members.length
    choice.clear()
    if (!all) for (const { user_id } of members) choice.toggle(user_id)
    this.draw()
  }

  private write(): void {
    if (!this.choice.size) {
      Tools.float(Lang.yjsl04)
      return
    }
    this.choose_g.visible = false
    this.write_g.visible = true
    this.to_t.text = `${Lang.yjsl03}${this.choice.size}`
  }

  private count(): void {
    this.left_t.text = Tools.format(Lang.yjsl11, Math.max(0, LONGEST - this.text_et.text.length))
  }

  private async send(): Promise<void> {
    const typed = this.text_et.text.trim()
    if (!typed) {
      Tools.float(Lang.lt032)
      return
    }
    const text = await Tools.masked(typed)
    // If masking has changed anything, she sees the masked text in the field and nothing is sent;
    // sending takes another tap, which masks again.
    if (text !== typed) this.text_et.text = text
    else if (retrv('ChatProxy').check_enabel(MSG_TYPE.private, true)) {
      retrv('UnionProxy').write_to(this.choice.ids, text)
      this.close_self()
    }
  }
}
