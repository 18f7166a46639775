import { because_of, by_itself, type Cause, cause_here } from '#core/cause'
import { chance } from '#core/chance'
import { AppConfig } from '#core/config/AppConfig'
import { debugging } from '#core/config/options'
import { notice } from '#core/facade/facade'
import { recover } from '#core/host/recover'
import { read_json } from '#core/json'
import { log_fault, oz_log } from '#core/log'
import { OZ_COMMON, OZ_MARK, RET } from '#core/names/common'
import { OZ_NETS } from '#core/names/nets'
import { OZ_NOTICE } from '#core/names/notices'
import { ApiTool } from '#core/tables/ApiTool'
import { table_address } from '#core/tables/files'
import { server } from '#core/time'
import { touch } from '#core/touch'
import { attempt } from '#engine/attempt'
import { clock } from '#engine/clock'
import { parser_data, tell_guide } from './dispatch'
import { doubts, next_turn } from './doubts'
import { form_of } from './form'
import { type Ask, type Call, http } from './http'
import { is_inquiry } from './inquiries'
import { after_error, show_neterror } from './neterror'
import {
  BATCH,
  entries_of,
  failures,
  id_of,
  ids_of,
  items_of,
  type Known,
  key_of,
  type LoadOrder,
  type NetReply,
  type NetRequest,
  succeeded,
} from './order'
import { is_useless, shape_answer } from './shape'
import { tell_surplus } from './surplus'
import { check_load2, give_back } from './throttle'

/** A waiting order looks up every 3 s: after 27 and 54 s it asks again, after 81 s it gives up. */
const INTERVAL = 3000
const AGAIN = 9
const END = 27

const MOST_CALLS = 3
/** After an error it asks again in 4 s, then in 8 s. */
const RESEND_MAX = 2
const RETRY = 4000
/** So often she asks again for what she can't go on without, each time after so long. */
const MOST_REFUSED = 2
const REFUSED = 1000
/** For so long after it was first asked a server surely knows a request again: it answers as before, and does nothing twice. */
const REMEMBERED = 300_000
/** What has been on its way for longer tells an older time. */
const FRESH = 3000
/** Who has no line asks again after this time. */
const NO_LINE = 60_000

/** The scene for which something is looked up again: there is none, so that its answer opens nothing. */
const NOWHERE = 'nowhere'
/**
 * The features hear what was looked up again. What they ask for then, they have asked for when it came first: nothing goes out
 * that she might pay for twice.
 */
let telling_looked_up = false

/** An order, and for whom it was given. */
interface Order extends LoadOrder {
  why: Cause
}

const ask_for = (order: Order, rid?: string): Ask =>
  order.type === 'json'
    ? { url: table_address(String(order.param.t)) }
    : { url: order.url ?? AppConfig.SERVER_ADD('net'), form: form_of(order, rid) }

/** What the order's callback gets from the text; nothing when the text is unusable. */
function read({ type, param }: Order, text: string): unknown {
  if (type === 'self') return text
  if (!text.startsWith('{') && param.t !== 'MGZ') return undefined
  try {
    if (type !== 'json') {
      const reply = read_json(text)
      attempt(() => shape_answer(reply, param.pt))
      if (debugging('buginfo')) void tell_surplus(reply)
      return reply
    }
    ApiTool.add_json(text, String(param.t))
    return param.t
  } catch (error) {
    log_fault(id_of(param), error)
    return undefined
  }
}

const call_back = ({ cb, m, param, why }: Order, answer?: unknown): void =>
  attempt(() => because_of(why, () => cb?.call(m, answer, id_of(param))))

const is_request = ({ type }: Order): boolean => type !== 'json' && type !== 'self'

/** The throttle holds the request back: whoever waits for the answer is told at once. */
function hold_back(order: Order): void {
  const { t = '' } = order.param
  if (order.cb) call_back(order)
  else notice(`${t}_1`, { state: OZ_COMMON.NET_DEALT })
  tell_guide(t)
}

/** The features have this reply already: whoever would hand it to them gets none of its items. */
const blank = (reply?: NetReply): NetReply | undefined => (succeeded(reply) ? {} : undefined)

