/*
 * Gathers what the popup about the player's challenger shows: her level's texts and attributes,
 * the life of her first fighter, her talent points and one entry per talent. GodAlert reads `god`
 * whenever it draws, and `god` reads the proxies anew, so a learned talent or a new wound appears
 * with the next redraw.
 */
import { retrv } from '#core/facade/proxies'
import { OZ_NETS } from '#core/names/nets'
import { ApiTool } from '#core/tables/ApiTool'
import { Lang } from '#core/tables/Lang'
import { levels } from '#core/tools/levels'
import { Tools } from '#core/tools/Tools'
import { type God, GodAlert } from '#pvp/common/GodAlert'
import type { Talent } from '#pvp/common/JHTChaSkillRender'
import { arena_act } from '#pvp/state/arena_acts'
import { challenger_attributes, highest_talent, talent_points } from '#pvp/state/challenger_rules'
import { PALACE_HERO } from '#pvp/state/palace_rules'

/** Her challenger's attributes and talents. */
export class JHTChallengerAlert extends GodAlert {
  static override readonly S_NAME = 'JHTChallengerAlert'
  static override readonly oz_support = () => ['api.jht_cig', 'api.KFJJCCSJJ']

  protected get god(): God {
    const { jht_data, challenger } = retrv('JingJiProxy')
    const { level } = jht_data
    const stars = retrv('HeroProxy').get_hero_csstar(PALACE_HERO)
    // A level without a row leaves these texts empty instead of failing.
    const row = levels.cal_fd_api(ApiTool.getAPI('GHJJCPOPEDPSBATTLE'), level)
    return {
      name: `${Lang.palace_challenger} ${Tools.format(Lang.bh001, level)}`,
      text: `${row?.text1 ?? ''}\n${row?.text2 ?? ''}：${row?.text3 ?? ''}`,
      attributes: challenger_attributes(level),
      fighter: challenger.fighters[0],
      left: challenger.points,
      points: Tools.format(Lang.nwsjjc23, challenger.points, talent_points(stars)),
      note: `${Lang.nwsjjc22}${stars}`,
      talents: this.talents,
    }
  }

  private get talents(): Talent[] {
    const known = retrv('JingJiProxy').challenger.talents[0] ?? {}
    // The rows of level 1 serve as the list of talents, so that a talent with many levels is
    // listed once.
    const first = ApiTool.getAPI('GHJJCPOPEDPSBUFF').filter(({ level }) => level === 1)
    return first.map(({ type, name }) => {
      const lv = known[type] ?? 0
      // A talent not yet learned shows what its first level would bring: for lv 0 the row of level
      // 1 is read, for lv 3 that of level 3. The entry itself keeps lv 0.
      const { text = '', num = 0 } = ApiTool.getAPINode('GHJJCPOPEDPSBUFF', { type, level: Math.max(1, lv) }) ?? {}
      return {
        name,
        effect_text: Tools.format(text, num),
        lv,
        max_lv: highest_talent(type),
        skill_p: Lang.nwsjjc21[type - 1],
        raise: { t: OZ_NETS.CS_KFJJC_JHTSKILL_LVUP, act_id: arena_act.palaces, skill_type: type },
      }
    })
  }
}
