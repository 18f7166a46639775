/*
 * Shows a row for each office with its holders and seats, and sends the appointment of the member
 * in `adata` when a row's `give` is called. `row_of` marks an office that cannot be given by
 * leaving its `give` undefined; `give` closes the popup before it sends or asks.
 */
import { retrv } from '#core/facade/proxies'
import type { GuildMember } from '#core/names/messages/guild'
import { OZ_NETS } from '#core/names/nets'
import { ApiTool } from '#core/tables/ApiTool'
import { Lang } from '#core/tables/Lang'
import { Tools } from '#core/tools/Tools'
import { popup } from '#ui/base/view'
import { LEADER, MEMBER, OFFICES, office_name, seats } from '../state/offices'
import { OFFICE_SEATS } from '../state/tracks'
import skin from './UnionZhiWuAlert.skin.xml'
import { type OfficeRow, UnionZhiWuRender } from './UnionZhiWuRender'

const union = () => retrv('UnionProxy')

/** Gives a member an office. Only the leader hands over her own. */
export class UnionZhiWuAlert extends popup(skin)<GuildMember> {
  static override readonly oz_support = () => ['api.gonghui_config']

  override init_view_by_type(): void {
    this.who_t.text = Tools.format(Lang.guild_appoint, this.adata.name, office_name(this.adata.zhiwu))
    this.list.renderer = UnionZhiWuRender
    this.list.data = OFFICES.map((office) => this.row_of(office))
  }

  private row_of(office: number): OfficeRow {
    const { union_mlist, union_max, my_zhiwu } = union()
    const offices = ApiTool.getAPINode('GHZHIWEI', { level: union().track_lv(OFFICE_SEATS) })
    const taken = union_mlist.filter(({ zhiwu }) => zhiwu === office).length
    const all = office === MEMBER ? union_max : seats(office, offices)
    // The leader's office ignores free seats, since it is handed over, and plain membership is not
    // held back by a full guild. With 2 of 2 seats taken, another office cannot be given.
    const may = office === LEADER ? my_zhiwu === LEADER : office === MEMBER || taken < all
    // Nor can she be given the office that she already holds.
    return { office, taken, all, give: may && office !== this.adata.zhiwu ? () => this.give(office) : undefined }
  }

  private give(office: number): void {
    const request = { t: OZ_NETS.CS_UNION_RENMING, to_id: this.adata.user_id, type: office } as const
    this.close_self()
    if (office !== LEADER) Tools.cs_data(request)
    else {
      const param = Tools.format(Lang.guild_hand_over, this.adata.name)
      Tools.ask_first(param, request, { danger: true })
    }
  }
}
