/*
 * Runs a pond from the first cast until its time is over. A cast is a chain of phases: cast asks
 * the server, "pao" puts the line out, the fish swims up and bites, the marker runs, pull sends
 * the grade, and "landed" or "fail" ends it, after which rest makes her ready again. Answers come
 * in through fresh_cview, while their data is read from TeamFishProxy. Timers and tweens carry the
 * steps between, so the steps check the phase before they act, as the time may have run out
 * meanwhile.
 */
import { chance } from '#core/chance'
import { retrv } from '#core/facade/proxies'
import { Main } from '#core/Main'
import { itemtype } from '#core/names/items'
import type { Row } from '#core/names/messages/fields'
import { OZ_ITEM } from '#core/names/named-items'
import { OZ_NETS } from '#core/names/nets'
import { ApiTool } from '#core/tables/ApiTool'
import { Lang } from '#core/tables/Lang'
import { own_dyes, read_dress } from '#core/tools/dress'
import { look_in } from '#core/tools/look_in'
import { Tools } from '#core/tools/Tools'
import { Group } from '#engine/display/Group'
import { Animation } from '#engine/motion/Animation'
import { Picture } from '#engine/pictures/Picture'
import { Label } from '#engine/text/Label'
import { face_of } from '#social/state/face'
import { view } from '#ui/base/view'
import { set_tishi } from '#ui/buttons/red_dot'
import { styled } from '#ui/theme/styled'
import { play_sound } from '../common/play_sound'
import { pond_dots } from '../state/fishing/dots'
import type { Landed } from '../state/fishing/Pond'
import { AUTO_GRADE, ends_of, FISH_GIFTS, FISHING, grade_at, ITEM_DROP } from '../state/fishing/rules'
import skin from './FishScreen.skin.xml'
import { FishShowRender } from './FishShowRender'
import { Seat } from './Seat'
import { listen_tools } from './tools'

/** ready: she can cast. put: the line is out. ready_get: it bites. get: what comes of it. jiesuan: the time is over. */
enum fish_state {
  ready,
  put,
  ready_get,
  get,
  jiesuan,
}

/** Where the boats lie: hers in front, the others behind it. */
const HERS = { x: 516, y: 1010, scaleX: 0.9, scaleY: 0.9 }
const OTHERS = [
  { x: 122, y: 655, scaleX: -0.54, scaleY: 0.54 },
  { x: 606, y: 650, scaleX: 0.54, scaleY: 0.54 },
]
const NAME_BELOW = 28
const NAME_MARGIN = 16
/** How deep a boat sinks, and in how many ms. */
const ROCKING = { y: 4, time: 1600 }
/** They only cross the pond. */
const CARPS = [
  { kind: 'carp', y: 726, x: 250, from: 800, to: -80, size: 0.55, time: 38_000 },
  { kind: 'carp2', y: 862, x: 60, from: -80, to: 800, size: 0.7, time: 46_000 },
]
/** Her float, and where what bites comes from. */
const FLOAT = { x: 233, y: 1028 }
const SHORES = [
  { x: 40, y: 760 },
  { x: 120, y: 1230 },
]
/** In ms. */
const CAST = 2000
const SWIM = 3000
const NIBBLE = 1000
const LIFT = 240
const LANDING = 1300
const ESCAPE = 1600
/** An answer that takes longer is lost. */
const PATIENCE = 10_000
/** So far the water rises above the foot, which grows while she pulls and at the end. */
const RISE = { pull: 130, end: 76 }
const FEED_BEAT = 1000
/** The marker needs that long for one way, divided by its speed. */
const PACE = 40_000
const BAR = { x: 52, width: 576 }

const fishing = () => retrv('TeamFishProxy')
/**
 * Her own look comes from ClothesProxy, that of the others from the clothes kept for the room; a
 * mate without an entry there gets an empty dress.
 */
function look_of(user_id: number): string {
  const own = retrv('ClothesProxy').show_avatar
  if (user_id === Main.USER_ID) return look_in(own, own_dyes(own))
  const { ids, dyes } = read_dress(fishing().mates_clothes[user_id] ?? [])
  return look_in(ids, dyes)
}

export class FishScreen extends view(skin) {
  static override readonly oz_support = () =>
    ['FISHSTAGE', 'FISHEQUIP', 'FISHMONSTER', 'FISHMONSTERTYPE', 'CLOTH', 'FISHAVG'].map((name) => `api.${name}`)

