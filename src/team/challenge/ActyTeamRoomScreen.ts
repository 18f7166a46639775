/*
 * Runs the room in which a team gathers before its fight. The state lives in the shared
 * ActyTeamProxy: init_view() sets up what stays the same and the listeners, and fresh_cview()
 * redraws seats, items, labels and the call for members from the proxy. Most taps open a popup or
 * send a request. The room ends when its time runs out or a refresh finds no room id; both ways
 * meet in room_over(), which waits for a running battle before going home.
 */
import { fconfig } from '#core/battle/fconfig'
import { get_hero_type } from '#core/battle/lookup'
import { WebTool } from '#core/chat/WebTool'
import { retrv } from '#core/facade/proxies'
import { limits } from '#core/limits'
import { Main } from '#core/Main'
import { MSG_TYPE, OZ_WEB_CONST } from '#core/names/chat'
import { lingyao_team } from '#core/names/hero'
import { itemtype } from '#core/names/items'
import { OZ_ITEM } from '#core/names/named-items'
import { OZ_NETS } from '#core/names/nets'
import type { Row } from '#core/tables/ApiTool'
import { Lang } from '#core/tables/Lang'
import { Tools } from '#core/tools/Tools'
import { LayerManager } from '#core/views/LayerManager'
import type { ListEvent } from '#engine/kit/ListEvent'
import { view } from '#ui/base/view'
import { set_count } from '#ui/buttons/count'
import { colors } from '#ui/theme/colors'
import { CareerFigure } from '../common/CareerFigure'
import { career_skill } from '../common/career_skill'
import { scene_of } from '../state/challenge/scenes'
import { boss_skill, stage_name, stage_of } from '../state/challenge/stages'
import { CAREER_ACT, SIX_PATHS_ACT, variant_of } from '../state/challenge/variants'
import { member_face } from '../state/rooms/member_face'
import { ActyTeamRoomRender, is_low } from './ActyTeamRoomRender'
import skin from './ActyTeamRoomScreen.skin.xml'
import { type RoomItem, RoomItemRender } from './RoomItemRender'

/**
 * One entry to each seat; its length is also the size of a full team in advice().
 */
const SEATS = [0, 1, 2]
/** Seconds between two calls for members. */
const RECRUIT_REST = 60
/**
 * Value of room_cd.zhaomu that bars open calls; otherwise zhaomu goes out as the call's zhanli.
 */
const BY_INVITATION = -1
/** She may fight while her room ends. */
const BATTLE = ['FightView', 'FightZDView', 'FightResult2View']
/** Where the seats stand; on a low stage, right below what the stage is. */
const TEAM = {
  usual: { verticalCenter: -82, top: undefined },
  low: { verticalCenter: undefined, top: 232 },
}
/**
 * The order matters: draw_items() offers careers only the last of these.
 */
const ITEMS = [OZ_ITEM.qzsm, OZ_ITEM.hzsf, OZ_ITEM.zditem3, OZ_ITEM.nlph]

const challenge = () => retrv('ActyTeamProxy')
const owns_room = (): boolean => challenge().fangzhu_uid === Main.USER_ID

const owner_name = (): string => {
  const { zudui_room, fangzhu_uid } = challenge()
  // Member uids are turned into numbers, as fangzhu_uid is compared strictly.
  const owner = zudui_room.find(({ uid }) => Number(uid) === fangzhu_uid)
  return owner ? member_face(owner).name : ''
}

/** The room of a challenge: who fights, with what, and when. */
export class ActyTeamRoomScreen extends view(skin) {
  static override readonly oz_support = () => ['api.zudui_cig', 'api.CMWDTYPE', 'api.CMWDUNLOCK', ...CareerFigure.NEEDS]

  /**
   * Looked up once when the screen is built, so later refreshes keep the same stage; it may be
   * undefined, and each user checks for that.
   */
  private readonly fight: Row<'ACTZUDUISTAGE'> | undefined = stage_of(challenge().room_cd?.stage ?? 0)

  /**
   * The pending redraw of the countdown, kept so that it can be cancelled.
   */
  private recruit_timer = 0
  /**
   * Set once the way home has begun and never taken back on this screen.
   */
  private leaving = false
  private low = false

