import { Lang } from '#core/tables/Lang'
import { Tools } from '#core/tools/Tools'
import { row } from '#ui/base/view'
import skin from './PickStarRender.skin.xml'

/** `ahead`: not to be reached yet. `top`: the highest cleared floor, which can be swept. */
export enum floor_state {
  next = 0,
  cleared = 1,
  ahead = 2,
  top = 3,
}

export interface TowerFloor {
  id: number
  state: floor_state
  /** The guardian; none for the floor that there is not yet. */
  boss?: number | undefined
  awards: string
  cost_key: number
  /** Wins on the last floor since she stands on top. */
  change_num2?: number
}

const OPENING = 400
/** From the right: the button for sweeps with that of the battle, and without. */
const BESIDE = 228
const ALONE = 66

export class PickStarRender extends row(skin)<TowerFloor> {
  override init_render(): void {
    this.oz_evter(this.go_b, 'touchTap', () => this.data && Tools.pop_view('PickStarChallenge', this.data.id))
    this.oz_evter(this.saodang_b, 'touchTap', () => this.data && Tools.pop_view('PickStarSDangAlert', this.data.id))
  }

  override oz_dataChanged(): void {
    if (!this.data) return
    const { id, state, boss, awards, cost_key, change_num2 } = this.data
    const locked = state === floor_state.ahead
    const last = change_num2 !== undefined
    const repeated = change_num2 ? `　${Tools.format(Lang.tower_repeat, change_num2)}` : ''
    this.name_t.text = Tools.format(Lang.tower_floor, id) + repeated
    this.ring_p.source = `medallion-${state === floor_state.next ? 'current' : 'plain'}_png`
    this.boss_p.source = boss ? Tools.get_mn_res(boss, 'monstx', 0) : ''
    this.veil_p.visible = this.lock_p.visible = locked
    this.won_p.visible = !locked && state !== floor_state.next
    this.cells.set_data(awards, { has_get: this.won_p.visible })
    // The last floor is fought over and over.
    this.go_b.visible = state === floor_state.next || last
    this.saodang_b.visible = state === floor_state.top
    this.saodang_b.right = last ? BESIDE : ALONE
    if (this.won_p.visible) this.note_t.text = ''
    else this.note_t.text = cost_key ? Tools.format(Lang.tower_cost, cost_key) : Lang.tower_top
  }

  /** Her way up is free: the floor lights up. */
  open_door(): void {
    this.oz_tween(this).set({ alpha: 0.3 }).to({ alpha: 1 }, OPENING)
  }
}
