/*
 * Shows the picture, name, text and skill of the pet whose id it is opened with. The skill text is
 * the group's description, filled with the values that get_skill_desc makes from the effect
 * parameters.
 */
import { get_skill_group, get_skill_info } from '#core/battle/lookup'
import { get_skill_desc } from '#core/battle/skill_text'
import type { Id } from '#core/Main'
import { itemtype } from '#core/names/items'
import { ApiTool, type Row } from '#core/tables/ApiTool'
import { Tools } from '#core/tools/Tools'
import { popup } from '#ui/base/view'
import skin from './MmwyXQAlert.skin.xml'

/** Tells about a pet. */
export class MmwyXQAlert extends popup(skin)<Id | undefined> {
  static override readonly S_NAME: string = 'MmwyXQAlert'
  static override readonly oz_support = () => ['api.CATMAIN', 'api.CATSKILL', 'api.SKILLNEWGROUP', 'api.SKILLNEW']

  protected get pet(): Row<'CATMAIN'> | undefined {
    return ApiTool.getAPINode('CATMAIN', { id: this.adata ?? '' })
  }

  override init_view_by_type(): void {
    const { pet } = this
    this.craft_g.present = false
    // craft_g is switched off before this exit, so it stays away even for a pet without a row.
    if (!pet) return
    this.figure_p.source = Tools.get_item_res(itemtype.MM, pet.id)
    this.name_t.text = pet.name
    this.desc_t.text = pet.text
    const skill = get_skill_group(pet.id)
    const { desc, strS } = get_skill_desc(skill?.Description ?? '', get_skill_info(pet.id)?.EffectParam ?? '')
    // A missing skill name or an empty description drops out, leaving no blank line.
    this.skill_t.text = [skill?.SC_name, Tools.format(desc, ...strS)].filter(Boolean).join('\n')
  }
}
