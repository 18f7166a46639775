/*
 * Draws one boss as a portrait with name, state, red dot and a ring for the selection. The ring
 * follows two paths, the selected setter and the redraw, because selection and data can each
 * change without the other.
 */
import { unionmj_state } from '#core/names/social'
import { Lang } from '#core/tables/Lang'
import { Tools } from '#core/tools/Tools'
import { row } from '#ui/base/view'
import { set_tishi } from '#ui/buttons/red_dot'
import type { RealmEntry } from '../state/realm/Realm'
import skin from './UnionMJBossRender.skin.xml'

/** Bosses that cannot be opened yet are shown from afar. */
const CLOSED = 0.55

/** A boss in the list of the realm. */
export class UnionMJBossRender extends row(skin)<RealmEntry & { ts: boolean }> {
  override get selected(): boolean {
    return super.selected
  }

  override set selected(value: boolean) {
    super.selected = value
    // The ring is part of the skin, so it is touched only once the skin is there; oz_dataChanged
    // draws it again from selected.
    if (this.hasSkin) this.ring_p.visible = value
  }

  override oz_dataChanged(): void {
    if (!this.data) return
    const { hero_id, name, state, ts } = this.data
    this.head_p.source = Tools.get_mn_res(hero_id, 'tx')
    this.name_t.text = name
    this.state_t.text = Lang.realm_states[state]
    this.flag_g.visible = state !== unionmj_state.lack
    this.head_p.alpha = state === unionmj_state.lack ? CLOSED : 1
    this.ring_p.visible = this.selected
    set_tishi(this, ts, { right: 0, top: 2 })
  }
}
