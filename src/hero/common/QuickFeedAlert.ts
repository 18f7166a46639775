import { shortage } from '#core/growth/cost'
import { highest } from '#core/growth/highest'
import { HeroSJConfirmAlert, type LevelChoice } from '#ui/growth/HeroSJConfirmAlert'

/** The level to which the one key feeds something, where more than items is paid. The reply closes it. */
export abstract class QuickFeedAlert<P extends LevelChoice> extends HeroSJConfirmAlert<P> {
  protected override readonly closed_by_reply = true

  protected override check_max_cnum(): number {
    const { level, c_max = level } = this.adata
    const paid = (target: number): boolean => {
      const { level: reached, cost } = this.get_sj_items(target)
      return reached >= target && !shortage(cost)
    }
    return highest(level, c_max, paid)
  }
}
