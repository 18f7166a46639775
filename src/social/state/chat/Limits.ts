import type { ChatMessage } from '#core/chat/messages'
import { channel } from '#core/config/channel'
import { oz_get_opt } from '#core/config/options'
import { retrv } from '#core/facade/proxies'
import { keyed } from '#core/keyed'
import { MSG_TYPE } from '#core/names/chat'
import { OZ_NETS } from '#core/names/nets'
import { Lang } from '#core/tables/Lang'
import { fronts } from '#core/tools/fronts'
import { texts } from '#core/tools/texts'

/** From this VIP level on she may repeat herself, and need not wait on her own server. */
const TRUSTED = 7
const WAIT = 30
const REPEATED = 60
const INSISTED = 3600
const SHORTEST = 5
const SIMILAR = 0.8

const TIMED: readonly string[] = [MSG_TYPE.world, MSG_TYPE.chat]

/** Only what carries sense: Chinese characters and letters. */
export const stripped = (text: string): string => text.replace(/[^\u4e00-\u9fa5a-zA-Z]/g, '')

function distance(a: string, b: string): number {
  let above = Array.from({ length: b.length + 1 }, (_, place) => place)
  for (const [line, letter] of [...a].entries()) {
    const row = [line + 1]
    for (const [place, other] of [...b].entries()) {
      const left = row[place] ?? 0
      const up = above[place + 1] ?? 0
      const across = above[place] ?? 0
      row.push(Math.min(left + 1, up + 1, across + Number(letter !== other)))
    }
    above = row
  }
  return above[b.length] ?? 0
}

/** The channel's name, and the level or else the VIP level that it takes. */
function gate_of(type: string): [name: string, level: number, vip: number] | undefined {
  const bound = channel.is_ios_unionzq() || (channel.is_official_ios() && retrv('GameProxy').is_bind_wxUnion)
  const level = channel.is_wx_union_channel() || bound ? 14 : 30
  if (type === MSG_TYPE.world) return [Lang.lt012, 40, 5]
  if (type === MSG_TYPE.chat) return [Lang.lt013, level, 3]
  return type === MSG_TYPE.private ? [Lang.lt0130[6], level, 5] : undefined
}

/** Where she may write, and when. */
export class Limits {
  /** Channel > when she wrote last, and the text that she has repeated `num` times. */
  last_send = keyed<{ time: number; content: string; num: number }>()

  /** Channel, "repeat" or "zz" (muted) > until when she waits. */
  readonly #deadlines = keyed<number>()

  get_djs(kind: string): number {
    return this.#deadlines[kind] ?? 0
  }
  /** A history that is replayed shortens no wait. */
  set_djs(kind: string, until: number): void {
    this.#deadlines[kind] = Math.max(this.get_djs(kind), until)
  }

  /** May she write on that channel at all? With `pop` she is told why not. */
  check_enabel(type: string, pop = false): boolean {
    const gate = gate_of(type)
    if (!gate) return true
    const { user_lv, user_vip, isJinyan } = retrv('GameProxy')
    const too_low = user_lv < gate[1] && user_vip < gate[2] ? texts.format(Lang.lt010, gate) : ''
    const reason = TIMED.includes(type) && channel.is_WcnChat() ? Lang.wcn_chat : too_low
    if (reason && pop) fronts.pop_view('AlertView', { param: reason, btn_n: 1 })
    return !reason && !(pop && isJinyan)
  }

  /** The seconds until she may write there. A post with a content is recorded instead. */
  check_chat_cd({ type = '', content, time, hist }: ChatMessage, toast = false): number {
    if (!TIMED.includes(type)) return 0
    const now = retrv('ChatProxy').s_time
    if (typeof content === 'string') {
      this.#record(type, content, time ?? now, !!hist)
      return 0
    }
    const deadlines = [type, 'repeat', 'zz'].map((kind) => this.get_djs(kind))
    const latest = Math.max(...deadlines)
    const left = Math.max(0, Math.round(latest - now))
    const reasons = [texts.format(Lang.p0115, left), Lang.p0116, Lang.p0114]
    if (left && toast) fronts.float(reasons[deadlines.indexOf(latest)])
    return left
  }

  #record(type: string, content: string, time: number, replayed: boolean): void {
    const last = this.last_send[type] ?? { time: 0, content: '', num: 1 }
    if (time <= last.time) return
    const { user_vip } = retrv('GameProxy')
    const trusted = user_vip >= TRUSTED
    const wait = type === MSG_TYPE.world ? WAIT - 5 * Math.floor((user_vip + 1) / 4) : trusted ? 0 : WAIT
    const repeats = !trusted && this.levenshtein(content, last.content)
    const num = repeats ? last.num + 1 : 1
    this.last_send[type] = { time, num, content: repeats ? last.content : content }
    this.set_djs(type, time + wait)
    if (num === 2) this.set_djs('repeat', time + REPEATED)
    if (num <= 2 || replayed) return
    this.set_djs('repeat', time + INSISTED)
    fronts.cs_data({ t: OZ_NETS.CS_CHAT_BANSELF })
  }

  /** Do the two texts count as the same post? */
  levenshtein(first: string, second: string): boolean {
    const a = stripped(first)
    const b = stripped(second)
    if (Math.min(a.length, b.length) < SHORTEST) return false
    return 1 - distance(a, b) / Math.max(a.length, b.length) >= (Number(oz_get_opt('chatSimilarity')) || SIMILAR)
  }
}
