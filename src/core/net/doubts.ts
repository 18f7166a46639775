import { is_inquiry } from './inquiries'
import { BATCH, bare, ids_of, items_of, key_of, type NetReply, type NetRequest } from './order'

/*
 * She opens a shop, and buys something while its list is still on its way. Does the list tell that purchase already? The page can't
 * know: if so, the answer to the purchase counts it once more; if not, and the list is heard last, it is forgotten. So the list is in
 * doubt, and the page looks it up again when nothing is being done any more. That is why features take totals with `=`, add what is
 * done with `+=`, and need not care which answer comes first.
 *
 * 1. Each answer to an inquiry is noted in `told`, and each end of anything else, a deed, in `done`. These two find the doubts.
 * 2. `ask_again` of NetLoader.ts sends in one request what is `due`.
 * 3. The features hear of that answer only what is `new_in` it.
 */

/** So many deeds and looks are kept in mind, the latest of each. */
const DEEDS = 99
const LOOKS = 500

let turn = 0
/**
 * The next moment at which something is asked or answered. "Since" and "came" are such moments: they tell the order also where the
 * device's clock is set back.
 */
export const next_turn = (): number => ++turn

/** What stands for all messages whose answers one feature hears. */
type Feature = object

/** An inquiry, and what was answered last. */
interface Look {
  readonly request: NetRequest
  readonly feature: Feature
  readonly text: string
  readonly came: number
  /** Since when each answer has said the same. */
  readonly same: number
  /** Since when it may be wrong. */
  readonly doubted?: number | undefined
}

interface Deed {
  readonly feature: Feature | undefined
  readonly since: number
  readonly ended: number
}

/** What a feature wants to have looked up, and the only item of the answer that it wants to hear, if not all. */
interface Wish {
  readonly request: NetRequest
  readonly item: string | undefined
}

const key_for = (request: NetRequest): string => key_of({ type: 'net', param: bare(request) })

/** What the reply says to that request, without the news that came along. */
const text_of = ({ t }: NetRequest, reply: NetReply): string =>
  JSON.stringify(items_of(reply).filter((item) => String(item.t) === String(t)))

class Doubts {
  /** Message > the feature that hears its answer. */
  readonly #features = new Map<string, Feature>()
  /** By the request's key, the latest last. */
  readonly #looks = new Map<string, Look>()
  readonly #wishes = new Map<string, Wish>()
  #deeds: readonly Deed[] = []

  /** One feature hears these answers. */
  join(notices: readonly string[]): void {
    const feature = {}
    for (const name of notices) this.#features.set(name.replace(/_1$/, ''), feature)
  }

  /** The features hear the answer to an inquiry that was sent then. It is in doubt if anything was done meanwhile. */
  told(request: NetRequest, since: number, reply: NetReply): void {
    const { t = BATCH } = request
    const feature = this.#feature_of(t)
    const key = key_for(request)
    this.#wishes.delete(key)
    // A login is heard by no feature. Only the purse may wish for one.
    if (!is_inquiry(t) || !feature) return
    const last = this.#looks.get(key)
    const text = text_of(request, reply)
    const came = next_turn()
    const same = last?.text === text ? last.same : came
    const meanwhile = this.#deeds.filter(({ ended }) => ended > since)
    const doubted = meanwhile.length ? Math.min(...meanwhile.map((deed) => deed.since)) : undefined
    this.#looks.delete(key)
    this.#looks.set(key, { request: { ...bare(request), t }, feature, text, came, same, doubted })
    const [oldest = ''] = this.#looks.keys()
    if (this.#looks.size > LOOKS) this.#looks.delete(oldest)
  }

  /** A deed that was first asked for then is answered or given up. In doubt is what was told while it was on its way. */
  done(request: NetRequest, since: number): void {
    this.#doubt(since, ({ came }) => came > since)
    for (const feature of new Set(ids_of(request).map((t) => this.#feature_of(t)))) {
      // The answers to two deeds of one feature may tell totals, too, and nobody knows which of them is the newer one.
      const beside = this.#deeds.filter((deed) => feature && deed.feature === feature && deed.ended > since)
      if (beside.length) {
        const first = Math.min(since, ...beside.map((deed) => deed.since))
        this.#doubt(first, (look) => look.feature === feature)
      }
      this.#deeds = [...this.#deeds, { feature, since, ended: next_turn() }].slice(-DEEDS)
    }
  }

  /** A feature knows by itself that it may be wrong, and what tells it. */
  look_up(request: NetRequest, item?: string): void {
    this.#wishes.set(key_for(request), { request, item })
  }

  /**
   * What has to be looked up again, in the order in which it was told. With it comes what its feature was told later, which may
   * stand in the same place: a search after a list, for instance.
   */
  get due(): NetRequest[] {
    const features = new Set<Feature>()
    const looks = [...this.#looks.values()].filter(({ feature, doubted }) => {
      if (doubted !== undefined) features.add(feature)
      return features.has(feature)
    })
    const wishes = [...this.#wishes].filter(([key]) => !looks.some(({ request }) => key_for(request) === key))
    return [...looks, ...wishes.map(([, wish]) => wish)].map(({ request }) => request)
  }

  /**
   * What the features hear of these answers; nothing of those that say the same as since before the doubt. Hearing that again could
   * undo what she is choosing.
   */
  new_in(answers: readonly (readonly [NetRequest, NetReply])[]): (NetReply | undefined)[] {
    const features = new Set<Feature | undefined>()
    return answers.map(([request, reply]) => {
      const key = key_for(request)
      const wish = this.#wishes.get(key)
      if (wish?.item) return { ...reply, data: items_of(reply).filter(({ t }) => `${t}_1` === wish.item) }
      const look = this.#looks.get(key)
      const is_new = !look || look.text !== text_of(request, reply) || look.same > (look.doubted ?? look.same)
      const feature = this.#feature_of(request.t)
      if (is_new) features.add(feature)
      return wish || features.has(feature) ? reply : undefined
    })
  }

  /** The server does not tell it any more. */
  drop(request: NetRequest): void {
    const key = key_for(request)
    const look = this.#looks.get(key)
    if (look) this.#looks.set(key, { ...look, doubted: undefined })
    this.#wishes.delete(key)
  }

  clear(): void {
    this.#deeds = []
    for (const part of [this.#features, this.#looks, this.#wishes]) part.clear()
  }

  #feature_of(t: unknown): Feature | undefined {
    return this.#features.get(String(t))
  }

  #doubt(since: number, is_meant: (look: Look) => boolean): void {
    for (const [key, look] of this.#looks)
      if (is_meant(look)) this.#looks.set(key, { ...look, doubted: Math.min(since, look.doubted ?? since) })
  }
}

export const doubts = new Doubts()
