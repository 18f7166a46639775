/*
 * Fills the result popup for a journey that began a new grade, then passes on to the custom it
 * taught, if there is one. The person is looked up by the address in the reply.
 */
import { OZ_NOTICE } from '#core/names/notices'
import { Lang } from '#core/tables/Lang'
import { Tools } from '#core/tools/Tools'
import { type Result, ResultAlert } from '#ui/growth/ResultAlert'
import { half_figure_of } from '../common/heads'
import { addressed } from '../state/address'
import { format_qianli_lv } from '../state/grades'
import { full_name } from '../state/records'
import type { Homecoming } from './YouxueFengwu2'

/** She comes home from a journey with a new grade. */
export class YouxueSuccess extends ResultAlert<Homecoming> {
  static override readonly S_NAME = 'YouxueSuccess'

  protected result(): Result {
    const who = addressed(this.adata, 'growth')
    // If nobody is found, 1 stands in, so the names are those of grades 0 and 1 and the picture is
    // left out.
    const potential = who?.blood_potential ?? 1
    Tools.notice(OZ_NOTICE.CHENGJIU_JINDU)
    return {
      title: Lang.youxue005,
      ...(who && { picture: { source: half_figure_of(who), width: 312, height: 400 }, note: full_name(who) }),
      names: [format_qianli_lv(potential - 1)[1], format_qianli_lv(potential)[1]],
      lines: [],
    }
  }

  protected override closed(): void {
    const { fengwu } = this.adata
    // The custom's popup refreshes the travel panel when it is removed, so the panel is refreshed
    // here only when no custom follows.
    if (fengwu) Tools.pop_view('YouxueFengwu', fengwu)
    else Tools.fresh_view(undefined, 'HZhiTrainYXueUI')
  }
}
