import { asked } from '#core/net/dispatch'
import type { Cell } from '#core/tables/rows/cells'
import { any_ready } from '#core/tools/claims'
import { Tools } from '#core/tools/Tools'
import { clock } from '#engine/clock'
import type { TextRun } from '#engine/text/look'
import type { Claimable } from '#ui/awards/ClaimRender'
import { type Action, act } from '#ui/base/act'
import { popup } from '#ui/base/view'
import type { RankRowData } from '#ui/cells/MsjPhRender'
import type { Countdown } from '#ui/text/CountdownUI'
import { write_line } from '#ui/text/write_line'
import type { Ranking, Tier } from './places'
import skin from './RankAlert.skin.xml'

/** A ranking, what its places get, or achievements beside it. */
export type RankTab<T = RankRowData> = (
  | Ranking<T>
  | { tiers: readonly Tier[]; rank?: Cell | undefined }
  | { claims: readonly Claimable[] }
) & {
  /** Its caption, where there are several. */
  txt?: string
  /** Lines above the list. */
  note?: string | TextRun[]
  countdown?: Countdown
  /** Sent when she turns to the tab and it has no reply yet. */
  ask?: Action
}

const GAP = 14
/** After so many seconds a reply counts as refused or lost, and a tab may ask again. */
const PATIENCE = 10

/** The answer that is being handed out may be a late one, to a window that she has closed: then it names other things. */
function may_answer(request: Action): boolean {
  const sent = asked()
  return Object.entries(request).every(([field, value]) => !(field in sent) || String(sent[field]) === String(value))
}

/**
 * A window with rankings and their awards. A subclass gives its title and tabs; each FRESH_VIEW asks for them again, and
 * its body is kept as the reply of the tab that asked.
 */
export abstract class RankAlert<T extends object = RankRowData, P = undefined, Reply = unknown> extends popup(skin)<P> {
  protected abstract readonly title: string
  /** The tab and the phase that it opens with. */
  protected readonly first_tab: number = 0
  protected readonly first_phase: number = 0

  /** Those of the phase, as they stand now. */
  private all_tabs: readonly RankTab<T>[] = []
  /** By phase and tab. */
  private readonly replies: (Reply | undefined)[][] = []
  /** The tab whose reply is on its way. One asks at a time, so that none gets another's. */
  private asking: { phase: number; tab: number; until: number; request: Action } | undefined
  /** The timer until the tab asks. */
  private waiting = 0

  /** Phases or bosses, each with rankings of its own: their names. */
  protected phases(): readonly string[] {
    return []
  }

  /** `replies` by the tabs' places, for the phase at that place. */
  protected abstract tabs(replies: readonly (Reply | undefined)[], phase: number): RankTab<T>[]

  override init_view_by_type(): void {
    this.alert_title_t.text = this.title
    this.list_phases()
    this.phase_ui.selectedIndex = this.first_phase
    this.list_tabs()
    this.tab_ui.selectedIndex = this.first_tab
    this.turn()
  }

  override fresh_cview(reply?: Reply): void {
    if (reply && this.asking && may_answer(this.asking.request)) {
      const { phase, tab } = this.asking
      this.replies_of(phase)[tab] = reply
      this.asking = undefined
      this.ask()
    }
    this.list_phases()
    this.list_tabs()
    this.draw()
  }

  protected override onRemoved(): void {
    super.onRemoved()
    clock.cancel(this.waiting)
  }

  private get phase(): number {
    return Math.max(0, this.phase_ui.selectedIndex)
  }

  private get tab(): RankTab<T> | undefined {
    return this.all_tabs[this.tab_ui.selectedIndex]
  }

  private replies_of(phase: number): (Reply | undefined)[] {
    this.replies[phase] ??= []
    return this.replies[phase]
  }

  private list_phases(): void {
    const data = this.phases().map((txt, type) => ({ txt, type }))
    this.phase_ui.present = data.length > 1
    this.phase_ui.set_list({ data }, this.phase_click, this)
  }

  private list_tabs(): void {
    this.all_tabs = this.tabs(this.replies_of(this.phase), this.phase)
    const data = this.all_tabs.map((tab, type) => ({
      txt: tab.txt ?? '',
      type,
      ts: 'claims' in tab && any_ready(tab.claims),
    }))
    this.tab_ui.present = data.length > 1
    this.tab_ui.set_list({ data }, this.turn, this)
  }

  /** Another phase begins with its first tab. */
  private phase_click(): void {
    this.list_tabs()
    this.tab_ui.selectedIndex = 0
    this.turn()
  }

  private turn(): void {
    this.draw()
    this.ranks.rewind()
    this.claims.rewind()
    this.ask()
  }

  /** When it is its turn, and never at once: who comes back is led from the first tab to hers, which alone shall ask. */
  private ask(): void {
    const wait = Math.max(0, (this.asking?.until ?? 0) - Tools.s_time)
    clock.cancel(this.waiting)
    this.waiting = clock.after(wait * 1000, () => this.ask_now())
  }

  private ask_now(): void {
    const { phase, all_tabs } = this
    const replies = this.replies_of(phase)
    const lacks_reply = ({ ask }: RankTab<T>, place: number) => !!ask && replies[place] === undefined
    // Prizes show her place, which only the rankings beside them tell.
    const tab = this.tab?.ask ? this.tab_ui.selectedIndex : all_tabs.findIndex(lacks_reply)
    const asks = all_tabs[tab]
    if (!asks?.ask || !lacks_reply(asks, tab)) return
    this.asking = { phase, tab, until: Tools.s_time + PATIENCE, request: asks.ask }
    act(asks.ask)
  }

  private draw(): void {
    const { tab, ranks, claims, head_g, time_t } = this
    if (!tab) return
    write_line(this.note_t, tab.note)
    time_t.set_data(tab.countdown)
    time_t.present = !!tab.countdown
    ranks.top = claims.top = head_g.height && head_g.height + GAP
    claims.visible = 'claims' in tab
    ranks.visible = !claims.visible
    if ('claims' in tab) claims.set_data(tab.claims)
    else if ('tiers' in tab) ranks.set_tiers(tab.tiers, tab.rank)
    else ranks.set_data(tab)
  }
}
