/*
 * Heads a result with up to three stars, and gives one step for each star, which fades in while it
 * shrinks from 1.5 times its size.
 */
import { widget } from '#ui/base/view'
import skin from './CaptionUI.skin.xml'
import { arrive, type Step } from './Reveal'

const MOST_STARS = 3

export class CaptionUI extends widget(skin)<{ name: string; stars?: number | undefined }> {
  override pre_init(): void {
    const { stars } = this.adata
    if (stars) this.stars.init_multiui({ num: stars, total: MOST_STARS })
  }

  steps(): Step[] {
    return this.stars.children.map((star) => arrive(this, star, { alpha: 0, scaleX: 1.5, scaleY: 1.5 }))
  }
}
