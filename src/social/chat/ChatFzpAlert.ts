import { popup } from '#ui/base/view'
import skin from './ChatFzpAlert.skin.xml'

/** How not to be cheated. */
export class ChatFzpAlert extends popup(skin) {}
