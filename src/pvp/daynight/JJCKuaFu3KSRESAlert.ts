import type { Award } from '#core/names/messages/fields'
import { Lang } from '#core/tables/Lang'
import { Tools } from '#core/tools/Tools'
import { type Summary, SummaryAlert } from '#ui/fights/SummaryAlert'

interface QuickResult {
  num: number
  points: number
  awards: readonly Award[]
  round_num: number
  wave_num: number
  multiple: number
  /** Of a boss, in percent. */
  left?: number | undefined
}

/** What quick fights by day have brought. */
export class JJCKuaFu3KSRESAlert extends SummaryAlert<QuickResult> {
  static override readonly S_NAME = 'JJCKuaFu3KSRESAlert'

  protected summary({ num, points, awards, round_num, wave_num, multiple, left }: QuickResult): Summary {
    return {
      title: Lang.kfjjc334,
      ...(multiple > 1 && { name: Tools.format(Lang.dn_multiple, multiple) }),
      lines: [
        Tools.format(Lang.kfjjc335, round_num, wave_num),
        ...(left === undefined ? [] : [Tools.format(Lang.kfjjc337, left.toFixed(1))]),
        Tools.format(Lang.kfjjc336, num),
        Tools.format(Lang.kfjjc338, points),
      ],
      awards,
    }
  }
}