const new_rid = (): string => clock.epoch().toString(36) + chance.below(36 ** 6).toString(36)

export const first_asked = (): Known => ({ rid: new_rid(), asked_at: clock.epoch(), asked_turn: next_turn() })

/** The server may have forgotten it. */
const is_old = ({ asked_at }: Known): boolean => clock.epoch() >= asked_at + REMEMBERED

/** It ends without a word where no answer comes. */
const is_quiet = ({ param, why }: Order): boolean => !!why.unasked || (!!why.recurs && ids_of(param).every(is_inquiry))

/** May it be paid for twice? What is never given up only reports something. */
const may_cost = ({ type, param }: Order): boolean =>
  type === 'net' && !param.nowait && !ids_of(param).every(is_inquiry)

/** What the page does by itself only reports something. */
const does_something = (order: Order): boolean => may_cost(order) && !order.why.unasked

/** The server's clock has gone on since that was said: it corrects no more than it must. */
function take_old_time(reply: NetReply, asked_at: number): void {
  if (reply.time) server.follow(reply.time, asked_at)
  reply.old_time = reply.time
  reply.time = undefined
  const batches = items_of(reply).filter(({ t }) => Number(t) === BATCH)
  for (const entry of batches.flatMap(entries_of)) if (entry) take_old_time(entry, asked_at)
}

/** One order on its way. However it ends, it passes through `finish`, once. */
export class NetLoader {
  /** Orders under way. */
  static readonly busy = new Set<NetLoader>()
  /** Request key > the order that waits for its answer. */
  static readonly LOAD_RECORD = new Map<string, NetLoader>()
  /** Request key > what the server knows an order by that was given up. */
  static readonly unsure = new Map<string, Known>()

  /** Is any request of that message still to be answered, whatever its fields? */
  static waits_for(t: string): boolean {
    return [...NetLoader.busy].some(({ order }) => order.param.t === t)
  }

  /** Is something being done? Or looked up again? */
  static get is_unsettled(): boolean {
    return [...NetLoader.busy].some(({ order }) => order.why.scene === NOWHERE || does_something(order))
  }

  private readonly calls = new Set<Call>()
  /** Equal orders that came meanwhile and want the answer too. */
  private readonly joined: Order[] = []
  /** The same in all sendings, so that the server does nothing twice. */
  private known: Known
  private readonly timer = clock.every(INTERVAL, this.check, this)
  private retry = 0
  private checks = 0
  private errors = 0
  private refused = 0
  /** The server may have given the answer before. */
  private repeats = false
  private sent = 0

  /** Fetches what the order names. The order's callback is called exactly once. */
  static GET_OZ_LOADER(given: LoadOrder): void {
    const { unasked, ...param } = given.param
    const why = unasked ? { ...cause_here(), unasked } : cause_here()
    const order = { ...given, param, why }
    const guarded = is_request(order)
    const key = guarded ? key_of(order) : ''
    const same = NetLoader.LOAD_RECORD.get(key)
    if (given.type === 'json' && !table_address(String(param.t)))
      call_back(order, param.t === 'MGZ' ? read(order, '') : undefined)
    else if (telling_looked_up && may_cost(order)) call_back(order)
    else if (guarded && !param.skip && !param.enters && !check_load2(param.t ?? '')) hold_back(order)
    else if (param.noback) http.send(ask_for(order), () => call_back(order))
    else if (same?.can_serve(order)) same.join(order)
    else new NetLoader(order, key).send()
  }

  private constructor(
    private readonly order: Order,
    private readonly key: string,
  ) {
    const last = order.known ?? NetLoader.unsure.get(key)
    NetLoader.unsure.delete(key)
    this.repeats = !!last && !is_old(last)
    this.known = last && this.repeats ? last : first_asked()
    NetLoader.busy.add(this)
    if (key) NetLoader.LOAD_RECORD.set(key, this)
    if (OZ_MARK.IN_GUIDE && ids_of(order.param).includes(OZ_NETS.CS_GUIDE_STEP)) touch.block(this)
  }

