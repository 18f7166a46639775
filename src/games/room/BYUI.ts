import { chance } from '#core/chance'
import { daynight } from '#core/config/daynight'
import { unit_type } from '#core/names/activity'
import { OZ_MARK } from '#core/names/common'
import type { Award } from '#core/names/messages/fields'
import { OZ_NETS } from '#core/names/nets'
import { NetLoader } from '#core/net/NetLoader'
import { Tools } from '#core/tools/Tools'
import { state_changed } from '#core/views/changed'
import type { DisplayNode } from '#engine/display/DisplayNode'
import { back_to_front, type Place, path_of } from '#engine/display/depth'
import type { Group } from '#engine/display/Group'
import type { TouchEvent } from '#engine/display/TouchEvent'
import { Animation } from '#engine/motion/Animation'
import { Picture } from '#engine/pictures/Picture'
import { widget } from '#ui/base/view'
import type { Draft } from '../state/villa/Draft'
import {
  cells_of,
  hangs,
  is_paper,
  lies,
  type Piece,
  piece_of,
  read_layout,
  SIDE,
  type Unit,
} from '../state/villa/layout'
import { BYUIMap, type Spot } from '../state/villa/map'
import { feet_at, floor_cell, get_pos, is_on, on_floor, on_wall, wall_cell } from '../state/villa/spots'
import { BYRoleUI } from './BYRoleUI'
import skin from './BYUI.skin.xml'
import { FLIGHT, MagpieUI } from './MagpieUI'
import { form_of, paper_picture } from './pictures'
import { blown_in, RubbishUI } from './RubbishUI'
import { UNITUI } from './UNITUI'

/** How large the villa is shown: all of it, half of it, or a corner. */
const SCALES = [0.65, 1, 1.5]
/** From the back corner to what is seen in the middle of the screen. */
const CENTRE = 159
/** Higher than that by so much: when only a part is seen, and while she furnishes. */
const RAISED = 40
const OVER_SHEET = 130
/** Of the house beyond the screen's edge, so much can be pulled in. */
const EDGE = 60
const HOUSE = { width: 1080, height: 800 }

const ZOOM = 260
/** Two fingers have spread or closed by so many pixels. */
const PINCH = 60
/** Near the edges a piece in hand pulls the house along. */
const MARGIN = 90

/** ms for each pixel of her way; between two strolls; and until she has gone or come. */
const PACE = 20
const REST = 2400
/** The chance that she skips on her way to the next cell. */
const SKIPS = 0.3
const FADE = 240
/** What she does on a bed. */
const LIES = 2
/** ms until it is plain that the server has not heard. */
const PATIENCE = 12_000

/** What a lamp lights for each cell around it. */
const LIGHT = { width: 85, height: 42.5 }

/** Who sits or lies thinks of something now and then: ms, and where that is seen from her seat. */
const THOUGHT = { every: 4000, stays: 1500, x: 16, y: -150 }

/** Over the roof, from the back corner. */
const PERCHES = [
  [-330, -150],
  [90, -290],
  [330, -130],
  [-120, -270],
] as const

interface Point {
  x: number
  y: number
}

/** Who hears what she does with furniture. */
interface Host {
  /** She has taken something up. */
  changed(): void
  /** What she has in her hand is over another cell. */
  moved(): void
}

/** The villa as it stands: to live in, to furnish, or only to look at. */
export class BYUI extends widget(skin) {
  private written: string | undefined
  private map = new BYUIMap()
  private pieces = new Map<Unit, UNITUI>()
  private draft: Draft | undefined
  private host: Host | undefined

  /** Who lives here: on which cell, and on which piece. */
  private readonly she = new BYRoleUI()
  private cell: Spot | undefined
  private path: Place = path_of(1, 1)
  private seat: UNITUI | undefined
  private timer = 0

  /** Hears how close she has come, by buttons or fingers: 0 is the whole house. */
  on_zoom: (level: number) => void = () => {}
  private level = 0
  private readonly view_at = { scale: SCALES[0] ?? 1, x: 0, y: 0 }
  private readonly fingers = new Map<number, Point>()
  private moved = false
  private spread = 0
  /** From the finger to the piece in hand. */
  private grip: Point | undefined

  override pre_init(): void {
    this.oz_evter(this, 'touchBegin', this.touched)
    this.oz_evter(this, 'touchMove', this.dragged)
    this.oz_evter(this, 'touchEnd', this.let_go)
    this.oz_evter(this, 'touchReleaseOutside', this.let_go)
    this.oz_evter(this, 'touchTap', this.tapped)
    this.oz_interval(this.think, this, THOUGHT.every)
    this.fit()
  }

