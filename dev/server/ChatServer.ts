/*
 * Passes chat frames between connected pages and remembers the latest lines of channels and
 * conversations. connect() gives a peer two callbacks; a frame that comes in is parsed and goes
 * either to the login or, by its action, to a handler in answers, which typically stores lines
 * with keep() and sends them with tell(). A login has to come first, since until then a peer hears
 * nothing but ret -5. The maps members, said and missed are shared by the handlers. Regulars, if
 * given, judge who is admitted or muted and add history, replies and news of rooms; without them
 * those checks let everybody pass.
 */
import { keyed } from '#core/keyed'
import { OZ_WEB_CONST as A, MSG_TYPE, WEB_CHAT } from '#core/names/chat'
import { game_area } from '#core/names/lists'
import { clock } from '#engine/clock'
import { ChatMember, type Frame, type Peer } from './ChatMember'
import { BLOWS_AGAINST } from './chat_rules'
import type { Regulars } from './Regulars'
import type { RoomNews } from './rooms'

/**
 * Lines kept for one place: when the 51st comes, the oldest goes.
 */
const HISTORY = 50
/** The rooms of the world; each channel id holds the number of the room's name. */
const ROOMS = [1, 2, 3].map((name) => game_area + name)
const ROOM_SIZE = 2000

const now = (): number => Math.floor(clock.epoch() / 1000)
/**
 * The key into said and into a member's channels. partners() splits it at the blanks again, so
 * neither part may hold one. The conversation that user 7 has with 9 ends in "9 7": the partner
 * first, the owner last.
 */
const channel_of = (type: unknown, id: unknown): string => `${type} ${id}`
/** Each of two partners has the conversation for herself, and may delete it. */
const talk_of = (owner: number, partner: number): string => channel_of(MSG_TYPE.private, `${partner} ${owner}`)
/** No channel: only its owner reads there. */
const is_talk = (place: string): boolean => place.startsWith(MSG_TYPE.private)

/** The chat: everybody who is connected, the channels they are on and what was said last. */
export class ChatServer {
  /** User id and page > who sits there. */
  private readonly members = new Map<string, ChatMember>()
  /** Channel or conversation > its lines, oldest first. */
  private readonly said = new Map<string, Frame[]>()
  /** User id > partner > lines that came while she was away. */
  private readonly missed = new Map<number, Record<string, number>>()

  /** Without the world's regulars it only passes on what is said. */
  constructor(private readonly regulars?: Regulars) {
    regulars?.rooms.listen((news) => this.tell_room(news))
  }

  /** A client has connected: the result takes its frames and its end. */
  connect(peer: Peer): { hear(text: string): void; end(): void } {
    // Belongs to this one connection, and is empty until a login succeeds.
    let member: ChatMember | undefined
    return {
      hear: (text) => {
        const frame = JSON.parse(text) as Frame
        // A refused login also forgets the member of an earlier one, so the frames after it get -5
        // as well.
        if (frame.action === A.OZ_WEB_LOGIN) member = this.admits(frame) ? this.login(peer, frame) : undefined
        else if (member) this.hear(member, frame)
        if (!member) peer.send(JSON.stringify({ ret: -5 }))
      },
      // The member stays in members after the end, so that the same page can come back to its
      // channels. The peer is passed along because a later login may have attached another one to
      // the same member.
      end: () => member?.leave(peer),
    }
  }

  /** Cuts every line. */
  cut(): void {
    for (const member of this.members.values()) member.cut()
  }

  /** Every page hears this text, whatever it is. */
  shout(text: string): void {
    for (const member of this.members.values()) member.shout(text)
  }

  /** Cuts every line, and knows no page any more. */
  restart(): void {
    // The lines are cut first: once the map is empty, no member could be reached through it. What
    // was said and missed is kept.
    this.cut()
    this.members.clear()
  }

  private admits({ user_id, md5 }: Frame): boolean {
    return !this.regulars || this.regulars.knows(Number(user_id), md5)
  }

