import { Component } from '#engine/skin/Component'
import type { States } from '#engine/skin/States'
import skin from './Scene.skin.xml'

class Scene extends Component {
  declare slab: { data: unknown }
  override onSkin(): void {
    this.slab.data = ['本服', '跨服', '好友'].map((txt) => ({ txt }))
  }
}

export const states: States = {
  full: () => Object.assign(new Scene(), { skin }),
}
