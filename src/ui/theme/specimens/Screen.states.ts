/*
 * Puts the Screen layout on show, with sample entries for its tab and filter, given once the skin
 * has brought these parts.
 */
import { Component } from '#engine/skin/Component'
import type { States } from '#engine/skin/States'
import skin from './Screen.skin.xml'

class Screen extends Component {
  declare tab: { data: unknown }
  declare filter: { data: unknown }
  override onSkin(): void {
    this.tab.data = ['消耗', '装备', '魂魄', '材料', '碎片'].map((txt) => ({ txt }))
    this.filter.data = ['全部', '药剂', '礼包'].map((txt) => ({ txt }))
  }
}

export const states: States = {
  full: () => Object.assign(new Screen(), { skin }),
}
