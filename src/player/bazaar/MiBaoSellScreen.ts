/*
 * Shows the six modes of the market on one screen, with `MODES` holding what differs between them.
 * Choosing a tab, shelf, filter or page ends in `send_sx`, which builds the mode's request, keeps
 * it in `last_ask` and sends it. The list arrives in `HeiShiProxy`, and `fresh_cview` draws it
 * only if it answers `last_ask`; otherwise it asks again. Others' offers come one page at a time,
 * while her own come whole and are cut into pages here.
 */
import { retrv } from '#core/facade/proxies'
import { itemtype } from '#core/names/items'
import type { Request } from '#core/names/messages'
import { OZ_NETS } from '#core/names/nets'
import { Sx_Scene, Sx_Type } from '#core/names/views'
import { asked } from '#core/net/dispatch'
import { ApiTool, type Row } from '#core/tables/ApiTool'
import { Lang } from '#core/tables/Lang'
import { Tools } from '#core/tools/Tools'
import { get_elf_by_type } from '#spirit/state/lists'
import { ShaiXuanAlert } from '#ui/alerts/ShaiXuanAlert'
import { act } from '#ui/base/act'
import { view } from '#ui/base/view'
import { MOST_LISTED } from '#wardrobe/state/weapon_rules'
import { kind_of_goods, page_size, SHELVES } from '../state/trading'
import { MiBaoSellRender } from './MiBaoSellRender'
import skin from './MiBaoSellScreen.skin.xml'

/** What she has picked on each bar of the filter; null is "all". */
type Filter = Readonly<Record<string, readonly (number | null)[]>>

/**
 * A mode has either `filter` or `own`. The presence of `own` switches paging, header and main
 * button.
 */
interface Mode {
  /** Asks for that page. */
  load(page_id: number, filter: Filter): Request
  /** Others offer it: the filter of their offers. */
  filter?: string
  /** She offers it herself: how much she may, what she has sold, and how she offers more. */
  own?: { slots(): number; records: Request; any(): boolean; sell(): void }
}

/** What the tabs of the shelves take of the page. */
const SHELF_ROOM = 64

const vip_row = (): Row<'VIP'> | undefined => ApiTool.getAPINode('VIP', { id: retrv('GameProxy').user_vip })

/**
 * The null for "all" drops out: [null, 3] gives [3], and a bar that is missing gives an empty
 * list.
 */
const picked = (filter: Filter, bar: string): number[] => (filter[bar] ?? []).flatMap((id) => id || [])

/** What is picked on a bar, joined; `none` where that is everything. */
function joined<N>(filter: Filter, bar: string, none: N): string | N {
  // Picks 3 and 5 become "3|5". No picks join to an empty string, which is falsy and so yields
  // `none`.
  return picked(filter, bar).join('|') || none
}

/** Of these kinds she has so many; the treasures of gems are records. */
const COUNTED: readonly number[] = [itemtype.BAOTU, itemtype.ITEM]

/**
 * Treasures are looked up in `HeroProxy`, the rest through the price table, so a thing without a
 * price there does not count as something to sell.
 */
const has_goods = (): boolean =>
  retrv('HeroProxy').get_zhenbao_by_attr(0).length > 0 ||
  ApiTool.getAPI('CB_PRICE').some(
    ({ equip_type, equip_id }) => COUNTED.includes(equip_type) && Tools.get_item_num(equip_id, equip_type) > 0,
  )

/**
 * The parity of the keys matters: odd modes list others' offers and the even one after each is her
 * own side of it. The tabs and the rows both reckon with this. Key 1 is required, as unknown modes
 * fall back to it.
 */
