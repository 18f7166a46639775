/** The world as the chat meets it: what residents have said, whom they answer, and who may not write to whom. */
import { packed } from '#activity/state/cards/rules'
import { proposal_news } from '#activity/state/pairs/records'
import { event_attributes } from '#core/battle/attr/points'
import { battle_mode } from '#core/battle/battle_mode'
import { keyed } from '#core/keyed'
import { act_tid } from '#core/names/activity'
import { MSG_TYPE, WEB_CHAT, WEB_NOTICE } from '#core/names/chat'
import { OZ_COMMON } from '#core/names/common'
import { itemtype } from '#core/names/items'
import { game_area } from '#core/names/lists'
import type { ChildRecord } from '#palace/state/records'
import { arena_act } from '#pvp/state/arena_acts'
import { fresh_raids, type RaidMode } from '#pvp/state/raids'
import { ban_key } from '#social/state/mutes'
import { VICTORIES_TOLD } from '#stage/state/bosses/boss_rules'
import type { Frame } from './ChatMember'
import { BLOWS_AGAINST, chat_pass, struck, voice } from './chat_rules'
import { day_of } from './daily'
import { card, power } from './faces'
import { befriended } from './friendships'
import { hear_recruiter } from './guild_applicants'
import { find_guild } from './guilds'
import { BEAST_HEROES } from './handlers/beast'
import { blocks } from './handlers/blocks'
import { resident_blessing } from './handlers/cards'
import { sent_packets } from './handlers/guild_assembly'
import { fellows, residents_choose } from './handlers/room_fights'
import { seek_match, type Terms } from './matches'
import { guild_name, is_resident, manner, player_of, residents, shuffled } from './others'
import { profile } from './profile'
import { RoomTalk } from './RoomTalk'
import { begin_due_battles, followers } from './room_battles'
import { follow_calls } from './room_guests'
import { by_rules } from './rows'
import { find_tie } from './ties'
import { type Player, seconds, type World } from './World'

/** Events in which everybody hears which boss has fallen. Elsewhere they hear of the damage. */
const FELLED = new Map<number, RaidMode>([
  [arena_act.raids, battle_mode.rebellious_raid],
  [VICTORIES_TOLD, battle_mode.wsf],
])

/** Words, or what makes the fields of a line for its speaker. */
type Saying = string | ((speaker: Player, world: World) => object)

const big = (key: number) => () => ({ content: '', other: { express: { key } } })
const told = (other: object) => () => ({ content: '', other })
const announced = (content: object) => () => ({ content })
/** Somebody else of whom the speaker tells. */
const another = (speaker: Player, world: World): { to_id: number; to_name: string } => {
  const others = residents(world).filter((other) => other !== speaker)
  const other = others[speaker.user_id % others.length] ?? speaker
  return { to_id: other.user_id, to_name: other.name }
}
const seeking =
  (terms: Terms, traits: Partial<ChildRecord> = {}): Saying =>
  (speaker, world) => ({ content: '', other: seek_match(world, speaker, terms, traits) })

function recruiting(speaker: Player): object {
  const id = profile(speaker).union_id
  if (!id) return { content: '有没有家族缺人？会浇花，不会数钱。' }
  return { content: '', other: { type: WEB_CHAT.zhaomu, id, name: guild_name(speaker) } }
}

const gifted: Saying = (speaker, world) => ({
  content: '',
  other: { type: 'gift', num: 1, ...another(speaker, world) },
})
const paired: Saying = (speaker, world) => ({ content: { type: 33, ...another(speaker, world) } })

