import { is_inquiry } from './inquiries'
import { BATCH, bare, ids_of, items_of, key_of, type NetReply, type NetRequest } from './order'

/** So many deeds and looks are kept in mind, the latest of each. */
const DEEDS = 99
const INQUIRIES = 500

let turn = 0
/** Counts what is asked and what is answered: that tells their order also where the device's clock is set back. */
export const next_turn = (): number => ++turn

/** What was looked up last. */
interface Told {
  readonly request: NetRequest
  readonly text: string
  readonly came: number
  /** Since when each answer has said the same. */
  readonly same: number
}

/** Something that was done: the feature that hears of it, when it was first asked for, and when it ended. */
interface Deed {
  readonly feature: object | undefined
  readonly since: number
  readonly ended: number
}

const key_for = (request: NetRequest): string => key_of({ type: 'net', param: bare(request) })

const text_of = ({ t }: NetRequest, reply: NetReply): string =>
  JSON.stringify(items_of(reply).filter((item) => String(item.t) === String(t)))

/**
 * What the page has looked up is sure only if nothing was done while it was on its way. Otherwise it may lack that; or it has it
 * already, and the answer to the deed adds it once more. Nobody can know which, so it is looked up again as soon as nothing is
 * done any more. So features take totals with `=`, add what is done with `+=`, and need not care which answer comes first.
 */
class Doubts {
  /** Request key > what was told, the latest last. */
  readonly #told = new Map<string, Told>()
  #deeds: readonly Deed[] = []
  /** Request key > since when it is in doubt. */
  readonly #since = new Map<string, number>()
  /** Message > what stands for the feature that hears its answer. */
  readonly #features = new Map<string, object>()

  /** One feature hears these answers. */
  join(notices: readonly string[]): void {
    const feature = {}
    for (const name of notices) this.#features.set(name.replace(/_1$/, ''), feature)
  }

  /** The features hear what was looked up. A login, which none of them hears, is never looked up again. */
  told(request: NetRequest, since: number, reply: NetReply): void {
    const { t = BATCH } = request
    if (!is_inquiry(t) || !this.#feature_of(request)) return
    const key = key_for(request)
    const last = this.#told.get(key)
    const text = text_of(request, reply)
    const came = next_turn()
    this.#told.delete(key)
    this.#told.set(key, { request: { ...bare(request), t }, text, came, same: last?.text === text ? last.same : came })
    this.#since.delete(key)
    const [oldest = ''] = this.#told.keys()
    if (this.#told.size > INQUIRIES) this.#told.delete(oldest)
    for (const deed of this.#deeds) if (deed.ended > since) this.#doubt(key, deed.since)
  }

  /** Something that was first asked for then is done, or was given up. */
  done(request: NetRequest, since: number): void {
    for (const [key, { came }] of this.#told) if (came > since) this.#doubt(key, since)
    for (const feature of new Set(ids_of(request).map((t) => this.#features.get(String(t))))) {
      const beside = this.#deeds.filter((deed) => feature && deed.feature === feature && deed.ended > since)
      if (beside.length) this.#doubt_all(feature, Math.min(since, ...beside.map((deed) => deed.since)))
      this.#deeds = [...this.#deeds, { feature, since, ended: next_turn() }].slice(-DEEDS)
    }
  }

  /**
   * What has to be looked up again, in the order in which it was told. With it comes what its feature was told later, which may
   * stand in the same place: a search after a list, for instance.
   */
  get due(): NetRequest[] {
    const features = new Set<unknown>()
    return [...this.#told].flatMap(([key, { request }]) => {
      if (this.#since.has(key)) features.add(this.#feature_of(request))
      return features.has(this.#feature_of(request)) ? [request] : []
    })
  }

  /**
   * Which of that was answered with anything new? The features need not hear what it has said all the time since before the doubt,
   * and it could undo what she is choosing.
   */
  news(answers: readonly (readonly [NetRequest, NetReply])[]): boolean[] {
    const features = new Set<unknown>()
    return answers.map(([request, reply]) => {
      const key = key_for(request)
      const last = this.#told.get(key)
      const is_new = last?.text !== text_of(request, reply) || last.same > (this.#since.get(key) ?? last.same)
      if (is_new) features.add(this.#feature_of(request))
      return features.has(this.#feature_of(request))
    })
  }

  /** The server does not tell it any more. */
  drop(request: NetRequest): void {
    this.#since.delete(key_for(request))
  }

  clear(): void {
    this.#deeds = []
    for (const part of [this.#told, this.#since, this.#features]) part.clear()
  }

  #feature_of({ t }: NetRequest): object | undefined {
    return this.#features.get(String(t))
  }

  /** Two deeds of a feature were on their way at once: their answers may have told totals, too. */
  #doubt_all(feature: object | undefined, since: number): void {
    for (const [key, { request }] of this.#told) if (this.#feature_of(request) === feature) this.#doubt(key, since)
  }

  #doubt(key: string, since: number): void {
    this.#since.set(key, Math.min(since, this.#since.get(key) ?? since))
  }
}

export const doubts = new Doubts()
