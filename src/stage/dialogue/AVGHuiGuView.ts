/*
 * Lists each remembered speech as an entry of its own. When it goes it sends AVG_FRESH under its
 * own name, and AVGView then takes up the kept speed and automatic mode again.
 */
import { OZ_NOTICE } from '#core/names/notices'
import { Lang } from '#core/tables/Lang'
import { Tools } from '#core/tools/Tools'
import type { TextRun } from '#engine/text/look'
import { LinesAlert } from '#ui/text/LinesAlert'

/** Reads back what was said so far. */
export class AVGHuiGuView extends LinesAlert<{ said: readonly TextRun[][] }> {
  static override readonly S_NAME = 'AVGHuiGuView'
  protected readonly title = Lang.avg_review

  protected lines() {
    return this.adata.said.map((text) => ({ text }))
  }

  override on_remove(): void {
    Tools.notice(OZ_NOTICE.AVG_FRESH, undefined, AVGHuiGuView.S_NAME)
  }
}
