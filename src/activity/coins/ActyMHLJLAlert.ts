/*
 * Shows the spending records page by page out of the one page that the proxy holds.
 */
import { retrv } from '#core/facade/proxies'
import { OZ_NETS } from '#core/names/nets'
import { Lang } from '#core/tables/Lang'
import { Tools } from '#core/tools/Tools'
import { type LinePages, LinesAlert } from '#ui/text/LinesAlert'
import { RECORDS } from '../state/coins/rules'

/** When she has spent firefly coins. */
export class ActyMHLJLAlert extends LinesAlert {
  static override readonly S_NAME = 'ActyMHLJLAlert'

  protected readonly title = Lang.mhl_dh_tips[3]

  protected lines(): LinePages {
    const { mhl_records, mhl_page, mhl_total } = retrv('Acty2Proxy')
    const lines = mhl_records.map(({ time, num }) => ({
      time: Tools.format_time(time, 'nyrsf'),
      text: Tools.format(Lang.mhl_dh_tips[4], num),
    }))
    // A part-filled page counts as a whole one: were RECORDS 10, 21 records would make 3 pages.
    return {
      count: Math.ceil(mhl_total / RECORDS),
      // Any page but the held one gives undefined, which marks it as not there yet; `ask` holds
      // its request.
      rows: (page) => (page === mhl_page ? lines : undefined),
      ask: (page) => ({ t: OZ_NETS.CS_MHL_FC_LOG, page }),
    }
  }
}
