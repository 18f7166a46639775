/*
 * A bare skinned side of a row, which `DuelLine` moves and the helpers in `DuelHalf` fill and
 * stamp.
 */
import { widget } from '#ui/base/view'
import skin from './DuelSide.skin.xml'

export class DuelSide extends widget(skin) {}
