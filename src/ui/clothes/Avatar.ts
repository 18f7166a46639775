import { AppConfig } from '#core/config/AppConfig'
import { retrv } from '#core/facade/proxies'
import type { Id } from '#core/Main'
import type { pet_rang } from '#core/names/wardrobe'
import { ApiTool } from '#core/tables/ApiTool'
import {
  figure_of,
  is_space_figure,
  type Offsets,
  own_dyes,
  type Part,
  parts_of,
  shown_clothes,
} from '#core/tools/dress'
import { type Dyes, EMPRESS } from '#core/tools/look_in'
import type { ShownPet } from '#core/tools/players'
import { Tools } from '#core/tools/Tools'
import type { DisplayNode } from '#engine/display/DisplayNode'
import { Animation } from '#engine/motion/Animation'
import { animations } from '#engine/motion/animations'
import { Picture } from '#engine/pictures/Picture'
import { resources } from '#engine/pictures/resources'
import { widget } from '#ui/base/view'
import { YanHuaUI } from '#ui/effects/YanHuaUI'
import skin from './Avatar.skin.xml'
import { Dressed, FIGURE } from './Dressed'

/** The figure's group, and what is free below it on a stage of the usual height. */
const WIDTH = 260
const HEIGHT = 811
const FOOT = 150
const STAGE = 1280
/** Where skeletons from files have their root. */
const ROOT = 843

/** Has the channel's owner supplied it? All others are drawn by rule, as one figure. */
const is_supplied = ({ id }: Part): boolean => animations.hasFile(id) || !!resources.find(`${id}_png`)?.file

function display_of({ id, pid, cor, x, y }: Part): DisplayNode {
  const moving = animations.hasFile(id) && animations.make(id, cor ? `c${cor}` : undefined)?.play(undefined, 0)
  return Object.assign(moving || new Picture(`${id}_png`), { name: pid, x, y: moving ? ROOT : y })
}

/** Somebody in her clothes: the player, another player, or a suit on show. Without `tall` it fills the screen. */
export class Avatar extends widget(skin) {
  static readonly NEEDS = ['api.CLOTH', 'api.CLOTHRES', 'api.CATMAIN'] as const

  /** Her height, and what is free below her hem, where the avatar has a size of its own. */
  tall = 0
  foot = 0
  /** She stands still. */
  is_cacheAsBitmap = false
  is_space = false
  clothes_res: Part[] = []

  private readonly drawn = Object.assign(new Dressed(), { x: WIDTH / 2, y: HEIGHT })
  private fit = true
  private stage_height = STAGE

  override pre_init(): void {
    this.drawn.scaleX = this.drawn.scaleY = HEIGHT / FIGURE
    this.oz_fit((height) => {
      this.stage_height = height
      this.lay_out()
    })
  }

  /** From now on she is that tall. */
  stand(tall: number, foot = 0): void {
    this.tall = tall
    this.foot = foot
    this.when_ready(() => this.lay_out())
  }

  /** Without `dyes` she wears the player's own: another player's figure always needs them, be they empty. */
  set_clothes_ids(
    ids: readonly Id[],
    { fit = true }: { fit?: boolean } = {},
    dyes: Dyes = own_dyes(ids),
    offsets?: Offsets,
  ): void {
    this.fit = fit
    this.is_space = is_space_figure(ids)
    this.clothes_res = parts_of(ids, dyes, offsets)
    this.when_ready(() => this.dress())
  }

  /** The player as she shows herself: in her clothes, or as the stories draw her. */
  set_player(look: { fit?: boolean } = {}): void {
    const clothes = shown_clothes()
    this.set_clothes_ids(clothes ?? [], look)
    if (!clothes) this.when_ready(() => this.drawn.show(EMPRESS, this.is_cacheAsBitmap))
  }

