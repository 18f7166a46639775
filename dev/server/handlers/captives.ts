/*
 * Decides what becomes of captives. A new one waits until her fate is chosen; if she is kept, she
 * moves to the held list, where gifts raise her qufu. Once that reaches the last step for her
 * meili she can become a consort, and a held captive can be sent away at any time. Both lists
 * belong to captives(player), and the handlers refuse before they take or move anything.
 */
import { chance } from '#core/chance'
import { item, silver } from '#core/growth/cost'
import { itemtype } from '#core/names/items'
import type { Num } from '#core/names/messages/fields'
import { as_consort, LOWEST_RANK } from '#palace/state/records'
import { SEATS } from '#palace/state/seats'
import { captive_admission, captive_fate, captive_gift, captive_release } from '#social/state/plunder/outcomes'
import { submission_of } from '#social/state/plunder/rules'
import { type Captive, captives, MOST_CAPTIVES } from '../captives'
import type { Handlers } from '../define'
import { give, owned, take } from '../give'
import { free_seats, household } from '../household'
import type { Player } from '../World'

/** What becomes of her. */
const RANSOM = 2
const KEPT = 3
/**
 * Paid for each point of meili: a captive with 5 brings 15000.
 */
const SILVER = 3000
/** By item: how much her submission grows. One use of so many counts double. */
const GROWTH: Record<string, number> = { '2014': 6, '2015': 8, '2016': 14, '2017': 18 }
const LUCKY = 8

const held = (player: Player, id: Num): Captive | undefined =>
  captives(player).held.find((who) => Number(who.id) === Number(id))

/**
 * The last step is the goal. A captive without any steps needs 0.
 */
const full_submission = ({ meili }: Captive): number => submission_of(meili).at(-1) ?? 0

function release(player: Player, who: Captive): void {
  const own = captives(player)
  own.held = own.held.filter((each) => each !== who)
}

export const handlers: Handlers = {
  CS_LUEDUO_CHZHFL({ mid, type }, visit) {
    const own = captives(visit.player)
    const found = own.waiting.find(({ who }) => who.mid === Number(mid))
    const fate = Number(type)
    if (!found) return { state: captive_fate.twice }
    if (!(fate >= 1 && fate <= 4)) return { state: captive_fate.bad }
    // Asked before she leaves the waiting list, so with no room she goes on waiting and another
    // fate can be chosen.
    if (fate === KEPT && own.held.length >= MOST_CAPTIVES) return { state: captive_fate.full }
    // From here on the same request finds nobody and answers twice. Fates 1 and 4 do no more than
    // this.
    own.waiting = own.waiting.filter((each) => each !== found)
    if (fate === KEPT) own.held.push(found.who)
    if (fate === RANSOM) give(visit, [silver(SILVER * found.who.meili)], 'wait')
    return { state: captive_fate.done, type: fate }
  },

  CS_QFG_DATA: (_, { player }) => ({ data: captives(player).held.map((who) => ({ ...who })) }),

  CS_QFG_USE_ITEM({ id, item_id }, visit) {
    const who = held(visit.player, id)
    const growth = GROWTH[item_id]
    if (!who || !growth) return { state: captive_gift.bad }
    const full = full_submission(who)
    // Comes before take, so no gift is spent on a captive who has submitted fully.
    if (who.qufu >= full) return { state: captive_gift.needless }
    if (!take(visit, item(item_id))) return { state: captive_gift.short, item_id: Number(item_id) }
    const baoji = Number(!chance.below(LUCKY))
    // Item 2016 adds 14, or 28 with luck. At 90 of 100 either one ends at 100.
    who.qufu = Math.min(full, who.qufu + growth * (1 + baoji))
    const item_num = owned(visit, { type: itemtype.ITEM, id: Number(item_id) })
    return { state: captive_gift.done, item_id: Number(item_id), item_num, qufu: who.qufu, baoji }
  },

  CS_QFG_MOVE_HG({ id }, { player }) {
    const who = held(player, id)
    const home = household(player)
    if (!who) return { state: captive_admission.bad }
    if (who.qufu < full_submission(who)) return { state: captive_admission.unwilling }
    if (!free_seats(home, SEATS.consort, 0)) return { state: captive_admission.full }
    // qufu is left out because it matters only to a captive; the rest of her record goes into the
    // consort's.
    const { qufu: _, ...told } = who
    const feizi = as_consort({ ...told, weifen: LOWEST_RANK, palace_id: 0 })
    // She leaves the held list before she joins the household, so she is never in both.
    release(player, who)
    home.consorts.push(feizi)
    return { state: captive_admission.done, feizi: { ...feizi } }
  },

  CS_QFG_BACK_HUIGUO({ id }, { player }) {
    const who = held(player, id)
    if (!who) return { state: captive_release.gone }
    release(player, who)
    return { state: captive_release.done }
  },
}
