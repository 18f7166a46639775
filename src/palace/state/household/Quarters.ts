import { AppConfig } from '#core/config/AppConfig'
import { retrv } from '#core/facade/proxies'
import type { Id } from '#core/Main'
import { OZ_COMMON } from '#core/names/common'
import type { Question, Replies } from '#core/names/messages'
import { OZ_NETS } from '#core/names/nets'
import { OZ_NOTICE } from '#core/names/notices'
import { type Asked, is_for_her } from '#core/net/dispatch'
import { ApiTool, type Row } from '#core/tables/ApiTool'
import { Lang } from '#core/tables/Lang'
import { fronts } from '#core/tools/fronts'
import { type KinFilter, passes } from '../kin_filter'
import { as_child, awaits_title, type ChildRecord, is_dead, people_in } from '../records'

const { PAGE_NUM, SC_MID_BASE } = OZ_COMMON
/** The type of a link that names a child by its own id. */
export const BY_ID = 3
/** The type of the CS_FZ_INFO that opens a child. */
const OPEN_CHILD = 18

type Pages = Record<number, ChildRecord[]>

const page_of = (sent: unknown): ChildRecord[] => people_in(sent).map(as_child)

/** The quarters' three lists: her own children, and two that the server sends page by page. */
export class Quarters {
  /** Which list is shown; none until one has come. */
  cur_hzs_type: 1 | 2 | 3 | undefined = undefined
  hzs_list2: Pages = {}
  hzs_list3: Pages = {}
  hzs_page1 = 1
  hzs_page2 = 1
  hzs_page3 = 1
  hzs_total1 = 0
  hzs_total2 = 1
  hzs_total3 = 1
  /** The second list must be fetched again. */
  _fresh_hzs2 = false
  /** Free speed-ups that are left. */
  hzs_jiasu_num = 0
  #filter: KinFilter | null = null

  get hzs_shaixuan(): KinFilter | null {
    return this.#filter
  }