  private phase = fish_state.ready
  /**
   * Taken once when the screen is made. Without a room it is stage 1, and it is undefined if the
   * table lacks the stage, hence the fallbacks wherever it is read.
   */
  private readonly pond = ApiTool.getAPINode('FISHSTAGE', { id: fishing().room_cd?.stage ?? 1 })
  /** What the boats show: they are made anew only when that has changed. */
  private seated = ''
  /**
   * Replaced whenever the boats are made anew, so later callbacks read this field instead of
   * holding on to a seat.
   */
  private own: Seat | undefined
  private readonly shape = new Animation('diaoyu_yu')
  /** Catches that have been told. */
  private fed = fishing().show_arr.length
  /** How far the marker is, in ways there and back. */
  private readonly way = { legs: 0 }
  /** What her pull was worth; 0 until she pulls. */
  private grade = 0
  /** Waits for an answer; 0 while none is on its way. */
  private waiting = 0

  override init_view(): void {
    const { pond } = this
    // The last three digits of the id pick the picture: 2003 gives pond_3_bg_jpg.
    this.pond_p.source = `pond_${(pond?.id ?? 1) % 1000}_bg_jpg`
    this.title_ui.btitle = pond?.name ?? ''
    this.title_ui.add_sm_btn('teamfish')
    this.title_ui.on_explain = () => Tools.pop_view('TeamFishShuoMingAlert', { type: 'teamfish' })
    this.energy_ui.set_data(`${itemtype.ITEM}|${OZ_ITEM.ncnl}`)
    this.feed.renderer = FishShowRender
    this.feed.beat = FEED_BEAT
    this.water_g.addChild(Object.assign(this.shape, { visible: false, touchEnabled: false }))
    this.oz_evter(this.title_ui, 'touchTap', this.leave)
    this.oz_evter(this.cast_b, 'touchTap', this.cast)
    this.oz_evter(this.pull_b, 'touchTap', () => this.pull())
    this.oz_evter(this.rod_b, 'touchTap', () => this.calmly(() => Tools.pop_view('FishXZYGAlert', { act_id: FISHING })))
    this.oz_evter(this.auto_b, 'touchTap', this.switch_auto)
    this.oz_evter(this.settle_b, 'touchTap', () => Tools.cs_data({ t: OZ_NETS.CS_ZDDY_JIESUAN, act_id: FISHING }))
    listen_tools(this, (act) => this.calmly(act))
    this.start_time()
    this.release_carps()
    this.fresh_cview()
  }

  /** "pao": the line is out; "landed", "fail": what has come of the pull. */
  override fresh_cview(body?: 'pao' | 'no_cast' | 'landed' | 'fail'): void {
    // Any answer, "no_cast" too, ends the waiting; a plain refresh leaves it alone. This comes
    // first, so that the controls drawn below are no longer held back by it.
    if (body) this.answered()
    if (body === 'pao') this.put_line()
    if (body === 'landed') this.land()
    if (body === 'fail') this.lose()
    this.draw_boats()
    this.draw_controls()
    // Adds what is new since the last refresh: with 4 told and 6 in show_arr, the last two. This
    // counts on show_arr growing at its end.
    this.feed.add(fishing().show_arr.slice(this.fed))
    this.fed = fishing().show_arr.length
  }

  private start_time(): void {
    const until = fishing().room_cd?.end_time ?? 0
    // Without a room the end is 0, so the screen opens as over.
    const over = until <= Tools.s_time
    this.time_t.set_data({ until, over: '00:00', done: () => this.turn(fish_state.jiesuan) })
    this.oz_interval(this.draw_time, this, 1000)
    this.draw_time()
    this.turn(over ? fish_state.jiesuan : fish_state.ready)
  }

  private draw_time(): void {
    const left = (fishing().room_cd?.end_time ?? 0) - Tools.s_time
    // In percent: 30 seconds left of 120 give 25. A missing or zero time divides by 1 instead.
    this.time_bar.value = Math.max(0, (100 * left) / (this.pond?.time || 1))
  }

  private turn(state: fish_state): void {
    // What is over does not begin again.
    if (this.phase === fish_state.jiesuan && state !== this.phase) return
    this.phase = state
    this.grade = 0
    const over = state === fish_state.jiesuan
    const pulling = state === fish_state.ready_get || state === fish_state.get
    this.pull_g.visible = pulling
    this.over_g.visible = over
    this.grade_p.visible = false
    this.hint_g.visible = state === fish_state.put
    // A marker left running would call lose at its end.
    if (!pulling) this.oz_remove_tween(this.way)
    this.oz_remove_tween(this.water_g)
    // The water rises for the pull, stays somewhat raised when the time is over and is otherwise
    // down. The tween before is removed first, so that two do not move it at once.
    this.oz_tween(this.water_g).to({ bottom: pulling ? RISE.pull : over ? RISE.end : 0 }, LIFT, 'both')
    this.draw_controls()
  }

