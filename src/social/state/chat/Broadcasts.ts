import type { Frame } from '#core/chat/Delivery'
import type { ChatMessage } from '#core/chat/messages'
import { retrv } from '#core/facade/proxies'
import { row_of } from '#core/facade/rows'
import { MSG_TYPE } from '#core/names/chat'
import { Lang } from '#core/tables/Lang'
import { fronts } from '#core/tools/fronts'
import { plain } from '#core/tools/plain'
import type { TextRun } from '#engine/text/look'
import { fields_of, type Line, whole, word } from './foreign'
import { names_in } from './message'

/** A blow against an event's boss. Greeting cards pack a text into `Hurt`. */
export interface Damage {
  Hurt: number | string
  /** Who has struck it. */
  name: string
  sid: number
  time: number
}

interface ArenaNews {
  type: number
  content: TextRun[]
}

/** So many announcements wait for a marquee; older ones are dropped. */
const MOST_WAITING = 20
/** Gifts pass on the marquee only. */
const PASSING: readonly unknown[] = [30, 49]

/** From this kind on, arena news are those of the asura arena. */
const FIRST_ASURA = 35

function enqueue<T>(queue: T[], entry: T): void {
  queue.push(entry)
  queue.splice(0, queue.length - MOST_WAITING)
}

function damage_of(entry: unknown): Damage[] {
  const { Hurt, UserName, ServerID, time } = fields_of(entry)
  const hurt = typeof Hurt === 'string' ? plain(Hurt) : whole(Hurt)
  return hurt
    ? [{ Hurt: hurt, name: names_in(UserName) || Lang.chat_somebody, sid: whole(ServerID), time: whole(time) }]
    : []
}

/** What runs across marquees, and what drifts over the screens of events. */
export class Broadcasts {
  /** News of the arenas between servers; their marquee takes them from the front. */
  kfjjc_msg: ArenaNews[] = []
  asura_msg: ArenaNews[] = []

  /** Blows of the event that was asked for last: each event's screen reads its own list. */
  nshou_msg: Damage[] = []
  kfjjc4_msg: Damage[] = []
  wsf_msg: Damage[] = []
  union_pvp2_msg: Damage[] = []
  kfjjc_pve_msg: Damage[] = []
  union_pvp5_msg: Damage[] = []
  danianshou_msg: Damage[] = []
  /** Blows that came while she was there; they go into the world's queue again with its history. */
  nshow_msg2: ChatMessage[] = []

  /** Announcements from her own room whose echo is still to come. */
  readonly #heard: string[] = []

  /** Puts a live announcement on the marquee, once. Does the line belong in its queue? */
  announce(line: Line, echo: boolean): boolean {
    if (!line.system_type) return true
    if (line.hist) {
      delete line.system_type
      return true
    }
    const mark = JSON.stringify([line.user_id, line.content])
    if (!echo) enqueue(this.#heard, mark)
    else if (this.#heard.includes(mark)) {
      this.#heard.splice(this.#heard.indexOf(mark), 1)
      return false
    }
    enqueue(retrv('ChatProxy')._msg_que[MSG_TYPE.horse] ?? [], line)
    fronts.fresh_view(undefined, 'HorseUI')
    return !PASSING.includes(line.system_type)
  }

  /** What that player's client tells of an arena. */
  cal_kfjjc_horseui(sent: unknown, user_id: unknown): void {
    const type = word(fields_of(sent).type)
    const line: Line = { type: 'news', content: '', user_id: whole(user_id) }
    const row = row_of('heard', `news ${type}`)
    if (!row) return
    retrv('ChatProxy').meet([whole(user_id), ...row.people(fields_of(sent))], () =>
      row.take(fields_of(sent), line, ({ content }) => {
        if (!Array.isArray(content)) return
        enqueue(whole(type) < FIRST_ASURA ? this.kfjjc_msg : this.asura_msg, { type: whole(type), content })
        fronts.fresh_view(undefined, 'JJCKFHorseUI')
      }),
    )
  }

  /** The history of blows of one event. */
  get_nshou_msg({ content, act_id: act }: Frame): void {
    const blows = Array.isArray(content) ? content.flatMap(damage_of) : []
    const act_id = Number(act)
    for (const list of ['nshou', 'union_pvp2', 'kfjjc_pve', 'union_pvp5', 'danianshou'] as const)
      this[`${list}_msg`] = [...blows]
    if (act_id !== 190) this.kfjjc4_msg = [...blows]
    if (act_id !== 525) this.wsf_msg = [...blows]
    for (const view of [
      'Acty152Screen',
      'Acty264Screen',
      'JJCKuaFuSLScreen',
      'JJCKuaFu4PVEScreen',
      'WSFScreen',
      'UnionPVP3Screen',
      'UnionPVP4Screen',
      'UnionPVP5Screen',
    ] as const)
      fronts.fresh_view('danmu', view)
    for (const view of ['ActyNYHKScreen', 'JJCKuaFu5DXUI'] as const) fronts.fresh_view({ type: 'danmu' }, view)
  }
}
