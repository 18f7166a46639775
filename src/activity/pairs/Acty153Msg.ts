/*
 * Shows proposals under two tabs, those sent to her and those she has sent, with a notice in place
 * of an empty list. The tabs get `fresh_cview` as their callback, so a redraw reads the proxy
 * anew.
 */
import { retrv } from '#core/facade/proxies'
import { Main } from '#core/Main'
import { event_dot } from '#core/names/dots'
import { Lang } from '#core/tables/Lang'
import { Tools } from '#core/tools/Tools'
import { popup } from '#ui/base/view'
import { PAIRS } from '../state/pairs/records'
import skin from './Acty153Msg.skin.xml'
import { ProposalRender } from './ProposalRender'

/**
 * Height kept for the rest of the popup; the list may take what remains.
 */
const AROUND = 500

/** Proposals to her, and her own. */
export class Acty153Msg extends popup(skin) {
  override init_view_by_type(): void {
    this.sco.maxHeight = this.height - AROUND
    this.list.renderer = ProposalRender
    this.fresh_cview()
  }

  override fresh_cview(): void {
    const me = Number(Main.USER_ID)
    const { get_msg } = retrv('Acty153Proxy')
    // Place 0 is to her and 1 is from her; `dots` and `Lang.pair_tabs` must keep this same order.
    const lists = [get_msg({ to_id: me }), get_msg({ user_id: me })]
    const dots = ['2_2_1', '2_2_2'].map((key) => Tools.get_tishi(event_dot(PAIRS, key)))
    const data = (Lang.pair_tabs as string[]).map((txt, type) => ({ txt, type, ts: dots[type] }))
    this.tab_ui.set_list({ data, turns: [this.list] }, this.fresh_cview, this)
    const shown = lists[this.tab_ui.selectedIndex] ?? []
    this.list.data = shown
    this.sco.present = shown.length > 0
    this.none_g.present = !shown.length
  }
}
