import { clock } from '#engine/clock'
import type { Group } from '#engine/display/Group'
import { Animation } from '#engine/motion/Animation'
import { Picture } from '#engine/pictures/Picture'
import { ZNHeadRender } from '#palace/common/ZNHeadRender'
import { widget } from '#ui/base/view'
import type { Starter } from '../state/stables/Race'
import { CHEERED, CHEERS, COURSE, metres_at } from '../state/stables/rules'
import { HorseComponent } from './HorseComponent'
import skin from './HorseRaceTrack.skin.xml'
import { HorseTagUI } from './HorseTagUI'
import { mounted } from './riders'

/** Pixels for each metre. */
const SCALE = 2.1
const STRIP = 720
const STRIPS = 3
/** The hills pass more slowly. */
const FAR = 0.3

/** Where her horse runs, and how far the others can be from it on the screen, however far they are. */
const HERS = 320
const REACH = 250
const GAP = 900

const LANE = 160
const HOOVES = 0.82
const SIZE = 0.74
/** In the order of the runners: hers is in the middle. */
const LANES = [0, 2, 1]
const OWN = 2

/** Before a race her horse stands alone, and is larger. */
const ALONE = { x: 360, y: 250, size: 1 }
const CROWD = 0.68
/** The last share of the course, in which everybody gives all. */
const SPURT = 0.9
const HEADS = { own: 62, others: 42 }

/** What the screen around it shows of her ride. */
export interface Ride {
  seconds: number
  metres: number
  speed: number
  /** Seconds that are left of a cheer. */
  cheered: number
}

interface Lane {
  runner: Starter
  horse: HorseComponent
  tag: HorseTagUI
  head: ZNHeadRender
}

/** Plays a race from the speeds that the server has given: who comes first here has come first there. */
export class HorseRaceTrack extends widget(skin) {
  private lanes: Lane[] = []
  private readonly crowd = new Animation('saimqz2')
  private since = 0
  /** When her horse was cheered, in seconds of the race. */
  private cheers: number[] = []
  private readonly driver = { time: 0 }

  override pre_init(): void {
    const strips = (group: Group, sources: (place: number) => string, height: number) => {
      for (let place = 0; place < STRIPS; place++)
        group.addChild(Object.assign(new Picture(sources(place)), { width: STRIP, height }))
    }
    strips(this.hills_g, (place) => hills(place), 420)
    strips(this.grounds_g, (place) => grounds(place), 400)
    strips(this.runway_g, () => 'runway-3_png', 536)
    this.crowd.scaleX = CROWD
    this.crowd.scaleY = CROWD
    this.crowd.visible = false
    this.oz_evter(this.crowd, 'complete', () => this.crowd.play('chagntai'))
    this.crowd_g.addChild(this.crowd.play('chagntai'))
    this.roll(0)
  }

  /** Before a race: who will ride, or nobody. */
  rest(rider?: Starter['racer']): void {
    this.when_ready(() => {
      this.clear()
      this.roll(0)
      if (rider) this.horses_g.addChild(Object.assign(new HorseComponent(mounted(rider), ALONE.size), ALONE))
    })
  }

  /** They stand at the start. */
  line_up(runners: readonly Starter[]): void {
    this.clear()
    this.roll(0)
    this.crowd.visible = this.bar_g.visible = true
    this.lanes = runners.map((runner, place) => {
      const lane = LANES[place] ?? 0
      const y = LANE * (lane + HOOVES)
      const horse = Object.assign(new HorseComponent(mounted(runner.racer), SIZE), { x: HERS, y })
      const tag = Object.assign(new HorseTagUI(), { x: 4, y: LANE * lane + 8 })
      const size = place === OWN ? HEADS.own : HEADS.others
      const head = Object.assign(new ZNHeadRender(), { scaleX: size / 100, scaleY: size / 100, data: runner.racer })
      return { runner, horse, tag, head }
    })
    for (const { horse, tag } of this.lanes.toSorted((a, b) => a.horse.y - b.horse.y)) {
      this.horses_g.addChild(horse)
      this.tags_g.addChild(tag)
    }
    for (const { head } of this.lanes) this.heads_g.addChild(head)
    for (const mark of CHEERS)
      this.drums_g.addChild(
        Object.assign(new Picture('thing-drum_png'), { width: 40, height: 40, x: this.along(mark) - 20, y: 22 }),
      )
    this.draw(0)
  }

