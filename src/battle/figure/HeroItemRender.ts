/*
 * Draws one fighter and moves her as she is told. stand comes first, for it sets the scene, the
 * home and the copy of the figure that all else reads; it also starts her afresh at any later
 * time. play brings that copy up to date, picks a movement for the order, and lets checkBuff match
 * the lasting effects to the copy. Place, slip, size and body are moved on separate nodes, so that
 * a run, a flinch and a swelling can overlap, while a new movement of one node replaces its old
 * one. Once has_die is set, most orders are passed over.
 */
import { buff_type, hit_type } from '#core/battle/enums'
import { get_hero } from '#core/battle/lookup'
import { pace } from '#core/battle/pace'
import { OZ_MATRIX } from '#core/names/matrices'
import { SOUND_TYPE } from '#core/names/views'
import { Lang } from '#core/tables/Lang'
import { pictures } from '#core/tools/pictures'
import { colorMatrix } from '#engine/display/colorMatrix'
import { animations } from '#engine/motion/animations'
import type { Tween } from '#engine/motion/tween'
import { widget } from '#ui/base/view'
import { holy_weapon } from '#ui/people/BRoleXX'
import { Badges } from '../badges/Badges'
import { body_of } from '../common/bodies'
import type { Deed } from '../common/RoleXX'
import { play_effect } from '../scene/play_effect'
import type { AttackOrder, HitOrder, Order, OrderOf } from '../sim/orders'
import { type Figure, follow_figure, type ShownBuff } from '../sim/picture'
import { isCompanion, sideOf } from '../sim/roles/table'
import { atk_time, type BattleFigure, type BattleScene, type Place, type Point } from '../state/show'
import { act_of, get_once_ef, SWORDS, special_of, TALL } from './effects'
import { FigureBars } from './FigureBars'
import skin from './HeroItemRender.skin.xml'
import { HitNumbers, word_of } from './HitNumbers'
import { is_giant, size_of, use_xx, worn_by } from './looks'
import { before, FLIGHT, play_at, shoot, sound } from './strike'

/** Ticks: from one target of a blow to the next; of a run; from the blow until she turns home; of a fade; of a fall; of a bubble. */
const NEXT_TARGET = 2
const RUN = 5
const LINGER = 11
const FADE = 8
const FALL = 14
const WORDS = 36
/** Ticks for which the light of a revival stands alone, and in which she appears in it. */
const REVIVAL = 12
/** Feet slip forward in a fall, so that the back row lies on the field. */
const SLIP = 110
const ULTIMATE = 1.25
const GHOST = 0.7
/** Of the bars: how far below the feet, and their least scale. */
const UNDER_FEET = 8
const LEGIBLE = 0.75
/** Her words hang beside her, before her face: how far from the middle, how high, and where the tail of their bubble is. */
const BESIDE = 44
const MOUTH = 170
const TAIL = 24
/** Numbers start this high, clear of the face. */
const WAIST = 72
/** A fall, unless the death is of another type. */
const PLAIN_DEATHS = [0, 1]

/** A combatant on the field; its place is between its feet. It shows what its orders say and decides nothing. */
export class HeroItemRender extends widget(skin) implements BattleFigure {
  /** 1 faces right. */
  readonly dir: 1 | -1 = 1
  /**
   * Her own copy, which play changes order by order; the caller's figure stays as it was.
   */
  shown!: Figure
  home!: Place
  private scene!: BattleScene
  /** They lie over all figures, as her words do, so that nobody's hat hides them. */
  private bars: FigureBars | undefined
  private badges: Badges | undefined
  /**
   * Set by give_up and die, cleared by stand. What was scheduled earlier must ask it again when it
   * runs.
   */
  private has_die = false
  /** What ends each lasting effect, by its name and number. */
  private readonly worn = new Map<string, () => void>()
  /** Owns what is due later. */
  private readonly pending = {}
  /**
   * The place is asked for when numbers need it, so they start from where she has run to, not from
   * her home.
   */
  private readonly numbers = new HitNumbers(this, () => {
    const { x, y, height } = this.place
    return { layer: this.scene.ef_g, x, y: y - (WAIST * this.man_g.scaleY * height) / TALL, scale: height / TALL }
  })

