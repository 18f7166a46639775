import { skill_type } from '#core/battle/enums'
import { pace } from '#core/battle/pace'
import type { Camp, Id } from '#core/battle/record'
import { Lang } from '#core/tables/Lang'
import { Tools } from '#core/tools/Tools'
import type { DisplayNode } from '#engine/display/DisplayNode'
import { Animation } from '#engine/motion/Animation'
import { widget } from '#ui/base/view'
import { DuelsView } from '../contests/DuelsView'
import { DuelView } from '../contests/DuelView'
import { CutInBand } from '../cutins/CutInBand'
import { EnermyItemRender } from '../figure/EnermyItemRender'
import { HeroItemRender } from '../figure/HeroItemRender'
import { size_of } from '../figure/looks'
import type { Banner, CutIn, OrderOf } from '../sim/orders'
import { emptyPicture, type Figure, type Picture } from '../sim/picture'
import { signOf } from '../sim/roles/table'
import { cut_in_ticks, ULTIMATE } from '../state/heralds'
import { place_of } from '../state/places'
import { TICKS } from '../state/script'
import type { BattleFigure, BattleScene, Cue, Point } from '../state/show'
import { Announcement } from './Announcement'
import { AttributeStrip } from './AttributeStrip'
import skin from './FightScene.skin.xml'
import { RINGS } from './Formations'
import { play_effect } from './play_effect'

const WIDTH = 720
/** The background reaches so far beyond the stage, so that a shake shows no edge. */
const MARGIN = 12
/** How far the field is thrown up, tick by tick: by a critical hit, and by a great blow. */
const JOLT = [9, -7, 5, -3, 0]
const QUAKE = [20, 0, 12, 0, 4, 0]
/** The x of the player's barrier. */
const WALL = 300
/** The carpets reach so far beyond the highest feet, and the lowest. */
const HEM = { far: 44, near: 62 }
const ZOOM = 1.3
/** How red the field turns under a great blow: faces stay clear. */
const FLUSH = 0.22
/** From the middle of an announcement up to the strip that goes with it. */
const ABOVE = 127
const WHOLE_FIELD = { x: 0, y: 0, anchorX: 0, anchorY: 0, scaleX: 1, scaleY: 1 }
/** The band of a cut-in: the heads that rise out of it stay below the banner that rests. */
const CUT_IN = 285
/** Ticks of a cut-in before the camera moves. */
const CLOSE_IN = 25

export const SCENE_EFFECTS = ['kzdh', 'zdrchang', 'jiuxiaold_ji', 'zd_wall', ...Object.values(RINGS), 'vs', 'jj']
export const SCENE_PICTURES = ['carpet-own_png', 'carpet-foe_png', 'shadow_png', 'bar-ivory_png', 'bar-blue_png']

/** Backgrounds that effects bring. */
const SCENES: Readonly<Record<string, string>> = {
  sunstage: 'scene-heavens_jpg?time:day',
  moonstage: 'scene-heavens_jpg?time:night',
}
const CHANGED_SCENE = 'scene-peak_jpg?time:night'

function set_time_scale(node: DisplayNode, scale: number): void {
  if (node instanceof Animation) node.timeScale = scale
  else for (const child of node.children) set_time_scale(child, scale)
}

/** Shows cues: hands them to the figures, and plays what belongs to none. */
export class FightScene extends widget(skin) implements BattleScene {
  own: Camp = 1
  voices = true
  private readonly figures = new Map<Id, HeroItemRender>()
  /** What ends each side's barrier. */
  private readonly walls: Partial<Record<Camp, () => void>> = {}
  private background = ''
  /** The camera is on its way to an attacker, or there. */
  private close_up = false

  /** Its height. */
  private tall = 0

  override pre_init(): void {
    this.oz_fit((height) => {
      this.tall = height
    })
  }

  /** An empty field before this background, for whoever leads that side. */
  open(background: string, { voices = true, own = 1 }: { voices?: boolean; own?: Camp } = {}): void {
    this.background = background
    this.voices = voices
    this.own = own
    this.formations.own = own
    this.when_ready(() => this.sync(emptyPicture()))
  }

  /** Everybody who stands on the field, as she is seen now. */
  get cast(): Picture['figures'] {
    return Object.fromEntries([...this.figures].map(([id, { shown }]) => [id, shown]))
  }

