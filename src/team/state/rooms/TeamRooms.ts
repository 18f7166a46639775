import { senders } from '#core/chat/send'
import { AppConfig } from '#core/config/AppConfig'
import { retrv } from '#core/facade/proxies'
import { Main } from '#core/Main'
import { OZ_WEB_CONST, WEB_NOTICE } from '#core/names/chat'
import type { Question, Replies } from '#core/names/messages'
import type { Num } from '#core/names/messages/fields'
import type { Invited, OpenRoom, RoomAgain, RoomEntry, TeamTerms } from '#core/names/messages/team'
import { OZ_NETS } from '#core/names/nets'
import { plain_outcome } from '#core/names/outcomes'
import { answer, entry_by_state } from '#core/net/answer'
import { Lang } from '#core/tables/Lang'
import { fronts } from '#core/tools/fronts'
import { texts } from '#core/tools/texts'
import { state_changed } from '#core/views/changed'
import type { RoomMember } from '#stage/state/battle_setup/room_fighters'
import { variant_of } from '../challenge/variants'
import { room_invitation, room_joining, room_opening } from '../outcomes'
import { SIXTH_FORM } from './adds'
import { LiveRoom } from './LiveRoom'
import { awakening_stars, sealed } from './Records'

const challenge = () => retrv('ActyTeamProxy')

/** What she has chosen for the battle stands in a part of its own; her awakening in both. */
function change(own: RoomMember, key: string, value: unknown): void {
  const chosen = ['spaceweapon', 'item_chose'].includes(key)
  if (chosen || key === 'ld_star') own.zd_info = { ...own.zd_info, [key]: value }
  if (!chosen) own[key] = value
}

const SCREEN = 'ActyTeamRoomScreen'
/** There she is still in her room: from the chat, its red packets and the page of a player she comes back to it. */
const IN_ROOM = [SCREEN, 'ChatScreen', 'OtherScreen', 'ActyHBScreen', 'Acty153HBScreen']

/** The rooms of the team challenges. */
export class TeamRooms extends LiveRoom<RoomMember, TeamTerms> {
  /** The challenge that she plays now, and its run. */
  act_id = 0
  act_open_id = 0
  /** The hero whom she brings. */
  cur_cz_mid = 0
  cur_readystate = 0
  room_arr: OpenRoom[] = []
  /** The stage that the list is narrowed down to. */
  team_sx = 0
  re_yq_arr: Invited[] = []

  constructor() {
    super({
      own() {
        const { cur_cz_mid, cur_room_id, room_cd } = challenge()
        return sealed(challenge().get_room_member(cur_cz_mid), `room ${cur_room_id}`, room_cd?.time ?? 0)
      },
      send: (action, record) => senders.web_zdtz(action, { ...record }),
      open: () => challenge().open_room(),
      change,
      notify: ({ user_id, sid }) => senders.web_notice({ type: WEB_NOTICE.actyteam_yq, to_id: user_id, zhuanfu: sid }),
    })
  }

