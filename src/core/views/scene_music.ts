import { music } from '#core/sound/music'
import { views } from './registry'

/** The music of a scene: its own, or that of most. */
export const get_music = (scene: string): string => views.get(scene)?.music ?? music.dft_music
