import { retrv } from '#core/facade/proxies'
import { Lang, text_of } from '#core/tables/Lang'
import { Tools } from '#core/tools/Tools'
import type { Find } from '../common/FindAlert'
import { FishRewardAlert } from './FishRewardAlert'

/** A fish of a kind that she had not caught before, or a larger one than ever. */
export class FishNewAlert extends FishRewardAlert {
  static override readonly S_NAME: string = 'FishNewAlert'

  protected override find(): Find | undefined {
    const found = super.find()
    const { max_score, landed } = retrv('TeamFishProxy')
    const best = landed?.is_best ? Lang.fish_best : Tools.format(Lang.teamfish025, max_score)
    return (
      found && { ...found, mark: text_of(`fish_marks.${this.adata.tag ?? ''}`) ?? '', score: `${found.score}　${best}` }
    )
  }
}