  private draw_controls(): void {
    const { cur_rod_id, auto_use } = fishing()
    const ready = this.phase === fish_state.ready
    const rod = ApiTool.getAPINode('FISHEQUIP', { id: cur_rod_id })
    this.state_t.text = Lang.teamfish102[Number(this.phase !== fish_state.jiesuan)]
    this.rod_t.text = rod?.name ?? ''
    this.rod_g.visible = ready
    this.auto_b.label = auto_use ? Lang.fish_auto[1] : Lang.fish_auto[0]
    this.cost_t.text = `−${this.pond?.cost ?? 0}`
    this.cast_b.label = Lang.fish_cast
    this.cast_b.dimmed = !ready || this.waiting > 0
    this.pull_b.dimmed = this.phase !== fish_state.ready_get || this.waiting > 0
    // The key joins the ends of the rod's zones and, once she has pulled, the grade: ends 20 and
    // 40 with grade 3 give pull-bar-20-40-3_png.
    this.bar_p.source = `pull-bar-${[...ends_of(cur_rod_id), ...(this.grade ? [this.grade] : [])].join('-')}_png`
    set_tishi(this.boss_b, Tools.get_tishi(pond_dots.boss))
    set_tishi(this.wish_b, Tools.get_tishi(pond_dots.wish))
    set_tishi(this.shop_b, Tools.get_tishi(FISH_GIFTS.dot))
    set_tishi(this.rod_g, Tools.get_tishi(pond_dots.rod))
  }

  private release_carps(): void {
    for (const { kind, y, x, from, to, size, time } of CARPS) {
      // Mirrored when it swims to the right. It starts at x, within the pond, and after a crossing
      // is set back to from, beyond the edge.
      const carp = Object.assign(new Animation(kind), { x, y, scaleX: from < to ? -size : size, scaleY: size })
      this.carps_g.addChild(carp)
      carp.play('swim')
      this.oz_tween(carp, { loop: true }).to({ x: to }, time).set({ x: from })
    }
  }

  private draw_boats(): void {
    const { zudui_room, cur_rod_id } = fishing()
    const is_own = ({ user_id }: Row): boolean => Number(user_id) === Main.USER_ID
    // Goes by places, not by members, so a place without a mate stays undefined and becomes an
    // empty boat.
    const others = OTHERS.map((_, place) => zudui_room.filter((member) => !is_own(member))[place])
    const own = zudui_room.find(is_own)
    // User, dress and rod of each seat make up the key. Without this check every refresh would
    // rebuild the boats and cut short the motion of her own.
    const seated = [own, ...others].map(
      (member) => `${member?.user_id}|${look_of(Number(member?.user_id))}|${member?.fish_equip_id}`,
    )
    const key = `${seated} ${cur_rod_id}`
    if (key === this.seated) return
    this.seated = key
    // The rocking loops without end, so it must be stopped before the boats are taken away.
    for (const part of this.boats_g.children) this.oz_remove_tween(part)
    this.boats_g.removeChildren()
    // Hull 1 is hers; the others get 2 and 3.
    for (const [place, member] of others.entries()) this.moor(member, place + 2, OTHERS[place] ?? HERS)
    // If the room does not list her yet, a member with nothing but her id stands in, so her boat
    // is there in any case.
    this.own = this.moor(own ?? { user_id: Main.USER_ID }, 1, HERS)
    this.own.play('wait')
    this.oz_evter(this.own.rod, 'splash', () => play_sound('splash'))
  }

  /** A boat with its owner and her name; an empty one asks for a guest. */
  private moor(member: Row | undefined, hull: number, place: typeof HERS): Seat {
    const seat = new Seat(hull, member && look_of(Number(member.user_id)), Number(member?.fish_equip_id) || 1)
    this.boats_g.addChild(Object.assign(seat, place))
    const { y, time } = ROCKING
    this.oz_tween(seat, { loop: true })
      .to({ y: place.y + y }, time, 'both')
      .to({ y: place.y }, time, 'both')
    const text = member ? face_of(member).name || retrv('GameProxy').user_name : Lang.room_ask
    const name = name_plate(text)
    this.boats_g.addChild(Object.assign(name, { x: place.x - name.width / 2, y: place.y + NAME_BELOW }))
    if (member) seat.play('wait')
    else for (const part of [seat, name]) this.oz_evter(part, 'touchTap', this.invite)
    return seat
  }

