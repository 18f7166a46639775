/*
 * Words the result of a raid sweep for SummaryAlert, leaving out whatever the result does not
 * carry.
 */
import { Lang } from '#core/tables/Lang'
import { Tools } from '#core/tools/Tools'
import type { SweptRaid } from '#pvp/state/swept_raid'
import { type Summary, SummaryAlert } from '#ui/fights/SummaryAlert'

/** What a boss that was felled without a battle has brought; the next one takes its place. */
export class JJCKuaFu4KSRESAlert extends SummaryAlert<SweptRaid> {
  static override readonly S_NAME = 'JJCKuaFu4KSRESAlert'

  /**
   * Only an undefined num or score drops its line; a 0 is still written. The button to go again
   * needs both a request and raids left: with left at 0 the spread adds nothing.
   */
  protected summary({ name, num, score, talents, awards, left, again }: SweptRaid): Summary {
    return {
      title: Lang.kfjjc334,
      name,
      lines: [
        ...(num === undefined ? [] : [Tools.format(Lang.kfjjc336, num)]),
        ...(score === undefined ? [] : [Tools.format(Lang.kfjjc338, score)]),
        `${Lang.kfjjc040}：${talents || Lang.kfjjc053}`,
        `${Lang.kfjjc329}${left}`,
      ],
      awards,
      ...(left && again && { again: { label: Lang.kfjjc437, ask: again } }),
    }
  }
}