  /** Behind other things: it takes no touches, and shows all of the house. */
  use_mainscreen_mode(): void {
    this.touchEnabled = this.touchChildren = false
  }

  /** A furnished villa, in which nobody is yet. The same one again changes nothing. */
  set_data(layout = ''): void {
    if (layout === this.written && !this.draft) return
    this.written = layout
    this.draft = undefined
    this.when_ready(() => {
      this.empty()
      this.show(read_layout(layout))
      this.fit()
    })
  }

  /** She furnishes: what she changes there is seen at once. */
  furnish(draft: Draft, host: Host): void {
    this.draft = draft
    this.host = host
    this.when_ready(() => {
      this.empty()
      this.show(draft.shown)
      this.fit()
    })
  }

  role_walk(): void {
    this.when_ready(() => {
      const cell = this.map.get_random_cell()
      if (!this.cell && cell) this.arrive(cell)
    })
  }

  /** 0 is the whole house. */
  zoom(level: number): void {
    this.level = Math.max(0, Math.min(level, SCALES.length - 1))
    const scale = SCALES[this.level] ?? 1
    const before = this.view_at.scale
    this.oz_remove_tween(this.view_at)
    const to = this.within(scale, { x: (this.view_at.x * scale) / before, y: (this.view_at.y * scale) / before })
    this.oz_tween(this.view_at, { onChange: this.fit, onChangeObj: this }).to({ scale, ...to }, ZOOM, 'both')
    this.on_zoom(this.level)
  }

  get zoomed(): number {
    return this.level
  }

  /** So many leaves and cobwebs. Those that lie there already stay where they are. */
  litter(count: number): void {
    this.when_ready(() => {
      const { litter_g } = this
      while (litter_g.numChildren > count) {
        const swept = litter_g.children.findIndex((piece) => !piece.touchEnabled)
        litter_g.removeChildAt(Math.max(0, swept))
      }
      while (litter_g.numChildren < count) {
        const others = litter_g.children.flatMap((each) => (each instanceof RubbishUI ? each.litter : []))
        const piece = litter_g.addChild(new RubbishUI(blown_in(this.map, others)))
        this.oz_evter(piece, 'touchTap', (event: TouchEvent) => {
          event.stopNow()
          this.sweep(piece)
        })
      }
    })
  }

  /** A magpie for each kind of gift. */
  gifts(gifts: readonly Award[]): void {
    this.when_ready(() => {
      const { birds_g } = this
      const name_of = ({ type, id }: Award) => `gift${type}_${id}`
      for (const bird of [...birds_g.children])
        if (!gifts.some((gift) => name_of(gift) === bird.name) && bird.touchEnabled) bird.removeSelf()
      for (const [place, gift] of gifts.entries()) {
        const there = birds_g.getChildByName(name_of(gift))
        if (there instanceof MagpieUI) there.show(gift)
        else this.perch(gift, place, name_of(gift))
      }
    })
  }

  private perch(gift: Award, place: number, name: string): void {
    const [x = 0, y = 0] = PERCHES[place % PERCHES.length] ?? []
    const bird = this.birds_g.addChild(Object.assign(new MagpieUI(gift), { name, x, y }))
    this.oz_evter(bird, 'touchTap', (event: TouchEvent) => {
      event.stopNow()
      bird.fly()
      const param = { t: OZ_NETS.CS_BIEYUAN_GATHER, flag: 0, type: gift.type, id: gift.id }
      // Without an answer the gift still waits: another magpie comes with it once this one has gone.
      const cb = () => this.oz_time(state_changed, this, FLIGHT)
      NetLoader.GET_OZ_LOADER({ type: 'net', param, cb })
    })
  }

  /** What is done in the villa, and not while she furnishes. */
  private show_life(): void {
    const { litter_g, birds_g, she, draft } = this
    for (const node of [litter_g, birds_g, she]) node.visible = !draft
  }

  private sweep(piece: DisplayNode): void {
    piece.touchEnabled = false
    this.oz_tween(piece).to({ alpha: 0 }, FADE)
    Tools.cs_data({ t: OZ_NETS.CS_BY_CLEAN, ...(OZ_MARK.IN_GUIDE && { in_guide: 1 }) })
    // Without an answer it still lies there.
    this.oz_time(() => Object.assign(piece, { alpha: 1, touchEnabled: true }), this, PATIENCE)
  }

  // What stands there

