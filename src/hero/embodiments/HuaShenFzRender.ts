/*
 * Draws one cell of the embodiment list from an `EmbodimentCell`, which `HuaShenScreen` builds
 * anew for each draw. The cell keeps no state of its own.
 */
import { retrv } from '#core/facade/proxies'
import { HsfzState } from '#core/names/hero'
import { Lang } from '#core/tables/Lang'
import { Tools } from '#core/tools/Tools'
import type { Ranked } from '#hero/state/awakening/embodiment_rules'
import { row } from '#ui/base/view'
import { oz_grayfy } from '#ui/buttons/grey'
import { within } from '#ui/cells/quality'
import skin from './HuaShenFzRender.skin.xml'

export interface EmbodimentCell extends Ranked {
  name: string
  /** Kind of the hero to whom it is bound. */
  wearer: number
  chosen: boolean
}

const BADGE = 44

/** An embodiment of the list, with the hero who has it. */
export class HuaShenFzRender extends row(skin)<EmbodimentCell> {
  override oz_dataChanged(): void {
    if (!this.data) return
    const { id, name, quality, level, state, wearer, chosen } = this.data
    // An embodiment that is not composed arrives with level 1, so its level is blanked here and
    // the lock shown instead.
    const composed = state !== HsfzState.whc
    this.frame_p.source = `cell-${within(quality)}_png`
    this.head_p.source = Tools.get_mn_res(id, 'tx')
    this.level_t.text = composed ? `${level}${Lang.ji}` : ''
    this.name_t.text = name
    this.on_p.visible = chosen
    this.lock_p.visible = !composed
    // `this.wearer` is the badge in the skin, `wearer` the id of the hero; 0 means bound to nobody
    // and hides the badge.
    this.wearer.visible = !!wearer
    // Falls back to quality 1 when no hero is found.
    const { quality: rank = 1 } = retrv('HeroProxy').get_hero_by_mid(wearer) ?? {}
    if (wearer) this.wearer.data = { mid: wearer, quality: rank, chicun: BADGE }
    oz_grayfy(this.face_g, composed)
  }
}
