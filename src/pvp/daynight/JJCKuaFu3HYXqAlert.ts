import { retrv } from '#core/facade/proxies'
import { OZ_NETS } from '#core/names/nets'
import { ApiTool } from '#core/tables/ApiTool'
import { Lang } from '#core/tables/Lang'
import { Tools } from '#core/tools/Tools'
import { type God, GodAlert } from '#pvp/common/GodAlert'
import type { Talent } from '#pvp/common/JHTChaSkillRender'
import { arena_act } from '#pvp/state/arena_acts'
import { god_attributes, god_row, highest_god_talent } from '#pvp/state/gods'

/** A god's attributes and talents. */
export class JJCKuaFu3HYXqAlert extends GodAlert<{ god_id: number }> {
  static override readonly S_NAME = 'JJCKuaFu3HYXqAlert'

  protected get god(): God {
    const { god_id } = this.adata
    const { day_gods, kfjjc3 } = retrv('JingJiProxy')
    return {
      name: god_row(god_id)?.name ?? '',
      attributes: god_attributes(god_id, kfjjc3.power),
      fighter: day_gods.fighters[god_id],
      points: Tools.format(Lang.dn_god_points, day_gods.points),
      note: Lang.dn_god_points_from,
      talents: this.talents,
    }
  }

  private get talents(): Talent[] {
    const { god_id } = this.adata
    const known = retrv('JingJiProxy').day_gods.talents[god_id] ?? {}
    const first = ApiTool.getAPI('KFJJC4GODBUFF').filter(({ level }) => level === 1)
    return first.map(({ type, name }) => {
      const lv = known[type] ?? 0
      const { text = '', num = 0 } = ApiTool.getAPINode('KFJJC4GODBUFF', { type, level: Math.max(1, lv) }) ?? {}
      return {
        name,
        effect_text: Tools.format(text, num),
        lv,
        max_lv: highest_god_talent(type),
        skill_p: Lang.nwsjjc21[type - 1],
        raise: { t: OZ_NETS.CS_KFJJC_JHTSKILL_LVUP, act_id: arena_act.day_and_night, god_id, skill_type: type },
      }
    })
  }
}
