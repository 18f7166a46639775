/*
 * Fades a card with a chapter's banner, title and news in and out, then removes it and hands
 * control back through `done`.
 */
import type { Row } from '#core/tables/ApiTool'
import { Lang } from '#core/tables/Lang'
import { Tools } from '#core/tools/Tools'
import { widget } from '#ui/base/view'
import { is_elite } from '../state/stage_lines'
import skin from './ChapterCard.skin.xml'

const FADE = 400
const STAY = 1500

export const chapter_title = (chapter: number): string => Tools.format(Lang.fb001, Tools.num2chinese(chapter))

/** Tells that the chapter of a stage has ended or begins, and goes. */
export class ChapterCard extends widget(skin)<{ stage: Row<'STAGE'>; ended: boolean; done(): void }> {
  override pre_init(): void {
    const { stage, ended, done } = this.adata
    this.banner_p.source = `${stage.bg.split('|')[0]}_jpg${is_elite(stage.id) ? '?time:night' : ''}`
    this.chapter_t.text = chapter_title(stage.ChapterID)
    this.name_t.text = stage.ChapterName
    this.news_t.text = Lang.fb108[ended ? 1 : 0]
    // Both start unseen: the card is full after 400 ms, its name after 800, and the card has gone
    // after 2700.
    this.alpha = this.name_t.alpha = 0
    this.oz_tween(this.name_t).wait(FADE).to({ alpha: 1 }, FADE)
    this.oz_tween(this)
      .to({ alpha: 1 }, FADE)
      .wait(FADE + STAY)
      .to({ alpha: 0 }, FADE)
      .call(() => {
        // Goes before `done` runs, so whatever the caller puts up next does not meet the old card.
        this.removeSelf()
        done()
      })
  }
}