  override init_view(): void {
    const { room_cd, act_id, cur_room_id } = challenge()
    const is_career = act_id === CAREER_ACT
    this.scene_p.source = scene_of(act_id)
    this.title_ui.set_personal_title(Tools.format(Lang.zdtz9, `${cur_room_id} ${owner_name()}`))
    this.team_list.renderer = ActyTeamRoomRender
    this.oz_fit((height) => {
      // Also read by fresh_cview(), which hides the advice on a low stage.
      this.low = is_low(height)
      Object.assign(this.team_g, this.low ? TEAM.low : TEAM.usual)
    })
    this.item_list.renderer = RoomItemRender
    this.kind_b.present = !is_career
    this.weapon_b.present = !is_career
    this.recruit_b.present = owns_room()
    this.bonus_t.text = is_career ? '' : `${Lang.js}${fconfig.zditem1}`
    // Without room_cd there is no end to count down to, so the clock is left unset.
    if (room_cd)
      this.time_t.set_data({
        until: room_cd.time + limits.team_room,
        text: Lang.room_time,
        done: () => this.time_over(),
      })
    this.oz_evter(this.title_ui, 'touchTap', this.leave)
    this.oz_evter(this.start_b, 'touchTap', this.start)
    this.oz_evter(this.recruit_b, 'touchTap', this.recruit)
    this.oz_evter(this.item_list, 'itemTap', this.choose_item)
    this.oz_evter(this.weapon_b, 'touchTap', this.choose_weapon)
    this.oz_evter(this.about_b, 'touchTap', this.explain)
    this.oz_evter(this.drop_b, 'touchTap', () => Tools.pop_view('ActyTeamDLAlert', this.run))
    this.oz_evter(this.kind_b, 'touchTap', () => Tools.pop_view('ActyTeamZYAlert', this.run))
    // The sum is taken at the tap, so it covers the members who are in the room by then.
    this.oz_evter(this.awake_b, 'touchTap', () => Tools.pop_view('ActyTeamJJAlert', { csjj_num: this.awakenings }))
    WebTool.web_add(MSG_TYPE.xteam)
    // The flag lives in the proxy and is shared with ActyTeamScreen, so whichever opens first
    // joins the fightarea channel and the other leaves it alone. The team's own channel above is
    // joined each time.
    if (!challenge().join_chat_flag) WebTool.web_add(MSG_TYPE.fightarea)
    challenge().join_chat_flag = true
    if (owns_room()) WebTool.web_zdtz(OZ_WEB_CONST.OZ_WEB_READY_TEAM, { readyStatus: 1 })
    this.fresh_cview()
  }

  override fresh_cview(): void {
    const { zudui_room, fangzhu_uid, is_ready, act_id } = challenge()
    const { fight: stage } = this
    const energy = Tools.get_item_info(itemtype.ITEM, variant_of(act_id).energy_item)?.name ?? ''
    this.stage_t.text = stage ? Tools.format(Lang.room_facts, stage_name(stage), stage.cost, energy) : ''
    // All three seats are listed even if fewer members are there: with two members the third gets
    // undefined and draws as empty.
    this.team_list.data = SEATS.map((seat) => ({ member: zudui_room[seat], owner: fangzhu_uid }))
    const [start, ready, withdraw] = Lang.room_starts
    // These cases mirror those in start(), so label and action have to change together.
    this.start_b.label = owns_room() ? start : is_ready ? withdraw : ready
    set_count(this.awake_b, this.awakenings)
    this.advice_t.text = this.advice()
    // Needs the text set just above, as it is read back from the label.
    this.advice_g.visible = !!this.advice_t.text && !this.low
    this.draw_items()
    this.draw_recruiting()
    // A refresh without a room id means that the room is gone.
    if (!challenge().cur_room_id) this.room_over()
  }

  private get run() {
    const { act_open_id, act_id } = challenge()
    return { act_open_id, act_id }
  }

  /** Supports by the awakened heroes of all members. */
  private get awakenings(): number {
    // A count that is missing or not a number adds 0 instead of turning the whole sum into NaN.
    return challenge().zudui_room.reduce((sum, { csjj }) => sum + (Number(csjj) || 0), 0)
  }

  /** Which kind of hero the team lacks. */
  private advice(): string {
    const { zudui_room, act_id } = challenge()
    const heroes = zudui_room.map(({ czhero }) => Number(czhero))
    if (act_id === CAREER_ACT) return ''
    // Repeated heroes fall together in the set: 7, 7 and 9 give 2, which is below 3 and brings the
    // hint. So does a team that is not yet full.
    if (act_id === SIX_PATHS_ACT) return new Set(heroes).size < SEATS.length ? Lang.ldteam09 : ''
    const types = heroes.map(get_hero_type)
    // Types count from 1 and the texts from 0. With types 1 and 3 in the team, the text at index 1
    // stays, because type 2 is lacking.
    return Lang.zdtz41.filter((_: string, place: number) => !types.includes(place + 1)).join('　')
  }

