import { widget } from '#ui/base/view'
import skin from './FeastTableUI.skin.xml'
import { Guest } from './Guest'
import { type TableDish, ZXSYFoodRender } from './ZXSYFoodRender'

type Seat = readonly [x: number, y: number, size: number]

/** In the order in which they fill: the middle belongs to the host. */
const SEATS: readonly Seat[] = [
  [360, 758, 0.54],
  [208, 772, 0.44],
  [514, 772, -0.44],
  [78, 822, 0.46],
  [642, 822, -0.46],
]
/** On a low stage the buttons stand where the outer guests would sit. */
const LOW = 1180
const FEW = 3

/** By plate, from its upper left corner. The third and fourth stand at the far side. */
const PLACES: readonly (readonly [x: number, y: number])[] = [
  [22, 852],
  [482, 852],
  [370, 742],
  [156, 742],
  [252, 876],
]
const FAR = [3, 4]

/** What a guest does: eats or drinks by turns, waits, or feels ill. */
export type Mood = 'feast' | 'wait' | 'ill'

export class FeastTableUI extends widget(skin) {
  private seated = ''
  /** So many have room. */
  private seats = SEATS.length

  override pre_init(): void {
    this.oz_fit((height) => {
      const seats = height < LOW ? FEW : SEATS.length
      if (seats !== this.seats) this.seated = ''
      this.seats = seats
    })
  }

  /** Heroes by their numbers, the host first. They stay seated as long as nothing has changed. */
  seat(heroes: readonly (number | string)[], mood: Mood): void {
    const key = `${heroes} ${mood}`
    if (key === this.seated) return
    this.seated = key
    this.when_ready(() => {
      const { behind_g, before_g } = this
      behind_g.removeChildren()
      before_g.removeChildren()
      for (const [place, [x, y, size]] of SEATS.slice(0, this.seats).entries()) {
        const hero = heroes[place]
        const clip = mood === 'feast' ? (place % 2 ? 'drink' : 'eat') : mood
        if (hero) new Guest(String(hero), x, y, size).join(behind_g, before_g).play(clip)
      }
    })
  }

  serve(dishes: readonly TableDish[]): void {
    this.when_ready(() => {
      this.far_g.removeChildren()
      this.near_g.removeChildren()
      for (const data of dishes) {
        const [x = 0, y = 0] = PLACES[data.plate_id - 1] ?? []
        const group = FAR.includes(data.plate_id) ? this.far_g : this.near_g
        group.addChild(Object.assign(new ZXSYFoodRender(), { x, y, data }))
      }
    })
  }
}
