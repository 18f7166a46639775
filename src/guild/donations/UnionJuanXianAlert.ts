/*
 * Shows how far one track has come and lists the ways of donating to it. The track number arrives
 * as the popup's parameter, and level, progress and donations left are read from UnionProxy at
 * each refresh, so no copy of them is kept here. The opening step sets what stays the same and
 * then has fresh_cview fill in the rest.
 */
import { retrv } from '#core/facade/proxies'
import { OZ_COMMON } from '#core/names/common'
import { Lang } from '#core/tables/Lang'
import { ItemNumMediator } from '#ui/base/ItemNumMediator'
import { popup } from '#ui/base/view'
import { out_of } from '#ui/cells/amounts'
import { write_line } from '#ui/text/write_line'
import { donations_to } from '../state/tracks'
import { track_gains } from './track_gains'
import { track_icon } from './track_icon'
import { UnionDonateRender } from './UnionDonateRender'
import skin from './UnionJuanXianAlert.skin.xml'

const union = () => retrv('UnionProxy')

/** Donates to one track. */
export class UnionJuanXianAlert extends popup(skin)<{ track: number }> {
  override init_view_by_type(): void {
    const { track } = this.adata
    this.icon_p.source = track_icon(track)
    // Tracks count from 1 and the names from 0, so track 1 takes entry 0.
    this.name_t.text = Lang.jz003[track - 1]
    this.list.renderer = UnionDonateRender
    this.oz_mediator(new ItemNumMediator(this))
    this.fresh_cview()
  }

  override fresh_cview(): void {
    const { track } = this.adata
    const { has, span } = union().track_progress(track)
    const top = union().track_tops(track)
    this.lv_t.text = `${union().track_lv(track)}${Lang.ji}`
    this.bar.max = span
    this.bar.value = has
    this.exp_t.text = top ? Lang.jz221 : `${Lang.jz074} ${out_of(has, span)}`
    write_line(this.effect_t, Lang.guild_tracks[track - 1])
    const lines = track_gains(track)
    // track_gains gives an empty list for a track or level it cannot count, and the block then
    // disappears.
    this.gains_ui.present = lines.length > 0
    this.gains_ui.set_data({ lines, of: track })
    this.left_t.text = `${Lang.jz072} ${union().donations_left}/${OZ_COMMON.UNION_DONATE_TIMES}`
    // The track goes along with each donation because the row must name it in its request.
    this.list.data = donations_to(track).map((donation) => ({ track, donation }))
  }
}
