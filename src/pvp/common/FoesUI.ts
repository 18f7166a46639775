import { widget } from '#ui/base/view'
import { OZNoLayout } from '#ui/layouts/OZNoLayout'
import { type Foe, FoeRender } from './FoeRender'
import skin from './FoesUI.skin.xml'

const WIDTH = 720
const HEIGHT = 460

interface Place {
  /** Middle of the feet. */
  x: number
  y: number
  size: number
}

const row = (xs: readonly number[], y: number, size: number): Place[] => xs.map((x) => ({ x, y, size }))

/** Six of a kind in two rows, the rear one smaller. */
const SQUAD = [...row([190, 360, 530], 222, 215), ...row([126, 360, 594], 456, 240)]
/** A boss behind its guards. */
const COURT = [...row([360], 335, 400), ...row([80, 220, 360, 500, 640], 456, 140)]

/** The monsters of a wave, or a boss with five guards. */
export class FoesUI extends widget(skin) {
  override pre_init(): void {
    this.foes.layout = new OZNoLayout()
    this.foes.renderer = FoeRender
  }

  /** `led`: the first is their boss. */
  set_data(foes: readonly Foe[], { led = false }: { led?: boolean } = {}): void {
    const places = led ? COURT : SQUAD
    this.when_ready(() => {
      const scale = Math.min(1, this.height / HEIGHT)
      const from = (WIDTH * (1 - scale)) / 2
      const top = this.height - HEIGHT * scale
      this.foes.data = foes.flatMap((foe, at) => {
        const place = places[at]
        if (!place) return []
        // Nobody reaches into what stands above.
        const size = Math.min(place.size * scale, top + place.y * scale)
        return { ...foe, size, force_pos: { x: from + place.x * scale - 0.4 * size, y: top + place.y * scale - size } }
      })
    })
  }
}
