/*
 * Lists the contest's talents with their levels and the request that raises each. The points and
 * levels are read from WSFProxy at each refresh, and the rows come from the contest rules.
 */
import { retrv } from '#core/facade/proxies'
import { OZ_NETS } from '#core/names/nets'
import { Lang } from '#core/tables/Lang'
import { Tools } from '#core/tools/Tools'
import { JHTChaSkillRender, type Talent } from '#pvp/common/JHTChaSkillRender'
import { popup } from '#ui/base/view'
import { highest_talent, talent_row, talent_types } from '../state/bosses/contest_rules'
import skin from './WSFTFXZAlert.skin.xml'

/** What strengthens her in the contest, paid with points that victories over bosses bring. */
export class WSFTFXZAlert extends popup(skin) {
  static override readonly oz_support = () => ['api.WENSHUQSBUFF']

  override init_view_by_type(): void {
    this.talent_list.renderer = JHTChaSkillRender
    this.fresh_cview()
  }

  override fresh_cview(): void {
    const { talent_num, use_talent_num, skills } = retrv('WSFProxy').qs_info
    // Points spent are not taken off the total but counted apart: 5 earned and 4 used leave 1.
    const left = talent_num - use_talent_num
    this.total_t.text = Tools.format(Lang.wsf54, talent_num)
    this.left_t.text = Tools.format(Lang.boss_talent_left, left)
    this.talent_list.data = talent_types().flatMap((type): Talent[] => {
      const lv = skills[type] ?? 0
      // A talent not yet learnt has level 0 but shows the name and effect of level 1, so she sees
      // what the first point buys. Its shown level stays 0, and a type without a row is left out.
      const row = talent_row(type, Math.max(1, lv))
      if (!row) return []
      return [
        {
          name: row.name,
          effect_text: row.text,
          lv,
          max_lv: highest_talent(type),
          skill_p: row.skill_icon,
          no_points: left > 0 ? undefined : Lang.boss_no_talents,
          raise: { t: OZ_NETS.CS_WSF_QS_SKILLUP, skill_type: type },
        },
      ]
    })
  }
}
