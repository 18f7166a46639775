import { RoleXX } from '#battle/common/RoleXX'
import { widget } from '#ui/base/view'
import { PotRender, type ShownPot } from './PotRender'
import skin from './StoveUI.skin.xml'

/** Holes of the stoves: their places from the left, and how high they lie. */
const HOLES = [128, 360, 592]
const HEIGHTS = [600, 938]
/** Where people stand behind the stove, and how tall they are. */
const FEET = 642
const WIDE = 300
const TALL = 350

interface Kitchen {
  night?: boolean
  /** Heroes who stand behind the stove. */
  people: readonly number[]
  pots: readonly ShownPot[]
}

export class StoveUI extends widget(skin) {
  private present_people = ''
  /** By their numbers. */
  private readonly pots = new Map<number, PotRender>()

  set_data({ night, people, pots }: Kitchen): void {
    this.when_ready(() => {
      this.wall_p.source = night ? 'feast-kitchen_jpg?time:night' : 'feast-kitchen_jpg'
      this.place_people(people)
      for (const [place, pot] of pots.entries()) this.place_pot(pot, place)
    })
  }

  private place_people(people: readonly number[]): void {
    if (this.present_people === String(people)) return
    this.present_people = String(people)
    this.people_g.removeChildren()
    for (const [place, mid] of people.entries()) {
      const x = 360 + (place - (people.length - 1) / 2) * 220
      const figure = Object.assign(new RoleXX({ mid }), { width: WIDE, height: TALL, x: x - WIDE / 2, y: FEET - TALL })
      this.people_g.addChild(figure)
    }
  }

  /** It goes on with what it does when it comes to another place. */
  private place_pot(data: ShownPot, place: number): void {
    const pot = this.pots.get(data.pot_id) ?? this.pots_g.addChild(new PotRender())
    const x = HOLES[place % HOLES.length] ?? 0
    const y = HEIGHTS[Math.floor(place / HOLES.length)] ?? 0
    this.pots.set(data.pot_id, pot)
    this.pots_g.setChildIndex(pot, place)
    Object.assign(pot, { data, x: x - 110, y: y - 150 })
  }
}
