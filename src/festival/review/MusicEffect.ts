/*
 * A button that turns the music of the book on and off. The stored choice is read once at the
 * start; each tap flips it, applies it and stores it again. Applying sets label, colour, breathing
 * and the music notice together, so they cannot drift apart.
 */
import { OZ_COMMON } from '#core/names/common'
import { OZ_NOTICE } from '#core/names/notices'
import { SOUND_TYPE, tween_type } from '#core/names/views'
import type { SoundOptions } from '#core/sound/Sound2'
import { Lang } from '#core/tables/Lang'
import { Tools } from '#core/tools/Tools'
import { on_notices } from '#hero/common/on_notices'
import { widget } from '#ui/base/view'
import { oz_grayfy } from '#ui/buttons/grey'
import skin from './MusicEffect.skin.xml'

const OPEN = 'znqMusicOpen'
const CLOSED = 'znqMusicClose'

/** Plays the music of the book, or not: the device remembers it. */
export class MusicEffect extends widget(skin) {
  private playing = true

  override pre_init(): void {
    this.oz_evter(this.music_b, 'touchTap', this.turn)
    // A page that is shown again plays what it has played last.
    this.oz_mediator(on_notices({ [OZ_NOTICE.PLAY_MUSIC]: ({ body }) => this.silence(body as SoundOptions) }))
    void Tools.get_ls(OZ_COMMON.ZN_MUSIC_CLOSE).then((choice) => {
      // Music plays unless CLOSED was stored, so a device with no choice yet hears it.
      this.playing = choice !== CLOSED
      this.apply()
    })
  }

  private turn(): void {
    this.playing = !this.playing
    this.apply()
    void Tools.set_ls(OZ_COMMON.ZN_MUSIC_CLOSE, this.playing ? OPEN : CLOSED)
  }

  private silence({ force }: SoundOptions): void {
    // Only a forced play is answered with a stop. The notice that apply sends carries no force and
    // passes.
    if (force && !this.playing) Tools.notice(OZ_NOTICE.CLOSE_MUSIC, SOUND_TYPE.music)
  }

  private apply(): void {
    // The stored choice arrives later, when the widget may already have left the stage; it must
    // not start music then.
    if (!this.stage) return
    const [play, listen] = Lang.thirdYear_review_music
    this.name_t.text = this.playing ? listen : play
    oz_grayfy(this.music_p, this.playing)
    // The old tween goes first, so that turning on again does not stack a second one.
    this.oz_remove_tween(this.music_p)
    if (this.playing) {
      Tools.notice(OZ_NOTICE.PLAY_MUSIC, { name: 'znq3Review', type: SOUND_TYPE.music })
      this.oz_tween(this.music_p, { type: tween_type.breath })
    } else Tools.notice(OZ_NOTICE.CLOSE_MUSIC, SOUND_TYPE.music)
  }
}
