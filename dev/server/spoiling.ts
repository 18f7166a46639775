import type { NetReply } from '#core/net/order'
import { spelled } from './by_hand'

type Spot = [owner: Record<string, unknown>, key: string]

/** Longer than any list that a page can afford to walk through letter by letter. */
const LONG_TEXT = '长'.repeat(20_000)
/** What stands where something else belongs. */
const WRONG = [-1, 0, 'x', LONG_TEXT, [], {}, [null], true]

/** Every field of the items, at any depth. Their ids stay: an answer that is none is another fault. */
function spots(owner: object, depth = 0): Spot[] {
  return Object.entries(owner).flatMap(([key, value]) => {
    const inner = typeof value === 'object' && value ? spots(value, depth + 1) : []
    return key === 't' && depth < 3 ? inner : [[owner as Record<string, unknown>, key], ...inner]
  })
}

function twice(value: unknown): unknown {
  if (Array.isArray(value)) return [...value, ...value]
  if (typeof value === 'object') return [value, value]
  return typeof value === 'number' ? 2 * value : `${value}${value}`
}

/** The same answer as another server may write it. */
export const respelled = (reply: NetReply): NetReply => ({ ...reply, data: spelled(reply.data) as NetReply['data'] })

/** The answer with one field that is missing, null, doubled or of another type. */
export function spoilt(reply: NetReply, random: () => number): NetReply {
  const any = <T>(list: readonly T[]): T | undefined => list[Math.floor(random() * list.length)]
  const items = [reply.data ?? []].flat().map((item) => structuredClone(item) as object)
  // A field of the answer itself is as likely as one far inside it.
  const all = items.flatMap((item) => spots(item))
  const outer = items.flatMap((item) => spots(item).filter(([owner]) => owner === item))
  const spot = any(random() < 0.5 ? outer : all)
  if (!spot) return reply
  const [owner, key] = spot
  const way = any(['missing', 'null', 'doubled', 'wrong'])
  if (way === 'missing') delete owner[key]
  else owner[key] = way === 'null' ? null : way === 'doubled' ? twice(owner[key]) : any(WRONG)
  return { ...reply, data: items }
}
