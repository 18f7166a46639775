/*
 * Fills a notice with the proxy's `msg_record`, read in `pre_init`, or with one stock line when
 * there are no records, so that it is not left blank.
 */
import { retrv } from '#core/facade/proxies'
import { Lang } from '#core/tables/Lang'
import { NoticeUI } from '#ui/text/NoticeUI'
import { colors } from '#ui/theme/colors'

/** Who has paired up lately. */
export class Acty153NoticeUI extends NoticeUI {
  static override readonly S_NAME = 'Acty153NoticeUI'

  override pre_init(): void {
    super.pre_init()
    const lines = retrv('Acty153Proxy').msg_record
    this.set_data(
      { line: 2, h0: 34, word: 32, size: 20, textColor: colors.softIvory },
      lines.length ? lines : [Lang.pair_quiet],
    )
  }
}
