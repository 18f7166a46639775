import { Lang } from '#core/tables/Lang'
import { Group } from '#engine/display/Group'
import type { Point } from '#engine/display/layout'
import type { TouchEvent } from '#engine/display/TouchEvent'
import { Picture } from '#engine/pictures/Picture'
import { Label } from '#engine/text/Label'
import { widget } from '#ui/base/view'
import { styled } from '#ui/theme/styled'
import type { CityUnit } from '../state/cities/units'
import skin from './Acty540MapUI.skin.xml'
import { house_picture } from './city_pictures'

const MAP = { width: 1200, height: 1260 }
/** The map's own points begin that far below its picture's upper edge, and count from its foot. */
const TOP = 40
const FOOT = 1180
/** A house is drawn around the middle of its lot. */
const HOUSE = { width: 280, height: 300, x: 140, y: 230, size: 1.28 }
/** Seen whole a city is no larger than this; nearer it comes in two steps. */
const WHOLE = 0.6
const NEARER = [0.8, 1]
const ZOOM = 300
const PAN = 500
/** An old house folds down and the new one unfolds, in ms. */
const FOLD = 120
const UNFOLD = 240
const HOP = 8

/** Farther lots are drawn first. */
const from_behind = (one: CityUnit, other: CityUnit): number =>
  Math.trunc(other.y + other.area) - Math.trunc(one.y + one.area) || one.x - other.x

/** A city with its buildings. Fingers move it, two of them bring it nearer. */
export class Acty540MapUI extends widget(skin) {
  /** She has tapped a building or a lot. */
  on_tap: ((unit: CityUnit) => void) | undefined
  /** So much of the upper edge lies below other things. */
  covered = 0

  private units: readonly CityUnit[] = []
  private readonly near = { scale: WHOLE }
  private readonly fingers = new Map<number, Point>()
  private spread = 0

  override pre_init(): void {
    this.oz_evter(this, 'touchBegin', this.press)
    this.oz_evter(this, 'touchMove', this.drag)
    for (const type of ['touchEnd', 'touchReleaseOutside'] as const) this.oz_evter(this, type, this.release)
  }

  /** What does not change is not drawn anew. */
  set_data(units: readonly CityUnit[]): void {
    this.when_ready(() => {
      const [first] = units
      const before = new Map(this.units.map((unit) => [unit.id, JSON.stringify(unit)]))
      const is_new = first?.map_id !== this.units[0]?.map_id
      this.units = units
      if (is_new) {
        this.map_p.source = `acty540_map${first?.map_id ?? 1}_png`
        this.ui_g.removeChildren()
        for (const unit of [...units].sort(from_behind)) this.ui_g.addChild(this.raise(unit))
        this.zoom_to(this.smallest)
        return
      }
      for (const unit of units) if (before.get(unit.id) !== JSON.stringify(unit)) this.replace(unit)
    })
  }

  private replace(unit: CityUnit): void {
    const old = this.ui_g.getChildByName(`build${unit.id}`)
    if (!old) return
    const place = this.ui_g.getChildIndex(old)
    old.removeSelf()
    this.ui_g.addChildAt(this.raise(unit), place)
  }

  private raise(unit: CityUnit): Group {
    const house = Object.assign(new Group(), { name: `build${unit.id}`, x: unit.x, y: TOP + FOOT - unit.y })
    const { width, height, x, y, size } = HOUSE
    const picture = Object.assign(new Picture(house_picture(unit)), {
      name: 'house',
      width,
      height,
      anchorX: x,
      anchorY: y,
      scaleX: size,
      scaleY: size,
    })
    house.addChild(picture)
    if (unit.lv) house.addChild(plate(`${unit.lv}${Lang.ji}`))
    else if (this.on_tap)
      house.addChild(Object.assign(new Picture('button-plus_png'), { width: 84, height: 84, x: -42, y: -92 }))
    this.oz_evter(house, 'touchTap', () => this.on_tap?.(unit))
    return house
  }

  private house(id: number): Picture | undefined {
    return this.ui_g.getChildByName(`build${id}`)?.getChildByName('house') as Picture | undefined
  }

  /** The old house folds down, the new one unfolds. */
  rebuild(unit: CityUnit): void {
    const old = this.house(unit.id)
    if (!old) return
    this.oz_tween(old)
      .to({ scaleY: 0 }, FOLD, 'in')
      .call(() => {
        this.set_data(this.units.map((each) => (each.id === unit.id ? unit : each)))
        const house = this.house(unit.id)
        if (!house) return
        house.scaleY = 0
        this.oz_tween(house).to({ scaleY: HOUSE.size }, UNFOLD, 'backOut')
      })
  }