  /** `told` hears of each frame, `done` once when her horse has reached the finish. */
  run(told: (ride: Ride) => void, done: () => void): void {
    this.since = clock.now()
    this.cheers = []
    const longest = (1000 * COURSE) / this.own_speed
    const step = () => {
      const ride = this.draw((clock.now() - this.since) / 1000)
      told(ride)
      if (ride.metres < COURSE) return
      this.oz_remove_tween(this.driver)
      this.arrive()
      done()
    }
    this.driver.time = 0
    this.oz_tween(this.driver, { onChange: step, onChangeObj: this }).to({ time: 1 }, longest + 1000)
  }

  /** From now on her horse is faster for a while. */
  cheer(): void {
    this.cheers.push((clock.now() - this.since) / 1000)
    this.crowd.play('huanhu', 1)
  }

  private get own_speed(): number {
    return this.lanes[OWN]?.runner.speed ?? 1
  }

  private draw(seconds: number): Ride {
    const last = this.cheers.at(-1)
    const cheered = last === undefined ? 0 : Math.max(0, last + CHEERED - seconds)
    const metres = Math.min(COURSE, metres_at(this.own_speed, seconds, this.cheers))
    const speed = Math.round(this.own_speed * (cheered ? 1.2 : 1))
    this.roll(metres)
    for (const [place, { runner, horse, tag, head }] of this.lanes.entries()) {
      const own = place === OWN
      const ridden = own ? metres : Math.min(COURSE, metres_at(runner.speed, seconds))
      const now = own ? speed : Math.round(runner.speed)
      const spurts = ridden > SPURT * COURSE || (own && cheered > 0)
      horse.x = HERS + REACH * Math.tanh((ridden - metres) / GAP)
      if (seconds) horse.go(spurts ? 'spurt' : 'gallop', now)
      if (own) horse.blow(cheered && speed)
      tag.set_data(runner, cheered ? `${now}m/s` : runner.name, own)
      head.x = this.along(ridden) - head.scaleX * 50
      head.y = own ? 15 : 8 + 17 * place * 2
    }
    this.bar.value = (100 * metres) / COURSE
    return { seconds, metres, speed, cheered }
  }

  /** The winner rears; who is behind comes in at a walk. */
  private arrive(): void {
    const [own] = this.lanes.slice(OWN)
    const first = this.lanes.every(({ horse }) => horse === own?.horse || horse.x < HERS)
    for (const { horse } of this.lanes) horse.go(horse.x < HERS ? 'walk' : 'stand')
    own?.horse.go(first ? 'rear' : 'stand')
    own?.horse.blow(0)
    this.crowd.play('huanhu')
  }

  private along(metres: number): number {
    return 44 + ((this.bar_g.width - 120) * metres) / COURSE
  }

  /** The ground passes below her horse. */
  private roll(metres: number): void {
    const way = metres * SCALE
    place_strips(this.hills_g, way * FAR, hills)
    place_strips(this.grounds_g, way, grounds)
    place_strips(this.runway_g, way)
    this.end_bg.x = HERS + (COURSE - metres) * SCALE - 100
    this.end_bg.visible = this.end_bg.x < STRIP
  }

  private clear(): void {
    this.oz_remove_tween(this.driver)
    this.lanes = []
    for (const group of [this.horses_g, this.tags_g, this.heads_g, this.drums_g]) group.removeChildren()
    this.crowd.visible = this.bar_g.visible = false
  }
}

const hills = (place: number): string => `h_r_sky${1 + (place % 2)}_png`
/** The stables are left behind; stands and meadow follow by turns. */
const grounds = (place: number): string => `smbg${place ? 3 - (place % 2) : 1}_png`

function place_strips(group: Group, way: number, source?: (place: number) => string): void {
  const first = Math.floor(way / STRIP)
  for (let place = first; place < first + STRIPS; place++) {
    const strip = group.children[place % STRIPS]
    if (!(strip instanceof Picture)) continue
    strip.x = place * STRIP - way
    if (source) strip.source = source(place)
  }
}
