/*
 * Sets up what a test of figures needs: a stage with its art and animations open, a bare scene,
 * and builders for figures, buffs and orders. A test awaits `open_ground`, puts figures on a
 * `TestField`, then plays orders on them. The field keeps each render under its figure's id, and
 * that id is what the orders name.
 */
import { type att_type, buff_type, hit_type, role_type, skill_type } from '#core/battle/enums'
import { pace } from '#core/battle/pace'
import type { Id } from '#core/battle/record'
import { Group } from '#engine/display/Group'
import type { Stage } from '#engine/display/Stage'
import { animations } from '#engine/motion/animations'
import { Picture } from '#engine/pictures/Picture'
import { resources } from '#engine/pictures/resources'
import { openStage } from '#engine/testing'
import { art } from '../../../content/art/art'
import { cast } from '../../../content/art/motion/cast'
import type { AttackOrder, HitOrder } from '../sim/orders'
import type { Figure, ShownBuff } from '../sim/picture'
import type { BattleScene, Point } from '../state/show'
import { EnermyItemRender } from './EnermyItemRender'
import { TALL } from './effects'
import { HeroItemRender } from './HeroItemRender'

const nothing = () => {}

/** An empty stage for a fight at its usual speed. */
export async function open_ground(): Promise<Stage> {
  // The pace is shared, so a speed left by an earlier test would change the durations of the next.
  pace.speed = 1
  const { stage } = await openStage()
  resources.open(art)
  animations.open(cast)
  return stage
}

/** The least that figures need of a scene. */
export class TestField extends Group implements BattleScene {
  /**
   * Fields are initialised from top to bottom, so the order of these lines is the order of the
   * layers: the ground first, `bigef_g` last.
   */
  readonly ground = this.addChild(new Picture('scene-camp_jpg?time:night'))
  readonly backefs_g = this.addChild(new Group())
  readonly role_g = this.addChild(new Group())
  readonly efs_g = this.addChild(new Group())
  readonly ef_g = this.addChild(new Group())
  readonly bigef_g = this.addChild(new Group())
  readonly own = 1
  readonly voices = true
  private readonly figures = new Map<Id, HeroItemRender>()

  readonly figure = (id: Id) => this.figures.get(id)
  readonly middle = () => ({ x: 360, y: 640 })
  readonly reset_ceng = nothing
  readonly hush = nothing
  readonly shake = nothing

  put(figure: Figure, place: Point): HeroItemRender {
    const render = this.role_g.addChild(figure.id > 0 ? new HeroItemRender() : new EnermyItemRender())
    // Registered before it stands, so a lookup by id already finds it then. A second figure with
    // the same id takes over the entry, but the first render stays in `role_g`.
    this.figures.set(figure.id, render)
    // A height of `TALL` makes the scale of effects 1, as `play_at` divides the one by the other.
    render.stand(this, figure, { ...place, height: TALL })
    return render
  }
}

/**
 * `more` replaces whole fields: whoever passes `bars` must give all six values. By default 400 of
 * 1000 mp keeps `is_charged` false although `bigSkill` is set.
 */
export const fighter = (id: Id, mid: number, more: Partial<Figure> = {}): Figure => ({
  id,
  mid,
  roletype: role_type.hero,
  pos_id: 1,
  bigSkill: true,
  inchang: 1,
  size: 0,
  looks: {},
  charges: {},
  buffs: [],
  bars: { hp: 700, maxHp: 1000, shield: 0, mp: 400, max_mp: 1000, energy: 0 },
  ...more,
})

export const mark = (name: ShownBuff['name'], seq = 1, layers = 1): ShownBuff => ({
  seq,
  name,
  layers,
  bufftype: buff_type.debuff,
  from: 1,
  skill_id: 1,
  skill_type: skill_type.notype,
  forced: false,
})

export const attack = (id: Id, act: string, targets: Id[], action_s = 'atk'): AttackOrder => ({
  kind: 'attack',
  id,
  act,
  targets,
  action_s,
  skill_id: 1,
  skill_type: skill_type.notype,
  atttype: 0 as att_type,
  snum: 1,
})

/**
 * The blow comes from the id of opposite sign: a hit on 3 is dealt by -3.
 */
export const hit = (id: Id, amount: number, hittype = hit_type.damage): HitOrder => ({
  kind: 'hit',
  id,
  amount,
  hittype,
  from: -id,
  blow: true,
  weak: false,
  barrier: false,
})