  /** Other things wait until the line is in. */
  private calmly(act: () => void): void {
    if (this.phase === fish_state.ready || this.phase === fish_state.jiesuan) act()
    else Tools.float(Lang.teamfish008)
  }

  private leave(): void {
    this.calmly(() => Tools.scene_change('MainScreen'))
  }

  /**
   * The first reason that applies is told: the time is over, the line is out, or the room is not
   * hers. Otherwise the list of guests opens.
   */
  private invite(): void {
    if (this.phase === fish_state.jiesuan) Tools.float(Lang.teamfish007)
    else if (this.phase !== fish_state.ready) Tools.float(Lang.teamfish008)
    else if (fishing().fangzhu_uid !== Main.USER_ID) Tools.float(Lang.teamfish006)
    else Tools.pop_view('FishYQAlert', { net: [{ t: OZ_NETS.CS_ZDDY_INVITE_LIST, type: 0, act_id: FISHING }] })
  }

  private switch_auto(): void {
    const { cur_rod_id: equip_id, auto_use } = fishing()
    // Needs a rod with autorun, and no line in the water. What is sent is the new state: 1 when it
    // was off, 0 when it was on.
    if (!ApiTool.getAPINode('FISHEQUIP', { id: equip_id })?.autorun) Tools.float(Lang.teamfish005)
    else if (this.phase !== fish_state.ready) Tools.float(Lang.teamfish004)
    else Tools.cs_data({ t: OZ_NETS.CS_ZDDY_AUTO_ROD, act_id: FISHING, equip_id, auto: Number(!auto_use) })
  }

  /** One request at a time. Whose answer is lost lets her go on. */
  private wait(lost: () => void): void {
    // An earlier timer goes first, so that its lost cannot run during the new request.
    this.oz_remove_time(this.waiting)
    this.waiting = this.oz_time(
      () => {
        // Cleared before lost runs, so that what it draws finds the buttons free again.
        this.waiting = 0
        lost()
      },
      this,
      PATIENCE,
    )
    this.draw_controls()
  }

  private answered(): void {
    // Otherwise the timer would still report the answer as lost after it has come.
    this.oz_remove_time(this.waiting)
    this.waiting = 0
  }

  private cast(): void {
    if (this.phase !== fish_state.ready || this.waiting) return
    play_sound('tap')
    Tools.cs_data({ t: OZ_NETS.CS_ZDDY_PAO, act_id: FISHING })
    // The phase is still ready after a lost cast, so drawing the controls is enough to let her try
    // again.
    this.wait(() => this.draw_controls())
  }

  private put_line(): void {
    // An answer that comes when the line is already out, or the time is over, changes nothing.
    if (this.phase !== fish_state.ready) return
    this.turn(fish_state.put)
    this.own?.play('cast')
    play_sound('slash')
    this.oz_time(() => this.own?.play('wait'), this, CAST)
    const from = chance.pick(SHORES) ?? FLOAT
    const { shape } = this
    // The points are given for boats_g, but the shape lies in water_g, so y is moved by the
    // difference in height: 900 against 1280 gives −380, and the float's 1028 becomes 648.
    const lift = this.water_g.height - this.boats_g.height
    shape.x = from.x
    shape.y = from.y + lift
    shape.scaleX = -1
    shape.visible = true
    shape.alpha = 0.5
    shape.play('swim')
    // The fish bites 5000 ms after the line went out, CAST plus SWIM, and the marker starts NIBBLE
    // later, at 6000.
    this.oz_tween(shape)
      .wait(CAST)
      .to({ x: FLOAT.x, y: FLOAT.y + lift }, SWIM)
      .call(() => this.bite())
  }

  private bite(): void {
    if (this.phase !== fish_state.put) return
    this.own?.play('bite')
    play_sound('splash')
    this.oz_time(() => this.start_pull(), this, NIBBLE)
  }

  /** The marker goes there and back until she pulls, or the fish has had enough. */
  private start_pull(): void {
    const { bite } = fishing()
    if (this.phase !== fish_state.put || !bite) return
    this.turn(fish_state.ready_get)
    play_sound('open')
    this.way.legs = 0
    // Each of the cishu rounds is two legs. With cishu 3 and speed 20 that is 6 legs of 2000 ms,
    // so she has 12 seconds to pull.
    const legs = 2 * bite.cishu
    this.oz_tween(this.way, { onChange: () => this.move_marker() })
      .to({ legs }, (legs * PACE) / bite.speed)
      .call(() => this.lose())
  }

