import { here } from '#core/cause'
import { Main } from '#core/Main'
import { OZ_WEB_CONST } from '#core/names/chat'
import type { Num, Row } from '#core/names/messages/fields'
import type { Candidate } from '#core/names/messages/team'
import { server_clock } from '#core/tools/server_clock'
import { state_changed } from '#core/views/changed'

/** What differs between the events that have rooms. */
interface RoomKind<Member> {
  /** What the others are to know of her. */
  own(): Member
  /** Says something to the room through the chat. */
  send(action: string, record: object): void
  /** Opens the scene of the room. */
  open(): void
  /** Tells somebody that there is an invitation. */
  notify(to: Candidate): void
  /** Writes a change into her own record; by default into the field of that name. */
  change?(own: Member, key: string, value: unknown): void
}

/** Nobody is asked again before so many seconds have passed. */
const INVITE_REST = 30

/** Of a member's record; the chat server vouches for it. */
const is_own = ({ uid, user_id = uid }: Row): boolean => Number(user_id) === Main.USER_ID

/**
 * A room that she shares with other players. The game server decides who is in it; through the chat each member says of
 * herself what the others see.
 */
export class LiveRoom<Member extends Row, Terms extends { room_id: number }> {
  /** 0 while she is in none. */
  cur_room_id = 0
  room_cd: Terms | undefined = undefined
  /** Its owner. */
  fangzhu_uid = 0
  /** Its members, as they were told last. */
  zudui_room: Member[] = []
  can_yq_arr: Candidate[] = []
  /** Whom she has asked, and when. */
  has_yq_arr: { to_id: number; time: number }[] = []

  readonly #kind: RoomKind<Member>
  /** Where she was when she was let in; nothing as soon as she has seen the room. */
  #entered_at: string | undefined = undefined

  constructor(kind: RoomKind<Member>) {
    this.#kind = kind
  }

  /** The game server has let her in: the others hear who she is, and she hears who is there. */
  enter(terms: Terms, owner: Num, created = false): void {
    if (!terms.room_id) return
    this.cur_room_id = terms.room_id
    this.room_cd = terms
    this.fangzhu_uid = Number(owner)
    this.zudui_room = []
    this.#entered_at = here()
    const other = this.#kind.own()
    if (created) this.#kind.send(OZ_WEB_CONST.OZ_WEB_CREATE_TEAM, { other })
    else this.#kind.send(OZ_WEB_CONST.OZ_WEB_JOIN_TEAM, { other, owner: this.fangzhu_uid })
  }

  /**
   * The first list after she was let in leads her into the room. Later ones only tell who has come and gone. Those of the
   * room where she was before may still be on their way.
   */
  take_members(told: Member[]): void {
    const members = told.filter(({ teamid }) => Number(teamid) === this.cur_room_id)
    if (!this.cur_room_id || !members.some(is_own)) return
    this.zudui_room = members
    const came_from = this.#entered_at
    this.#entered_at = undefined
    if (came_from !== undefined && came_from === here()) this.#kind.open()
    else state_changed()
  }

  /** Changes something that the others know of her, and tells them. */
  update_teaminfo(key: string, value: unknown): void {
    const own = this.zudui_room.find(is_own)
    if (!own) return
    if (this.#kind.change) this.#kind.change(own, key, value)
    else Object.assign(own, { [key]: value })
    this.#kind.send(OZ_WEB_CONST.OZ_WEB_UPDATA_TEAMINFO, { other: own })
  }

  /** An invitation is on its way. */
  invited(to_id: Num | undefined): void {
    const to = Number(to_id)
    if (!to) return
    const others = this.has_yq_arr.filter((each) => each.to_id !== to)
    this.has_yq_arr = [...others, { to_id: to, time: server_clock.s_time }]
    const candidate = this.can_yq_arr.find(({ user_id }) => user_id === to)
    if (candidate) this.#kind.notify(candidate)
  }

  /** Until when she has to wait before she can ask that player again; 0 when she need not. */
  invite_rest(to_id: Num): number {
    const last = this.has_yq_arr.find((each) => each.to_id === Number(to_id))
    const until = last ? last.time + INVITE_REST : 0
    return until > server_clock.s_time ? until : 0
  }

  /** She is in no room any more. */
  forget_room(): void {
    this.cur_room_id = 0
    this.room_cd = undefined
    this.fangzhu_uid = 0
    this.zudui_room = []
    this.#entered_at = undefined
  }
}