  /**
   * The seat joins user and page, so two pages of one user are two members. A member who is not
   * lost is taken over with her channels; otherwise a new one begins at the number the page has
   * heard.
   */
  private login(peer: Peer, { user_id, sid, page, heard = 0 }: Frame): ChatMember {
    const id = Number(user_id)
    const seat = `${id} ${page}`
    const before = this.members.get(seat)
    const known = before !== undefined && !before.lost
    const member = known ? before : new ChatMember(id, Number(sid), Number(heard))
    // A new member is on the chat channel of her own server without asking for it; a known one
    // keeps the channels she had.
    if (!known) member.channels.set(MSG_TYPE.chat, channel_of(MSG_TYPE.chat, sid))
    this.members.set(seat, member)
    member.attach(peer)
    member.settle(Number(heard))
    // Counts of missed lines go to a new member alone; a known page gets an empty record. They are
    // deleted either way, so no later login reports them again.
    const offline_pri_count = (!known && this.missed.get(id)) || {}
    this.missed.delete(id)
    const answer = { action: A.OZ_WEB_LOGIN_CB, ret: 1, msg: 'golang server', time: now(), known }
    member.reply({ ...answer, pri_list: this.partners(id), offline_pri_count })
    member.repeat()
    return member
  }

  /**
   * A heartbeat is answered without a look at its number. Other frames count by n: if got is 5, a
   * frame with n 5 is dropped as a repeat, while 6 is carried out and becomes the new got. A frame
   * without n passes and leaves got as it was.
   */
  private hear(member: ChatMember, frame: Frame): void {
    const { action, n, heard } = frame
    if (action === A.OZ_WEB_HEART) {
      member.settle(Number(heard))
      member.reply({ action })
      this.regulars?.beat()
    } else if (n === undefined || Number(n) > member.got) {
      member.got = Number(n ?? member.got)
      // What only the server may say, no sender says for it.
      const stamp = { n: undefined, ret: undefined, user_id: member.user_id, time: now() }
      // An action without a handler is dropped in silence, though its number has been counted.
      this.answers[String(action)]?.(member, { ...frame, ...stamp })
    }
  }

