import type { Request } from '#core/names/messages'
import type { Num } from '#core/names/messages/fields'
import { is_for_her } from '#core/net/dispatch'
import { fronts } from '#core/tools/fronts'

/** A player, or a guild. */
type Listed = { user_id: Num } | { gh_id: Num }

/** A list that the server hands out page by page, counted from 1. A `PagedUI` shows it as it is. */
export class Pages<T extends Listed> {
  /** The page that she looks at, and how many entries the server has. */
  page = 1
  total = 0

  readonly #loaded = new Map<number, T[]>()

  constructor(
    /** The request for a page. */
    readonly ask: (page: number) => Request,
    public size = 5,
  ) {}

  get count(): number {
    return Math.ceil(this.total / this.size) || 1
  }

  /** Nothing for a page that has not come. */
  rows(page = this.page): T[] | undefined {
    return this.#loaded.get(page)
  }

  /**
   * Takes a page, and turns to it if she has asked for it. With another total the other pages have shifted, and are forgotten. The server may leave
   * the total out, or at 0, although there are entries. `sent` is how many the server has sent, where the client has added
   * entries of its own or left some out.
   */
  store(page: Num, entries: readonly T[], total?: Num, sent = entries.length): void {
    const place = Math.max(1, Number(page) || 1)
    const told = Number(total)
    // How many a page has, the server decides: the first one shows it.
    if (place === 1 && sent && (told > sent || sent > this.size)) this.size = sent
    const known = told > 0 || (told === 0 && !sent) ? told : this.#total_with(place, sent)
    if (known !== this.total) this.#loaded.clear()
    this.total = known
    if (place <= this.count) this.#loaded.set(place, [...entries])
    this.#turn_to(is_for_her() ? place : this.page)
  }

  /** A page that is not full is the last one. */
  #total_with(page: number, sent: number): number {
    const seen = (page - 1) * this.size + sent
    return sent < this.size ? seen : Math.max(this.total, seen)
  }

  find(id: Num): T | undefined {
    return this.entries.find(is(id))
  }

  /** Changes that entry, if it is loaded. */
  change(id: Num, fields: Partial<T>): void {
    for (const entry of this.entries.filter(is(id))) Object.assign(entry, fields)
  }

  /** Those behind her move up, so her page and all later ones are fetched again when they are looked at. */
  remove(id: Num): void {
    const [hers] = [...this.#loaded].find(([, entries]) => entries.some(is(id))) ?? []
    if (!hers) return
    this.total--
    for (const page of this.#loaded.keys()) if (page >= hers) this.#loaded.delete(page)
    this.#turn_to(this.page)
  }

  /** All that have come. */
  get entries(): T[] {
    return [...this.#loaded.values()].flat()
  }

  /** The list has changed on the server: each page is fetched again when it is looked at. */
  forget(): void {
    this.#loaded.clear()
  }

  #turn_to(page: number): void {
    this.page = Math.min(page, this.count)
    if (this.rows()) return
    if (this.total) fronts.cs_data(this.ask(this.page))
    else this.#loaded.set(1, [])
  }
}

const is =
  (id: Num) =>
  (entry: Listed): boolean =>
    Number('gh_id' in entry ? entry.gh_id : entry.user_id) === Number(id)