const MODES: Readonly<Record<number, Mode> & { 1: Mode }> = {
  1: {
    filter: Sx_Scene.mibao,
    // One bar mixes whole kinds with single goods. Picks that `kind_of_goods` knows go into
    // `type`, the others into `sell_goods`, each joined by "_", or 0 when there are none.
    load(page_id, filter) {
      const wanted = picked(filter, Sx_Type.mibao_item)
      return {
        t: OZ_NETS.CS_MIBAO_BUY,
        page_id,
        type: wanted.flatMap((id) => kind_of_goods(id) ?? []).join('_') || 0,
        sell_goods: wanted.filter((id) => !kind_of_goods(id)).join('_') || 0,
        paixu: joined(filter, Sx_Type.px, 0),
        tag_type: retrv('HeiShiProxy').MIBAO_SEL,
      }
    },
  },
  2: {
    // Takes no page: her own offers come in a single answer.
    load: () => ({ t: OZ_NETS.CS_MIBAO_SELL }),
    own: {
      slots: () => vip_row()?.treasure_sell ?? 0,
      records: { t: OZ_NETS.CS_MIBAO_BUYRC },
      any: has_goods,
      sell: () => Tools.scene_change('MiBaoSellSelectScreen'),
    },
  },
  3: {
    filter: Sx_Scene.elf,
    load: (page_id, filter) => ({
      t: OZ_NETS.CS_ELF_BUY,
      page_id,
      paixu: joined(filter, Sx_Type.px, 0),
      talent: joined(filter, Sx_Type.talent, 0),
    }),
  },
  4: {
    load: () => ({ t: OZ_NETS.CS_ELF_MYINFO }),
    own: {
      slots: () => vip_row()?.elf_sell ?? 0,
      records: { t: OZ_NETS.CS_ELF_SELLRE },
      any: () => get_elf_by_type('all', { zzhan: 2, query: 2, sell: true, buy_time: true }).length > 0,
      sell: () => Tools.scene_change('HeiShiElfSellScreen'),
    },
  },
  5: {
    filter: Sx_Scene.wq,
    load: (page_id, filter) => ({
      t: OZ_NETS.CS_WQJY_SX,
      page_id,
      paixu: joined(filter, Sx_Type.px, ''),
      level: joined(filter, Sx_Type.wq_level, ''),
      type: joined(filter, Sx_Type.wq_type, ''),
      star: joined(filter, Sx_Type.wq_star, ''),
    }),
  },
  6: {
    load: () => ({ t: OZ_NETS.CS_WQJY_WD }),
    own: {
      slots: () => MOST_LISTED,
      records: { t: OZ_NETS.CS_WQJY_JL },
      // Nothing is checked beforehand, so the button asks for her weapons even if she has none to
      // sell.
      any: () => true,
      sell: () => Tools.cs_data({ t: OZ_NETS.CS_SPACEWEAPON_MAIN }),
    },
  },
}

/** Goods, spirits and weapons: what others offer, and what she does herself. */
export class MiBaoSellScreen extends view(skin)<number | undefined> {
  static override readonly S_NAME = 'MiBaoSellScreen'
  static override readonly music = 'music2'
  static override readonly oz_support = () => ['api.CB_PRICE', 'api.SPACEWEAPON', 'api.elf_cig', 'api.gem_cig']

  /**
   * Opened without a mode, or with 0, the screen starts on others' goods.
   */
  private cur_type = this.adata || 1
  private shaixuan_data: Filter = {}
  private shaixuan_change = false

  /** The page of others' offers that has come. */
  private page = 1
  /** The list that she has asked for last. */
  private last_ask: object = {}

  private get mode(): Mode {
    return MODES[this.cur_type] ?? MODES[1]
  }

  override init_view(): void {
    const { tab_ui, shelf_ui, paged } = this
    const market = retrv('HeiShiProxy')
    // The odd mode of the pair, which becomes the left tab: mode 4 gives 4 - 1 + 0 = 3, and mode 3
    // gives 3 - 1 + 1 = 3.
    const first = this.cur_type - 1 + (this.cur_type % 2)
    retrv('GameProxy').spec_xt = []
    ShaiXuanAlert.need_clear = true
    paged.list.renderer = MiBaoSellRender
    this.purse_ui.set_data(`${itemtype.ZIJIN}|0`)
    // The filter is emptied before asking, since the bars differ between modes and old picks would
    // end up in the new request.
    tab_ui.set_list({ data: [first, first + 1].map((type) => ({ txt: Lang.wqjy06[type], type })) }, () => {
      this.cur_type = Number(tab_ui.type)
      this.shaixuan_data = {}
      this.draw_mode()
      this.send_sx(1)
    })
    tab_ui.selectedIndex = this.cur_type - first
    const shelves = SHELVES.map((type) => ({ txt: Lang.hs0117[type - 1], type }))
    // `MIBAO_SEL` has to be set before sending, because the request reads the shelf from it. The
    // page number is kept; if the new shelf has fewer pages, `draw` asks for its last one.
    shelf_ui.set_list({ data: shelves }, () => {
      market.MIBAO_SEL = Number(shelf_ui.type)
      this.shaixuan_data = {}
      this.shaixuan_change = true
      this.send_sx()
    })
    this.oz_evter(this.main_b, 'touchTap', this.main_click)
    // The mode is looked up at the tap, not when the handler is bound, as the tabs change it.
    this.oz_evter(this.record_b, 'touchTap', () => act(this.mode.own?.records))
    this.oz_evter(this.back_b, 'touchTap', () => Tools.scene_change('HeiShiScreen'))
    this.draw_mode()
    this.fresh_cview()
  }

