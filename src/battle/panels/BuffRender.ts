import { getAttrName } from '#core/battle/attr/display'
import { buff_type } from '#core/battle/enums'
import { get_skill_group } from '#core/battle/lookup'
import { Lang } from '#core/tables/Lang'
import { Tools } from '#core/tools/Tools'
import { row } from '#ui/base/view'
import { colors } from '#ui/theme/colors'
import type { show_buffs } from '../state/buff_icons'
import skin from './BuffRender.skin.xml'

export class BuffRender extends row(skin)<ReturnType<typeof show_buffs>[number]> {
  override oz_dataChanged(): void {
    if (!this.data) return
    const { icon, frame, name, bufftype, layers, skill_id } = this.data
    const kind = Lang.battle_buff_kinds[bufftype] ?? Lang.battle_buff_kinds[buff_type.buff]
    const attribute = getAttrName(name)
    const words = [kind, attribute !== name && attribute, layers > 1 && Tools.format(Lang.battle_layers, [layers])]
    this.icon_p.source = icon
    this.frame_p.source = frame
    this.name_t.text = get_skill_group(skill_id)?.SC_name ?? kind
    this.kind_t.text = words.filter(Boolean).join(' · ')
    this.kind_t.textColor = [buff_type.debuff, buff_type.control].includes(bufftype) ? colors.red : colors.green
  }
}