  /**
   * Handlers get the stamped frame: user_id and time in it are the server's, the rest is as the
   * client sent it.
   */
  private readonly answers = keyed<(member: ChatMember, frame: Frame) => void>({
    [A.OZ_WEB_CHANNEL_ADD]: (member, { type, channel_id, old_channel_id }) => {
      // A missing or unknown old room leads to the first one: Number(undefined) is NaN, which is
      // not in the list.
      const room = ROOMS.includes(Number(old_channel_id)) ? old_channel_id : ROOMS[0]
      this.join(member, type, type === MSG_TYPE.world ? room : channel_id, A.OZ_WEB_CHANNEL_ADD_CB)
    },
    [A.OZ_WEB_CHANNEL_RE]: (member, frame) => this.answers[A.OZ_WEB_CHANNEL_ADD]?.(member, frame),
    [A.OZ_WEB_CHANGEROOM]: (member, { content }) => this.join(member, MSG_TYPE.world, content, A.OZ_WEB_CHANGEROOMCB),
    [A.OZ_WEB_ROOMS]: (member) => {
      // Counts pages, not users: somebody with two pages in the room adds two. The crowd of the
      // regulars comes on top.
      const online = (id: number): number =>
        this.on(channel_of(MSG_TYPE.world, id)).length + (this.regulars?.crowd(id) ?? 0)
      const content = ROOMS.map((id) => ({ id, name: `世界${id - game_area}`, online: online(id) }))
      member.say({ action: A.OZ_WEB_ROOMSCB, content, max: ROOM_SIZE })
    },

    [A.OZ_WEB_CHANNEL]: (member, line) => {
      // Who has not entered a room of the world yet is heard in the first.
      const place = line.type === MSG_TYPE.world ? ROOMS[0] : line.channel_id
      // The channel she has joined for this type wins over the one that the line names.
      const channel = member.channels.get(String(line.type)) ?? channel_of(line.type, place)
      if (!this.is_open(member, channel) || this.is_muted(member, line)) return
      this.keep(channel, line)
      // These two types reach every page, joined or not, but are still kept under their channel.
      const everybody = line.type === MSG_TYPE.system || line.type === MSG_TYPE.public
      this.tell(everybody ? this.all : this.on(channel), line)
      if (line.type === MSG_TYPE.fightarea && line.other === 'fight_zj') this.regulars?.rooms.hear_call(member.user_id)
      // Object() turns a missing other into an empty object, so reading its type does not throw.
      if (Object(line.other).type === WEB_CHAT.zhaomu) this.regulars?.hear_recruiter(member.user_id)
    },
    [A.OZ_WEB_PRI]: (member, sent) => {
      if (this.is_muted(member, sent)) return
      const { user_id } = member
      const to_id = Number(sent.to_id)
      const pingbi = this.regulars?.pingbi(user_id, to_id)
      // The regulars see the conversation as it was before this line, because it is kept only in
      // the loop below.
      const answer = !pingbi && this.regulars?.answer(user_id, to_id, this.lines(talk_of(user_id, to_id)))
      for (const line of [{ ...sent, pingbi }, ...(answer ? [{ action: A.OZ_WEB_PRI, ...answer }] : [])]) {
        // A blocked line stays in the sender's own copy and is shown on her pages alone, so she
        // notices nothing missing. Otherwise both copies get it.
        this.keep(talk_of(user_id, to_id), line)
        if (!pingbi) this.keep(talk_of(to_id, user_id), line)
        this.tell(pingbi ? this.of(user_id) : this.of(user_id, to_id), line)
      }
      if (pingbi || this.is_here(to_id)) return
      const missed = this.missed.get(to_id) ?? {}
      // Counts what was sent, not the answer: two lines from 7 while 9 is away give 9 the record {
      // 7: 2 }.
      this.missed.set(to_id, { ...missed, [user_id]: (missed[user_id] ?? 0) + 1 })
    },
    [A.OZ_WEB_HIST]: (member, { content: to_id }) =>
      member.say({ action: A.OZ_WEB_HIST_CB, to_id, content: this.last(talk_of(member.user_id, Number(to_id))) }),
    [A.OZ_WEB_DELETE]: (member, { content: to_id }) => {
      // Deletes her copy; the partner's has another key and stays.
      this.said.delete(talk_of(member.user_id, Number(to_id)))
      member.say({ action: A.OZ_WEB_DELETE_CB, to_id })
    },

    [A.OZ_WEB_NOTICE]: (_, notice) => {
      this.notify(notice)
      const answer = this.regulars?.answer_notice(notice)
      if (answer) this.notify(answer)
    },
    [A.OZ_WEB_NOTICE_ALL]: (_, { user_id, time, content }) => {
      const { type, data } = content as { type: string; data: Frame }
      const message = { type, data: { ...data, user_id, time } }
      this.tell(this.all, { action: A.OZ_WEB_NOTICE_ALL_CB, content: message })
    },
    [A.OZ_WEB_NWS_FIGHT]: (_, { servers, content }) => {
      const hearers = this.all.filter(({ sid }) => (servers as number[]).includes(sid))
      this.tell(hearers, { action: A.OZ_WEB_NWS_FIGHTCB, content })
    },

    [A.OZ_WEB_CREATE_TEAM]: (member, frame) => this.answers[A.OZ_WEB_JOIN_TEAM]?.(member, frame),
    // Only a failure is answered here, with state 0.
    [A.OZ_WEB_JOIN_TEAM]: (member, { other }) => {
      if (this.regulars && !this.regulars.rooms.announce(member.user_id, other as Frame)) {
        member.say({ action: A.OZ_WEB_JOIN_TEAM_CB, state: 0 })
      }
    },
    [A.OZ_WEB_UPDATA_TEAMINFO]: ({ user_id }, { other }) => {
      const record = other as Frame
      // Records of this one type bypass the rooms: they go straight to her fellows, with her own
      // id written over any uid in the record.
      if (record.lttype !== 'cmfight') {
        this.regulars?.rooms.announce(user_id, record)
        return
      }
      const own = { other: { ...record, uid: user_id } }
      const players = [own, ...(this.regulars?.residents_choose(user_id, record) ?? [])]
      this.tell(this.of(...(this.regulars?.fellows(user_id) ?? [])), { action: A.OZ_WEB_TEAMINFO_CB, players })
    },
    [A.OZ_WEB_QUIT_TEAM]: ({ user_id }) => this.regulars?.rooms.leave(user_id),
    [A.OZ_WEB_FIGHT_TEAM]: ({ user_id }, { other }) => {
      const followers = this.regulars?.followers(user_id) ?? []
      this.tell(this.of(...followers), { action: A.OZ_WEB_FIGHT_TEAM_CB, other })
    },

    [A.OZ_WEB_NYM_HURT]: ({ sid, user_id }, { content, time }) => {
      const { hurt, user_name, act_id } = content as Frame
      const comment = { Hurt: hurt, ServerID: sid, UserName: user_name, time }
      // The stored comment has other field names than the frame sent to the pages, so a change to
      // one does not carry over to the other.
      this.keep(channel_of(BLOWS_AGAINST, act_id), comment)
      this.tell(this.all, { action: A.OZ_WEB_NYM_CB, user_id, content: { hurt, user_name, act_id } })
    },
    [A.OZ_WEB_NYM_HISTORY]: (member, { content: act_id }) => {
      const content = this.last(channel_of(BLOWS_AGAINST, act_id))
      member.say({ action: A.OZ_WEB_NYM_HISTORY_CB, act_id: Number(act_id), content })
    },
  })

