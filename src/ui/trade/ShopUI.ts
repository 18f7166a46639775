import { type Price, sum } from '#core/growth/cost'
import { by_stock, type Stock } from '#core/tools/wares'
import type { ListItem } from '#engine/kit/ListItem'
import { TileLayout } from '#engine/kit/layouts/TileLayout'
import { VerticalLayout } from '#engine/kit/layouts/VerticalLayout'
import type { TextRun } from '#engine/text/look'
import { type Action, act } from '#ui/base/act'
import { ItemNumMediator } from '#ui/base/ItemNumMediator'
import { widget } from '#ui/base/view'
import { set_tishi } from '#ui/buttons/red_dot'
import type { Countdown } from '#ui/text/CountdownUI'
import { write_line } from '#ui/text/write_line'
import type { Ware } from './exchange'
import skin from './ShopUI.skin.xml'
import { WareRender } from './WareRender'

/** WareRender, SwapRender, PackRowRender, or a class derived from one. */
export type TradeRow<T> = new () => ListItem<T> & { columns: number; look(record: T): Stock & { cost?: Price } }

export interface Shelf<T = Ware> {
  /** Its caption and red dot, where there are several. */
  txt?: string
  ts?: boolean
  rows: readonly T[]
  /** In the foot. */
  note?: string | TextRun[]
  countdown?: Countdown
  button?: { label: string; action: Action; ts?: boolean }
}

const GAP = 12
const LINE = 52
/** So many tabs, with so many characters in all, leave room for one token beside them. */
const ROOM = { tabs: 3, characters: 9 }
/** The least width of a token, where there are up to three, and where there are more. */
const CHIP = { usual: 168, narrow: 118 }

/** Wares or packs under tabs, with what she has of the things that they cost. It follows her purse and bag. */
export class ShopUI extends widget(skin) {
  private action: Action | undefined
  private redraw = (): void => {}
  /** The places of the shown wares in their shelf. What she buys out stays where it is until she opens the tab again. */
  private order: readonly number[] = []

  override pre_init(): void {
    this.oz_mediator(new ItemNumMediator(this))
    this.oz_evter(this.foot_b, 'touchTap', () => act(this.action))
  }

  /** The chosen tab and the scroll position stay. */
  set_data(shelves: readonly Shelf[]): void
  set_data<T>(shelves: readonly Shelf<T>[], renderer: TradeRow<T>): void
  set_data<T>(shelves: readonly Shelf<T>[], renderer: TradeRow<T> = WareRender): void {
    this.redraw = () => this.draw(shelves, renderer)
    this.when_ready(() => {
      const data = shelves.map(({ txt = '', ts = false }, type) => ({ txt, ts, type }))
      this.tab_ui.present = shelves.length > 1
      this.tab_ui.set_list({ data }, () => this.show_tab(this.tab_ui.selectedIndex))
      this.redraw()
    })
  }

  show_tab(index: number): void {
    this.when_ready(() => {
      this.tab_ui.selectedIndex = index
      this.order = []
      this.redraw()
      this.list.rewind()
    })
  }

  /** For another tab of its host. */
  rewind(): void {
    this.when_ready(() => {
      this.order = []
      this.list.rewind()
    })
  }

  fresh_cview(): void {
    this.redraw()
  }

  private draw<T>(shelves: readonly Shelf<T>[], renderer: TradeRow<T>): void {
    const shelf = shelves[this.tab_ui.selectedIndex] ?? { rows: [] }
    const reader = new renderer()
    const { columns } = reader
    if (this.list.renderer !== renderer) {
      const layout =
        columns > 1
          ? Object.assign(new TileLayout(), { columns, gapX: GAP, gapY: GAP })
          : Object.assign(new VerticalLayout(), { gap: GAP })
      this.list.data = []
      this.list.layout = Object.assign(layout, { horizontalAlign: 'justify' })
      this.list.renderer = renderer
    }
    if (this.order.length !== shelf.rows.length)
      this.order = by_stock([...shelf.rows.entries()], ([, record]) => reader.look(record)).map(([place]) => place)
    this.list.data = this.order.flatMap((place) => shelf.rows.slice(place, place + 1))
    this.none_g.present = !shelf.rows.length
    this.draw_head(
      shelves.map(({ txt = '' }) => txt),
      shelf.rows.map((record) => reader.look(record).cost),
    )
    this.draw_foot(shelf)
  }

  private draw_head(captions: string[], costs: Price[]): void {
    const tokens = sum(...costs)
    const tabs = captions.length
    const crowded = tabs > ROOM.tabs || captions.join('').length > ROOM.characters
    const chips = [this.token1, this.token2, this.token3, this.token4]
    const width = tokens.length < chips.length ? CHIP.usual : CHIP.narrow
    for (const [place, chip] of chips.entries()) {
      const token = tokens[place]
      chip.present = !!token
      chip.minWidth = width
      if (token) chip.set_data(`${token.type}|${token.id}`)
    }
    const below = tabs > 1 && (tokens.length > 1 || (tokens.length > 0 && crowded))
    const lines = Number(tabs > 1 || tokens.length > 0) + Number(below)
    this.tab_ui.maxWidth = this.width
    this.tokens_g.top = 4 + (below ? LINE + GAP : 0)
    this.wares_g.top = lines * (LINE + GAP)
  }

  private draw_foot({ note, countdown, button }: Omit<Shelf, 'rows'>): void {
    const { foot_g, foot_b, time_t } = this
    this.action = button?.action
    write_line(this.note_t, note)
    time_t.set_data(countdown)
    time_t.present = !!countdown
    foot_b.present = !!button
    foot_b.label = button?.label ?? ''
    set_tishi(foot_b, button?.ts)
    this.lines_g.right = button ? foot_b.width + GAP : 0
    foot_g.present = !!(note || countdown || button)
    this.wares_g.bottom = foot_g.present ? foot_g.height + GAP : 0
  }
}