  private get quiet(): boolean {
    return is_quiet(this.order)
  }

  /** Where no feature hears the answer, whoever wants them to hear it asks anew, if that changes nothing. */
  private can_serve({ nop, param }: Order): boolean {
    return !this.order.nop || !!nop || !ids_of(param).every(is_inquiry)
  }

  private join(order: Order): void {
    oz_log(`同一请求，已经在请求中，不可再次请求 : ${order.param.t}`)
    if (order.param.enters) this.order.param.enters = true
    // Who waits for the answer gets it, where she has asked last.
    if (!is_quiet(order) || this.quiet) this.order.why = order.why
    if (order.cb) this.joined.push(order)
  }

  private send(): void {
    if (this.calls.size === MOST_CALLS) return
    this.sent = clock.epoch()
    const call = http.send(ask_for(this.order, this.known.rid), (text) => {
      this.calls.delete(call)
      if (text === undefined) this.fail()
      else this.receive(text)
    })
    this.calls.add(call)
  }

  private send_again(): void {
    // The server would carry it out and take its price once more. What she has now is seen after a reload.
    if (may_cost(this.order) && is_old(this.known)) {
      this.give_up('!', after_error.reload)
      return
    }
    this.repeats = true
    this.send()
  }

  private check(): void {
    // Nobody is kept waiting for the guide's progress to be written down.
    touch.release(this)
    this.checks++
    const { nowait, xh } = this.order.param
    if (this.checks === END) {
      if (nowait) this.free_key()
      else this.give_up('~')
    } else if (this.checks < END && this.checks % AGAIN === 0 && !xh) {
      oz_log(`同一请求超时，新建请求进行尝试${id_of(this.order.param)}`)
      this.send_again()
    }
  }

  private fail(): void {
    this.errors++
    if (this.errors === 1) this.tell_that_it_waits()
    clock.cancel(this.retry)
    if (this.order.param.xh || this.errors > RESEND_MAX) this.give_up('!')
    else this.retry = clock.after(RETRY * this.errors, this.send_again, this)
  }

  /** What she has tapped for does not look dead until it is given up. */
  private tell_that_it_waits(): void {
    const { type, param } = this.order
    if (type === 'net' && !param.skip && !param.xh && !this.quiet)
      notice(OZ_NOTICE.SHOW_TOP_UI, { text: AppConfig.ILANG.retry })
  }

  private receive(text: string): void {
    const answer = read(this.order, text)
    if (answer === undefined) this.be_unusable()
    // Word that the first sending is still being dealt with: the order goes on waiting.
    else if ((answer as NetReply).ret === RET.repeat) {
      oz_log(['repeat api', answer], 'error')
      // The line that was to bring the answer is broken.
      if (!this.calls.size) this.fail()
    } else if (is_request(this.order) && is_useless(answer as NetReply, this.order.param)) this.refuse()
    else this.finish(answer)
  }

  /**
   * A page of HTML, perhaps, because the server is being mended. A game request goes on waiting, and is sent again. A table is
   * fetched anew. All else ends here, such as a view's data, for which taps are held back: she can ask for it again.
   */
  private be_unusable(): void {
    const { cb, type } = this.order
    if (type === 'json') {
      this.fail()
      return
    }
    if (type !== 'net') this.finish()
    if (!cb) this.tell_that_it_waits()
    else if (!this.quiet) show_neterror(`${AppConfig.ILANG.ner}。`)
  }

  /** Asks anew for what the server only looks up. Whatever else it has answered, it has done. */
  private refuse(): void {
    this.known = { ...this.known, rid: new_rid() }
    this.refused++
    clock.cancel(this.retry)
    if (this.refused > MOST_REFUSED) this.give_up('?', after_error.reload)
    else this.retry = clock.after(REFUSED, this.send, this)
  }

