/*
 * Runs an invitation event in which a player writes cards, thanks the guests who came, claims
 * steps and spends points. Every request first looks up the current run, and without one the views
 * are empty and the actions refused. Claimed steps, thanked guests and the wait between cards are
 * kept by run, while the points belong to the player. Cards written today are counted from the
 * recorded deeds, so writing one must record its deed or the daily limit would not hold.
 */
import { CARD_GIFT, CARDS, COUNTED, GUEST_GIFT, GUEST_LEVEL, INVITES, REST } from '#activity/state/invitations/rules'
import { invitation, invitation_exchange, invitation_step } from '#activity/state/outcomes'
import { acty_type } from '#core/names/activity'
import { itemtype } from '#core/names/items'
import type { Num, Said } from '#core/names/messages/fields'
import { type Held, per_run, type Run } from '../calendar'
import { claim } from '../claims'
import { day_start } from '../daily'
import { deed, deeds } from '../deeds'
import type { Handlers, Visit } from '../define'
import { type Gives, give } from '../give'
import { guests_of, invitations_run, invited } from '../invitations'
import { rows } from '../rows'
import { corner } from '../World'
import { sell } from '../wares'
import { cloth_of } from './wardrobe'

export const runs: Run[] = [
  {
    act_id: INVITES,
    name: '金兰帖',
    text: '帖子寄出去，椅子先搬好',
    banner: 13,
    kind: acty_type.changqi,
    days: 30,
    level: 10,
    usual: 'open',
  },
]

const purse = corner('jinlan', () => ({ points: 0 }))
/**
 * `next` is the earliest second at which another card may be written; 0 means that there is no
 * wait.
 */
const kept = per_run('invitations', () => ({ claimed: [] as number[], thanked: [] as number[], next: 0 }))

export const gives: Gives = {
  [itemtype.JINLAN]({ player }, { shuliang }) {
    purse(player).points += shuliang
  },
}

function steps(visit: Visit, run: Held) {
  const counts = invited(visit, run)
  // Row types count from 1 and COUNTED from 0, hence the shift; a type without an entry there
  // falls back to the share count.
  return rows('YQTH').map((row) => ({ ...row, now: counts[COUNTED[row.type - 1] ?? 'share_num'] }))
}

const written = (visit: Visit): number => deeds(visit.player, 'invitation', day_start(visit))

export function invitations(visit: Visit) {
  const run = invitations_run(visit)
  if (!run) return {}
  return {
    ...invited(visit, run),
    lq: kept(run).claimed.join(','),
    jinlan_num: purse(visit.player).points,
  }
}

export function company(visit: Visit) {
  const run = invitations_run(visit)
  if (!run) return {}
  const { thanked, next } = kept(run)
  const list = guests_of(visit, run).map((guest) => {
    // 2 marks a guest already thanked, 1 one whose gift can be claimed, and 0 one whose level is
    // still too low.
    const lq = thanked.includes(guest.user_id) ? 2 : Number(guest.level >= GUEST_LEVEL)
    return { ...guest, to_id: guest.user_id, lq }
  })
  return { nuli: [written(visit), next] as [number, number], list }
}

function write(visit: Visit, run: Held): Said<typeof invitation> {
  const own = kept(run)
  // The daily limit is checked before the wait, so after the last card the answer is that they are
  // used up, not that it is too early.
  if (written(visit) >= CARDS) return invitation.used_up
  if (own.next > visit.now) return invitation.early
  own.next = visit.now + REST
  deed(visit, 'invitation')
  give(visit, CARD_GIFT)
  return invitation.written
}

/** Claims the gift that a guest has brought. */
function thank(visit: Visit, run: Held, id: Num): Said<typeof invitation> {
  const { thanked } = kept(run)
  const guest = guests_of(visit, run).find(({ user_id }) => user_id === Number(id))
  if (!guest) return invitation.bad
  if (thanked.includes(guest.user_id)) return invitation.twice
  if (guest.level < GUEST_LEVEL) return invitation.early
  thanked.push(guest.user_id)
  give(visit, GUEST_GIFT)
  return invitation.claimed
}

export const handlers: Handlers = {
  CS_YQTH_MAIN: (_, visit) => invitations(visit),
  CS_YBNL_MAIN: (_, visit) => company(visit),

  /** The steps of a type are claimed one after the other. */
  CS_YQTH_LQ({ act_id }, visit) {
    const run = invitations_run(visit)
    if (!run?.running) return { state: invitation_step.bad }
    const { claimed } = kept(run)
    const all = steps(visit, run)
    // With steps 1, 2 and 3 of a type and only 1 claimed, step 2 passes and 3 does not. Step 1
    // passes too, since nothing before it is open.
    const is_next = ({ type, id }: (typeof all)[number]) =>
      !all.some((other) => other.type === type && other.id < id && !claimed.includes(other.id))
    const { outcome } = claim(visit, all.filter(is_next), claimed, act_id)
    const asks_friends = all.some(({ type, id }) => id === Number(act_id) && type > 2)
    const state = outcome === 'early' && asks_friends ? invitation_step.few_guests : invitation_step[outcome]
    return { state, act_id: Number(act_id) }
  },

  /** The points are good for as long as the run is listed. */
  CS_YQTH_DH({ id, num }, visit) {
    const own = purse(visit.player)
    const ware = rows('THSHOP').find((row) => row.id === Number(id))
    if (!ware || !invitations_run(visit)) return { state: invitation_exchange.bad }
    const { type, item_id, price } = ware
    const clothes = type === itemtype.CLOTH
    // A request without a number buys one.
    const cost = price * Number(num ?? 1)
    if (own.points < cost) return { state: invitation_exchange.short }
    const goods = { id: ware.id, award: [{ type, id: item_id, num: ware.num }], cost: '', limit: Number(clothes) }
    // A garment that she owns already counts as bought once, which meets the limit of 1 that
    // clothes have.
    const bought = { [ware.id]: Number(clothes && !!cloth_of(visit.player, item_id)) }
    const { outcome } = sell(visit, goods, num, bought)
    if (outcome !== 'done') return { state: invitation_exchange[outcome === 'sold_out' ? 'sold_out' : 'bad'] }
    // Points are paid only after the sale has succeeded, so a refused one costs nothing; the check
    // above has made sure that they suffice.
    own.points -= cost
    return { state: invitation_exchange.done, id: ware.id, jinlan_num: own.points }
  },

  CS_YBNL_JLLQ({ to_id }, visit) {
    const run = invitations_run(visit)
    if (!run?.running) return { state: invitation.closed }
    // One request serves both purposes: without a guest's id it writes a card, with one it claims
    // that guest's gift.
    const state = to_id === undefined ? write(visit, run) : thank(visit, run, to_id)
    return { state, to_id: Number(to_id) }
  },
}