  private show(units: readonly Unit[]): void {
    const held = this.draft?.held
    const before = this.pieces
    const hour = daynight.get_time_wish()
    this.map = this.draft?.map ?? new BYUIMap(units)
    this.pieces = new Map()
    this.wall_p.source = paper_picture(units, unit_type.qiangzhi, hour)
    this.floor_p.source = paper_picture(units, unit_type.diban, hour)
    for (const unit of units) {
      const ui = before.get(unit) ?? this.make_piece(unit)
      before.delete(unit)
      if (!ui) continue
      const group = unit === held ? this.hand_g : this.group_of(ui)
      if (ui.parent !== group) group.addChild(ui)
      ui.place(unit, unit === held, hour)
      this.pieces.set(unit, ui)
    }
    for (const ui of before.values()) ui.removeSelf()
    this.draw_light(hour)
    this.draw_cells()
    this.draw_held()
    this.show_life()
    this.check_index()
  }

  private make_piece({ id }: Unit): UNITUI | undefined {
    const piece = piece_of(id)
    return piece && !is_paper(piece) ? new UNITUI(piece, form_of(piece)) : undefined
  }

  private group_of({ piece }: UNITUI) {
    if (hangs(piece)) return this.hung_g
    return lies(piece) ? this.rugs_g : this.stand_g
  }

  /** At night lamps light the floor around them. */
  private draw_light(hour: string): void {
    this.light_g.removeChildren()
    if (!hour.includes('night')) return
    for (const [unit, { form }] of this.pieces) {
      if (!form.light) continue
      const [x, y] = feet_at(unit)
      const inside = Math.min(unit.x, unit.y, SIDE + 1 - unit.x, SIDE + 1 - unit.y)
      const around = Math.min(form.light, inside)
      const width = LIGHT.width * around
      const height = LIGHT.height * around
      this.light_g.addChild(
        Object.assign(new Picture('lamplight_png'), { width, height, x: x - width / 2, y: y - height / 2 }),
      )
    }
  }

  /** While she furnishes: the cells, and which of them are taken. */
  private draw_cells(): void {
    const { cells_g, draft } = this
    cells_g.removeChildren()
    if (!draft) return
    cells_g.addChild(Object.assign(new Picture('floorcells_png'), { x: -540 }))
    for (const [unit, { piece }] of this.pieces)
      if (unit !== draft.held && !hangs(piece) && !lies(piece)) add_tiles(cells_g, piece, unit, 'taken')
  }

  /** The piece in her hand over the cells that it would take. */
  private draw_held(): void {
    const { hand_g, draft } = this
    const held = draft?.held
    const ui = held && this.pieces.get(held)
    hand_g.removeChildren()
    if (!held || !ui) return
    add_tiles(hand_g, ui.piece, held, draft.blocked ? 'blocked' : 'free')
    ui.place(held, true, daynight.get_time_wish())
    hand_g.addChild(ui)
  }

  /** Who is nearer is drawn over who is farther away, wherever she walks. */
  private check_index(): void {
    const { stand_g, she } = this
    const standing = [...this.pieces].flatMap(([unit, ui]) =>
      ui.parent === stand_g ? { ...cells_of(ui.piece, unit), node: ui as DisplayNode } : [],
    )
    const all = she.parent === stand_g ? [...standing, { ...this.path, node: she as DisplayNode }] : standing
    for (const [place, { node }] of back_to_front(all).entries()) stand_g.setChildIndex(node, place)
  }

  // Who lives there

  private arrive(cell: Spot): void {
    const [x, y] = feet_at(cell)
    this.cell = cell
    this.path = path_of(cell.x, cell.y)
    this.stand_g.addChild(Object.assign(this.she, { x, y, alpha: 0 }))
    this.she.play_ani('stand')
    this.check_index()
    this.oz_tween(this.she).to({ alpha: 1 }, FADE)
    this.rest()
  }

  private rest(): void {
    this.oz_remove_time(this.timer)
    this.timer = this.oz_time(this.stroll, this, REST + chance.below(REST))
  }

  private stroll(): void {
    if (!this.cell || this.seat || this.draft) return
    this.walk(this.map.get_steps(this.cell))
  }