  /** She has opened a room, or was let into that of somebody else. */
  #come_in({ act_id, room_id, mid, stage, zhaomu, room_time: time }: RoomEntry, host?: number): void {
    if (!room_id) return
    retrv('ChatProxy').clear_room()
    this.act_id = act_id
    this.cur_cz_mid = mid
    this.cur_readystate = 0
    this.enter({ room_id, stage, zhaomu, time }, host ?? Main.USER_ID ?? 0, host === undefined)
  }

  /** She has said so, or the room still has it of her. An owner needs not say it. */
  get is_ready(): boolean {
    if (this.fangzhu_uid === Main.USER_ID) return false
    const own = this.zudui_room.find(({ uid }) => Number(uid) === Main.USER_ID)
    return this.cur_readystate === 1 || Number(own?.readystate) === 1
  }

  /** The first list of its members has come. Without its owner a room is none any more. */
  open_room(): void {
    if (this.zudui_room.some(({ uid }) => Number(uid) === this.fangzhu_uid)) {
      fronts.scene_change(SCREEN)
      return
    }
    fronts.cs_data({ t: OZ_NETS.CS_ZDTZ_EXIT, act_id: this.act_id, end: 1 })
    this.lose_room(Lang.zdtz20[5])
  }

  /** The server says that she is still in a room. */
  join_room_again({ room_id, mid, room_state, room_info }: Partial<RoomAgain>): void {
    if (!room_id || !room_info) return
    this.cur_cz_mid = mid ?? 0
    this.cur_readystate = room_state ?? 0
    const { stage, zhaomu, time, user_id } = room_info
    this.enter({ room_id, stage, zhaomu, time }, user_id)
  }

  /** What the server says of the room in which she believes to sit. An answer that names no room says nothing of hers. */
  check_room(believed: number, { room_id, room_state }: Partial<RoomAgain>): void {
    if (room_id === undefined || believed !== this.cur_room_id) return
    if (room_id !== believed) {
      this.lose_room(Lang.zdtz20[5])
      return
    }
    this.cur_readystate = room_state ?? this.cur_readystate
    this.update_teaminfo('czhero', this.cur_cz_mid)
  }

  readonly on_zdtz_cr_room = answer<'SC_ZDTZ_CR_ROOM'>({
    [room_opening.done]: ['zdtz13.7', (entry) => this.#come_in(entry)],
    [room_opening.has_room]: ['zdtz13.5', (entry) => this.join_room_again(entry)],
    other: entry_by_state('zdtz13'),
  })

  readonly on_zdtz_join_room = answer<'SC_ZDTZ_JOIN_ROOM'>({
    [room_joining.done]: [
      'zdtz20.10',
      (entry, { request }) => {
        const used = entry.yaoqing ?? request.yaoqing
        this.#forget_invitation(used)
        if (used) fronts.close_pop('ActyTeamRYQAlert')
        this.act_open_id = entry.act_open_id ?? this.act_open_id
        this.#come_in(entry, entry.room_host)
      },
    ],
    [room_joining.has_room]: [
      'zdtz20.3',
      (entry) => {
        this.act_id = entry.act_id ?? this.act_id
        this.act_open_id = entry.act_open_id ?? this.act_open_id
        this.join_room_again(entry)
      },
    ],
    [room_joining.gone]: [
      'zdtz20.5',
      (_, { request }) => {
        this.#forget_invitation(request.yaoqing)
        this.ask_rooms()
      },
    ],
    [room_joining.tired]: (_, { request }) =>
      fronts.float(texts.format(Lang.zdtz20[6], Lang[variant_of(request.act_id ?? this.act_id).lacking])),
    other: entry_by_state('zdtz20'),
  })

  /** She fights with that hero from now on. */
  bring_hero(mid: number): void {
    const hero = retrv('HeroProxy').get_hero_by_mid(mid)
    this.cur_cz_mid = mid
    this.update_teaminfo('czhero', mid)
    this.update_teaminfo('use_skin', hero?.use_skin ?? 0)
    this.update_teaminfo('ld_star', awakening_stars(mid, SIXTH_FORM))
    this.update_teaminfo('liudao_sacred', hero?.liudao_sacred)
  }

  /** Asks for the rooms that she may join. */
  ask_rooms(): void {
    const filter = this.team_sx ? { shaixuan: this.team_sx } : {}
    fronts.cs_data({ t: OZ_NETS.CS_ZDTZ_ROOM_LIST, act_id: this.act_id, ...filter })
  }

  on_room_list({ data }: Replies['SC_ZDTZ_ROOM_LIST'], { act_id }: Question<'SC_ZDTZ_ROOM_LIST'>): void {
    if (!data || Number(act_id) !== this.act_id) return
    this.room_arr = data
    fronts.fresh_view('list', 'ActyTeamTZListAlert')
  }

  readonly on_ready = answer<'SC_ZDTZ_READY'>({
    [plain_outcome.refused]: null,
    [plain_outcome.done]: (_, { request }) => {
      this.cur_readystate = Number(!Number(request.type))
      senders.web_zdtz(OZ_WEB_CONST.OZ_WEB_READY_TEAM, { readyStatus: this.cur_readystate })
    },
  })

  on_invite_list({ data }: Replies['SC_ZDTZ_INVITE_LIST'], { type }: Question<'SC_ZDTZ_INVITE_LIST'>): void {
    if (!data) return
    this.can_yq_arr = data
    fronts.fresh_view(Number(type), 'ActyTeamYQAlert')
  }

  readonly on_invite_cb = answer<'SC_ZDTZ_INVITE'>({
    [room_invitation.asked]: (_, { request }) => this.invited(request.to_id),
    other: entry_by_state('zdtz039'),
  })

  /** The rooms in which somebody waits for her. Once its event is over, a room lets nobody in any more. */
  get open_invitations(): readonly Invited[] {
    return this.re_yq_arr.filter(({ act_id }) => retrv('Acty2Proxy').check_act_open_by_type(act_id, 2))
  }

  on_invited({ data }: Replies['SC_ZDTZ_INVITED']): void {
    if (data) this.re_yq_arr = data
  }

  /** Whether the server has it still or not: she does not want to see it any more. */
  readonly on_decline = answer<'SC_ZDTZ_REJ'>({
    other: (_, { request }) => this.#forget_invitation(request.yaoqing),
  })

  #forget_invitation(gone: Num | undefined): void {
    this.re_yq_arr = this.re_yq_arr.filter(({ id }) => id !== Number(gone))
  }

  /** The room is over, or she was sent away. Its screen leads her on, once she has seen the end of her battle. */
  lose_room(why: string): void {
    if (!this.cur_room_id) return
    this.forget_room()
    fronts.tell(why)
    state_changed()
  }

  /** Another scene has taken the place of that one. */
  scene_left(scene: string): void {
    if (IN_ROOM.includes(scene) && !IN_ROOM.includes(AppConfig.CURR_SCENE_ID)) this.back_home()
  }

  /** She leaves the room, and its screen. */
  back_home(): void {
    if (this.cur_room_id) fronts.cs_data({ t: OZ_NETS.CS_ZDTZ_EXIT, act_id: this.act_id })
    this.forget_room()
    if (AppConfig.CURR_SCENE_ID === SCREEN) fronts.scene_change('ActyTeamScreen')
  }
}