  override pre_init(): void {
    // The bubble's picture is mirrored for those who face left; the anchor at its far edge keeps
    // it over the same spot.
    if (this.dir < 0) {
      this.say_p.scaleX = -1
      this.say_p.anchorX = this.say_g.explicitWidth
    }
    // Its middle is 62 behind her, on the side that she turns her back to.
    this.wq_p.x = -this.dir * 62 - this.wq_p.explicitWidth / 2
  }

  /**
   * Bars and words lie in the scene's own layer, so they would stay behind if she alone were
   * removed.
   */
  override on_remove(): void {
    this.bars?.removeSelf()
    this.say_g.removeSelf()
  }

  stand(scene: BattleScene, figure: Figure, home: Place): void {
    this.scene = scene
    this.home = home
    // Cloned because follow_figure writes into it.
    this.shown = structuredClone(figure)
    this.has_die = false
    // Whatever is still under way must end here: a death waiting in `pending`, for instance, would
    // otherwise take the newly placed figure off the field.
    for (const target of [this, this.pending, this.man_g, this.tween_g, this.man_p, this.actor_g, this.say_g])
      this.oz_remove_tween(target)
    const scale = home.height / TALL
    this.x = home.x
    this.y = home.y
    this.scaleX = scale
    this.scaleY = scale
    this.alpha = this.presence
    Object.assign(this.man_g, this.sized())
    this.tween_g.x = 0
    this.tween_g.y = 0
    this.tween_g.alpha = 1
    this.man_p.alpha = 1
    this.actor_g.alpha = this.say_g.alpha = 0
    // The old bars take their badges with them, which is why `badges` is emptied too and made
    // again when next needed.
    this.bars?.removeSelf()
    this.bars = scene.efs_g.addChildAt(new FigureBars(sideOf(figure.id) === scene.own), 0)
    this.bars.visible = !isCompanion(figure.roletype)
    this.badges = undefined
    this.carry_bars()
    // Made once and kept: later calls of stand find it there, and attack_move merely shows or
    // hides its layer.
    if (!this.actor_g.numChildren) play_effect(this.actor_g, 'zd_actor', { times: 0 })
    this.numbers.clear()
    this.init_dragon()
    this.bars.show(this.shown, true)
    this.checkBuff()
    // Whoever is placed with no health left lies there at once, without the fall. This comes after
    // init_dragon, whose tint would wash out the grey of give_up.
    if (figure.bars.hp > 0) return
    this.give_up()
    this.tween_g.x = this.dir * SLIP
    this.man_p.lie()
  }

  attack({ act, action_s, targets }: AttackOrder): void {
    if (this.is_gone) return
    const { deed, missile, effect, lead, sound: heard } = act_of(act)
    const blow = atk_time(act)
    // Targets that are no longer on the field drop out here, so the delays below count those that
    // are left.
    const struck = targets.flatMap((id) => this.scene.figure(id) ?? [])
    // She runs to the first target alone; the others of a slash are struck from there.
    const foe = act === 'slash' && struck[0] && this.check_jinzhan(struck[0]) ? struck[0] : undefined
    const { efs_g } = this.scene

    // The fallen make no movement, but the sound and the effects of the attack still come.
    if (!this.has_die) this.attack_move(deed, blow, foe)
    if (!this.has_die && action_s === 'ult') this.show_launch(blow)
    this.later(blow - lead, () => sound(heard))
    struck.forEach((target, place) => {
      // The third target, place 2, is struck 4 ticks after the first.
      const at = blow + place * NEXT_TARGET
      // Nothing flies when she has run up or when she is her own target. The missile aims at the
      // target's home, even if the target is away from it just then.
      if (!foe && target !== this) this.later(at - FLIGHT, () => shoot(efs_g, missile, this.place, target.home))
      this.later(at - lead, () => play_at(efs_g, effect, target.home, this.dir > 0 ? -1 : 1))
    })
  }

