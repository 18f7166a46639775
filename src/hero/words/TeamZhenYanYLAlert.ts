/*
 * Lists what each open word of the hero's stage gives when complete, together with the bonus of
 * the stage itself. One table query supplies the rows, and TeamZhenYanRender draws them from the
 * hero, word and stage put into each entry. A separate button shows the sums for the levels she
 * has now.
 */
import { ApiTool } from '#core/tables/ApiTool'
import { Lang } from '#core/tables/Lang'
import { Tools } from '#core/tools/Tools'
import { stage_of, talent_class } from '#hero/state/awakening/word_rules'
import type { HeroRecord } from '#hero/state/record'
import { popup } from '#ui/base/view'
import { colors } from '#ui/theme/colors'
import { stage_name } from '../common/stage_name'
import { TeamZhenYanRender } from './TeamZhenYanRender'
import skin from './TeamZhenYanYLAlert.skin.xml'
import { gain_texts, stage_bonus, sums_of } from './word_text'

/** What the nine words of a hero's stage give when they are complete. */
export class TeamZhenYanYLAlert extends popup(skin)<HeroRecord> {
  static override readonly oz_support = () => ['api.JIUZIADD', 'api.JIUZIKAIQI', 'api.JIUZIKAIQI2']

  override init_view_by_type(): void {
    const heroData = this.adata
    const { mid } = heroData
    const advance_type = stage_of(heroData)
    this.alert_title_t.text = `${stage_name(advance_type - 1)}${Lang.jiuzi10}`
    this.word_list.renderer = TeamZhenYanRender
    // The word's number is its place in the table, so it has to be given before filtering. If the
    // second row is closed, the rest stay 1, 3, 4; filtering first would renumber them.
    this.word_list.data = (ApiTool.getAPINodes('JIUZIADD', { advance_type, Talent: talent_class(mid) }) ?? [])
      .map(({ is_open }, place) => ({ is_open, hero_id: mid, id: place + 1, heroData, advance_type }))
      .filter(({ is_open }) => is_open)
    // The first stage is where a hero starts, so its bonus group is hidden.
    this.sx_g.visible = advance_type > 1
    this.sx_t.text = stage_bonus(advance_type, mid)
    this.oz_evter(this.yl_b, 'touchTap', () => {
      // The sums are worked out at the tap. Each line begins with a break because the gold heading
      // stands before it.
      const lines = gain_texts(sums_of(heroData, mid)).map((text) => ({ text: `\n${text}` }))
      const flow = [{ text: Lang.jiuzi13, style: { textColor: colors.gold } }, ...lines]
      Tools.show_tip(this.yl_b, { type: 'text', flow })
    })
  }
}