  /** Puts these on in the place of those of one slot. */
  replace_cloth(ids: readonly Id[], { replace_type, color }: { replace_type?: number; color?: Dyes } = {}): void {
    const worn = this.get_cloth_id()
    const fresh = ids.map(Number).filter((id) => !worn.includes(id))
    if (!fresh.length) return
    const type = replace_type ?? ApiTool.getAPINode('CLOTH', { id: ids[0] })?.type
    const kept = worn.filter((id) => !this.clothes_res.some((part) => part.cid === id && part.type === type))
    this.set_clothes_ids([...kept, ...fresh], { fit: this.fit }, color)
  }

  get_cloth_id(): number[] {
    return [...new Set(this.clothes_res.flatMap(({ cid }) => cid ?? []))]
  }

  /** That place, or the one the player lives in. */
  set_scene(scene: Id = retrv('GameProxy').user_scene): void {
    this.when_ready(() => {
      const layers = scene ? AppConfig.get_main_scene(Number(scene)) : []
      for (const [depth, picture] of [this.bg_p, this.fg_p, this.fg_p2].entries())
        picture.source = resources.has(layers[depth] ?? '') ? (layers[depth] ?? '') : ''
      this.getChildByName('yh')?.removeSelf()
      if (layers[0]?.endsWith('time:night') && Tools.always_night)
        this.addChildAt(Object.assign(new YanHuaUI({}), { name: 'yh' }), 1)
    })
  }

  set_pet(pet: ShownPet): void {
    this.when_ready(() => this.pets_g.when_ready(() => this.pets_g.show(pet)))
  }

  reset_pet(): void {
    this.when_ready(() => this.pets_g.when_ready(() => this.pets_g.hide()))
  }

  open_pet_move(): void {
    this.when_ready(() => this.pets_g.when_ready(() => this.pets_g.open_move()))
  }

  get_pet_info(): string {
    return this.pets_g.place
  }

  get_curr_pet_status(): pet_rang | 0 {
    return this.pets_g.status
  }

  /** Hides what moves the pet. */
  set_curr_pet_status(): void {
    this.pets_g.fz_g.visible = false
  }

  stopat(frame: number): void {
    this.when_ready(() => {
      for (const part of this.moving_parts) part.hold(0, frame)
    })
  }

  gotoplay(frame: number): void {
    this.when_ready(() => {
      for (const part of this.moving_parts) part.play(0, 0, frame)
    })
  }

  private get moving_parts(): Animation[] {
    return [this.drawn.animation, ...this.cloth_g.children].filter((node) => node instanceof Animation)
  }

  private dress(): void {
    const by_rule = this.clothes_res.filter((part) => !is_supplied(part))
    const body = by_rule.find(({ type }) => !type) ?? by_rule[0]
    const frame = this.moving_parts[0]?.frame
    const nodes = this.clothes_res.flatMap((part) => {
      if (by_rule.includes(part)) return part === body ? [this.drawn] : []
      const kept = this.cloth_g.getChildByName(part.pid)
      const node = kept ?? display_of(part)
      if (!kept && node instanceof Animation) node.play(0, 0, frame)
      return [node]
    })
    for (const old of [...this.cloth_g.children]) if (!nodes.includes(old)) old.removeSelf()
    for (const [depth, node] of nodes.entries())
      if (this.cloth_g.children[depth] !== node) this.cloth_g.addChildAt(node, depth)
    if (body) this.drawn.show(figure_of(by_rule), this.is_cacheAsBitmap)
    this.lay_out()
  }

  private lay_out(): void {
    const scale = this.fit ? Math.max(this.stage_height / STAGE, 0.82) : 1
    const { tall, foot } = this.tall ? this : { tall: HEIGHT * scale, foot: FOOT * scale }
    if (!this.tall) this.height = this.fit ? this.stage_height : STAGE
    this.feet_g.bottom = foot
    this.g_g.scaleX = this.g_g.scaleY = tall / HEIGHT
  }
}
