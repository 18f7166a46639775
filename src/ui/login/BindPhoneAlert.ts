/*
 * Binds an account to a phone number in two requests: one has a code sent, the other hands in that
 * code with the number. Both check the number first and go through one helper that runs its
 * callback only on success. The time for the next code lies in GameProxy, and a timer redraws the
 * button from it every second.
 */
import { AppConfig } from '#core/config/AppConfig'
import { retrv } from '#core/facade/proxies'
import { Main } from '#core/Main'
import { plain_outcome } from '#core/names/outcomes'
import { OZ_TAG } from '#core/names/tags'
import { NetLoader } from '#core/net/NetLoader'
import { Lang } from '#core/tables/Lang'
import { fronts } from '#core/tools/fronts'
import { server_clock } from '#core/tools/server_clock'
import { texts } from '#core/tools/texts'
import type { TouchEvent } from '#engine/display/TouchEvent'
import { popup } from '#ui/base/view'
import skin from './BindPhoneAlert.skin.xml'

/** Seconds until another code can be sent. */
const PAUSE = 60

/** Asks the account server. */
function ask(path: string, param: Record<string, string>, done: () => void): void {
  // Without a reply nothing is shown here; a reply with any other state, or with none, floats the
  // fault text.
  const cb = (reply?: { state?: number | string }): void => {
    if (Number(reply?.state) === plain_outcome.done) done()
    else if (reply) fronts.float(Lang.start_phone_fault)
  }
  NetLoader.GET_OZ_LOADER({ type: '', url: AppConfig.SERVER_ADD(`App/${path}`), param, nop: true, cb })
}

/** A guest keeps her roles by binding the account to a phone. `force`: she cannot go on without. */
export class BindPhoneAlert extends popup(skin)<{ force?: boolean } | undefined> {
  override init_view_by_type(): void {
    this.phone_et.digits = this.code_et.digits = true
    // A forced window loses its exit button, and btn_click also ignores every tap but the one on
    // ok_b.
    if (this.adata?.force) this.exit_b.present = false
    this.oz_evter(this.code_b, 'touchTap', this.send_code)
    this.oz_interval(this.count, this, 1000)
    this.count()
  }

  override btn_click({ currentTarget: tapped }: TouchEvent): void {
    if (tapped === this.ok_b) this.bind()
    else if (!this.adata?.force) this.close_self()
  }

  /**
   * Reading this has a side effect: unless the text has exactly 11 characters it floats a hint and
   * yields an empty string. Callers therefore read it once and stop on empty.
   */
  private get phone(): string {
    const number = this.phone_et.text
    if (number.length === 11) return number
    fronts.float(Lang.start_phone_number)
    return ''
  }

  private count(): void {
    // The deadline is a server time in seconds: 25 seconds after a code was asked for, 60 - 25
    // leaves 35 on the label, and at 0 the button works again.
    const rest = retrv('GameProxy').bindCountDown - server_clock.s_time
    this.code_b.enabled = rest <= 0
    this.code_b.label = rest > 0 ? texts.format(Lang.start_phone_wait, rest) : Lang.start_phone_send
  }

  private send_code(): void {
    const { phone } = this
    if (!phone) return
    ask('sendPhoneCode', { phone }, () => fronts.float(Lang.start_phone_sent))
    // The pause starts with the request and not with its answer, so a failed one also has to wait.
    retrv('GameProxy').bindCountDown = server_clock.s_time + PAUSE
    this.count()
  }

  private bind(): void {
    const { phone } = this
    if (!phone) return
    ask('bindPhone', { phone, code: this.code_et.text }, () => {
      // These fields come before fresh_view, because the start screen redraws its account line on
      // that message.
      Main.IOS_LOGIN_TYPE = OZ_TAG.QV_IOS_PHONE
      Main.USER_ID_CARD = phone
      fronts.float(Lang.xiaoer10)
      fronts.fresh_view('qv_wd_bind_phone', 'StartScreen')
      // The answer may come after the player has closed the window.
      if (!this.is_gone) this.close_self()
    })
  }
}
