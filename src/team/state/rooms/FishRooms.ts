import { senders } from '#core/chat/send'
import { retrv } from '#core/facade/proxies'
import { keyed } from '#core/keyed'
import { Main } from '#core/Main'
import { WEB_NOTICE } from '#core/names/chat'
import type { Question, Replies } from '#core/names/messages'
import type { Row } from '#core/names/messages/fields'
import type { Dress } from '#core/names/messages/social'
import type { InvitedToFish } from '#core/names/messages/team'
import { OZ_NETS } from '#core/names/nets'
import { answer, entry_by_state } from '#core/net/answer'
import { Lang } from '#core/tables/Lang'
import { light } from '#core/tools/dots'
import { fronts } from '#core/tools/fronts'
import { server_clock } from '#core/tools/server_clock'
import { state_changed } from '#core/views/changed'
import { fields_of, whole } from '#social/state/chat/foreign'
import { ask_about } from '#social/state/chat/message'
import { pond_dots } from '../fishing/dots'
import { FISHING } from '../fishing/rules'
import { pond_invitation, pond_joining, pond_list, pond_opening } from '../outcomes'
import { LiveRoom } from './LiveRoom'

interface PondTerms {
  room_id: number
  /** The pond. */
  stage: number
  end_time: number
}

/** One line of what is caught in the room. */
export interface Catch extends Row {
  user_id: number
  /** Counted by who has caught it. */
  index: number
  award_type: number
  item_id: number
  item_type: number
  item_num: number
  fish_id: number
}

/** After joining, or trying to, the list of rooms is stale. */
const ASKS_AGAIN: readonly number[] = [pond_joining.done, pond_joining.full, pond_joining.gone]

const fishing = () => retrv('TeamFishProxy')

/** The last thing that a member has caught, as she tells it. */
function catch_of(member: Row): Catch | undefined {
  const { award_type, index, award, fish_id } = fields_of(member.has_get)
  if (!whole(award_type)) return undefined
  const { id, type, shuliang } = fields_of(award)
  return {
    ...member,
    user_id: whole(member.user_id),
    index: whole(index),
    award_type: whole(award_type),
    item_id: whole(id),
    item_type: whole(type),
    item_num: whole(shuliang),
    fish_id: whole(fish_id),
  }
}

/** Ponds at which some players fish together. */
export class FishRooms extends LiveRoom<Row, PondTerms> {
  readonly act_id = FISHING
  act_open_id = 0
  /** The rod in use. */
  cur_rod_id = 1
  /** The ponds to which she is invited. */
  room_arr: InvitedToFish[] = []
  /** What has been caught since she came. */
  show_arr: Catch[] = []
  /** The number of her next catch. It begins with the second, so that a page that was opened again repeats none. */
  show_index = 0
  /** What the others wear, by their ids. */
  readonly mates_clothes: Record<string, Dress> = keyed()

  constructor() {
    super({
      own: () => fishing().get_room_member(),
      send: (action, record) => senders.web_teamfish(action, { ...record }),
      open: () => fronts.scene_change('FishScreen', fishing().fish_param),
      notify: ({ user_id, sid }) => senders.web_notice({ type: WEB_NOTICE.teamfish_yq, to_id: user_id, zhuanfu: sid }),
    })
  }

  /** What both scenes of the event are opened with. */
  get fish_param(): object {
    return { act_id: FISHING, room: this.room_cd }
  }

  get_room_member(): Row {
    const player = retrv('GameProxy')
    return {
      user_id: Main.USER_ID,
      avatar: [player.user_avatar, player.user_txkuang],
      teamid: this.cur_room_id,
      fish_equip_id: this.cur_rod_id,
      has_get: {},
      act_id: FISHING,
      level: player.user_lv,
      name: player.user_name,
      vip: player.user_vip,
      noble_id: player.user_vipframe,
      grade_id: player.user_grade_id,
    }
  }

  /** Who has left stays among them, so that her catches are settled too. */
  override take_members(members: Row[]): void {
    for (const member of members) {
      const caught = catch_of(member)
      if (caught && !this.#is_shown(caught)) this.show_arr.push(caught)
    }
    super.take_members(members.length < this.zudui_room.length ? this.zudui_room : members)
    this.#see_clothes()
  }

  /** What the game server tells after a login has no number: the last thing gets it when its fisher tells of it again. */
  #is_shown({ user_id, index, fish_id, item_id }: Catch): boolean {
    const hers = this.show_arr.filter((shown) => shown.user_id === user_id)
    const last = hers.at(-1)
    if (last && !last.index && last.fish_id === fish_id && last.item_id === item_id) last.index = index
    return hers.some((shown) => shown.index === index)
  }

