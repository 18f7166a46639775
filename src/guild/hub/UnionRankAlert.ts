import { retrv } from '#core/facade/proxies'
import { OZ_NETS } from '#core/names/nets'
import { Lang } from '#core/tables/Lang'
import { Tools } from '#core/tools/Tools'
import type { ListEvent } from '#engine/kit/ListEvent'
import { plain_rules } from '#ui/alerts/TYwordShuoMingAlert'
import { popup } from '#ui/base/view'
import { amount_text } from '#ui/cells/amounts'
import type { RankRowData } from '#ui/cells/MsjPhRender'
import type { ListedGuild } from '../state/GuildLists'
import { LEADER } from '../state/offices'
import skin from './UnionRankAlert.skin.xml'

const union = () => retrv('UnionProxy')

/** How active a guild is, only its own members learn. */
type RankedGuild = ListedGuild & { act_num?: number }

function row_of({ name, logo, index, level, hz_name, ren, maxren, act_num }: RankedGuild): RankRowData {
  return {
    name,
    badge: logo,
    rank: index,
    lv: `${level}${Lang.ji}`,
    note: act_num === undefined ? `${Lang.jz009} ${hz_name}` : Tools.format(Lang.guild_activity, amount_text(act_num)),
    point: `${ren}/${maxren}`,
  }
}

/** A leader who is not alone has to hand over first. */
export function quit(): void {
  const { my_zhiwu, union_member } = union()
  const leads = my_zhiwu === LEADER
  const request = { t: OZ_NETS.CS_UNION_QUIT }
  if (leads && union_member > 1) Tools.pop_view('AlertView', { param: Lang.jz066, btn_n: 1 })
  else Tools.ask_first(leads ? Lang.jz065 : Lang.jz053, request, { danger: true })
}

/** All guilds of the server by their activity, and the way out of her own. */
export class UnionRankAlert extends popup(skin) {
  static override readonly oz_support = () => ['api.FUNCTIONDESC', `data.${OZ_NETS.CS_UNION_RANK}`]

  /** The page of the ranking that was asked for last; the first one comes with the view. */
  private asked = 1

  override init_view_by_type(): void {
    this.note_t.text = plain_rules('jiazu_rank')
    this.oz_evter(this.quit_b, 'touchTap', quit)
    this.oz_evter(this.ranks.list, 'itemTap', ({ itemIndex }: ListEvent) => this.show_guild(this.rows?.[itemIndex]))
    this.oz_evter(this.ranks.own_g, 'touchTap', () => this.show_guild(this.own))
    this.fresh_cview()
  }

  override fresh_cview(): void {
    const { rows, own } = this
    this.ask_further()
    this.ranks.set_data({ rows, own, heads: Lang.guild_heads, look: row_of })
  }

  /** All pages that have come, one after the other. */
  private get rows(): ListedGuild[] | undefined {
    const { union_list } = union()
    return union_list.rows(1) && this.pages.flatMap((page) => union_list.rows(page) ?? [])
  }

  private get pages(): number[] {
    return Array.from({ length: union().union_list.count }, (_, place) => place + 1)
  }

  /** Each page is asked for once the one before it is there. */
  private ask_further(): void {
    const { union_list } = union()
    const next = this.pages.find((page) => !union_list.rows(page))
    if (!next || next <= this.asked) return
    this.asked = next
    Tools.cs_data(union_list.ask(next))
  }

  /** Hers may stand on a page that has not come yet. */
  private get own(): RankedGuild | undefined {
    const guild = union()
    if (!guild.union_id) return undefined
    return {
      gh_id: guild.union_id,
      name: guild.union_name,
      logo: guild.cur_huizhang,
      frame_id: guild.cur_txk,
      level: guild.union_lv,
      hz_name: guild.union_zuzhang,
      ren: guild.union_member,
      maxren: guild.union_max,
      gonggao: guild.gonggao,
      kind: 0,
      apply: 0,
      act_num: guild.union_act,
      index: guild.union_rank,
    }
  }

  private show_guild(guild: ListedGuild | undefined): void {
    if (guild) Tools.pop_view('UnionDetailAlert', guild)
  }
}
