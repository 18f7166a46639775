/*
 * Paints a banner's picture, name and dot when its data arrive, then rewrites the text line every
 * second, because `rest()` is asked anew each time.
 */
import { widget } from '#ui/base/view'
import { is_built } from '#ui/base/ways'
import { set_tishi } from '#ui/buttons/red_dot'
import skin from './BannerPanelUI.skin.xml'
import type { Banner } from './banners'

const SECOND = 1000
const CORNER = { left: 222, top: -6 }

/** What the banner tells of one activity. */
export class BannerPanelUI extends widget(skin) {
  private banner: Banner | undefined

  override pre_init(): void {
    this.oz_interval(this.count, this, SECOND)
  }

  set_data(banner: Banner): void {
    this.banner = banner
    this.when_ready(() => {
      this.view_p.source = banner.picture
      this.name_t.text = banner.name
      set_tishi(this, banner.ts && is_built(banner), CORNER)
      this.count()
    })
  }

  private count(): void {
    if (!this.banner) return
    const { about, rest } = this.banner
    const texts = [about, rest()].filter(Boolean)
    this.text_t.text = texts.join(' ・ ')
    // Where both texts need a second line, the last stays alone: 'A long story' and '2 h' become
    // '2 h'. With an empty rest, `about` stays.
    if (this.text_t.numLines > 1) this.text_t.text = texts.at(-1)
  }
}
