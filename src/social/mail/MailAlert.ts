/*
 * Shows one mail with its awards and the one or more buttons that fit it. A mail with an `id` is
 * claimed or deleted by a request; one without it was put together on the client and has nothing
 * to delete on the server. Leaving by `btn_click` closes it and opens the mailbox again.
 */
import type { Letter } from '#core/names/messages/social'
import { OZ_NETS } from '#core/names/nets'
import { Lang } from '#core/tables/Lang'
import { Tools } from '#core/tools/Tools'
import { popup } from '#ui/base/view'
import { write_line } from '#ui/text/write_line'
import { decline_invitation, mail_type } from '../state/mails'
import skin from './MailAlert.skin.xml'

/** One mail, to read, claim or delete. Leaving it leads back to the mailbox. */
export class MailAlert extends popup(skin)<Letter> {
  static override readonly oz_support = () => ['api.CLOTHZHIZUO']

  override init_view_by_type(): void {
    const { id = 0, type, mesg, sender, time, award = '', claimed = false } = this.adata
    this.subject_t.text = mesg.title
    this.text_t.text = mesg.text
    // A missing sender or time drops out, and the wide space with it.
    write_line(this.sender_t, [sender, time && Tools.format_time(time, 'nyr')].filter(Boolean).join('　'))
    this.gifts_g.present = !!award
    this.gifts_t.text = claimed ? Lang.mail_gifts_taken : Lang.mail_gifts
    this.awards.set_data(award, { has_get: claimed })
    this.claim_b.visible = !!award && !claimed
    this.ok_b.visible = !id && type !== mail_type.invitation
    // Depends on the two lines above. A mail with an unclaimed award offers the claim and cannot
    // be deleted yet; once claimed, it can. An invitation has no `id` but still gets this button,
    // which then declines it.
    this.delete_b.visible = !this.claim_b.visible && !this.ok_b.visible
    this.oz_evter(this.claim_b, 'touchTap', () => Tools.cs_data({ t: OZ_NETS.CS_MAIL_REWARD, id }))
    this.oz_evter(this.delete_b, 'touchTap', () =>
      id ? Tools.cs_data({ t: OZ_NETS.CS_DELETE_MAIL, id }) : this.decline(),
    )
  }

  override btn_click(): void {
    this.close_self()
    Tools.pop_view('MailView')
  }

  /**
   * The invitation is declined before the mailbox opens, so the box is drawn without it.
   */
  private decline(): void {
    decline_invitation()
    this.btn_click()
  }
}
