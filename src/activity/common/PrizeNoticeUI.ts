import { Lang } from '#core/tables/Lang'
import { Tools } from '#core/tools/Tools'
import type { TextRun } from '#engine/text/look'
import { NoticeUI } from '#ui/text/NoticeUI'
import { colors } from '#ui/theme/colors'

/** The last great prize that somebody has got. A tap lists them all. */
export abstract class PrizeNoticeUI extends NoticeUI {
  protected abstract readonly record: TextRun[][]

  override pre_init(): void {
    super.pre_init()
    const { record } = this
    this.oz_evter(this, 'touchTap', () => Tools.pop_view('Acty146Notice', this.record))
    this.set_data({ line: 1, h0: 40, word: 26, size: 20, textColor: colors.softIvory }, [record[0] ?? Lang.acty14614])
  }
}
