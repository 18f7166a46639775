import { ApiTool, type Row } from '#core/tables/ApiTool'
import type { AwardEntry } from '#core/tools/awards'
import { look_in } from '#core/tools/look_in'
import { widget } from '#ui/base/view'
import { SuitPieceRender } from './SuitPieceRender'
import skin from './SuitUI.skin.xml'

/** The clothes of a suit carry its number in their last three digits. */
const SUITS = 1000

export const suit_of = ([first]: readonly AwardEntry[]): Row<'CLOTH_SUIT_CONFIG'> | undefined =>
  ApiTool.getAPINode('CLOTH_SUIT_CONFIG', { suit_id: (first?.id ?? 0) % SUITS })

/** A suit before it is hers: as it is worn, and piece by piece. */
export class SuitUI extends widget(skin) {
  static readonly NEEDS = ['api.CLOTH', 'api.CLOTH_SUIT_CONFIG'] as const

  set_data(pieces: readonly AwardEntry[]): void {
    this.when_ready(() => {
      this.suit_p.source = `figure-full_png?${look_in(pieces.map(({ id }) => id))}`
      this.desc_t.text = suit_of(pieces)?.suit_description ?? ''
      this.list.renderer = SuitPieceRender
      this.list.data = pieces
    })
  }
}
