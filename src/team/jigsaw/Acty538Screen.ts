/*
 * Shows the jigsaw one picture at a time, with a tray of missing pieces for the picture in work
 * and the prizes for the others. `index` is the picture she looks at, cur_pic in the proxy the one
 * in work, and most choices compare the two. A tap leads to fill, which only sends a request; the
 * board changes when fresh_cview receives a Placed body. show then lets the piece fly, and
 * `flying` keeps its place open until it lands and everything is drawn again.
 */
import { why_act_closed } from '#activity/common/times'
import { countdown_of, title_of } from '#activity/state/entry'
import { retrv } from '#core/facade/proxies'
import type { Award } from '#core/names/messages/fields'
import { OZ_NETS } from '#core/names/nets'
import { ApiTool } from '#core/tables/ApiTool'
import { Lang } from '#core/tables/Lang'
import { light } from '#core/tools/dots'
import { Tools } from '#core/tools/Tools'
import { view } from '#ui/base/view'
import { set_tishi } from '#ui/buttons/red_dot'
import { type EventTool, EventToolRender } from '../common/EventToolRender'
import { visiting } from '../common/ExplorersAlert'
import { missing_hero } from '../common/missing_hero'
import { play_sound } from '../common/play_sound'
import { JIGSAW, jigsaw_lock, PIECES, pictures_of, pieces_of } from '../state/jigsaw/rules'
import { Acty538PTRender } from './Acty538PTRender'
import skin from './Acty538Screen.skin.xml'

const LOW = 1180
/** From the last piece to the prizes, in ms. */
const JOY = 500

const jigsaw = () => retrv('Acty533Proxy')
/**
 * Every place from 0 to PIECES - 1, used as the filled places of a finished picture.
 */
const EVERY = Array.from({ length: PIECES }, (_, place) => place)

/** A piece has found its place; with `prizes` the picture is whole. */
interface Placed {
  type: 'piece'
  position: number
  picture: number
  prizes?: readonly Award[]
}

export class Acty538Screen extends view(skin) {
  static override readonly oz_support = () => ['PINTUSTAGE', 'PINTUUNLOCK', 'ACTY146_TASK'].map((name) => `api.${name}`)

  private readonly act_open_id = Number(retrv('Acty2Proxy').check_acty_by_type(JIGSAW))
  /**
   * Needs act_open_id, and fields are initialised from top to bottom, so it has to stay below it.
   */
  private readonly pictures = pictures_of(this.act_open_id)
  /** The picture that she looks at, from 1. */
  private index = jigsaw().cur_pic
  /** Where the piece lay that she has tapped last. */
  private from = { x: 360, y: 900 }
  /** A piece that flies is not in its place yet. */
  private flying: { place: number; picture: number } | undefined

  override init_view(): void {
    const { title_ui, act_open_id } = this
    const run = retrv('Acty2Proxy').acty_time?.[act_open_id]
    if (this.height < LOW) this.currentState = 'low'
    title_ui.btitle = title_of(run)
    title_ui.add_sm_btn('act_pintu')
    title_ui.on_explain = () => Tools.pop_view('TYwordShuoMingAlert', { type: 'act_pintu' })
    this.piece_list.renderer = Acty538PTRender
    this.door_list.renderer = EventToolRender
    this.oz_evter(title_ui, 'touchTap', () => Tools.scene_change('MainScreen'))
    this.oz_evter(this.left_b, 'touchTap', () => this.turn(-1))
    this.oz_evter(this.right_b, 'touchTap', () => this.turn(1))
    this.oz_evter(this.daily_b, 'touchTap', this.take_present)
    this.oz_evter(this.libao_b, 'touchTap', () =>
      Tools.pop_view('Acty538LiBaoAlert', {
        act_id: JIGSAW,
        act_open_id,
        net: [{ t: OZ_NETS.CS_ACTYXL_SHOP, act_open_id }],
      }),
    )
    if (run) this.time_t.set_data(countdown_of(run, () => this.fresh_cview()))
    light(`acty${JIGSAW}_first`, false)
    this.fresh_cview()
    if (Tools.check_user_locals(`acty_${JIGSAW}_${run?.startTime}_isfirst`))
      Tools.pop_view('Acty533Server', { act_id: JIGSAW })
  }

