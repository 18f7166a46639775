/*
 * Feeds the shared prize notice with the big_record lines of Acty230Proxy, looked up whenever the
 * getter is read.
 */
import { retrv } from '#core/facade/proxies'
import type { TextRun } from '#engine/text/look'
import { PrizeNoticeUI } from '../common/PrizeNoticeUI'

/** Great prizes of the lantern show. */
export class Acty230NoticeUI extends PrizeNoticeUI {
  static override readonly S_NAME = 'Acty230NoticeUI'

  protected override get record(): TextRun[][] {
    return retrv('Acty230Proxy').big_record
  }
}
