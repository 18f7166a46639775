import { popup } from '#ui/base/view'
import skin from './PackAlert.skin.xml'
import type { ShownPack } from './PackUI'

/** One gift pack before it is bought. Each FRESH_VIEW asks for it again. */
export abstract class PackAlert<P = undefined> extends popup(skin)<P> {
  protected abstract pack(): ShownPack

  override init_view_by_type(): void {
    this.fresh_cview()
  }

  override fresh_cview(_body?: unknown): void {
    this.pack_ui.set_data(this.pack())
  }
}
