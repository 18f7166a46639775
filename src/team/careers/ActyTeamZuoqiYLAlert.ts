/*
 * Popup that shows one mount as it will be when fully raised. The id comes in with the popup's
 * data, the growth line gives the top level, and that level then feeds the title, the bonuses and
 * the skill stages, so all three agree.
 */
import { mount_add } from '#core/battle/power/sources/mounts'
import { ApiTool } from '#core/tables/ApiTool'
import { Lang } from '#core/tables/Lang'
import { GainRender, gains } from '#hero/common/GainRender'
import { popup } from '#ui/base/view'
import { mount_picture } from '#ui/people/MountUI'
import { mount_line } from '../state/careers/growth'
import skin from './ActyTeamZuoqiYLAlert.skin.xml'
import { mount_skills } from './mounts'

/** What a mount will be at its highest level. */
export class ActyTeamZuoqiYLAlert extends popup(skin)<{ id: number }> {
  static override readonly oz_support = () => ['api.MOUNTMAIN', 'api.MOUNTLEVEL']

  override init_view_by_type(): void {
    const { id } = this.adata
    const { top } = mount_line(id).curve
    this.attr_list.renderer = GainRender
    this.mount_p.source = mount_picture(id)
    this.name_t.text = `${ApiTool.getAPINode('MOUNTMAIN', { id })?.name} · ${Lang.dji}${top}`
    // Bonuses that are still zero at the top level are left out.
    this.attr_list.data = gains(mount_add({ mount_id: id, level: top })).filter(({ now }) => now)
    this.stages.set_data({ stages: mount_skills(id), value: top })
  }
}
