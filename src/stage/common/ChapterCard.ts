/*
 * Fades a card with a chapter's banner, number and name in and out, then removes it and calls
 * `done`. News is held from `pre_init` until `on_remove`, so the two hooks must stay a pair.
 */
import { Lang } from '#core/tables/Lang'
import { Tools } from '#core/tools/Tools'
import { hold_news } from '#palace/state/hall/hold_news'
import { widget } from '#ui/base/view'
import skin from './ChapterCard.skin.xml'

const FADE = 400
const STAY = 1500

export const chapter_title = (chapter: number): string => Tools.format(Lang.fb001, Tools.num2chinese(chapter))

interface Chapter {
  number: number
  name: string
  banner: string
  ended: boolean
  done(): void
}

/** Tells that a chapter has ended or begins, and goes. */
export class ChapterCard extends widget(skin)<Chapter> {
  override pre_init(): void {
    const { number, name, banner, ended, done } = this.adata
    hold_news(true)
    this.banner_p.source = banner
    this.chapter_t.text = chapter_title(number)
    this.name_t.text = name
    this.news_t.text = Lang.fb108[ended ? 1 : 0]
    this.alpha = this.name_t.alpha = 0
    this.oz_tween(this.name_t).wait(FADE).to({ alpha: 1 }, FADE)
    // The name is full at 800 ms, when its own wait and fade are over. The card starts to go at
    // 400 + 1900 = 2300, so the name can be read for 1500.
    this.oz_tween(this)
      .to({ alpha: 1 }, FADE)
      .wait(FADE + STAY)
      .to({ alpha: 0 }, FADE)
      .call(() => {
        this.removeSelf()
        done()
      })
  }

  override on_remove(): void {
    hold_news(false)
  }
}