  private walk([to, ...further]: Spot[]): void {
    const from = this.cell
    if (!to || !from) {
      this.she.play_ani('stand')
      this.rest()
      return
    }
    const dx = to.x - from.x
    const dy = to.y - from.y
    const [x, y] = feet_at(to)
    this.cell = to
    this.path = path_of(to.x, to.y, dx, dy)
    this.check_index()
    this.she.face(dx < 0 || dy > 0)
    this.she.play_ani('walk')
    const time = Math.hypot(x - this.she.x, y - this.she.y) * PACE
    const mood = chance.next()
    if (mood < SKIPS) this.timer = this.oz_time(() => this.she.play_ani('walk_1'), this, 2 * mood * time)
    this.oz_tween(this.she)
      .to({ x, y }, time)
      .call(() => this.walk(further))
  }

  /** She leaves where she is, and then is there. */
  private go_then(there: () => void): void {
    this.oz_remove_time(this.timer)
    this.oz_remove_tween(this.she)
    this.oz_tween(this.she)
      .to({ alpha: 0 }, FADE)
      .call(() => {
        this.seat?.seat()
        this.seat = undefined
        there()
      })
  }

  private flash(cell: Spot): void {
    if (on_floor(cell) && !this.map.get_cell(cell.x, cell.y)) this.go_then(() => this.arrive(cell))
  }

  /** Nobody is there until she comes again. */
  private empty(): void {
    this.seat?.seat()
    this.seat = undefined
    this.cell = undefined
    this.oz_remove_time(this.timer)
    this.oz_remove_tween(this.she)
    this.she.removeSelf()
  }

  /** On a piece that somebody can use. */
  private sit_down(ui: UNITUI): void {
    this.go_then(() => {
      this.seat = ui
      ui.seat(this.she)
      this.she.face(true)
      this.she.play_ani(ui.piece.interaction === LIES ? 'sleep' : 'sit')
      this.oz_tween(this.she).to({ alpha: 1 }, FADE)
    })
  }

  private think(): void {
    const { seat, mood_g } = this
    const mood = Number(chance.pick(String(seat?.piece.interaction_emoji ?? '').split('|')))
    if (!seat || !mood) return
    const [x, y] = seat.form.seat
    const bubble = Object.assign(new Picture('bubble_png'), { width: 84, height: 84, x: -18, y: -62 })
    const face = Object.assign(new Animation(`face_${mood}`), { x: 24, y: -26 }).play()
    mood_g.removeChildren()
    mood_g.addChild(bubble)
    mood_g.addChild(face)
    mood_g.x = seat.x + x * seat.scaleX + THOUGHT.x
    mood_g.y = seat.y + y + THOUGHT.y
    this.oz_time(() => mood_g.removeChildren(), this, THOUGHT.stays)
  }

  // Fingers

  private touched({ touchId, stageX, stageY }: TouchEvent): void {
    if (!this.fingers.size) this.moved = false
    this.fingers.set(touchId, { x: stageX, y: stageY })
    this.spread = this.gap
    this.grip = undefined
  }

  private let_go({ touchId }: TouchEvent): void {
    this.fingers.delete(touchId)
    this.grip = undefined
  }

  private get gap(): number {
    const [a, b] = Array.from(this.fingers.values())
    return a && b ? Math.hypot(a.x - b.x, a.y - b.y) : 0
  }

  private dragged({ touchId, stageX, stageY }: TouchEvent): void {
    const finger = this.fingers.get(touchId)
    if (!finger) return
    const dx = stageX - finger.x
    const dy = stageY - finger.y
    this.moved = true
    this.fingers.set(touchId, { x: stageX, y: stageY })
    if (this.fingers.size > 1) this.pinch()
    else if (this.draft?.held) this.carry(finger, { x: stageX, y: stageY })
    else this.slide(dx, dy)
  }

  /** One step closer or farther for each spreading or closing. */
  private pinch(): void {
    const change = this.gap - this.spread
    if (!this.spread || Math.abs(change) < PINCH) return
    this.spread = 0
    this.zoom(this.level + Math.sign(change))
  }

  private slide(dx: number, dy: number): void {
    if (!this.level) return
    Object.assign(this.view_at, this.within(this.view_at.scale, { x: this.view_at.x + dx, y: this.view_at.y + dy }))
    this.fit()
  }

  /** The piece in her hand follows the finger, wherever that has come down. */
  private carry(from: Point, to: Point): void {
    const { draft } = this
    const ui = draft?.held && this.pieces.get(draft.held)
    if (!draft?.held || !ui) return
    const wall = hangs(ui.piece)
    const start = this.map_g.toLocal(from.x, from.y)
    const [x, y] = get_pos(draft.held, wall ? (draft.held.flip ? 'left' : 'right') : undefined)
    this.grip ??= { x: x - start.x, y: y - start.y }
    this.pull(from, to)
    const finger = this.map_g.toLocal(to.x, to.y)
    const px = finger.x + this.grip.x
    const py = finger.y + this.grip.y
    if (!draft.move(wall ? wall_cell(px, py - 1) : floor_cell(px, py + 15))) return
    this.draw_held()
    this.host?.moved()
  }

