import { hero_name } from '#core/battle/lookup'
import { retrv } from '#core/facade/proxies'
import { OZ_MARK } from '#core/names/common'
import { OZ_NOTICE } from '#core/names/notices'
import { SOUND_TYPE } from '#core/names/views'
import { resource } from '#core/tools/exists'
import { Tools } from '#core/tools/Tools'
import { widget } from '#ui/base/view'
import { on_notices } from './on_notices'
import skin from './WhisperUI.skin.xml'

/** In ms. */
const APPEAR = 250
const VANISH = 500

/** A hero whispers to the player: one of the lines that she knows, with its voice. */
export class WhisperUI extends widget(skin) {
  /** The voice that is being heard. */
  private voice = ''

  override pre_init(): void {
    this.oz_mediator(on_notices({ [OZ_NOTICE.SHICONG_YUYIN_OVER]: ({ body }) => this.voice_over(body) }))
  }

  override on_remove(): void {
    this.hush()
  }

  /** Another line, unless a voice is still being heard. False for somebody who has none. */
  say(mid: number): boolean {
    if (this.voice) return true
    const line = retrv('PalaceProxy').random_sy_id(mid)
    if (!line) return false
    this.when_ready(() => {
      this.speaker_t.text = hero_name(mid)
      this.speech_t.text = line.voice_desc
      this.oz_remove_tween(this)
      this.oz_tween(this).set({ visible: true, alpha: 0 }).to({ alpha: 1 }, APPEAR)
    })
    if (OZ_MARK.MUSIC_YUYIN_PLAY && resource.has(`${line.voice_res}_mp3`)) {
      this.voice = line.voice_res
      Tools.notice(OZ_NOTICE.PLAY_MUSIC, { name: this.voice, type: SOUND_TYPE.yuyin })
    }
    return true
  }

  /** At once, in the middle of a line too. */
  hush(): void {
    const was_heard = !!this.voice
    this.voice = ''
    this.oz_remove_tween(this)
    this.visible = false
    if (was_heard) Tools.notice(OZ_NOTICE.CLOSE_MUSIC, SOUND_TYPE.yuyin)
  }

  private voice_over(name: unknown): void {
    if (!this.voice || name !== this.voice) return
    this.voice = ''
    this.oz_remove_tween(this)
    this.oz_tween(this).to({ alpha: 0 }, VANISH).set({ visible: false })
  }
}
