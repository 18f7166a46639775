import { retrv } from '#core/facade/proxies'
import { Lang } from '#core/tables/Lang'
import { RevealAlert } from '#ui/alerts/RevealAlert'

/** The lot that a prayer has drawn, and what it gives. */
export class QiFuResAlert extends RevealAlert<undefined> {
  static override readonly S_NAME = 'QiFuResAlert'

  override init_view_by_type(): void {
    const { qifu_award, qifu_log } = retrv('GameProxy')
    this.reveal(qifu_award, Lang.pray_lots[qifu_log[0]?.lable ?? 0])
  }
}
