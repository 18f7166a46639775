import { Lang } from '#core/tables/Lang'
import { Tools } from '#core/tools/Tools'
import { type AlertParam, AlertView } from '#ui/base/AlertView'

/** Tells that somebody has left, and with her a link to a hero or a post in the wild domain. */
export class XMDISTip extends AlertView<AlertParam & { info: unknown; gltype: number }> {
  static override readonly S_NAME = 'XMDISTip'

  override init_view(): void {
    const link = Lang.gltxtlist[this.adata.gltype] ?? Lang.child_post
    this.adata = { ...this.adata, param: Tools.format(Lang.child_link_lost, link), btn_n: 1 }
    super.init_view()
  }
}
