import type { Id } from '#core/Main'
import type { NetRequest } from '#core/net/order'
import type { Entry, PreloadOrder } from './view_order'

/** What a view's class declares. */
interface Declared {
  /** "res." and a picture group, "api." and a table, "data." and a message id. */
  readonly entries: readonly string[]
  /** Fields of its requests, by message id. */
  readonly params?: Readonly<Record<string, object>> | undefined
  readonly comes_first?: boolean | undefined
}

/** What is there already, and what else is due. */
export interface Situation {
  has_group(name: string): boolean
  /** The file that brings a table: its own or its bundle's. Nothing when the table is there, or nowhere. */
  file_of(table: string): string | undefined
  /** The throttle: whoever asks may send, and counts as having sent. */
  may_send(id: Id): boolean
  readonly in_guide: boolean
  /** Entries that the player's battle power waits for. */
  readonly power: readonly string[]
}

type Ask = NetRequest & { t: Id }

/** Messages that are sent by themselves, never in a pack. */
const ALONE = new Set(['1308', '1701', '1801', '2101'])
/** Palaces besides the first one, whose requests follow in a pack. */
const PER_PALACE: Readonly<Record<string, readonly number[]>> = { 1701: [1, 2, 3, 4], 1801: [1, 2, 3, 4] }
const PACK = 10

/** Tables that battle power is reckoned with. */
const POWER = [
  ...['zd_cig', 'BLOOD_CHARM', 'ZINVSKILL', 'CHUANCHENG', 'hsfz_cig', 'space_cig', 'CLOTH_SUIT_CONFIG'],
  ...['HEROSUPPORTMAIN', 'CSTL', 'AWAKEYW'],
]

function common({ has_group, power, in_guide }: Situation): readonly string[] {
  const first = has_group('public') ? [] : ['res.public', ...POWER.map((name) => `api.${name}`)]
  return [...first, ...power, ...(in_guide ? ['api.GUIDESTEP'] : [])]
}

/** Everything a view declares or is asked to wait for, as "kind.name". */
const wishes = (declared: Declared, asked: readonly Ask[], situation: Situation): string[] => [
  ...asked.map(({ t }) => `data.${t}`).reverse(),
  ...declared.entries,
  ...(declared.comes_first ? [] : common(situation)),
]

/** The picture groups that a view uses, loaded or not. */
export const groups_of = ({ entries }: Declared): readonly string[] =>
  entries.filter((entry) => entry.startsWith('res.')).map((entry) => entry.slice(4))

/** The requests of a view as they are sent: some alone, the others in packs. */
class Packer {
  readonly alone: Ask[] = []
  private readonly packed: Ask[] = []
  private readonly counts = new Map<string, number>()

  constructor(
    private readonly asked: readonly Ask[],
    private readonly params: Readonly<Record<string, object>>,
    private readonly may_send: (id: Id) => boolean,
  ) {}

  add(id: string): void {
    const equal = this.asked.filter(({ t }) => String(t) === id)
    const count = this.counts.get(id) ?? 0
    const last = equal.at(-1)
    const request = last?.difinfo ? equal[count] : count ? undefined : (last ?? { ...this.params[id], t: id })
    if (!request || !(request.skip || this.may_send(id))) return
    this.counts.set(id, count + 1)
    if (!ALONE.has(id)) this.packed.push(request)
    else {
      this.alone.push(request)
      for (const palace_id of PER_PALACE[id] ?? []) this.packed.push({ t: id, palace_id })
    }
  }

  entries(): Entry[] {
    const packs: Ask[][] = this.alone.map((request) => [request])
    for (let from = 0; from < this.packed.length; from += PACK) packs.push(this.packed.slice(from, from + PACK))
    return packs.map((requests) => ({ kind: 'data', requests }))
  }
}

/** What must be fetched before the view is made, in the order in which answers are handed to the features. */
export function plan({ param }: Omit<PreloadOrder, 'why'>, declared: Declared, situation: Situation): Entry[] {
  const asked = Object.values(param?.net ?? []) as Ask[]
  const packer = new Packer(asked, declared.params ?? {}, situation.may_send)
  const files = new Map<string, Entry>()
  for (const wish of wishes(declared, asked, situation)) {
    const [, kind, name = ''] = /^(\w+)\.(.+)$/.exec(wish) ?? []
    if (kind === 'data') packer.add(name)
    if (kind === 'res' && !situation.has_group(name)) files.set(wish, { kind, name })
    const file = kind === 'api' ? situation.file_of(name) : undefined
    if (file) files.set(`api.${file}`, { kind: 'api', name: file })
  }
  return [...files.values(), ...packer.entries()]
}