  /** Ends all that moves, and shows this at once, on a stage of any height. */
  sync({ figures, barriers, scene }: Picture): void {
    // On a stage that is higher than the game's column the margins would be seen.
    this.clip = { x: 0, y: 0, width: WIDTH, height: this.tall }
    this.bg_p.y = this.tall + MARGIN - this.bg_p.height
    this.lay_carpets()
    for (const layer of [this.role_g, this.backefs_g, this.efs_g, this.ef_g, this.bigef_g]) layer.removeChildren()
    this.figures.clear()
    this.banners.clear()
    this.formations.clear()
    this.oz_remove_tween(this.fight_g)
    this.oz_remove_tween(this.dark_r)
    Object.assign(this.fight_g, WHOLE_FIELD)
    this.dark_r.alpha = 0
    this.oz_remove_tween(this.xuehong)
    this.xuehong.alpha = 0
    this.close_up = false
    this.scene_change(scene)
    for (const figure of Object.values(figures)) this.place(figure)
    for (const camp of [1, 2] as const) if (barriers[camp]) this.show_barrier({ camp, change: 'up' })
  }

  play(order: Cue['order']): void {
    if (order.kind === 'enter') this.place(order.figure).play(order)
    else if (order.kind === 'attack') this.figures.get(order.id)?.attack(order)
    else if ('id' in order) this.figures.get(order.id)?.play(order)

    if (order.kind === 'figure' && order.op === 'look' && order.key === 'egg') this.show_attr(Lang.battle_egg)
    if (order.kind === 'leave' || (order.kind === 'die' && !order.stays)) this.figures.delete(order.id)
    if (order.kind === 'die' && order.last) this.set_last()
    else if (order.kind === 'attack') this.clear_big_end()
    else if (order.kind === 'wave') this.clear_sides(order.basic)
    else if (order.kind === 'opening') this.ruchang_start(order.wave, order.wave_max)
    else if (order.kind === 'announce') this.announce(Lang.battle_parts[order.title], 'zdrchang')
    else if (order.kind === 'banner') this.add_skill(order.banner)
    else if (order.kind === 'cutin') this.cut_in(order.cutin)
    else if (order.kind === 'contest') this.hold_contests(order)
    else if (order.kind === 'barrier') this.show_barrier(order)
    else if (order.kind === 'scene') this.scene_change(order.scene)
    else if (order.kind === 'result') this.cheer(order.result === 1 ? 1 : 2)
  }

  figure(id: Id): HeroItemRender | undefined {
    return this.figures.get(id)
  }

  middle(camp: Camp): Point {
    const { y, height } = place_of({ id: 1, pos_id: 4 }, this.tall)
    return { x: camp === 1 ? WIDTH / 4 : (3 * WIDTH) / 4, y: y - height / 2 }
  }

  reset_ceng(): void {
    const sorted = this.role_g.children.toSorted((one, other) => one.y - other.y)
    for (const [index, figure] of sorted.entries()) this.role_g.setChildIndex(figure, index)
  }

  hush(speaker: BattleFigure): void {
    for (const figure of this.figures.values()) if (figure !== speaker) figure.hush()
  }

  shake(hong = false): void {
    if (hong) {
      this.oz_remove_tween(this.xuehong)
      this.oz_tween(this.xuehong).set({ alpha: FLUSH }).wait(pace.ms(6)).to({ alpha: 0 }, pace.ms(2))
    }
    const shake = this.oz_tween(this.fight_g)
    for (const anchorY of hong ? QUAKE : JOLT) shake.to({ anchorY, anchorX: -anchorY / 2 }, pace.ms(1))
  }

  /** Says in a strip what has become stronger. */
  show_attr(text: string): void {
    this.ef_g.addChild(Object.assign(new AttributeStrip(text), { y: this.tall * 0.23 - ABOVE }))
  }

  /** What moves takes the speed that is set now. */
  set_speed(): void {
    set_time_scale(this, pace.speed)
  }

  private lay_carpets(): void {
    const feet = (pos_id: number): number => place_of({ id: 1, pos_id }, this.tall).y
    const y = feet(3) - HEM.far
    this.carpets_g.y = y
    // Hers comes from her edge of the stage.
    this.carpets_g.x = this.own === 1 ? 0 : WIDTH
    this.carpets_g.scaleX = signOf(this.own)
    this.carpets_g.scaleY = (feet(2) + HEM.near - y) / this.carpets_g.height
  }

  private add_skill(banner: Banner): void {
    if (banner.type === 'way' || banner.skill_type === skill_type.way)
      this.formations.show_zhen(banner.hero_id > 0 ? 1 : 2)
    // The secrets of a formation act every round: its rings say enough.
    if (banner.skill_type !== skill_type.way) this.banners.add_skill(banner)
  }

