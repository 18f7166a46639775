/*
 * Draws one closed mail and decides what a tap on it opens. The look follows from the state and
 * from whether a gift waits; the icon is chosen by `icon_of`. Some mails bring their text along
 * and open directly, one kind leads to another view, and the rest are requested from the server.
 */
import { retrv } from '#core/facade/proxies'
import type { MailEntry } from '#core/names/messages/social'
import { OZ_NETS } from '#core/names/nets'
import { Lang } from '#core/tables/Lang'
import { Tools } from '#core/tools/Tools'
import { row } from '#ui/base/view'
import { write_line } from '#ui/text/write_line'
import { colors } from '#ui/theme/colors'
import { has_gift, mail_state, mail_type, qqTeamUrl } from '../state/mails'
import skin from './MailRender.skin.xml'

/**
 * Letters are missing because `icon_of` treats them apart; kinds found in neither place get the
 * common icon.
 */
const ICONS: Record<number, string> = {
  [mail_type.notice]: 'ggtbiao_png',
  [mail_type.supplies]: 'wztbiao_png',
  [mail_type.parcel]: 'lbtbiao_png',
}

/**
 * The order decides: a read mail looks read whatever its kind, and `bind` goes before the type.
 * `kind` is turned into a number, so "1" and 1 count alike.
 */
function icon_of({ state, bind, type, kind }: MailEntry): string {
  if (state === mail_state.read) return 'ydu_png'
  if (bind) return 'mailzh_png'
  if (type === mail_type.letter) return Number(kind) === 1 ? 'gwtbiao_png' : 'sxtbiao_png'
  return ICONS[type] ?? 'yjtbiao_png'
}

/** So many characters fit beside the mark; the open mail shows the whole title. */
const LINE = 14

/**
 * Spreading splits by code point, so a character outside the basic plane is not cut in half.
 * Fourteen characters stay whole; of twenty, 13 and "…" remain, which makes 14 again.
 */
function one_line(title: string): string {
  const characters = [...title]
  return characters.length > LINE ? `${characters.slice(0, LINE - 1).join('')}…` : title
}

/** A closed mail; a tap opens it. */
export class MailRender extends row(skin)<MailEntry> {
  override init_render(): void {
    this.oz_evter(this, 'touchTap', this.open)
  }

  override oz_dataChanged(): void {
    if (!this.data) return
    const { content, time, state } = this.data
    const read = state === mail_state.read
    const gift = has_gift(this.data)
    this.face_p.source = gift ? 'row-on_png' : 'row_png'
    this.icon_p.source = icon_of(this.data)
    this.icon_p.alpha = read ? 0.5 : 1
    this.title_t.text = one_line(content)
    this.title_t.textColor = read ? colors.softInk : colors.ink
    write_line(this.time_t, time ? `${Lang.m0006}${Tools.format_time(Number(time), 'nyr')}` : '')
    this.gift_t.visible = gift
    // A waiting gift has its own mark, which takes the place of the one for new mail.
    this.new_p.visible = !read && !gift
  }

  private open(): void {
    if (!this.data) return
    const { id = 0, kind = 0, type, content: title, acty_mail, mail_content = '' } = this.data
    // Opens a mail from text at hand, without an `id`, so no request can be tied to it.
    const show = (text: string): void => retrv('MailProxy').open({ mesg: { title, text }, type })
    // Checked before the type, so a mail of an activity shows its own text whatever type it has.
    if (acty_mail) show(mail_content)
    else if (type === mail_type.invitation) show(`${Lang.qqTeamMailContent}\n${qqTeamUrl()}`)
    else if (type === mail_type.community) Tools.pop_view('ActyBDSheQuView', kind)
    else Tools.cs_data({ t: OZ_NETS.CS_READ_MAIL, id, kind })
  }
}