  play(order: Order): void {
    if (this.is_gone) return
    // Both are read before follow_figure changes the copy; afterwards a counter's old value and
    // whether a buff is new could not be told.
    const held = order.kind === 'figure' && order.op === 'charge' ? (this.shown.charges[order.key] ?? 0) : 0
    const known = order.kind === 'buff' && this.shown.buffs.some(({ name }) => name === order.buff.name)
    follow_figure(this.shown, order)
    // These first four kinds also reach the fallen, so that numbers, bars and last words still
    // show. All later ones stop at the check of has_die.
    if (order.kind === 'hit') this.on_hit(order)
    else if (order.kind === 'bars' && this.bars?.parent) this.bars.show(this.shown)
    else if (order.kind === 'word') this.specialHit(order)
    else if (order.kind === 'figure' && order.op === 'say') this.showDialog(order.text)
    else if (this.has_die) return
    else if (order.kind === 'enter') this.hero_ruchang(order)
    else if (order.kind === 'leave') this.die('zhdh')
    else if (order.kind === 'die') this.role_die(order)
    else if (order.kind === 'buff') this.buff_hit(order.buff, known)
    else if (order.kind === 'buff_end' && order.buff.name === 'shield') this.buff_play2('shieldBroken')
    else if (order.kind === 'figure') this.change(order, held)
    // Needed after whatever changed the copy: the end of a buff, for one, mostly has no branch
    // above, and its effect goes away here.
    this.checkBuff()
  }

  cheer(): void {
    if (this.has_die || this.is_gone) return
    // Takes off what her buffs put on, though the copy keeps them. It must come before the cheer,
    // because thawing sets her to idle.
    this.checkBuff({ ...this.shown, buffs: [] })
    this.act('cheer')
  }

  /** Where it is now. */
  private get place(): Place {
    return { x: this.x, y: this.y, height: this.home.height }
  }

  private get presence(): number {
    // A ghost is faint whatever inchang says; for the others inchang itself is the alpha.
    if (this.shown.looks.ssww) return GHOST
    return this.shown.inchang
  }

  private get frozen(): boolean {
    // Read from what is worn, not from the buffs, so it changes when checkBuff has run.
    return this.worn.has('ice2 0')
  }

  /**
   * `more` multiplies her own size: one of size 2 grows to 2.5 for an ultimate.
   */
  private sized(more = 1): { scaleX: number; scaleY: number } {
    const scale = size_of(this.shown) * more
    return { scaleX: scale, scaleY: scale }
  }

  /** A movement that ends the one before. */
  private anew(target: object): Tween {
    // The figure itself goes through move, or her bars and words would stay where they were.
    this.oz_remove_tween(target)
    return target === this ? this.move() : this.oz_tween(target)
  }

  /** A movement of the whole figure, which its bars follow. */
  private move(): Tween {
    return this.oz_tween(this, { onChange: this.carry_bars, onChangeObj: this })
  }

  private carry_bars(): void {
    const { x, y, alpha, bars, say_g } = this
    // A figure drawn at 0.6 still has bars at 0.75, and they hang 8 * 0.75 = 6 below her feet.
    const scale = Math.max(LEGIBLE, this.scaleY)
    if (bars) {
      bars.x = x
      bars.y = y + UNDER_FEET * scale
      bars.scaleX = scale
      bars.scaleY = scale
      bars.alpha = alpha
    }
    say_g.x = x
    // Counts her own size as well: at scale 1, one of size 1.25 speaks from 170 * 1.25 = 212.5
    // above her feet.
    say_g.y = y - MOUTH * this.scaleY * this.man_g.scaleY
  }

  private later(ticks: number, then: () => void): void {
    // Not through anew: many waits run side by side on this one target, and stand drops them all
    // together.
    this.oz_tween(this.pending).wait(pace.ms(ticks)).call(then)
  }

  private act(deed: Deed): void {
    // Movements that belong to a blow keep step with the pace of the battle; resting and cheering
    // keep their own speed.
    this.man_p.change_ani(deed, deed === 'idle' || deed === 'cheer' ? 1 : pace.speed)
  }

  private init_dragon(): void {
    const info = use_xx(this.shown)
    const old = this.man_p.role_info
    // With the same body and mount she is not built again; she just goes back to idle.
    if (old && old.mount === info.mount && body_of(old) === body_of(info)) this.act('idle')
    else this.man_p.role_info = { ...info, dir: this.dir, asLoaded: !is_giant(this.shown) }
    // Both ways above set the body moving, which the frozen must not do.
    if (this.frozen) this.man_p.role?.stop()
    this.tint()
  }

