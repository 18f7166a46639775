/*
 * Gives a player without a guild three tabs: all guilds, a search, and the form for founding her
 * own. Choosing a tab goes through show_tab, which sets what is visible, redraws and returns to
 * the first page, whereas new data only runs fresh_cview. The lists and the chosen badge live in
 * UnionProxy, shared with the alerts that open from here.
 */
import { chance } from '#core/chance'
import { retrv } from '#core/facade/proxies'
import type { GuildEntry } from '#core/names/messages/guild'
import { OZ_NETS } from '#core/names/nets'
import { Lang } from '#core/tables/Lang'
import { Tools } from '#core/tools/Tools'
import type { ListEvent } from '#engine/kit/ListEvent'
import { view } from '#ui/base/view'
import { amount_text } from '#ui/cells/amounts'
import { FOUNDING_PRICE, LONGEST_NOTICE, PLAIN_BADGES } from '../state/joining'
import { UnionRender } from './UnionRender'
import skin from './UnionScreen.skin.xml'

const ALL = 0
const SEARCH = 1
export const FOUNDING = 2

const union = () => retrv('UnionProxy')

/** Where a player without a guild finds or founds one. */
export class UnionScreen extends view(skin)<{ tab?: number } | undefined> {
  static override readonly oz_support = () => [`data.${OZ_NETS.CS_UNION_RANK}`, `data.${OZ_NETS.CS_UNION_RANDTEN}`]

  override init_view(): void {
    const tabs = Lang.jz228.map((txt: string, type: number) => ({ txt, type }))
    this.tab_ui.set_list({ data: tabs }, () => this.show_tab())
    // Without a tab in adata the full list opens; 0 is a valid tab, hence ?? and not ||.
    this.tab_ui.selectedIndex = this.adata?.tab ?? ALL
    this.paged.list.renderer = UnionRender
    this.paged.empty = Lang.guild_none
    this.price_t.text = `${Lang.jz073} ${amount_text(FOUNDING_PRICE)}${Lang.guild_gold}`
    // Adding 1 makes badges count from 1, so a draw of 0 gives badge 1. The choice is kept in the
    // proxy, where found reads it again when the request is built.
    union().cur_huizhang = 1 + chance.below(PLAIN_BADGES)
    this.oz_evter(this.title_ui, 'touchTap', () => Tools.scene_change('MainScreen'))
    this.oz_evter(this.paged.list, 'itemTap', ({ item }: ListEvent<GuildEntry>) => {
      if (item) Tools.pop_view('UnionDetailAlert', item)
    })
    this.oz_evter(this.join_b, 'touchTap', () => Tools.cs_data({ t: OZ_NETS.CS_UNION_KSJR }))
    this.oz_evter(this.search_b, 'touchTap', this.search)
    this.oz_evter(this.others_b, 'touchTap', () => Tools.cs_data({ t: OZ_NETS.CS_UNION_RANDTEN }))
    this.oz_evter(this.badge_b, 'touchTap', () => Tools.pop_view('UnionHuiZhangAlert', 'new guild'))
    this.oz_evter(this.notice_et, 'change', this.count_notice)
    this.oz_evter(this.found_b, 'touchTap', () => void this.found())
    this.count_notice()
    this.show_tab()
  }

  override fresh_cview(): void {
    this.badge_ui.set_data(union().cur_huizhang)
    this.show_list()
  }

  private show_tab(): void {
    const tab = this.tab_ui.selectedIndex
    this.search_g.visible = tab === SEARCH
    this.found_g.visible = tab === FOUNDING
    this.found_b.visible = tab === FOUNDING
    this.join_b.visible = tab === ALL
    this.paged.visible = tab !== FOUNDING
    this.paged.top = tab === SEARCH ? 80 : 0
    this.fresh_cview()
    // Stands here and not in fresh_cview, so that an answer arriving meanwhile does not throw her
    // back to page one.
    this.paged.turn_to(1)
  }

  private show_list(): void {
    const { union_list, randten_list } = union()
    this.paged.set_data(this.tab_ui.selectedIndex === SEARCH ? randten_list : union_list)
  }

  /**
   * The adjusted text is written back into the field, so she sees exactly what is searched for. If
   * nothing is left of it, no request goes out.
   */
  private search(): void {
    const name = Tools.check_str_str(this.search_et.text)
    this.search_et.text = name
    if (name) Tools.cs_data({ t: OZ_NETS.CS_UNION_SEARCH, name })
    else Tools.float(Lang.jz002)
  }

  private count_notice(): void {
    this.count_t.text = `${this.notice_et.text.length}/${LONGEST_NOTICE}`
  }

  /**
   * The first check that fails ends the attempt, and the request is sent only after all have
   * passed. Name and notice are read once before the waiting, so the text that was checked is the
   * text that is sent, even if she types on. A masked text that differs from its source contains
   * something filtered.
   */
  private async found(): Promise<void> {
    if (retrv('GameProxy').isJinyan) {
      Tools.float(Lang.jjc60)
      return
    }
    const name = this.name_et.text.trim()
    const content = this.notice_et.text.trim()
    if (!name) Tools.float(Lang.jz002)
    else if ((await Tools.masked(name)) !== name) Tools.float(Lang.jz249)
    else if ((await Tools.masked(content)) !== content) Tools.float(Lang.jz253)
    else if (Tools.check_name_form(name))
      Tools.cs_data({ t: OZ_NETS.CS_UNION_BUILD, name, logo: union().cur_huizhang, content })
  }
}
