/*
 * Turns the page of records that Acty2Proxy holds into lines of text, and gives the list the
 * request with which it can ask for another page.
 */
import { retrv } from '#core/facade/proxies'
import { OZ_NETS } from '#core/names/nets'
import { Lang } from '#core/tables/Lang'
import { Tools } from '#core/tools/Tools'
import { type LinePages, LinesAlert } from '#ui/text/LinesAlert'
import { RECORDS } from '../state/building/rules'

/** What has brought her points and coins. */
export class ActyZhenXingJLAlert extends LinesAlert {
  static override readonly S_NAME = 'ActyZhenXingJLAlert'

  protected readonly title = Lang.hd134

  protected lines(): LinePages {
    const { zx_record_arr, zx_cur_page, zx_all_record } = retrv('Acty2Proxy')
    // Record types start at 1 and the texts at 0, so type 3 takes hd143[2].
    const lines = zx_record_arr.map(({ type, time, num }) => ({
      time: Tools.format_time(time, 'nyrsf'),
      text: Tools.format(Lang.hd143[type - 1], num, num),
    }))
    return {
      count: Math.ceil(zx_all_record / RECORDS),
      // The proxy holds one page at a time. Another page gives undefined instead of lines that
      // belong elsewhere.
      rows: (page) => (page === zx_cur_page ? lines : undefined),
      ask: (page) => ({ t: OZ_NETS.CS_ZHENXING_JILU, page }),
    }
  }
}
