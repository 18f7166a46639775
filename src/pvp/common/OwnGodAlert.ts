/*
 * Puts together what the popup shows of one god, whose number comes in as `god_id`. The season
 * record of `act_id` gives the fighter, the points left and the talent levels, while the tables
 * give names, effects and the highest levels. `god` builds the whole and calls `talents` for its
 * list.
 */
import { retrv } from '#core/facade/proxies'
import { OZ_NETS } from '#core/names/nets'
import { ApiTool } from '#core/tables/ApiTool'
import { Lang } from '#core/tables/Lang'
import { Tools } from '#core/tools/Tools'
import { god_attributes, god_row, highest_god_talent } from '#pvp/state/gods'
import { type God, GodAlert } from './GodAlert'
import type { Talent } from './JHTChaSkillRender'

/** One of her gods: attributes and talents. A subclass says of which season. */
export abstract class OwnGodAlert extends GodAlert<{ god_id: number }> {
  protected abstract readonly act_id: number
  /** Where talent points come from. */
  protected abstract readonly note: string
  protected abstract readonly power: number

  protected get god(): God {
    const { god_id } = this.adata
    const { fighters, points } = retrv('JingJiProxy').wounded(this.act_id)
    return {
      name: god_row(god_id)?.name ?? '',
      attributes: god_attributes(god_id, this.power),
      fighter: fighters[god_id],
      left: points,
      points: Tools.format(Lang.dn_god_points, points),
      note: this.note,
      talents: this.talents,
    }
  }

  private get talents(): Talent[] {
    const { god_id } = this.adata
    const { act_id } = this
    const known = retrv('JingJiProxy').wounded(act_id).talents[god_id] ?? {}
    // Each talent has one row per level, so keeping level 1 yields every type once, learnt or not.
    const first = ApiTool.getAPI('KFJJC4GODBUFF').filter(({ level }) => level === 1)
    return first.map(({ type }) => {
      const lv = known[type] ?? 0
      const [name = '', text = ''] = Lang.dn_god_talents[type] ?? []
      // A talent not yet learnt has `lv` 0 and shows the effect of level 1; at `lv` 2 it shows
      // that of level 2. Types count from 1 and icons from 0, hence `type - 1`.
      return {
        name,
        effect_text: Tools.format(text, ApiTool.getAPINode('KFJJC4GODBUFF', { type, level: Math.max(1, lv) })?.num),
        lv,
        max_lv: highest_god_talent(type),
        skill_p: Lang.nwsjjc21[type - 1],
        raise: { t: OZ_NETS.CS_KFJJC_JHTSKILL_LVUP, act_id, god_id, skill_type: type },
      }
    })
  }
}
