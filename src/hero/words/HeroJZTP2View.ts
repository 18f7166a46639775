/*
 * Draws the words before and after the rise as two boards, one below the other, and gives the
 * gains between them as the note of the result.
 */
import { retrv } from '#core/facade/proxies'
import { Lang } from '#core/tables/Lang'
import { Picture } from '#engine/pictures/Picture'
import type { WordedHero } from '#hero/state/awakening/word_rules'
import { type Result, ResultAlert } from '#ui/growth/ResultAlert'
import { WordsUI } from './WordsUI'
import { gains_between } from './word_text'

type Words = Pick<WordedHero, 'jiuzi_advance' | 'nine_word'>

/** A hero's nine words have risen at one stroke. */
export class HeroJZTP2View extends ResultAlert<{ oldHero: Words; newHero: Words; mid?: number }> {
  static override readonly S_NAME: string = 'HeroJZTP2View'

  protected result(): Result {
    // Without a mid the current hero is taken, and 0 if there is none.
    const { oldHero, newHero, mid = retrv('HeroProxy').get_chero_info()?.mid ?? 0 } = this.adata
    for (const [place, words] of [oldHero, newHero].entries()) {
      // The rows start at 40 and 212; at a height of 152 that leaves 20 between them. Each
      // background is added before its board, so that the board lies on top.
      const top = 40 + 172 * place
      this.figure_g.addChild(Object.assign(new Picture(), { source: 'row_png', left: 0, right: 0, top, height: 152 }))
      const board = this.figure_g.addChild(new WordsUI())
      board.horizontalCenter = 0
      board.top = top + 18
      board.set_data(words)
    }
    return { title: Lang.jiuzi20, lines: [], note: gains_between(oldHero, newHero, mid).join('\n') }
  }
}
