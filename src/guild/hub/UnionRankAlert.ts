import { retrv } from '#core/facade/proxies'
import type { GuildEntry } from '#core/names/messages/guild'
import { OZ_NETS } from '#core/names/nets'
import { ApiTool } from '#core/tables/ApiTool'
import { Lang } from '#core/tables/Lang'
import { Tools } from '#core/tools/Tools'
import type { ListEvent } from '#engine/kit/ListEvent'
import { popup } from '#ui/base/view'
import type { RankRowData } from '#ui/cells/MsjPhRender'
import { LEADER } from '../state/offices'
import skin from './UnionRankAlert.skin.xml'

const union = () => retrv('UnionProxy')

function row_of(guild: GuildEntry): RankRowData {
  return {
    name: guild.name,
    badge: guild.logo,
    rank: guild.index,
    lv: `${guild.level}${Lang.ji}`,
    note: `${Lang.jz012} ${guild.ren}/${guild.maxren}`,
  }
}

/** A leader who is not alone has to hand over first. */
export function quit(): void {
  const { my_zhiwu, union_member } = union()
  const leads = my_zhiwu === LEADER
  const success = (): void => Tools.cs_data({ t: OZ_NETS.CS_UNION_QUIT })
  if (leads && union_member > 1) Tools.pop_view('AlertView', { param: Lang.jz066, btn_n: 1 })
  else Tools.pop_view('AlertView', { param: leads ? Lang.jz065 : Lang.jz053, danger: true, success })
}

/** All guilds of the server by their activity, and the way out of her own. */
export class UnionRankAlert extends popup(skin) {
  static override readonly oz_support = () => ['api.FUNCTIONDESC', `data.${OZ_NETS.CS_UNION_RANK}`]

  override init_view_by_type(): void {
    this.note_t.text = ApiTool.getAPINode('FUNCTIONDESC', { type: 'jiazu_rank' })?.text ?? ''
    this.oz_evter(this.quit_b, 'touchTap', quit)
    this.oz_evter(this.ranks.list, 'itemTap', ({ itemIndex }: ListEvent) => this.show_guild(this.rows?.[itemIndex]))
    this.oz_evter(this.ranks.own_g, 'touchTap', () => this.show_guild(this.own))
    this.fresh_cview()
  }

  override fresh_cview(): void {
    const { rows, own } = this
    this.ranks.set_data({ rows, own, score: 'act_num', heads: Lang.guild_heads, look: row_of })
  }

  private get rows() {
    return union().union_list.rows(1)
  }

  private get own(): GuildEntry | undefined {
    return this.rows?.find(({ gh_id }) => gh_id === union().union_id)
  }

  private show_guild(guild: GuildEntry | undefined): void {
    if (guild) Tools.pop_view('UnionDetailAlert', guild)
  }
}
