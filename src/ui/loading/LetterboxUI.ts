import { widget } from '#ui/base/view'
import skin from './LetterboxUI.skin.xml'

/** Frames the game where the stage is larger than its column. */
export class LetterboxUI extends widget(skin) {}
