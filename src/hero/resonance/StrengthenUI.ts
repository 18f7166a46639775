import { widget } from '#ui/base/view'
import skin from './StrengthenUI.skin.xml'

/** The next level of a hero's resonance, and the way back to its start. */
export class StrengthenUI extends widget(skin) {}
