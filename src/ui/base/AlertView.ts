import { AppConfig } from '#core/config/AppConfig'
import { OZ_MARK } from '#core/names/common'
import type { Request } from '#core/names/messages'
import { fronts } from '#core/tools/fronts'
import type { DisplayNode } from '#engine/display/DisplayNode'
import type { Group } from '#engine/display/Group'
import type { Rect } from '#engine/display/Rect'
import type { TouchEvent } from '#engine/display/TouchEvent'
import type { Button } from '#engine/kit/Button'
import { Picture } from '#engine/pictures/Picture'
import type { Skin } from '#engine/skin/Skin'
import type { Label } from '#engine/text/Label'
import type { TextRun } from '#engine/text/look'
import { styled } from '#ui/theme/styled'
import skin from './AlertView.skin.xml'
import { BasicView } from './BasicView'
import { unfold } from './unfold'

/** On a stage higher than the column a scene may reach beyond it: so does the backdrop. */
const OVERHANG = { top: -600, bottom: -600 }
/** A longer message is read from the left. */
const CENTRED_LINES = 3

/** What the buttons of every alert do. Closing comes first, whatever was tapped. */
export interface AlertActions {
  /** What the confirm button asks the server for. */
  request?: Request
  /** Called by it when there is no request. */
  success?: () => void
  /** Called by every other button, and by the confirm button when it has nothing else to do. */
  cancel?: () => void
  /** The close button and the backdrop only close. */
  no_close?: boolean
}

/** The looks that every alert understands. A text with "png" in it is a picture. */
export interface AlertLook {
  ok_b?: string
  exit_b?: string
  close_b?: string
  /** 1: only the confirm button. 0: none, and the player cannot close it. */
  btn_n?: number
  /** What is confirmed cannot be undone. */
  danger?: boolean
  /** The backdrop is not seen. */
  oz_pop?: boolean
  /** 0: it is there at once instead of unfolding. */
  eject?: number
}

export interface AlertParam extends AlertActions, AlertLook {
  /** The message: a text, or runs with a look of their own. */
  param?: string | TextRun[]
  style?: Partial<Label>
  g_style?: Partial<Group>
  g_height?: number
  title?: string
  title_p?: string
  /** A line under the message. */
  tishi?: string
  setqueding?: string
  setquxiao?: string
}

/** Every pop-up; and itself the message and confirm box. Its parts are used as far as the layout has them. */
export class AlertView<P = AlertParam | undefined> extends BasicView<P> {
  static override readonly S_NAME: string = skin.name
  static override readonly skin: Skin | undefined = skin

  /** 1: it unfolds when it opens. */
  eject = 1

  declare ok_b?: Button
  declare exit_b?: Button
  declare close_b?: Button
  declare bg_rect?: Rect
  declare str_t?: Label
  declare ac_g?: Group
  declare alert_title_t?: Label
  declare titlt_p?: Picture
  declare alert_tishi_t?: Label

  /** What it says and does. A subclass that always says the same says it here. */
  protected get wish(): AlertParam {
    return (this.adata ?? {}) as AlertParam
  }

  /** It has a question, whose price may no longer be true when she comes back from elsewhere: it is not asked again. */
  get asks(): boolean {
    const { request, success } = this.wish
    return !!(request || success)
  }

  override init_view(): void {
    const [backdrop, panel] = this.children
    const simple = this.numChildren === 2
    this.init_buttons()
    this.init_view_tongyong()
    this.init_view_by_type()
    const quiet = OZ_MARK.IN_GUIDE || !this.eject || this.wish.eject === 0
    if (simple && !quiet && backdrop && panel) unfold(this, backdrop, panel)
  }

  /** What several kinds of pop-ups share. */
  init_view_tongyong(_flag?: boolean): void {}

  /** Fills in what this pop-up is about: here the message. */
  init_view_by_type(): void {
    const { str_t, ac_g, alert_title_t, titlt_p, alert_tishi_t, parts } = this
    const { param, style, g_style, g_height, title, title_p, tishi } = this.wish
    if (str_t && param !== undefined) str_t.textFlow = param
    if (str_t && param && str_t.numLines > CENTRED_LINES) str_t.textAlign = 'left'
    if (str_t) Object.assign(str_t, style)
    if (ac_g) Object.assign(ac_g, g_style, g_height !== undefined && { height: g_height })
    if (alert_title_t && title) alert_title_t.text = title
    if (titlt_p && title_p) titlt_p.source = title_p
    if (alert_tishi_t && tishi) alert_tishi_t.text = tishi
    leave_out(parts.title_g, !alert_title_t?.text)
    leave_out(titlt_p, !titlt_p?.source)
    leave_out(alert_tishi_t, !alert_tishi_t?.text)
  }

  /** The common handler of all buttons. */
  btn_click({ currentTarget: tapped }: TouchEvent): void {
    const { request, success, cancel, no_close } = this.wish
    this.close_self()
    if (no_close && (tapped === this.close_b || tapped === this.bg_rect)) return
    const ok = tapped === this.ok_b
    if (ok && request) fronts.cs_agreed(request)
    else if (ok && success) success()
    else cancel?.()
  }

  /** One without buttons takes all touches. Only its text can still be scrolled. */
  override hitTest(x: number, y: number): DisplayNode | null {
    const hit = super.hitTest(x, y)
    if (this.wish.btn_n !== 0) return hit
    return hit && this.str_t?.parent?.contains(hit) ? hit : this
  }

  private init_buttons(): void {
    const { ok_b, exit_b, close_b, bg_rect, wish } = this
    const [ok = '', exit = ''] = AppConfig.ILANG.btn
    if (ok_b && wish.danger) styled(ok_b, 'danger')
    if (ok_b) face(ok_b, wish.setqueding ?? wish.ok_b ?? (ok_b.label || ok))
    if (exit_b) face(exit_b, wish.setquxiao ?? wish.exit_b ?? (exit_b.label || exit))
    if (close_b && wish.close_b) {
      face(close_b, wish.close_b)
      close_b.visible = true
    }
    if (bg_rect) Object.assign(bg_rect, OVERHANG, wish.oz_pop && { alpha: 0 })
    for (const part of [ok_b, exit_b, close_b, bg_rect]) if (part) this.oz_evter(part, 'touchTap', this.btn_click)
    if (wish.btn_n === 1 && ok_b) ok_b.horizontalCenter = 0
    leave_out(exit_b, wish.btn_n === 0 || wish.btn_n === 1)
    leave_out(ok_b, wish.btn_n === 0)
    leave_out(this.parts.button_g, wish.btn_n === 0)
  }
}

/** Nor does it keep its place. */
function leave_out(part: DisplayNode | undefined, out: boolean): void {
  if (part && out) part.present = false
}

/** Labels a button; a text with "png" in it is the picture of its face. */
function face(button: Button, text: string): void {
  const picture = text.includes('png') ? (button.parts.face_p ?? button.getChildAt(0)) : null
  if (picture instanceof Picture) picture.source = text
  button.label = picture ? '' : text
}
