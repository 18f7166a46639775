import type { SoundFile } from '#engine/sound/sounds'

const files = import.meta.glob<string>('./*.mp3', { query: '?no-inline', import: 'default', eager: true })

/** Seconds after which what has no end begins anew; its file is a little longer. */
const ROUNDS: Record<string, number> = { palace: 48, battle: 48, hooves: 1.8, surf: 12 }

/** Which file is heard for the names that the game asks for, besides those of the files. */
const NAMES: Record<string, string> = {
  palace: 'base music2 music4 fight christmas pgamebgm znq3Review',
  battle: 'music3 fight1 h_r_bgm',
  cast: 'h_r_whistling',
  hooves: 'h_r_step',
  surf: 'hxlj',
  tap: 'pclick',
  reward: 'pbingo',
  error: 'pmiss',
  victory: 'h_r_win',
}

/** Every sound by its name. */
export const soundFiles: Record<string, SoundFile> = Object.fromEntries(
  Object.entries(files).flatMap(([path, address]) => {
    const file = path.slice('./'.length, -'.mp3'.length)
    const sound: SoundFile = { address, ...(ROUNDS[file] && { loop: ROUNDS[file] }) }
    return [file, ...(NAMES[file]?.split(' ') ?? [])].map((name) => [name, sound])
  }),
)
