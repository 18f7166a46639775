/*
 * Puts the Scene layout on show in two states, plain and with its input focused, and fills its
 * slab with three samples.
 */
import { Component } from '#engine/skin/Component'
import type { States } from '#engine/skin/States'
import type { TextInput } from '#engine/text/TextInput'
import skin from './Scene.skin.xml'

class Scene extends Component {
  declare slab: { data: unknown }
  declare name_et: TextInput
  override onSkin(): void {
    this.slab.data = ['本服', '跨服', '好友'].map((txt) => ({ txt }))
  }
}

export const states: States = {
  full: () => Object.assign(new Scene(), { skin }),
  typing: () => {
    const scene = Object.assign(new Scene(), { skin })
    // Focus waits until the scene has joined the stage.
    scene.on('addedToStage', () => scene.name_et.focus())
    return scene
  },
}