  /** Without a matrix: as she is. */
  private tint(matrix: readonly number[] | undefined = this.shown.looks.ssww ? OZ_MATRIX.MOURNING : undefined): void {
    // Called with nothing, it goes back to her usual colours, and for a ghost these are the
    // mourning ones. So it also ends a red flash.
    this.man_p.paint = matrix ? colorMatrix(matrix) : 0
  }

  private hero_ruchang({ entrance, ef }: OrderOf<'enter'>): void {
    // Without inchang she has not come onto the field yet, so there is no entrance to show.
    if (!this.shown.inchang || this.has_die) return
    this.act('enter')
    const revived = entrance === 'fuhuo'
    // A revival waits 12 ticks in its light and appears over the next 12; the others appear within
    // 5.
    this.anew(this)
      .set({ alpha: 0 })
      .wait(revived ? pace.ms(REVIVAL) : 0)
      .to({ alpha: this.presence }, pace.ms(revived ? REVIVAL : RUN))
    if (revived) this.buff_play2(ef, 'eff_fuhuo')
    else if (entrance === 'summon' || entrance === 'deputy') this.buff_play2('zhdh')
    else
      this.anew(this.tween_g)
        .set({ x: -this.dir * 70 })
        .to({ x: 0 }, pace.ms(FADE), 'out')
  }

  /** She stands on gold for as long as it is her turn. */
  private attack_move(deed: Deed, blow: number, foe?: BattleFigure): void {
    this.act(deed)
    // The gold stays until 11 ticks after the blow and fades over 5 more, in step with the run
    // home.
    this.anew(this.actor_g)
      .set({ alpha: 1 })
      .wait(pace.ms(blow + LINGER))
      .to({ alpha: 0 }, pace.ms(RUN))
    if (foe) this.run_to(before(foe, this.shown, this.dir), blow)
    else
      this.anew(this.tween_g)
        .to({ x: this.dir * 16, y: 0 }, pace.ms(blow), 'backIn')
        .to({ x: 0 }, pace.ms(FADE))
  }

  /** With swords about her she lets them fly instead. */
  private check_jinzhan({ shown }: BattleFigure): boolean {
    const { id, mid } = this.shown
    // Ids of opposite sign are enemies: 1 and -1 give -1, while 1 and 2 give 2 and she stays where
    // she is.
    return !this.has_die && shown.id * id < 0 && Number(get_hero(mid)?.Range) === 1 && !this.worn.has('eff_jianyi 0')
  }

  /** There with a leap, in front of everybody, and home again after the blow. */
  private run_to(point: Point, blow: number): void {
    const { x, y } = this.home
    // The topmost place among her siblings; reset_ceng puts the order right once she is home.
    this.zIndex = (this.parent?.numChildren ?? 1) - 1
    this.anew(this)
      .set({ alpha: this.presence })
      .to(point, pace.ms(RUN), 'out')
      .wait(pace.ms(blow - RUN + LINGER))
      .to({ x, y }, pace.ms(RUN), 'both')
      .call(() => this.scene.reset_ceng())
    // The leap is made on the inner node, up and down within the 5 ticks of the run, so it adds to
    // the straight way of the figure.
    this.anew(this.tween_g)
      .to({ x: 0, y: -34 }, pace.ms(RUN / 2), 'out')
      .to({ y: 0 }, pace.ms(RUN / 2), 'in')
  }

  private show_launch(blow: number): void {
    const { mid, battle_skin = 0 } = this.shown
    if (this.scene.voices) sound(pictures.get_mn_res(mid, 'big_yuyin', battle_skin), SOUND_TYPE.yuyin)
    this.buff_play2('big_launch')
    // On the node for her size, so it runs beside attack_move. Growing for 5 ticks and waiting
    // blow - 5 brings the shake exactly onto the blow.
    this.anew(this.man_g)
      .to(this.sized(ULTIMATE), pace.ms(RUN), 'backOut')
      .wait(pace.ms(blow - RUN))
      .call(() => this.scene.shake(true))
      .wait(pace.ms(LINGER))
      .to(this.sized(), pace.ms(RUN))
  }