  /** From 0 to 1 along the bar. */
  private get share(): number {
    // Folds the growing count into a way there and back: 2.25 legs give 0.25, and 3.4 give 0.6.
    const leg = this.way.legs % 2
    return leg <= 1 ? leg : 2 - leg
  }

  private move_marker(): void {
    this.marker_p.x = BAR.x + BAR.width * this.share
    // With auto on, the marker itself pulls as soon as it stands where the wanted grade is. The
    // phase changes in pull, so a further call does nothing.
    if (fishing().auto_use && grade_at(this.share, fishing().cur_rod_id) === AUTO_GRADE) this.pull()
  }

  private pull(): void {
    const { bite, cur_rod_id } = fishing()
    if (this.phase !== fish_state.ready_get || this.waiting || !bite) return
    play_sound('tap')
    // The grade is fixed here by where the marker stands, and this same value is sent.
    this.grade = grade_at(this.share, cur_rod_id)
    this.oz_remove_tween(this.way)
    // Set directly, since turn would put the grade back to 0 and hide its picture.
    this.phase = fish_state.get
    this.grade_p.source = `fishs_pj${this.grade}_png`
    this.grade_p.visible = true
    this.pull_b.label = Lang.fish_wait
    Tools.cs_data({ t: OZ_NETS.CS_ZDDY_SHOU, act_id: FISHING, zd_id: bite.zd_id, state_num: this.grade })
    this.wait(() => this.lose())
  }

  /** It swims off. */
  private lose(): void {
    // Reached from the end of the marker's run, from a "fail" and from a lost answer; the phase
    // lets just the first of them count.
    if (this.phase !== fish_state.get && this.phase !== fish_state.ready_get) return
    this.own?.play('wait')
    play_sound('close')
    Tools.float(Lang.fish_away)
    // It came in with scaleX −1; now it is turned round and leaves to the left.
    this.shape.scaleX = 1
    this.oz_tween(this.shape)
      .to({ x: -120, alpha: 0 }, ESCAPE)
      .call(() => this.rest())
    // Back to put, so that no cast can begin while the fish swims off; rest ends this after
    // ESCAPE. This phase would show the hint, which is hidden again right after.
    this.turn(fish_state.put)
    this.hint_g.visible = false
  }

  /** An answer that she no longer waits for only tells what it is. */
  private land(): void {
    const { landed } = fishing()
    if (!landed) return
    // This happens when patience ran out and lose has already moved on, or when the time is over:
    // the popup opens, but phase and boat stay as they are.
    if (this.phase !== fish_state.get) {
      show_catch(landed)
      return
    }
    this.shape.visible = false
    this.own?.hook(picture_of(landed))
    this.own?.play('pull')
    play_sound('reward')
    this.oz_time(
      () => {
        // She is made ready before the popup opens, so the pond is in order behind it.
        this.rest()
        show_catch(landed)
      },
      this,
      LANDING,
    )
  }

  /** The next cast can begin. */
  private rest(): void {
    this.shape.visible = false
    this.pull_b.label = Lang.fish_pull
    this.own?.play('wait')
    // If the time ran out during the landing, turn refuses this, but fish, label and boat are
    // reset all the same.
    this.turn(fish_state.ready)
  }
}

function name_plate(text: string): Group {
  const name = Object.assign(styled(new Label(), 'person'), {
    text,
    size: 20,
    textColor: 0xf7ead2,
    x: NAME_MARGIN,
    y: 5,
  })
  // As wide as its text plus a margin on both sides: 80 of text give 112. moor centres the plate
  // by this width.
  const plate = Object.assign(new Group(), { width: name.textWidth + 2 * NAME_MARGIN, height: 34 })
  plate.addChild(Object.assign(new Picture('chip_png'), { width: plate.width, height: plate.height }))
  plate.addChild(name)
  return plate
}

function picture_of({ award_type, award, fish_id }: Landed): string {
  // The thousands of a fish id are its picture number: 12034 gives fish12_png.
  if (award_type !== ITEM_DROP) return `fish${Math.floor(fish_id / 1000)}_png`
  return Tools.get_item_res(award?.type ?? itemtype.ITEM, award?.id ?? 0)
}

function show_catch({ award_type, award, fish_id, tag }: Landed): void {
  // Items go to the common reward popup, with an empty list if the award is missing. For a fish
  // the tag decides: with one it is shown as something special, without one as a plain catch.
  if (award_type === ITEM_DROP) Tools.pop_view('PRewardAlert', { item: award ? [award] : [] })
  else Tools.pop_view(tag ? 'FishNewAlert' : 'FishRewardAlert', { fish_id, tag })
}
