/*
 * Runs the lantern show, where she gets lanterns, chooses the great prize and lights lanterns for
 * prizes. Each run keeps one tree per type, with the lanterns got, the choice made and the prizes
 * won. Requests that change a tree get it from `open_tree`, which gives nothing unless the show is
 * running and the type is known. The main view needs only a held run, so it answers without that
 * check.
 */
import {
  earned_of,
  has_choice,
  LANTERNS,
  lantern_of,
  new_tree,
  prize_of,
  prizes_of,
  type Tree,
  terms_of,
} from '#activity/state/lanterns/show'
import { lantern_choice, lantern_lighting, lantern_purchase } from '#activity/state/outcomes'
import { acty_type } from '#core/names/activity'
import { plain_outcome } from '#core/names/outcomes'
import type { Cell } from '#core/tables/rows/cells'
import { type Held, per_run, type Run, run_of } from '../calendar'
import type { Handlers, Visit } from '../define'
import { draw } from '../draws'
import { give, take } from '../give'
import { all_paid } from '../ledger'
import { rows } from '../rows'
import { may_share } from '../share_events'
import { exchanges } from './event_exchanges'

const RUN = 9400

export const runs: Run[] = [
  {
    act_id: LANTERNS,
    id: RUN,
    name: '千灯夜市',
    text: '一盏灯里藏一份礼，先点哪盏都不亏',
    banner: 1,
    kind: acty_type.xianshi,
    days: 7,
    level: 10,
    usual: 'open',
  },
]

const trees = per_run('lanterns', (): Record<number, Tree> => ({}))

function tree_of(run: Held, type: number): Tree {
  // The first look at a type stores its tree, so changes to the returned object last.
  trees(run)[type] ??= new_tree()
  return trees(run)[type] as Tree
}

/** Her tree and its terms while the show runs. `type` may come straight from a request. */
function open_tree(visit: Visit, type: Cell | undefined) {
  const run = run_of(visit, RUN)
  // The type is looked up in the terms before a tree is touched. An unknown one therefore stores
  // nothing, and the tree is filed under the type of the terms, not under the raw request.
  const terms = terms_of(Number(type))
  return run?.running && terms ? { run, terms, tree: tree_of(run, terms.type) } : undefined
}

export const handlers: Handlers = {
  CS_230_MAIN(_, visit) {
    const run = run_of(visit, RUN)
    if (!run) return { state: plain_outcome.refused }
    const tabs = rows('LANTERNSHOWCOST').map(({ type }) => ({ type, ...tree_of(run, type) }))
    const exchanged = Object.entries(exchanges(run)).map(([id, num]) => ({ id: Number(id), num }))
    return { state: plain_outcome.done, act_id: run.id, tabs, pay_total: all_paid(visit.player, run), exchanged }
  },

  CS_230_LQ({ type, num }, visit) {
    const open = open_tree(visit, type)
    if (!open) return { state: lantern_purchase.over }
    const { run, terms, tree } = open
    const count = Number(num)
    const paying = Number(terms.recharge) > 0
    if (!Number.isSafeInteger(count) || count < 1) return { state: lantern_purchase.bad }
    // Types with a `recharge` are earned by what she paid during the run; the others are bought up
    // to a limit. With a limit of 10 and 7 got, 3 are left, and asking for 4 is refused as a
    // whole.
    const left = paying ? earned_of(terms, all_paid(visit.player, run), tree.got).ready : terms.limit_num - tree.got
    if (count > left) return { state: lantern_purchase.used_up }
    // Earned lanterns have no price here, because the payments have already counted for them.
    if (!paying && !take(visit, terms.buy, count)) return { state: lantern_purchase.short }
    tree.got += count
    // `num` stands after the spread so that it replaces any count that the lantern brings along.
    give(visit, [{ ...lantern_of(terms), num: count }])
    return { state: lantern_purchase.done }
  },

  /** The great prize can be changed until it is hers. */
  CS_230_SELECT({ type, chose }, visit) {
    const open = open_tree(visit, type)
    if (!open) return { state: lantern_choice.over }
    const { tree, terms } = open
    // Only the first prize of a type can offer a choice, and it is settled once its id is in
    // `won`.
    const [first] = prizes_of(terms.type)
    if (!first || !has_choice(first) || tree.won.includes(first.id) || !prize_of(first, Number(chose)))
      return { state: lantern_choice.bad }
    tree.chose = Number(chose)
    return { state: lantern_choice.done }
  },

  // Draws among the prizes not yet won, so each comes once. The weight is the hierarchy squared:
  // with 1, 2 and 3 left the weights are 1, 4 and 9, which makes the great prize the rarest until
  // few others remain.
  CS_230_XY({ type }, visit) {
    const open = open_tree(visit, type)
    if (!open) return { state: lantern_lighting.over }
    const { tree, terms } = open
    const hidden = prizes_of(terms.type).filter(({ id }) => !tree.won.includes(id))
    if (!hidden.length) return { state: lantern_lighting.bad }
    // Any hidden row may be drawn, so all of them need a prize under the present choice. Asking
    // before the payment keeps her from paying for a draw that could give nothing.
    if (hidden.some((row) => !prize_of(row, tree.chose))) return { state: lantern_lighting.unchosen }
    if (!take(visit, terms.cost)) return { state: lantern_lighting.short }
    // The higher it hangs, the later it comes.
    const [prize] = draw(
      hidden.map((row) => ({ row, rate: Number(row.hierarchy) ** 2 })),
      1,
    )
    if (!prize) return { state: lantern_lighting.bad }
    const { row } = prize
    tree.won.push(row.id)
    may_share(visit, 'lantern')
    give(visit, prize_of(row, tree.chose) ?? '')
    return { state: lantern_lighting.done, id: row.id, big: Number(row.hierarchy) === 1 }
  },
}
