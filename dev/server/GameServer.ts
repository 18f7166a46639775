import { shapes } from 'virtual:shapes'
import { RET } from '#core/names/common'
import { OZ_NETS } from '#core/names/nets'
import { BATCH, type Item, type NetReply } from '#core/net/order'
import { surplus } from '#core/net/surplus'
import { type ByHand, type Written, written } from './by_hand'
import { Refusal, type Visit } from './define'
import { type Fault, Faults } from './faults'
import { be_here } from './guests'
import { handlers } from './handler_files'
import { tell_of_mail } from './handlers/mail'
import { time_left } from './identity'
import { by_rules } from './rows'
import { check_spelling } from './spelling'
import { type Account, on_clock, renew_key, seconds, type World } from './World'
import { ahead } from './wanted'

/** What becomes of one sending. */
export type Outcome = { text: string; status?: number; after?: number } | 'silence' | 'cut'

type Fields = Record<string, string>

const NO_KEY = { ret: 99, msg: 'repeat login' }
/** What the start screen asks before she plays. */
const AT_START: string[] = [OZ_NETS.CS_SERVER_INFO, OZ_NETS.CS_NOTICE_INFO]
/** For so long it knows a request that is sent again, in seconds. */
const REMEMBERED = 600
const RESEND = 27_000

const name_of = (t: string): string => Object.entries(OZ_NETS).find(([, id]) => id === t)?.[0] ?? t

/** Answers the game's protocol for everybody in a world. */
export class GameServer {
  readonly faults = new Faults()
  /** Ids that were asked for and have no handler: they are answered with state 0. */
  readonly unknown = new Set<string>()
  /** Answers by member and request, so that a request that is sent again is not carried out again. */
  private readonly given = new Map<string, { text: string; at: number }>()
  /** Answers that a test has written, by message: they come in place of the handler's. */
  private readonly hand = new Map<string, Written>()

  constructor(
    readonly world: World,
    private readonly log: (line: string) => void = () => {},
  ) {}

  /** From now on these requests are answered as a test has written. */
  by_hand(answers: ByHand): void {
    for (const [name, answer] of Object.entries(answers)) this.hand.set(OZ_NETS[name as keyof ByHand], answer)
  }

  /** One sending of a request, as a posted form. */
  answer(form: string): Outcome {
    const fields: Fields = Object.fromEntries(new URLSearchParams(form))
    const fault = this.faults.next(fields.t ?? '')
    if (fault === 'lost') return 'silence'
    this.forget()
    const rid = fields.request_id && `${fields.member_id} ${fields.request_id}`
    const text =
      (rid && this.given.get(rid)?.text) || JSON.stringify(this.typed(by_rules(() => this.reply(fields, fault))))
    // "Still at it" is no answer yet.
    if (rid && fault !== RET.repeat && !this.given.has(rid)) this.given.set(rid, { text, at: seconds() })
    this.world.store()
    return spoil(text, fault)
  }

  /** No other server sends what this one makes up: the client must do without. */
  private typed(reply: NetReply): NetReply {
    for (const field of surplus(reply, shapes)) this.log(`No type of an answer has ${field}`)
    return reply
  }

  private forget(): void {
    const since = seconds() - REMEMBERED
    for (const [rid, { at }] of this.given) if (at < since) this.given.delete(rid)
  }

  private reply(fields: Fields, fault?: Fault): NetReply {
    const { t = '' } = fields
    if (!fields.member_id) return { ret: -1, data: { t } }
    const account = this.world.account(fields.member_id)
    if (fault === 'login') account.key += '+'
    const is_own = fields.key === account.key
    if (t === OZ_NETS.CS_SERVER_INFO && !(is_own && account.pages)) renew_key(account, fields.key)
    else if (!is_own && fields.key !== account.host_key) return NO_KEY
    return on_clock(ahead(account), () => this.reply_to(account, fields, fault))
  }

  private reply_to(account: Account, { t = '', pt, ps, ...fields }: Fields, fault?: Fault): NetReply {
    const time = seconds()
    if (Number(t) !== BATCH || typeof fault === 'number') return { time, ...this.one(t, fields, account, fault) }
    const asks: object[] = JSON.parse(ps ?? '[]')
    const replies = (pt ?? '')
      .split('-')
      .map((id, index) => this.one(id, { ...fields, ...asks[index] }, account, this.faults.next(id)))
    return { ret: RET.suss, time, data: [{ t: BATCH, data: replies }] }
  }

  private one(t: string, fields: Fields, account: Account, fault?: Fault): NetReply {
    if (typeof fault === 'number') return { ret: fault, data: { t } }
    const answer = this.hand.get(t)
    if (answer) return { ret: RET.suss, data: [{ t, ...written(answer, fields) }] }
    const handler = handlers.get(t)
    if (!handler) {
      if (!this.unknown.has(t)) this.log(`No handler answers ${name_of(t)}`)
      this.unknown.add(t)
      return { ret: RET.suss, data: [{ t, state: 0 }] }
    }
    const before: Item[] = []
    const after: Item[] = []
    try {
      check_spelling(fields)
      const visit = this.visit(fields, account, before, after)
      if (!AT_START.includes(t) && (time_left(visit) ?? 1) <= 0)
        throw new Refusal(t === OZ_NETS.CS_USER_INFO ? RET.Antiaddiction3 : RET.Antiaddiction2)
      const answer = handler(fields as never, visit)
      if (account.players[fields.sid ?? '']) {
        if (!AT_START.includes(t)) be_here(visit)
        tell_of_mail(visit)
      }
      return { ret: RET.suss, data: [...before, { t, ...answer }, ...after] }
    } catch (error) {
      if (error instanceof Refusal) return { ret: error.ret, msg: error.msg, data: { t } }
      console.error(`Request ${t} failed:`, error)
      return { ret: -1, data: { t } }
    }
  }

  private visit(fields: Fields, account: Account, before: Item[], after: Item[]): Visit {
    return {
      world: this.world,
      account,
      get player() {
        const player = account.players[fields.sid ?? '']
        if (!player) throw new Refusal(-1)
        return player
      },
      now: seconds(),
      say: put(before),
      add: put(after),
    }
  }
}

const put =
  (items: Item[]): Visit['say'] =>
  (name, fields) =>
    void items.push({ t: OZ_NETS[name].slice(0, -2), ...fields })

/** What the fault makes of an answer. */
function spoil(text: string, fault?: Fault): Outcome {
  const reply = JSON.parse(text)
  if (typeof fault === 'function') return { text: JSON.stringify(fault(reply)) }
  switch (fault) {
    case 'silent':
    case 'cut':
      return fault === 'cut' ? 'cut' : 'silence'
    case 'late':
      return { text, after: RESEND + 3000 }
    case 'twice':
      return { text, after: RESEND }
    case '500':
      return { text: 'Internal Server Error', status: 500 }
    case 'page':
      return { text: '<!doctype html><title>Sign in to the network</title>' }
    case 'half':
      return { text: text.slice(0, text.length / 2) }
    case 'empty':
      return { text: '' }
    case 'extra':
      return { text: JSON.stringify({ ...reply, data: [{ t: '99999', state: 1 }, ...[reply.data ?? []].flat()] }) }
    case 'clock':
      return { text: JSON.stringify({ ...reply, time: reply.time + 3600 }) }
    default:
      return { text }
  }
}
