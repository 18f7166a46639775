import type { SoundFile } from '#engine/sound/sounds'

const files = import.meta.glob<string>('./*.mp3', { query: '?no-inline', import: 'default', eager: true })

/** Seconds that a piece of music lasts; its file is a little longer. */
const MUSIC: Record<string, number> = { palace: 48, battle: 48 }

/** Which file is heard for the names that the game asks for, besides those of the files. */
const NAMES: Record<string, string> = {
  palace: 'base music2 music4 fight christmas pgamebgm znq3Review',
  battle: 'music3 fight1 h_r_bgm',
  hit: 'jzatk_sound jzskill_sound',
  slash: 'ycatk_sound bianzi',
  cast: 'ycskill_sound h_r_whistling',
  tap: 'pclick',
  reward: 'pbingo',
  error: 'pmiss',
  victory: 'h_r_win',
}

/** Every sound by its name. */
export const soundFiles: Record<string, SoundFile> = Object.fromEntries(
  Object.entries(files).flatMap(([path, address]) => {
    const file = path.slice('./'.length, -'.mp3'.length)
    const sound: SoundFile = { address, ...(MUSIC[file] && { loop: MUSIC[file] }) }
    return [file, ...(NAMES[file]?.split(' ') ?? [])].map((name) => [name, sound])
  }),
)
