/*
 * Turns the state of one defender of the siege into the data that GodAlert shows. The opening
 * parameter type picks whose talents are read from Acty2Proxy, and each talent then gets its
 * words, its level and the request that raises it. The points left belong to the defender as a
 * whole, whichever type is open.
 */
import { retrv } from '#core/facade/proxies'
import { OZ_NETS } from '#core/names/nets'
import { ApiTool } from '#core/tables/ApiTool'
import { Lang } from '#core/tables/Lang'
import { Tools } from '#core/tools/Tools'
import { type God, GodAlert } from '#pvp/common/GodAlert'
import { DEFENDER, defender_attributes, highest_siege_talent, SIEGE_TALENTS } from '../state/siege/rules'

/** What the hero of the siege, or her companion, can do and learn. */
export class ActySWJGXqAlert extends GodAlert<{ type: number }> {
  static override readonly S_NAME = 'ActySWJGXqAlert'
  static override readonly oz_support = () => ['api.ACTYSWJGBUFF', 'api.ACTNIANPOINTADD', 'api.KFJJCCSJJ']

  protected get god(): God {
    const { type } = this.adata
    const { defender, swjg_power, siege_life, siege_hero, siege_hero_name, swjg_act_id: act_id } = retrv('Acty2Proxy')
    const stars = retrv('HeroProxy').get_hero_csstar(siege_hero)
    const known = defender.talents[type] ?? {}
    return {
      name: type === DEFENDER ? siege_hero_name : Lang.siege_companion,
      attributes: defender_attributes(act_id, swjg_power, stars),
      fighter: siege_life,
      left: defender.points,
      points: Tools.format(Lang.dn_god_points, defender.points),
      note: Lang.siege_points_from,
      talents: (SIEGE_TALENTS[type] ?? []).flatMap((kind, place) => {
        // An unlearned talent counts as level 0 but shows the effect of level 1, since Math.max(1,
        // 0) is 1; at level 3 it reads row 3.
        const lv = known[kind] ?? 0
        const row = ApiTool.getAPINode('ACTYSWJGBUFF', { type: kind, level: Math.max(1, lv) })
        // A talent without a row is dropped; place still counts it, so the later ones keep their
        // own skill_p.
        if (!row) return []
        const [name = '', text = ''] = Lang.siege_talent_words[kind] ?? []
        return {
          name,
          effect_text: Tools.format(text, row.num),
          lv,
          max_lv: highest_siege_talent(kind),
          skill_p: Lang.nwsjjc21[place],
          raise: { t: OZ_NETS.CS_KFJJC_JHTSKILL_LVUP, act_id, god_id: type, skill_type: kind },
        }
      }),
    }
  }
}