  /** A member's record does not say what she wears: the game server is asked, once for each. */
  #see_clothes(): void {
    for (const { user_id } of this.zudui_room) {
      const to_id = whole(user_id)
      if (!to_id || to_id === Main.USER_ID || this.mates_clothes[to_id]) continue
      this.mates_clothes[to_id] = []
      const card = ask_about<'SC_USER_ZHANLI'>({ t: OZ_NETS.CS_USER_ZHANLI, to_id, all_in: '' })
      retrv('ChatProxy').inquire(card, (told) => {
        this.mates_clothes[to_id] = told?.cloth_pet ?? []
        state_changed()
      })
    }
  }

  /** After the login: the pond where she still sits. */
  sit_again(terms: PondTerms, owner: number, members: Row[], caught: Catch[]): void {
    this.cur_room_id = terms.room_id
    this.room_cd = terms
    this.fangzhu_uid = owner
    this.zudui_room = members
    this.show_arr = caught
    this.#see_clothes()
  }

  /** The others see what she has caught. */
  tell_catch(caught: { award_type: number; award: unknown; fish_id: number }): void {
    this.show_index = Math.max(this.show_index + 1, server_clock.s_time * 10)
    this.update_teaminfo('has_get', { ...caught, index: this.show_index })
  }

  readonly on_teamfish_create_room = answer<'SC_ZDDY_CREATE_ROOM'>({
    [pond_opening.done]: ({ act_open_id, room_id, stage, room_end_time: end_time }) => {
      if (!room_id) return
      this.act_open_id = act_open_id
      this.enter({ room_id, stage, end_time }, Main.USER_ID ?? 0, true)
    },
    other: entry_by_state('teamfish019'),
  })

  on_teamfish_join_room(reply: Replies['SC_ZDDY_JOIN_ROOM']): void {
    const { state, room_info } = reply
    if (state === pond_joining.done && room_info) {
      const { stage, end_time } = room_info
      this.act_open_id = reply.act_open_id
      this.enter({ room_id: reply.room_id, stage, end_time }, reply.room_host)
    }
    if (ASKS_AGAIN.includes(state)) fronts.cs_data({ t: OZ_NETS.CS_ZDDY_ROOM_LIST, act_id: FISHING })
    fronts.float(Lang.teamfish032[state])
  }

  /** Back to the pond that she has left before its time was over. */
  on_teamfish_join_room_agin(): void {
    if (this.room_cd) this.enter(this.room_cd, this.fangzhu_uid)
  }

  readonly on_roomList_cb = answer<'SC_ZDDY_ROOM_LIST'>({
    [pond_list.told]: ({ data = [] }) => this.#invite_to(data),
    [pond_list.none]: () => this.#invite_to([]),
    other: entry_by_state('teamfish020'),
  })

  #invite_to(rooms: InvitedToFish[]): void {
    this.room_arr = rooms
    light(pond_dots.invited, rooms.length)
  }

  on_inviteList_cb({ data }: Replies['SC_ZDDY_INVITE_LIST'], { type }: Question<'SC_ZDDY_INVITE_LIST'>): void {
    if (!data) return
    this.can_yq_arr = data
    fronts.fresh_view(Number(type), 'FishYQAlert')
  }

  readonly on_invite_cb = answer<'SC_ZDDY_INVITE'>({
    [pond_invitation.done]: (_, { request }) => this.invited(request.to_id),
    [pond_invitation.full]: ['teamfish021.5', () => fronts.close_pop('FishYQAlert')],
    [pond_invitation.busy]: [
      'teamfish021.12',
      (_, { request }) => {
        const fisher = this.can_yq_arr.find(({ user_id }) => user_id === Number(request.to_id))
        if (fisher) fisher.fishing = 1
      },
    ],
    [pond_invitation.begun]: ['teamfish021.13', () => fronts.close_pop('FishYQAlert')],
    other: entry_by_state('teamfish021'),
  })
}
