/*
 * Lists the player's mails, local ones first and then those held by MailProxy, and sends the two
 * bulk requests, claim all and clear read. Both buttons only send; the rows and button states are
 * worked out again in fresh_cview.
 */
import { retrv } from '#core/facade/proxies'
import { OZ_NETS } from '#core/names/nets'
import { Tools } from '#core/tools/Tools'
import { popup } from '#ui/base/view'
import { set_tishi } from '#ui/buttons/red_dot'
import { has_gift, local_mails, mail_state } from '../state/mails'
import { MailRender } from './MailRender'
import skin from './MailView.skin.xml'

/** The mailbox. */
export class MailView extends popup(skin) {
  static override readonly oz_support = () => ['res.mail', 'api.CLOTHZHIZUO']

  override init_view_by_type(): void {
    this.paged.list.renderer = MailRender
    this.oz_evter(this.all_b, 'touchTap', () => Tools.cs_data({ t: OZ_NETS.CS_LINGQU_ALL }))
    this.oz_evter(this.clear_b, 'touchTap', () => Tools.cs_data({ t: OZ_NETS.CS_CLEAR_READ }))
    this.fresh_cview()
  }

  override fresh_cview(): void {
    const box = retrv('MailProxy')
    // This must run before box.mails is read, so that finished mails count neither in the list nor
    // in the gift check.
    box.delEle(mail_state.finished)
    const mails = [...local_mails(), ...box.mails]
    const gifts = mails.some(has_gift)
    this.paged.set_data(mails)
    this.buttons_g.visible = mails.length > 0
    this.all_b.dimmed = !gifts
    set_tishi(this.all_b, gifts)
  }
}
