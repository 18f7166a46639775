/*
 * Shows the texts given in adata, one line for each, or the single line Lang.acty14614 when the
 * list is empty.
 */
import { Lang } from '#core/tables/Lang'
import type { TextRun } from '#engine/text/look'
import { LinesAlert } from '#ui/text/LinesAlert'

/** Everybody who has got a great prize lately. */
export class Acty146Notice extends LinesAlert<readonly TextRun[][]> {
  static override readonly S_NAME = 'Acty146Notice'

  protected get title(): string {
    return Lang.wish_log
  }

  protected lines() {
    return this.adata.length ? this.adata.map((text) => ({ text })) : [{ text: Lang.acty14614 }]
  }
}
