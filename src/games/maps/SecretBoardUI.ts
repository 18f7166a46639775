import type { SecretMap } from '#core/names/messages/games'
import { widget } from '#ui/base/view'
import { MiBaoCBTUI } from './MiBaoCBTUI'
import skin from './SecretBoardUI.skin.xml'

/** By their numbers, in shares of the board. The right edge belongs to her buttons. */
const PLACES = [
  { x: 0.08, y: 0.02 },
  { x: 0.6, y: 0.04 },
  { x: 0.39, y: 0.24 },
  { x: 0.02, y: 0.34 },
  { x: 0.6, y: 0.42 },
  { x: 0.14, y: 0.7 },
  { x: 0.6, y: 0.78 },
  { x: 0.36, y: 0.62 },
]
const PIECE = 160

/** Secret maps in use: hers or those of a friend. */
export class SecretBoardUI extends widget(skin) {
  set_data(maps: readonly SecretMap[], tap: (map: SecretMap) => void): void {
    this.when_ready(() => {
      this.maps_g.removeChildren()
      for (const map of maps) {
        const { x, y } = PLACES[map.address_id - 1] ?? { x: 0, y: 0 }
        const piece = Object.assign(new MiBaoCBTUI(), {
          x: x * this.width,
          y: y * (this.height - PIECE),
          name: `map${map.id}`,
        })
        piece.set_data(map)
        this.maps_g.addChild(piece)
        this.oz_evter(piece, 'touchTap', () => tap(map))
      }
    })
  }
}