  private draw_items(): void {
    const { item_chose, act_id } = challenge()
    const offered = act_id === CAREER_ACT ? ITEMS.slice(-1) : ITEMS
    // An item she has not set counts as use 0, none.
    this.item_list.data = offered.map((id) => ({ id, use: item_chose[id] ?? 0 }))
  }

  private draw_recruiting(): void {
    // Called at 1000, the wait at 1045 is 1000 + 60 - 1045 = 15 seconds; from 1060 on it is over.
    const left = challenge().fresh_time + RECRUIT_REST - Tools.s_time
    // fresh_cview() and recruit() come here too, so the pending redraw is cancelled first;
    // otherwise several would run side by side.
    this.oz_remove_time(this.recruit_timer)
    this.recruit_b.dimmed = left > 0
    this.recruit_b.label = left > 0 ? Tools.format(Lang.zdtz26, left) : Lang.zdtz24
    // Books itself anew as long as time is left, and so ends by itself.
    if (left > 0) this.recruit_timer = this.oz_time(this.draw_recruiting, this, 1000)
  }

  private start(): void {
    const { is_ready, act_id } = challenge()
    // The owner starts the fight; the others send the same request for both ways, with type 1
    // added only to withdraw.
    if (owns_room()) challenge().start_room_fight()
    else Tools.cs_data({ t: OZ_NETS.CS_ZDTZ_READY, act_id, ...(is_ready && { type: 1 }) })
  }

  private leave(): void {
    // Only the owner is asked for consent first; others go home at once.
    if (!owns_room()) challenge().back_home()
    else Tools.ask_first(Lang.zdtz22, () => challenge().back_home())
  }

  private time_over(): void {
    // Quitting is announced at once, although the way home may still wait for a battle.
    WebTool.web_zdtz(OZ_WEB_CONST.OZ_WEB_QUIT_TEAM)
    this.room_over()
  }

  private room_over(): void {
    // The clock and any number of refreshes may end up here; the flag keeps it to a single chain
    // of timers.
    if (this.leaving) return
    this.leaving = true
    // The delay of 0 takes the departure out of the running call, which may still be init_view()
    // by way of fresh_cview().
    this.oz_time(this.leave_after_battle, this, 0)
  }

  /** Whoever still fights sees her result first. */
  private leave_after_battle(): void {
    // Looks again after 1000 for as long as one of the battle views is open, and goes home when
    // none is left.
    if (BATTLE.some((name) => LayerManager.popedView.has(name))) this.oz_time(this.leave_after_battle, this, 1000)
    else challenge().back_home()
  }

  private recruit(): void {
    const { room_cd, fresh_time, cur_room_id, act_id } = challenge()
    const { fight: stage } = this
    if (!room_cd || !stage) return
    if (room_cd.zhaomu === BY_INVITATION) {
      Tools.float(Lang.zdtz34)
      return
    }
    // The rest is tested here as well, since the dimmed button still takes taps.
    if (Tools.s_time < fresh_time + RECRUIT_REST) {
      Tools.float(Lang.zdtz25)
      return
    }
    // Has to be set before draw_recruiting(), which counts the new wait from it. Being in the
    // proxy, it also outlasts this screen.
    challenge().fresh_time = Tools.s_time
    const { boss_name, stage: difficult } = stage
    const call = { boss_name, difficult, zhanli: room_cd.zhaomu, room_id: cur_room_id, act_id }
    WebTool.web_msg(call, MSG_TYPE.fightarea, 'fight_zj')
    Tools.float(Lang.zdtz35)
    this.draw_recruiting()
  }

  private choose_item({ item }: ListEvent<RoomItem>): void {
    if (!item) return
    const { is_ready: ready } = challenge()
    // The ready state is handed over as it is at the tap; the popup then refuses changes by it.
    Tools.pop_view('ActyTeamItemAlert', { ready, chose: item.use, item_id: item.id })
  }

  private choose_weapon(): void {
    // Without any weapon there is nothing to choose from, so a message takes the popup's place.
    if (retrv('ClothesProxy').get_spaceweapons().length) {
      Tools.pop_view('SpaceWeaponTZAlert', { team_id: lingyao_team.zuduitz })
    } else Tools.float(Lang.spacewp102)
  }

  private explain(): void {
    const { fight: stage } = this
    if (!stage) return
    // A stage with a boss skill explains that skill after boss_text; without one, the tip falls
    // back to boss_text1 and the function text.
    const skill = boss_skill(stage)
    const flow = skill
      ? [{ text: `${stage.boss_text}\n${skill.skill_name}：` }, ...career_skill(skill, skill.skill_id, colors.gold)]
      : [{ text: `${stage.boss_text1}\n${stage.function_desc}` }]
    Tools.show_tip(this.about_b, { type: 'text', flow, width: 420 })
  }
}
