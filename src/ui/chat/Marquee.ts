import type { TextRun } from '#engine/text/look'
import { OZSimpleMediator } from '#ui/base/OZSimpleMediator'
import { widget } from '#ui/base/view'
import skin from './Marquee.skin.xml'

/** ms a unit. */
const PACE = 9

/** Shows one piece of news after the other. A refresh tells it that more is waiting. */
export abstract class Marquee extends widget(skin) {
  /** Takes what is next out of its queue. */
  protected abstract take(): TextRun[] | string | undefined

  override pre_init(): void {
    this.oz_mediator(new OZSimpleMediator(this))
    this.run()
  }

  fresh_cview(): void {
    if (!this.visible) this.run()
  }

  private run(): void {
    const { news_t } = this
    const news = this.take()
    this.visible = !!news
    if (!news) return
    news_t.textFlow = news
    news_t.x = this.width
    this.oz_tween(news_t)
      .to({ x: -news_t.width }, PACE * (this.width + news_t.width))
      .call(this.run, this)
  }
}