  /** A building that could grow hops twice. */
  hint(id: number): void {
    const house = this.house(id)
    if (!house) return
    const { y } = house
    const tween = this.oz_tween(house)
    for (let times = 0; times < 2; times++) tween.to({ y: y - HOP }, HOP * 15, 'out').to({ y }, HOP * 15, 'in')
  }

  /** Brings a building into the middle, and goes on. */
  move_to(id: number, then: () => void): void {
    const unit = this.units.find((each) => each.id === id)
    if (!unit) return
    const { window_sco, near } = this
    const at = (value: number, room: number, end: number): number =>
      Math.max(0, Math.min(end, value * near.scale - room / 2))
    const goal = {
      scrollH: at(unit.x, window_sco.width, window_sco.endH),
      scrollV: at(TOP + FOOT - unit.y, window_sco.height, window_sco.endV),
    }
    const far = Math.hypot(goal.scrollH - window_sco.scrollH, goal.scrollV - window_sco.scrollV) > 1
    this.oz_tween(window_sco)
      .to(goal, far ? PAN : 0, 'both')
      .call(then)
  }

  // Nearer and farther

  private get smallest(): number {
    return Math.min(WHOLE, (this.height - this.covered) / FOOT)
  }

  /** One step nearer; from the nearest back to the whole. */
  zoom(): void {
    const next = [this.smallest, ...NEARER].find((scale) => scale > this.near.scale + 0.01) ?? this.smallest
    this.oz_tween(this.near, { onChange: () => this.zoom_to(this.near.scale) }).to({ scale: next }, ZOOM, 'both')
  }

  /** What lies in the middle stays there. */
  private zoom_to(scale: number): void {
    const { window_sco, c_g, city_g, near } = this
    const before = city_g.scaleX || 1
    const middle = {
      x: (window_sco.scrollH + window_sco.width / 2) / before,
      y: (window_sco.scrollV + window_sco.height / 2) / before,
    }
    near.scale = scale
    city_g.scaleX = scale
    city_g.scaleY = scale
    const width = MAP.width * scale
    const height = MAP.height * scale
    c_g.width = Math.max(width, window_sco.width)
    c_g.height = Math.max(height, window_sco.height)
    city_g.x = Math.max(0, (window_sco.width - width) / 2)
    city_g.y = Math.max(0, window_sco.height - height)
    window_sco.scrollH = Math.max(0, Math.min(window_sco.endH, middle.x * scale - window_sco.width / 2))
    window_sco.scrollV = Math.max(0, Math.min(window_sco.endV, middle.y * scale - window_sco.height / 2))
  }

  private press({ touchId, stageX: x, stageY: y }: TouchEvent): void {
    this.fingers.set(touchId, { x, y })
    this.spread = this.apart / this.near.scale
    // Two fingers do not move the city.
    this.window_sco.enabled = this.fingers.size < 2
  }

  private drag({ touchId, stageX: x, stageY: y }: TouchEvent): void {
    if (!this.fingers.has(touchId)) return
    this.fingers.set(touchId, { x, y })
    if (this.fingers.size === 2 && this.spread)
      this.zoom_to(Math.max(this.smallest, Math.min(1, this.apart / this.spread)))
  }

  private release({ touchId }: TouchEvent): void {
    this.fingers.delete(touchId)
    this.window_sco.enabled = this.fingers.size < 2
  }

  private get apart(): number {
    const both = [...this.fingers.values()]
    const across = both.map(({ x }) => x)
    const down = both.map(({ y }) => y)
    return both.length < 2
      ? 0
      : Math.hypot(Math.max(...across) - Math.min(...across), Math.max(...down) - Math.min(...down))
  }
}

/** The level below a house. */
function plate(text: string): Group {
  const plate = Object.assign(new Group(), { x: -62, y: 38, touchEnabled: false, touchChildren: false })
  plate.addChild(Object.assign(new Picture('chip_png'), { width: 124, height: 56 }))
  const label = Object.assign(styled(new Label(), 'number'), { text, size: 36, textColor: 0xe3b45c })
  plate.addChild(Object.assign(label, { x: 62 - label.textWidth / 2, y: 6 }))
  return plate
}
