/*
 * Draws one place in a list, with its lock and its mark for being in use; taps are left to the
 * list.
 */
import { AppConfig } from '#core/config/AppConfig'
import { row } from '#ui/base/view'
import type { SceneEntry } from './entries'
import skin from './UserSceneSelRender.skin.xml'

/** A place to live in. */
export class UserSceneSelRender extends row(skin)<SceneEntry> {
  override oz_dataChanged(): void {
    if (!this.data) return
    const { id, name, lock, select } = this.data
    // The rearmost layer serves as thumbnail, and a place without one clears the picture.
    this.scene_p.source = AppConfig.get_main_scene(id)[0] ?? ''
    this.name_t.text = name
    this.face_p.source = select ? 'row-on_png' : 'row_png'
    this.lock_p.visible = lock
    this.on_p.visible = select
  }
}
