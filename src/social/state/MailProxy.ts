/*
 * Keeps the player's mail list and handles the replies about reading, deleting and claiming mail,
 * and about gift codes. Each reply state maps to a text key, a handler or both; the handlers
 * change `mails`, swap the pop-ups MailView and MailAlert, and have the red dot worked out again
 * from the states in the list. Removing mail replaces the array, while marking it as read changes
 * the entry in place.
 */
import { still_here } from '#core/cause'
import { retrv } from '#core/facade/proxies'
import type { Replies, Told } from '#core/names/messages'
import type { Num } from '#core/names/messages/fields'
import type { Letter, MailEntry } from '#core/names/messages/social'
import { OZ_NETS } from '#core/names/nets'
import { OZ_NOTICE } from '#core/names/notices'
import { plain_outcome } from '#core/names/outcomes'
import { answer, listed } from '#core/net/answer'
import { Lang } from '#core/tables/Lang'
import { light } from '#core/tools/dots'
import { fronts } from '#core/tools/fronts'
import { mail_state } from './mails'
import { claim_of_all_letters, code_use, letter_gift_claim, letter_opening } from './outcomes'

/** The pack that some gift codes add to the next recharge. */
const CODE_PACK = 22_001

/**
 * Lights the mail dot directly: this reply leaves `mails` as it was, so check_mail_tishi would
 * find nothing new to light.
 */
function code_accepted({ renyu }: Replies['SC_CDKEY']): void {
  const player = retrv('GameProxy')
  player.set_tishi('mail', true)
  if (renyu) {
    player.recharge_android_libao = CODE_PACK
    player.jp_ry_lb()
    fronts.cs_data({ t: OZ_NETS.CS_RECHARGE_INFO, skip: true })
  }
  fronts.float(renyu ? Lang.m0015 : Lang.m0005)
}

/** The mailbox, and gift codes. */
export class MailProxy {
  /** The newest first. */
  mails: MailEntry[] = []

  init_mail_info(reply: Told<'SC_MAIL_INFO'>): void {
    const mail = listed(reply.mail, reply)
    if (!mail) return
    // Sorts a copy, leaving the reply's own array in its order. With times 90 and 100 the
    // difference is 10, so the mail of 100 comes first.
    this.mails = mail.toSorted((a, b) => Number(b.time) - Number(a.time))
    fronts.pop_view('MailView')
    this.check_mail_tishi()
  }

  /** Sets the red dot, after marking that mail as read. */
  check_mail_tishi(id?: Num): void {
    // Without an id nothing is found, so the call just works out the dot again.
    const read = this.#find(id)
    if (read) read.state = mail_state.read
    light(
      'mail',
      this.mails.some(({ state }) => !state),
    )
  }

  /** Was it there? */
  delete_mail_by_id(id: Num): boolean {
    // The filter compares the entry itself, not its id: if nothing was found, the whole list stays
    // and the result is false.
    const gone = this.#find(id)
    this.mails = this.mails.filter((mail) => mail !== gone)
    return !!gone
  }

  /** Removes the mails that are in that state. */
  delEle(state: mail_state): void {
    this.mails = this.mails.filter((mail) => mail.state !== state)
  }

  /** Shows a mail in the place of the list. */
  open(letter: Letter): void {
    if (!still_here()) return
    fronts.close_pop('MailView')
    fronts.pop_view('MailAlert', letter)
  }

  read_mail_cb = answer<'SC_READ_MAIL'>({
    [letter_opening.unknown]: 'm0000',
    // The id comes from the request and is set after the spread, so it wins over one in the
    // letter. The mail is not marked as read here, so its gift still counts for the dot.
    [letter_opening.with_gift]: (letter, { request: { id } }) => letter.mesg && this.open({ ...letter, id }),
    [letter_opening.read]: (letter, { request: { id } }) => {
      if (!letter.mesg) return
      this.open({ ...letter, id })
      this.check_mail_tishi(id)
    },
    other: 'p0007',
  })

  del_mail_cb = answer<'SC_DELETE_MAIL'>({
    [plain_outcome.refused]: 'm0001',
    [plain_outcome.done]: ({ id }) => {
      this.delete_mail_by_id(id)
      fronts.close_pop('MailAlert')
      if (still_here()) fronts.pop_view('MailView')
    },
    other: 'p0007',
  })

  mail_reward_cb = answer<'SC_MAIL_REWARD'>({
    [letter_gift_claim.twice]: 'p0014',
    [letter_gift_claim.done]: ({ id }) => {
      if (id === undefined) return
      // If the mail was in the list, the award notice carries a second one that brings MailView
      // back; otherwise the award is shown alone.
      const listed = this.delete_mail_by_id(id)
      this.check_mail_tishi()
      fronts.close_pop('MailAlert')
      fronts.notice(
        OZ_NOTICE.SHOW_AWARD,
        listed ? { notice: OZ_NOTICE.POP_VIEW, sdata: { name: 'MailView' } } : undefined,
      )
    },
    [letter_gift_claim.nothing]: null,
    [letter_gift_claim.over]: 'acty228_17',
    other: 'p0007',
  })

  lingqu_all = answer<'SC_LINGQU_ALL'>({
    [claim_of_all_letters.nothing]: 'm0012',
    [claim_of_all_letters.done]: ({ gh_item_expire }) => {
      if (Number(gh_item_expire) === 1) fronts.float(Lang.acty228_17)
      // Finished mails keep their state; turning them into read ones would let clear_read remove
      // them as well.
      for (const mail of this.mails) if (mail.state !== mail_state.finished) mail.state = mail_state.read
      this.check_mail_tishi()
    },
    other: 'p0007',
  })

  clear_read = answer<'SC_CLEAR_READ'>({
    other: [
      'm0007',
      () => {
        this.delEle(mail_state.read)
      },
    ],
  })

  cdkey_cb = answer<'SC_CDKEY'>({
    [code_use.unknown]: 'm0002',
    [code_use.over]: 'm0003',
    [code_use.twice]: 'p0014',
    [code_use.used]: 'm0004',
    [code_use.twice_6]: 'm0013',
    [code_use.elsewhere]: 'm0014',
    other: 'p0007',
    [code_use.done]: code_accepted,
    [code_use.done_7]: code_accepted,
  })

  /**
   * Compares as numbers, so "12" finds 12. A missing id becomes NaN, which equals nothing.
   */
  #find(id?: Num): MailEntry | undefined {
    return this.mails.find((mail) => Number(mail.id) === Number(id))
  }
}