  private on_hit({ amount, hittype, blow, weak, barrier }: HitOrder): void {
    if (amount) this.numbers.add({ type: hittype, value: amount })
    if (weak) this.numbers.add(word_of(Lang.zd_words.weak, 'shenwei_fnt'))
    // For mp, nl and a barrier the number is all there is to see.
    if (this.has_die || barrier || hittype === hit_type.mp || hittype === hit_type.nl) return
    // A gain that comes without a blow has its own effect; no gain goes further than the next
    // line.
    if (amount > 0 && !blow) this.buff_play2('eff_blood')
    if (amount >= 0 || hittype === hit_type.shield) return
    this.tint(OZ_MATRIX.RED)
    // If she falls within these two ticks, the grey must stay.
    this.later(2, () => this.has_die || this.tint())
    // A loss without a blow, as from Poison, ends with the red flash: no sound, no flinch.
    if (!blow) return
    sound('hit')
    if (hittype === hit_type.baoji) this.scene.shake()
    if (this.frozen) return
    this.act('hit')
    this.give_way(hittype === hit_type.baoji ? 26 : 12)
  }

  private give_way(distance: number): void {
    // Backwards, against the way she faces. y goes to 0 as well, because this may cut off the leap
    // of run_to in mid-air.
    this.anew(this.tween_g)
      .to({ x: -this.dir * distance, y: 0 }, pace.ms(2), 'out')
      .to({ x: 0 }, pace.ms(6), 'both')
  }

  private specialHit({ word }: OrderOf<'word'>): void {
    const good = word === 'lucky' || word === 'saved'
    this.numbers.add(word_of(Lang.zd_words[word], good ? 'shenwei_fnt' : 'ljjie_fnt'))
    if (word === 'missed' && !this.frozen) this.give_way(50)
    if (word === 'saved') this.buff_play2('eff_fuhuo')
  }

  /** A state is named when it begins. */
  private buff_hit(buff: ShownBuff, known: boolean): void {
    const names: Partial<Record<string, string>> = Lang.zd_states
    // One that she had already, or that is forced, gets no name; nor does one that Lang.zd_states
    // does not list.
    const name = !known && !buff.forced && names[buff.name]
    if (name) this.numbers.add(word_of(name, buff.bufftype === buff_type.buff ? 'heal_fnt' : 'dotdamage_fnt'))
    this.buff_play2(get_once_ef(buff) ?? '')
  }

  /** Plays the first of these effects that there is, once; not while it is playing already. */
  private buff_play2(...names: string[]): void {
    // What follows a '|' is cut off. The first name that has an animation wins, so an order's own
    // effect goes before the fallback.
    const name = names.map((each) => each.split('|')[0] ?? '').find(animations.has)
    if (!name) return
    const { up, behind, clips } = special_of(name)
    const layer = behind ? this.ef2_g : this.ef_g
    if (!layer.getChildByName(name)) play_effect(layer, name, { y: -up, ...(clips && { clips }) })
  }

  /** Brings the lasting effects to what it shows now. */
  private checkBuff(figure = this.shown): void {
    const was_frozen = this.frozen
    const names = this.has_die ? [] : worn_by(figure)
    // Repeated names get different keys: ice2, eff_jianyi, eff_jianyi become 'ice2 0', 'eff_jianyi
    // 0' and 'eff_jianyi 1'. The first of a name thus has the number 0, on which `frozen` and
    // check_jinzhan rely.
    const wanted = new Map(names.map((name, place) => [`${name} ${place - names.indexOf(name)}`, name]))
    for (const [key, end] of this.worn) {
      if (wanted.has(key)) continue
      end()
      this.worn.delete(key)
    }
    for (const [key, name] of wanted) {
      // What she wears already is left running; starting it again would make it jump with each
      // order.
      if (this.worn.has(key)) continue
      const { up, behind } = special_of(name)
      // The key's last digit says which sword this is, and so where it hangs.
      const x = name === 'eff_jianyi' ? (SWORDS[Number(key.at(-1))] ?? 0) : 0
      this.worn.set(key, play_effect(behind ? this.ef2_g : this.ef_g, name, { x, y: -up, times: 0 }))
    }
    this.wq_p.source = this.shown.looks.ldsq && !this.has_die ? holy_weapon(this.shown.mid) : null
    this.man_p.visible = !this.worn.has('eff_ult_96 0')
    // A death takes off the ice too, and the fallen must not be set to idle for that.
    if (this.has_die || this.frozen === was_frozen) return
    if (this.frozen) this.man_p.role?.stop()
    else this.act('idle')
  }

