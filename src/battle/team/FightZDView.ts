/*
 * Shows a battle that the members of a room fight together, and holds it before each round until
 * their choices are known or the time is up. A request for skills opens the choice; buttons and
 * messages both put choices into the room, and go_on then decides whether to wait, to fight the
 * round or to catch up with the others. If the room knows choices that the running battle was
 * fought without, the battle begins anew from its record. The controls are drawn from room and
 * battle afresh after each such step.
 */
import { battle_mode } from '#core/battle/battle_mode'
import type { Id, LaunchRecord } from '#core/battle/record'
import { retrv } from '#core/facade/proxies'
import { Main } from '#core/Main'
import { Lang } from '#core/tables/Lang'
import { Tools } from '#core/tools/Tools'
import { mount_picture } from '#ui/people/MountUI'
import { shown } from '../common/shown'
import { use_xx } from '../figure/looks'
import { FightView } from '../scene/FightView'
import { commanded, type RoomChoice } from '../sim/modes/room'
import type { Need } from '../sim/state'
import { type Offer, offer_icons, offers_of, PATIENCE, Room } from '../state/room'
import type { Place } from '../state/show'
import { career_info } from './ZDCMInfo'
import { ZDRoomUI } from './ZDRoomUI'
import { ICON } from './ZDSkillUI'

/** Width of a mount on the field. */
const MOUNT = 240

/**
 * A hero without a mount adds nothing, because the empty list vanishes in flatMap.
 */
const mounts_of = ({ hero_data }: LaunchRecord): number[] =>
  Object.values(hero_data)
    .flatMap((team) => Object.values(team))
    .flatMap((hero) => use_xx(hero).mount || [])

type Told = { players: unknown[] }
type Command = Parameters<FightView['fresh_cview']>[0]

/**
 * The type is tested first, since `in` throws on a string or a number.
 */
const is_told = (body: Command | Told): body is Told => typeof body === 'object' && 'players' in body

/** A team room's battle: before each round every member chooses for her role. */
export class FightZDView extends FightView {
  static override readonly S_NAME: string = 'FightZDView'

  /**
   * career_info looks up rows in these two tables.
   */
  static override readonly oz_support = (record?: unknown) => [
    ...FightView.oz_support(record),
    ...['CMWDUNLOCK', 'MOUNTMAIN'].map((table) => `api.${table}`),
  ]

  static override readonly oz_pictures = (record?: unknown) => [
    ...FightView.oz_pictures(record),
    ...offer_icons().map((key) => shown(key, ICON)),
    ...mounts_of(record as LaunchRecord).map((id) => shown(mount_picture(id), MOUNT)),
  ]

  private readonly room_ui = new ZDRoomUI()
  /**
   * Outlives a new beginning with the same record, and with it the choices that it has collected.
   */
  private room!: Room
  /** Chosen on the buttons; it may still want a target. */
  private my_select: Offer | undefined
  /**
   * One timer serves two waits in turn: her time to choose, then the patience with the others.
   */
  private select_timer = 0
  /** The end of her time to choose, in server seconds. */
  private select_time = 0

  override init_view(): void {
    this.ui_g.addChild(Object.assign(this.room_ui, { left: 0, right: 0, top: 0, bottom: 0 }))
    super.init_view()
  }

  override readonly by_name = true

  override fresh_cview(body: Command | Told): void {
    if (!is_told(body)) {
      super.fresh_cview(body)
      return
    }
    // The room has to take in the news first, for the questions below are answered from it.
    this.room.on_cmfight_info(body.players)
    const { performance, room } = this
    // Rounds that were fought with other choices cannot be mended, only fought again. A battle
    // that is decided is left as it is.
    if (performance && !performance.decided && room.has_strayed(performance.battle.inputs)) this.begin_anew()
    else if (this.is_waiting) this.go_on()
  }

