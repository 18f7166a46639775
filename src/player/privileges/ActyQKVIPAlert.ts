/*
 * Runs the club popup with two tabs: contact numbers on the first, birthday on the second.
 * fresh_cview() derives all that is shown from the proxy's club data, including which inputs are
 * locked and what the one button says. That button leads to bind() or send_birthday(), and new
 * data goes through confirm(), which asks her before it is sent.
 */
import { AppConfig } from '#core/config/AppConfig'
import { retrv } from '#core/facade/proxies'
import { OZ_NETS } from '#core/names/nets'
import { OZ_TAG } from '#core/names/tags'
import { Lang } from '#core/tables/Lang'
import { n2s_2 } from '#core/tools/format'
import { Tools } from '#core/tools/Tools'
import type { TextInput } from '#engine/text/TextInput'
import { popup } from '#ui/base/view'
import { CLUB_GIFTS, is_phone, is_qq } from '../state/club'
import { player_dots } from '../state/dots'
import { GIFT_WAITS } from '../state/privileges/Club'
import skin from './ActyQKVIPAlert.skin.xml'

/**
 * February has 29 days because the birthday is kept without a year.
 */
const DAYS = [31, 29, 31, 30, 31, 30, 31, 31, 30, 31, 30, 31]
const DOTS = [player_dots.club_contact, player_dots.club_birthday]
const STAFF: Record<string, readonly number[]> = {
  [OZ_TAG.PF_4399]: [4399],
  [OZ_TAG.PF_123]: [9, 56, 74],
  [OZ_TAG.PF_YOUXI123]: [9, 56, 74],
  [OZ_TAG.PF_ZIWAN]: [67],
}

function staff_line(): string {
  const names: Record<string, string> = Lang.qkvip006
  // Tags not listed above get these four.
  const staff = STAFF[AppConfig.OZTag] ?? [67, 68, 3, 65]
  return Tools.format(Lang.club_staff, staff.map((id) => names[`kefutx${id}`]).join('、'))
}

/** The service club: she leaves her numbers, and a member her birthday. Neither can be changed later. */
export class ActyQKVIPAlert extends popup(skin)<undefined> {
  override init_view_by_type(): void {
    this.qq_g.present = Tools.shh !== 'zijie'
    this.accept(this.qq_i, is_qq)
    this.accept(this.phone_i, (text) => is_phone(text, AppConfig.OZTag))
    for (const slider of [this.month_s, this.day_s]) {
      slider.min = 1
      // Twelve is right for the months only; draw_birthday() sets the true range of the day slider
      // when fresh_cview() runs below.
      slider.max = DAYS.length
      slider.value = 1
      this.oz_evter(slider, 'change', this.draw_birthday)
    }
    this.oz_evter(this.send_b, 'touchTap', () => (this.tab_ui.selectedIndex ? this.send_birthday() : this.bind()))
    this.fresh_cview()
  }

  override fresh_cview(): void {
    const { acty_qkvip, isQkVip } = retrv('GameProxy')
    const { qq, phone, birthday, get_date } = acty_qkvip
    const data = DOTS.map((dot, type) => ({ txt: Lang.qkvip001[type], type, ts: !!Tools.get_tishi(dot) }))
    this.tab_ui.set_list({ data }, () => this.fresh_cview())
    const tab = this.tab_ui.selectedIndex
    // Step 2 means that nothing is left to do and dims the button. On the first tab the step
    // follows get_date, capped at 2 so that a larger value still finds its label.
    const step = tab ? (birthday ? 2 : 0) : Math.min(get_date, 2)
    this.banner_p.source = tab ? 'banner-kitchen_png?thing:gift' : 'banner-study_png?thing:scroll'
    this.note_t.text = tab ? staff_line() : Lang.qkvip003
    this.bind_g.visible = !tab
    // Once get_date is set the inputs take no more touches, and the same goes for the birthday
    // below.
    this.bind_g.touchChildren = !get_date
    this.birth_g.visible = !!tab && isQkVip
    this.birth_g.touchChildren = !birthday
    this.closed_t.visible = !!tab && !isQkVip
    // Only the ends of the phone number are shown: 12345678901 becomes 123****8901.
    if (get_date) [this.qq_i.text, this.phone_i.text] = [qq, `${phone.slice(0, 3)}****${phone.slice(-4)}`]
    if (birthday) {
      // The day slider may still be cut to a shorter month, so it is widened to 31 first;
      // draw_birthday() narrows it again to the month just read.
      this.day_s.max = Math.max(...DAYS)
      ;[this.month_s.value = 1, this.day_s.value = 1] = birthday.split('-').map(Number)
    }
    this.draw_birthday()
    this.tip_t.text = Lang.qkvip002[tab] ?? ''
    this.gift.set_data(CLUB_GIFTS[tab])
    this.send_b.visible = !this.closed_t.visible
    this.send_b.label = Lang.club_buttons[step]
    this.send_b.dimmed = step === 2
  }

  /** A text that is not valid gives way to the last one that was. */
  private accept(input: TextInput, is_valid: (text: string) => boolean): void {
    // Each input has its own last text. It starts empty, so a wrong first entry clears the field.
    let last = ''
    this.oz_evter(input, 'focusOut', () => {
      if (is_valid(input.text)) last = input.text
      input.text = last
    })
  }

  private draw_birthday(): void {
    const { month_s, day_s } = this
    const days = DAYS[month_s.value - 1] ?? 1
    // Going from 31 January to February puts the day back to 1, not to 29, and does so before the
    // range shrinks.
    if (day_s.value > days) day_s.value = 1
    day_s.max = days
    this.month_t.text = `${month_s.value}${Lang.yue}`
    this.day_t.text = `${day_s.value}${Lang.ri}`
  }

  /**
   * A set get_date ends here in any case, so numbers that are bound are not sent again; the
   * request for the gift goes out only while it waits.
   */
  private bind(): void {
    const { get_date } = retrv('GameProxy').acty_qkvip
    const qq = this.qq_i.text
    const phone = this.phone_i.text
    if (get_date === GIFT_WAITS) Tools.cs_data({ t: OZ_NETS.CS_QKVIP_AWARD })
    if (get_date) return
    if (qq && phone) confirm(`${Lang.acty_xd005}：${phone}\n${Lang.acty_xd002}：${qq}`, { type: 1, qq, phone })
    else Tools.float(Lang.acty_xd004)
  }

  private send_birthday(): void {
    if (retrv('GameProxy').acty_qkvip.birthday) return
    // Month first, then day, the same order in which fresh_cview() splits it.
    const birthday = `${n2s_2(this.month_s.value)}-${n2s_2(this.day_s.value)}`
    confirm(`${Lang.acty_xd001}：${this.month_t.text}${this.day_t.text}`, { type: 2, birthday })
  }
}

/**
 * Within this module the name hides the browser's own confirm. Type 1 carries the numbers and type
 * 2 the birthday; the tag goes with both.
 */
function confirm(lines: string, fields: { type: number; qq?: string; phone?: string; birthday?: string }): void {
  const request = { t: OZ_NETS.CS_QKVIP_BD, tag: AppConfig.OZTag, ...fields }
  Tools.ask_first(`${Lang.acty_xd003}\n${lines}`, request, { danger: true })
}