  private hold_contests({ contest, others }: OrderOf<'contest'>): void {
    const { own } = this
    const held = { contests: [contest, ...(others ?? [])], own }
    this.ef_g.addChild(others ? new DuelsView(held) : new DuelView({ contest, own }))
  }

  private cut_in(cutin: CutIn): void {
    this.bigef_g.addChild(Object.assign(new CutInBand({ ...cutin, own: this.own }), { y: CUT_IN }))
    this.show_big_di(cutin.close_up ? ULTIMATE : cut_in_ticks(cutin.view) - 8)
    if (cutin.close_up) this.rect_change(cutin.hero_id)
  }

  /** Darkens the ground for so many ticks. */
  private show_big_di(ticks: number): void {
    this.oz_remove_tween(this.dark_r)
    this.oz_tween(this.dark_r).to({ alpha: 0.55 }, pace.ms(4)).wait(pace.ms(ticks)).to({ alpha: 0 }, pace.ms(8))
  }

  private place(shown: Figure): HeroItemRender {
    this.figures.get(shown.id)?.removeSelf()
    const figure = this.role_g.addChild(shown.id > 0 ? new HeroItemRender() : new EnermyItemRender())
    this.figures.set(shown.id, figure)
    figure.stand(this, structuredClone(shown), place_of(shown, this.tall, size_of(shown)))
    this.reset_ceng()
    return figure
  }

  /** Who has stayed lying goes before the next wave. */
  private clear_sides(both: boolean): void {
    for (const [id, figure] of this.figures) {
      if (id > 0 && !both) continue
      figure.removeSelf()
      this.figures.delete(id)
    }
  }

  private ruchang_start(wave: number, wave_max: number): void {
    const later = wave === wave_max ? Lang.battle_last_wave : Tools.format(Lang.battle_wave, [wave])
    this.announce(wave === 1 ? Lang.battle_begins : later, wave === 1 ? 'kzdh' : 'zdrchang')
  }

  private announce(text: string, effect = ''): void {
    const y = this.tall * 0.23
    play_effect(this.ef_g, effect, { x: WIDTH / 2, y })
    this.ef_g.addChild(Object.assign(new Announcement(text), { y }))
  }

  /** Closes in on a figure as its cut-in ends, without showing an edge of the field. */
  private rect_change(id: Id): void {
    const home = this.figures.get(id)?.home
    if (!home) return
    const towards = (at: number, whole: number): number =>
      Math.max(whole * (1 - ZOOM), Math.min(0, whole / 2 - at * ZOOM))
    const near = { x: towards(home.x, WIDTH), y: towards(home.y - home.height / 2, this.tall) }
    this.close_up = true
    this.oz_tween(this.fight_g)
      .wait(pace.ms(CLOSE_IN))
      .to({ ...near, scaleX: ZOOM, scaleY: ZOOM }, pace.ms(8), 'out')
  }

  /** The attack takes the camera back, so that its blow is seen whole however the speed has changed meanwhile. */
  private clear_big_end(): void {
    if (!this.close_up) return
    this.close_up = false
    this.oz_remove_tween(this.fight_g)
    this.oz_tween(this.fight_g).to(WHOLE_FIELD, pace.ms(6), 'both')
    this.show_big_di(12)
  }

  /** The blow that decides the wave is slow. */
  private set_last(): void {
    set_time_scale(this.fight_g, pace.speed / 3)
    this.oz_time(this.set_speed, this, pace.ms(TICKS.last_blow))
  }

  private show_barrier({ camp, change }: Pick<OrderOf<'barrier'>, 'camp' | 'change'>): void {
    const dir = camp === 1 ? 1 : -1
    const { y, height } = place_of({ id: 1, pos_id: 4 }, this.tall)
    const wall = { x: camp === 1 ? WALL : WIDTH - WALL, y: y + height / 2, scale: 2, dir } as const
    if (change === 'hit') {
      play_effect(this.efs_g, 'jiuxiaold_ji', { x: wall.x, y: this.middle(camp).y, scale: 0.5 })
      return
    }
    this.walls[camp]?.()
    if (change === 'up') this.walls[camp] = play_effect(this.backefs_g, 'zd_wall', { ...wall, times: 0 })
    if (change !== 'break') return
    play_effect(this.efs_g, 'zd_wall', { ...wall, clips: ['vanish'] })
    this.shake()
  }

  private scene_change(scene: string): void {
    this.bg_p.source = scene ? (SCENES[scene] ?? CHANGED_SCENE) : this.background
  }

  private cheer(camp: Camp): void {
    for (const [id, figure] of this.figures) if (id > 0 === (camp === 1)) figure.cheer()
  }
}
