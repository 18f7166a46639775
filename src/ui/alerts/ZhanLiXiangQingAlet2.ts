/*
 * Passes a title and ready-made runs to GeneralExplainAlert, with an optional heading in front of
 * them.
 */
import type { TextRun } from '#engine/text/look'
import { type Explanation, GeneralExplainAlert } from './GeneralExplainAlert'

interface Details {
  title?: string
  /** Above the text. */
  tishi?: string
  flow?: TextRun[]
}

/** What something is made up of. */
export class ZhanLiXiangQingAlet2 extends GeneralExplainAlert<Details> {
  static override readonly S_NAME = 'ZhanLiXiangQingAlet2'

  protected override get explained(): Explanation {
    const { title = '', tishi, flow = [] } = this.adata
    // An empty or absent `tishi` adds no entry, so the text then starts with the flow itself.
    return { title, textFlow: [...(tishi ? [{ type2: 'title' as const, text: tishi }] : []), ...flow] }
  }
}
