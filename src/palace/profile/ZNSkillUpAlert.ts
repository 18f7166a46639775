/*
 * Fills the level-up result from the skill's ZINVSKILL row: the old and new level side by side,
 * the bonus of both where the row lists one, and the description at the new level.
 */
import { ApiTool } from '#core/tables/ApiTool'
import { Lang } from '#core/tables/Lang'
import { Tools } from '#core/tools/Tools'
import { type Result, ResultAlert } from '#ui/growth/ResultAlert'

/** A skill of a child or consort has risen by a level. */
export class ZNSkillUpAlert extends ResultAlert<{ skill_id: number; new_level: number }> {
  static override readonly S_NAME = 'ZNSkillUpAlert'
  static override readonly oz_support = () => ['api.ZINVSKILL']

  protected result(): Result {
    const { skill_id: id, new_level } = this.adata
    const { name = '', desc = '', main_attribute_add = '' } = ApiTool.getAPINode('ZINVSKILL', { id }) ?? {}
    // The row lists one number per level, split by '|', in hundredths of a percent: of '150|300',
    // level 2 reads 300 and gives 3. Level 0 finds nothing and gives 0.
    const percent = (level: number): number => (Number(String(main_attribute_add).split('|')[level - 1]) || 0) / 100
    const bonus = { name: Lang.znskill001, now: percent(new_level - 1), next: percent(new_level), unit: '%' }
    return {
      title: Lang.skill_raised,
      picture: { source: 'thing-book_png', width: 240, height: 240 },
      stars: { num: new_level },
      names: [`${name}${new_level - 1}${Lang.ji}`, `${name}${new_level}${Lang.ji}`],
      lines: main_attribute_add ? [bonus] : [],
      note: `${name}：${Tools.get_skill_desc(desc, new_level)}`,
    }
  }
}
