/*
 * Draws a skill cell and explains it on a tap. An id may belong to a passive of ELFPASSIVE or to a
 * skill group; both the name and the tip try the passive first.
 */
import { get_skill_group } from '#core/battle/lookup'
import { ApiTool } from '#core/tables/ApiTool'
import { Tools } from '#core/tools/Tools'
import { get_passive_desc, type SkillCell } from '#spirit/state/describe'
import { row } from '#ui/base/view'
import skin from './LYaoSkillRender.skin.xml'

const WIDTH = 104
const SIZE = 20
const TIP = 420

const passive = (id: number) => ApiTool.getAPINode('ELFPASSIVE', { id })

/** A skill of a spirit, or a free place for one. A tap tells what it does. */
export class LYaoSkillRender extends row(skin)<SkillCell> {
  override init_render(): void {
    this.oz_evter(this, 'touchTap', this.explain)
  }

  override oz_dataChanged(): void {
    const { id, scale = 1, notype } = this.data ?? {}
    const text = (id && !notype && (passive(id)?.name ?? get_skill_group(id)?.SC_name)) || ''
    this.scaleX = this.scaleY = scale
    this.frame_p.source = id ? 'cell-1_png' : 'cell-empty_png'
    this.icon_p.source = id ? Tools.get_elf_res(id, 'skill_icon') : ''
    this.name_t.text = text
    // Long names shrink to fit the width: four characters keep size 20, eight get 104 / 8 = 13. An
    // empty text divides by zero, which gives Infinity, and so the size stays 20.
    this.name_t.size = Math.min(SIZE, Math.floor(WIDTH / text.length))
  }

  private explain(): void {
    const { id, lvl: level = 1 } = this.data ?? {}
    // A free place has no id and tells nothing.
    if (!id) return
    const row = passive(id)
    const told = row && get_passive_desc(row)
    if (told)
      Tools.show_tip(this, { type: 'text', text: [told.name, told.desc].filter(Boolean).join('\n'), limit: TIP })
    else Tools.show_tip(this, { type: 'skill', args: { skill_id: id, level } })
  }
}
