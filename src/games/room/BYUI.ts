import { daynight } from '#core/config/daynight'
import { unit_type } from '#core/names/activity'
import { OZ_MARK } from '#core/names/common'
import type { Award } from '#core/names/messages/fields'
import { OZ_NETS } from '#core/names/nets'
import { NetLoader } from '#core/net/NetLoader'
import { Tools } from '#core/tools/Tools'
import { state_changed } from '#core/views/changed'
import { app } from '#engine/app'
import type { DisplayNode } from '#engine/display/DisplayNode'
import { back_to_front, type Place } from '#engine/display/depth'
import type { Group } from '#engine/display/Group'
import type { TouchEvent } from '#engine/display/TouchEvent'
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
import skin from './BYUI.skin.xml'
import { Lens, type Point } from './Lens'
import { FLIGHT, MagpieUI } from './MagpieUI'
import { form_of, paper_picture } from './pictures'
import { Resident } from './Resident'
import { blown_in, RubbishUI } from './RubbishUI'
import { UNITUI } from './UNITUI'

/** Two fingers have spread or closed by so many pixels. */
const PINCH = 60

/** ms until a leaf is gone, and until it is plain that the server has not heard. */
const SWEPT = 240
const PATIENCE = 12_000

/** What a lamp lights for each cell around it. */
const LIGHT = { width: 85, height: 42.5 }

/** Over the roof, from the back corner. */
const PERCHES = [
  [-330, -150],
  [90, -290],
  [330, -130],
  [-120, -270],
] as const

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
  /** Which cells are taken. */
  map = new BYUIMap()
  private pieces = new Map<Unit, UNITUI>()
  private draft: Draft | undefined
  private host: Host | undefined

  private readonly she = new Resident(this)
  private readonly lens = new Lens(this)
  /** Hears how close she has come, by buttons or fingers: 0 is the whole house. */
  on_zoom: (level: number) => void = () => {}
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
    this.oz_evter(app.stage, 'resize', () => this.lens.fit())
    this.she.wake()
    this.lens.fit()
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
      this.she.leave()
      this.show(read_layout(layout))
      this.lens.fit()
    })
  }

  /** She furnishes: what she changes there is seen at once. */
  furnish(draft: Draft, host: Host): void {
    this.draft = draft
    this.host = host
    this.when_ready(() => {
      this.she.leave()
      this.show(draft.shown)
      this.lens.fit()
    })
  }

  role_walk(): void {
    this.when_ready(() => {
      const cell = this.map.get_random_cell()
      if (cell && !this.she.is_home) this.she.arrive(cell)
    })
  }

  /** 0 is the whole house. */
  zoom(level: number): void {
    this.lens.zoom(level)
    this.on_zoom(this.lens.level)
  }

  get zoomed(): number {
    return this.lens.level
  }

  get is_furnishing(): boolean {
    return !!this.draft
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
    for (const node of [litter_g, birds_g, she.figure]) node.visible = !draft
  }

  private sweep(piece: DisplayNode): void {
    piece.touchEnabled = false
    this.oz_tween(piece).to({ alpha: 0 }, SWEPT)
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
  check_index(): void {
    const { stand_g, she } = this
    const standing = [...this.pieces].flatMap(([unit, ui]) =>
      ui.parent === stand_g ? { ...cells_of(ui.piece, unit), node: ui as DisplayNode } : [],
    )
    const all =
      she.figure.parent === stand_g ? [...standing, { ...she.path, node: she.figure as DisplayNode }] : standing
    for (const [place, { node }] of back_to_front(all).entries()) stand_g.setChildIndex(node, place)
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
    else this.lens.slide(dx, dy)
  }

  /** One step closer or farther for each spreading or closing. */
  private pinch(): void {
    const change = this.gap - this.spread
    if (!this.spread || Math.abs(change) < PINCH) return
    this.spread = 0
    this.zoom(this.zoomed + Math.sign(change))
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
    this.lens.pull(from, to)
    const finger = this.map_g.toLocal(to.x, to.y)
    const px = finger.x + this.grip.x
    const py = finger.y + this.grip.y
    if (!draft.move(wall ? wall_cell(px, py - 1) : floor_cell(px, py + 15))) return
    this.draw_held()
    this.host?.moved()
  }

  private tapped({ stageX, stageY }: TouchEvent): void {
    if (this.moved) return
    const { x, y } = this.map_g.toLocal(stageX, stageY)
    const unit = this.unit_at(x, y)
    const ui = unit && this.pieces.get(unit)
    if (this.draft) this.take_up(unit, { x, y })
    else if (ui?.piece.interaction && ui !== this.she.seat) this.she.sit_down(ui)
    else if (!ui || ui.parent !== this.stand_g) this.send_to(floor_cell(x, y))
  }

  private send_to(cell: Spot): void {
    if (on_floor(cell) && !this.map.get_cell(cell.x, cell.y)) this.she.move_to(cell)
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
