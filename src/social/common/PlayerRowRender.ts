import { Lang } from '#core/tables/Lang'
import type { Button } from '#engine/kit/Button'
import type { TextRun } from '#engine/text/look'
import { type Action, act } from '#ui/base/act'
import { row } from '#ui/base/view'
import { set_tishi } from '#ui/buttons/red_dot'
import { signed_text } from '#ui/cells/amounts'
import { relation_tag } from '#ui/people/relation_tag'
import type { Countdown } from '#ui/text/CountdownUI'
import { write_line } from '#ui/text/write_line'
import { face_of, server_line } from '../state/face'
import skin from './PlayerRowRender.skin.xml'

export interface RowButton {
  label: string
  action: Action
  /** It has a red dot. */
  ts?: boolean
  dimmed?: boolean
}

/** What a row says and offers beside the player's face. */
export interface PlayerRow {
  /** What has befallen her, where her record does not tell it as lists of friends do. */
  fate?: { attack_by?: { time: number }; is_biguo?: number }
  /** Her server, unless given. */
  line?: string | TextRun[]
  /** Runs in the place of the line. */
  countdown?: Countdown | undefined
  number?: { icon: string; value: number }
  /** The first two are shown. */
  buttons?: readonly RowButton[]
  /** Stands behind the buttons, in the place of one that has been used. */
  done?: string
  /** She has been picked from the list. */
  chosen?: boolean | undefined
  /** A tap on her head. */
  head?: Action | undefined
}

/** Longer names are written smaller, to leave room for two buttons. */
const SHORT_NAME = 6
const GAP = 8

/** A row with another player. A subclass says in `look` what its records mean. */
export abstract class PlayerRowRender<T extends object> extends row(skin)<T> {
  private shown: PlayerRow = {}

  protected abstract look(record: T): PlayerRow

  /** Who she is, where the record itself does not say it. */
  protected face(record: T): object {
    return record
  }

  private get buttons(): Button[] {
    return [this.first_b, this.second_b]
  }

  override init_render(): void {
    this.oz_evter(this.tx_ui, 'touchTap', () => act(this.shown.head))
    for (const [place, button] of this.buttons.entries())
      this.oz_evter(button, 'touchTap', () => act(this.shown.buttons?.[place]?.action))
  }

  override oz_dataChanged(): void {
    if (!this.data) return
    this.shown = this.look(this.data)
    const face = face_of({ ...this.face(this.data), ...this.shown.fate })
    const { line = server_line(face), countdown, number, buttons, done, chosen } = this.shown
    // Her level is written beside it.
    this.tx_ui.show({ ...face, vip_bg: face.noble_id, grade_id: 0 })
    this.name_t.text = face.name
    this.name_t.size = face.name.length > SHORT_NAME ? 22 : 28
    const level = face.level ? `${face.level}${Lang.ji}` : ''
    write_line(this.lv_t, [level, relation_tag(face.relation_flag)].filter(Boolean).join(' '))
    this.line_t.set_data(countdown)
    write_line(this.line_t, countdown ? this.line_t.text : line)
    write_line(this.done_t, done)
    this.face_p.source = chosen ? 'row-on_png' : 'row_png'
    this.number_g.present = !!number
    this.number_p.source = number?.icon ?? ''
    this.number_t.text = number ? signed_text(number.value) : ''
    for (const [place, button] of this.buttons.entries()) draw_button(button, buttons?.[place])
    this.body_g.right = Number(this.buttons_g.right) + this.buttons_g.width + GAP
  }
}

function draw_button(button: Button, look?: RowButton): void {
  button.present = !!look
  button.label = look?.label ?? ''
  button.dimmed = !!look?.dimmed
  set_tishi(button, look?.ts)
}
