/*
 * Previews a form at its highest star from the tables alone, without reading what the player owns.
 * Attributes and battle text are computed once, while the stages of the two skills are drawn again
 * at each choice in the list. A subclass can set `trained` to count both skills at their cap too.
 */
import { AttrTools } from '#core/battle/AttrTools'
import { get_csjx_add } from '#core/battle/power/sources/awakening'
import { attributes } from '#core/battle/power/sources/rules'
import { OZ_COMMON } from '#core/names/common'
import { ApiTool } from '#core/tables/ApiTool'
import { Lang } from '#core/tables/Lang'
import { Tools } from '#core/tools/Tools'
import { GainRender } from '#hero/common/GainRender'
import { FORM_SKILLS, form_skin, skill_cap, skill_rows } from '#hero/state/awakening/form_rules'
import { popup } from '#ui/base/view'
import skin from './CsjxYL.skin.xml'
import { form_gains, form_portrait, skill_name } from './shown_form'

/** What a form looks like and can do with all its stars, whatever she has. */
export class CsjxYL extends popup(skin)<{ mid: number; form: number; talent: number }> {
  static override readonly oz_support = () => ['api.csjx_cig']

  /** Both skills at their last level, too: they raise the attributes. */
  protected readonly trained: boolean = false

  override init_view_by_type(): void {
    const { mid, form: type, talent } = this.adata
    // Hides the imported layout of the same name within this method; here it is the form's table
    // row.
    const skin = form_skin(mid, type)
    const star = OZ_COMMON.CSJX_MAX_STAR
    if (!skin) return
    // Read here and not in the constructor, so the subclass's value of the field counts. Untrained
    // skills enter the attributes at level 0.
    const skill = this.trained ? skill_cap(skin, star) : 0
    const full = ApiTool.getAPINode('CSJX_STAR', { star, type, talent })
    // Takes the first battle attribute; with none, `key` is undefined and the text stays empty.
    const [[key, value] = []] = Object.entries(attributes(full?.battle_add))
    this.figure_p.source = form_portrait(mid, type)
    this.name_t.text = `${Tools.get_cs_name(type)}·${skin.skin_name}`
    this.stars.init_multiui(Tools.get_cs_star(star, { type, talent, total: star }))
    this.skill1_t.text = skill_name(skin, 1)
    this.skill2_t.text = skill_name(skin, 2)
    this.attr_list.renderer = GainRender
    this.attr_list.data = form_gains(get_csjx_add({ form: type, star, skill1: skill, skill2: skill }, mid))
    this.battle_t.text = key ? Tools.format(Lang.sbeast003, AttrTools.getAttrName(key), value) : ''
    // Skills count from 1, their labels from 0, so skill 2 takes label 1.
    const data = FORM_SKILLS.map((skill) => ({ type: skill, txt: Lang.scfy061[skill - 1] }))
    const draw = (): void =>
      this.stages.set_data({
        stages: skill_rows(skin, Number(this.type_list.type)).map(({ level: at, skill_describe: text }) => ({
          at,
          text,
          hint: `【${at}${Lang.ji}】`,
        })),
        value: 0,
      })
    // The callback draws after a choice; the call below makes the first drawing.
    this.type_list.set_list({ data }, draw)
    draw()
  }
}
