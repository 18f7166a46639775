/*
 * Shows one skill of a form at its current level, with the texts of all its stages, and offers to
 * reset it. The level is copied from the parameters once and from then on follows the replies that
 * reach `fresh_cview`, each of which draws the popup again. Without a form id it is a preview,
 * which has no reset button.
 */
import { OZ_NETS } from '#core/names/nets'
import { Lang } from '#core/tables/Lang'
import { Tools } from '#core/tools/Tools'
import { form_skin, skill_rows } from '#hero/state/awakening/form_rules'
import { popup } from '#ui/base/view'
import skin from './CJSXSkillAlert.skin.xml'
import { form_level, skill_icon, skill_name } from './shown_form'

interface SkillParam {
  skill: number
  /** Type of the form, and whose it is. */
  form: number
  mid: number
  talent?: number
  /** Of the form's record: without one it is a preview. */
  id?: number
  skill1?: number
  skill2?: number
}

/** What a form's skill does at which level; here it is reset. */
export class CJSXSkillAlert extends popup(skin)<SkillParam> {
  static override readonly oz_support = () => ['api.csjx_cig']

  /**
   * Kept apart from `adata`, which still holds the level from when the popup was opened.
   */
  private level = 1

  override init_view_by_type(): void {
    this.level = form_level(this.adata, this.adata.skill)
    this.oz_evter(this.reset_b, 'touchTap', this.reset)
    this.draw()
  }

  readonly by_name = true

  /**
   * A reply for another form or skill is ignored. In a preview the id is undefined, which becomes
   * NaN and equals nothing, so no reply changes it.
   */
  override fresh_cview({ id, skill, lv }: { id: number; skill: number; lv: number }): void {
    if (id !== Number(this.adata.id) || skill !== this.adata.skill) return
    this.level = lv
    this.draw()
  }

  private draw(): void {
    const { level } = this
    const { skill, form, mid, id, talent = Tools.get_cs_talent(form, mid) } = this.adata
    const skin = form_skin(mid, form)
    const rows = skill_rows({ hero_id: mid, type: form, talent }, skill)
    // The last row at or below the level counts, which needs the rows in rising order: with rows
    // at 1, 100 and 200, level 150 takes the row of 100. The text then shows level times passive,
    // so 150 and 0.2 give 30.0.
    const passive = rows.findLast((row) => row.level <= level)?.passive ?? 0
    this.alert_title_t.text = skin ? skill_name(skin, skill) : ''
    this.icon_p.source = skin ? skill_icon(skin, skill) : ''
    this.level_t.text = `${id ? '' : Lang.zhenfa04}${Lang.dji}${level}`
    this.desc_t.text = Tools.format(Lang.scfy112, (level * passive).toFixed(1))
    this.reset_b.present = !!id
    this.stages.set_data({
      stages: rows.map(({ level: at, skill_describe: text }) => ({
        at,
        text,
        hint: `【${Lang.scfy115[skill - 1]}${at}${Lang.ji}】`,
      })),
      value: level,
      marks: [Lang.kfjjc421[0], Lang.kfjjc421[1]],
    })
  }

  private reset(): void {
    const { id, skill } = this.adata
    const request = { t: OZ_NETS.CS_CSJX_LVRE, id, skill }
    // Level 1 is the lowest, so there is nothing to reset and only a message floats. Skills count
    // from 1 and the names from 0, hence `skill - 1`.
    if (this.level <= 1) Tools.float(Lang.scfy116)
    else Tools.ask_first(Tools.format(Lang.scfy114, Lang.scfy115[skill - 1]), request, { danger: true })
  }
}
