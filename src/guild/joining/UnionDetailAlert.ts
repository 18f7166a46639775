/*
 * Shows one guild with its badge, figures, notice and the button for joining. It is opened with a
 * list entry, but each redraw looks that guild up again in UnionProxy, so the label and the tap
 * follow the current entry and not the one passed in.
 */
import { retrv } from '#core/facade/proxies'
import { Lang } from '#core/tables/Lang'
import { popup } from '#ui/base/view'
import type { ListedGuild } from '../state/GuildLists'
import { way_into } from '../state/joining'
import skin from './UnionDetailAlert.skin.xml'
import { take_way } from './UnionRender'

const union = () => retrv('UnionProxy')

/** A guild of the lists; while it is open, what becomes of an application shows at once. */
export class UnionDetailAlert extends popup(skin)<ListedGuild> {
  override init_view_by_type(): void {
    this.oz_evter(this.join_b, 'touchTap', () => take_way(this.guild))
    this.fresh_cview()
  }

  override fresh_cview(): void {
    const { guild } = this
    const { label, refusal } = way_into(guild)
    this.badge_ui.set_data(guild.logo, guild.frame_id)
    this.name_t.text = guild.name
    this.leader_t.text = `${Lang.jz009} ${guild.hz_name}`
    this.lv_t.text = `${guild.level}${Lang.ji}`
    this.rank_t.text = `${guild.index ?? '—'}`
    this.count_t.text = `${guild.ren}/${guild.maxren}`
    this.id_t.text = `${guild.gh_id}`
    this.notice_t.text = guild.gonggao || Lang.jz004
    this.join_b.label = label
    // Dimmed, the button still takes taps: take_way then tells the refusal.
    this.join_b.dimmed = !!refusal
    this.join_g.present = !union().union_id
  }

  /** As the lists have it by now. */
  private get guild(): ListedGuild {
    const { union_list, randten_list } = union()
    const { adata } = this
    // Found by gh_id, since a new answer may bring new objects. When neither list holds the guild
    // any more, the entry it was opened with remains.
    return union_list.find(adata.gh_id) ?? randten_list.find(({ gh_id }) => gh_id === adata.gh_id) ?? adata
  }
}