  /** Near an edge the house moves on below her hand. */
  private pull(from: Point, to: Point): void {
    const past = (change: number, at: number, size: number): number =>
      (change > 0 && at > size - MARGIN) || (change < 0 && at < MARGIN) ? -change : 0
    const dx = past(to.x - from.x, to.x, this.width)
    const dy = past(to.y - from.y, to.y, this.height)
    if (dx || dy) this.slide(dx, dy)
  }

  private tapped({ stageX, stageY }: TouchEvent): void {
    if (this.moved) return
    const { x, y } = this.map_g.toLocal(stageX, stageY)
    const unit = this.unit_at(x, y)
    const ui = unit && this.pieces.get(unit)
    if (this.draft) this.take_up(unit, { x, y })
    else if (ui?.piece.interaction && ui !== this.seat) this.sit_down(ui)
    else if (!ui || ui.parent !== this.stand_g) this.flash(floor_cell(x, y))
  }

  /** With something in hand, that goes where she taps. */
  private take_up(unit: Unit | undefined, { x, y }: Point): void {
    const { draft } = this
    if (!draft) return
    if (draft.held) draft.move(hangs_now(draft.held) ? wall_cell(x, y) : floor_cell(x, y))
    else if (unit) draft.pick(unit)
    else return
    this.show(draft.shown)
    this.host?.changed()
  }

  /** What she sees at that point: furniture before rugs, and the nearest of it. */
  private unit_at(x: number, y: number): Unit | undefined {
    const found = (nodes: readonly DisplayNode[], hit: (unit: Unit, ui: UNITUI) => boolean) =>
      [...nodes].reverse().flatMap((node) => {
        const entry = [...this.pieces].find(([unit, ui]) => ui === node && hit(unit, ui))
        return entry ? entry[0] : []
      })[0]
    const cell = wall_cell(x, y)
    const covers = ({ x: left, y: low, x0, y0 }: Place, spot: Spot) =>
      spot.x >= left && spot.y >= low && spot.x < left + x0 && spot.y < low + y0
    return (
      found(this.stand_g.children, (unit, ui) => is_on(cells_of(ui.piece, unit), ui.high, x, y)) ??
      (on_wall(cell)
        ? found(this.hung_g.children, (unit, ui) => unit.flip === cell.flip && covers(cells_of(ui.piece, unit), cell))
        : found(this.rugs_g.children, (unit, ui) => covers(cells_of(ui.piece, unit), floor_cell(x, y))))
    )
  }

  // Where it is seen

  private within(scale: number, { x, y }: Point): Point {
    const wide = Math.max(0, (HOUSE.width * scale - this.width) / 2 + EDGE)
    const high = this.level ? (HOUSE.height * scale) / 3 : 0
    return { x: Math.max(-wide, Math.min(x, wide)), y: Math.max(-high, Math.min(y, high)) }
  }

  private fit(): void {
    const { scale, x, y } = this.view_at
    const raised = this.draft ? OVER_SHEET : this.level ? RAISED : 0
    this.map_g.scaleX = scale
    this.map_g.scaleY = scale
    this.map_g.x = this.width / 2 + x
    this.map_g.y = this.height / 2 - CENTRE * scale - raised + y
  }
}

/** One for each cell of the floor or the wall that it covers. */
function add_tiles(group: Group, piece: Piece, unit: Unit, kind: 'taken' | 'free' | 'blocked'): void {
  const { x, y, x0, y0 } = cells_of(piece, unit)
  const wall = hangs(piece) ? (unit.flip ? 'left' : 'right') : undefined
  for (let cell = 0; cell < x0 * y0; cell++) {
    const [left, top] = get_pos({ x: x + (cell % x0), y: y + Math.floor(cell / x0) }, wall)
    const place = wall
      ? { x: unit.flip ? left + 1 : left - 1, y: top - 31, scaleX: unit.flip ? -1 : 1 }
      : { x: left - 31, y: top - 1 }
    group.addChild(Object.assign(new Picture(`${wall ? 'wallcell' : 'cell'}-${kind}_png`), place))
  }
}

function hangs_now({ id }: Unit): boolean {
  const piece = piece_of(id)
  return !!piece && hangs(piece)
}
