import { Lang } from '#core/tables/Lang'
import { any_ready, is_ready } from '#core/tools/claims'
import { Tools } from '#core/tools/Tools'
import type { TextRun } from '#engine/text/look'
import { type Action, act } from '#ui/base/act'
import { popup } from '#ui/base/view'
import { oz_grayfy } from '#ui/buttons/grey'
import { set_tishi } from '#ui/buttons/red_dot'
import type { Countdown } from '#ui/text/CountdownUI'
import { write_line } from '#ui/text/write_line'
import skin from './ClaimListAlert.skin.xml'
import { type Claimable, ClaimRender, type ClaimRow } from './ClaimRender'

export interface ClaimTab<T = Claimable> {
  /** Its caption, where there are several. */
  txt?: string
  rows: readonly T[]
  /** Lines above the list. */
  note?: string | TextRun[]
  countdown?: Countdown
  /** Without it there is no button for all. */
  claim_all?: Action
  /** A small button beside that for all. */
  other?: { label: string; ask: Action }
}

/** What is left of the stage's height beside the window's content. */
const AROUND = 400

/** A window with things to claim. A subclass gives its title and tabs; each FRESH_VIEW asks for them again. */
export abstract class ClaimListAlert<T = Claimable, P = undefined> extends popup(skin)<P> {
  protected abstract readonly title: string
  /** For records that are not `Claimable` themselves. */
  protected readonly renderer: ClaimRow<T> = ClaimRender

  private claim_all: (() => void) | undefined
  private other: Action | undefined

  protected abstract tabs(): ClaimTab<T>[]

  override init_view_by_type(): void {
    this.alert_title_t.text = this.title
    this.oz_evter(this.all_b, 'touchTap', () => this.claim_all?.())
    this.oz_evter(this.other_b, 'touchTap', () => act(this.other))
    this.fresh_cview()
  }

  override fresh_cview(_body?: unknown): void {
    const { tab_ui, claims, renderer } = this
    const tabs = this.tabs()
    const look = ClaimRender.look_of(renderer)
    const data = tabs.map(({ txt = '', rows }, type) => ({ txt, type, ts: any_ready(rows.map(look)) }))
    tab_ui.present = tabs.length > 1
    tab_ui.set_list({ data, turns: [claims] }, () => this.fresh_cview())
    const { rows = [], note, countdown, claim_all, other } = tabs[tab_ui.selectedIndex] ?? {}
    this.other = other?.ask
    this.other_b.visible = !!other
    this.other_b.label = other?.label ?? ''
    write_line(this.note_t, note)
    this.time_t.set_data(countdown)
    this.time_t.present = !!countdown
    this.head_g.present = !!(note || countdown)
    claims.set_data(rows, renderer)
    this.draw_foot(rows.map(look).filter(is_ready).length, claim_all)
    this.fit()
  }

  private draw_foot(ready: number, claim_all?: Action): void {
    this.foot_g.present = !!claim_all
    this.ready_t.text = ready ? Tools.format(Lang.claim_ready, ready) : ''
    oz_grayfy(this.all_b, ready > 0)
    set_tishi(this.all_b, ready)
    this.claim_all = () => (ready ? act(claim_all) : Tools.float(Lang.jz259))
  }

  /** The list takes what the other parts leave; with tabs all of that, so that the window stands still. */
  private fit(): void {
    const { claims, body_g, tab_ui } = this
    const room = this.height - AROUND - (body_g.height - claims.height)
    claims.maxHeight = room
    claims.minHeight = tab_ui.present ? room : 0
  }
}