  override ask(need: Need): boolean | Record<string, unknown> {
    if (need.kind !== 'skills') return super.ask(need)
    // wait_select does nothing unless the performance is already held for the choice, so it has to
    // run after this method has returned.
    this.oz_time(this.wait_select, this, 0)
    return true
  }

  protected override init_fight_view(record: LaunchRecord): void {
    // A timer left from the battle before would close a round of the new one.
    this.stop_waiting()
    // begin_anew passes the same record and needs the choices known so far; only another record
    // gets a new room.
    if (!this.room || record !== this.adata) this.room = this.room_of(record)
    super.init_fight_view(record)
    const { speed_b, sming_b, skip_b } = this.finfo
    const live = !record.huifang
    // Nobody hurries the others. A replay is watched as any other.
    if (live) speed_b.visible = skip_b.visible = false
    sming_b.visible = !live
    this.room_ui.visible = live
    this.room_ui.count_down()
  }

  private room_of(record: LaunchRecord): Room {
    const room = new Room(record, Number(Main.USER_ID))
    // Choices may have been told before this view was opened.
    room.on_cmfight_info(retrv('ChatProxy').cmfight_info)
    if (!record.huifang) room.go_on(0)
    return room
  }

  private get round_num(): number {
    return this.performance?.battle.round_num ?? 0
  }

  private get is_waiting(): boolean {
    return this.performance?.holds.has('choice') === true
  }

  /** The choice of a round opens. */
  private wait_select(): void {
    const { performance, is_waiting } = this
    if (!performance || !is_waiting) return
    this.finfo.set_round(performance.battle.round_num, performance.battle.round_max)
    this.my_select = undefined
    const left = this.room.time_left(performance.battle.round_num)
    // The timer counts milliseconds, the clock seconds. Rounding up, 14200 ms become 15 s, so the
    // time shown does not end ahead of the timer.
    this.select_time = Tools.s_time + Math.ceil(left / 1000)
    this.select_timer = this.oz_time(this.close_round, this, left)
    // The others may have chosen before the round opened here; then it need not wait.
    this.go_on()
  }

  /** A choice has come after its round was over here, and others know it: her battle begins anew, and catches up. */
  private begin_anew(): void {
    // Counted before the performance is replaced. With three answered rounds, rounds 1 to 3 are
    // fought again unseen with the choices known now, and the fourth is asked for as usual.
    const played = this.performance?.battle.inputs.filter(({ kind }) => kind === 'skills').length ?? 0
    this.init_fight_view(this.adata)
    this.catch_up((round) => round <= played)
  }

  /** Rounds that are over are not shown. */
  private catch_up(is_over: (round: number) => boolean): void {
    this.performance?.catch_up(() => {
      const round = this.round_num
      return is_over(round) ? { choices: this.room.choices(round) } : undefined
    })
  }

  /** What is known now may close the round, or show that the others are further. */
  private go_on(): void {
    const { room, round_num: round } = this
    // The last round that others have fought is shown.
    if (room.is_over(round + 1)) {
      this.stop_waiting()
      // If round 2 is open here and the others are through with round 5, rounds 2, 3 and 4 are
      // answered at once, and 5 is left to be watched.
      this.catch_up((other) => room.is_over(other + 1))
    } else if (this.check_all_select() || room.is_over(round)) this.get_all_skill()
    this.fresh_skill()
  }

  private check_all_select(): boolean {
    // The fallen are not waited for. If nobody is left to choose, `every` is true for the empty
    // list and the round is fought at once.
    const living = this.performance ? commanded(this.performance.battle).filter(({ hp }) => hp > 0) : []
    return living.every(({ hero_id }) => this.room.has_told(this.round_num, hero_id))
  }

  /** The time to choose is over; what the others have chosen may still be on its way. */
  private close_round(): void {
    // Without a room there is nobody whose choice could still arrive.
    if (!this.room.room_id) {
      this.get_all_skill()
      return
    }
    this.room.close()
    this.my_select = undefined
    // Zero closes the buttons in fresh_skill, though the battle is still held. The round is then
    // fought as soon as the others are complete, or after PATIENCE seconds at the latest.
    this.select_time = 0
    this.select_timer = this.oz_time(this.get_all_skill, this, 1000 * PATIENCE)
    this.fresh_skill()
  }

