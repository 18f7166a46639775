/*
 * Shows what a finished plan for the nine words would change, and sends it on consent. The plan
 * arrives in adata.info and is turned into a state shaped like the hero's own, so the same board
 * and the same sums serve for before and after. Gains come from comparing the two states, while
 * the costs come from the plan's own list.
 */
import { retrv } from '#core/facade/proxies'
import { itemtype } from '#core/names/items'
import type { Request } from '#core/names/messages'
import { OZ_NETS } from '#core/names/nets'
import { Lang } from '#core/tables/Lang'
import { Tools } from '#core/tools/Tools'
import type { NineWordPlan } from '#hero/state/awakening/word_plan'
import { popup } from '#ui/base/view'
import { amount_text } from '#ui/cells/amounts'
import { GNumSRender } from '#ui/cells/GNumSRender'
import { GainTextRender } from './GainTextRender'
import skin from './TeamZhenYanYJAlert.skin.xml'
import { gains_between } from './word_text'

const CELL = { chicun: 84, width: 120, no_num: true }
const TIP = { limit: 500, lineSpacing: 10 }

/** Asks before the nine words rise as far as her things go. */
export class TeamZhenYanYJAlert extends popup(skin)<{ info: NineWordPlan }> {
  override init_view_by_type(): void {
    const hero = retrv('HeroProxy').get_chero_info()
    if (!hero) return
    const { advance_type, nine_word, need } = this.adata.info
    // The plan counts stages from 1 and the hero's record from 0, so stage 4 becomes jiuzi_advance
    // 3.
    const planned = { jiuzi_advance: advance_type - 1, nine_word }
    // Built once on opening, so what is confirmed is exactly the plan that was shown. The levels
    // travel as JSON text.
    const request: Request = {
      t: OZ_NETS.CS_HERO_JZYJ,
      h_id: hero.id,
      jiuzi_advance: planned.jiuzi_advance,
      nine_word: JSON.stringify(nine_word),
    }
    this.gain_list.renderer = GainTextRender
    this.xh_list.renderer = GNumSRender
    this.now.set_data(hero)
    this.next.set_data(planned)
    this.gain_list.data = gains_between(hero, planned, hero.mid).map((text) => ({ text }))
    // Entries with a number of 0 are dropped, and silver is left to the text line below.
    this.xh_list.data = need
      .filter(({ type, num }) => type === itemtype.ITEM && num > 0)
      .map((entry) => ({ ...entry, ...CELL }))
    // Both price and stock come from the plan; a plan without silver shows 0 for each.
    const silver = need.find(({ type }) => type === itemtype.YINBI)
    this.ybi_t.text = `${Lang.jz073}：${amount_text(silver?.num ?? 0)} / ${amount_text(silver?.has ?? 0)}`
    this.oz_evter(this.tp_b, 'touchTap', () => Tools.cs_data(request))
    this.oz_evter(this.tip_b, 'touchTap', () =>
      Tools.show_tip(this.tip_b, { type: 'text', text: Lang.gemmix18, ...TIP }),
    )
  }
}
