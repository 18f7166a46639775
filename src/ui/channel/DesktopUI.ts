import { widget } from '#ui/base/view'
import skin from './DesktopUI.skin.xml'

/** A phone's desktop with the game on it. */
export class DesktopUI extends widget(skin) {}