  /** With a body: a piece has been put in. */
  override fresh_cview(placed?: Placed | 'fresh_pieces'): void {
    // show comes first because it sets `index` and `flying`, which the draws below read. The plain
    // string only asks for a redraw.
    if (typeof placed === 'object') this.show(placed)
    this.draw_picture()
    this.draw_tray()
    this.draw_controls()
  }

  /** Places that are filled, of the picture that she looks at. */
  private get filled(): readonly number[] {
    // With cur_pic 3, picture 2 counts as full, picture 4 as empty, and picture 3 has the places
    // in pic_unlock_arr. The place of a flying piece is taken out again. It is matched by its own
    // picture and not by cur_pic, so this also holds when the last piece has already moved cur_pic
    // on.
    const { cur_pic, pic_unlock_arr } = jigsaw()
    const { index, flying } = this
    if (index > cur_pic) return []
    const filled = index < cur_pic ? EVERY : pic_unlock_arr
    return flying?.picture === index ? filled.filter((place) => place !== flying.place) : filled
  }

  private get row() {
    return this.pictures.find(({ picture }) => picture === this.index)
  }

  /** The hero who is missing for it. */
  private lock(what: jigsaw_lock): string | undefined {
    // Callers take a name as locked and undefined as open.
    return missing_hero(ApiTool.getAPINode('PINTUUNLOCK', { id: what })?.hero_id)
  }

  private draw_picture(): void {
    const { index, filled, pictures } = this
    this.name_t.text = this.row?.name ?? ''
    this.count_t.text = `${filled.length}/${PIECES}`
    this.left_b.visible = index > 1
    this.right_b.visible = index < pictures.length
    this.jigsaw_ui.set_data({ picture: index, filled, tap: (place) => this.fill(place) })
  }

  private draw_tray(): void {
    const { index, filled, row } = this
    const board = this.lock(jigsaw_lock.board)
    // The tray needs all three: the picture in work, a place still empty, and no hero missing for
    // the board. Otherwise the prizes take its room.
    const works = index === jigsaw().cur_pic && filled.length < PIECES && !board
    this.tray_sco.visible = works
    this.prize_g.visible = !works
    if (!row) return
    if (works) {
      // `place` is the position in the whole picture, while `at` further down is the position
      // among the missing pieces. With 0 and 2 filled, place 1 has at 0 and place 3 has at 1.
      // take_up needs both: one to find the row, the other for the request.
      const missing = pieces_of(row).flatMap(({ id: item_id, num: need_num }, place) =>
        filled.includes(place) ? [] : { picture: index, place, item_id, need_num },
      )
      this.piece_list.data = missing.map((piece, at) => ({ ...piece, tap: () => this.take_up(at, piece.place) }))
      return
    }
    const [whole, later] = Lang.jigsaw_prizes
    // A missing hero is named before anything else. Without one, pictures after the current one
    // get the text for later, the rest the text for a whole one.
    this.prize_t.text = board ? Tools.format(Lang.hlpt07, board) : index > jigsaw().cur_pic ? later : whole
    this.prize_ui.set_data(row.award)
  }

