import { retrv } from '#core/facade/proxies'
import { item_category, itemtype } from '#core/names/items'
import { OZ_NOTICE } from '#core/names/notices'
import { ApiTool, type Row } from '#core/tables/ApiTool'
import { Lang } from '#core/tables/Lang'
import { Tools } from '#core/tools/Tools'
import { widget } from '#ui/base/view'
import { amount_text } from '#ui/cells/amounts'
import type { ItemCellData } from '#ui/cells/ItemCellData'
import { type BagTab, in_order } from '../state/bag_tabs'
import skin from './BagUI.skin.xml'
import { ITEM_ACTIONS } from './item_actions'
import { PackRender } from './PackRender'

type Item = Row<'EQUIP'>

const PER_PAGE = 16
const CELL = 152

function cell_of({ id }: Item, chicun: number, { had = [] }: BagTab): ItemCellData {
  const num = Tools.get_item_num(id)
  return { type: itemtype.ITEM, id, num, chicun, grayfy: !num, has_get: !num && had.includes(id) }
}

/** One tab of the bag. It follows her counts by itself, and keeps its page and the chosen item while they are there. */
export class BagUI extends widget(skin) {
  static readonly TABLES = ['api.ITEMAWARDS', 'api.CHUANCHENG', 'api.EQUIPCRAFT', 'api.HERO', 'api.ELF', 'api.GUARD']

  private tab: BagTab | undefined
  private search = false
  private items: Item[] = []
  /** The bag's `kinds` when the items were put in order. */
  private kinds: number | undefined
  private chosen: Item | undefined
  /** The item that she is using: when its result has been shown, the next one is offered. */
  private in_use: Item | undefined

  override pre_init(): void {
    const { paged } = this
    paged.list.renderer = PackRender
    paged.on_rows = () => this.choose(this.chosen?.id)
    this.oz_evter(paged.list, 'itemTap', () => this.choose(this.cells[paged.list.selectedIndex]?.id ?? this.chosen?.id))
    this.oz_evter(this.use_b, 'touchTap', this.show_use)
    this.oz_evter(this.sell_b, 'touchTap', this.sell)
    this.oz_mediator({
      listNotificationInterests: () => [OZ_NOTICE.ITEM_NUM_CHANGED, OZ_NOTICE.SHOW_ALERT],
      handleNotification: ({ name }) => {
        if (name === OZ_NOTICE.ITEM_NUM_CHANGED) this.fresh()
        else if (this.tab?.kind === 'use' && this.in_use === this.chosen) this.show_use()
      },
    })
  }

  /** From its first page. With `search` only what the last search has found. */
  show(tab: BagTab, search: boolean): void {
    this.tab = tab
    this.search = search
    this.items = []
    this.kinds = this.chosen = this.in_use = undefined
    this.paged.turn_to(1)
    this.fresh()
  }

  fresh(): void {
    const { tab } = this
    if (!tab) return
    this.put_in_order(tab)
    this.currentState = this.items.length ? '' : 'empty'
    this.empty_ui.visible = !this.items.length
    this.empty_ui.set_data({ lang: this.search ? Lang.pack3 : Lang[tab.empty] })
    this.paged.set_data({ count: Math.ceil(this.items.length / PER_PAGE), rows: (page) => this.page(page) })
  }

  /** Of thousands of kinds this takes longer than to draw a page, and other counts of the same kinds don't change it. */
  private put_in_order(tab: BagTab): void {
    const bag = retrv('PackProxy')
    if (!tab.items && this.kinds === bag.kinds) return
    this.kinds = bag.kinds
    const shown = tab.items ?? bag.get_pack_type_item(tab.categories, this.search).map(({ item_id }) => item_id)
    this.items = in_order(
      shown.flatMap((id) => ApiTool.getItem(id) ?? []),
      tab,
    )
  }

  private get cells(): readonly ItemCellData[] {
    return this.paged.list.data as ItemCellData[]
  }

  /** Free places fill the last one. */
  private page(page: number): ItemCellData[] {
    return Array.from({ length: PER_PAGE }, (_, place) => {
      const item = this.items[(page - 1) * PER_PAGE + place]
      return item && this.tab ? cell_of(item, CELL, this.tab) : { chicun: CELL }
    })
  }

  /** The first that she has on the page, when that one is not on it. */
  private choose(id: ItemCellData['id']): void {
    const same = this.cells.findIndex((cell) => id && cell.id === id)
    const first = this.cells.findIndex(({ num }) => num)
    const place = Math.max(0, same < 0 ? first : same)
    this.paged.list.selectedIndex = place
    this.chosen = this.items[(this.paged.page - 1) * PER_PAGE + place]
    if (this.chosen && this.tab) this.fresh_bottom_data(this.chosen, this.tab)
  }

  private fresh_bottom_data(item: Item, tab: BagTab): void {
    const { kind } = tab
    const { name, Description, Category, Sellprice, LevelRequirement } = item
    const early = kind === 'use' && retrv('GameProxy').user_lv < LevelRequirement
    const cell = cell_of(item, 116, tab)
    this.cell.data = cell
    this.name_t.text = cell.has_get ? `${name}（${Lang.acty7509}）` : name
    this.desc_t.text = Category === item_category.baoyu ? Description.replaceAll('|', '') : Description
    this.sell_b.visible = Sellprice > 0
    this.price_t.left = Sellprice > 0 ? 212 : 0
    this.price_t.text = Sellprice > 0 ? Tools.format(Lang.p0050, amount_text(Sellprice, 1e4)) : Lang.p0090
    this.level_t.text = early ? Tools.format(Lang.p0176, LevelRequirement) : ''
    this.use_b.visible = !early && !!this.action
    this.use_b.label = Lang.pack_actions[kind]
    this.use_b.dimmed = this.sell_b.dimmed = !cell.num
  }

  private get action(): (() => void) | undefined {
    const { chosen, tab } = this
    return chosen && tab && ITEM_ACTIONS[tab.kind](chosen, Tools.get_item_num(chosen.id))
  }

  /** The chosen item, if she has one; else she is told. */
  private get owned(): Item | undefined {
    const { chosen, tab } = this
    if (!chosen || Tools.get_item_num(chosen.id)) return chosen
    Tools.float(Lang.no_use_equip[Number(!!tab?.had?.includes(chosen.id))])
    return undefined
  }

  private show_use(): void {
    const { owned } = this
    if (!owned) return
    this.in_use = owned
    this.action?.()
  }

  private sell(): void {
    this.in_use = undefined
    const id = this.owned?.id
    if (id) Tools.pop_view('PackSellItemView', { item_id: id, has: Tools.get_item_num(id), style: 'sell' })
  }
}