  /** The server's pages were cut by the filter before. */
  set hzs_shaixuan(filter: KinFilter | null) {
    if (JSON.stringify(filter) === JSON.stringify(this.#filter)) return
    this.#filter = filter
    this.hzs_list2 = {}
    this.hzs_list3 = {}
    this.hzs_page2 = 1
    this.hzs_page3 = 1
  }

  /** Betrothal gifts by their group, each under the group's name and with its price in gold. */
  get hzs_gift(): (Row<'PINLI'> & { price: number })[][] {
    const groups: Quarters['hzs_gift'] = []
    for (const row of ApiTool.getAPI('PINLI')) {
      const group = groups[row.g_id] ?? []
      const price = Number(ApiTool.getItem(row.item_id)?.Buyprice2) || 0
      groups[row.g_id] = [...group, { ...row, name: group[0]?.name || row.name, price }]
    }
    return groups
  }

  init_hzs_data(reply: Replies['SC_HZS_DATA'], { request }: Asked<Question<'SC_HZS_DATA'>>): void {
    const type = Number(request.type ?? reply.type)
    const is_page = type === 2 || type === 3
    if (reply.palace_id === undefined && !is_page) return
    const palace = retrv('PalaceProxy')
    if (reply.palace_id !== undefined) palace.extend_hzs[reply.palace_id] = reply.extend_max_num || 0
    this.hzs_jiasu_num = reply.free_jiasu ?? this.hzs_jiasu_num
    if (is_page) {
      if (this.#is_cut_otherwise(request)) return
      this.#take_page(type, reply, Number(request.page ?? reply.page) || 1)
    } else {
      for (const kind of [2, 3] as const) {
        this[`hzs_total${kind}`] = reply[`total${kind}`] || 0
        this[`hzs_list${kind}`] = this.#filter ? {} : { 1: page_of(reply[`info${kind}`]) }
      }
      palace.init_own_children(reply)
      this.cur_hzs_type ??= 1
    }
    fronts.notice(OZ_NOTICE.UPDATE_HZS)
    palace.pre_start_jy_timer()
  }

  /** She has chosen another filter since she asked for that page. */
  #is_cut_otherwise({ shaixuan }: Question<'SC_HZS_DATA'>): boolean {
    return shaixuan !== undefined && shaixuan !== JSON.stringify(this.#filter)
  }

  /** The page that was asked for is here from now on, also where the answer does not name it: nobody asks for it again. */
  #take_page(type: 2 | 3, reply: Replies['SC_HZS_DATA'], page: number): void {
    const pages = this[`hzs_list${type}`]
    if (AppConfig.CURR_SCENE_ID === 'HZSuoScreen' && is_for_her()) this[`hzs_page${type}`] = page
    pages[page] = page_of(reply[`info${type}`])
    this[`hzs_total${type}`] = reply[`total${type}`] ?? Object.values(pages).flat().length
  }

  /** Where nobody seemed to live, the answer may have been incomplete: the next look asks again. */
  forget_empty_lists(): void {
    for (const type of [2, 3] as const) {
      if (Object.values(this[`hzs_list${type}`]).flat().length) continue
      this[`hzs_list${type}`] = {}
      this[`hzs_total${type}`] = 1
    }
  }

  /** Asks who lives here now, if others may have answered a proposal or given a child back. */
  check_answers(): void {
    const { shuhui_res: asked_back, palace_id } = retrv('PalaceProxy')
    const all = [...this.#here(), ...Object.values(this.hzs_list3).flat()]
    if (all.some(({ id, res, shuhui_res }) => res || shuhui_res || asked_back[id]))
      fronts.cs_data({ t: OZ_NETS.CS_HZS_DATA, palace_id, skip: true })
  }

  check_hzs_total(list = this.#here()): void {
    this.hzs_total1 = list.length
  }

  /** Copies of the current page, or of all. A page that is not here is asked for, and comes with UPDATE_HZS. */
  get_page_data(all?: 'all'): ChildRecord[] | undefined {
    const type = this.cur_hzs_type ?? 1
    if (type === 1) return structuredClone(this.#own_page(all))
    if (type === 2 && this._fresh_hzs2 && !all) this.#renew_married()
    const pages = this[`hzs_list${type}`]
    const page = this[`hzs_page${type}`]
    if (!pages[page]) this.#ask_for_page(type, page)
    return structuredClone(all ? Object.values(pages).flat() : pages[page])
  }

  /** Whoever has married since stands on one of the pages, and has moved others on to the next. */
  #renew_married(): void {
    const loaded = Object.keys(this.hzs_list2).map(Number)
    this.hzs_list2 = {}
    this._fresh_hzs2 = false
    for (const page of loaded) if (page !== this.hzs_page2) this.#ask_for_page(2, page)
  }

  #ask_for_page(type: 2 | 3, page: number): void {
    fronts.cs_data({ t: OZ_NETS.CS_HZS_DATA, type, page, skip: true, shaixuan: JSON.stringify(this.#filter) })
  }

  #own_page(all?: 'all'): ChildRecord[] {
    const list = this.#here().filter((child) => passes(child, this.#filter))
    this.check_hzs_total(list)
    this.hzs_page1 = Math.min(Math.max(1, this.hzs_page1), Math.ceil(list.length / PAGE_NUM))
    return all ? list : list.slice((this.hzs_page1 - 1) * PAGE_NUM, this.hzs_page1 * PAGE_NUM)
  }

  #here(): ChildRecord[] {
    const palace = retrv('PalaceProxy')
    return palace.hzs_list1.filter(({ palace_id }) => palace_id === palace.palace_id)
  }

  /** Follows a link to a child, to whatever it needs first. */
  jump_hzs_lg(link: { type: number; id: Id }): void {
    const id = Number(link.id) - (link.type === BY_ID ? 0 : SC_MID_BASE)
    const child = retrv('PalaceProxy').get_hz1_by_id(id)
    this.cur_hzs_type = child ? 1 : 2
    this.hzs_page2 = 1
    if (!child) fronts.cs_data({ t: OZ_NETS.CS_FZ_INFO, mid: id + SC_MID_BASE, type: OPEN_CHILD })
    else if (!child.name) fronts.pop_view('HzEditPop', { type: 1, data: link })
    else if (is_dead(child)) fronts.float(Lang.hzs45)
    else if (awaits_title(child)) fronts.pop_view('ZinvGrowup', id)
    else fronts.scene_change('HzHudongScreen', child)
  }

  /** Shows somebody whom the market offers. */
  query_hszinv({ zinv_info, data }: Replies['SC_HS_ZINV_INFO']): void {
    const market = retrv('HeiShiProxy')
    if (zinv_info) market.set_jump_zinv(as_child(zinv_info))
    if (!market.jump_zinv) return
    retrv('PalaceProxy').jianjie = data
    fronts.pop_view('HeiShiDsznView')
  }
}
