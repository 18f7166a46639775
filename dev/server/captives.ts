/** Whom a player has taken from other palaces. */
import { chance } from '#core/chance'
import { OZ_COMMON } from '#core/names/common'
import type { CaptiveEvent } from '#core/names/messages/social'
import { hz_zt } from '#core/names/palace'
import type { ConsortRecord } from '#palace/state/records'
import { submission_of } from '#social/state/plunder/rules'
import { starting } from './accounts'
import { add_guest, household, place_among } from './household'
import { corner, type Player } from './World'

export interface Captive extends ConsortRecord {
  /** Her submission. */
  qufu: number
}

/** What consorts from other palaces are known by. */
const ORIGIN = '俘虏'
/** What she did at home ends there. */
const UNBOUND = { hy_state: 0, is_associated: [0] }
/** Types of events, and of records. */
const CONSORT = 3
const CHILD = 2
const CONSORT_TAKEN = 1
const CHILD_TAKEN = 0
export const MOST_CAPTIVES = 20

function first_captives(player: Player): Captive[] {
  const home = household(player)
  const count = starting(player, { fresh: 0, veteran: 3 })
  for (let made = 0; made < count; made++) add_guest(home, { chushen: ORIGIN })
  const held = count ? home.consorts.splice(-count) : []
  return held.map((who, place) => {
    const [, half = 0, , full = 0] = submission_of(who.meili)
    return { ...who, qufu: [full, half, 0][place] ?? 0 }
  })
}

/** Those whose fate is open, and those in the captive palace. A child goes home when its story has been told. */
export const captives = corner('captives', (player) => ({
  waiting: [] as { who: Captive; from: string }[],
  children: [] as CaptiveEvent[],
  held: first_captives(player),
}))

/** What she is told of somebody who was captured. */
const event_of = (
  { mid, avatar, name }: Pick<CaptiveEvent, 'mid' | 'avatar' | 'name'>,
  type: number,
  b_lueduo_name: string,
) => ({
  type,
  mid,
  b_lueduo_name,
  avatar,
  name,
})

export const events_of = (player: Player): CaptiveEvent[] => {
  const { waiting, children } = captives(player)
  return [...waiting.map(({ who, from }) => event_of(who, CONSORT, from)), ...children]
}

/** Somebody of the fallen palace comes along: a guest of hers as often as a child. */
export function capture(
  player: Player,
  loser: Player,
): { event: CaptiveEvent; taken: { type: number; str: string } } | undefined {
  const home = household(player)
  const theirs = household(loser)
  const own = captives(player)
  const consort = chance.pick(theirs.consorts.filter(({ mid }) => mid >= OZ_COMMON.SC_MID_BASE))
  const child = chance.pick(theirs.children.filter(({ zhuangtai }) => zhuangtai === hz_zt.adult))
  if (consort && (!child || chance.below(2))) {
    const id = ++home.last_id
    const who = {
      ...structuredClone(consort),
      ...UNBOUND,
      id: String(id),
      mid: OZ_COMMON.SC_MID_BASE + id,
      chushen: ORIGIN,
      qufu: 0,
    }
    own.waiting.push({ who, from: loser.name })
    const { name, weifen, sex, meili } = consort
    return {
      event: event_of(who, CONSORT, loser.name),
      taken: { type: CONSORT_TAKEN, str: [name, weifen, ORIGIN, sex, meili].join() },
    }
  }
  if (!child) return undefined
  const event = event_of({ ...child, mid: 0 }, CHILD, loser.name)
  own.children.push(event)
  const str = [place_among(theirs, child), child.sex, child.xing + child.name, child.meili].join()
  return { event, taken: { type: CHILD_TAKEN, str } }
}