  /** What is never asked again may have been carried out: only a reload shows what she has now. */
  private give_up(mark: string, then = after_error.nothing): void {
    const { param, type } = this.order
    this.finish()
    if (may_cost(this.order)) {
      NetLoader.unsure.set(this.key, this.known)
      notice(OZ_NOTICE.DEED_GIVEN_UP)
    }
    notice(OZ_NOTICE.SET_WAIT, false)
    if (this.quiet) return
    if (type === 'json') recover('gone')
    show_neterror(AppConfig.ILANG.ner + id_of(param) + mark, param.xh ? after_error.reload : then)
  }

  private free_key(): void {
    if (NetLoader.LOAD_RECORD.get(this.key) === this) NetLoader.LOAD_RECORD.delete(this.key)
  }

  private finish(answer?: unknown): void {
    const { nop, param, why } = this.order
    NetLoader.busy.delete(this)
    clock.cancel(this.timer)
    clock.cancel(this.retry)
    for (const call of this.calls) call.abort()
    this.free_key()
    touch.release(this)
    for (const id of failures(param, answer as NetReply)) give_back(id)

    const tells_old_time = this.repeats || clock.epoch() > this.sent + FRESH
    if (answer && tells_old_time && is_request(this.order)) take_old_time(answer as NetReply, this.known.asked_at)
    if (does_something(this.order)) doubts.note_deed(param, this.known.asked_turn, !!answer)
    const is_for_features = !nop && is_request(this.order)
    if (is_for_features)
      attempt(() => because_of(why, () => parser_data(answer as NetReply, param, this.known.asked_turn)))
    call_back(this.order, answer)
    for (const order of this.joined) call_back(order, is_for_features && order.nop ? blank(answer as NetReply) : answer)
    if (answer) look_up_doubts()
    else clock.after(NO_LINE, look_up_doubts)
  }
}

/**
 * Looks up what is in doubt, all in one request, once nothing is being done: each end of a deed puts in doubt all that was told
 * since it began. So after several purchases on a bad line there is one look, and not one for each.
 */
export function look_up_doubts(): void {
  const ps = doubts.due
  if (!ps.length || NetLoader.is_unsettled) return
  const asked_turn = next_turn()
  const param = { t: BATCH, pt: ps.map(({ t = '' }) => t), ps: ps.map(({ t, ...fields }) => fields), skip: true }
  const cb = (answer?: NetReply) => answer && tell_looked_up(ps, answer, asked_turn)
  because_of({ unasked: true, scene: NOWHERE }, () => NetLoader.GET_OZ_LOADER({ type: 'net', nop: true, param, cb }))
}

/** The features hear what is new in the answers to these requests, which were sent then. */
function tell_looked_up(requests: readonly NetRequest[], answer: NetReply, asked_turn: number): void {
  const entries = succeeded(answer) ? items_of(answer).flatMap(entries_of) : []
  const answers = requests.flatMap((request, place) => {
    const reply = entries[place]
    if (reply && succeeded(reply)) return [[request, reply] as const]
    doubts.drop(request)
    return []
  })
  const news = doubts.new_in(answers)
  telling_looked_up = true
  for (const [place, [request, reply]] of answers.entries()) {
    const heard = news[place]
    if (heard) attempt(() => parser_data(heard, request, asked_turn, answer.time ?? answer.old_time))
    else doubts.note_answer(request, asked_turn, reply)
  }
  telling_looked_up = false
}

/** Has she asked for the same before, and is the answer still to come? Then asking again changes nothing. */
export const is_on_its_way = (request: NetRequest): boolean =>
  NetLoader.LOAD_RECORD.has(key_of({ type: 'net', param: request }))

/** Sends a game request or a batch of them. Answers arrive as notices. */
export function cs_data(request: NetRequest): void {
  NetLoader.GET_OZ_LOADER({ type: 'net', param: request.pt ? { ...request, t: BATCH } : request })
}

/** Asks until the server answers: a phone that has slept over midnight may have no line yet. */
export function keep_asking(request: NetRequest, then?: () => void): void {
  const cb = (reply?: NetReply) => (reply ? then?.() : clock.after(NO_LINE, () => keep_asking(request, then)))
  by_itself(() => NetLoader.GET_OZ_LOADER({ type: 'net', param: { ...request, skip: true }, cb }))
}
