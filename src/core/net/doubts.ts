import { times } from '#core/tools/times'
import { is_inquiry } from './inquiries'
import { BATCH, bare, ids_of, items_of, key_of, type NetReply, type NetRequest } from './order'

/*
 * She opens a shop, and buys something while its list is still on its way. Does the list tell that purchase already? The page can't
 * know: if so, the answer to the purchase counts it once more; if not, and the list is heard last, it is forgotten. So the list is in
 * doubt, and the page looks it up again when nothing is being done any more. That is why features take totals with `=`, add what is
 * done with `+=`, and need not care which answer comes first.
 *
 * 1. `note_answer` keeps each answer to an inquiry, and `note_deed` each end of anything else, a deed. These two find the doubts.
 * 2. `look_up_doubts` of NetLoader.ts sends in one request what is `due`.
 * 3. The features hear of that answer only what is `new_in` it.
 */

/** So many deeds and answers are kept in mind, the latest of each. */
const DEEDS = 99
const ANSWERS = 500

let turn = 0
/** The day of the latest turn, and its first turn. */
let today = { midnight: 0, first_turn: 0 }

/** Whatever is asked or answered has a turn. So their order is known also where the device's clock is set back. */
export function next_turn(): number {
  turn++
  const midnight = times.getTsByToday()
  if (midnight !== today.midnight) today = { midnight, first_turn: turn }
  return turn
}

/** What stands for all messages whose answers one feature hears. */
type Feature = object

/** An inquiry, and what was answered last. */
interface LastAnswer {
  readonly request: NetRequest
  readonly feature: Feature
  readonly text: string
  readonly heard_turn: number
  /** Since when each answer has said the same. */
  readonly same: number
  /** Since when it may be wrong. */
  readonly doubted?: number | undefined
}

interface Deed {
  readonly feature: Feature | undefined
  readonly asked_turn: number
  readonly ended_turn: number
}

/** What a feature wants to have looked up, and the only item of the answer that it wants to hear, if not all. */
interface Wish {
  readonly request: NetRequest
  readonly item: string | undefined
  /** What was asked for sooner does not fulfil it. */
  readonly wished_turn: number
}

const key_for = (request: NetRequest): string => key_of({ type: 'net', param: bare(request) })

/**
 * What the reply says to that request, without the news that came along, and on which day: that she has bought nothing today is news
 * after midnight.
 */
const text_of = ({ t }: NetRequest, reply: NetReply): string =>
  JSON.stringify([times.getTsByToday(), items_of(reply).filter((item) => String(item.t) === String(t))])

class Doubts {
  /** Message > the feature that hears its answer. */
  readonly #features = new Map<string, Feature>()
  /** By the request's key, the latest last. */
  readonly #answers = new Map<string, LastAnswer>()
  readonly #wishes = new Map<string, Wish>()
  #deeds: readonly Deed[] = []

  /** One feature hears these answers. */
  join(notices: readonly string[]): void {
    const feature = {}
    for (const name of notices) this.#features.set(name.replace(/_1$/, ''), feature)
  }

