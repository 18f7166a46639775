import { retrv } from '#core/facade/proxies'
import { sum } from '#core/growth/cost'
import type { Id } from '#core/Main'
import { itemtype } from '#core/names/items'
import { ApiTool } from '#core/tables/ApiTool'
import { Lang } from '#core/tables/Lang'
import { awards } from '#core/tools/awards'
import { buy_pack } from '#core/tools/packs'
import { Tools } from '#core/tools/Tools'
import { is_blood_act, is_rerun } from '#festival/state/blood/acts'
import { blood_offers } from '#festival/state/bloodgoods/offers'
import { blood_wares, shelf } from '#festival/state/bloodgoods/wares'
import { popup } from '#ui/base/view'
import type { Ware } from '#ui/trade/exchange'
import { pack_tag } from '#ui/trade/words'
import { Acty146LibaoRender } from '../common/Acty146LibaoRender'
import { gift_box_of, offered, type PackRow, packs_of } from '../common/packs'
import { countdown_of } from '../state/entry'
import { CHOSEN, FIXED, is_jh_libao } from '../state/wishes/packs'
import skin from './Acty146Libao.skin.xml'

/** From this event on those without rules of their own have the same as this one. */
const SHARED_RULES = 298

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

/** The kinds of price in the order of their wares, before all others. */
const CURRENCIES = [itemtype.YBAO, itemtype.ITEM]

function by_currency(tab: PackTab): PackTab {
  const place = ({ cost }: Ware): number => {
    const kind = CURRENCIES.indexOf(sum(cost)[0]?.type ?? 0)
    return kind < 0 ? CURRENCIES.length : kind
  }
  const wares = (tab.wares ?? []).toSorted((a, b) => place(a) - place(b) || (a.order ?? 0) - (b.order ?? 0))
  // The same objects, for each reads anew how many she has bought.
  return { ...tab, wares: wares.map((ware, order) => Object.assign(ware, { order })) }
}

/** A pack that stands among other wares. */
function ware_of(row: PackRow): Ware {
  const pack = offered(row)
  return { ...pack, cost: '', tag: pack_tag(pack), ask: () => buy_pack(pack) }
}

/** What holds for the packs of every blood line that comes back. */
function rerun_rules(act: Id): string {
  const [price] = blood_wares(act, shelf.things).flatMap(({ cost }) => awards.get_award(cost))
  const box = gift_box_of(act)
  const name = price ? Tools.get_item_name(price.type, price.id) : ''
  const rules = Lang.actyblood02.map((rule) => Tools.format(rule, name))
  if (box) rules.push(Tools.format(Lang.actyblood10, Tools.get_item_name(itemtype.ITEM, box)))
  return rules.map((rule, place) => `${place + 1}${Lang.dunh}${rule}`).join('\n\n')
}

/** The gift packs of an event. `gongshi`: it is only on show, so that none of them can be had. */
export class Acty146Libao extends popup(skin)<{ act_id: Id; gongshi?: boolean }> {
  static override readonly oz_support = () =>
    ['LIBAO', 'ACTY146_LIBAO', 'ITEMAWARDS', 'RECHARGE', 'FUNCTIONDESC', 'BLOODSHOP'].map((name) => `api.${name}`)

  protected get rules(): string {
    const { act_id } = this.adata
    const own = `act_guardian_libao${act_id}`
    const shares = Number(act_id) >= SHARED_RULES && !is_blood_act(act_id)
    return shares && !ApiTool.getAPINode('FUNCTIONDESC', { type: own }) ? `act_guardian_libao${SHARED_RULES}` : own
  }

  private get has_rules(): boolean {
    return !!ApiTool.getAPINode('FUNCTIONDESC', { type: this.rules })
  }

  protected get tabs(): PackTab[] {
    const { act_id, gongshi } = this.adata
    const [chosen, daily, , , own] = Lang.acty153114
    const picks = packs_of(act_id, CHOSEN)
    const fixed = packs_of(act_id, FIXED)
    const large = { txt: own, packs: picks.filter(is_jh_libao), large: true }
    const usual = [
      { txt: chosen, packs: picks.filter((row) => !is_jh_libao(row)) },
      { txt: daily, packs: fixed },
    ]
    const packs = [large, ...usual].filter(has_goods)
    const shelves = shelves_of(act_id).map(by_currency).filter(has_goods)
    if (!packs.length || !shelves.length) return [...packs, ...shelves]
    if (gongshi) return shelves
    if (!is_rerun(act_id)) return [...packs, ...shelves]
    // A blood line that comes back sells either its usual packs, or the large ones and all others on its shelves.
    if (!has_goods(large)) return packs
    return [large, ...shelves.map((tab) => ({ ...tab, wares: [...fixed.map(ware_of), ...(tab.wares ?? [])] }))]
  }

  override init_view_by_type(): void {
    const data = this.tabs.map(({ txt }, type) => ({ txt, type }))
    this.tab_ui.set_list({ data, turns: [this.shop] }, this.fresh_cview, this)
    this.oz_evter(this.sm_b, 'touchTap', this.explain)
    this.sm_b.visible = this.has_rules || is_rerun(this.adata.act_id)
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

  private explain(): void {
    if (this.has_rules) Tools.pop_view('TYwordShuoMingAlert', { type: this.rules })
    else Tools.pop_view('GeneralExplainAlert', { textFlow: rerun_rules(this.adata.act_id) })
  }
}
