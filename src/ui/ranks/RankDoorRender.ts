import { Lang } from '#core/tables/Lang'
import type { Cell } from '#core/tables/rows/cells'
import { Tools } from '#core/tools/Tools'
import { type Action, act } from '#ui/base/act'
import { row } from '#ui/base/view'
import { set_tishi } from '#ui/buttons/red_dot'
import skin from './RankDoorRender.skin.xml'

export interface RankDoor {
  name: string
  /** A banner. */
  picture: string
  /** Her place in the ranking; 0 while she has none, nothing while it is not known. */
  rank?: Cell | undefined
  ts?: boolean
  enter: Action
}

/** The way to a ranking. */
export class RankDoorRender extends row(skin)<RankDoor> {
  override init_render(): void {
    this.oz_evter(this, 'touchTap', () => act(this.data?.enter))
  }

  override oz_dataChanged(): void {
    const { name = '', picture = '', rank, ts = false } = this.data ?? {}
    this.name_t.text = name
    this.banner_p.source = picture
    this.rank_t.text = place_text(rank)
    set_tishi(this, ts, { right: 0, top: 0 })
  }
}

function place_text(rank?: Cell): string {
  if (rank === undefined) return ''
  return Number(rank) > 0 ? Tools.format(Lang.rank_tier, rank) : Lang.wsb
}
