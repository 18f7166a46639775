/*
 * Feeds the notice of PrizeNoticeUI with `big_record` from Acty2Proxy, read anew at each access
 * because `record` is a getter.
 */
import { retrv } from '#core/facade/proxies'
import type { TextRun } from '#engine/text/look'
import { PrizeNoticeUI } from '../common/PrizeNoticeUI'

/** Grand prizes that somebody's cards have brought. */
export class Acty240NoticeUI extends PrizeNoticeUI {
  static override readonly S_NAME = 'Acty240NoticeUI'

  protected override get record(): TextRun[][] {
    return retrv('Acty2Proxy').big_record
  }
}
