import { build } from '#core/config/build'
import { notice } from '#core/facade/facade'
import { call_external } from '#core/host/external'
import { OZ_MARK } from '#core/names/common'
import type { NoticeBodies } from '#core/names/notice-bodies'
import { OZ_NOTICE } from '#core/names/notices'
import { OZ_TAG } from '#core/names/tags'
import { SOUND_TYPE } from '#core/names/views'
import { give_way } from '#core/pack'
import { clock } from '#engine/clock'
import { sounds } from '#engine/sound/sounds'
import type { Track } from '#engine/sound/Track'
import { music } from './music'

export type SoundOptions = NoticeBodies['PLAY_MUSIC']

/** Where to load it from: some hosts fetch it and answer with an address of their own. */
const address_of = (name: string): Promise<string> =>
  new Promise((answer) => {
    const address = sounds.address(name)
    if (build.OZTag !== OZ_TAG.PF_KS_GAME) answer(address)
    else call_external('ks_loadmusic', `${name}_mp3`, build.RESBASE + address, answer, null)
  })

/** One sound by its name. It is heard while the player's switches allow it. */
export class Sound2 {
  private adata: SoundOptions = {}
  private track: Track | null = null
  /** Asked for and not stopped since. */
  private wanted = false

  constructor(
    readonly name: string,
    /** Set by the host; it counts more than the volume asked for. */
    private c_v?: number,
  ) {}

  /** On its way or to be heard. */
  get active(): boolean {
    return this.wanted
  }

  get is_music(): boolean {
    return this.adata.type === SOUND_TYPE.music
  }

  /** Plays from the start, as soon as it is loaded. */
  pre_play(adata: SoundOptions): void {
    this.halt()
    this.adata = adata
    if (this.may_play) {
      this.wanted = true
      void this.load_music()
    } else this.give_up()
  }

  close_music(): void {
    this.halt()
    if (music.now_music === this.name) {
      music.pre_music = this.name
      music.now_music = ''
      sounds.drop(this.name)
    }
    if (music.now_yuyin === this.name) {
      music.now_yuyin = ''
      notice(OZ_NOTICE.SHICONG_YUYIN_OVER, this.name)
    }
  }

  change_volume(volume: number): void {
    this.c_v = volume
    if (this.track) this.track.volume = volume
  }

  private get may_play(): boolean {
    const { GAME_STATE, MUSIC_PLAY, MUSIC_YUYIN_PLAY } = OZ_MARK
    return GAME_STATE && (this.adata.type === SOUND_TYPE.yuyin ? MUSIC_YUYIN_PLAY : MUSIC_PLAY)
  }

  private async load_music(): Promise<void> {
    const address = await address_of(this.name)
    const load = (aside?: AbortSignal) => sounds.load(this.name, address, aside)
    const loaded = await (this.is_music ? give_way(load) : load())
    if (loaded) OZ_MARK.MUSIC_STATE ||= 1
    // stopped meanwhile, or asked for once more and playing already
    if (!this.wanted || this.track) return
    if (!loaded || !this.may_play) return this.close_music()
    const { vol = 1, loop } = this.adata
    this.track = sounds.play(this.name, {
      volume: this.c_v ?? vol,
      loop: this.is_music || !!loop,
      done: () => this.close_music(),
    })
  }

  /** Music is over at once; whoever waits for a voice hears of it only when he has begun to wait. */
  private give_up(): void {
    if (this.is_music) this.close_music()
    else clock.after(0, () => this.wanted || this.close_music())
  }

  private halt(): void {
    this.wanted = false
    this.track?.stop()
    this.track = null
  }
}