  /** Who is away misses it: her page asks the game server for everything when she comes. */
  private notify(notice: Frame): void {
    this.tell(this.of(Number(notice.to_id)), notice)
  }

  private tell_room(news: RoomNews): void {
    const { room } = news
    // Seats hold users, and of() turns them into pages. Who is out is told by her own id below,
    // not by a seat.
    const members = this.of(...room.seats.map(({ user_id }) => user_id))
    switch (news.event) {
      case 'members':
        this.tell(members, { action: A.OZ_WEB_TEAMINFO_CB, players: this.regulars?.rooms.members(room) })
        break
      case 'over':
        this.tell(members, { action: A.OZ_WEB_DESTROY_TEAM_CB, room_id: room.id })
        break
      case 'out':
        this.tell(this.of(news.user_id), { action: A.OZ_WEB_OUT_TEAM_CB, room_id: room.id })
        break
      case 'battle':
        this.tell(members, { action: A.OZ_WEB_FIGHT_TEAM_CB, other: news.detail })
    }
  }

  /** Who is muted says no words, and is told until when. */
  private is_muted(member: ChatMember, { content }: Frame): boolean {
    // Applies to text that is not empty: a frame whose content is an object passes even from
    // somebody muted.
    const end_time = content && typeof content === 'string' && this.regulars?.muted(member.user_id)
    if (end_time) member.say({ ret: -3, err_num: 0, end_time })
    return !!end_time
  }

  private is_open({ user_id }: ChatMember, channel: string): boolean {
    // Conversations are closed to channel frames, so nobody can join or write to one as if it were
    // a channel. Comparing with false lets undefined through, which is the case without regulars.
    return !is_talk(channel) && this.regulars?.admits(user_id, channel) !== false
  }

  private join(member: ChatMember, type: unknown, channel_id: unknown, action: string): void {
    const channel = channel_of(type, channel_id)
    // There is one channel for each type, so a new room replaces the old. It is noted even when
    // closed to her: on() asks is_open() at each telling, so she hears it as soon as she is
    // admitted.
    member.channels.set(String(type), channel)
    member.say({ action, type, channel_id })
    member.say({ action: A.OZ_WEB_HISTORY_CB, type, content: this.is_open(member, channel) ? this.last(channel) : [] })
  }

  private get all(): ChatMember[] {
    return [...this.members.values()]
  }
  private on = (channel: string): ChatMember[] =>
    this.all.filter((member) => [...member.channels.values()].includes(channel) && this.is_open(member, channel))
  /**
   * Every page of these users, and each page once even if a user is named twice. Without users the
   * result is empty.
   */
  private of = (...users: number[]): ChatMember[] => this.all.filter(({ user_id }) => users.includes(user_id))
  private is_here = (user: number): boolean => this.of(user).some(({ here }) => here)

  private tell(hearers: readonly ChatMember[], frame: Frame): void {
    for (const member of hearers) member.say(frame)
  }

  private keep(place: string, line: Frame): void {
    // Such a line is still told to the hearers, but leaves no trace in the history.
    if ((line.other as Frame | undefined)?.ban_history) return
    this.said.set(place, [...this.lines(place), line].slice(-HISTORY))
  }

  private lines(place: string): Frame[] {
    // The regulars are asked for a past only while nothing is stored here. An empty answer is not
    // stored, so they are asked again next time.
    const first = this.said.has(place) ? undefined : this.regulars?.history(place)
    if (first?.length) this.said.set(place, first)
    return (this.said.get(place) ?? []).filter((line) => !this.regulars?.is_struck(line))
  }

  /** The newest first. */
  private last(place: string): Frame[] {
    // reverse() works in place, but on the new array that filter() made in lines(); the stored
    // order stays oldest first.
    const said = this.lines(place).reverse()
    const news = this.regulars?.news(place) ?? []
    // The sort is stable: at the same time, what was said stands before the news.
    return news.length ? [...said, ...news].sort((one, other) => Number(other.time) - Number(one.time)) : said
  }

  private partners(user: number): number[] {
    // Cuts the type off the key and keeps partner and owner: from a key ending in "9 7", user 7
    // gets 9.
    const talks = [...this.said.keys()].filter(is_talk).map((place) => place.split(' ').slice(1).map(Number))
    return talks.flatMap(([partner = 0, owner]) => (owner === user ? [partner] : []))
  }
}
