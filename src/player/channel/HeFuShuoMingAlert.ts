/*
 * Gives the general explanation pop-up a fixed title and text from the language table; it needs no
 * data when opened.
 */
import { Lang } from '#core/tables/Lang'
import { type Explanation, GeneralExplainAlert } from '#ui/alerts/GeneralExplainAlert'

/** What a merge of servers changes. */
export class HeFuShuoMingAlert extends GeneralExplainAlert<undefined> {
  static override readonly S_NAME = 'HeFuShuoMingAlert'

  protected override get explained(): Explanation {
    return { title: Lang.merge_title, textFlow: Lang.merge_text }
  }
}
