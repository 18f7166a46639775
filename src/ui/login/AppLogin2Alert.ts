import { LoginTool } from '#core/host/LoginTool'
import { Lang } from '#core/tables/Lang'
import type { ListEvent } from '#engine/kit/ListEvent'
import { popup } from '#ui/base/view'
import skin from './AppLogin2Alert.skin.xml'

/** In a shell that offers several accounts: how to log in. It goes when somebody has logged in. */
export class AppLogin2Alert extends popup(skin) {
  override init_view_by_type(): void {
    const names: Readonly<Record<string, string>> = Lang.appLogin06
    this.list.data = Object.entries(names).map(([apptype, txt]) => ({ apptype: Number(apptype), txt }))
    this.oz_evter(this.list, 'itemTap', ({ item }: ListEvent<{ apptype: number }>) => {
      if (!item) return
      LoginTool.selcet_platform(item.apptype)
      LoginTool.getMid(2)
    })
  }

  /** Without an account there is nowhere to go back to. */
  override btn_click(): void {}
}
