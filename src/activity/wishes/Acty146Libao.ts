import { retrv } from '#core/facade/proxies'
import type { Id } from '#core/Main'
import { ApiTool } from '#core/tables/ApiTool'
import { Lang } from '#core/tables/Lang'
import { Tools } from '#core/tools/Tools'
import { blood_offers } from '#festival/state/bloodgoods/offers'
import { blood_wares, shelf } from '#festival/state/bloodgoods/wares'
import { popup } from '#ui/base/view'
import type { Ware } from '#ui/trade/exchange'
import { Acty146LibaoRender } from '../common/Acty146LibaoRender'
import { type PackRow, packs_of } from '../common/packs'
import { countdown_of } from '../state/entry'
import { CHOSEN, FIXED, is_jh_libao } from '../state/wishes/packs'
import skin from './Acty146Libao.skin.xml'

export interface PackTab {
  txt: string
  packs: readonly PackRow[]
  /** For other things than money, in place of packs. */
  wares?: readonly Ware[]
  /** Its packs are shown large. */
  large?: boolean
}

export const has_goods = ({ packs, wares = [] }: PackTab): boolean => packs.length + wares.length > 0

/** What an event sells besides its packs. */
export const shelves_of = (act: Id): PackTab[] =>
  [shelf.money, shelf.things].map((type) => ({
    txt: Lang.acty14625[type + 1],
    packs: [],
    wares: blood_wares(act, type).length ? blood_offers(act, type) : [],
  }))

/** The gift packs of an event. */
export class Acty146Libao extends popup(skin)<{ act_id: Id }> {
  static override readonly oz_support = () =>
    ['LIBAO', 'ACTY146_LIBAO', 'RECHARGE', 'FUNCTIONDESC', 'BLOODSHOP'].map((name) => `api.${name}`)

  protected get rules(): string {
    return `act_guardian_libao${this.adata.act_id}`
  }

  protected get tabs(): PackTab[] {
    const { act_id } = this.adata
    const [chosen, daily, , , own] = Lang.acty153114
    const packs = packs_of(act_id, CHOSEN)
    return [
      { txt: own, packs: packs.filter(is_jh_libao), large: true },
      { txt: chosen, packs: packs.filter((row) => !is_jh_libao(row)) },
      { txt: daily, packs: packs_of(act_id, FIXED) },
      ...shelves_of(act_id),
    ].filter(has_goods)
  }

  override init_view_by_type(): void {
    this.tab_ui.set_list({ data: this.tabs.map(({ txt }, type) => ({ txt, type })) }, this.fresh_cview, this)
    this.oz_evter(this.sm_b, 'touchTap', () => Tools.pop_view('TYwordShuoMingAlert', { type: this.rules }))
    this.sm_b.visible = !!ApiTool.getAPINode('FUNCTIONDESC', { type: this.rules })
    this.fresh_cview()
  }

  override fresh_cview(): void {
    const tab = this.tabs[this.tab_ui.selectedIndex]
    const run = retrv('Acty2Proxy').get_acty(this.adata.act_id)
    if (!tab) return
    this.large.visible = !!tab.large
    this.list_g.visible = !tab.large
    if (tab.large) this.large.show_lb(tab.packs)
    else {
      const countdown = run && countdown_of(run, () => this.fresh_cview())
      const shelf = countdown ? { countdown } : {}
      if (tab.wares) this.shop.set_data([{ rows: tab.wares, ...shelf }])
      else this.shop.set_data([{ rows: tab.packs, ...shelf }], Acty146LibaoRender)
    }
  }
}
