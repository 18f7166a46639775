import type { AwakenedMember } from '#core/names/messages/guild'
import { Lang } from '#core/tables/Lang'
import { Tools } from '#core/tools/Tools'
import { row } from '#ui/base/view'
import skin from './UnionAwakeRoleRender.skin.xml'

export class UnionAwakeRoleRender extends row(skin)<AwakenedMember> {
  override oz_dataChanged(): void {
    if (!this.data) return
    const { name, awake_num } = this.data
    this.tx_ui.show(this.data)
    this.name_t.text = name
    this.num_t.text = Tools.format(Lang.awake_times, awake_num)
  }
}
