/*
 * Draws one buff with its picture, name, description and the time that it has left. The potion of
 * one type also gets a button that ends it early, after a question. The button's request is the
 * same for each row, so it is built once and needs no row data.
 */
import { type FightBuff, get_znskill_info } from '#core/battle/derived'
import { OZ_NETS } from '#core/names/nets'
import { Lang } from '#core/tables/Lang'
import { Tools } from '#core/tools/Tools'
import { row } from '#ui/base/view'
import { colors } from '#ui/theme/colors'
import { buff_picture } from './buff_picture'
import skin from './TeamBuffRender.skin.xml'

/** The one type of potion that she can end early. */
const CANCELLED = 1

export class TeamBuffRender extends row(skin)<FightBuff> {
  override init_render(): void {
    const request = { t: OZ_NETS.CS_YAO_CANCEL, type: CANCELLED }
    this.oz_evter(this.cancel_b, 'touchTap', () => Tools.ask_first(Lang.fightbuff15, request, { danger: true }))
  }

  override oz_dataChanged(): void {
    if (!this.data) return
    const { temp, type, time, skill_level = 1 } = this.data
    const { name = '', desc = '' } = get_znskill_info(this.data) ?? {}
    this.icon_p.source = buff_picture(this.data)
    this.name_t.text = `【${name}】`
    this.name_t.textColor = temp === 'yao' ? colors.red : Tools.get_skill_color(skill_level)
    this.desc_t.text = Tools.get_skill_desc(desc, skill_level)
    // Both times are in seconds, and the rest is worked out only when the row is drawn, so the
    // list has to be filled again for it to count down.
    this.time_t.text = Tools.format_second(time - Tools.s_time, { ch: true })
    this.cancel_b.visible = temp === 'yao' && type === CANCELLED
  }
}