  /** `held`: what a counter showed before. */
  private change(order: OrderOf<'figure'>, held: number): void {
    if (order.op === 'effect') this.buff_play2(order.name)
    else if (order.op === 'largen') this.anew(this.man_g).to(this.sized(), pace.ms(FADE), 'backOut')
    else if (order.op === 'look') this.change_xx()
    else if (order.op === 'badge') this.own_badges()?.showEf(order.badge)
    else if (order.op === 'charge') this.own_badges()?.change_gnum(order, order.count - held)
    else this.move().to({ alpha: this.presence }, pace.ms(RUN))
  }

  /** Few figures have any. They go with the bars, on the side that she faces. */
  private own_badges(): Badges | undefined {
    this.badges ??= this.bars?.addChild(Object.assign(new Badges(), { x: this.dir * 58, y: -62 }))
    return this.badges
  }

  /** The body changes behind a puff of smoke. */
  private change_xx(): void {
    this.buff_play2('zhdh')
    this.anew(this.man_p)
      .to({ alpha: 0 }, pace.ms(4))
      .call(() => this.has_die || this.init_dragon())
      .to({ alpha: 1 }, pace.ms(4))
  }

  private showDialog(text: string): void {
    const { say_g } = this
    this.say_t.text = text
    this.scene.efs_g.addChild(say_g)
    const beside = BESIDE * this.scaleX * this.man_g.scaleX
    // Asked for after the text is set, since the width depends on it. The anchor moves the bubble
    // wholly to the side that she faces.
    say_g.anchorX = this.dir > 0 ? -beside : say_g.width + beside
    say_g.anchorY = TAIL
    this.scene.hush(this)
    this.anew(this.say_g).to({ alpha: 1 }, pace.ms(3)).wait(pace.ms(WORDS)).to({ alpha: 0 }, pace.ms(RUN))
  }

  hush(): void {
    // With nothing showing there is no movement to end.
    if (this.say_g.alpha) this.anew(this.say_g).to({ alpha: 0 }, pace.ms(3))
  }

  private role_die({ type, ef, teyin, stays, last }: OrderOf<'die'>): void {
    // Other deaths have no fall: their effect plays and she fades at once.
    if (!PLAIN_DEATHS.includes(type)) {
      this.die(ef || 'die')
      return
    }
    this.give_up()
    this.act('fall')
    this.anew(this.tween_g).to({ x: this.dir * SLIP, y: 0 }, pace.ms(FADE), 'out')
    // She remains lying, grey and without bars, until stand or a later order removes her.
    if (stays) return
    // The last to die lies there for 14 + 8 = 22 ticks instead of 14, and then fades over 8 more.
    this.later(last ? FALL + FADE : FALL, () => {
      if (teyin) play_at(this.scene.efs_g, `teyin${teyin}`, this.place, 1)
      this.die('die', { ...this.place, y: this.y + 70 * this.scaleY })
    })
  }

  /** Takes off all that the living wear. */
  private give_up(): void {
    // Set first, because checkBuff takes everything off when it finds her fallen.
    this.has_die = true
    this.tint(OZ_MATRIX.GRAY2)
    this.checkBuff()
    // Her bar drains within 5 ticks, so it can be seen to run out before it goes.
    this.later(FADE, () => this.bars?.removeSelf())
  }

  /** Leaves the field for good. */
  private die(effect: string, at = this.place): void {
    this.has_die = true
    play_at(this.scene.efs_g, effect, at, 1)
    // Replaces a run under way, so she fades where she is and does not go home first.
    this.anew(this).to({ alpha: 0 }, pace.ms(FADE)).call(this.remove_self, this)
  }
}
