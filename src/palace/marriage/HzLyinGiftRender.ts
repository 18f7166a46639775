/*
 * Binds one gift level to its skin; the texts arrive ready-made from the popup.
 */
import { row } from '#ui/base/view'
import skin from './HzLyinGiftRender.skin.xml'

export interface GiftRow {
  gid: number
  name: string
  things: string
  /**
   * 'row-on' marks the level chosen before.
   */
  face: 'row' | 'row-on'
}

export class HzLyinGiftRender extends row(skin)<GiftRow> {}
