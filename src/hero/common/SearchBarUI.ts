import { Lang } from '#core/tables/Lang'
import { Tools } from '#core/tools/Tools'
import type { ListEvent } from '#engine/kit/ListEvent'
import { widget } from '#ui/base/view'
import { type TabData, TabRender } from '#ui/controls/TabRender'
import skin from './SearchBarUI.skin.xml'

/** What the filter pop-up answers: the chosen ids, by the key of their bar. */
export type Chosen = Readonly<Record<string, readonly (number | null)[]>>

/** With neither a name nor filters, all. */
export interface Query {
  name?: string
  filters?: Readonly<Record<string, readonly number[]>>
}

interface Search {
  /** The words for: all, by name, and each of the filters. */
  options: readonly string[]
  /** Members of Sx_Scene. */
  filters: readonly string[]
  /** What the empty field says. */
  prompt: string
  found(query: Query): void
}

const ALL = 0
const BY_NAME = 1
const FILTERS = 2
const OPTION = { width: 134, size: 22 }

/** Narrows a list by a name or a filter. Its view hands it the filter pop-up's answer: `fresh_shaixuan`. */
export class SearchBarUI extends widget(skin) {
  private search: Search | undefined
  /** The option that she tapped last, and the one that made the list. */
  private cur_lx = ALL
  private search_state = ALL

  override pre_init(): void {
    this.lx_list.renderer = TabRender
    this.oz_evter(this.lx_list, 'itemTap', this.lx_click)
    this.oz_evter(this.search_t, 'focusOut', () => void this.filter_name())
    this.oz_evter(this.start_b, 'touchTap', this.start)
    this.oz_evter(this.cancel_b, 'touchTap', () => Object.assign(this, { currentState: '' }))
  }

  set_data(search: Search): void {
    this.search = search
    this.when_ready(() => {
      this.lx_list.data = search.options.map((txt) => ({ txt, ...OPTION }))
      this.lx_list.selectedIndex = this.search_state
      this.search_t.prompt = search.prompt
    })
  }

  /** Back to all, for another list. */
  reset(): void {
    this.currentState = ''
    this.search_state = this.cur_lx = ALL
  }

  /** An answer that chooses nothing leaves the list as it is. */
  fresh_shaixuan(chosen: Chosen): void {
    const filters = Object.entries(chosen)
      .map(([key, ids]) => [key, ids.filter((id) => id !== null)] as const)
      .filter(([, ids]) => ids.length)
    if (filters.length) this.apply({ filters: Object.fromEntries(filters) })
  }

  private lx_click({ itemIndex }: ListEvent<TabData>): void {
    this.cur_lx = itemIndex
    this.lx_list.selectedIndex = this.search_state
    if (itemIndex === ALL) this.apply({})
    else if (itemIndex === BY_NAME) {
      this.search_t.text = ''
      this.start_b.dimmed = true
      this.currentState = 'search'
    } else Tools.pop_view('ShaiXuanAlert', { type: this.search?.filters[itemIndex - FILTERS] ?? '' })
  }

  /** Only when the field is left: an input method composes with Latin letters. */
  private async filter_name(): Promise<string | undefined> {
    const name = await Tools.sought(this.search_t.text)
    if (this.is_gone || name === undefined) return undefined
    this.search_t.text = name
    this.start_b.dimmed = !name
    return name
  }

  private async start(): Promise<void> {
    const name = await this.filter_name()
    if (name) this.apply({ name })
    else if (name === '') Tools.float(Lang.pack2)
  }

  private apply(query: Query): void {
    this.currentState = ''
    this.lx_list.selectedIndex = this.search_state = this.cur_lx
    this.search?.found(query)
  }
}
