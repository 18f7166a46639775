import type { Request } from '#core/names/messages'
import type { FriendEntry } from '#core/names/messages/social'
import { Tools } from '#core/tools/Tools'
import { type Action, act } from '#ui/base/act'
import { popup } from '#ui/base/view'
import { HelpRender } from './HelpRender'
import type { RowButton } from './PlayerRowRender'
import skin from './VisitAlert.skin.xml'

/** Those who are fetched page by page. */
interface PlayerPages<T> {
  readonly count: number
  rows(page: number): readonly T[] | undefined
  ask(page: number): Request
}

export interface VisitTab<T> {
  txt: string
  players: PlayerPages<T> | readonly T[]
  /** Asks for the tab's players when she turns to it. */
  ask?: Action
  /** Asks for others in their place. */
  renew?: { label: string; action: Action; dimmed?: boolean }
}

const PER_PAGE = 5
const TALL = 760
/** What is left of the stage's height beside the players. */
const AROUND = 500

/**
 * Whom she can visit in an event. A subclass says where the players come from, and what a visit is. The customer service
 * may be among her friends, but has no place to visit.
 */
export abstract class VisitAlert<T extends FriendEntry = FriendEntry, P = undefined> extends popup(skin)<P> {
  static override readonly oz_support = () => ['api.QINMI']

  protected abstract readonly title: string

  protected abstract tabs(): readonly VisitTab<T>[]

  protected abstract visit(player: T): RowButton

  override init_view_by_type(): void {
    this.alert_title_t.text = this.title
    this.paged.per_page = PER_PAGE
    this.paged.height = Math.min(TALL, this.height - AROUND)
    this.paged.list.renderer = HelpRender
    this.tab_ui.set_list({ data: this.tabs().map(({ txt }, type) => ({ txt, type })) }, this.turn, this)
    this.oz_evter(this.renew_b, 'touchTap', () => act(this.tab?.renew?.action))
    this.fresh_cview()
  }

  override fresh_cview(): void {
    const { tab } = this
    if (!tab) return
    const { players, renew } = tab
    const listed = (rows: readonly T[]) =>
      rows
        .filter(({ user_id }) => !Tools.check_is_zskf(user_id))
        .map((player) => ({ ...player, button: this.visit(player) }))
    this.paged.set_data('rows' in players ? pages_of(players, listed) : listed(players))
    this.renew_b.present = !!renew
    this.renew_b.label = renew?.label ?? ''
    this.renew_b.dimmed = !!renew?.dimmed
  }

  private get tab(): VisitTab<T> | undefined {
    return this.tabs()[Math.max(0, this.tab_ui.selectedIndex)]
  }

  private turn(): void {
    this.paged.turn_to(1)
    this.fresh_cview()
    act(this.tab?.ask)
  }
}

/** Pages may know themselves only by `this`. */
const pages_of = <T>(pages: PlayerPages<T>, listed: (rows: readonly T[]) => unknown[]) => ({
  count: pages.count,
  ask: (page: number) => pages.ask(page),
  rows(page: number) {
    const players = pages.rows(page)
    return players && listed(players)
  },
})