  /**
   * The features hear the answer to an inquiry that was sent then. It is in doubt if anything was done meanwhile, or if a day has
   * begun.
   */
  note_answer(request: NetRequest, asked_turn: number, reply: NetReply): void {
    const { t = BATCH } = request
    const feature = this.#feature_of(t)
    const key = key_for(request)
    const wish = this.#wishes.get(key)
    if (wish && wish.wished_turn < asked_turn) this.#wishes.delete(key)
    // A login is heard by no feature. Only the purse may wish for one.
    if (!is_inquiry(t) || !feature) return
    const last = this.#answers.get(key)
    const text = text_of(request, reply)
    const heard_turn = next_turn()
    const same = last?.text === text ? last.same : heard_turn
    const meanwhile = this.#deeds.filter(({ ended_turn }) => ended_turn > asked_turn).map((deed) => deed.asked_turn)
    // It may tell how things stood yesterday.
    if (asked_turn < today.first_turn) meanwhile.push(asked_turn)
    const doubted = meanwhile.length ? Math.min(...meanwhile) : undefined
    this.#answers.delete(key)
    this.#answers.set(key, { request: bare(request), feature, text, heard_turn, same, doubted })
    const [oldest = ''] = this.#answers.keys()
    if (this.#answers.size > ANSWERS) this.#answers.delete(oldest)
  }

  /** A deed that was first asked for then is answered or given up. In doubt is what was told while it was on its way. */
  note_deed(request: NetRequest, asked_turn: number, is_answered: boolean): void {
    this.#doubt(asked_turn, ({ heard_turn }) => heard_turn > asked_turn)
    for (const feature of new Set(ids_of(request).map((t) => this.#feature_of(t)))) {
      // The answers to two deeds of one feature may tell totals, too, and nobody knows which of them is the newer one. One that is
      // given up tells its feature nothing, and may have been carried out.
      const beside = this.#deeds.filter((deed) => feature && deed.feature === feature && deed.ended_turn > asked_turn)
      if (beside.length || !is_answered) {
        const first = Math.min(asked_turn, ...beside.map((deed) => deed.asked_turn))
        this.#doubt(first, (answer) => answer.feature === feature)
      }
      this.#deeds = [...this.#deeds, { feature, asked_turn, ended_turn: next_turn() }].slice(-DEEDS)
    }
  }

  /** A feature knows by itself that it may be wrong, and what tells it. */
  look_up(request: NetRequest, item?: string): void {
    this.#wishes.set(key_for(request), { request, item, wished_turn: next_turn() })
  }

  /** Does a feature still wait for that? */
  is_wished(request: NetRequest): boolean {
    return this.#wishes.has(key_for(request))
  }

  /**
   * What has to be looked up again, in the order in which it was told. With it comes what its feature was told later, which may
   * stand in the same place: a search after a list, for instance.
   */
  get due(): NetRequest[] {
    const features = new Set<Feature>()
    const in_doubt = [...this.#answers.values()].filter(({ feature, doubted }) => {
      if (doubted !== undefined) features.add(feature)
      return features.has(feature)
    })
    const wishes = [...this.#wishes].filter(([key]) => !in_doubt.some(({ request }) => key_for(request) === key))
    return [...in_doubt, ...wishes.map(([, wish]) => wish)].map(({ request }) => request)
  }

  /**
   * What the features hear of these answers. One that says the same as before the doubt is kept from them, for hearing it again could
   * undo what she is choosing. But who hears something new is told again all that came later, too.
   */
  new_in(answers: readonly (readonly [NetRequest, NetReply])[]): (NetReply | undefined)[] {
    const features = new Set<Feature | undefined>()
    return answers.map(([request, reply]) => {
      const key = key_for(request)
      const wish = this.#wishes.get(key)
      if (wish?.item) return { ...reply, data: items_of(reply).filter(({ t }) => `${t}_1` === wish.item) }
      const answer = this.#answers.get(key)
      const is_new = !answer || answer.text !== text_of(request, reply) || answer.same > (answer.doubted ?? answer.same)
      const feature = this.#feature_of(request.t)
      if (is_new) features.add(feature)
      return wish || features.has(feature) ? reply : undefined
    })
  }

  /** The server does not tell it any more. */
  drop(request: NetRequest): void {
    const key = key_for(request)
    const answer = this.#answers.get(key)
    if (answer) this.#answers.set(key, { ...answer, doubted: undefined })
    this.#wishes.delete(key)
  }

  clear(): void {
    this.#deeds = []
    for (const part of [this.#features, this.#answers, this.#wishes]) part.clear()
  }

  #feature_of(t: unknown): Feature | undefined {
    return this.#features.get(String(t))
  }

  #doubt(asked_turn: number, is_meant: (answer: LastAnswer) => boolean): void {
    for (const [key, answer] of this.#answers)
      if (is_meant(answer))
        this.#answers.set(key, { ...answer, doubted: Math.min(asked_turn, answer.doubted ?? asked_turn) })
  }
}

export const doubts = new Doubts()
