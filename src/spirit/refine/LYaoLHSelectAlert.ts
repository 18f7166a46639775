/*
 * Lets her mark spirits in a paged list with tabs. The marks live in one Choice that starts from
 * the proxy's LH_team and takes at most MOST_REFINED ids, so they survive a change of tab. Only
 * pick_b writes them back to the proxy.
 */
import { retrv } from '#core/facade/proxies'
import { Lang } from '#core/tables/Lang'
import { Choice } from '#core/tools/Choice'
import { Tools } from '#core/tools/Tools'
import { state_changed } from '#core/views/changed'
import type { ListEvent } from '#engine/kit/ListEvent'
import { type ElfListEntry, get_lianhua_elf } from '#spirit/state/lists'
import { MOST_REFINED } from '#spirit/state/returns'
import { popup } from '#ui/base/view'
import { LYaoRender } from '../common/LYaoRender'
import { tell_tie } from '../common/tie'
import skin from './LYaoLHSelectAlert.skin.xml'

/** Chooses the spirits that are to be refined, the cheapest first. */
export class LYaoLHSelectAlert extends popup(skin)<undefined> {
  private readonly choice = new Choice(MOST_REFINED, retrv('LingYaoProxy').LH_team)

  override init_view_by_type(): void {
    const { tab_ui, paged } = this
    paged.list.renderer = LYaoRender
    // The new tab's entries are set before the list goes to page 1, since the page she was on need
    // not exist in the new tab.
    tab_ui.set_list({ data: Lang.refine_tabs.map((txt: string, type: number) => ({ txt, type })) }, () => {
      this.draw()
      paged.turn_to(1)
    })
    this.oz_evter(paged.list, 'itemTap', ({ item }: ListEvent<ElfListEntry>) => item && this.choose(item))
    this.oz_evter(this.pick_b, 'touchTap', () => {
      // The proxy gets the new ids before state_changed is called, so that views redrawn by it
      // read the new choice.
      retrv('LingYaoProxy').LH_team = this.choice.ids
      this.close_self()
      state_changed()
    })
    this.draw()
  }

  private choose(entry: ElfListEntry): void {
    // A spirit for which tell_tie returns true stops here and never reaches the choice.
    if (tell_tie(entry, Lang.lyao_zz15)) return
    if (this.choice.toggle(entry.id) === 'full') Tools.float(Lang.refine_full)
    this.draw()
  }

  private draw(): void {
    const { choice, tab_ui, paged } = this
    paged.set_data(get_lianhua_elf(Number(tab_ui.type)).map((entry) => ({ ...entry, xz: choice.has(entry.id) })))
    this.chosen_t.text = Tools.format(Lang.refine_chosen, choice.size, MOST_REFINED)
  }
}