  /** The round is fought with the choices that are known. */
  private get_all_skill(): void {
    // The timer goes first, so that it cannot answer a second time. The room is told of the round
    // before the answer, because round_num is read from the battle, which the answer lets go on.
    this.stop_waiting()
    this.room.go_on(this.round_num)
    this.performance?.answer({ choices: this.room.choices(this.round_num) })
    this.fresh_skill()
  }

  private stop_waiting(): void {
    this.oz_remove_time(this.select_timer)
    this.select_timer = this.select_time = 0
  }

  /** A skill with a choice of targets waits for one; she may still take another. */
  private zdselect_skill(offer: Offer): void {
    this.my_select = offer
    if (offer.targets.length) this.fresh_skill()
    else this.select_target(null)
  }

  private select_target(target: Id[] | null): void {
    // A tap can come when the round is already closed; then there is no selection or no hold, and
    // nothing is sent.
    if (!this.my_select || !this.is_waiting) return
    const { type, skill_id, name: skill_name } = this.my_select
    const choice: RoomChoice = { type, skill_id, skill_name, target }
    this.room.choose(this.round_num, choice, this.select_time)
    // In a room the others may still be choosing, so go_on has to judge; alone, her choice
    // completes the round.
    if (this.room.room_id) this.go_on()
    else this.get_all_skill()
  }

  private fresh_skill(): void {
    const { room_ui, room, round_num: round, performance, my_select } = this
    if (!performance) return
    const { battle } = performance
    const own = room.choices(round)[room.player_id]
    // Held is not the same as open: after close_round the battle still waits, but she may no
    // longer choose.
    const open = this.is_waiting && this.select_time > 0
    const choosing = open && !own
    const offers = offers_of(battle, room.player_id)
    // A choice that the room has taken goes before one that still wants its target; 0 marks no
    // button.
    const chosen = own?.skill_id ?? my_select?.skill_id ?? 0
    room_ui.show_skills(offers, chosen, !choosing, (offer) => this.zdselect_skill(offer))
    const places = (ids: readonly Id[]) =>
      ids.flatMap((id): [Id, Place][] => {
        const home = this.field.figure(id)?.home
        // Whoever has no figure on the field is left out.
        return home ? [[id, home]] : []
      })
    const aims = choosing && my_select ? places(my_select.targets) : []
    const members = commanded(battle)
    // The same areas serve two purposes: while she aims, a tap strikes; otherwise it tells about
    // the member.
    if (aims.length) room_ui.target_ui.show_target(aims, true, (id) => this.select_target([id]))
    else room_ui.target_ui.show_target(places(members.map(({ hero_id }) => hero_id)), false, (id) => this.show_info(id))
    const choosers = open ? members.filter(({ hp }) => hp > 0) : []
    const marks = places(choosers.map(({ hero_id }) => hero_id)).map(([id, place]): [string, Place] => [
      room.has_chosen(round, id) ? Lang.room_ready : Lang.room_thinking,
      place,
    ])
    room_ui.show_marks(marks)
    let line = aims.length ? Lang.room_aim : Lang.room_choose
    // The later line wins: being fallen replaces the call to choose, and a choice already made
    // replaces both.
    if (offers[0]?.type === 'bq') line = Lang.room_fallen
    if (own) line = battle.mode === battle_mode.cmpvp ? Lang.room_wait_rival : Lang.room_wait
    room_ui.count_down(line, open ? this.select_time : 0)
  }

  private show_info(id: Id): void {
    // The list is empty for roles that bring no member's info, and then no tip appears.
    const flow = this.performance ? career_info(this.performance.battle, id) : []
    if (flow.length) Tools.show_tip(this.room_ui.target_ui.getChildByName(`target${id}`), { type: 'text', flow })
  }
}
