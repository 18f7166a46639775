/*
 * Draws one dye as a tone, a mark for its mode and a name.
 */
import { color_mode } from '#core/names/wardrobe'
import { Lang } from '#core/tables/Lang'
import { row } from '#ui/base/view'
import type { Dye } from '../state/dye'
import skin from './ColorRender.skin.xml'

/** Indigo, apricot and vermilion. */
const TONES = [0x33508a, 0xe9a25f, 0xc4321f]
const MARKS = { [color_mode.lock]: 'lock_png', [color_mode.unlock]: '', [color_mode.using]: 'check_png' }

export class ColorRender extends row(skin)<Dye> {
  override oz_dataChanged(): void {
    if (!this.data) return
    const { colorid, mode } = this.data
    // Dyes count from 1 and the tones from 0: `colorid` 3 takes the third tone, and an id without
    // a tone falls back to 0, black.
    this.tone_r.color = TONES[colorid - 1] ?? 0
    this.mark_p.source = MARKS[mode]
    this.name_t.text = Lang.dye_names[colorid - 1] ?? ''
  }
}
