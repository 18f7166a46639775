/** Loads all that layouts name: styles, skins, fonts, texts. A layout that needs it loads this by itself. */
import './fonts'
import './texts'

import.meta.glob('./*.xml', { eager: true })
