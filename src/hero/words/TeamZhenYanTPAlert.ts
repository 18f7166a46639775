/*
 * Shows the hero's present stage of the nine words beside the next one, with the bonus and cost of
 * that step, and sends the request to advance. The hero is read once on opening; drawing and both
 * buttons use that record.
 */
import { retrv } from '#core/facade/proxies'
import { OZ_NETS } from '#core/names/nets'
import { Lang } from '#core/tables/Lang'
import { Tools } from '#core/tools/Tools'
import { STAGES, stage_cost, stage_of } from '#hero/state/awakening/word_rules'
import type { HeroRecord } from '#hero/state/record'
import { popup } from '#ui/base/view'
import { colors } from '#ui/theme/colors'
import { stage_name } from '../common/stage_name'
import skin from './TeamZhenYanTPAlert.skin.xml'
import { stage_bonus } from './word_text'

/** Leads a hero to the next stage of the nine words. */
export class TeamZhenYanTPAlert extends popup(skin) {
  static override readonly oz_support = () => ['api.JIUZICOST', 'api.JIUZIKAIQI2']

  override init_view_by_type(): void {
    const hero = retrv('HeroProxy').get_chero_info()
    // Without a hero the buttons get no handlers and nothing is drawn.
    if (!hero) return
    this.oz_evter(this.tp_b, 'touchTap', () => Tools.cs_data({ t: OZ_NETS.CS_JIUZI_TP, mid: hero.mid }))
    this.oz_evter(this.yl_b, 'touchTap', () => Tools.pop_view('TeamZhenYanYLAlert', hero))
    this.draw(hero)
  }

  private draw(hero: HeroRecord): void {
    const now = stage_of(hero)
    const next = stage_of(hero) + 1
    const at_top = next > STAGES
    // Stages count from 1 but names from 0: a hero in stage 4 takes name 3 for now and name 4 for
    // next.
    const name = stage_name(now - 1)
    // The name is cut at the dot so that its pieces fill separate placeholders of the text.
    this.tishi_t.textFlow = Tools.setKeywordColor2(Tools.format(Lang.jiuzu24, ...name.split('·')), [colors.green])
    this.stages.set_data({ names: [name, at_top ? undefined : stage_name(now)], lines: [] })
    this.tishi_t.present = this.add_g.present = this.xiaohao_g.present = this.tp_b.present = !at_top
    this.top_t.present = at_top
    // Beyond the last stage there is no bonus or cost to look up, so drawing ends here.
    if (at_top) return
    this.add_t.text = stage_bonus(next, hero.mid)
    this.cost.set_data(stage_cost(hero.mid, next))
  }
}
