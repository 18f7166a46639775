import { Lang } from '#core/tables/Lang'
import type { DisplayNode } from '#engine/display/DisplayNode'
import { popup } from '#ui/base/view'
import type { Entry, ExplainStyle } from '../text/ExplainUI'
import skin from './GeneralExplainAlert.skin.xml'

export interface Explanation {
  title?: string
  /** What is explained; or pages of it, each with a tab called like its first title. */
  textFlow?: readonly Entry[] | string
  textFlow_obj?: Readonly<Record<number, readonly Entry[]>>
  textstyle?: ExplainStyle
  /** Between lines. */
  lgap?: number
  /** A widget instead of words. */
  ui?: DisplayNode
}

/** The rules of which feature, by their key. What else callers give is for an owner's pictures. */
export interface Rules {
  type: string | number
  title?: string
}

/** What is left of the stage's height beside the text. */
const AROUND = 440

/** Explains something on as much paper as it takes; more than fits scrolls. */
export class GeneralExplainAlert<P = Explanation> extends popup(skin)<P> {
  private pages: readonly (readonly Entry[])[] = []

  override init_view_by_type(): void {
    const { sco, tab_list } = this
    const { title, textFlow, textFlow_obj, ui } = this.explained
    if (title) this.alert_title_t.text = title
    this.pages = Object.values(textFlow_obj ?? [typeof textFlow === 'string' ? [{ text: textFlow }] : (textFlow ?? [])])
    sco.maxHeight = this.height - AROUND
    tab_list.present = this.pages.length > 1
    tab_list.data = this.pages.map((page, place) => ({ txt: title_of(page) ?? place + 1 }))
    this.oz_evter(tab_list, 'change', () => this.turn(tab_list.selectedIndex))
    if (ui) {
      sco.removeChildren()
      sco.addChild(ui)
    } else this.turn(0)
  }

  /** What is to be explained. */
  protected get explained(): Explanation {
    return (this.adata ?? {}) as Explanation
  }

  protected turn(place: number): void {
    const { textstyle, lgap } = this.explained
    const page = this.pages[place] ?? []
    const words = page.length ? page : [{ text: Lang.explain_none }]
    this.explain.set_data(words, { ...(lgap !== undefined && { lineSpacing: lgap }), ...textstyle })
    this.sco.scrollV = 0
  }
}

const title_of = (page: readonly Entry[]): string | undefined =>
  page.flatMap((entry) => (entry.type2 === 'title' ? entry.text : []))[0]
