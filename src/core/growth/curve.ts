import { levels } from '#core/tools/levels'
import { type Cost, in_stock, item, type Owned, sum, UNTOLD } from './cost'
import { highest } from './highest'
import { type Ladder, lacks_column, last_level, type Reach, type Segment } from './ladder'

/** A line of growth that is paid with experience, which is a running total. */
export interface Curve {
  readonly top: number
  /** The experience with which the level is reached. */
  total(level: number): number
  level_of(exp: number): number
}

const curve = (top: number, total: (level: number) => number): Curve => ({
  top,
  total: (level) => total(Math.min(level, top)),
  level_of: (exp) => highest(0, top, (level) => total(level) <= exp),
})

/** Does a table tell what the levels take? Otherwise they are out of reach, and only the server knows who has come to one. */
export const is_known = ({ top, total }: Curve): boolean => Number.isFinite(total(top))

/** Each row tells a level and the experience that reaches it; levels below the first need none. The rows ascend. */
export function by_exp<R>(
  rows: readonly R[],
  read: (row: R) => readonly [level: number, total: number | undefined],
): Curve {
  const totals = rows.map(read).map(([level, total = Infinity]) => [level, total] as const)
  return curve(totals.at(-1)?.[0] ?? 0, (level) => totals.findLast(([at]) => at <= level)?.[1] ?? 0)
}

/** A stepped table: `<key>_sum` is the total at a row's level, `<key>` what each level above it takes. */
export const by_exp_segments = <R extends Segment>(rows: readonly R[], key = 'exp'): Curve =>
  curve(last_level(rows), (level) =>
    lacks_column(rows, key) ? (level > 0 ? Infinity : 0) : levels.cal_fd_val(rows, level, key),
  )

/** The same line, where it ends earlier than its table. */
export const up_to = ({ top, total }: Curve, last: number): Curve => curve(Math.min(top, last), total)

/** What a bar shows: `has` of the `span` to the next level. At the cap it is the last level's bar, full. */
export function progress(line: Curve, exp: number, cap = line.top): { level: number; has: number; span: number } {
  const last = Math.min(cap, line.top)
  const level = Math.min(line.level_of(exp), last)
  const from = Math.min(level, last - 1)
  const span = line.total(from + 1) - line.total(from)
  return { level, has: Math.min(span, exp - line.total(from)), span }
}

/** An item, and the experience that one of it gives. */
export interface Feed {
  readonly id: number
  readonly exp: number
}

/** So many of a feed. */
export interface Portion extends Feed {
  readonly num: number
}

/** From a list of items and the list of what each gives. */
export const feeds_of = (ids: readonly number[], exps: readonly number[]): Feed[] =>
  ids.map((id, place) => ({ id, exp: exps[place] ?? 0 }))

/** Experience as items, the largest first. A part of the smallest is lost, or counts as one with `Math.ceil`. */
export function as_items(exp: number, feeds: readonly Feed[], rest = Math.floor): Cost {
  let left = exp
  return feeds
    .toSorted((a, b) => b.exp - a.exp)
    .map((feed, place, { length }) => {
      const num = (place === length - 1 ? rest : Math.floor)(left / feed.exp)
      left -= num * feed.exp
      return item(feed.id, num)
    })
}

/** All that the payer has of each feed. */
export const stacks = (feeds: readonly Feed[], owned = in_stock): Portion[] =>
  feeds.map(({ id, exp }) => ({ id, exp, num: owned(item(id, 0)) }))

export const gain = (portions: readonly Portion[]): number => portions.reduce((all, { exp, num }) => all + exp * num, 0)

export const cost_of = (portions: readonly Portion[]): Cost => sum(portions.map(({ id, num }) => item(id, num)))

/** Each portion in turn gives back what fits into a surplus that is more than one of it; with `exact`, at least one. */
export function give_back(portions: readonly Portion[], surplus: number, exact = false): Portion[] {
  let left = surplus
  return portions.map((portion) => {
    const fits = exact ? left >= portion.exp : left > portion.exp
    const back = fits ? Math.min(portion.num, Math.floor(left / portion.exp)) : 0
    left -= back * portion.exp
    return { ...portion, num: portion.num - back }
  })
}

/** The items for a need: whole stacks in their order, less what is too much, from the last back. All, if they fall short. */
export function pick(need: number, feeds: readonly Feed[], exact = false, owned = in_stock): Portion[] {
  const taken: Portion[] = []
  for (const stack of stacks(feeds, owned)) if (stack.exp > 0 && gain(taken) < need) taken.push(stack)
  return give_back(taken.toReversed(), gain(taken) - need, exact)
    .filter(({ num }) => num > 0)
    .reverse()
}

/** How many of a feed fill what the other chosen ones leave of the room. */
export const useful = (chosen: readonly Portion[], feed: Feed, room: number): number =>
  Math.max(0, Math.ceil((room - gain(chosen.filter(({ id }) => id !== feed.id))) / feed.exp))

/** Somebody on a curve, and what she can be fed. */
export interface Feeding {
  curve: Curve
  feeds: readonly Feed[]
  exp: number
  /**
   * Is an item given back whose experience is just what is too much? Without it one too many is taken then; `if_even` gives it
   * back only where the items come out even with the need.
   */
  exact?: 'always' | 'if_even'
}

/** The items that she is fed towards a level. */
function meal({ curve, feeds, exp, exact }: Feeding, target: number, owned: Owned): Portion[] {
  const need = curve.total(target) - exp
  const picked = pick(need, feeds, !!exact, owned)
  return exact === 'if_even' && gain(picked) > need ? pick(need, feeds, false, owned) : picked
}

/** The level that the whole stock would reach. */
export const fed_level = ({ curve, feeds, exp }: Feeding, owned = in_stock): number =>
  curve.level_of(exp + gain(stacks(feeds, owned)))

/** Feeds towards a level as far as the stock goes. Whole items may carry beyond it: the result tells where they end. */
export function feed_to(line: Feeding, target: number, owned = in_stock): Reach & { exp: number } {
  const picked = meal(line, target, owned)
  const after = line.exp + gain(picked)
  return { level: line.curve.level_of(after), exp: after, cost: cost_of(picked) }
}

/**
 * A feeding as a line that is paid with things, for panels and red dots that ask for the next step. It takes what she has
 * in the order of the feeds; what is still missing then is counted in as few items as possible.
 */
export function as_ladder(line: Feeding, owned = in_stock): Ladder {
  const { curve, feeds, exp } = line
  return {
    top: curve.top,
    cost(_, to) {
      if (!is_known(curve)) return [UNTOLD]
      const picked = meal(line, to, owned)
      const missing = Math.max(0, curve.total(to) - exp - gain(picked))
      return sum(cost_of(picked), as_items(missing, feeds, Math.ceil))
    },
  }
}
