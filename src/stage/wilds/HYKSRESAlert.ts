import { retrv } from '#core/facade/proxies'
import type { Award } from '#core/names/messages/fields'
import { Lang } from '#core/tables/Lang'
import { Tools } from '#core/tools/Tools'
import { type Summary, SummaryAlert } from '#ui/fights/SummaryAlert'

interface QuickResult {
  name: string
  cishu: number
  cost_gy: number
  /** What her best battle there has taken of its life. */
  losehp: string
  /** What is left of the boss. */
  res_hp: number
  awards?: readonly Award[]
}

/** What repeated battles with a boss of the wild domain have come to. */
export class HYKSRESAlert extends SummaryAlert<QuickResult> {
  static override readonly S_NAME = 'HYKSRESAlert'

  protected summary({ name, cishu, losehp, cost_gy, awards }: QuickResult): Summary {
    const values = [cishu, losehp, cost_gy, retrv('HYProxy').boss_tries]
    const lines = values.map((value, place) => Tools.format(Lang.hystage11[place], value))
    return { title: Lang.kfjjc334, name, lines, awards }
  }

  /** With the boss gone, the road goes on. */
  override on_remove(): void {
    if (this.adata.res_hp <= 0) Tools.scene_change('HYMainScreen')
  }
}
