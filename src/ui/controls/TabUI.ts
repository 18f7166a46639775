import type { Cell } from '#core/tables/rows/cells'
import { ListEvent } from '#engine/kit/ListEvent'
import type { HorizontalLayout } from '#engine/kit/layouts/HorizontalLayout'
import { Scroller } from '#engine/kit/Scroller'
import { TabBar } from '#engine/kit/TabBar'
import type { Skin } from '#engine/skin/Skin'
import { BasicUI } from '#ui/base/BasicUI'
import '#ui/theme/theme'
import { type TabData, TabRender } from './TabRender'

/** Tabs, and what all of them share. Their pictures and colours are the theme's. */
export interface TabOptions {
  data: readonly TabData[]
  width?: number
  size?: number
  /** What several of the pages share: it begins anew with each choice, or it would stay where the page before was scrolled to. */
  turns?: readonly { rewind(): void }[]
}

/** Room for red dots that hang over the tabs. */
const OVERHANG = 12
/** Five tabs and the edge of a sixth, which tells that there is more. */
const WIDEST = 696

/**
 * Pages to choose from, one of them always chosen. Only a player's choice is told: by the event 'changing', which a listener
 * may prevent while the new choice is already readable, and then by the function that came with the tabs.
 */
export class TabUI extends BasicUI {
  static override readonly S_NAME: string = 'TabUI'

  /** The theme's "Tab" on paper, "Slab" over scenes, "Filter" above a list. */
  tabSkin: Skin | string = 'Tab'
  private readonly list = new TabBar<TabData>()
  private readonly scroller = new Scroller()
  private fn: ((index: number) => void) | undefined
  private owner: unknown
  private turns: NonNullable<TabOptions['turns']> = []

  constructor() {
    super()
    const { list, scroller } = this
    this.maxWidth = WIDEST
    Object.assign(list.layout as HorizontalLayout, { paddingTop: OVERHANG, paddingRight: OVERHANG })
    list.name = 'list'
    list.keyOf = (tab, place) => tab?.type ?? place
    scroller.axis = 'horizontal'
    scroller.left = 0
    scroller.right = -OVERHANG
    scroller.top = -OVERHANG
    scroller.bottom = 0
    list.on('changing', this.changing, this)
    list.on('change', this.changed, this)
    scroller.addChild(list)
    this.addChild(scroller)
  }

  get selectedIndex(): number {
    return this.list.selectedIndex
  }

  set selectedIndex(index: number) {
    this.list.selectedIndex = index
  }

  get selectedItem(): TabData | undefined {
    return this.list.selectedItem
  }

  /** What the chosen tab is about. */
  get type(): Cell {
    return this.selectedItem?.type ?? 0
  }

  /** The chosen type stays chosen while it is there. */
  set_list({ data, width, size, turns = [] }: TabOptions, fn?: (index: number) => void, owner?: unknown): void {
    const { list, type, selectedItem } = this
    list.data = data.map((tab) => ({ ...(width && { width }), ...(size && { size }), ...tab }))
    const same = selectedItem ? data.findIndex((tab) => (tab.type ?? 0) === type) : -1
    list.selectedIndex = Math.max(0, same)
    this.fn = fn
    this.owner = owner
    this.turns = turns
  }

  override pre_init(): void {
    this.list.rendererSkin = this.tabSkin
    this.list.renderer = TabRender
  }

  private changing(event: ListEvent<TabData>): void {
    if (this.emit(new ListEvent('changing', event.item, event.itemIndex)).prevented) event.prevent()
  }

  private changed({ itemIndex }: ListEvent<TabData>): void {
    for (const page of this.turns) page.rewind()
    this.fn?.call(this.owner, itemIndex)
  }
}