const SAYINGS = keyed<readonly Saying[]>({
  [MSG_TYPE.world]: [
    ...['各位陛下早，今日的奏折批完了吗？', '批完了，批的是昨天的[流汗]', '渡口那一关卡了三天，求指点'],
    ...['带个会治疗的，别让她站前排。', big(9), gifted],
    ...['满城烟火！是谁这么大方[惊讶]', '我们区今天下雨，伞卖得很好。', told({ type: 'xhsy', name: '国士罗盘' })],
    ...['沾沾喜气[拜托][拜托]', '今夜灯会，宫门外见。记得带上那盏莲花灯，去年那盏就别带了。', '算我一个。'],
  ],
  [MSG_TYPE.chat]: [
    ...['新来的，请多关照[害羞]', '欢迎！先去领每日的体力。', big(1), '银两总是不够花，怎么办？', '少买两件衣裳。'],
    ...['那还是不够花吧[调皮]', recruiting, '有没有互相拜访的？每天都在。', '加我，我起得早。', '御膳房今天做了桂花糕'],
    ...['给我留两块[拜托]', '选秀十连，来了九位会下棋的。', '剩下那位呢？', '会看人下棋。', big(2)],
    ...[
      '孩子今天抓周，抓了朕的玉玺就不撒手，太傅说是好兆头，朕有点慌。',
      '恭喜恭喜[鼓掌][鼓掌]',
      '猜拳有人来吗？我只出布。',
    ],
    ...['上回你也是这么说的[生气]', '衣柜又满了，可还是没有衣裳穿。', '同感[点赞]', '不早了，各位陛下早些歇息。'],
  ],
  [MSG_TYPE.union]: [
    ...['今日记得签到。', '签了[微笑]', told({ type: 'jzmjwin', name1: '怒蹄·普通' }), '大家辛苦，晚上加菜。', big(6)],
  ],
  [MSG_TYPE.deal]: [
    seeking({ pinli: 2 }, { meili: 86 }),
    seeking(
      { jiage: 500 },
      { meili: 168, skill: [1, 3], skill_level: [4, 2], strengthen_level: 13, blood_potential: 4 },
    ),
    seeking({ pinli: 4 }, { meili: 132, skill: [4, 5], skill_level: [2, 1], strengthen_level: 3 }),
    seeking({ pinli: 1 }, { meili: 64, skill: [] }),
  ],
  [MSG_TYPE.system]: [
    ...[announced({ type: 17, id: 3 }), announced({ type: 34, ly_name: '衔灯狐' }), announced({ type: 51 })],
    ...[announced({ type: 20, item_type: itemtype.ITEM, item_id: 617, item_num: 2 }), paired],
    ...[announced({ type: 101, cloth_id: 1001 }), announced({ type: 23, role: 1, address: 3 })],
  ],
})
const ANSWERS = ['陛下安好，正想找人说说话[微笑]', '收到啦，批完这摞奏折就来。', '好呀，改日来我宫里喝茶。']

const guild_channel = (player: Player): string => `${MSG_TYPE.union} union|${player.sid}|${profile(player).union_id}`

/** What the customer service has written to everybody. */
const SERVICE = {
  user_id: OZ_COMMON.ZSKF_UID,
  other: 'chatlibao',
  libaoid: 1,
  content: '给陛下备了一份薄礼，点一下这句话便可收下。',
}

/** Seconds between two lines. */
const APART = 170
/** So many of them have struck a boss lately. */
const BLOWS = 8
/** A battle against it does about so many times a team's power. */
const ROUNDS = 4
/** Others in the rooms of the world: one is quiet, one busy, one full. */
const CROWDS = [127, 1460, 2000]

function spoken(world: World, speaker: Player, saying: Saying, time: number): Frame {
  const { user_id, name, avatar, vip, level, sid, bubble, title_id, noble_id, grade_id } = card(speaker)
  const { roseheart_time = 0 } = profile(speaker)
  const info = [name, avatar, vip, level, sid, bubble, title_id, roseheart_time, '', 0, noble_id, grade_id]
  return { user_id, time, info, ...(typeof saying === 'string' ? { content: saying } : saying(speaker, world)) }
}

/** What a resident has done in that event lately: the boss that she has felled, the blessing that she has drawn, or her blow. */
function told_of(act_id: number, striker: Player, turn: number): number | string {
  const mode = FELLED.get(act_id)
  const bosses = mode ? fresh_raids(mode) : []
  const felled = bosses[turn % bosses.length]
  if (felled) return felled.stage
  if (act_id === act_tid.nyhk) return packed(resident_blessing(striker, day_of({ now: seconds() })))
  if (!BEAST_HEROES[act_id]) return ROUNDS * power(striker)
  return Math.round(event_attributes(act_id, power(striker)).AD ?? 0)
}

export class Regulars {
  readonly rooms: RoomTalk

  constructor(private readonly world: World) {
    this.rooms = new RoomTalk(world)
  }

  /** Time passes: what was due happens. */
  beat(): void {
    follow_calls(this.world, seconds())
    begin_due_battles(this.world, seconds())
  }

  /** What was said on a channel before anybody came, oldest first. */
  history(channel: string): Frame[] {
    const [type = '', id = ''] = channel.split(' ')
    if (type === MSG_TYPE.private)
      return Number(id) === OZ_COMMON.ZSKF_UID ? [{ type, time: seconds() - APART, ...SERVICE }] : []
    const belongs = (player: Player): boolean => {
      if (manner(player) !== 'willing') return false
      if (type === MSG_TYPE.union) return channel === guild_channel(player)
      return type !== MSG_TYPE.chat || player.sid === Number(id)
    }
    const speakers = shuffled(residents(this.world).filter(belongs), Number(id) || type.length)
    return (SAYINGS[type] ?? []).flatMap((saying, place, { length }) => {
      const speaker = speakers[place % speakers.length]
      return speaker ? { type, ...spoken(this.world, speaker, saying, seconds() - APART * (length - place)) } : []
    })
  }

