/*
 * Draws one slot of the kept furnishings and turns its buttons into requests. Whether the slot's
 * layout is empty decides nearly everything: which buttons show, what the label says, and whether
 * storing counts as a save or a cover.
 */
import { OZ_NETS } from '#core/names/nets'
import { Lang } from '#core/tables/Lang'
import { Tools } from '#core/tools/Tools'
import { row } from '#ui/base/view'
import { amount_text } from '#ui/cells/amounts'
import { read_layout, worth_of } from '../state/villa/layout'
import skin from './BYFARender.skin.xml'

export interface Plan {
  index: number
  /** Its layout; empty: none is kept there. */
  data: string
  /** What would take its place. */
  now: string
}

const QUESTIONS = { clear: 'byxq10', cover: 'byxq09', save: 'byxq11' } as const

/**
 * `type` both picks the question and goes to the server, so the keys of QUESTIONS are part of the
 * request. For a clear, `detail` is empty.
 */
function ask(type: keyof typeof QUESTIONS, suit_id: number, detail: string): void {
  const request = { t: OZ_NETS.CS_BIEYUAN_FANGAN, flag: 0, type, suit_id, detail }
  Tools.ask_first(Lang[QUESTIONS[type]], request)
}

export class BYFARender extends row(skin)<Plan> {
  override init_render(): void {
    this.oz_evter(this.see_b, 'touchTap', this.preview)
    this.oz_evter(this.clear_b, 'touchTap', () => this.data && ask('clear', this.data.index, ''))
    this.oz_evter(this.cover_b, 'touchTap', () => {
      if (this.data) ask(this.data.data ? 'cover' : 'save', this.data.index, this.data.now)
    })
  }

  override oz_dataChanged(): void {
    if (!this.data) return
    const { index, data } = this.data
    this.icon_p.alpha = data ? 1 : 0.35
    this.name_t.text = this.title
    this.worth_t.text = data ? `${Lang.furshop12}${amount_text(this.worth)}` : Lang.villa_no_plan
    // An empty slot has nothing to look at or to clear.
    this.see_b.present = this.clear_b.present = !!data
    this.cover_b.label = data ? Lang.byxq08[1] : Lang.villa_tools[2]
    this.name = `plan${index}`
  }

  private get title(): string {
    return Tools.format(Lang.villa_plan, this.data?.index ?? 0)
  }

  /**
   * Counted from the layout text itself; an empty one gives 0.
   */
  private get worth(): number {
    return worth_of(read_layout(this.data?.data))
  }

  private preview(): void {
    if (!this.data) return
    Tools.pop_view('BYPreviewAlert', { layout: this.data.data, worth: this.worth, title: this.title, canset: true })
  }
}
