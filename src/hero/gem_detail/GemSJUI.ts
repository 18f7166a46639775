/*
 * Supplies FedLevelUI with what raising a gem's level needs: standing gives the curve, the feeds,
 * the cap and the request, and preview fills the attribute list. The request is built in standing,
 * and choose only adds the target. That target is the level to reach, not a number of steps.
 */
import { AttrTools } from '#core/battle/AttrTools'
import { round } from '#core/battle/attr/numbers'
import { get_gem_lv } from '#core/battle/power/sources/gems'
import { OZ_NETS } from '#core/names/nets'
import { Lang } from '#core/tables/Lang'
import { Tools } from '#core/tools/Tools'
import type { Shown } from '#hero/common/CultivateAlert'
import { FedLevelUI, type Standing } from '#hero/common/FedLevelUI'
import { level_cap, level_curve, level_feeds } from '#hero/state/gems/gem_lines'
import { at_level } from '#hero/state/gems/random_values'
import type { GemRecord } from '#hero/state/gems/record'

/** The level of a gem. */
export class GemSJUI extends FedLevelUI<Shown<GemRecord>> {
  static override readonly S_NAME: string = 'GemSJUI'

  protected standing({ info }: Shown<GemRecord>): Standing {
    const { id, level, exp } = info
    return {
      line: { curve: level_curve(info), feeds: level_feeds(), exp },
      level,
      cap: level_cap(info),
      capped: [Lang.gem009, Lang.gem009],
      request: (to) => ({ t: OZ_NETS.CS_GEM_LVUP, id, level: to }),
      judge: 'server',
    }
  }

  protected preview({ info }: Shown<GemRecord>, capped: boolean): void {
    const level = info.level + 1
    const now = AttrTools.arr2prop(get_gem_lv(info))
    // The copy gets the random values of the next level along with the level itself, so both
    // describe the same gem. At the cap, now stands in for next and each gain is 0; otherwise 10.5
    // rising to 12.25 gives 1.75.
    const next = capped ? now : AttrTools.arr2prop(get_gem_lv({ ...info, level, suiji: at_level(info, level) }))
    this.sx_b.present = false
    this.attr_list.data = Object.entries(now).map(([key, value]) => ({
      key,
      now: value,
      gain: round((next[key] ?? 0) - value, 2),
    }))
  }

  protected choose(_: Shown<GemRecord>, { level, request }: Standing): void {
    Tools.cs_data(request(level + 1))
  }
}