  /** What residents go on doing while the server runs, the newest first. */
  news(channel: string): Frame[] {
    const [type, id = ''] = channel.split(' ')
    if (type === BLOWS_AGAINST) return this.blows(Number(id))
    return type === MSG_TYPE.union ? this.packets(Number(id.split('|').at(-1))) : []
  }

  /** Every few minutes another of them strikes the boss of an event. */
  private blows(act_id: number): Frame[] {
    const strikers = shuffled(residents(this.world), act_id)
    const last = Math.floor(seconds() / APART)
    return Array.from({ length: BLOWS }, (_, place) => last - place).flatMap((turn) => {
      const striker = strikers[turn % strikers.length]
      if (!striker) return []
      const { name, sid } = striker
      const Hurt = by_rules(() => told_of(act_id, striker, turn))
      return { Hurt, ServerID: sid, UserName: name, time: turn * APART }
    })
  }

  /** Red packets that members have sent to their guild. Players say so themselves. */
  private packets(guild_id: number): Frame[] {
    const guild = find_guild(this.world, guild_id)
    const sent = guild ? sent_packets(guild, { now: seconds() }) : []
    return sent.toReversed().flatMap(({ id, from, time }) => {
      const sender = player_of(this.world, from)
      if (!sender || !is_resident(sender)) return []
      const saying = told({ type: 'union_hb', hb_info: { id } })
      return { type: MSG_TYPE.union, ...spoken(this.world, sender, saying, time) }
    })
  }

  crowd = (room: number): number => CROWDS[room - game_area - 1] ?? 0

  /** She calls for new members of her guild. */
  hear_recruiter = (user_id: number): void => hear_recruiter(this.world, user_id, seconds())

  /** Who hears what she says in a team room's battle. */
  fellows = (user_id: number): number[] => fellows(this.world, user_id)

  /** Who plays the battle that she has made. */
  followers = (user_id: number): number[] => followers(this.world, user_id)

  /** What residents say there as soon as she has chosen. */
  residents_choose = (user_id: number, said: Frame): Frame[] => residents_choose(this.world, user_id, said)

  is_struck = (line: Frame): boolean => struck(this.world).includes(ban_key(line))

  /** Is it she who logs in? */
  knows(user_id: number, key: unknown): boolean {
    const player = player_of(this.world, user_id)
    return !!player && chat_pass(player).key === key
  }

  /** A guild's channel is for its members alone, and so is a room's. */
  admits(user_id: number, channel: string): boolean {
    if (!this.rooms.admits(user_id, channel)) return false
    const player = player_of(this.world, user_id)
    return !channel.startsWith(MSG_TYPE.union) || (!!player && channel === guild_channel(player))
  }

  /** Until when she may not write; 0 when she may. */
  muted(user_id: number): number {
    const player = player_of(this.world, user_id)
    return player && voice(player).muted > seconds() ? voice(player).muted : 0
  }

  /** 1: the sender has blocked the receiver. 2: the receiver does not hear her. */
  pingbi(from_id: number, to_id: number): number | undefined {
    const from = player_of(this.world, from_id)
    const to = player_of(this.world, to_id)
    if (!from || !to) return undefined
    if (blocks(from).ids.includes(to_id)) return 1
    const unwanted = voice(to).stranger && !befriended(find_tie(this.world, from, to))
    return unwanted || blocks(to).ids.includes(from_id) ? 2 : undefined
  }

  /** Whoever is proposed to answers at once, unless she is silent: the page then asks the game server what she has said. */
  answer_notice(notice: Frame): Frame | undefined {
    const { type, user_id, to_id, agree } = notice
    if (type !== WEB_NOTICE.acty153 || agree !== proposal_news.made) return undefined
    const resident = player_of(this.world, Number(to_id))
    const way = resident && manner(resident)
    if (way !== 'willing' && way !== 'unwilling') return undefined
    const answer = way === 'willing' ? proposal_news.accepted : proposal_news.declined
    return { ...notice, user_id: to_id, to_id: user_id, agree: answer }
  }

  /** A willing resident answers the first private line. */
  answer(from_id: number, to_id: number, talk: readonly Frame[]): Frame | undefined {
    const resident = player_of(this.world, to_id)
    if (!resident || manner(resident) !== 'willing' || talk.some(({ user_id }) => user_id === to_id)) return undefined
    return { to_id: from_id, ...spoken(this.world, resident, ANSWERS[to_id % ANSWERS.length] ?? '', seconds()) }
  }
}
