import { Lang } from '#core/tables/Lang'
import { type ClaimState, claim_of, type Standing } from '#core/tools/claims'
import { Tools } from '#core/tools/Tools'
import type { TextRun } from '#engine/text/look'
import { type Action, act } from '#ui/base/act'
import { row } from '#ui/base/view'
import { go, type Way } from '#ui/base/ways'
import { oz_grayfy } from '#ui/buttons/grey'
import { set_tishi } from '#ui/buttons/red_dot'
import type { Awards } from '#ui/cells/AwardsUI'
import { out_of } from '#ui/cells/amounts'
import { write_line } from '#ui/text/write_line'
import { colors } from '#ui/theme/colors'
import skin from './ClaimRender.skin.xml'

/** A task, an achievement or a rung of a ladder. Its bar shows where it has a `need`. */
export interface Claimable extends Standing {
  text: string | TextRun[]
  /** A second line. */
  note?: string | TextRun[] | undefined
  /** A picture of what is to be done; beside it the awards are small. */
  icon?: string | undefined
  award: Awards
  claim: Action
  /** Where it can be done. */
  way?: Way | (() => void) | undefined
  /** The toast of a tap while it has neither been reached nor a way. */
  too_early?: string | undefined
  /** In place of the button's usual word. */
  label?: string | undefined
  /** A second button below it, such as another way to finish it. */
  other?: { label: string; action: Action } | undefined
}

export type ClaimRow<T> = new () => ClaimRender<T>

/** Places in `Lang.tylistbtn1`. */
const LABELS: Record<ClaimState, number> = { ready: 0, open: 1, done: 2, waiting: 4 }
/** Counts have word units from here on. */
const SHORT = 1e4

/** A row with something to claim. A subclass says in `look` what its records mean. */
export class ClaimRender<T = Claimable> extends row(skin)<T> {
  /** How a class of rows sees records, for who sorts and counts them before there are rows. */
  static look_of<T>(Row: ClaimRow<T>): (record: T) => Claimable {
    const reader = new Row()
    return (record) => reader.look(record)
  }

  /** Nothing: who taps on where she has claimed something means the next award. */
  override get about(): string {
    return ''
  }

  override init_render(): void {
    this.oz_evter(this.claim_b, 'touchTap', this.claim_click)
    this.oz_evter(this.other_b, 'touchTap', () => this.data && act(this.look(this.data).other?.action))
  }

  override oz_dataChanged(): void {
    if (!this.data) return
    const look = this.look(this.data)
    const { text, note, icon, award } = look
    const state = claim_of(look)
    this.currentState = icon ? 'task' : ''
    this.face_p.source = state === 'ready' ? 'row-on_png' : 'row_png'
    this.icon_p.source = icon ?? ''
    this.text_t.textFlow = text
    write_line(this.note_t, note)
    if (icon) this.brief.set_data(award)
    else this.cells.set_data(award, { has_get: state === 'done' })
    for (const part of [this.icon_g, this.text_t, this.brief]) part.alpha = state === 'done' ? 0.6 : 1
    this.draw_progress(look, state)
    this.draw_button(look, state)
  }

  /** Reads the record alone, not the row. */
  protected look(record: T): Claimable {
    return record as Claimable
  }

  private draw_progress({ now = 0, need = 0 }: Claimable, state: ClaimState): void {
    const full = state === 'ready' || state === 'done'
    const value = full ? need : Math.min(now, need)
    this.progress_g.present = need > 0
    this.bar.max = need
    this.bar.value = value
    this.count_t.text = out_of(value, need, SHORT)
    this.count_t.textColor = full ? colors.green : colors.softInk
  }

  private draw_button({ label, other }: Claimable, state: ClaimState): void {
    const { claim_b, other_b, done_g } = this
    other_b.present = !!other && state !== 'done'
    other_b.label = other?.label ?? ''
    done_g.visible = state === 'done'
    claim_b.visible = state !== 'done'
    claim_b.label = label ?? Lang.tylistbtn1[LABELS[state]]
    oz_grayfy(claim_b, state !== 'waiting')
    set_tishi(claim_b, state === 'ready')
  }

  private claim_click(): void {
    if (!this.data) return
    const look = this.look(this.data)
    const { claim, way, now, need } = look
    const left = Number(need) - Number(now)
    const { too_early = left > 0 ? Tools.format(Lang.claim_short, left) : Lang.nineZiEx01 } = look
    const state = claim_of(look)
    if (state === 'ready') act(claim)
    else if (state === 'waiting') Tools.float(too_early)
    else if (state === 'open' && way) {
      if (typeof way === 'function') way()
      else go(way)
    }
  }
}
