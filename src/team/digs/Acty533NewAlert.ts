import { Lang, text_of } from '#core/tables/Lang'
import { Tools } from '#core/tools/Tools'
import type { Find } from '../common/FindAlert'
import { words_of } from '../state/digs/words'
import { Acty533RewardAlert } from './Acty533RewardAlert'

/** An antique of a kind that she had not found before, or a better one than ever. */
export class Acty533NewAlert extends Acty533RewardAlert {
  static override readonly S_NAME = 'Acty533NewAlert'

  protected override find(): Find | undefined {
    const found = super.find()
    const { act_id, tag = '', is_best } = this.adata
    const best = is_best ? Lang.fish_best : Tools.format(words_of(act_id).best, this.max_score)
    return found && { ...found, mark: text_of(`dig_marks.${tag}`) ?? '', score: `${found.score}　${best}` }
  }
}
