/*
 * Shows one hero's head, name and text, and swaps the text for the whisper and back. The
 * visibility of about_g is the only record of which side is showing.
 */
import { get_hero, hero_name } from '#core/battle/lookup'
import { retrv } from '#core/facade/proxies'
import { Tools } from '#core/tools/Tools'
import { specimen_of } from '#hero/common/specimen_of'
import { popup } from '#ui/base/view'
import skin from './XueTongAlert.skin.xml'

/** A hero up close: who it is, or what it whispers. */
export class XueTongAlert extends popup(skin)<{ mid: number }> {
  static override readonly oz_support = () => ['api.HEROSY']

  override eject = 0

  override init_view_by_type(): void {
    const { mid } = this.adata
    // A hero she does not have is drawn from a specimen.
    const hero = retrv('HeroProxy').get_hero_by_mid(mid) ?? specimen_of(mid)
    if (hero) this.head.set_data(hero)
    this.speaker_t.text = hero_name(mid)
    this.speech_t.text = String(get_hero(mid)?.text ?? '')
    this.oz_evter(this.back_ui.back_b, 'touchTap', this.close_self)
    this.oz_evter(this.info_b, 'touchTap', () => Tools.pop_view('HeroInfoView', { hero: mid }))
    this.oz_evter(this.siyu_b, 'touchTap', () => this.switch_siyu())
    // A tap repeats the whisper only while that side is showing.
    this.oz_evter(this.syu_rect, 'touchTap', () => !this.about_g.visible && this.whisper_ui.say(mid))
  }

  private switch_siyu(): void {
    const { about_g, whisper_ui } = this
    // Flipped first, so the test below reads the new side: text showing means hush, text hidden
    // means speak.
    about_g.visible = !about_g.visible
    if (about_g.visible) whisper_ui.hush()
    else whisper_ui.say(this.adata.mid)
  }
}