  private draw_controls(): void {
    const { act_open_id } = this
    const { daily_pic_time } = jigsaw()
    // Dimmed when the present has been taken, a hero is missing or the event is closed. The red
    // dot is the exact opposite.
    this.daily_b.dimmed = daily_pic_time > 0 || !!this.lock(jigsaw_lock.daily) || !!why_act_closed(JIGSAW)
    set_tishi(this.daily_b, !this.daily_b.dimmed)
    // One key names both the label in Lang.hlpt06 and the red dot. The action is either a function
    // or, as for the ranking, a request.
    const door = (key: keyof typeof Lang.hlpt06 & string, picture: string, action: EventTool['action']): EventTool => ({
      picture,
      action,
      label: Lang.hlpt06[key],
      ts: Tools.get_tishi(`acty${JIGSAW}_${key}`),
    })
    this.door_list.data = [
      door('jl', 'thing-scroll_png', () => Tools.pop_view('Acty538JLuAlert', { act_id: JIGSAW })),
      door('tr', 'thing-people_png', () => this.visit()),
      door('cj', 'thing-seal_png', () => Tools.pop_view('Acty538CJAlert', { act_id: JIGSAW })),
      door('ph', 'thing-medal_png', { t: OZ_NETS.CS_KG_RANK, act_id: JIGSAW }),
      door('zl', 'thing-ticket_png', () =>
        Tools.pop_view('ActyTeamFishShopScreen', {
          act_id: JIGSAW,
          act_open_id,
          net: [{ t: OZ_NETS.CS_ACTYXL_SHOP, act_open_id }],
        }),
      ),
      door('bb', 'thing-chest_png', () => Tools.pop_view('ZXSYPackageScreen', { act_id: JIGSAW, pop: 1 })),
    ]
  }

  private turn(by: number): void {
    // Kept between 1 and the number of pictures: a turn by -1 at picture 1 stays there. Even
    // without pictures the result is 1.
    this.index = Math.max(1, Math.min(this.pictures.length, this.index + by))
    this.fresh_cview()
  }

  private take_up(at: number, place: number): void {
    const piece = this.piece_list.element(at)
    // Remembers the start of the flight before the request goes out, since the answer no longer
    // says which row was tapped. Without a row the last point stays.
    if (piece) this.from = piece.toStage(piece.width / 2, piece.width / 2)
    this.fill(place)
  }

  private fill(position: number): void {
    const { row, index } = this
    const need = row && pieces_of(row)[position]
    // Taps are dropped silently when the place has no piece, another picture is in work, a piece
    // is still flying or the board is locked. Waiting for the landing matters because `flying`
    // holds a single piece.
    if (!need || index !== jigsaw().cur_pic || this.flying || this.lock(jigsaw_lock.board)) return
    play_sound('tap')
    Tools.cs_data({ t: OZ_NETS.CS_PT_UNLOCK, act_id: JIGSAW, position })
  }

  private show({ position: place, picture, prizes }: Placed): void {
    // Both are set before the draws of fresh_cview: the view jumps to the picture of the piece,
    // and its place stays empty during the flight.
    this.flying = { place, picture }
    this.index = picture
    this.jigsaw_ui.place_piece(picture, place, this.from, () => {
      // Cleared before the redraw, or the piece would be missing from its place after landing.
      this.flying = undefined
      play_sound(prizes ? 'levelup' : 'close')
      this.fresh_cview()
      if (!prizes) return
      this.jigsaw_ui.heal()
      // The prizes wait half a second, so the healed picture is seen first. The spread makes a new
      // array from the readonly one.
      this.oz_time(() => Tools.pop_view('PRewardAlert', { item: [...prizes] }), this, JOY)
    })
  }

  private take_present(): void {
    const hero = this.lock(jigsaw_lock.daily)
    // A missing hero is told before a present already taken, and the request goes out only when
    // neither applies.
    if (hero) Tools.float(Tools.format(Lang.hlpt08, hero))
    else if (jigsaw().daily_pic_time) Tools.float(Lang.hlpt_daily[0])
    else Tools.cs_data({ t: OZ_NETS.CS_PT_DAILY_LQ, act_id: JIGSAW })
  }

  private visit(): void {
    const hero = this.lock(jigsaw_lock.visits)
    if (hero) Tools.float(Tools.format(Lang.hlpt09, hero))
    else Tools.pop_view('Acty538FriendAlert', visiting(JIGSAW))
  }
}
