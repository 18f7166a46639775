import { get_hero } from '#core/battle/lookup'
import { retrv } from '#core/facade/proxies'
import { OZ_NOTICE } from '#core/names/notices'
import { SOUND_TYPE } from '#core/names/views'
import { Tools } from '#core/tools/Tools'
import { specimen_of } from '#hero/common/specimen_of'
import { popup } from '#ui/base/view'
import skin from './XueTongAlert.skin.xml'

/** A hero up close: who it is, or what it whispers. */
export class XueTongAlert extends popup(skin)<{ mid: number }> {
  static override readonly oz_support = () => ['api.HEROSY']

  override eject = 0
  private whispering = false

  override init_view_by_type(): void {
    const { mid } = this.adata
    const hero = retrv('HeroProxy').get_hero_by_mid(mid) ?? specimen_of(mid)
    if (hero) this.head.set_data(hero)
    this.speaker_t.text = get_hero(mid)?.hero_name ?? ''
    this.oz_evter(this.back_ui.back_b, 'touchTap', this.close_self)
    this.oz_evter(this.info_b, 'touchTap', () => Tools.pop_view('HeroInfoView', { hero: mid }))
    this.oz_evter(this.siyu_b, 'touchTap', () => this.speak(!this.whispering))
    this.oz_evter(this.syu_rect, 'touchTap', () => this.whispering && this.speak(true))
    this.speak(false)
  }

  override on_remove(): void {
    Tools.notice(OZ_NOTICE.CLOSE_MUSIC, SOUND_TYPE.yuyin)
  }

  private speak(whispering: boolean): void {
    const { mid } = this.adata
    const line = whispering ? retrv('PalaceProxy').random_sy_id(mid) : undefined
    this.whispering = !!line
    this.speech_t.text = line?.voice_desc ?? String(get_hero(mid)?.text ?? '')
    Tools.notice(OZ_NOTICE.CLOSE_MUSIC, SOUND_TYPE.yuyin)
    if (line?.voice_res) Tools.notice(OZ_NOTICE.PLAY_MUSIC, { name: line.voice_res, type: SOUND_TYPE.yuyin })
  }
}
