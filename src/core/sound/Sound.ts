import type { Command } from '#core/facade/commands'
import { OZ_NOTICE } from '#core/names/notices'
import { SOUND_TYPE } from '#core/names/views'
import { sounds } from '#engine/sound/sounds'
import { music } from './music'
import { Sound2, type SoundOptions } from './Sound2'

/** Music stays behind everything else. */
const MUSIC_VOLUME = 0.3

const SOUND_OBJ = new Map<string, Sound2>()
/** The volume set by the host. */
let mgtv_vol: number | undefined

function get_sound(name: string): Sound2 {
  const sound = SOUND_OBJ.get(name) ?? new Sound2(name, mgtv_vol)
  SOUND_OBJ.set(name, sound)
  return sound
}

const close = (name: string): void => SOUND_OBJ.get(name)?.close_music()

/** Several names may stand for one piece of music: it goes on from scene to scene. */
const same_piece = (one: string, other: string): boolean =>
  one === other || (!!one && sounds.address(one) === sounds.address(other))

function start_music({ name = 'base', force, dft, ...options }: SoundOptions): void {
  if (dft) music.dft_music = name
  if (!force && same_piece(music.now_music, name)) return
  close(music.now_music)
  music.now_music = name
  get_sound(name).pre_play({ ...options, vol: MUSIC_VOLUME })
}

function start_voice({ name = 'base', ...options }: SoundOptions): void {
  close(music.now_yuyin)
  music.now_yuyin = name
  get_sound(name).pre_play(options)
}

/** One music and one voice at a time, and any number of effects. */
export const Sound = {
  get_sound,

  play_music(options: SoundOptions): void {
    const { type = SOUND_TYPE.music, name = 'base' } = options
    if (type === SOUND_TYPE.music) start_music({ ...options, type })
    else if (type === SOUND_TYPE.yuyin) start_voice(options)
    else get_sound(name).pre_play(options)
  },

  /** Stops a channel: `ef` means everything but the music. */
  close_music(channel: string): void {
    if (channel === SOUND_TYPE.music) close(music.now_music)
    else if (channel === SOUND_TYPE.yuyin) close(music.now_yuyin)
    else for (const sound of SOUND_OBJ.values()) if (sound.active && !sound.is_music) sound.close_music()
  },

  /** From now on every sound has this volume. */
  change_vol(volume: number): void {
    mgtv_vol = volume
    for (const sound of SOUND_OBJ.values()) sound.change_volume(volume)
  },
}

export const SoundCommand: Command = {
  [OZ_NOTICE.PLAY_MUSIC]: (options) => Sound.play_music(options),
  [OZ_NOTICE.CLOSE_MUSIC]: (channel) => Sound.close_music(channel),
}
