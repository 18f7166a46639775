/*
 * Runs hand-game challenges between friends, with one list of open duels shared by the whole
 * world. A duel starts when a challenge is sent, waits until the other player answers with a hand,
 * and then waits again until the challenger claims her own result. Whoever asks for the list or
 * the dot first triggers a catch-up, in which residents answer her and one may challenge her.
 * Sending costs an item and is limited to once a day for each friend.
 */
import { item } from '#core/growth/cost'
import { OZ_ITEM } from '#core/names/named-items'
import { gift_listing, giving, taking } from '#guild/state/gifts/channels'
import { DUEL_PRIZES, DUELS, HANDS, outcome_of } from '#social/state/duels'
import { hand_game_result } from '#social/state/outcomes'
import { daily, day_of } from '../daily'
import type { Handlers, Visit } from '../define'
import type { Dots } from '../dots'
import { entry_of, friends_of } from '../friendships'
import { add_gifts } from '../gifts'
import { take } from '../give'
import { manner, player_of, shuffled } from '../others'
import { shared } from '../World'
import { lend_avatar } from './looks'

/** It is kept until the challenger has taken her prize. `time` is that of the challenge, then that of the answer. */
interface Duel {
  id: number
  from: number
  to: number
  time: number
  self_sci: number
  /**
   * Missing until the challenge is answered, so it also marks the stage of the duel. The filters
   * below test it for truth, which requires that no hand has the number 0.
   */
  to_sci?: number
}

const duels = shared('duels', () => ({ last_id: 0, open: [] as Duel[] }))
/** Whom she has challenged today, and whether a resident has challenged her. */
const today = daily('duels_today', () => ({ challenged: [] as number[], approached: false }))

/**
 * The same seed gives the same hand; the fallback 1 serves only an empty HANDS.
 */
const any_hand = (seed: number): number => shuffled(HANDS, seed)[0] ?? 1
const is_hers = ({ player }: Visit, id: number): boolean => id === player.user_id
const to_answer = (visit: Visit) => duels(visit.world).open.filter(({ to, to_sci }) => is_hers(visit, to) && !to_sci)
const to_claim = (visit: Visit) => duels(visit.world).open.filter(({ from, to_sci }) => is_hers(visit, from) && to_sci)

function challenge({ world, now }: Visit, from: number, to: number, self_sci: number): void {
  duels(world).open.push({ id: ++duels(world).last_id, from, to, self_sci, time: now })
}

function end({ world }: Visit, duel: Duel): void {
  // Puts a new array in place of the old one and matches by object identity, so callers must pass
  // the stored duel, not a copy.
  duels(world).open = duels(world).open.filter((each) => each !== duel)
}

/** Residents answer her challenges, and each day one of them challenges her. */
function catch_up(visit: Visit): void {
  const { world, player, now } = visit
  const willing = friends_of(world, player).flatMap((other) => (manner(other) === 'willing' ? other.user_id : []))
  for (const duel of duels(world).open)
    if (is_hers(visit, duel.from) && !duel.to_sci && willing.includes(duel.to)) {
      // Adding the id gives duels answered at the same moment different seeds.
      duel.to_sci = any_hand(now + duel.id)
      duel.time = now
    }
  // A resident whose challenge she has not answered yet is passed over, so the same one never has
  // two waiting for her.
  const free = willing.filter((id) => !to_answer(visit).some(({ from }) => from === id))
  const [challenger] = shuffled(free, day_of(visit))
  // The flag is set only once a challenger is found. If nobody is free now, a later call on the
  // same day tries again.
  if (today(visit).approached || !challenger) return
  today(visit).approached = true
  challenge(visit, challenger, player.user_id, any_hand(now + challenger))
}

function listed(visit: Visit, other_id: number, fields: Partial<Duel>) {
  const other = player_of(visit.world, other_id)
  // The empty array makes flatMap drop duels whose other player can't be found.
  return other ? { ...entry_of(visit, other), ...fields } : []
}

export const dots: Dots = {
  shouqi_hyou_lingtu(visit) {
    // Must come before the counting, or a challenge or answer due from a resident would not light
    // the dot.
    catch_up(visit)
    return to_answer(visit).length + to_claim(visit).length > 0
  },
}

/** Challenges and their answers are a channel of the gifts between players. */
add_gifts(DUELS, {
  list(visit) {
    catch_up(visit)
    return {
      state: gift_listing.open,
      has_give: today(visit).challenged,
      // The challenger's hand is not told before the answer.
      can_get: to_answer(visit).flatMap(({ from, id, time }) => listed(visit, from, { id, time })),
      can_get2: to_claim(visit).flatMap(({ from: _, to, ...game }) => listed(visit, to, game)),
    }
  },

  send(visit, ask) {
    const { world, player } = visit
    const to_id = Number(ask.to_id)
    const hand = Number(ask.self_sci)
    const { challenged } = today(visit)
    if (!HANDS.includes(hand)) return { state: giving.bad }
    if (!friends_of(world, player).some(({ user_id }) => user_id === to_id)) return { state: giving.no_member }
    if (challenged.includes(to_id)) return { state: giving.twice }
    // Payment is the last check, so a refused challenge costs nothing.
    if (!take(visit, item(OZ_ITEM.lingtuq))) return { state: giving.too_few }
    challenged.push(to_id)
    challenge(visit, player.user_id, to_id, hand)
    return { state: giving.done }
  },

  take(visit, ask) {
    const duel = to_answer(visit).find(({ id }) => id === Number(ask.id))
    const to_sci = Number(ask.to_sci)
    if (!HANDS.includes(to_sci)) return { state: taking.bad }
    if (!duel) return { state: taking.gone }
    // Changes the stored duel in place, which moves it from the challenged player's list to the
    // challenger's claims.
    const { id, from, self_sci } = Object.assign(duel, { to_sci, time: visit.now })
    const challenger = player_of(visit.world, from)
    const is_suc = outcome_of(to_sci, self_sci)
    // With no challenger, or one who has a manner, the duel ends here. Otherwise it stays open for
    // CS_LINGTU_RECV.
    if (!challenger || manner(challenger)) end(visit, duel)
    lend_avatar(visit, DUEL_PRIZES[is_suc], visit.now)
    return { state: taking.done, back: [[id]], self_sci, to_sci, is_suc, get_time: visit.now }
  },
})

export const handlers: Handlers = {
  CS_LINGTU_RECV(ask, visit) {
    const duel = to_claim(visit).find(({ id }) => id === Number(ask.id))
    if (!duel) return { state: hand_game_result.gone }
    const { id, self_sci, to_sci = 0, time } = duel
    // The hands are in the opposite order to that in take, because here the result is seen from
    // the challenger's side.
    const is_suc = outcome_of(self_sci, to_sci)
    end(visit, duel)
    // Counts from the answer, not the claim: answered at 5000 and claimed at 9000, the avatar is
    // lent with 5000.
    lend_avatar(visit, DUEL_PRIZES[is_suc], time)
    return { state: hand_game_result.done, id, self_sci, to_sci, is_suc }
  },
}
