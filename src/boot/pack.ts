import { channel } from '#core/config/channel'
import { give_way } from '#core/pack'
import { Lang } from '#core/tables/Lang'
import { load_language, load_table } from '#core/tables/load'
import { resource } from '#core/tools/exists'
import { load_tools } from '#core/tools/Tools'
import { views } from '#core/views/registry'
import { animations } from '#engine/motion/animations'
import { resources } from '#engine/pictures/resources'
import { sounds } from '#engine/sound/sounds'
import { commonest } from '#engine/text/characters'
import { loadTitleFont, warmGlyphs } from '#engine/text/fonts'
import { cast } from '../../content/art/motion/cast'
import { soundFiles } from '../../content/sounds/sounds'
import { open_features } from './features'

/** Characters that are drawn while the start screen waits: nine in ten of all that a player reads. */
const WARM = 500

const title_font = () =>
  channel.is_TW_channel() ? import('virtual:title-font/traditional') : import('virtual:title-font/simplified')

/** What only somebody who plays needs; the titles' font and the forbidden words keep nobody waiting. */
export async function open_pack(): Promise<void> {
  void load_table('MGZ')
  animations.open(cast)
  sounds.open(soundFiles)
  resource.has = (key) => resources.has(key) || animations.hasFile(key) || sounds.has(key.replace(/_mp3$/, ''))
  const [texts] = await Promise.all([load_language(), load_tools(), views.open()])
  if (!texts) throw new Error('The language table has not come')
  open_features()
  const titles = title_font()
    .then(({ fonts }) => give_way((aside) => loadTitleFont(fonts, aside)))
    .catch(console.error)
  // the font's arrival drops all glyphs
  void titles.then(() => warmGlyphs(commonest(JSON.stringify(Lang), WARM)))
}
