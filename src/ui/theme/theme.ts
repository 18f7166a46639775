/** Loads all that layouts name: styles, skins, fonts, texts. A layout that needs it loads this by itself. */
import { ScrollBar } from '#engine/kit/ScrollBar'
import { setInks } from '#engine/text/look'
import { colors } from './colors'
import { inks_beside } from './inks'
import './fonts'
import './texts'

ScrollBar.color = colors.goldShade
setInks(inks_beside)

import.meta.glob('./*.xml', { eager: true })
