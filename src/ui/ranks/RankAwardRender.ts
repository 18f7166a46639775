/*
 * Draws one tier of a ranking's prizes: its places as a medal or in words, its awards, and a mark
 * if her own place is in it.
 */
import { Lang } from '#core/tables/Lang'
import { row } from '#ui/base/view'
import { type Tier, tier_text } from './places'
import skin from './RankAwardRender.skin.xml'

const MEDALS = 3

export class RankAwardRender extends row(skin)<Tier> {
  override oz_dataChanged(): void {
    if (!this.data) return
    const { top, bottom, award, mine = false, note = Lang.rank_mine } = this.data
    // A medal stands for one place: 2 to 2 shows medal-2, while 1 to 3 shows none.
    const medal = top === bottom && bottom <= MEDALS
    this.face_p.source = mine ? 'row-on_png' : 'row_png'
    this.medal_p.present = medal
    this.medal_p.source = medal ? `medal-${bottom}_png` : ''
    this.places_t.text = tier_text(this.data)
    this.mine_t.present = mine && !medal
    this.mine_t.text = note
    this.cells.set_data(award)
  }
}
