/*
 * Shows one star's name and text through its skin alone.
 */
import { row } from '#ui/base/view'
import type { ShineStar } from './ShineSMAlert'
import skin from './ShineStarRender.skin.xml'

export class ShineStarRender extends row(skin)<ShineStar> {}