  readonly by_name = true

  /** With `true` it asks the server for its page again; also when an earlier list has come last. */
  override fresh_cview(again?: unknown): void {
    // Values are compared as strings, so 2 and "2" agree. Before the first request `last_ask` is
    // empty and matches anything, so on opening the list already in the proxy is drawn without
    // asking again.
    const came: Readonly<Record<string, unknown>> = { ...asked() }
    const is_wanted = Object.entries(this.last_ask).every(([field, value]) => String(came[field]) === String(value))
    if (again === true || !is_wanted) this.send_sx()
    else this.draw()
  }

  /**
   * A new filter changes how many pages there are, so it starts from the first.
   */
  override fresh_sx(filter: Filter): void {
    this.shaixuan_data = filter
    this.send_sx(1)
  }

  /**
   * The shelf is kept in the proxy and outlives the screen. Without this the next visit would ask
   * for the old shelf.
   */
  override on_remove(): void {
    retrv('HeiShiProxy').MIBAO_SEL = 1
  }

  /**
   * `page` and `last_ask` are noted before sending, so that whatever arrives can be checked
   * against them.
   */
  private send_sx(page = this.paged.page): void {
    this.page = page
    const request = this.mode.load(page, this.shaixuan_data)
    this.last_ask = request
    Tools.cs_data(request)
  }

  /**
   * Sets what depends on the mode alone, so it can run before any list has come.
   */
  private draw_mode(): void {
    const { cur_type, mode, paged, main_b } = this
    const own = Boolean(mode.own)
    this.title_t.text = Lang.wqjy06[cur_type]
    this.shelf_ui.visible = cur_type === 1
    paged.top = cur_type === 1 ? SHELF_ROOM : 0
    Object.assign(paged.list.layout ?? {}, { columns: cur_type === 1 ? 2 : 3 })
    this.purse_ui.visible = !own
    this.slots_t.visible = this.record_b.visible = own
    main_b.label = own ? Lang.market_sell : Lang.button_shaixuan
  }

  private draw(): void {
    const { cur_type, mode, paged } = this
    const { mibao_data, mibao_total } = retrv('HeiShiProxy')
    const filtered = Object.values(this.shaixuan_data).some((ids) => ids.some(Boolean))
    // A filter may carry an order of its own, so a filtered list stays as the server sent it;
    // otherwise the newest come first.
    const sorted = filtered ? mibao_data : [...mibao_data].sort((a, b) => b.time - a.time)
    const offers = sorted.map((offer) => ({ ...offer, hstype: cur_type }))
    const size = page_size(cur_type)
    // At least one page even when nothing is offered. With 6 to a page, 13 offers would make 3.
    const count = Math.max(1, Math.ceil(mibao_total / size))
    // Others have bought what stood on the last page, or another shelf has fewer.
    if (!mode.own && this.page > count) return void this.send_sx(count)
    // For her own offers the page is simply pulled back when the last one has emptied; all of them
    // are here already.
    this.page = Math.min(this.page, count)
    paged.empty = Lang[filtered ? 'wqjy27' : 'wqjy07'][cur_type]
    paged.refreshSkin()
    if (paged.page !== this.page) paged.turn_to(this.page)
    // Of others' offers just the page that has come is known. Any other page yields undefined, and
    // `ask` fetches it. Her own are sliced: with 6 to a page, page 2 takes offers 6 to 11.
    paged.set_data({
      count,
      rows: (page) =>
        mode.own ? offers.slice((page - 1) * size, page * size) : page === this.page ? offers : undefined,
      ask: (page) => () => this.send_sx(page),
    })
    if (mode.own) this.slots_t.text = `${Lang.wqjy26[cur_type]}${mibao_total}/${mode.own.slots()}`
  }

  /**
   * `shaixuan_change` tells the alert that the shelf has changed since it was last opened. It is
   * read before it is reset, so it is passed on once.
   */
  private main_click(): void {
    const { cur_type, mode, shaixuan_change } = this
    if (mode.own?.any()) mode.own.sell()
    else if (mode.own) Tools.float(Lang.wqjy28[cur_type])
    else if (mode.filter) Tools.pop_view('ShaiXuanAlert', { type: mode.filter, shaixuan_change })
    this.shaixuan_change = false
  }
}
