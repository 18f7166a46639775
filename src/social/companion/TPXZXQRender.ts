/*
 * Writes one line of the comparison between companions: the kind of task, then her own count and
 * the other's, both formatted as amounts.
 */
import { row } from '#ui/base/view'
import { amount_text } from '#ui/cells/amounts'
import skin from './TPXZXQRender.skin.xml'

export interface Shares {
  task_id: number
  text: string
  counts: { mynum: number; fnum: number }
}

/** What each of the two has done of one kind. */
export class TPXZXQRender extends row(skin)<Shares> {
  override oz_dataChanged(): void {
    if (!this.data) return
    const { text, counts } = this.data
    this.text_t.text = text
    this.mine_t.text = amount_text(counts.mynum)
    this.hers_t.text = amount_text(counts.fnum)
  }
}
