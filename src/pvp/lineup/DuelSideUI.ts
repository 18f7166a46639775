/*
 * Writes the heading of one side of a duel: its title, its power, and the names of its formation
 * and assist team.
 */
import { retrv } from '#core/facade/proxies'
import { ApiTool } from '#core/tables/ApiTool'
import { Lang } from '#core/tables/Lang'
import { widget } from '#ui/base/view'
import { amount_text } from '#ui/cells/amounts'
import skin from './DuelSideUI.skin.xml'

export class DuelSideUI extends widget(skin) {
  /** Its power, and the ids of its formation and its assist team. */
  describe(title: string, power = 0, way = 0, assist = 0): void {
    // An id of 0 skips the lookup, and both it and an id without a name end in the same
    // placeholder text.
    const formation = (way && retrv('HeroProxy').get_zf_name(way)) || Lang.hzs110
    const assists = (assist && ApiTool.getAPINode('HEROSUPPORTMAIN', { id: assist })?.name) || Lang.hzs110
    this.title_t.text = title
    this.zl_t.text = power ? `${Lang.fb046} ${amount_text(power)}` : ''
    this.way_t.text = `${Lang.challenge_way}：${formation}\n${Lang.zy12}：${assists}`
  }
}
